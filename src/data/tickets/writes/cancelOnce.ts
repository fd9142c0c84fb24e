import { isClosed } from '../readBill';
import { patchCancel } from '../ticketService';
import type { Ticket } from '../ticketTypes';
import { type ChangeResult, changeOnce } from './changeOnce';
import { findReviews, settleWrite } from './unconfirmedWrites';

/** Cancels a ticket, which is then no longer among the open ones. */
export const cancelOnce = (
  ticketId: string,
  isOutdated?: (ticket: Ticket) => boolean,
): Promise<ChangeResult> =>
  changeOnce(ticketId, {
    send: () => {
      // One of them could open the ticket again.
      for (const review of findReviews()) if (review.ticketId === ticketId) settleWrite(review);
      return patchCancel(ticketId);
    },
    isApplied: (copy) => !copy.isPaid && isClosed(copy, { isListed: true }),
    isOutdated,
  });
