/*
 * Checks how report dates are written, when a ticket counts as opened on another business day, and
 * which colour a line's state gets.
 */
import type { ReportTicket } from '@/data/reports/reportRecords';
import {
  formatBusinessDate,
  formatDateTime,
  getProductStateColor,
  isDifferentBusinessDate,
} from './ticketFormats';

// The second row turns a local half past midnight into UTC text, so its expectation holds in
// whatever zone the test runs. Month 2 is March.
test.each([
  ['2025-03-07T09:05:00', '07.03.2025 09:05', '07.03.2025'],
  [new Date(2025, 2, 7, 0, 30).toISOString(), '07.03.2025 00:30', '07.03.2025'],
  ['dün', 'dün', 'dün'],
  ['', '-', ''],
])('shows "%s" in local time', (text, moment, day) => {
  expect([formatDateTime(text), formatBusinessDate(text)]).toEqual([moment, day]);
});

// An unreadable opening time counts as different, a missing one does not.
test.each([
  ['2025-03-07T23:59:00', false],
  ['2025-03-08T00:10:00', true],
  ['dün', true],
  [undefined, false],
])('a ticket of 7 March opened at %s shows its business day: %s', (createdDate, expected) => {
  const ticket = { businessDate: '2025-03-07T00:00:00', createdDate } as ReportTicket;
  expect(isDifferentBusinessDate(ticket)).toBe(expected);
});

test.each([
  [['Gifted', 2], '#3b82f6'],
  [['Returned', 'Wasted', 'Canceled', 1, 3, 4], '#ef4444'],
  [['None', 0, undefined], '#404040'],
] as const)('lines in the states %j share a colour', (states, color) => {
  for (const state of states) expect(getProductStateColor(state, false)).toBe(color);
});
