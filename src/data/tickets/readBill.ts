import { sleep } from '@/core/utils/timing';
import { type CallOptions, QUIET } from '../restCalls';
import { isTicketOnTable, isTicketOpen } from './findOpenTickets';
import type { Ticket } from './ticketTypes';
import { fetchTicket } from './writes/fetchTicket';

/** Both add to what the ticket shows, so slow responses must not hold up the step, unless it seems to be closed. */
const LIST_WAIT = { ...QUIET, timeout: 2000 };
const PLAN_WAIT = { ...QUIET, timeout: 1500 };
const SLOW = 1000;

/** How late the cloud may list a new ticket. */
const LONGEST_LAG = 30_000;
const notListedYet = { ticketId: '', time: 0 };

/** Call it for a ticket that this till has just created: until the cloud lists it, it must not count as closed. */
export const expectListing = (ticketId: string): void =>
  void Object.assign(notListedYet, { ticketId, time: Date.now() });

type Shown = Pick<Ticket, 'isListed' | 'tableId'>;

/**
 * Reads a ticket and at the same time looks for it among the open ones, because its own record shows neither a
 * cancellation nor a merge. The cloud may list an open order late or not at all, but the table plan has all bills.
 */
export async function fetchBill(ticketId: string, options?: CallOptions, shown?: Shown) {
  const listing = isTicketOpen(ticketId, LIST_WAIT);
  const findOnPlan = async () => {
    const isFound = await Promise.race([listing, sleep(SLOW)]);
    if (isFound === false) return isTicketOnTable(ticketId, QUIET);
    return isFound || findFirst(listing, isTicketOnTable(ticketId, PLAN_WAIT));
  };
  const [{ ticket, ...result }, isOnPlan] = await Promise.all([fetchTicket(ticketId, options), findOnPlan()]);
  const isFound = (ticket ?? shown)?.tableId ? isOnPlan : await listing;
  if (isFound && ticketId === notListedYet.ticketId) notListedYet.ticketId = '';
  const isNew = ticketId === notListedYet.ticketId && Date.now() - notListedYet.time < LONGEST_LAG;
  const isListed = (isNew && ticket && !isMerged(ticket) ? undefined : isFound) ?? undefined;
  return { ...result, isListed, ticket: ticket && { ...ticket, isListed } };
}

/** Does not wait for the slower one if the other has found the ticket. */
const findFirst = (list: Promise<boolean | null>, plan: Promise<boolean | null>) =>
  Promise.race([list.then((isFound) => isFound || plan), plan.then((isFound) => isFound ?? list)]);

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
 * True if the ticket has been paid, cancelled or merged since it was `shown`. An order without a table may be open all the
 * same if it was already paid, or not listed, at that time. If the lists cannot be read, a paid one counts as closed.
 */
export function isClosedSince(shown: Pick<Ticket, 'isPaid' | 'isListed'>, copy: Ticket): boolean {
  const isMissing = copy.isPaid ? !copy.isListed : copy.isListed === false;
  const isGone = isMissing && Boolean(shown.isListed || copy.tableId || isMerged(copy));
  return isGone || Boolean(copy.isPaid && !shown.isPaid) || copy.orderStatus === 'Cancelled';
}

/** The same for a ticket that no screen shows. */
export const isClosed = (copy: Ticket): boolean => isClosedSince({}, copy) || isMerged(copy);

/** The same for one that the cloud is known to have listed. */
export const hasLeftList = (copy: Ticket): boolean => isClosedSince({ isListed: true }, copy);
