import { isReceiptDue } from '@/data/payments/ownPayments';
import { getPaymentAmount, isMoreMoney } from '@/data/tickets/ticketTotals';
import type { Ticket } from '@/data/tickets/ticketTypes';
import { reloadTicket } from '../sending/reloadTicket';
import { useTicketProductSelectionStore } from '../ticketProductSelectionStore';
import type { LineActionOptions } from './lineAction';

const editing = useTicketProductSelectionStore.getState;

/**
 * Call it after a change of the ticket that can leave nothing to pay. If what is left has been paid already, the cloud has
 * closed the ticket, so the till does too.
 */
export async function closeIfSettled(
  { id: ticketId }: Ticket,
  closePaidTicket?: LineActionOptions['closePaidTicket'],
): Promise<void> {
  const { tktCurrentTicket: changed } = editing();
  if (!changed || !getPaymentAmount(changed) || isMoreMoney(changed.remainingAmount, 0)) return;
  if (!changed.isPaid) await reloadTicket();
  const { tktCurrentTicket: ticket } = editing();
  if (ticket && ticket.id === ticketId && isReceiptDue(ticket)) await closePaidTicket?.(ticket);
}
