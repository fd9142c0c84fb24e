import { findAccountBalance } from './accountBalance';

const movement = (date: string | Date, balance: number) =>
  ({ id: String(balance), date, name: '', type: 'Expense', amount: 1, balance }) as const;

test.each([
  ['oldest first', '2025-03-01T10:00:00', '2025-03-02T10:00:00', -180, -180],
  ['newest first', new Date(2025, 2, 2), '2025-03-01T10:00:00', -300, -300],
  ['equal dates', '2025-03-01', '2025-03-01', -300, -180],
  ['an unreadable date', 'dün', '2025-03-01', -300, -180],
])('account balance with %s', (_, firstDate, lastDate, assumingFirst, assumingLast) => {
  const movements = [movement(firstDate, -300), movement(lastDate, -180)];
  expect(findAccountBalance(movements, 'first')).toBe(assumingFirst);
  expect(findAccountBalance(movements, 'last')).toBe(assumingLast);
});
