import { isOutcomeUnknown } from '@/core/http/isOutcomeUnknown';
import { isTicketOpen } from '../findOpenTickets';
import { patchCancel } from '../ticketService';
import { hasUnconfirmedWrite, trackWrite } from './unconfirmedWrites';

/** Cancels a ticket. A retry checks the open tickets first, since the server may refuse a second cancel. */
export async function cancelOnce(ticketId: string): Promise<boolean> {
  const isRetry = await hasUnconfirmedWrite(ticketId, 'cancel');
  if (isRetry && (await isTicketOpen(ticketId)) === false) return true;
  return trackWrite({ kind: 'cancel', ticketId }, async (settle) => {
    const result = await patchCancel(ticketId);
    if (!isOutcomeUnknown(result)) settle();
    return result.success;
  });
}
