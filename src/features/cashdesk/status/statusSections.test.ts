/*
 * Checks the totals and percentage notes of summarizeSection for awkward amounts.
 */
import { summarizeSection } from './statusSections';

// In the first row 3130 / 360 is 8.694, hence %869. The halves are 112.5 and -12.5, which must
// round away from zero to 113 and -13. Shares are undefined as soon as the total is zero or less.
test.each([
  ['negative methods', [3130, -470, -2300], 360, ['%869', '%-131', '%-639']],
  ['halves', [225, -25], 200, ['%113', '%-13']],
  ['a negative total', [100, -150], -50, [undefined, undefined]],
  ['amounts that cancel out', [0.1, 0.2, -0.3], 0, [undefined, undefined, undefined]],
  ['a missing amount', [50, undefined], 50, ['%100', '%0']],
  ['no methods, which shows the four defaults', [], 0, [undefined, undefined, undefined, undefined]],
])('total and shares with %s', (_, amounts, total, shares) => {
  const section = summarizeSection(
    amounts.map((amount) => ({ paymentMethod: 'Cash', totalAmount: amount as number })),
  );
  expect(section.total).toBe(total);
  expect(section.methods.map(({ note }) => note)).toStrictEqual(shares);
});
