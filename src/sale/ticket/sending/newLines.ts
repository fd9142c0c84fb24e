import { createZopStore, type StoreSet } from '../../../core/store/createZopStore';
import type { Ticket } from '../../../data/tickets/ticketTypes';

const DAY = 24 * 60 * 60_000;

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
  const waiting = useNewLinesStore.getState().newLines[ticket.id ?? ''];
  if (!waiting || waiting.since < Date.now() - DAY) return ticket;
  const products = ticket.products.map((line) =>
    waiting.lineIds.includes(line.id ?? '') ? { ...line, isNew: true } : line,
  );
  return { ...ticket, products };
}
