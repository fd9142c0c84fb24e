/*
 * Turns a customer's account movements into totals, cell texts and a complete plain-text
 * statement. The table on screen uses the same date and description helpers, and its totals row
 * takes the shape that toTotals returns.
 */
import { formatSignedLira } from '@/core/utils/amounts';
import { formatDate } from '@/core/utils/dates';
import type { CaseCustomer, CustomerAccountTransaction } from '@/data/cashDesk/caseTypes';
import { findAccountBalance } from '@/features/cashdesk/accountBalance';

/**
 * Derived from toTotals, so a change to its result reaches the totals row through the type
 * checker.
 */
export type StatementTotals = ReturnType<typeof toTotals>;

/**
 * Expense adds to debit and Income to credit; another type adds to neither. The balance is looked
 * up in the movements, not computed as credit minus debit, and is 0 when none is found.
 */
export function toTotals(movements: CustomerAccountTransaction[]) {
  const sumOf = (kind: CustomerAccountTransaction['type']) =>
    movements.reduce((sum, { type, amount }) => (type === kind ? sum + (amount ?? 0) : sum), 0);
  return {
    debit: sumOf('Expense'),
    credit: sumOf('Income'),
    balance: findAccountBalance(movements) ?? 0,
  };
}

/**
 * A '#' anywhere in the name marks a bill: '#12' becomes '#12 nolu adisyon'.
 */
export const descriptionOf = ({ name }: CustomerAccountTransaction) =>
  name?.includes('#') ? `${name} nolu adisyon` : (name ?? '');

/**
 * An absent or unreadable date gives an invalid Date, shown as a dash.
 */
export function dateOf({ date }: CustomerAccountTransaction): string {
  // `formatDate` would ignore the zone of a text, and so show the previous day after midnight.
  const made = new Date(date ?? '');
  return Number.isNaN(made.getTime()) ? '-' : formatDate(made);
}

/** The statement as plain text for sharing. */
export function toStatementText(
  customer: CaseCustomer,
  movements: CustomerAccountTransaction[],
  today: Date,
) {
  // The movements are listed in the order given, without sorting.
  const { debit, credit, balance } = toTotals(movements);
  const doubleRule = '='.repeat(40);
  const rule = '-'.repeat(40);
  return [
    doubleRule,
    'MUSTERI HESAP HAREKETLERI',
    doubleRule,
    '',
    `Cari Adi: ${customer.name || '-'}`,
    `Telefon: ${customer.phone || '-'}`,
    `Adres: ${customer.address || '-'}`,
    `Rapor Tarihi: ${formatDate(today)}`,
    '',
    rule,
    'Tarih | Aciklama | Borc | Alacak | Bakiye',
    rule,
    ...movements.map(toLine),
    rule,
    `TOPLAM: Borc: ${formatSignedLira(debit)} | Alacak: ${formatSignedLira(credit)} | Bakiye: ${formatSignedLira(balance)}`,
    '',
    `Bu rapor ${formatDate(today)} tarihinde olusturulmustur.`,
  ].join('\n');
}

/**
 * The cells follow the order of the heading line, with a dash on the side that the type doesn't
 * use.
 */
const toLine = (movement: CustomerAccountTransaction) =>
  [
    dateOf(movement),
    descriptionOf(movement),
    movement.type === 'Expense' ? formatSignedLira(movement.amount) : '-',
    movement.type === 'Income' ? formatSignedLira(movement.amount) : '-',
    formatSignedLira(movement.balance),
  ].join(' | ');
