import { isOutcomeUnknown } from '@/core/http/isOutcomeUnknown';
import { isTicketOpen } from '../findOpenTickets';
import { patchCancel } from '../ticketService';
import { hasUnconfirmedWrite, trackWrite } from './unconfirmedWrites';

/**
 * Cancels a ticket. After a lost response the open tickets show whether it was cancelled: the server may refuse a
 * second cancel.
 */
export async function cancelOnce(ticketId: string): Promise<boolean> {
  return (await isCancelledHere(ticketId)) || (await cancel(ticketId)) || isCancelledHere(ticketId);
}

const isCancelledHere = async (ticketId: string): Promise<boolean> =>
  (await hasUnconfirmedWrite(ticketId, 'cancel')) && (await isTicketOpen(ticketId)) === false;

const cancel = (ticketId: string): Promise<boolean> =>
  trackWrite({ kind: 'cancel', ticketId }, async (settle) => {
    const result = await patchCancel(ticketId);
    if (!isOutcomeUnknown(result)) settle();
    return result.success;
  });
