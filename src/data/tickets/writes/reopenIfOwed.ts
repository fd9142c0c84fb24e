import { QUIET } from '@/data/restCalls';
import { isMerged, readBill } from '../readBill';
import { patchGetBack } from '../ticketService';
import { isOpenWithoutDebt } from '../ticketTotals';
import type { Ticket } from '../ticketTypes';

/**
 * A bill that owes nothing can be closed while another till adds to it. Call it after either step, with the bill as it was
 * before. Returns true if the bill was closed and is open again.
 */
export async function reopenIfOwed(before: Ticket): Promise<boolean> {
  // One that owed something was not closed, but cancelled or merged.
  if (!before.id || !isOpenWithoutDebt(before)) return false;
  const bill = await readBill(before.id, QUIET);
  if (!bill || bill.isListed || bill.isPaid || isMerged(bill) || bill.remainingAmount <= 0) return false;
  return (await patchGetBack(before.id, QUIET)).success;
}
