import { QUIET } from '@/data/restCalls';
import { isClosed, readBill } from '../readBill';
import type { TicketItem } from '../ticketTypes';
import { resolveLines, sendAddedLines, sendNewTicket } from '../writes/sendLines';
import { toDraftKey } from '../writes/storedLines';
import { getUnconfirmedWrites } from '../writes/unconfirmedWrites';
import type { SentLines, TicketHead } from '../writes/writeTypes';
import { findSplit, inSplitOrder } from './pendingSplits';

/**
 * Puts split lines on a ticket, or on a new one. Returns true once they are known to be stored.
 * Storing them removes the pending split (see `settleWrite`), so they are never sent twice.
 */
export const placeSplit = (
  lines: TicketItem[],
  target: { ticketId: string } | TicketHead,
): Promise<boolean> =>
  inSplitOrder(async () => {
    if (!findSplit(lines) || !(await resolvePlacements(lines))) return false;
    if (!findSplit(lines)) return true;
    if ('ticketId' in target) {
      const ticket = await readBill(target.ticketId, QUIET);
      if (!ticket || ticket.isLocked || isClosed(ticket)) return false;
      await sendAddedLines(target.ticketId, lines, ticket.products);
    } else {
      await createTicketFrom(lines, target);
    }
    await resolvePlacements(lines);
    return !findSplit(lines);
  });

export function createTicketFrom(lines: TicketItem[], head: TicketHead) {
  const products = lines.map((line, index) => ({ ...line, orderIndex: index + 1 }));
  return sendNewTicket({ ...head, products, totalAmount: 0, remainingAmount: 0 });
}

/** Finds out whether requests without a response stored these lines. Returns false if that is not known yet. */
export async function resolvePlacements(lines: TicketItem[]): Promise<boolean> {
  const keys = lines.map(toDraftKey);
  const isPlacement = ({ lines: sent }: SentLines) => sent.some(({ draftKey }) => keys.includes(draftKey));
  await resolveLines(isPlacement);
  const unconfirmed = await getUnconfirmedWrites();
  return !unconfirmed.some((write) => 'lines' in write && isPlacement(write));
}
