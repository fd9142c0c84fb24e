import type { Ticket, TicketItem } from '@/data/tickets/ticketTypes';
import { findStoredDraft, toOrder } from '@/data/tickets/writes/storedLines';
import { useTicketProductSelectionStore } from '../ticketProductSelectionStore';

/**
 * Marks the lines that still look unsent, but are stored, as sent. If another till has merged their ticket meanwhile,
 * the result has the id of the ticket that they are on.
 */
export function withServerIds(ticket: Ticket): Ticket {
  const ticketId = ticket.products.map(findStoredDraft).find(Boolean)?.ticketId ?? ticket.id;
  if (!ticketId) return ticket;
  const products = ticket.products.map((line) => withServerId(line, ticketId));
  const stored = products.filter((line, index) => line !== ticket.products[index]);
  if (ticket.id === ticketId && !stored.length) return ticket;
  // A reload during the request may have added the server's copy of a line beside its draft.
  const isDuplicate = (line: TicketItem) =>
    !stored.includes(line) && stored.some(({ id }) => id && id === line.id);
  return { ...ticket, id: ticketId, products: products.filter((line) => !isDuplicate(line)) };
}

/** Does the same for the ticket being edited and its selection. */
export function applyServerIds(): void {
  const state = useTicketProductSelectionStore.getState();
  const { tktCurrentTicket: edited, tktSelectedTicketItems: selection } = state;
  const ticket = edited && withServerIds(edited);
  if (!ticket?.id || ticket === edited) return;
  const { id: ticketId } = ticket;
  state.tktSetCurrentTicket(ticket);
  if (selection.length)
    state.tktSetSelectedTicketItems(selection.map((line) => withServerId(line, ticketId)));
}

/** The server lines whose drafts were edited after they had been sent. */
export const findOutdatedLineIds = ({ products }: Ticket): string[] =>
  products.flatMap((line) => {
    const stored = findStoredDraft(line);
    return (stored?.order !== toOrder(line) && stored?.lineId) || [];
  });

function withServerId(line: TicketItem, ticketId: string): TicketItem {
  const stored = findStoredDraft(line);
  if (stored?.ticketId !== ticketId || stored.order !== toOrder(line)) return line;
  return { ...line, id: stored.lineId || line.id, isSendDb: true };
}
