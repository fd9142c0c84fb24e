import { readQuantity, stepQuantity, toTypedNumber } from './typedNumber';

test.each([
  ['12,5', 12.5],
  ['2.', 2],
  ['', 0.5],
  ['0.2', 0.5],
  ['-3', 0.5],
  ['250000', 100_000],
])('the quantity text "%s" is kept and reads as %d', (text, value) => {
  expect(readQuantity(text, 100_000)).toEqual({ text, value });
});

test.each([
  [0.5, -0.5, '0.5'],
  [1.1, -0.5, '0.6'],
  [100_000, 0.5, '100000'],
])('stepping %d by %d writes %s', (value, step, text) => {
  expect(stepQuantity(toTypedNumber(value), step, 100_000)).toEqual({ text, value: Number(text) });
});
