import { QUICK_READ } from '@/data/restCalls';
import type { Ticket } from '@/data/tickets/ticketTypes';
import { fetchTicket } from '@/data/tickets/writes/fetchTicket';
import { recallOnce } from '@/data/tickets/writes/recallOnce';
import { isHeld } from '@/data/tickets/writes/storedLines';
import { showCloudCopy, withCloudCopy } from './reloadTicket';

/**
 * Call it before a step with which the kitchen gets a held order, such as a payment. Returns null if the order cannot be
 * read, and an order that is still on hold if the server refuses.
 */
export async function takeOffHold(shown: Ticket): Promise<Ticket | null> {
  if (!shown.id || !isHeld(shown)) return shown;
  const { ticket } = await fetchTicket(shown.id, QUICK_READ);
  if (!ticket) return null;
  const copy = await recallOnce(shown.id, ticket);
  showCloudCopy(copy);
  return withCloudCopy(shown, copy);
}
