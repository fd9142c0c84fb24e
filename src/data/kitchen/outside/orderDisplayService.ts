/*
 * Sorts kitchen tickets into the two lists of the order display, preparing and prepared, and
 * leaves out those that belong to neither. `convertTicketsToDisplayOrders` works out each ticket's
 * status and `listFor` picks the list from that status and the product lines. Statuses come as
 * names or numbers, so they are compared as trimmed text.
 */
import { isRecord } from '@/core/utils/json';
import { ReportOrderStatus } from '@/data/reports/reportTypes';
import type { DisplayOrder, KitchenProduct, KitchenTicket, StatusValue } from '../kitchenTypes';

type Products = KitchenProduct[] | null | undefined;

/**
 * Compared in lower case, so "Closed" and "CLOSED" both match; `isOrderStatus` is case-sensitive.
 */
const FINISHED = ['', String(ReportOrderStatus.IsPaid), 'closed', 'paid', 'ispaid'];

const toText = (value?: StatusValue) => String(value ?? '').trim();

export const orderStatusOf = (ticket: KitchenTicket): string =>
  toText(ticket.orderStatus || ticket.status || '');

export const isOrderStatus = (
  status: StatusValue | undefined,
  name: keyof typeof ReportOrderStatus,
): boolean => [name, String(ReportOrderStatus[name])].includes(toText(status));

export const isOrderStatusPrepared = (status?: StatusValue): boolean => isOrderStatus(status, 'Prepared');

export const isOrderStatusPreparing = (status?: StatusValue): boolean =>
  isOrderStatus(status, 'New') || isOrderStatus(status, 'Preparing');

/**
 * One open line is enough. No lines at all gives false, so a prepared ticket without products
 * stays prepared.
 */
export const hasUnpreparedItem = (products: Products): boolean =>
  (products ?? []).some(
    ({ preparationStatus }) =>
      ['', '0'].includes(toText(preparationStatus)) || isOrderStatusPreparing(preparationStatus),
  );

/** Here 1 means done, unlike in `hasUnpreparedItem`. The order display checks this first. */
export const allItemsHaveStatusOne = (products: Products): boolean =>
  !!products?.length &&
  products.every((product) => [product.preparationStatus, product.propertyStatus].map(toText).includes('1'));

/** Throws if an element is not a record. */
export function convertTicketsToDisplayOrders(tickets: KitchenTicket[]) {
  const lists = { preparing: [] as DisplayOrder[], prepared: [] as DisplayOrder[] };
  // Both lists keep the order of `tickets`. One bad element ends the whole conversion, without a
  // partial result.
  for (const ticket of tickets) {
    if (!isRecord(ticket as unknown)) throw new TypeError('A kitchen ticket must be a record');
    const orderStatus = orderStatusOf(ticket);
    const list = listFor(orderStatus, ticket.products);
    const ticketNumber = ticket.ticketNumber || ticket.dailyTicketNumber || '';
    if (list) lists[list].push({ id: ticket.id ?? '', ticketNumber, orderStatus });
  }
  return lists;
}

/**
 * Strips only the leading signs: "##12#3" becomes "12#3".
 */
export const formatTicketNumber = (text?: string | null): string => (text ?? '').replace(/^#+/, '');

export const orderDisplayService = {
  hasUnpreparedItem,
  allItemsHaveStatusOne,
  isOrderStatusPrepared,
  isOrderStatusPreparing,
  convertTicketsToDisplayOrders,
  formatTicketNumber,
};

/**
 * The order of the checks matters. A finished ticket is left out even if its lines are done. Next
 * the lines outrank the ticket: with line statuses 1 and 1, a "Preparing" ticket is listed as
 * prepared. With 1 and 0, a "Prepared" ticket goes back to preparing.
 */
function listFor(status: string, products: Products) {
  if (FINISHED.includes(status.toLowerCase())) return null;
  if (allItemsHaveStatusOne(products)) return 'prepared';
  if (isOrderStatusPrepared(status)) return hasUnpreparedItem(products) ? 'preparing' : 'prepared';
  return isOrderStatusPreparing(status) ? 'preparing' : null;
}
