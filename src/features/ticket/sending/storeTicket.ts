import { QUICK_READ } from '@/data/restCalls';
import { lineRequests } from '@/data/tickets/lineRequests';
import type { Ticket, TicketItem } from '@/data/tickets/ticketTypes';
import { changeOnce } from '@/data/tickets/writes/changeOnce';
import { fetchTicket } from '@/data/tickets/writes/fetchTicket';
import { runInTurn } from '@/data/tickets/writes/runningRequests';
import { resolveLines, sendAddedLines, sendNewTicket } from '@/data/tickets/writes/sendLines';
import { forgetStoredLines, isHeld, toDraftKey } from '@/data/tickets/writes/storedLines';
import { hasUnconfirmedWrite } from '@/data/tickets/writes/unconfirmedWrites';
import { showCloudCopy, withCloudCopy } from './reloadTicket';
import { applyServerIds, findOutdatedLineIds, withServerIds } from './serverIds';

/** A step inside another one may store the same lines. A new ticket has no id, and at a counter no table either. */
const queueOf = ({ tableId, products }: Ticket): string =>
  `store for ${tableId || products.find((line) => line.transactionId)?.transactionId}`;

/**
 * The only way lines reach the server: creates a new ticket, or adds the unsent lines of a saved one.
 * Returns the ticket with the server's ids, which the ticket being edited also gets, or null on failure.
 * Safe to retry as long as each line keeps its `transactionId`. `isNew` stays set until the line is printed.
 */
export const storeTicket = (ticket: Ticket): Promise<Ticket | null> =>
  runInTurn(queueOf(ticket), () => store(ticket));

/** Finds out which of the ticket's unconfirmed lines the server has, without sending any. Null if it cannot be read. */
export const resolveTicket = (ticket: Ticket): Promise<Ticket | null> =>
  runInTurn(queueOf(ticket), () => resolve(ticket));

async function store(given: Ticket): Promise<Ticket | null> {
  const ticket = await resolve(given);
  if (!ticket) return null;
  const lines = ticket.id ? ticket.products.filter((line) => !line.isSendDb) : ticket.products;
  if (!lines.length) return ticket;
  const sent = await (ticket.id
    ? sendAddedLines(ticket.id, lines, ticket.products, isHeld(ticket))
    : sendNewTicket(ticket));
  if (!sent) return null;
  applyServerIds();
  const toStored = (line: TicketItem): TicketItem =>
    lines.includes(line)
      ? { ...line, id: sent.lineIds[lines.indexOf(line)] || line.id, isSendDb: true }
      : line;
  return { ...ticket, id: sent.ticketId, products: ticket.products.map(toStored) };
}

async function resolve(given: Ticket): Promise<Ticket | null> {
  const keys = given.products.flatMap((line) => toDraftKey(line) ?? []);
  const found = await resolveLines(({ lines }) =>
    lines.some(({ draftKey }) => draftKey && keys.includes(draftKey)),
  );
  if (!found) return null;
  applyServerIds();
  let ticket = withServerIds(given);
  let [copy] = found;
  if (ticket.id && (await hasUnconfirmedWrite(ticket.id, 'lines', 'change'))) {
    const fetched = await fetchTicket(ticket.id, QUICK_READ);
    if (!fetched.ticket) return null;
    copy = fetched.ticket;
    // The caller may be about to repeat the payment that this read has just found.
    if (fetched.found.length) return null;
  }
  if (copy) {
    showCloudCopy(copy);
    ticket = withCloudCopy(ticket, copy);
  }
  return (await cancelOutdatedLines(ticket)) ? ticket : null;
}

/** A line that was edited after an unconfirmed send is cancelled on the server and sent again. */
async function cancelOutdatedLines(ticket: Ticket): Promise<boolean> {
  const { id: ticketId } = ticket;
  const lineIds = findOutdatedLineIds(ticket);
  if (!ticketId || !lineIds.length) return true;
  const isApplied = ({ products }: Ticket) =>
    products.every(({ id, isCanceled }) => isCanceled || !id || !lineIds.includes(id));
  const { status } = await changeOnce(ticketId, {
    send: () => lineRequests.cancel(ticketId, lineIds),
    isApplied,
  });
  if (status !== 'failed') forgetStoredLines(lineIds);
  return status !== 'failed';
}
