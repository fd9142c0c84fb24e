/*
 * Turns a ticket as the server sends it into the one the device works with, and groups lines into
 * orders. `readTicket` first replaces null lists, then derives each line's flags, sold quantity
 * and reasons, and finally adds the service fee to the total. It is meant for a freshly received
 * ticket: reading its own result again would add the fee twice.
 */
import { stateFlags } from './lineState';
import { ticketTotals } from './ticketTotals';
import type { Ticket, TicketItem, TicketOrder } from './ticketTypes';

/** Converts a server ticket to the form used on the device. */
export function readTicket(received: Ticket): Ticket {
  const ticket = withLists(received, 'tags', 'discounts', 'payments');
  const { tags } = ticket;
  return readTotal({
    ...ticket,
    products: (received.products ?? []).map(readLine),
    ...(Array.isArray(tags) ? { tags: tags.map(readTag) } : {}),
  });
}

/** Groups lines by order, newest first. */
export function toTicketOrders(lines: TicketItem[]): TicketOrder[] {
  // The order's waiter and date come from the first of its lines, and later lines are only
  // appended.
  const orders = new Map<string, TicketOrder>();
  for (const line of lines) {
    const orderName = line.orderNumber || '';
    const order = orders.get(orderName);
    if (order) {
      order.products.push(line);
    } else {
      const { waiterName, createdDate } = line;
      const details = { waiterName: waiterName || '', createdDate: createdDate || '' };
      orders.set(orderName, { orderName, ...details, products: [line] });
    }
  }
  // Dates are compared as text, which is chronological as long as they share one ISO format. An
  // order without a date has '' and goes last.
  return [...orders.values()].sort((one, other) => compare(other.createdDate, one.createdDate));
}

/** Adds the service fee to the server's gross total. The server may count only the first fee tag. */
function readTotal(ticket: Ticket): Ticket {
  // With tags, the fee is calculated from them and the received amount is ignored. Without tags,
  // the received amount is used. A fee of 0 or none leaves the ticket as it is.
  const serviceFreeAmount = ticket.tags?.length ? ticketTotals(ticket).serviceFee : ticket.serviceFreeAmount;
  return serviceFreeAmount
    ? { ...ticket, serviceFreeAmount, totalAmount: ticket.totalAmount + serviceFreeAmount }
    : ticket;
}

/** The server sends some empty lists as null. A list that was not asked for stays absent. */
function withLists<Item extends object>(record: Item, ...lists: (keyof Item)[]): Item {
  // The strict comparison matters: an absent list is undefined and must not become an empty one.
  const missing = lists.filter((name) => record[name] === null);
  return missing.length ? { ...record, ...Object.fromEntries(missing.map((name) => [name, []])) } : record;
}

function readLine(received: TicketItem): TicketItem {
  const line = withLists(received, 'properties', 'comboMenuProducts');
  const { state, additionalReason } = line;
  const quantity = line.quantity ?? 0;
  // Without a remaining quantity, the whole line counts as unpaid. A quantity of 0 then leaves 0
  // remaining, so such a line is read as paid.
  const remaining = line.remainingQuantity ?? quantity;
  const flags = stateFlags(state);
  const { isGifted, isReturned, isWasted, isCanceled } = flags;
  // The server has one reason field for all states, so it is used only for the state the line is
  // in. Otherwise the line's own text is kept, or ''.
  const reason = (isOwn: boolean, text?: string) => (isOwn && additionalReason) || text || '';
  return {
    ...line,
    quantity,
    isSendDb: true,
    isNew: false,
    salesCount: quantity - remaining,
    isPaid: remaining <= 0,
    ...flags,
    isStateStatus: isReturned,
    giftReason: reason(isGifted, line.giftReason),
    voidReason: reason(isReturned || isCanceled, line.voidReason),
    wasteReason: reason(isWasted, line.wasteReason),
  };
}

const readTag = (tag: NonNullable<Ticket['tags']>[number]) => ({
  ...tag,
  tagGroupName: tag.tagGroupName || tag.ticketTagGroupName || '',
  tagName: tag.tagName || tag.ticketTagName || '',
});

/**
 * Gives -1, 0 or 1. Equal dates must give 0 so that the stable sort keeps their orders as they
 * first appeared.
 */
const compare = (one: string, other: string): number => (one < other ? -1 : Number(one > other));
