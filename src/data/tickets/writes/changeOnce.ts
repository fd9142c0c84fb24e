import type { Ticket } from '../ticketTypes';
import { fetchTicket } from './fetchTicket';
import { hasUnconfirmedWrite, trackWrite } from './unconfirmedWrites';

interface TicketChange {
  /** Returns true on success. Receives the server's ticket if it had to be read first. */
  send: (current: Ticket | null) => Promise<boolean>;
  isApplied: (ticket: Ticket) => boolean;
}

export interface ChangeResult {
  /** "found": no success response came, but the server's ticket shows the change. */
  status: 'sent' | 'found' | 'failed';
  /** The last copy that was read, if any. After "sent" it predates the change. */
  ticket: Ticket | null;
}

/** Sends a change that must not be applied twice. After a failure the ticket is read before anything is resent. */
export async function changeOnce(ticketId: string, { send, isApplied }: TicketChange): Promise<ChangeResult> {
  let before: Ticket | null = null;
  if (await hasUnconfirmedWrite(ticketId, 'change')) {
    before = (await fetchTicket(ticketId)).ticket;
    if (!before) return { status: 'failed', ticket: null };
    if (isApplied(before)) return { status: 'found', ticket: before };
  }
  const isSent = await trackWrite({ kind: 'change', ticketId }, async (settle) => {
    const success = await send(before);
    if (success) settle();
    return success;
  });
  if (isSent) return { status: 'sent', ticket: before };
  const { ticket } = await fetchTicket(ticketId);
  return { status: ticket && isApplied(ticket) ? 'found' : 'failed', ticket: ticket ?? before };
}
