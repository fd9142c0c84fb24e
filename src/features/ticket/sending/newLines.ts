import { isSettledHere } from '@/data/payments/ownPayments';
import type { Ticket, TicketItem } from '@/data/tickets/ticketTypes';
import { isHeld, kitchenStateOf, setKitchenState, unitsToCook } from '@/data/tickets/writes/storedLines';
import { useTicketProductSelectionStore } from '../ticketProductSelectionStore';

/** Sets `isNew` on the stored lines that the kitchen lacks: those that are due here, and all of a held order. */
export function withNewLines(ticket: Ticket): Ticket {
  const products = (ticket.products ?? []).map((line) =>
    line.isSendDb ? { ...line, isNew: isDue(ticket, line, isHeld(ticket) || line.isNew) } : line,
  );
  return { ...ticket, products };
}

/** `ifUnknown` is returned for a line that this till neither has stored nor taken off hold. */
function isDue({ id }: Ticket, line: TicketItem, ifUnknown = false): boolean {
  const state = kitchenStateOf(id, line);
  return unitsToCook(id, line) > 0 && (state ? state === 'due' : ifUnknown);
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
  const products = ticket.products.map((line) => {
    const { isReturned = false, isStateStatus = isReturned } = line;
    return {
      ...line,
      // A payment can settle an order that the cloud still has on hold.
      isNew:
        Boolean(line.isSendDb) && isDue(ticket, line, isHeld(ticket) ? isSettledHere(ticket) : line.isNew),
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
