import { ceilToKurus } from '@/core/utils/amounts';
import { QUICK_READ } from '@/data/restCalls';
import type { Ticket } from '@/data/tickets/ticketTypes';
import { fetchTicket } from '@/data/tickets/writes/fetchTicket';
import { isRunning, runInTurn } from '@/data/tickets/writes/runningRequests';
import { hasUnconfirmedWrite } from '@/data/tickets/writes/unconfirmedWrites';
import { usePavoStore } from '@/features/payment/terminal/pavoStore';
import { isMergedMeanwhile, MERGED_ELSEWHERE } from '@/features/ticket/sending/changedElsewhere';
import { showCloudCopy, withCloudCopy } from '@/features/ticket/sending/reloadTicket';
import { AMOUNT_CHANGED, failPayment } from './paymentMessages';

type SavedTicket = Ticket & { id: string };

const checkOf = (ticketId: string) => `amount due ${ticketId}`;

/** True while a payment waits for this check. It is not sent yet, but already blocks other payments. */
export const isCheckingAmount = (ticketId: string): boolean => isRunning(checkOf(ticketId));

/**
 * Returns true, after showing the new amount, if another till has changed what the ticket owes: the cloud would
 * book the old amount without complaint. Throws if the ticket has been paid, so that no card is charged for it.
 * If the cloud cannot be reached, the payment decides. Without `amount` the whole ticket is paid.
 */
export const isAmountOutdated = (ticket: SavedTicket, amount?: number): Promise<boolean> =>
  runInTurn(checkOf(ticket.id), () => check(ticket, amount));

/** The same check on a copy that has just been read. Returns false for a paid ticket, which the cloud refuses itself. */
export const isCopyOutdated = (ticket: SavedTicket, copy: Ticket, amount?: number): boolean =>
  !copy.isPaid && hasChanged(ticket, copy, amount);

async function check(ticket: SavedTicket, amount?: number): Promise<boolean> {
  // This till's own payment may have changed it. It is settled first, and the amount is compared after that.
  const isPending = usePavoStore.getState().pavoPendingPayment?.ticketId === ticket.id;
  if (isPending || (await hasUnconfirmedWrite(ticket.id, 'payment', 'discount'))) return false;
  const { ticket: copy } = await fetchTicket(ticket.id, QUICK_READ);
  if (!copy) return false;
  if (copy.isPaid) throw new Error('The ticket is already paid');
  return hasChanged(ticket, copy, amount);
}

/** Also shows the new amount. */
function hasChanged(ticket: SavedTicket, copy: Ticket, amount?: number): boolean {
  if (isMergedMeanwhile(ticket, copy)) {
    failPayment('Payment stopped: merged on another till', MERGED_ELSEWHERE, { ticketId: ticket.id });
    return true;
  }
  // Until the till computes the amount itself, the screen shows the cloud's, which is rounded.
  const amountsDue = [copy, withCloudCopy(ticket, copy)].map((each) => ceilToKurus(each.remainingAmount));
  const shown = ceilToKurus(ticket.remainingAmount);
  if (amountsDue.includes(shown)) return false;
  // A guest's part of the bill stays the same when more is ordered, unless another till has taken it.
  const isPaidElsewhere = (copy.payments?.length ?? 0) > (ticket.payments?.length ?? 0);
  const isPart = amount !== undefined && amount < shown;
  if (isPart && !isPaidElsewhere && Math.min(...amountsDue) > shown) return false;
  showCloudCopy(copy);
  failPayment('Payment stopped: changed on another till', AMOUNT_CHANGED, { ticketId: ticket.id });
  return true;
}
