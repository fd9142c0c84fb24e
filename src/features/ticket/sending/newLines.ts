import { isSettledHere } from '@/data/payments/ownPayments';
import type { Ticket, TicketItem } from '@/data/tickets/ticketTypes';
import { isHeld, kitchenStateOf, setKitchenState, unitsToCook } from '@/data/tickets/writes/storedLines';
import { getWritesState } from '@/data/tickets/writes/unconfirmedWritesStore';
import { useTicketProductSelectionStore } from '../ticketProductSelectionStore';

/** True if a stored line has not been printed in the kitchen. For a line of another till, `isNew` decides. */
export function isMissing(ticket: Ticket, line: TicketItem): boolean {
  const state = kitchenStateOf(ticket, line);
  // One that was paid may have stayed on hold. The till that was paid prints it.
  const isWaiting = isHeld(ticket) && (!ticket.isPaid || isSettledHere(ticket));
  return state ? state === 'due' : isWaiting || line.isNew === true;
}

/** Sets `isNew` on the stored lines that the kitchen is still to cook. */
export function withNewLines(ticket: Ticket): Ticket {
  const products = ticket.products.map((line) =>
    line.isSendDb ? { ...line, isNew: isMissing(ticket, line) && unitsToCook(ticket.id, line) > 0 } : line,
  );
  return { ...ticket, products };
}

/** Returns the ticket for the automatic print, or null if it has no new lines. */
export function takeNewLines(ticket: Ticket): Ticket | null {
  const taken = takeForPrint(ticket);
  return taken.products.some((line) => line.isNew || line.isStateStatus !== line.isReturned) ? taken : null;
}

/**
 * Returns the ticket for the automatic print, with `isNew` on the lines to print. They count as printed from here on, also
 * in older copies of the ticket.
 */
export function takeForPrint(ticket: Ticket): Ticket {
  // An order on hold waits for the till that takes it off, or takes its last payment.
  const isWaiting = isHeld(ticket) && !isSettledHere(ticket);
  const products = withNewLines(ticket).products.map((line) => {
    const { isReturned = false, isStateStatus = isReturned } = line;
    return {
      ...line,
      isNew: Boolean(line.isSendDb && line.isNew) && !isWaiting,
      isReturned,
      // Printed only if the kitchen has the dish and the return has not been taken back.
      isStateStatus: isReturned && (isStateStatus || isMissing(ticket, line)),
      isSendDb: true,
    };
  });
  const taken = { ...ticket, products };
  // The till that takes a return back orders the dish again, also if its response was lost.
  const isUnclear = getWritesState().writes.some(({ ticketId }) => ticketId === ticket.id);
  const returned = products.filter((line) => line.isReturned && kitchenStateOf(ticket, line));
  if (!isUnclear) setKitchenState(ticket.id ?? '', returned, 'printed');
  setPrintState(taken, 'printing');
  return taken;
}

/** Undoes `takeNewLines` for a print that could not start, so that the lines print with the next one. */
export const restoreNewLines = (taken: Ticket): void => setPrintState(taken, 'due');

function setPrintState({ id: ticketId, products }: Ticket, state: 'due' | 'printing'): void {
  const newLines = products.filter((line) => line.isNew);
  if (!ticketId) return;
  setKitchenState(ticketId, newLines, state);
  const { tktCurrentTicket: edited, tktSetCurrentTicket } = useTicketProductSelectionStore.getState();
  if (edited?.id !== ticketId) return;
  const shown = withNewLines(edited).products.map((line) =>
    line.isSendDb ? { ...line, isStateStatus: line.isReturned } : line,
  );
  tktSetCurrentTicket({ ...edited, products: shown });
}
