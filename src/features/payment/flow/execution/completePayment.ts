/*
 * Decides what follows once a payment has left a new remaining amount: a part payment stops here,
 * and otherwise the completion callback gets the ticket. The platform is told only when exactly
 * zero is left.
 */
import { yemeksepetiService } from '@/data/integrations/providers/yemeksepetiService';
import type { Ticket } from '@/data/tickets/ticketTypes';
import { platformSteps } from '@/features/ticket/platformSteps';

export function handlePaymentCompletion(
  newRemainingAmount: number,
  _isNowPaid: boolean,
  ticket: Ticket,
  onPaymentComplete: (ticket: Ticket) => unknown,
): void {
  if (newRemainingAmount > 0) return;
  // Not awaited, so completion does not wait for the platform. An overpaid ticket, with less than
  // zero left, completes without this notice.
  if (newRemainingAmount === 0) void notifyPlatform(ticket);
  onPaymentComplete(ticket);
}

export async function notifyPlatform(ticket: Ticket): Promise<void> {
  // An order cannot be delivered before it is accepted.
  await platformSteps.acceptPaidOrder(ticket);
  if (ticket.yemeksepetiOrderId)
    await yemeksepetiService.changeOrderStatusPaymentAfter(ticket.yemeksepetiOrderId);
}
