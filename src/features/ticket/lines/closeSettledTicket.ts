import { retryDelay } from '@/core/utils/retryDelay';
import { sleep } from '@/core/utils/timing';
import { integrationService } from '@/data/integrations/integrationService';
import { claimReceipt } from '@/data/payments/ownPayments';
import { QUIET } from '@/data/restCalls';
import { getPaymentAmount, isMoreMoney } from '@/data/tickets/ticketTotals';
import type { SavedTicket, Ticket } from '@/data/tickets/ticketTypes';
import { fetchTicket } from '@/data/tickets/writes/fetchTicket';
import { withCloudCopy } from '../sending/reloadTicket';
import { useTicketProductSelectionStore } from '../ticketProductSelectionStore';
import type { LineActionOptions } from './lineAction';

const MOST_RETRIES = 3;
const RETRY_LIMIT = 2000;

/**
 * Call it after a change of the ticket's lines. If what is left has been paid already, the cloud has closed the ticket,
 * so the till does too.
 */
export async function closeIfSettled(
  before: Ticket,
  closePaidTicket?: LineActionOptions['closePaidTicket'],
): Promise<void> {
  const { tktCurrentTicket: ticket } = useTicketProductSelectionStore.getState();
  if (!ticket?.id) return;
  const paid = getPaymentAmount(ticket);
  // Another till that has taken the rest has printed the receipt itself.
  const isOwnChange = ticket.id === before.id && !before.isPaid && paid === getPaymentAmount(before);
  if (!isOwnChange || !paid || isMoreMoney(ticket.remainingAmount, 0)) return;
  const copy = await findSettled(ticket.id, ticket);
  if (copy) await closePaidTicket?.(withCloudCopy(ticket, copy));
}

/**
 * The same for a split, which leaves the screen by itself and prints the unprinted lines there. If the read fails, it is
 * repeated after the function has returned, because no later step would print the receipt.
 */
export async function printIfSettled(
  ticket: SavedTicket,
  printReceipt?: LineActionOptions['printReceipt'],
  retries = 0,
): Promise<void> {
  if (!getPaymentAmount(ticket) || ticket.isPaid) return;
  const copy = await findSettled(ticket.id, ticket);
  if (copy === undefined && retries < MOST_RETRIES) {
    const delay = sleep(retryDelay(retries, RETRY_LIMIT));
    void delay.then(() => printIfSettled(ticket, printReceipt, retries + 1));
  }
  if (!copy) return;
  void integrationService.sendTicketToZopCost(ticket.id);
  void printReceipt?.(copy).catch(() => undefined);
}

/**
 * Another till that has taken the rest meanwhile prints the receipt itself. Otherwise this one does, also after a payment
 * taken by another. Undefined if the read failed.
 */
async function findSettled(ticketId: string, before: Ticket): Promise<Ticket | null | undefined> {
  const { ticket } = await fetchTicket(ticketId, QUIET);
  if (!ticket) return undefined;
  if (!ticket.isPaid || getPaymentAmount(ticket) !== getPaymentAmount(before)) return null;
  claimReceipt(ticket);
  return ticket;
}
