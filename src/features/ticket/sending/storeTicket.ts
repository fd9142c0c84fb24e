import type { HttpResult } from '@/core/http/httpTypes';
import { isOutcomeUnknown } from '@/core/http/isOutcomeUnknown';
import { postTicketItems } from '@/data/tickets/ticketItemService';
import { type CreatedTicket, postTicket } from '@/data/tickets/ticketService';
import type { Ticket, TicketItem } from '@/data/tickets/ticketTypes';
import { toCreateRequest } from '@/data/tickets/ticketWire';
import { useTicketProductSelectionStore } from '../ticketProductSelectionStore';
import { type Arrival, findArrival, isAbout, lineKey, type UnansweredLines } from './unansweredLines';

let unanswered: UnansweredLines | null = null;
let lastStore: Promise<unknown> = Promise.resolve();
let waiting = 0;

/** What was stored while others wait for their turn: they still hold the ticket as it was before. */
const stored = new Map<unknown, { ticketId: string; id?: string | null }>();

/**
 * The one way by which lines reach the cloud: creates a new ticket, adds what a saved one has not sent yet.
 * Answers the ticket with the cloud's ids, which the ticket being edited takes at once, or null when it is not
 * stored; the caller tells the user. `isNew` stays set until an automatic print takes the line.
 * After an answer that got lost, the next attempt first looks what has arrived, so call it again without fear.
 */
export const storeTicket = (ticket: Ticket): Promise<Ticket | null> => inTurn(() => store(ticket));

/** Sends nothing, only looks what the cloud has of a ticket whose answer got lost. Null when it cannot tell. */
export const recallTicket = (ticket: Ticket): Promise<Ticket | null> => inTurn(() => findStored(ticket));

/** A line that changes on its way to the cloud would differ there from what the till shows. */
export const isStoring = (): boolean => waiting > 0;

/**
 * The cloud has taken the line without a word. Who then gave up finds it there when the ticket is opened again.
 * A line that was moved here is none of these: the kitchen had it on its old ticket.
 */
export function isFromUnanswered({ transactionId }: TicketItem): boolean {
  const { lines = [], transactionIds = [] } = unanswered ?? {};
  return (
    transactionId !== undefined && lines.some((line, at) => !line.id && transactionIds[at] === transactionId)
  );
}

function inTurn(step: () => Promise<Ticket | null>): Promise<Ticket | null> {
  waiting++;
  const result = lastStore.then(step).finally(() => {
    if (--waiting === 0) stored.clear();
  });
  lastStore = result.catch(() => null);
  return result;
}

async function store(given: Ticket): Promise<Ticket | null> {
  const ticket = await findStored(given);
  if (!ticket) return null;
  const lines = ticket.id ? ticket.products.filter((line) => !line.isSendDb) : ticket.products;
  if (!lines.length) return ticket;
  const arrival = await send(ticket, lines);
  if (!arrival) return null;
  takeIn(arrival);
  return withStoredLines(ticket);
}

async function findStored(ticket: Ticket): Promise<Ticket | null> {
  if (unanswered && isAbout(unanswered, ticket)) {
    const arrival = await findArrival(unanswered, ticket);
    if (!arrival) return null;
    takeIn(arrival);
    unanswered = null;
  }
  return withStoredLines(ticket);
}

function takeIn({ ticketId, ids }: Arrival): void {
  if (!ticketId || !ids.length) return;
  for (const [line, id] of ids) stored.set(lineKey(line), { ticketId, id });
  const till = useTicketProductSelectionStore.getState();
  const { tktCurrentTicket: edited, tktSelectedTicketItems: selection } = till;
  if (edited) till.tktSetCurrentTicket(withStoredLines(edited));
  if (selection.some((line) => stored.has(lineKey(line)))) {
    till.tktSetSelectedTicketItems(selection.map(toStored));
  }
}

async function send(ticket: Ticket, lines: TicketItem[]): Promise<Arrival | null> {
  const request = ticket.id ? undefined : toCreateRequest(ticket);
  const result = request ? await postTicket(request) : await addLines(ticket.id ?? '', lines);
  if (result.success && result.data?.ticketId) {
    const { ticketId, productIds } = result.data;
    return { ticketId, ids: lines.map((line, index) => [line, productIds?.[index]]) };
  }
  if (result.success || isOutcomeUnknown(result)) {
    const knownIds = ticket.products.flatMap(({ id }) => id ?? []);
    const transactionIds = (request?.products ?? lines).map(({ transactionId }) => transactionId);
    unanswered = { ticketId: ticket.id, request, lines, transactionIds, knownIds };
  }
  return null;
}

async function addLines(ticketId: string, lines: TicketItem[]): Promise<HttpResult<CreatedTicket>> {
  const result = await postTicketItems(ticketId, lines);
  const productIds = Array.isArray(result.data) ? result.data : [];
  return result.success ? { ...result, data: { ticketId, productIds } } : result;
}

function withStoredLines(ticket: Ticket): Ticket {
  const arrivals = ticket.products.flatMap((line) => stored.get(lineKey(line)) ?? []);
  const ticketId = arrivals[0]?.ticketId;
  if (!ticketId || (ticket.id && ticket.id !== ticketId)) return ticket;
  // A reload may have brought a line before it was known to be the same.
  const newIds = arrivals.flatMap(({ id }) => id || []);
  const others = ticket.products.filter(
    (line) => !newIds.includes(line.id ?? '') || stored.has(lineKey(line)),
  );
  return { ...ticket, id: ticketId, products: others.map(toStored) };
}

function toStored(line: TicketItem): TicketItem {
  const arrival = stored.get(lineKey(line));
  return arrival && arrival.id !== null ? { ...line, id: arrival.id || line.id, isSendDb: true } : line;
}
