/*
 * Checks that zoneless stamps keep their hour, 22:30 UTC becomes 01:30, and unusable input gives
 * zeros.
 */
import { getOrderDate } from './useHelperFunctions';

test.each([
  ['2026-01-05T06:05:09.1234567', '09 : 05'],
  [Date.UTC(2026, 0, 5, 22, 30), '01 : 30'],
  ['', '00 : 00'],
  ['soon', '00 : 00'],
])('formats %s as %s', (stamp, time) => expect(getOrderDate(stamp)).toBe(time));
