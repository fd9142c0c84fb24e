/*
 * Books and removes payments and discounts on a ticket, and sets its tags. Both payment routes end
 * in `pay`, and deletions end in `remove`, which edits the ticket's own lists. The tag paths
 * bypass `onTicket`: `tagTicket` finds the ticket by the id in the body and calls `settle` itself.
 */
import { randomUUID } from 'node:crypto';
import { settle } from '../bill.mjs';
import { Refusal } from '../refusal.mjs';
import { recordOf } from '../restaurants.mjs';
import { CURRENCIES, PAYMENT_TYPES } from '../seed/definitions.mjs';
import { onTicket, setTag, ticketOf } from '../tickets.mjs';

/** What changes the amount that a guest pays, and the payments. */
export const moneyRoutes = [
  onTicket('POST', 'payments', pay),
  onTicket('POST', 'products/payment', (ticket, { products, ...payment }) => {
    for (const { ticketProductId, quantity } of products) {
      recordOf(ticket.products, ticketProductId, 'Ürün').remainingQuantity -= quantity;
    }
    // The payment's amount is the sum over the lines: 40 and 25 give 65.
    return pay(ticket, { ...payment, amount: products.reduce((sum, { amount }) => sum + amount, 0) });
  }),
  onTicket('DELETE', 'payments', (ticket, { ids }) => {
    for (const id of ids) remove(ticket.payments, id, 'Ödeme');
  }),
  onTicket('DELETE', 'payments/:paymentId', (ticket, _, { params }) =>
    remove(ticket.payments, params.paymentId, 'Ödeme'),
  ),
  onTicket('POST', 'discounts', (ticket, { value, currencyId }, { query }) => {
    const currency = recordOf(CURRENCIES, currencyId, 'Para birimi');
    // The discount holds the whole currency record, not its id, and its type comes from the query
    // string.
    const discount = { id: randomUUID(), discountType: query.get('discountType'), value, currency };
    ticket.discounts.push(discount);
    return { data: discount.id };
  }),
  onTicket('DELETE', 'discounts/:discountId', (ticket, _, { params }) =>
    remove(ticket.discounts, params.discountId, 'İndirim'),
  ),
  {
    method: 'POST',
    path: 'transactions/v1/tickets/ticket-tag',
    handle: tagTicket,
  },
  {
    method: 'POST',
    path: 'transactions/v1/department/:departmentId/tickets/add-courier',
    handle: tagTicket,
  },
];

function pay(ticket, payment) {
  if (ticket.isPaid) throw new Refusal('The ticket is already paid', 409);
  const { name, method } = recordOf(PAYMENT_TYPES, payment.paymentTypeId, 'Ödeme tipi');
  // Spread order decides who wins: a sent `method` overrides that of the payment type, but a sent
  // `id` or `paymentTypeName` is replaced.
  const booked = { method, ...payment, id: randomUUID(), paymentTypeName: name };
  ticket.payments.push(booked);
  return booked.id;
}

function tagTicket(context) {
  const { ticketId, freeTag, ticketTagName, ...tag } = context.body;
  const ticket = ticketOf(context, ticketId);
  // `||` makes an empty `freeTag` fall back to `ticketTagName`. The tag must be set before
  // `settle` for its effect to count.
  setTag(ticket, { ...tag, name: freeTag || ticketTagName });
  settle(ticket);
  return true;
}

function remove(records, id, name) {
  // `indexOf` compares by identity, so this needs `recordOf` to return the list's own object; for
  // a copy it would give -1 and `splice` would drop the last record.
  records.splice(records.indexOf(recordOf(records, id, name)), 1);
}
