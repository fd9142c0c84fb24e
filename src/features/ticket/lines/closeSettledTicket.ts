import { isReceiptDue } from '@/data/payments/ownPayments';
import type { Ticket } from '@/data/tickets/ticketTypes';
import { hasUnconfirmedWrite } from '@/data/tickets/writes/unconfirmedWrites';
import { reloadTicket } from '../sending/reloadTicket';
import { useTicketProductSelectionStore } from '../ticketProductSelectionStore';
import type { LineActionOptions } from './lineAction';

/**
 * Call it after a change of the ticket that can leave nothing to pay. If what is left has been paid already, the cloud has
 * closed the ticket, so the till does too.
 */
export async function closeIfSettled(
  { id: ticketId = '' }: Ticket,
  closePaidTicket?: LineActionOptions['closePaidTicket'],
): Promise<void> {
  // At once, because a later read could take another till's change for this one.
  if (await hasUnconfirmedWrite(ticketId, 'reduction')) await reloadTicket();
  const { tktCurrentTicket: ticket } = useTicketProductSelectionStore.getState();
  if (ticket && ticket.id === ticketId && isReceiptDue(ticket)) await closePaidTicket?.(ticket);
}
