import { isClosed } from '../readBill';
import { postRecall } from '../ticketService';
import type { Ticket } from '../ticketTypes';
import { changeOnce } from './changeOnce';
import { isHeld } from './storedLines';

/**
 * Takes an order off hold before a step with which the kitchen gets it. Its lines are due on this till from then on. If
 * another till has been faster, that one prints them. Returns the order as it is then, which is still on hold if the
 * server refuses, or null if it cannot be read.
 */
export async function recallOnce(ticketId: string, shown: Ticket): Promise<Ticket | null> {
  if (!isHeld(shown)) return shown;
  const { ticket } = await changeOnce(ticketId, {
    send: () => postRecall(ticketId),
    isApplied: (copy) => !isHeld(copy),
    // The till that was paid prints the order, also if the server has kept it on hold. The kitchen has nothing to do with
    // one that was cancelled or merged.
    isOutdated: (copy) => !isHeld(copy) || copy.isPaid === true || isClosed(copy, shown),
    orderStatus: 'None',
  });
  return ticket;
}
