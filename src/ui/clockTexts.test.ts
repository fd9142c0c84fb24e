/*
 * Checks the Turkish date and the 24-hour time, including leading zeros and midnight.
 */
import { formatDate, formatTime } from './clockTexts';

// Months count from 0 in this constructor, so 11 is December.
test.each([
  { at: new Date(2026, 0, 5, 21, 5), date: '05 Ocak Pazartesi', time: '21:05' },
  { at: new Date(2026, 1, 1, 0, 0), date: '01 Şubat Pazar', time: '00:00' },
  { at: new Date(2026, 11, 31, 23, 59), date: '31 Aralık Perşembe', time: '23:59' },
])('$date $time', ({ at, date, time }) => {
  expect(formatDate(at)).toBe(date);
  expect(formatTime(at)).toBe(time);
});
