import type { HttpResult } from '@/core/http/httpTypes';
import { isOutcomeUnknown } from '@/core/http/isOutcomeUnknown';
import { type CallOptions, QUICK_READ } from '@/data/restCalls';
import { readBill } from '../readBill';
import type { Ticket } from '../ticketTypes';
import { fetchTicket } from './fetchTicket';
import { reopenIfOwed } from './reopenIfOwed';
import { applyHold } from './storedLines';
import { hasUnconfirmedWrite, trackWrite } from './unconfirmedWrites';
import type { ChangeWrite } from './writeTypes';

/** Enough of a response to distinguish a refusal from an unknown outcome. */
export type WriteOutcome = Pick<HttpResult, 'success' | 'status'>;

interface TicketChange extends Pick<ChangeWrite, 'orderStatus' | 'tableId'> {
  /** Receives the server's ticket as it is before the change. */
  send: (current: Ticket) => Promise<WriteOutcome>;
  /** Consulted only if an attempt has ended without a certain outcome. */
  isApplied: (ticket: Ticket) => boolean;
  /** The server's ticket, if the caller has just read it with `readFresh`. */
  current?: Ticket;
  /** Returns true if the ticket is no longer the one on which the user decided. Nothing is then sent. */
  isOutdated?: (ticket: Ticket) => boolean;
}

export interface ChangeResult {
  /**
   * "found": no response came, but the server's ticket shows the change. "outdated": another till has changed the
   * ticket.
   */
  status: 'sent' | 'found' | 'outdated' | 'failed';
  /** The last copy that was read, if any. After "sent" it predates the change, apart from the order status. */
  ticket: Ticket | null;
}

/** In milliseconds. Another till may have changed the ticket while an older response was on its way. */
const FRESH = 3000;

/** Sends a change that must not be applied twice, nor to a ticket that differs from what the user has seen. */
export async function changeOnce(
  ticketId: string,
  { send, isApplied, current, isOutdated = () => false, ...about }: TicketChange,
): Promise<ChangeResult> {
  const isRetry = await hasUnconfirmedWrite(ticketId, 'change');
  const before = current ?? (await readFresh(ticketId));
  if (!before) return { status: 'failed', ticket: null };
  if (isRetry && isApplied(before)) return { status: 'found', ticket: before };
  if (isOutdated(before)) return { status: 'outdated', ticket: before };

  const after = about.orderStatus ? { ...before, orderStatus: about.orderStatus } : before;
  const result = await trackWrite({ kind: 'change', ticketId, ...about }, async (settle) => {
    const response = await send(before);
    // First, because a restart may follow either.
    if (response.success && about.orderStatus) applyHold(ticketId, after);
    if (!isOutcomeUnknown(response)) settle();
    return response;
  });
  if (result.success) {
    await reopenIfOwed(before);
    return { status: 'sent', ticket: after };
  }
  const { ticket } = await fetchTicket(ticketId, QUICK_READ);
  const isFound = ticket !== null && isOutcomeUnknown(result) && isApplied(ticket);
  return { status: isFound ? 'found' : 'failed', ticket: ticket ?? before };
}

/** Reads again after a slow response, but only once: on a slow line the next one is no better. */
export async function readFresh(ticketId: string, options?: CallOptions): Promise<Ticket | null> {
  const start = Date.now();
  const ticket = await readBill(ticketId, options);
  return ticket && Date.now() - start > FRESH ? readBill(ticketId, options) : ticket;
}
