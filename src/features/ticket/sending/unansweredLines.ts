import { findOpenTickets } from '@/data/tickets/findOpenTickets';
import { ticketItemService } from '@/data/tickets/ticketItemService';
import { ticketService } from '@/data/tickets/ticketService';
import type { Ticket, TicketItem } from '@/data/tickets/ticketTypes';
import type { TicketCreateRequest } from '@/data/tickets/ticketWire';

/** Lines that went out and were never answered: the cloud may have them or not. */
export interface UnansweredLines {
  /** The ticket they were added to, or the request that was to make one of them. */
  ticketId?: string;
  request?: TicketCreateRequest;
  lines: TicketItem[];
  /** What each line was called on its way. */
  transactionIds: (string | undefined)[];
  /** The ids of the lines that the cloud had before. */
  knownIds: (string | undefined)[];
}

/** The ticket that the lines reached, and the cloud's id of each; null for one that still has to go out. */
export interface Arrival {
  ticketId?: string;
  ids: [TicketItem, string | null | undefined][];
}

/** Tells a line of the device before and after it was changed. One that was moved here keeps its old id: it is another. */
export const lineKey = (line: TicketItem): unknown => (line.id ? line : (line.transactionId ?? line));

export function isAbout({ ticketId, lines }: UnansweredLines, ticket: Ticket): boolean {
  if (ticketId || ticket.id) return ticketId === ticket.id;
  const keys = lines.map(lineKey);
  return ticket.products.some((line) => keys.includes(lineKey(line)));
}

/**
 * Asks the cloud what became of the lines; null when it cannot tell. A line that was changed or removed here
 * in the meantime is cancelled there, and the changed one goes out anew.
 */
export async function findArrival(sent: UnansweredLines, ticket: Ticket): Promise<Arrival | null> {
  const found = await findOnCloud(sent);
  if (!found) return null;
  const arrival: Arrival = { ticketId: found.ticketId, ids: [] };
  const outdated: string[] = [];
  for (const [line, id] of found.ids) {
    if (!id) continue;
    const own = ticket.products.find((each) => !each.isSendDb && lineKey(each) === lineKey(line));
    const isWanted = own ? isUnchanged(own, line) : ticket.products.some((each) => each.id === id);
    if (!isWanted) outdated.push(id);
    if (own) arrival.ids.push([own, isWanted ? id : null]);
  }
  if (outdated.length && !(await ticketItemService.cancelTicketItem(found.ticketId ?? '', outdated)))
    return null;
  return arrival;
}

async function findOnCloud(sent: UnansweredLines): Promise<Arrival | null> {
  const { ticketId, request } = sent;
  const candidates = request ? await findOpenTickets(request) : [ticketId ?? ''];
  if (!candidates) return null;
  for (const candidate of candidates) {
    const copy = await ticketService.getTicketWithId(candidate);
    if (!copy) return null;
    const ids = findLines(sent, copy.products ?? []);
    // A ticket is made with all its lines or not at all.
    if (ticketId || ids.length === sent.lines.length) return { ticketId: candidate, ids };
  }
  return { ids: [] };
}

function findLines(
  { lines, transactionIds, knownIds }: UnansweredLines,
  onCloud: TicketItem[],
): Arrival['ids'] {
  const unclaimed = new Set(onCloud.filter(({ id }) => !knownIds.includes(id)));
  return lines.flatMap((line, index): Arrival['ids'] => {
    const match = [...unclaimed].find((candidate) =>
      // Where the cloud does not hand back the till's own ids, the line's number and content must do.
      candidate.transactionId?.startsWith('temp-')
        ? candidate.transactionId === transactionIds[index]
        : isAlike(candidate, line),
    );
    if (!match) return [];
    unclaimed.delete(match);
    return [[line, match.id]];
  });
}

const isAlike = (one: TicketItem, other: TicketItem): boolean =>
  one.productId === other.productId &&
  (one.portionId || '') === (other.portionId || '') &&
  one.orderIndex === other.orderIndex &&
  one.quantity === other.quantity;

const WHAT_WAS_ORDERED = [
  'quantity',
  'price',
  'portionId',
  'note',
  'properties',
  'comboMenuProducts',
  'isGifted',
] as const;

const isUnchanged = (now: TicketItem, before: TicketItem): boolean =>
  WHAT_WAS_ORDERED.every((field) => JSON.stringify(now[field] || 0) === JSON.stringify(before[field] || 0));
