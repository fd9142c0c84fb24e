/*
 * Computes the cash report and the customer balances over the branches of a scope. The cash report
 * flattens active movements into one entry per payment, then groups the entries by payment type
 * and, within incomes and expenses, by description. Balances instead combine each customer's
 * opening amount with the changes in each branch.
 */
import { balanceOf, type CashMovement, cashMovementsOf } from '../cashBook';
import { PAYMENT_TYPES } from '../seed/definitions';
import { rowsBy, sum } from './figures';
import type { Scope } from './scope';

/**
 * One payment together with its movement's type and description. A movement paid in two ways
 * yields two entries.
 */
interface Entry extends Pick<CashMovement, 'type' | 'value'> {
  paymentTypeId: string;
  amount: number;
}

/** Opening amounts are listed with the incomes, so the three sections add up to the balance. */
export function caseReport({ branches, includesDay }: Scope) {
  const entries = branches
    .flatMap(({ restaurant }) => cashMovementsOf(restaurant, ''))
    .filter(({ isActive, businessDate }) => isActive && includesDay(businessDate))
    .flatMap(({ type, value, payments }) => payments.map((payment): Entry => ({ ...payment, type, value })));
  const ofType = (...types: Entry['type'][]) => entries.filter(({ type }) => types.includes(type));
  // Expenses are stored as positive amounts and negated only for the balance: an opening 500, an
  // income of 200 and an expense of 150 give 550. The expense section itself shows 150.
  const signed = entries.map((entry) =>
    entry.type === 'Expense' ? { ...entry, amount: -entry.amount } : entry,
  );
  return {
    salesTotalsWithSubPayments: byPaymentType(ofType('OperatingIncome')),
    incomeTotalsWithSubPayments: byPaymentType(ofType('StartDay', 'Income'), byDescription),
    expenseTotalsWithSubPayments: byPaymentType(ofType('Expense'), byDescription),
    mainPaymentTypeTotals: byPaymentType(signed),
    totalAmount: totalOf(signed),
    startDayCashAmount: totalOf(ofType('StartDay')),
  };
}

/** Each branch keeps its own accounts, so a customer's balance is the sum over the branches. */
export function customerBalances({ branches }: Scope) {
  const restaurants = branches.map(({ restaurant }) => restaurant);
  // A customer known to several branches appears once; the last branch's record supplies the name,
  // phone and opening balance.
  const customers = new Map(restaurants.flatMap((one) => one.customers).map((one) => [one.id, one]));
  // Gives each branch's change since the opening, so that the opening counts once. With an opening
  // of 100 and branch balances of 130 and 90, the result is 100 + 30 − 10 = 120.
  const changesOf = (id: string, opening: number) =>
    restaurants
      .filter((restaurant) => restaurant.customers.some((customer) => customer.id === id))
      .map((restaurant) => balanceOf(restaurant, id) - opening);
  return {
    reports: [...customers.values()].map(({ id, fullName, firstName, lastName, phoneNumber, balance }) => ({
      customerId: id,
      customerName: fullName ?? `${firstName} ${lastName}`,
      phoneNumber1: phoneNumber,
      phoneNumber2: '',
      currentBalance: sum([balance, ...changesOf(id, balance)], Number),
    })),
  };
}

/**
 * Rows follow the order of `PAYMENT_TYPES`, and a type without entries gets no row. Without
 * `toSubPayments` the sub-payments are an empty list.
 */
const byPaymentType = (entries: Entry[], toSubPayments?: typeof byDescription) =>
  PAYMENT_TYPES.flatMap(({ id, name }) => {
    const own = entries.filter(({ paymentTypeId }) => paymentTypeId === id);
    return own.length ? [{ name, totalAmount: totalOf(own), subPayments: toSubPayments?.(own) ?? [] }] : [];
  });

const byDescription = (entries: Entry[]) =>
  rowsBy(entries, nameOf, (same, first) => ({ name: nameOf(first), totalAmount: totalOf(same) }));

/**
 * `||` also catches an empty description, so such entries are grouped under "Diğer" together with
 * those that have none.
 */
const nameOf = ({ type, value }: Entry) => (type === 'StartDay' ? 'Gün Başı' : value || 'Diğer');

const totalOf = (entries: Entry[]) => sum(entries, ({ amount }) => amount);
