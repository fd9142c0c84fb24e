/*
 * Feeds the kitchen screen with open tickets and lets it change the preparation status or step of
 * their lines. The GET route and `pushKitchenTickets` both build their data with `kitchenTickets`,
 * so a reader gets the same shape either way. The two PATCH handlers edit the stored lines through
 * `changeLines`.
 */
import { push } from '../hubs';
import { recordOf, restaurantOf } from '../restaurants';
import { get, route } from '../route';
import { isOpen, ticketOf, toResponse } from '../tickets';
import type { Line } from '../ticketTypes';
import type { Restaurant } from '../types';

interface LineChange {
  ticketProductIds: string[];
}

export const kitchenRoutes = [
  get('transactions/v1/kitchen-screen-tickets', (context) => kitchenTickets(restaurantOf(context))),
  route<LineChange & { preparationStatus: string }>(
    'PATCH',
    'transactions/v1/tickets/products/preparation-status',
    (context) => {
      const { ticketProductIds, preparationStatus } = context.body;
      // The request names no ticket, so its ids may span several. Flattening keeps the same line
      // objects, so a change reaches their tickets.
      const lines = restaurantOf(context).tickets.flatMap(({ products }) => products);
      return changeLines(lines, ticketProductIds, { preparationStatus });
    },
  ),
  route<LineChange & { ticketId: string; stepId: string }>(
    'PATCH',
    'transactions/v1/tickets/products/update-step',
    (context) => {
      const { ticketId, ticketProductIds, stepId } = context.body;
      return changeLines(ticketOf(context, ticketId).products, ticketProductIds, { step: stepId });
    },
  ),
];

/** Only a branch that has set up a kitchen screen gets these messages. */
export function pushKitchenTickets(world: string, branchId: string, restaurant: Restaurant) {
  if (!restaurant.integrations?.some((record) => record.integrationCompanyType === 'KitchenScreen')) return;
  push(world, 'kitchenScreenHub', branchId, kitchenTickets(restaurant));
}

/**
 * The defaults go into copies: "None" or a missing preparation status is shown as "New" while the
 * stored ticket keeps its value.
 */
const kitchenTickets = ({ tickets }: Restaurant) =>
  tickets.filter(isOpen).map((ticket) => ({
    ...toResponse(ticket),
    orderStatus: ticket.orderStatus === 'None' ? 'New' : ticket.orderStatus,
    products: ticket.products.map((line) => ({
      ...line,
      preparationStatus: line.preparationStatus ?? 'New',
    })),
  }));

function changeLines(lines: Line[], ids: string[], change: Partial<Line>) {
  // `map` looks up the whole id list before the first change, so a lookup that throws leaves the
  // lines as they were.
  for (const line of ids.map((id) => recordOf(lines, id, 'Ürün'))) Object.assign(line, change);
  return true;
}
