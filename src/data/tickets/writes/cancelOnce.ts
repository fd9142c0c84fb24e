import { isClosedSince } from '../readBill';
import { patchCancel } from '../ticketService';
import type { Ticket } from '../ticketTypes';
import { type ChangeResult, changeOnce } from './changeOnce';

/** Cancels a ticket, which is then no longer among the open ones. */
export const cancelOnce = (
  ticketId: string,
  isOutdated?: (ticket: Ticket) => boolean,
): Promise<ChangeResult> =>
  changeOnce(ticketId, {
    send: () => patchCancel(ticketId),
    isApplied: (copy) => !copy.isPaid && isClosedSince({ isListed: true }, copy),
    isOutdated,
  });
