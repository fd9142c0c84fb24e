import type { Ticket, TicketItem } from '../../../data/tickets/ticketTypes';
import { useTicketProductSelectionStore } from '../ticketProductSelectionStore';
import { useNewLinesStore } from './newLines';

const REMEMBERED_LINES = 1000;

/** The ids of lines that were printed. Somebody may still hold the ticket as it was before. */
const printed = new Set<string | undefined>();

const idOf = (line: TicketItem): string | undefined => line.id || line.transactionId;

const waitsForPrint = (line: TicketItem): boolean =>
  Boolean(line.isSendDb && line.isNew) && !printed.has(idOf(line));

/** A stored line has not been printed automatically yet. */
export const hasNewLines = (ticket: Ticket): boolean => ticket.products.some(waitsForPrint);

/**
 * The stored ticket as the automatic print wants it, with the lines marked that are new to it.
 * From here on they count as printed, so take them only to print them, or when nobody is to cook them any more.
 */
export function takeNewLines(ticket: Ticket): Ticket {
  const products = ticket.products.map((line) => {
    const { isReturned = false, isStateStatus = isReturned } = line;
    return { ...line, isNew: waitsForPrint(line), isReturned, isStateStatus, isSendDb: true };
  });
  if (printed.size > REMEMBERED_LINES) printed.clear();
  for (const line of products) if (line.isNew) printed.add(idOf(line));
  if (ticket.id) {
    markPrinted(ticket.id);
    useNewLinesStore.getState().forgetNewLines(ticket.id);
  }
  return { ...ticket, products };
}

function markPrinted(ticketId: string): void {
  const { tktCurrentTicket: edited, tktSetCurrentTicket } = useTicketProductSelectionStore.getState();
  if (edited?.id !== ticketId) return;
  const products = edited.products.map((line) =>
    line.isSendDb ? { ...line, isNew: waitsForPrint(line), isStateStatus: line.isReturned } : line,
  );
  tktSetCurrentTicket({ ...edited, products });
}
