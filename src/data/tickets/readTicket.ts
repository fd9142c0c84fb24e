import { ticketTotals } from './ticketTotals';
import { type Ticket, type TicketItem, TicketItemState, type TicketOrder } from './ticketTypes';

/** Converts a server ticket to the form used on the device. */
export function readTicket(ticket: Ticket): Ticket {
  const { products, tags } = ticket;
  return readTotal({
    ...ticket,
    ...(Array.isArray(products) ? { products: products.map(readLine) } : {}),
    ...(Array.isArray(tags) ? { tags: tags.map(readTag) } : {}),
  });
}

/** Groups lines by order, newest first. */
export function toTicketOrders(lines: TicketItem[]): TicketOrder[] {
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
  return [...orders.values()].sort((one, other) => compare(other.createdDate, one.createdDate));
}

/** Adds the service fee to the server's gross total. The server may count only the first fee tag. */
function readTotal(ticket: Ticket): Ticket {
  const serviceFreeAmount = ticket.tags?.length ? ticketTotals(ticket).serviceFee : ticket.serviceFreeAmount;
  return serviceFreeAmount
    ? { ...ticket, serviceFreeAmount, totalAmount: ticket.totalAmount + serviceFreeAmount }
    : ticket;
}

function readLine(line: TicketItem): TicketItem {
  const { state = TicketItemState.None, quantity = 0, additionalReason } = line;
  const remaining = line.remainingQuantity ?? quantity;
  const isGifted = state === TicketItemState.Gifted;
  const isReturned = state === TicketItemState.Returned;
  const isWasted = state === TicketItemState.Wasted;
  const isCanceled = state === TicketItemState.Canceled;
  const reason = (isOwn: boolean, text?: string) => (isOwn && additionalReason) || text || '';
  return {
    ...line,
    isSendDb: true,
    isNew: false,
    salesCount: quantity - remaining,
    isPaid: remaining <= 0,
    isWasted,
    isGifted,
    isReturned,
    isStateStatus: isReturned,
    isVoided: isReturned,
    isCanceled,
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

const compare = (one: string, other: string): number => (one < other ? -1 : Number(one > other));
