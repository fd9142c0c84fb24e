import { lineRequests } from '@/data/tickets/lineRequests';
import { lineTotal, recomputeTicket } from '@/data/tickets/ticketTotals';
import type { Ticket, TicketItem } from '@/data/tickets/ticketTypes';
import { changeOnce } from '@/data/tickets/writes/changeOnce';
import { changeUnits } from '@/data/tickets/writes/storedLines';
import { stopIfChanged } from '../sending/sameBill';
import { useTicketProductSelectionStore } from '../ticketProductSelectionStore';
import { changeLines, isOneOf } from './changeLines';

/** With the amount and the unpaid units that follow from the line's quantity and prices. */
export const withQuantity = (line: TicketItem, quantity = line.quantity): TicketItem => ({
  ...line,
  quantity,
  remainingQuantity: quantity - (line.salesCount ?? 0),
  totalAmount: lineTotal(line, quantity),
});

export const withLineQuantity = (ticket: Ticket, line: TicketItem, quantity: number): Ticket =>
  recomputeTicket(changeLines(ticket, isOneOf([line]), (each) => withQuantity(each, quantity)));

/** The ids of a line on the server. */
export interface SentLine {
  ticketId: string;
  itemId: string;
}

/** Returns null for an unsent line. */
export const toSentLine = (ticket: Ticket, line: TicketItem): SentLine | null =>
  ticket.id && line.isSendDb && line.id ? { ticketId: ticket.id, itemId: line.id } : null;

/** The latest requested quantity by line id, only while a request for that line is running. */
const wanted = new Map<string, number>();

/**
 * Returns null on success, else the quantity that the server still has.
 * Only one request per line runs at a time, so an older quantity cannot overwrite a newer one.
 */
export async function sendQuantity(line: SentLine, quantity: number, before: number): Promise<number | null> {
  const { itemId } = line;
  const isSending = wanted.has(itemId);
  wanted.set(itemId, quantity);
  if (isSending) return null;
  let stored = before;
  let next = quantity;
  while (next !== stored) {
    stored = await changeOnCloud(line, next, stored);
    if (stored !== next) break;
    next = wanted.get(itemId) ?? stored;
  }
  wanted.delete(itemId);
  return stored === next ? null : stored;
}

/** Returns the server's quantity afterwards. */
async function changeOnCloud({ ticketId, itemId }: SentLine, newQuantity: number, before: number) {
  const change = [{ ticketProductId: itemId, newQuantity }];
  const quantityOn = (ticket: Ticket | null) => ticket?.products.find(({ id }) => id === itemId)?.quantity;
  // The edited ticket may already show the new quantity.
  const edited = useTicketProductSelectionStore.getState().tktCurrentTicket;
  const shown =
    edited &&
    changeLines(
      edited,
      ({ id }) => id === itemId,
      () => ({ quantity: before }),
    );
  const isOutdated = (copy: Ticket) =>
    shown?.id === ticketId && stopIfChanged(shown, copy, { lineIds: [itemId] });
  const { status, ticket } = await changeOnce(ticketId, {
    send: () => lineRequests.changeQuantities(ticketId, change),
    isApplied: (copy) => quantityOn(copy) === newQuantity,
    isOutdated,
    settles: ticketId,
  });
  if (status === 'sent' || status === 'found') {
    changeUnits(itemId, newQuantity - before);
    return newQuantity;
  }
  return quantityOn(ticket) ?? before;
}
