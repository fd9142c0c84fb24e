import type { HttpResult } from '@/core/http/httpTypes';
import { isOutcomeUnknown } from '@/core/http/isOutcomeUnknown';
import { QUIET } from '@/data/restCalls';
import { findOpenTickets } from '../findOpenTickets';
import { postTicketItems } from '../ticketItemService';
import { type CreatedTicket, postTicket } from '../ticketService';
import type { Ticket, TicketItem } from '../ticketTypes';
import { toCreateRequest } from '../ticketWire';
import { fetchTicket } from './fetchTicket';
import { findMovedLines } from './findMovedLines';
import { hasSentLine, toSentLine, toStoredLine } from './sentLines';
import { getUnconfirmedWrites, settleWrite, trackWrite } from './unconfirmedWrites';
import { getWritesState, mayStillArrive } from './unconfirmedWritesStore';
import type { LinesWrite, SentLines, UnconfirmedWrite } from './writeTypes';

type CreateWrite = Extract<UnconfirmedWrite, { kind: 'create' }>;
type UnconfirmedLines = Extract<UnconfirmedWrite, SentLines>;

/** The server's ids in the order of the lines sent; null if the lines are not known to be stored. */
type SendResult = { ticketId: string; lineIds: string[] } | null;

export function sendNewTicket(ticket: Ticket): Promise<SendResult> {
  const request = toCreateRequest(ticket);
  const { tableId, totalAmount, remainingAmount, products } = request;
  const { isAdditional } = ticket;
  const lines = ticket.products.map((line, index) =>
    toSentLine(line, { transactionId: products[index]?.transactionId }),
  );
  const place = { tableId, totalAmount, remainingAmount };
  return send({ kind: 'create', place, isAdditional, lines, knownIds: [] }, () => postTicket(request));
}

export function sendAddedLines(
  ticketId: string,
  added: TicketItem[],
  all: TicketItem[],
  isHeld = false,
): Promise<SendResult> {
  const knownIds = all.flatMap(({ id }) => id ?? []);
  const lines = added.map((line) => toSentLine(line, { isHeld }));
  return send({ kind: 'lines', ticketId, lines, knownIds }, async () => {
    const result = await postTicketItems(ticketId, added);
    if (!result.success) return result;
    const { data: productIds } = result;
    // A success without ids does not show that the lines were stored.
    return { ...result, data: productIds?.length ? { ticketId, productIds } : null };
  });
}

/**
 * Looks for the tickets of the matching unconfirmed creates and returns those that exist, wherever they are now.
 * Returns null if the server could not be read.
 */
export const resolveCreates = (isMatch: (write: CreateWrite) => boolean): Promise<Ticket[] | null> =>
  resolveLines((write) => write.kind === 'create' && isMatch(write));

/** Does the same for added lines too, whose ticket may have been merged into another. */
export async function resolveLines(isMatch: (write: UnconfirmedLines) => boolean): Promise<Ticket[] | null> {
  const found: Ticket[] = [];
  for (const write of await getUnconfirmedWrites()) {
    if (!('lines' in write) || !isMatch(write)) continue;
    const inPlace = write.kind === 'create' ? await findOpenTickets(write.place) : [write.ticketId];
    let ticket = await findTicketOf(write, inPlace);
    const isSent = (line: TicketItem) => hasSentLine(write, [line]);
    if (ticket === undefined) ticket = await findTicketOf(write, await findMovedLines(write.time, isSent));
    if (ticket === null) return null;
    if (ticket)
      found.push(write.kind === 'create' ? { ...ticket, isAdditional: write.isAdditional } : ticket);
    else if (!mayStillArrive(write)) settleWrite(write);
  }
  return found;
}

/** Returns undefined if the lines are on none of the tickets, and null if the server could not be read. */
async function findTicketOf(
  write: UnconfirmedLines,
  candidates: string[] | null,
): Promise<Ticket | null | undefined> {
  if (!candidates) return null;
  for (const ticketId of candidates) {
    const { ticket, isRead } = await fetchTicket(ticketId, QUIET);
    if (!isRead) return null;
    if (ticket && !getWritesState().writes.some(({ id }) => id === write.id)) return ticket;
  }
  return undefined;
}

function send(write: LinesWrite, post: () => Promise<HttpResult<CreatedTicket | null>>): Promise<SendResult> {
  return trackWrite(write, async (settle) => {
    const result = await post();
    if (!result.success && !isOutcomeUnknown(result)) settle();
    const { ticketId, productIds } = result.data ?? {};
    if (!ticketId) return null;
    const lineIds = Array.isArray(productIds) ? productIds : [];
    settle(write.lines.map((line, index) => toStoredLine(line, ticketId, lineIds[index])));
    return { ticketId, lineIds };
  });
}
