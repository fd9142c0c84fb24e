import type { HttpResult } from '@/core/http/httpTypes';
import { isOutcomeUnknown } from '@/core/http/isOutcomeUnknown';
import { type CallOptions, QUICK_READ } from '@/data/restCalls';
import { readBill } from '../readBill';
import type { Ticket } from '../ticketTypes';
import { applyHold } from './storedLines';
import { expectOutcome, hasUnconfirmedWrite, trackWrite } from './unconfirmedWrites';
import { flushWrites } from './unconfirmedWritesStore';
import type { ChangeWrite } from './writeTypes';

/** Enough of a response to distinguish a refusal from an unknown outcome. */
export type WriteOutcome = Pick<HttpResult, 'success' | 'status'>;

export interface TicketChange<Response extends WriteOutcome = WriteOutcome>
  extends Pick<ChangeWrite, 'orderStatus'> {
  /** Receives the server's ticket as it is before the change. */
  send: (current: Ticket) => Promise<Response>;
  /** Consulted only if an attempt has ended without a certain outcome. */
  isApplied: (ticket: Ticket) => boolean;
  /** A browser may send a deletion twice, and gets the refusal of the second one. */
  isDeletion?: boolean;
  /** The ticket on which it can leave nothing to pay: this one, or the one into which it is merged. */
  settles?: string | null;
  /** The table to which it takes the ticket. */
  tableId?: string;
  /** Returns true if the ticket is no longer the one on which the user decided. Nothing is then sent. */
  isOutdated?: (ticket: Ticket) => boolean;
}

export interface ChangeResult<Response extends WriteOutcome = WriteOutcome> {
  /**
   * "found": no usable response came, but the server's ticket shows the change. "outdated": another till has changed the
   * ticket.
   */
  status: 'sent' | 'found' | 'outdated' | 'failed';
  /** The last copy that was read, if any. After "sent" it predates the change, apart from the order status. */
  ticket: Ticket | null;
  /** Absent if nothing was sent. */
  response?: Response;
}

/** In milliseconds. Another till may have changed the ticket while an older response was on its way. */
const FRESH = 3000;

/** Sends a change that must not be applied twice, nor to a ticket that differs from what the user has seen. */
export async function changeOnce<Response extends WriteOutcome>(
  ticketId: string,
  { send, isApplied, isDeletion, settles, tableId, isOutdated, ...about }: TicketChange<Response>,
): Promise<ChangeResult<Response>> {
  const isRetry = await hasUnconfirmedWrite(ticketId, 'change');
  const write: ChangeWrite = { kind: 'change', ticketId, ...about };
  const attempt = await trackWrite(write, async (settle): Promise<ChangeResult<Response>> => {
    // Only now, because the till may have taken seconds to persist the write.
    const ticket = await readFresh(ticketId);
    const isFound = ticket !== null && isRetry && isApplied(ticket);
    if (!ticket || isFound || isOutdated?.(ticket)) {
      settle();
      return { status: isFound ? 'found' : ticket ? 'outdated' : 'failed', ticket };
    }
    const endChange = expectOutcome(ticket, { settles, tableId });
    const after = about.orderStatus ? { ...ticket, orderStatus: about.orderStatus } : ticket;
    // Before the request, because another till may add to the order while this one restarts.
    if (about.orderStatus === 'None') {
      applyHold(after);
      await flushWrites();
    }
    const response = await send(ticket);
    const isUnknown = isOutcomeUnknown(response);
    if (about.orderStatus && !isUnknown) applyHold(response.success ? after : ticket);
    // The next step may take the lines to another ticket, where they would not be found after a restart.
    if (about.orderStatus) await flushWrites();
    endChange();
    if (!isUnknown) settle();
    return response.success
      ? { status: 'sent', ticket: after, response }
      : { status: 'failed', ticket, response };
  });
  const { status, ticket: before, response } = attempt;
  if (status !== 'failed' || !response) return attempt;
  const ticket = await readBill(ticketId, QUICK_READ);
  const isFound = ticket !== null && (isDeletion || isOutcomeUnknown(response)) && isApplied(ticket);
  return { status: isFound ? 'found' : 'failed', ticket: ticket ?? before, response };
}

/** Reads again after a slow response, but only once: on a slow line the next one is no better. */
export async function readFresh(ticketId: string, options?: CallOptions): Promise<Ticket | null> {
  const start = Date.now();
  const ticket = await readBill(ticketId, options);
  return ticket && Date.now() - start > FRESH ? readBill(ticketId, options) : ticket;
}
