import { archiveOf } from './archive';
import { add, takingsOf, toKurus } from './bill';
import { CURRENCIES, PAYMENT_TYPES } from './seed/definitions';
import type { Ticket } from './ticketTypes';
import type { Restaurant } from './types';

/** What was entered at the cash desk. Sales and opening amounts are derived from tickets and work periods. */
export interface CashBook {
  movements: CashMovement[];
  accountEntries: AccountEntry[];
}

export interface CashMovement {
  id: string;
  /** "YYYY-MM-DD" */
  businessDate: string;
  type: 'Income' | 'Expense' | 'OperatingIncome' | 'StartDay';
  value: string;
  isActive: boolean;
  payments: { paymentTypeId: string; currencyId?: string; amount: number }[];
}

export interface AccountEntry {
  id: string;
  customerId: string;
  /** "YYYY-MM-DD" */
  businessDate: string;
  date: string;
  name: string;
  /** "Expense" debits the account, "Income" credits it. */
  type: 'Income' | 'Expense';
  amount: number;
  /** True if a cash movement shows the same money, so the day's list leaves this entry out. */
  hasCashMovement?: boolean;
}

export function cashBookOf(restaurant: Restaurant): CashBook {
  restaurant.cashBook ??= { movements: [], accountEntries: [] };
  return restaurant.cashBook;
}

/** The opening amounts, one movement per ticket with payments, then the entries made at the desk. */
export function cashMovementsOf(restaurant: Restaurant, day: string): CashMovement[] {
  const openings = restaurant.workPeriods.flatMap(({ id, businessDate, opening, status }): CashMovement[] =>
    opening?.payments.length
      ? [
          {
            id,
            businessDate,
            type: 'StartDay',
            value: opening.value ?? '',
            isActive: status !== 'Deleted',
            payments: opening.payments,
          },
        ]
      : [],
  );
  const sales = [...archiveOf(restaurant), ...restaurant.tickets]
    .filter(({ payments }) => payments.length > 0)
    .map(toSale);
  return [...openings, ...sales, ...cashBookOf(restaurant).movements].filter(({ businessDate }) =>
    businessDate.startsWith(day),
  );
}

/** Totals of the active movements by payment type. */
export function cashStatusOf(movements: CashMovement[]) {
  const active = movements.filter(({ isActive }) => isActive);
  const totals = (signOf: (isExpense: boolean) => number) =>
    PAYMENT_TYPES.flatMap(({ id, name }) => {
      const amounts = active.flatMap(({ type, payments }) => {
        const sign = signOf(type === 'Expense');
        return payments
          .filter((line) => sign && line.paymentTypeId === id)
          .map(({ amount }) => sign * amount);
      });
      return amounts.length ? [{ paymentMethod: name, totalAmount: toKurus(add(amounts)) }] : [];
    });
  return {
    mainTotal: totals((isExpense) => (isExpense ? -1 : 1)),
    incomeTotals: totals((isExpense) => (isExpense ? 0 : 1)),
    expenseTotals: totals((isExpense) => (isExpense ? 1 : 0)),
  };
}

export const toMovementResponse = ({ payments, ...transaction }: CashMovement) => ({
  transaction,
  payments: payments.map((payment) => ({
    ...payment,
    paymentType: PAYMENT_TYPES.find(({ id }) => id === payment.paymentTypeId)?.name,
    currency: CURRENCIES.find(({ id }) => id === payment.currencyId)?.name ?? '',
  })),
});

/** A customer's entries, newest first, with the balance after each. A negative balance is the customer's debt. */
export function statementOf(restaurant: Restaurant, customerId: string) {
  let balance = openingBalanceOf(restaurant, customerId);
  return [...restaurant.tickets.flatMap(toAccountCharges), ...cashBookOf(restaurant).accountEntries]
    .filter((entry) => entry.customerId === customerId)
    .sort((a, b) => a.date.localeCompare(b.date))
    .map((entry) => {
      balance = toKurus(balance + (entry.type === 'Income' ? entry.amount : -entry.amount));
      return { ...entry, balance };
    })
    .reverse();
}

export const balanceOf = (restaurant: Restaurant, customerId: string) =>
  statementOf(restaurant, customerId)[0]?.balance ?? openingBalanceOf(restaurant, customerId);

const openingBalanceOf = ({ customers }: Restaurant, customerId: string) =>
  customers.find(({ id }) => id === customerId)?.balance ?? 0;

const toSale = (ticket: Ticket): CashMovement => ({
  id: ticket.id,
  businessDate: ticket.businessDate,
  type: 'OperatingIncome',
  value: `Adisyon #${ticket.ticketNumber}`,
  isActive: !ticket.isCanceled,
  payments: takingsOf(ticket).map(({ paymentTypeId, currencyId, amount }) => ({
    paymentTypeId,
    currencyId,
    amount,
  })),
});

/** A ticket paid with "Cari" debits its customer. */
function toAccountCharges(ticket: Ticket): AccountEntry[] {
  const { customerId, businessDate, lastOrderDate: date, ticketNumber } = ticket;
  if (!customerId || ticket.isCanceled) return [];
  return ticket.payments
    .filter(({ paymentTypeId }) => paymentTypeId === 'cari')
    .map(({ id, amount }) => ({
      id,
      customerId,
      businessDate,
      date,
      name: `Adisyon #${ticketNumber}`,
      type: 'Expense',
      amount,
    }));
}
