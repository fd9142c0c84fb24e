/*
 * Runs the sorting and filtering of cash desk rows on one small set: a start of day paid in two
 * ways, an expense without a date, and an account movement. Expected rows are named by their keys,
 * which also fixes the key format.
 */
import type { CaseAccountTransaction, CaseTransaction } from '@/data/cashDesk/caseTypes';
import { buildCaseFlatListItems, filterCaseTransactions, sortCaseTransactions } from './caseRows';

const movement = (
  id: string,
  type: string,
  businessDate: string,
  amounts: Record<string, number>,
): CaseTransaction => ({
  transaction: { id, type, businessDate, value: '', isActive: true },
  payments: Object.entries(amounts).map(([paymentType, amount]) => ({ paymentType, amount, currency: '' })),
});

/**
 * The first movement yields two rows, the second one. The empty date sorts as time 0, before the
 * others.
 */
const desk = [
  movement('a', 'StartDay', '2025-03-07T09:00:00', { Nakit: 100, Banka: 40 }),
  movement('b', 'Expense', '', { Nakit: 120 }),
];
const accounts: CaseAccountTransaction[] = [
  { id: 'c', type: 'Income', businessDate: '2025-03-06', name: 'Ayşe', amount: 100 },
];

const [A0, A1, B, C] = ['normal-a-0', 'normal-a-1', 'normal-b-0', 'account-c'];

// By amount, descending, the order is 120, 100, 100, 40: the equal rows stay in their first order,
// desk before account.
test.each([
  ['', false, [A0, A1, B, C]],
  ['businessDate', false, [B, C, A0, A1]],
  ['businessDate', true, [A0, A1, C, B]],
  ['type', false, [B, C, A0, A1]],
  ['paymentType', false, [A1, C, A0, B]],
  ['amount', true, [B, A0, C, A1]],
])('sorts rows by "%s", descending: %s', (column, isDesc, keys) => {
  expect(buildCaseFlatListItems(desk, accounts, column, isDesc).map(({ key }) => key)).toEqual(keys);
});

// The sums are 120 and 140, so the expense comes first, although its payment is larger than either
// single one of the other movement.
test('sorts whole movements by the sum of their payments', () => {
  expect(sortCaseTransactions(desk, 'amount', false).map(({ transaction }) => transaction.id)).toEqual([
    'b',
    'a',
  ]);
});

// Kind 0 is income and includes the start of day; kind 1 is expense. In the last case the account
// movement drops out by its kind, though "Cari" is selected.
test.each<[number[], string[], string[]]>([
  [[0, 1], [], ['a Nakit', 'a Banka', 'b Nakit', 'c']],
  [[1], [], ['b Nakit']],
  [[0], ['Nakit'], ['a Nakit']],
  [[], ['Cari'], ['c']],
  [[1], ['Cari', 'Banka'], []],
])('filters by kinds %j and payment types %j', (kinds, names, expected) => {
  const { filteredTransactions, filteredAccountTransactions } = filterCaseTransactions(
    desk,
    accounts,
    kinds.map((type) => ({ type })),
    names.map((name) => ({ name })),
  );
  expect([
    ...filteredTransactions.flatMap(({ transaction, payments }) =>
      payments.map(({ paymentType }) => `${transaction.id} ${paymentType}`),
    ),
    ...filteredAccountTransactions.map(({ id }) => id),
  ]).toEqual(expected);
});
