import { sleep } from '@/core/utils/timing';
import { type CallOptions, QUIET } from '../restCalls';
import { isTicketOnTable, isTicketOpen } from './findOpenTickets';
import type { Ticket } from './ticketTypes';
import { fetchTicket } from './writes/fetchTicket';
import { wasSentSince } from './writes/storedLines';

const PLAN_WAIT = { ...QUIET, timeout: 1500 };
/** How late the cloud may list a new bill. */
const LONGEST_LAG = 5000;

type Shown = Pick<Ticket, 'isListed' | 'tableId'>;

/**
 * Reads a ticket and at the same time looks for it among the open ones, because its own record may show neither a
 * cancellation nor a merge. The cloud may list an open order late or not at all, but the table plan has all bills.
 */
export async function fetchBill(ticketId: string, options?: CallOptions, shown?: Shown) {
  const listing = isTicketOpen(ticketId, QUIET);
  const { ticket, ...result } = await fetchTicket(ticketId, options);
  // Slow lists must not hold up the step much longer than the ticket itself, unless it seems to be closed.
  let isFound = await Promise.race([listing, sleep(1000)]);
  if (!isFound && (ticket ?? shown)?.tableId)
    isFound = await isTicketOnTable(ticketId, isFound === false ? QUIET : PLAN_WAIT);
  // Without a table, a missing one does not count as closed unless it was listed before.
  const mayBeLate = isFound === false && ticket?.tableId && !ticket.isPaid;
  if (mayBeLate && wasSentSince(ticket, Date.now() - LONGEST_LAG)) {
    await sleep(1000);
    return fetchBill(ticketId, options, shown);
  }
  const isListed = isFound ?? undefined;
  return { ...result, isListed, ticket: ticket && { ...ticket, isListed } };
}

/**
 * Reads a ticket before a step that depends on what other tills have done to it. Null if it cannot be read, unless the
 * screen has `shown` it as listed and it no longer is.
 */
export async function readBill(
  ticketId: string,
  options?: CallOptions,
  shown?: Shown,
): Promise<Ticket | null> {
  const { ticket, isRead, isListed } = await fetchBill(ticketId, options, shown);
  const isGone = !ticket && isListed === false && (shown?.isListed || isRead);
  return isGone ? { id: ticketId, products: [], totalAmount: 0, remainingAmount: 0, isListed } : ticket;
}

/** A merge leaves no lines on the ticket. */
export const isMerged = ({ products }: Ticket): boolean => !products.length;

/**
 * True if the ticket has been paid, cancelled or merged, given the copy from `readBill` and, if a screen shows it, how it was
 * `shown`. An order without a table may be open all the same if it was already paid, or not listed, at that time. If the lists
 * cannot be read, a paid one counts as closed.
 */
export function isClosed(copy: Ticket, shown?: Pick<Ticket, 'isPaid' | 'isListed'>): boolean {
  const isMissing = copy.isPaid ? !copy.isListed : copy.isListed === false;
  return (
    (isMissing && Boolean(shown?.isListed || copy.tableId)) ||
    (isMerged(copy) && (isMissing || !shown)) ||
    Boolean(copy.isPaid && !shown?.isPaid) ||
    copy.orderStatus === 'Cancelled'
  );
}
