import { createZopStore, type StoreSet } from '@/core/store/createZopStore';
import type { Ticket, TicketItem } from '@/data/tickets/ticketTypes';
import { useTicketProductSelectionStore } from '../ticketProductSelectionStore';
import { isFromUnanswered } from './storeTicket';

const DAY = 24 * 60 * 60_000;
const REMEMBERED_LINES = 1000;

interface NewLinesFields {
  /** By ticket: the lines that no automatic print has had, and since when they wait. */
  newLines: Record<string, { lineIds: string[]; since: number }>;
}

/** The cloud does not know what was printed. A held ticket leaves the till with lines that still have to. */
export const useNewLinesStore = createZopStore('NewLines', (set: StoreSet<NewLinesFields>) => ({
  newLines: {} as NewLinesFields['newLines'],
  /** When a ticket is held. */
  rememberNewLines: ({ id, products }: Ticket) =>
    set(
      ({ newLines }) => {
        for (const [ticketId, { since }] of Object.entries(newLines)) {
          if (since < Date.now() - DAY) delete newLines[ticketId];
        }
        const lineIds = products.flatMap((line) => (line.isNew && line.id) || []);
        if (id && lineIds.length) newLines[id] = { lineIds, since: Date.now() };
      },
      false,
      'newLines/remember',
    ),
  /** When an automatic print takes the lines. */
  forgetNewLines: (ticketId: string) =>
    set(({ newLines }) => void delete newLines[ticketId], false, 'newLines/forget'),
}));

/** A ticket read from the cloud, with the lines marked that are still to be printed. */
export function withNewLines(ticket: Ticket): Ticket {
  const held = useNewLinesStore.getState().newLines[ticket.id ?? ''];
  const heldIds = held && held.since > Date.now() - DAY ? held.lineIds : [];
  const products = (ticket.products ?? []).map((line) =>
    heldIds.includes(line.id ?? '') || isFromUnanswered(line) ? { ...line, isNew: true } : line,
  );
  return { ...ticket, products };
}

/** The ids of lines that were printed. Somebody may still hold the ticket as it was before. */
const printed = new Set<string | undefined>();

/**
 * The stored ticket as the automatic print wants it, with the lines marked that are new to it; null when none is.
 * From here on they count as printed, so take them only to print them, or when nobody is to cook them any more.
 */
export function takeNewLines(ticket: Ticket): Ticket | null {
  if (!ticket.products.some(waitsForPrint)) return null;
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

const waitsForPrint = (line: TicketItem): boolean =>
  Boolean(line.isSendDb && line.isNew) && !printed.has(idOf(line));

const idOf = (line: TicketItem): string | undefined => line.id || line.transactionId;
