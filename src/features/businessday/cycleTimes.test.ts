/*
 * Checks the shown dates and working times, including the three-hour shift of times before 6
 * November 2025.
 */
import { calculateElapsedTime, formatDate } from './cycleTimes';

// 22:00 on 5 November moves to 01:00 the next day; midnight on the 6th is no longer before the
// cut-off and stays.
test.each([
  [null, '-'],
  ['2025-11-05T22:00:00', '06 Kasım 2025 01:00'],
  ['2025-11-06T00:00:00', '06 Kasım 2025 00:00'],
  ['2026-02-03', '03 Şubat 2026 00:00'],
  [new Date(2026, 7, 30, 9, 5).toISOString(), '30 Ağustos 2026 09:05'],
])('formats %s as "%s"', (text, shown) => {
  expect(formatDate(text)).toBe(shown);
});

// In the first row just the start is shifted, to 23:00, so three hours remain until 02:00.
test.each([
  ['2025-11-05T20:00:00', '2025-11-06T02:00:00', 'Active', '3 saat, 0 dakika'],
  ['2025-11-08T08:00:00', '2025-11-09T09:30:59', 'Active', '1 gün, 1 saat, 30 dakika'],
  ['2026-01-02T08:00:00', '2026-01-02T07:59:59', 'Active', ''],
  ['2026-01-02T08:00:00', null, 'Active', '2 saat, 15 dakika'],
  [null, null, 'Active', '-'],
  [null, null, 'Deleted', 'İptal edildi'],
])('the working time from %s to %s with status %s is "%s"', (start, end, status, shown) => {
  // An open period counts up to now, so the clock is fixed: 08:00 to 10:15.
  jest.useFakeTimers({ now: new Date(2026, 0, 2, 10, 15) });
  expect(calculateElapsedTime(start, end, status)).toBe(shown);
  jest.useRealTimers();
});
