import { postRecall } from '@/data/tickets/ticketService';
import type { Ticket } from '@/data/tickets/ticketTypes';
import { fetchTicket } from '@/data/tickets/writes/fetchTicket';
import { setKitchenState } from '@/data/tickets/writes/storedLines';
import { flushWrites } from '@/data/tickets/writes/unconfirmedWritesStore';
import { isHeld, withNewLines } from './newLines';
import { showCloudCopy, withCloudCopy } from './reloadTicket';

const MOST_ATTEMPTS = 2;

/**
 * Call it before a step with which the kitchen gets a held order, such as a payment or a move. From here on its lines
 * are due on this till, like those of any other order. If another till has been faster, that one prints them.
 * Returns null if the order cannot be read, and an order that is still on hold if the cloud refuses.
 */
export async function takeOffHold(shown: Ticket): Promise<Ticket | null> {
  if (!shown.id || !isHeld(shown)) return shown;
  let copy = await claimLines(shown.id);
  for (let attempt = 0; copy && isHeld(copy) && attempt < MOST_ATTEMPTS; attempt++) {
    const { success } = await postRecall(shown.id);
    copy = success ? { ...copy, orderStatus: 'None' } : ((await claimLines(shown.id)) ?? copy);
  }
  if (!copy) return null;
  showCloudCopy(copy);
  return withCloudCopy(shown, copy);
}

/** The first half of it, for a step after whose failure the order is still on hold. */
export async function claimLines(ticketId: string): Promise<Ticket | null> {
  const { ticket } = await fetchTicket(ticketId);
  if (!ticket) return null;
  if (isHeld(ticket)) {
    setKitchenState(ticketId, ticket.products, 'due');
    // A restart may follow.
    await flushWrites();
  }
  return withNewLines(ticket);
}
