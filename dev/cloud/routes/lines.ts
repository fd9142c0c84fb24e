/*
 * Changes the lines of a ticket and marks those whose quantity was edited or split. Each route is
 * built with `onTicket`, whose handler receives the ticket, the typed body and the context, and
 * edits the ticket directly. Whole lines change state in `setState`, which serves four paths and
 * reads the state from the body; a part of a line goes through `splitOff`. Lines are found by id
 * with `lineOf`.
 */
import { randomUUID } from 'node:crypto';
import { Refusal } from '../refusal';
import { recordOf } from '../restaurants';
import { addLines, onTicket } from '../tickets';
import type { Line, SentLine, Ticket } from '../ticketTypes';

/**
 * Both fields are optional, and a state change that omits them clears the reasons a line had.
 */
interface Reason {
  reasonId?: string;
  additionalReason?: string;
}

interface StateChange extends Reason {
  ticketProductIds: string[];
  state: string | number;
  /** False resets the lines to "None". */
  status: boolean;
}

/**
 * `productId` is the id of a ticket line, not of a menu product: `splitOff` looks it up among the
 * ticket's lines. `quantity` is the number of units to move.
 */
interface PartialStateChange extends Reason {
  productId: string;
  quantity: number;
  state: string;
}

/**
 * `newQuantity` is the new total of the line, not a difference.
 */
interface QuantityChanges {
  productQuantities: { ticketProductId: string; newQuantity: number }[];
}

interface PriceChanges {
  products: { id: string; priceWithDiscount: number }[];
}

/** A request may give a state as its index in this list. */
const STATES = ['None', 'Returned', 'Gifted', 'Wasted', 'Canceled'];

export const lineRoutes = [
  onTicket<{ products: SentLine[] }>('POST', 'add-product', (ticket, { products }, context) =>
    addLines(ticket, products, context),
  ),
  onTicket('PATCH', 'gift-products', setState),
  onTicket('PATCH', 'waste-products', setState),
  onTicket('PATCH', 'cancel-products', setState),
  onTicket('PATCH', 'change-products-state', setState),
  onTicket('PATCH', 'change-products-state-by-quantity', splitOff),
  onTicket<QuantityChanges>('PATCH', 'products/change-quantities', (ticket, { productQuantities }) => {
    for (const { ticketProductId, newQuantity } of productQuantities) {
      const line = lineOf(ticket, ticketProductId);
      // Keeps the count of units that are no longer remaining. A line of 4 with 1 remaining, set
      // to 6, gets 3 remaining, so 3 units are still accounted for. The old quantity is needed
      // here, hence the order.
      line.remainingQuantity += newQuantity - line.quantity;
      line.quantity = newQuantity;
      line.isStateQuantityStatus = true;
    }
  }),
  onTicket<PriceChanges>('PATCH', 'products/update-prices', (ticket, { products }) => {
    for (const { id, priceWithDiscount } of products)
      lineOf(ticket, id).priceWithDiscount = priceWithDiscount;
  }),
  onTicket(
    'PATCH',
    'products/:lineId/change-price',
    (ticket, { newPrice }: { newPrice: number }, { param }) => {
      // Both prices are set, so the earlier `mainPrice` isn't kept.
      Object.assign(lineOf(ticket, param('lineId')), { price: newPrice, mainPrice: newPrice });
    },
  ),
  onTicket(
    'PATCH',
    'products/:lineId/add-property',
    (ticket, { propertyName, price }: { propertyName: string; price: number }, { param }) => {
      const extra = { id: randomUUID(), propertyName, price, quantity: 1, isExtraProperty: true };
      lineOf(ticket, param('lineId')).properties.push({ ...extra, includeProductPrice: false });
    },
  ),
  onTicket(
    'PATCH',
    'products/:lineId',
    (ticket, { processTime, ...changes }: Record<string, unknown>, { param }) => {
      // Taking `processTime` out of the body keeps it off the line. The rest is merged as sent,
      // and absent fields stay.
      Object.assign(lineOf(ticket, param('lineId')), changes);
    },
  ),
];

const lineOf = (ticket: Ticket, id: string) => recordOf(ticket.products, id, 'Ürün');

function setState(
  ticket: Ticket,
  { ticketProductIds, state, status, reasonId, additionalReason }: StateChange,
) {
  if (!ticketProductIds.length) throw new Refusal('Ürün seçilmedi');
  // The ids are resolved before any line is touched, so a failed lookup can't leave half of them
  // changed.
  const lines = ticketProductIds.map((id) => lineOf(ticket, id));
  // `Number` lets an index arrive as text: "4" gives "Canceled". A name gives NaN, finds nothing
  // in the list and is used as it stands.
  const change = { state: status ? (STATES[Number(state)] ?? state) : 'None', reasonId, additionalReason };
  for (const line of lines) Object.assign(line, change);
}

/** Moves the changed units to a new line. The remaining units keep the original id. */
function splitOff(
  ticket: Ticket,
  { productId, quantity, state, reasonId, additionalReason }: PartialStateChange,
) {
  const line = lineOf(ticket, productId);
  // A split has to leave units on the original line, so a quantity equal to the whole line is
  // refused too.
  if (quantity >= line.quantity) throw new Refusal('Miktar yeterli değil');
  line.quantity -= quantity;
  line.remainingQuantity -= quantity;
  line.isStateQuantityStatus = true;
  // The copy is taken after the subtraction and the flag, so the new line carries the flag as
  // well. Splitting 1 off a line of 3 gives lines of 2 and 1, the new one with nothing remaining.
  // Its own properties array keeps later additions apart.
  const part: Line = {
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
