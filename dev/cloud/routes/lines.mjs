/*
 * Changes the lines of a ticket: their state, quantity, price and properties, as well as adding
 * new ones. The handlers run through `onTicket`, which hands them the ticket, the request body and
 * the context, and they edit the ticket in place. Four paths share `setState`, so the new state
 * comes from the body and not from the path. `splitOff` is for a change that covers part of a
 * line.
 */
import { randomUUID } from 'node:crypto';
import { Refusal } from '../refusal.mjs';
import { recordOf } from '../restaurants.mjs';
import { addLines, onTicket } from '../tickets.mjs';

/** The states by the numbers that the address may carry. */
const STATES = ['None', 'Returned', 'Gifted', 'Wasted', 'Canceled'];

export const lineRoutes = [
  onTicket('POST', 'add-product', (ticket, { products }, context) => addLines(ticket, products, context)),
  onTicket('PATCH', 'gift-products', setState),
  onTicket('PATCH', 'waste-products', setState),
  onTicket('PATCH', 'cancel-products', setState),
  onTicket('PATCH', 'change-products-state', setState),
  onTicket('PATCH', 'change-products-state-by-quantity', splitOff),
  onTicket('PATCH', 'products/change-quantities', (ticket, { productQuantities }) => {
    for (const { ticketProductId, newQuantity } of productQuantities) {
      const line = lineOf(ticket, ticketProductId);
      // Moves by the same difference as the quantity, so it must run before that is overwritten.
      // With 5 units, 3 of them remaining, a new quantity of 7 leaves 5 remaining.
      line.remainingQuantity += newQuantity - line.quantity;
      line.quantity = newQuantity;
    }
  }),
  onTicket('PATCH', 'products/update-prices', (ticket, { products }) => {
    for (const { id, priceWithDiscount } of products)
      lineOf(ticket, id).priceWithDiscount = priceWithDiscount;
  }),
  onTicket('PATCH', 'products/:lineId/change-price', (ticket, { newPrice }, { params }) => {
    Object.assign(lineOf(ticket, params.lineId), { price: newPrice, mainPrice: newPrice });
  }),
  onTicket('PATCH', 'products/:lineId/add-property', (ticket, { propertyName, price }, { params }) => {
    const extra = { id: randomUUID(), propertyName, price, quantity: 1, isExtraProperty: true };
    lineOf(ticket, params.lineId).properties.push({ ...extra, includeProductPrice: false });
  }),
  onTicket('PATCH', 'products/:lineId', (ticket, { processTime, ...changes }, { params }) => {
    // `processTime` is kept off the line; any other sent field overwrites the line's own.
    Object.assign(lineOf(ticket, params.lineId), changes);
  }),
];

const lineOf = (ticket, id) => recordOf(ticket.products, id, 'Ürün');

function setState(ticket, { ticketProductIds, state, status, reasonId, additionalReason }) {
  if (!ticketProductIds.length) throw new Refusal('Ürün seçilmedi');
  // Finds the lines first, so a lookup that throws changes none of them.
  const lines = ticketProductIds.map((id) => lineOf(ticket, id));
  // State 2 becomes "Gifted", while a name such as "Wasted" is no index and passes through `??`
  // unchanged. The reasons are assigned even when undefined, which clears older ones.
  const change = { state: status ? (STATES[state] ?? state) : 'None', reasonId, additionalReason };
  for (const line of lines) Object.assign(line, change);
}

/** The changed units become a line of their own; the rest keeps its id. */
function splitOff(ticket, { productId, quantity, state, reasonId, additionalReason }) {
  const line = lineOf(ticket, productId);
  // At least part of the line must stay behind: of 3 units, 2 can be split off but not 3.
  if (quantity >= line.quantity) throw new Refusal('Miktar yeterli değil');
  line.quantity -= quantity;
  line.remainingQuantity -= quantity;
  // Splitting 2 off a line of 5 leaves 3 there, and the new line has 2 with none remaining. The
  // properties array is copied so that a property added to one line doesn't appear on the other.
  const part = {
    ...line,
    id: randomUUID(),
    properties: [...line.properties],
    quantity,
    remainingQuantity: 0,
    state,
    reasonId,
    additionalReason,
  };
  ticket.products.push(part);
  return { id: part.id };
}
