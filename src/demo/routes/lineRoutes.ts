import type { TicketItem, TicketItemProperty, TicketItemState } from '@/data/tickets/ticketTypes';
import { bodyFields, genId, noopMutation, ok } from '../demoResponses';
import { type DemoRoute, type DemoRouteContext, del, patch, post } from '../demoRouteTable';
import { demoState } from '../demoState';

interface StateChange {
  state: TicketItemState;
  reasonId?: string;
  additionalReason?: string;
}

interface LineStates extends StateChange {
  ticketProductIds: string[];
  /** False resets the state. */
  status: boolean;
}

interface PartState extends StateChange {
  /** The line's id. */
  productId: string;
  quantity: number;
}

interface Quantities {
  productQuantities: { ticketProductId: string; newQuantity: number }[];
}

const changeStates = ({ params, body }: DemoRouteContext<'id'>) => {
  const { ticketProductIds = [], status, state, reasonId, additionalReason } = bodyFields<LineStates>(body);
  const changes = { state: status ? state : 'None', reasonId, additionalReason } as const;
  for (const lineId of ticketProductIds) demoState.updateTicketItem(params.id, lineId, changes);
  return ok(true);
};

const done = () => ok(true);

export const lineRoutes: DemoRoute[] = [
  post('transactions/v1/tickets/:id/add-product', ({ params, body }) => {
    const lines = newLines(bodyFields<{ products: unknown }>(body).products);
    demoState.addProductsToTicket(params.id, lines);
    return ok(idsOf(lines));
  }),
  patch('transactions/v1/tickets/:id/gift-products', changeStates),
  patch('transactions/v1/tickets/:id/waste-products', changeStates),
  patch('transactions/v1/tickets/:id/cancel-products', changeStates),
  patch('transactions/v1/tickets/:id/change-products-state', changeStates),
  patch('transactions/v1/tickets/:id/change-products-state-by-quantity', ({ params, body }) => {
    const { productId = '', quantity = 0, state, reasonId, additionalReason } = bodyFields<PartState>(body);
    const line = findLine(params.id, productId);
    if (!line) return ok(null);
    changeQuantity(params.id, line, line.quantity - quantity);
    const part = { ...line, id: genId(), quantity, remainingQuantity: quantity, totalAmount: undefined };
    demoState.addProductsToTicket(params.id, [{ ...part, state, reasonId, additionalReason }]);
    return ok({ id: part.id });
  }),
  patch('transactions/v1/tickets/:id/products/change-quantities', ({ params, body }) => {
    for (const { ticketProductId, newQuantity } of bodyFields<Quantities>(body).productQuantities ?? []) {
      const line = findLine(params.id, ticketProductId);
      if (line) changeQuantity(params.id, line, newQuantity);
    }
    return ok(true);
  }),
  patch('transactions/v1/tickets/:ticketId/products/:productId/change-price', ({ params, body }) => {
    const { newPrice } = bodyFields<{ newPrice: number }>(body);
    demoState.updateTicketItem(params.ticketId, params.productId, { price: newPrice, mainPrice: newPrice });
    return ok(true);
  }),
  patch('transactions/v1/tickets/:id/products/update-prices', done),
  patch('transactions/v1/tickets/:ticketId/products/:productId/add-property', ({ params, body }) => {
    const properties = findLine(params.ticketId, params.productId)?.properties ?? [];
    const added = { ...bodyFields<TicketItemProperty>(body), id: genId(), isExtraProperty: true };
    demoState.updateTicketItem(params.ticketId, params.productId, { properties: [...properties, added] });
    return ok(true);
  }),
  patch('transactions/v1/tickets/:ticketId/products/:productId', done),
  del('transactions/v1/tickets/:ticketId/products/:productId', noopMutation),
];

export const idsOf = (lines: TicketItem[]) => lines.map((line) => line.id);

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
  if (line) demoState.updateTicketItem(ticketId, lineId, { remainingQuantity: unpaidUnits(line) - quantity });
}

const findLine = (ticketId: string, lineId: string) =>
  demoState.getTicketById(ticketId)?.products.find((line) => line.id === lineId);

const unpaidUnits = (line: TicketItem) => line.remainingQuantity ?? line.quantity;

function changeQuantity(ticketId: string, line: TicketItem, quantity: number): void {
  const remainingQuantity = unpaidUnits(line) + quantity - line.quantity;
  demoState.updateTicketItem(ticketId, line.id ?? '', { quantity, remainingQuantity });
}
