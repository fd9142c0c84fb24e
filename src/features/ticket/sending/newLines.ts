import { isSettledHere } from '@/data/payments/ownPayments';
import type { Ticket, TicketItem } from '@/data/tickets/ticketTypes';
import { kitchenStateOf, setKitchenState, unitsToCook } from '@/data/tickets/writes/storedLines';
import { useTicketProductSelectionStore } from '../ticketProductSelectionStore';

/** The kitchen has nothing of a held order. It gets it from the till that takes it off hold (`takeOffHold`). */
export const isHeld = ({ orderStatus, tableId }: Ticket): boolean => orderStatus === 'Pending' && !tableId;

/** Sets `isNew` on the stored lines that the kitchen lacks: those that are due here, and all of a held order. */
export function withNewLines(ticket: Ticket): Ticket {
  const isOnHold = (line: TicketItem) =>
    isHeld(ticket) && unitsToCook(ticket.id, line) > 0 && !kitchenStateOf(ticket.id, line);
  const products = (ticket.products ?? []).map((line) =>
    line.isSendDb ? { ...line, isNew: isDue(ticket, line) || isOnHold(line) } : line,
  );
  return { ...ticket, products };
}

/** Whether this till is to print the line. One that it does not know counts as it is marked. */
function isDue(ticket: Ticket, line: TicketItem): boolean {
  if (!ticket.id || !line.isSendDb || unitsToCook(ticket.id, line) <= 0) return false;
  const state = kitchenStateOf(ticket.id, line);
  if (state) return state === 'due';
  // A charge whose outcome was unknown can settle an order that has been put on hold meanwhile.
  return isHeld(ticket) ? isSettledHere(ticket) : Boolean(line.isNew);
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
  const { id: ticketId = '' } = ticket;
  // A step that was to take the order off hold has failed, so another till may do it.
  if (isHeld(ticket) && !ticket.isPaid)
    setKitchenState(
      ticketId,
      ticket.products.filter((line) => isDue(ticket, line)),
    );
  const products = ticket.products.map((line) => {
    const { isReturned = false, isStateStatus = isReturned } = line;
    return {
      ...line,
      isNew: isDue(ticket, line),
      isReturned,
      // A return that was taken back needs no slip: the dish has been cooked already.
      isStateStatus: isReturned && isStateStatus,
      isSendDb: true,
    };
  });
  const taken = { ...ticket, products };
  setPrintState(taken, 'printing');
  return taken;
}

/** Undoes `takeNewLines` for a print that could not start, so that the lines print with the next one. */
export const restoreNewLines = (taken: Ticket): void => setPrintState(taken, 'due');

function setPrintState({ id: ticketId, products }: Ticket, state: 'due' | 'printing'): void {
  const newLines = products.filter((line) => line.isNew);
  if (!ticketId || !newLines.length) return;
  setKitchenState(ticketId, newLines, state);
  const { tktCurrentTicket: edited, tktSetCurrentTicket } = useTicketProductSelectionStore.getState();
  if (edited?.id !== ticketId) return;
  const shown = withNewLines(edited).products.map((line) =>
    line.isSendDb ? { ...line, isStateStatus: line.isReturned } : line,
  );
  tktSetCurrentTicket({ ...edited, products: shown });
}
