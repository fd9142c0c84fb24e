import { yemeksepetiService } from '@/data/integrations/providers/yemeksepetiService';
import type { Ticket } from '@/data/tickets/ticketTypes';

export function handlePaymentCompletion(
  newRemainingAmount: number,
  _isNowPaid: boolean,
  ticket: Ticket,
  onPaymentComplete: (ticket: Ticket) => unknown,
): void {
  if (newRemainingAmount > 0) return;
  if (newRemainingAmount === 0) notifyPlatform(ticket);
  onPaymentComplete(ticket);
}

export function notifyPlatform({ yemeksepetiOrderId }: Ticket): void {
  if (yemeksepetiOrderId) void yemeksepetiService.changeOrderStatusPaymentAfter(yemeksepetiOrderId);
}
