import type { Ticket, TicketItem } from '@/data/tickets/ticketTypes';
import { kitchenStateOf, setKitchenState, unitsToCook } from '@/data/tickets/writes/storedLines';
import { useTicketProductSelectionStore } from '../ticketProductSelectionStore';

/** The kitchen has nothing of a held order. It gets it from the till that takes it off hold (`takeOffHold`). */
export const isHeld = ({ orderStatus, tableId }: Ticket): boolean => orderStatus === 'Pending' && !tableId;

/** Sets `isNew` on the lines of a server ticket that the kitchen has not got yet. */
export function withNewLines(ticket: Ticket): Ticket {
  const isLacking = (line: TicketItem) => {
    const state = kitchenStateOf(ticket.id, line);
    return !line.isCanceled && (state ? state === 'due' : isHeld(ticket));
  };
  const products = (ticket.products ?? []).map((line) => (isLacking(line) ? { ...line, isNew: true } : line));
  return { ...ticket, products };
}

/** Returns the ticket for the automatic print, or null if it has no new lines. */
export function takeNewLines(ticket: Ticket): Ticket | null {
  const taken = takeForPrint(ticket);
  return taken.products.some((line) => line.isNew) ? taken : null;
}

/**
 * Returns the ticket for the automatic print, with `isNew` on the lines to print. They count as printed from here on, also
 * in older copies of the ticket.
 */
export function takeForPrint(ticket: Ticket): Ticket {
  const { id: ticketId } = ticket;
  const isWaiting = !ticketId || (isHeld(ticket) && !ticket.isPaid);
  const products = ticket.products.map((line) => {
    const { isReturned = false, isStateStatus = isReturned } = line;
    return {
      ...line,
      isNew: !isWaiting && isDueHere(ticket, line),
      isReturned,
      // A return that was taken back needs no slip: the dish has been cooked already.
      isStateStatus: isReturned && isStateStatus,
      isSendDb: true,
    };
  });
  const newLines = products.filter((line) => line.isNew);
  if (ticketId && newLines.length) {
    setKitchenState(ticketId, newLines, 'printing');
    clearPrintedFlags(ticketId);
  }
  return { ...ticket, products };
}

/** Undoes `takeNewLines` for a print that could not start, so that the lines print with the next one. */
export function restoreNewLines({ id: ticketId, products }: Ticket): void {
  if (!ticketId) return;
  const lines = products.filter((line) => line.isNew);
  setKitchenState(ticketId, lines, 'due');
  const { tktCurrentTicket: edited, tktSetCurrentTicket } = useTicketProductSelectionStore.getState();
  if (edited?.id === ticketId) tktSetCurrentTicket(withNewLines(edited));
}

function clearPrintedFlags(ticketId: string): void {
  const { tktCurrentTicket: edited, tktSetCurrentTicket } = useTicketProductSelectionStore.getState();
  if (edited?.id !== ticketId) return;
  const products = edited.products.map((line) =>
    line.isSendDb ? { ...line, isNew: isDueHere(edited, line), isStateStatus: line.isReturned } : line,
  );
  tktSetCurrentTicket({ ...edited, products });
}

/** True if this till prints the line. One that it does not know is new only on an order on hold. */
export function isDueHere(ticket: Ticket, line: TicketItem): boolean {
  const state = kitchenStateOf(ticket.id, line);
  const isDue = state ? state === 'due' : !isHeld(ticket);
  return (
    Boolean(line.isSendDb && line.isNew && !line.isCanceled) && isDue && unitsToCook(ticket.id, line) > 0
  );
}
