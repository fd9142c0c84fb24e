import { QUICK_READ } from '@/data/restCalls';
import { isClosedSince, readBill } from '@/data/tickets/readBill';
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
  const bill = await readBill(shown.id, QUICK_READ);
  if (!bill) return null;
  // The kitchen has nothing to do with an order that another till has cancelled or merged.
  if (isClosedSince(shown, bill)) return withCloudCopy(shown, bill);
  const copy = await recallOnce(shown.id, bill);
  showCloudCopy(copy);
  return withCloudCopy(shown, copy);
}
