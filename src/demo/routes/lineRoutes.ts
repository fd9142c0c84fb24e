/*
 * Turns requests that change a ticket's lines into demoState calls. Handlers take the ticket id
 * from the path and the line ids from the path or body, and pass on the changed fields; demoState
 * then recomputes line totals, the bill and the table. A state for whole lines goes through
 * changeStates, while a state for part of a line splits it in two.
 */
import type { TicketItem, TicketItemProperty, TicketItemState } from '@/data/tickets/ticketTypes';
import { bodyFields, genId, noopMutation, ok } from '../demoResponses';
import { type DemoRoute, type DemoRouteContext, del, patch, post } from '../demoRouteTable';
import { demoState, unpaidUnits } from '../demoState';

/** What the requests that change lines send. */
interface LineRequest extends Pick<TicketItem, 'reasonId' | 'additionalReason'> {
  ticketProductIds: string[];
  state: TicketItemState;
  /** False resets the state. */
  status: boolean;
  /** The line's id. */
  productId: string;
  quantity: number;
  productQuantities: { ticketProductId: string; newQuantity: number }[];
  newPrice: number;
}

const changeStates = ({ params, body }: DemoRouteContext<'id'>) => {
  const { ticketProductIds = [], status, state, reasonId, additionalReason } = bodyFields<LineRequest>(body);
  // A false or missing status gives None, which makes the lines count towards the total again. The
  // reasons are part of the changes even when undefined, and then clear what the line had.
  const changes = { state: status ? state : 'None', reasonId, additionalReason } as const;
  for (const lineId of ticketProductIds) demoState.updateTicketItem(params.id, lineId, changes);
  return ok(true);
};

/**
 * Accepts a request without touching demoState.
 */
const done = () => ok(true);

export const lineRoutes: DemoRoute[] = [
  post('transactions/v1/tickets/:id/add-product', ({ params, body }) => {
    // Ids are assigned before storing, and addProductsToTicket keeps them, so the reply names the
    // stored lines.
    const lines = newLines(bodyFields<{ products: unknown }>(body).products);
    demoState.addProductsToTicket(params.id, lines);
    return ok(idsOf(lines));
  }),
  patch('transactions/v1/tickets/:id/gift-products', changeStates),
  patch('transactions/v1/tickets/:id/waste-products', changeStates),
  patch('transactions/v1/tickets/:id/cancel-products', changeStates),
  patch('transactions/v1/tickets/:id/change-products-state', changeStates),
  patch('transactions/v1/tickets/:id/change-products-state-by-quantity', ({ params, body }) => {
    const { productId = '', quantity = 0, state, reasonId, additionalReason } = bodyFields<LineRequest>(body);
    const line = findLine(params.id, productId);
    if (!line) return ok(null);
    // Splits the line: gifting 1 of 2 units at 310 leaves 1 charged unit and adds 1 gifted one, so
    // the total falls from 620 to 310.
    demoState.updateTicketItem(params.id, productId, { quantity: line.quantity - quantity });
    // The spread line is still the record from before the split. Its totalAmount covers the old
    // quantity, so it is cleared and gets recomputed for the part.
    const part = { ...line, id: genId(), quantity, remainingQuantity: quantity, totalAmount: undefined };
    demoState.addProductsToTicket(params.id, [{ ...part, state, reasonId, additionalReason }]);
    return ok({ id: part.id });
  }),
  patch('transactions/v1/tickets/:id/products/change-quantities', ({ params, body }) => {
    for (const { ticketProductId, newQuantity } of bodyFields<LineRequest>(body).productQuantities ?? [])
      demoState.updateTicketItem(params.id, ticketProductId, { quantity: newQuantity });
    return ok(true);
  }),
  patch('transactions/v1/tickets/:ticketId/products/:productId/change-price', ({ params, body }) => {
    const { newPrice } = bodyFields<LineRequest>(body);
    demoState.updateTicketItem(params.ticketId, params.productId, { price: newPrice, mainPrice: newPrice });
    return ok(true);
  }),
  patch('transactions/v1/tickets/:id/products/update-prices', done),
  patch('transactions/v1/tickets/:ticketId/products/:productId/add-property', ({ params, body }) => {
    const properties = findLine(params.ticketId, params.productId)?.properties ?? [];
    // The id and the extra flag come after the spread so that the request cannot override them.
    const added = { ...bodyFields<TicketItemProperty>(body), id: genId(), isExtraProperty: true };
    demoState.updateTicketItem(params.ticketId, params.productId, { properties: [...properties, added] });
    return ok(true);
  }),
  patch('transactions/v1/tickets/:ticketId/products/:productId', done),
  del('transactions/v1/tickets/:ticketId/products/:productId', noopMutation),
];

export const idsOf = (lines: TicketItem[]) => lines.map((line) => line.id);

/**
 * Anything but an array gives no lines. A given id is replaced, a missing quantity counts as 1 and
 * a missing price as 0.
 */
export const newLines = (lines: unknown): TicketItem[] =>
  (Array.isArray(lines) ? lines : []).map((line: Partial<TicketItem>) => ({
    ...line,
    id: genId(),
    productId: line.productId ?? '',
    productName: line.productName ?? '',
    quantity: line.quantity ?? 1,
    price: line.price ?? 0,
  }));

/** Takes paid units off the line's remaining quantity. */
export function payUnits(ticketId: string, lineId: string, quantity: number): void {
  const line = findLine(ticketId, lineId);
  // An explicit remaining quantity keeps updateTicketItem from deriving one, and the line's
  // quantity stays as it was. Paying 1 of 2 unpaid units stores 1.
  if (line) demoState.updateTicketItem(ticketId, lineId, { remainingQuantity: unpaidUnits(line) - quantity });
}

const findLine = (ticketId: string, lineId: string) =>
  demoState.getTicketById(ticketId)?.products.find((line) => line.id === lineId);
