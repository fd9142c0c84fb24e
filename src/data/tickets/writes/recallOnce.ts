import { postRecall } from '../ticketService';
import type { Ticket } from '../ticketTypes';
import { changeOnce } from './changeOnce';
import { isHeld } from './storedLines';

const MOST_ATTEMPTS = 2;

/**
 * Takes an order off hold, given the server's copy, before a step with which the kitchen gets it. Its lines are due on this
 * till from then on. If another till has been faster, that one prints them. Returns the order, which is still on hold
 * if the server refuses.
 */
export async function recallOnce(ticketId: string, copy: Ticket): Promise<Ticket> {
  let order = copy;
  // The till that was paid prints the order, also if the server has kept it on hold.
  for (let attempt = 0; isHeld(order) && !order.isPaid && attempt < MOST_ATTEMPTS; attempt++) {
    const { ticket } = await changeOnce(ticketId, {
      send: () => postRecall(ticketId),
      isApplied: (current) => !isHeld(current),
      orderStatus: 'None',
      current: order,
    });
    order = ticket ?? order;
  }
  return order;
}
