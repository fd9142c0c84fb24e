/*
 * Books and cancels payments, and sets the discounts and tags of a ticket. The payment routes end
 * in `pay`; one that covers certain lines also stores which units it paid, and `cancelPayment`
 * uses that to give them back. Terminal sales and tags are handled outside `onTicket`, so those
 * handlers find the ticket from the body and call `settle` themselves.
 */
import { randomUUID } from 'node:crypto';
import { settle } from '../bill';
import { Refusal } from '../refusal';
import { recordOf, restaurantOf } from '../restaurants';
import { type Context, route } from '../route';
import { CURRENCIES, PAYMENT_TYPES } from '../seed/definitions';
import { onTicket, setTag, type TagChange, ticketOf } from '../tickets';
import type { SentPayment, Ticket } from '../ticketTypes';

interface LinePayment {
  paymentTypeId: string;
  products: { ticketProductId: string; quantity: number; amount: number }[];
}

/**
 * The tuple type holds a sale to one ticket, and `payFromTerminal` reads the first id.
 */
interface PaymentList {
  ticketIds: [string];
  currencyId: string;
  orderId: string;
  payments: SentPayment[];
}

interface TagRequest extends TagChange {
  ticketId: string;
  freeTag?: string;
  ticketTagName?: string;
}

/** Payments, discounts and tags (a tag can carry a fee or a discount). */
export const moneyRoutes = [
  onTicket('POST', 'payments', pay),
  onTicket<LinePayment>('POST', 'products/payment', (ticket, { products, ...payment }) => {
    for (const { ticketProductId, quantity } of products) {
      recordOf(ticket.products, ticketProductId, 'Ürün').remainingQuantity -= quantity;
    }
    const amount = products.reduce((sum, line) => sum + line.amount, 0);
    // `paidUnits` is stored with the payment so that `cancelPayment` can restore the lines later.
    return pay(ticket, { ...payment, amount, paidUnits: products });
  }),
  route('POST', 'transactions/v1/tickets/add-payment-list', payFromTerminal),
  onTicket('DELETE', 'payments', (ticket, { ids }: { ids: string[] }) => {
    // Goes through `cancelPayment` rather than `remove`, so the units of each payment become
    // payable again.
    for (const id of ids) cancelPayment(ticket, id);
  }),
  onTicket('DELETE', 'payments/:paymentId', (ticket, _, { param }) =>
    cancelPayment(ticket, param('paymentId')),
  ),
  onTicket(
    'POST',
    'discounts',
    (ticket, { value, currencyId }: { value: number; currencyId: string }, { query }) => {
      const currency = recordOf(CURRENCIES, currencyId, 'Para birimi');
      const discount = { id: randomUUID(), discountType: query.get('discountType'), value, currency };
      ticket.discounts.push(discount);
      return { data: discount.id };
    },
  ),
  onTicket('DELETE', 'discounts/:discountId', (ticket, _, { param }) =>
    remove(ticket.discounts, param('discountId'), 'İndirim'),
  ),
  route('POST', 'transactions/v1/tickets/ticket-tag', tagTicket),
  route('POST', 'transactions/v1/department/:departmentId/tickets/add-courier', tagTicket),
];

function pay(ticket: Ticket, payment: SentPayment) {
  if (ticket.isPaid) throw new Refusal('The ticket is already paid', 409);
  const { name, method } = recordOf(PAYMENT_TYPES, payment.paymentTypeId, 'Ödeme tipi');
  // `method` stands before the spread, so a sent one wins over the payment type's. The id and type
  // name stand after it and can't be set by the request.
  const stored = { method, ...payment, id: randomUUID(), paymentTypeName: name };
  ticket.payments.push(stored);
  return stored.id;
}

/** The lines that the payment covered can be paid again. */
function cancelPayment(ticket: Ticket, id: string) {
  // A payment made without lines has no `paidUnits` and restores nothing.
  for (const { ticketProductId, quantity } of recordOf(ticket.payments, id, 'Ödeme').paidUnits ?? []) {
    const line = ticket.products.find((each) => each.id === ticketProductId);
    // A line with 1 unit remaining, of which the payment covered 2, goes back to 3. A line no
    // longer on the ticket is skipped.
    if (line) line.remainingQuantity += quantity;
  }
  remove(ticket.payments, id, 'Ödeme');
}

/** Books the payments of one terminal sale. A list that is sent twice is booked twice. */
function payFromTerminal(context: Context<PaymentList>) {
  const { ticketIds, currencyId, orderId, payments } = context.body;
  const ticket = ticketOf(context, ticketIds[0]);
  // The result is unused: the call is there to check that the currency exists.
  recordOf(CURRENCIES, currencyId, 'Para birimi');
  // Checks the types in a pass of their own, so that a bad second payment is found before the
  // first is booked.
  for (const { paymentTypeId } of payments) recordOf(PAYMENT_TYPES, paymentTypeId, 'Ödeme tipi');
  // The currency and order id of the list override any that a single payment carries.
  for (const payment of payments) pay(ticket, { ...payment, currencyId, orderId });
  settle(ticket);
  return true;
}

function tagTicket(context: Context<TagRequest>) {
  const { ticketId, freeTag, ticketTagName, ...tag } = context.body;
  const ticket = ticketOf(context, ticketId);
  // An empty `freeTag` also falls back to `ticketTagName`. The restaurant's tag groups are passed
  // along for `setTag` to use.
  setTag(ticket, { ...tag, name: freeTag || ticketTagName }, restaurantOf(context).tagGroups);
  settle(ticket);
  return true;
}

function remove(records: { id: string }[], id: string, name: string) {
  // Relies on `recordOf` returning the very object in the list. With a copy, `indexOf` would give
  // -1 and the last record would be removed instead.
  records.splice(records.indexOf(recordOf(records, id, name)), 1);
}
