/*
 * Checks the reading and writing of dates against a clock stopped at 13:00 local time. Expected
 * dates are built from local parts, as the parser does.
 */
import { calculateTableTime, createProcessTime, formatDateTime, getLocalDate, parseDateSafe } from './dates';

const NOW = new Date(2024, 4, 1, 13, 0, 0);

beforeEach(() => jest.useFakeTimers({ now: NOW }));
afterEach(() => jest.useRealTimers());

// A time counts only after a "T", so "2024-05-01 10:20" is midnight. 30 February rolls over to 1
// March.
test.each([
  ['2024-05-01T10:20:30.123Z', new Date(2024, 4, 1, 10, 20, 30)],
  ['2024-05-01 10:20', new Date(2024, 4, 1)],
  ['2024-02-30', new Date(2024, 2, 1)],
  ['05-01-2024', new Date(2024, 4, 1)],
  ['01.05.2024', null],
  ['', null],
])('the date text "%s" is read as %s', (text, date) => {
  expect(parseDateSafe(text)).toEqual(date);
});

test('a server stamp is shown three hours later, on the next day if need be', () => {
  expect(getLocalDate('2024-05-31T22:30:00')).toMatchObject({
    day: '01',
    month: '06',
    year: 2024,
    hour: '01',
    minute: '30',
    second: '00',
  });
  expect(getLocalDate('dün')).toBeNull();
});

// 08:59 UTC becomes 11:59, which is 61 minutes before 13:00: "1:01". At 09:59:01 only 59 seconds
// have passed, and 11:00 is still ahead.
test.each([
  ['2024-05-01T09:59:01', ''],
  ['2024-05-01T08:59:00', '1:01'],
  ['2024-04-30T09:00:00', '25:00'],
  ['2024-05-01T11:00:00', ''],
  [null, ''],
])('at 13:00 a table opened at %s (UTC) shows "%s"', (stamp, shown) => {
  expect(calculateTableTime(stamp)).toBe(shown);
});

test('the process time is serialized with exact digits', () => {
  // BigInt gives the exact digits to compare with the float's text.
  const ticks = BigInt(NOW.getTime()) * 10_000n + 621_355_968_000_000_000n + 600_000_000n;
  expect(JSON.stringify({ processTime: createProcessTime() })).toBe(`{"processTime":${ticks}}`);
});

test('dates use the Turkish format; an invalid one is shown as now', () => {
  expect(formatDateTime('2024-05-09T07:05:00')).toBe('09.05.2024 07:05');
  // Unreadable text falls back to the stopped clock.
  expect(formatDateTime('bugün')).toBe('01.05.2024 13:00');
});
