/*
 * Turns the tickets of the service into orders with the missing fields filled in, and answers the
 * basic questions about their lines. `toKitchenOrders` looks up each ticket's earlier lines by id,
 * converts the lines first, and then derives from them whether the order is still ongoing. The
 * other functions read the resulting orders, and what counts as an open item is defined once in
 * `openItemsOf`.
 */
import { formatTime } from '@/core/utils/dates';
import type { KitchenProduct, KitchenProperty, KitchenTicket } from '@/data/kitchen/kitchenTypes';
import {
  isOrderStatus,
  isOrderStatusPreparing,
  orderStatusOf,
} from '@/data/kitchen/outside/orderDisplayService';
import { TicketProductState } from '@/data/reports/reportTypes';

const PREPARATION_STATUSES = ['New', 'Preparing', 'Prepared'] as const;
export type PreparationStatus = (typeof PREPARATION_STATUSES)[number];

export interface KitchenOrderItem extends KitchenProduct {
  ticketId: string;
  productId: string;
  productName: string;
  quantity: number;
  price: number;
  preparationStatus: PreparationStatus;
  isPrepared: boolean;
  note: string;
  step: string | null;
}

export interface KitchenOrder extends KitchenTicket {
  id: string;
  orderNumber: string;
  customerName: string;
  /** The table's name. */
  customerCode: string;
  orderType: string;
  departmentId: string;
  orderStatus: string;
  status: 'ongoing' | 'completed';
  orderTime: string;
  lastOrderDate: string;
  createdAt: string;
  total: number;
  items?: KitchenOrderItem[];
  /** The items as they were received. Local changes go to `items` only. */
  products?: KitchenOrderItem[];
  ticketOrders: { createdDate?: string }[];
}

/**
 * `items` holds the local changes and therefore comes first. The received lines are used only when
 * it is missing.
 */
export const itemsOf = (order: KitchenOrder): KitchenOrderItem[] => order.items ?? order.products ?? [];

/**
 * The state may arrive as a name, a number or a number in text, so both sides are compared as
 * text.
 */
export const isItemReturned = ({ state }: KitchenOrderItem): boolean =>
  state === 'Returned' || String(state) === String(TicketProductState.Returned);

export const isItemPrepared = (item: KitchenOrderItem): boolean =>
  item.preparationStatus === 'Prepared' || item.isPrepared;

export const openItemsOf = (order: KitchenOrder): KitchenOrderItem[] =>
  itemsOf(order).filter((item) => !isItemReturned(item) && !isItemPrepared(item));

/**
 * Also true for an order with no lines, or with returned lines only.
 */
export const isAllPrepared = (order: KitchenOrder): boolean => openItemsOf(order).length === 0;

export function getLastOrderDate({ ticketOrders: [first], lastOrderDate, createdAt }: KitchenOrder): string {
  // When there is a first send, its date alone is used. A missing or unreadable date shows
  // '00:00'.
  return toClockTime(first ? first.createdDate : lastOrderDate || createdAt) || '00:00';
}

/**
 * Removes one leading sign only: '#12' gives '12', and '##12' gives '#12'.
 */
export const getTicketNumberWithoutHash = (text?: string | null): string => (text ?? '').replace(/^#/, '');

/** `previous` supplies the status and the note of lines that arrive without a usable one. */
export function toKitchenOrders(
  tickets: KitchenTicket[] | null | undefined,
  previous: KitchenOrder[],
): KitchenOrder[] {
  // Keyed by order id, so a line is looked for only within its own ticket.
  const previousItems = new Map(previous.map((order) => [order.id, itemsOf(order)]));
  return (tickets ?? []).map((ticket) => toOrder(ticket, (ticket.id && previousItems.get(ticket.id)) || []));
}

function toOrder(ticket: KitchenTicket, previousItems: KitchenOrderItem[]): KitchenOrder {
  const orderStatus = orderStatusOf(ticket);
  // A line without an id cannot be matched with an earlier one, so it gets no previous status or
  // note.
  const items = (ticket.products ?? []).map((line) =>
    toItem(line, ticket, line.id ? previousItems.find(({ id }) => id === line.id) : undefined),
  );
  // `items` and `products` start as the same array of the same objects. Local updates have to
  // replace them, since a change in place would also alter the received lines that an undo relies
  // on. Most texts use `||`, so an empty one takes the fallback too.
  return {
    ...ticket,
    id: ticket.id ?? '',
    orderNumber: ticket.ticketNumber || ticket.dailyTicketNumber || '#0',
    customerName: ticket.customerName || 'Müşteri Yok',
    customerCode: ticket.tableName ?? '',
    orderType: ticket.departmentType || ticket.departmentName || '',
    departmentId: ticket.departmentId || ticket.department?.id || '',
    orderStatus,
    status: isOngoing(orderStatus, items) ? 'ongoing' : 'completed',
    orderTime: toClockTime(ticket.createdAt),
    lastOrderDate: ticket.lastOrderDate ?? '',
    createdAt: ticket.createdAt ?? '',
    total: ticket.totalAmount ?? 0,
    items,
    products: items,
    ticketOrders: ticket.ticketOrders ?? [],
  };
}

function isOngoing(orderStatus: string, items: KitchenOrderItem[]): boolean {
  const hasUnprepared = !items.every(isItemPrepared);
  // With no lines nothing is unprepared, so a prepared order without lines is completed, whereas a
  // paid one below stays ongoing.
  if (isOrderStatus(orderStatus, 'Prepared')) return hasUnprepared;
  // Takeaway orders are paid before they are cooked.
  if (isOrderStatus(orderStatus, 'IsPaid')) return hasUnprepared || items.length === 0;
  return isOrderStatusPreparing(orderStatus);
}

function toItem(line: KitchenProduct, ticket: KitchenTicket, previous?: KitchenOrderItem): KitchenOrderItem {
  // The cloud's numeric statuses are ambiguous, so only the names are trusted.
  const named = PREPARATION_STATUSES.find((status) => status === line.preparationStatus);
  // A numeric status such as 1 matches no name, so a line last shown as 'Prepared' stays so, and
  // an unknown line starts as 'New'. `isPrepared` is derived from the result, which keeps the two
  // in agreement on arrival.
  const preparationStatus = named ?? previous?.preparationStatus ?? 'New';
  return {
    ...line,
    ticketId: line.ticketId || ticket.id || '',
    productId: line.productId || line.id || '',
    productName: line.productName ?? '',
    quantity: line.quantity ?? 0,
    price: line.price ?? 0,
    preparationStatus,
    isPrepared: preparationStatus === 'Prepared',
    note: line.note || line.freeTag || previous?.note || '',
    step: line.step || null,
    properties: line.properties?.length ? line.properties.map(toProperty) : undefined,
  };
}

const toProperty = (property: KitchenProperty) => ({
  ...property,
  propertyName: property.propertyName ?? '',
});

/**
 * An unreadable stamp gives an empty text instead of an invalid time, so that a caller can put its
 * own fallback in place.
 */
function toClockTime(stamp = ''): string {
  const time = Date.parse(stamp);
  return Number.isNaN(time) ? '' : formatTime(new Date(time));
}
