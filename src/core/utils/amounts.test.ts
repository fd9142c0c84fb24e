/*
 * Checks both ways of reading typed amounts side by side, then rounding against charging, and last
 * the written formats.
 */
import {
  ceilToKurus,
  formatAmount,
  formatCurrency,
  formatLira,
  formatNumber,
  parseDecimal,
  parseMoney,
  roundMoney,
} from './amounts';

test.each([
  ['1.250', 1250, 1.25],
  ['12.500', 12_500, 12.5],
  ['1.234.567', Number.NaN, Number.NaN],
  ['1234.567', Number.NaN, 1234.567],
  ['0.125', 0.125, 0.125],
  ['12.5', 12.5, 12.5],
  ['1,250', 1.25, 1.25],
  ['1.234,5', 1234.5, 1234.5],
  [' -1.250,75 ₺', -1250.75, -1250.75],
  ['12,', 12, 12],
  [',5', 0.5, 0.5],
  ['1.250.00', Number.NaN, Number.NaN],
  ['1,5,5', Number.NaN, Number.NaN],
  ['indirim', Number.NaN, Number.NaN],
  ['', Number.NaN, Number.NaN],
])('"%s" is %d as money and %d as a quantity', (text, money, quantity) => {
  // `toEqual` takes two NaN as the same, so ambiguous and empty texts can simply list NaN.
  expect([parseMoney(text), parseDecimal(text)]).toEqual([money, quantity]);
});

// Ceiling must not charge for float error: 1.1 * 100 is slightly above 110, and without the
// tolerance it would become 1.11.
test.each([
  { amount: 1.005, rounded: 1.01, charged: 1.01 },
  { amount: 10.1 + 20.2, rounded: 30.3, charged: 30.3 },
  { amount: 12.341, rounded: 12.34, charged: 12.35 },
  { amount: 1.1, rounded: 1.1, charged: 1.1 },
  { amount: -2.345, rounded: -2.35, charged: -2.34 },
  { amount: -0.001, rounded: 0, charged: 0 },
])('$amount is rounded to $rounded and charged as $charged', ({ amount, rounded, charged }) => {
  // `toBe` tells -0 from 0, so the -0.001 row fails if either function stops adding 0 to its
  // result.
  expect(roundMoney(amount)).toBe(rounded);
  expect(ceilToKurus(amount)).toBe(charged);
});

// 1234.5004 is 1234.5 at three decimals, so `formatNumber` asks `formatAmount` for one decimal.
test.each([
  [formatAmount(2468.5), '2.468,50'],
  [formatAmount(9876543.219), '9.876.543,22'],
  [formatAmount(-999.999), '-1.000,00'],
  [formatAmount(-0.001), '0,00'],
  [formatAmount(undefined), '0,00'],
  [formatLira(1234.5, 0), '₺1.235'],
  [formatNumber(1200), '1.200'],
  [formatNumber(1234.5004), '1.234,5'],
  [formatCurrency(0.125), '₺0.13'],
  [formatCurrency(-5, '$'), '$-5.00'],
])('an amount is written as %2$s', (written, expected) => {
  expect(written).toBe(expected);
});
