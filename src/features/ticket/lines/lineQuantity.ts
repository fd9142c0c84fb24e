import { ticketItemService } from '@/data/tickets/ticketItemService';
import { lineTotal, recomputeTicket } from '@/data/tickets/ticketTotals';
import type { Ticket, TicketItem } from '@/data/tickets/ticketTypes';
import { changeOnce } from '@/data/tickets/writes/changeOnce';
import { changeLines, isOneOf } from './changeLines';

/** A line of another quantity, with what it then costs and what of it is unpaid. */
export const withQuantity = (line: TicketItem, quantity: number): TicketItem => ({
  ...line,
  quantity,
  remainingQuantity: quantity - (line.salesCount ?? 0),
  totalAmount: lineTotal(line, quantity),
});

/** The ticket and its totals after a line got another quantity. */
export const withLineQuantity = (ticket: Ticket, line: TicketItem, quantity: number): Ticket =>
  recomputeTicket(changeLines(ticket, isOneOf([line]), (each) => withQuantity(each, quantity)));

/** By line, the quantity that the cloud is to have. */
const wanted = new Map<string, number>();

/**
 * Tells the cloud the new quantity of a line. When that fails, answers the quantity that the cloud still has.
 * Requests that overtake each other would leave an older one there, so a further step waits and goes out last.
 */
export async function sendQuantity(
  ticketId: string,
  itemId: string,
  quantity: number,
  before: number,
): Promise<number | null> {
  const isSending = wanted.has(itemId);
  wanted.set(itemId, quantity);
  if (isSending) return null;
  let stored = before;
  let next = quantity;
  while (next !== stored) {
    stored = await changeOnCloud(ticketId, itemId, next, stored);
    if (stored !== next) break;
    next = wanted.get(itemId) ?? stored;
  }
  wanted.delete(itemId);
  return stored === next ? null : stored;
}

/** The quantity that the cloud has afterwards: the new one also when only the answer got lost. */
async function changeOnCloud(ticketId: string, itemId: string, newQuantity: number, before: number) {
  const change = [{ ticketProductId: itemId, newQuantity }];
  const quantityOn = (ticket: Ticket | null) => ticket?.products?.find(({ id }) => id === itemId)?.quantity;
  const { status, ticket } = await changeOnce(ticketId, {
    send: () => ticketItemService.changeTicketItemListQuantity(ticketId, change),
    isApplied: (copy) => quantityOn(copy) === newQuantity,
  });
  return status === 'failed' ? (quantityOn(ticket) ?? before) : newQuantity;
}
