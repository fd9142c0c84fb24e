/*
 * Prepares cash desk and account movements for display. Filtering works on whole movements, but
 * removes payments of other types from them; building the list then turns the remaining payments
 * into rows beside the account movements. Rows and whole movements are sorted by the same code,
 * after both have been reduced to the same four comparable values. The input arrays are left as
 * they are.
 */
import {
  type CaseAccountTransaction,
  type CaseTransaction,
  type CaseTransactionPayment,
  CaseTransactionType,
} from '@/data/cashDesk/caseTypes';
import { ACCOUNT_PAYMENT_TYPE } from './caseTexts';

/**
 * `type` tells where a row comes from, not whether it is income or expense; that is in the
 * movement itself.
 */
export type MergedCaseRow =
  | {
      type: 'normal';
      key: string;
      transaction: CaseTransaction['transaction'];
      payment: CaseTransactionPayment;
      /**
       * True unless the movement is expressly active, so a missing flag counts as passive.
       */
      isPassive: boolean;
    }
  | { type: 'account'; key: string; accountTransaction: CaseAccountTransaction };

interface SortValues {
  businessDate: string;
  type: string;
  paymentType: string;
  amount: number;
}

/** The `type` numbers of `CASE_MOVEMENTS`. */
const INCOME = 0;
const EXPENSE = 1;

/** A filter with nothing selected keeps everything. */
export function filterCaseTransactions(
  transactions: CaseTransaction[],
  accountTransactions: CaseAccountTransaction[],
  selectedMovements: { type: number }[],
  selectedTypes: { name: string }[],
) {
  // Everything but an expense counts as income, including a start of day and a missing type.
  const hasSelectedKind = (type: string | undefined) =>
    selectedMovements.length === 0 ||
    selectedMovements.some((kind) => kind.type === (type === CaseTransactionType.Expense ? EXPENSE : INCOME));
  const desk = transactions.filter(({ transaction }) => hasSelectedKind(transaction?.type));
  const accounts = accountTransactions.filter(({ type }) => hasSelectedKind(type));
  // Returning here keeps movements without payments; once a payment type is selected, they are
  // dropped.
  if (selectedTypes.length === 0)
    return { filteredTransactions: desk, filteredAccountTransactions: accounts };

  // A movement with Nakit 100 and Banka 40 stays under the filter "Nakit" with the 100 alone, so a
  // later sum gives 100, not 140. The payments are replaced in a copy.
  const names = selectedTypes.map(({ name }) => name);
  return {
    filteredTransactions: desk
      .map((movement) => ({
        ...movement,
        payments: paymentsOf(movement).filter(({ paymentType }) => names.includes(paymentType)),
      }))
      .filter(({ payments }) => payments.length > 0),
    filteredAccountTransactions: names.includes(ACCOUNT_PAYMENT_TYPE) ? accounts : [],
  };
}

/** One row per payment of each desk movement, then one per account movement. */
export function buildCaseFlatListItems(
  transactions: CaseTransaction[],
  accountTransactions: CaseAccountTransaction[],
  sortColumn: string,
  isDesc: boolean,
): MergedCaseRow[] {
  // The index keeps the keys of one movement's payments apart. It is taken before sorting, so a
  // new order does not change the keys.
  const deskRows = transactions.flatMap((movement) =>
    paymentsOf(movement).map(
      (payment, index): MergedCaseRow => ({
        type: 'normal',
        key: `normal-${movement.transaction?.id}-${index}`,
        transaction: movement.transaction,
        payment,
        isPassive: movement.transaction?.isActive !== true,
      }),
    ),
  );
  const accountRows = accountTransactions.map(
    (accountTransaction): MergedCaseRow => ({
      type: 'account',
      key: `account-${accountTransaction.id}`,
      accountTransaction,
    }),
  );
  const rows = [...deskRows, ...accountRows];
  return sortColumn ? sortMergedCaseRows(rows, sortColumn, isDesc) : rows;
}

export const sortMergedCaseRows = (rows: MergedCaseRow[], sortColumn: string, isDesc: boolean) =>
  sortBy(rows, mergedCaseRowSortValues, sortColumn, isDesc);

export const sortCaseTransactions = (transactions: CaseTransaction[], sortColumn: string, isDesc: boolean) =>
  sortBy(transactions, movementSortValues, sortColumn, isDesc);

export function mergedCaseRowSortValues(row: MergedCaseRow): SortValues {
  // Treated as a movement with one payment: the row sorts by its own amount, not by the sum of the
  // movement.
  if (row.type === 'normal')
    return movementSortValues({ transaction: row.transaction, payments: [row.payment] });
  const { businessDate, type, amount } = row.accountTransaction;
  return {
    businessDate: businessDate ?? '',
    type: type ?? '',
    paymentType: ACCOUNT_PAYMENT_TYPE,
    amount: amount ?? 0,
  };
}

/**
 * Payments of Nakit 100 and Banka 40 become "Nakit, Banka" and 140. Missing values become empty
 * text or 0, so the comparison needs no checks.
 */
function movementSortValues(movement: CaseTransaction): SortValues {
  const payments = paymentsOf(movement);
  return {
    businessDate: movement.transaction?.businessDate ?? '',
    type: movement.transaction?.type ?? '',
    paymentType: payments.map(({ paymentType }) => paymentType).join(', '),
    amount: payments.reduce((sum, { amount }) => sum + (amount ?? 0), 0),
  };
}

/** Equal items keep their order in both directions. */
function sortBy<Item>(items: Item[], valuesOf: (item: Item) => SortValues, column: string, isDesc: boolean) {
  // Only the comparison is turned round for descending order. A tie gives 0 or -0, both falsy, so
  // the original index decides in either direction.
  return items
    .map((item, index) => ({ item, index, values: valuesOf(item) }))
    .sort((a, b) => compare(a.values, b.values, column) * (isDesc ? -1 : 1) || a.index - b.index)
    .map(({ item }) => item);
}

function compare(a: SortValues, b: SortValues, column: string): number {
  switch (column) {
    case 'businessDate':
      // A date that cannot be read counts as 0 and so comes before any date after 1970 in
      // ascending order.
      return (Date.parse(a.businessDate) || 0) - (Date.parse(b.businessDate) || 0);
    case 'type':
    case 'paymentType':
      return a[column].localeCompare(b[column]);
    case 'amount':
      return a.amount - b.amount;
    // An unknown column makes all items equal, which leaves the order unchanged.
    default:
      return 0;
  }
}

const paymentsOf = (movement: CaseTransaction) => movement.payments ?? [];
