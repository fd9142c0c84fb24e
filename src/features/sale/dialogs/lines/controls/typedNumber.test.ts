/*
 * Checks how quantity texts are read and how the step buttons change a quantity.
 */
import { readQuantity, stepQuantity, toTypedNumber } from './typedNumber';

const PIECES = { isWeighed: false, max: 100_000 };

// The two results differ only for "0,35", which is below the 0.5 minimum and allowed by weight.
test.each([
  ['12,5', 12.5, 12.5],
  ['2.', 2, 2],
  ['', 0.5, 0.5],
  ['0,35', 0.5, 0.35],
  ['1.250', 1.25, 1.25],
  ['-3', 0.5, 0.5],
  ['250000', 100_000, 100_000],
])('the quantity text "%s" is kept and reads as %d, by weight as %d', (text, value, weight) => {
  expect(readQuantity(text, PIECES)).toEqual({ text, value });
  expect(readQuantity(text, { ...PIECES, isWeighed: true })).toEqual({ text, value: weight });
});

// In the last row the lower bound is the current 0.35, not 0.5, so stepping down does not raise
// the quantity.
test.each([
  [0.5, -0.5, '0.5'],
  [1.1, -0.5, '0.6'],
  [100_000, 0.5, '100000'],
  [0.35, -0.5, '0.35'],
])('stepping %d by %d writes %s', (value, step, text) => {
  expect(stepQuantity(toTypedNumber(value), step, PIECES)).toEqual({ text, value: Number(text) });
});
