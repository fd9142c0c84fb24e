import type { Ticket } from '@/data/tickets/ticketTypes';
import { recallOnce } from '@/data/tickets/writes/recallOnce';
import { isHeld } from '@/data/tickets/writes/storedLines';
import { showCloudCopy, withCloudCopy } from './reloadTicket';

/**
 * Call it before a step with which the kitchen gets a held order, such as a payment. Returns null if the order cannot be
 * read, and an order that is still on hold if the server refuses.
 */
export async function takeOffHold(shown: Ticket): Promise<Ticket | null> {
  if (!shown.id || !isHeld(shown)) return shown;
  const copy = await recallOnce(shown.id, shown);
  if (copy) showCloudCopy(copy);
  return copy && withCloudCopy(shown, copy);
}
