/*
 * Keeps the cash desk's movements and the customers' account entries, both held in the
 * restaurant's cash book. Routes and setup commands share `book` and `bookOnAccount`, which check
 * the input before they add a record and return its new id. A customer's payment goes through both
 * and so leaves a record on each side. The view of a day brings them together again without
 * showing such a payment twice.
 */
import { randomUUID } from 'node:crypto';
import { add } from '../bill';
import {
  type AccountEntry,
  type CashMovement,
  cashBookOf,
  cashMovementsOf,
  cashStatusOf,
  statementOf,
  toMovementResponse,
} from '../cashBook';
import { Refusal } from '../refusal';
import { recordOf, restaurantOf } from '../restaurants';
import { type Context, get, route } from '../route';
import { CURRENCIES, PAYMENT_TYPES } from '../seed/definitions';
import { findPlace, type Place } from '../tableCommands';
import { now } from '../tickets';
import type { Restaurant } from '../types';
import { findOpenPeriod } from '../workPeriods';
import { nameOf } from './customers';

const PATH = 'transactions/v1/case';

type Booking = Pick<CashMovement, 'businessDate' | 'value' | 'payments'>;
type AccountBooking = Pick<AccountEntry, 'customerId' | 'name' | 'amount' | 'type' | 'hasCashMovement'>;

export const cashDeskRoutes = [
  get(`${PATH}/transactions/:day`, (context) => dayOf(restaurantOf(context), context.param('day'))),
  get(`${PATH}/transactions/customer/:id`, (context) =>
    statementOf(restaurantOf(context), context.param('id')),
  ),
  ...(['Income', 'Expense'] as const).map((type) =>
    route<Booking>('POST', `${PATH}/transactions/${type}`, (context) =>
      book(restaurantOf(context), type, context.body),
    ),
  ),
  route('PATCH', `${PATH}/transactions/:id`, (context) => {
    // The movement stays in the book and is only marked inactive, unlike an account entry, which
    // is removed.
    recordOf(cashBookOf(restaurantOf(context)).movements, context.param('id'), 'Kasa hareketi').isActive =
      false;
  }),
  route<AccountBooking>('POST', `${PATH}/account-transactions`, (context) =>
    bookOnAccount(restaurantOf(context), context.body),
  ),
  route('POST', `${PATH}/transfer`, bookCustomerPayment),
  route('DELETE', `${PATH}/delete-account-transactions/:id`, (context) => {
    const { accountEntries } = cashBookOf(restaurantOf(context));
    // `recordOf` throws for an unknown id before `splice` runs. Otherwise `indexOf` would give -1,
    // and `splice` would remove the last entry.
    accountEntries.splice(
      accountEntries.indexOf(recordOf(accountEntries, context.param('id'), 'Hesap hareketi')),
      1,
    );
  }),
];

interface MovementSetup extends Place {
  /** The open business day by default. */
  day?: string;
  /** How often the list is booked. */
  times?: number;
  movements: { type: CashMovement['type']; amount: number; value?: string; paymentTypeId?: string }[];
}

/**
 * Commands that fill the cash book without a request. They book through the same functions as the
 * routes, so the same checks apply.
 */
export const cashDeskCommands = {
  'add-cash-movements': ({ day, times = 1, movements, ...place }: MovementSetup) => {
    const { restaurant } = findPlace(place);
    // The open day is looked up only when `day` is missing, so a given day works even while no
    // period is open.
    const businessDate = day ?? openDayOf(restaurant);
    // The whole list is booked once per round: 3 movements with `times` at 2 give 6 records, each
    // with its own id.
    for (let round = 0; round < times; round++) {
      for (const { type, amount, value = '', paymentTypeId = 'nakit' } of movements) {
        book(restaurant, type, {
          businessDate,
          value,
          payments: [{ paymentTypeId, currencyId: 'tl', amount }],
        });
      }
    }
  },
  'add-account-entry': ({ world, branch, ...entry }: Place & AccountBooking) =>
    void bookOnAccount(findPlace({ world, branch }).restaurant, entry),
};

/**
 * Entries with `hasCashMovement` are left out because their money is already among the day's
 * movements. The customer's name is put in front of the others for display, on copies, so the
 * stored entries keep their own text.
 */
function dayOf(restaurant: Restaurant, day: string) {
  const movements = cashMovementsOf(restaurant, day);
  return {
    transactions: movements.map(toMovementResponse),
    accountTransactions: cashBookOf(restaurant)
      .accountEntries.filter((entry) => entry.businessDate === day && !entry.hasCashMovement)
      .map((entry) => ({ ...entry, name: `${nameOf(restaurant, entry.customerId)} - ${entry.name}` })),
    caseStatus: cashStatusOf(movements),
  };
}

function book(
  restaurant: Restaurant,
  type: CashMovement['type'],
  { businessDate, value, payments }: Booking,
) {
  if (!businessDate) throw new Refusal('Tarih geçersiz');
  // All payments are checked before anything is stored, so one bad payment refuses the whole
  // booking. A missing currency becomes an empty id, to be looked up like any other.
  for (const { paymentTypeId, currencyId = '', amount } of payments) {
    recordOf(PAYMENT_TYPES, paymentTypeId, 'Ödeme tipi');
    recordOf(CURRENCIES, currencyId, 'Para birimi');
    // Written as a negation so that NaN and a missing amount are refused too, besides zero and
    // negative ones; `amount <= 0` would let them through.
    if (!(amount > 0)) throw new Refusal('Tutar geçersiz');
  }
  const id = randomUUID();
  cashBookOf(restaurant).movements.push({ id, businessDate, type, value, isActive: true, payments });
  return id;
}

/**
 * Always books on the open business day, whereas `book` takes the day from its caller. The
 * generated values come after the spread, so an `id` or date in the sent entry cannot replace
 * them.
 */
function bookOnAccount(restaurant: Restaurant, entry: AccountBooking) {
  recordOf(restaurant.customers, entry.customerId, 'Müşteri');
  if (!(entry.amount > 0)) throw new Refusal('Tutar geçersiz');
  const id = randomUUID();
  cashBookOf(restaurant).accountEntries.push({
    ...entry,
    id,
    businessDate: openDayOf(restaurant),
    date: now(),
  });
  return id;
}

/** Money from or to a customer moves both the cash desk and the account. */
function bookCustomerPayment(context: Context<Booking & Pick<AccountEntry, 'customerId' | 'type'>>) {
  const restaurant = restaurantOf(context);
  const { customerId, type, value, payments } = context.body;
  // The cash movement names the customer in its text, because a movement has no customer id here;
  // the account entry keeps the plain text.
  book(restaurant, type, { ...context.body, value: `${nameOf(restaurant, customerId)} - ${value}` });
  // The account gets one entry for the sum: payments of 100 in cash and 50 by card are booked as
  // 150. `hasCashMovement` then keeps that entry out of the day's account list.
  const amount = add(payments.map((payment) => payment.amount));
  return bookOnAccount(restaurant, { customerId, type, name: value, amount, hasCashMovement: true });
}

/**
 * Returns the day without its time, the form in which `dayOf` compares entries, and refuses when
 * no period is open.
 */
function openDayOf({ workPeriods }: Restaurant) {
  const period = findOpenPeriod(workPeriods);
  if (!period) throw new Refusal('Gün başı yapılmamış');
  return period.businessDate.slice(0, 10);
}
