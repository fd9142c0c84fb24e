import { ceilToKurus } from '@/core/utils/amounts';
import { yemeksepetiService } from '@/data/integrations/yemeksepetiService';
import { notifyPaymentBooked } from '@/data/payments/paymentEvents';
import type { SavePaymentRequest } from '@/data/payments/paymentRequests';
import type { Ticket } from '@/data/tickets/ticketTypes';
import { buildUpdatedTicketAfterPayment } from '../rules/ticketAfterPayment';
import type { PreparedPayment } from './executionTypes';

/** Adds a payment that was taken to the ticket on the screen, and ends the sale if nothing is left. */
export function completePayment(prepared: PreparedPayment, payment: SavePaymentRequest): void {
  const { ticket, paidAmount, selectedItems } = prepared;
  notifyPaymentBooked();
  const { updatedTicket } = buildUpdatedTicketAfterPayment(
    ticket,
    ticket.id,
    payment.amount,
    paidAmount,
    selectedItems,
    payment,
  );
  showPaidTicket(prepared, updatedTicket);
}

export function showPaidTicket(prepared: PreparedPayment, ticket: Ticket): void {
  prepared.onTicketUpdated?.(ticket);
  resetEntry(prepared, ticket);
  handlePaymentCompletion(ticket.remainingAmount, Boolean(ticket.isPaid), ticket, prepared.onPaymentComplete);
}

/** Sets the amount itself: a reload may have shown the new remaining amount to the dialog before this reset. */
export function resetEntry(prepared: PreparedPayment, { remainingAmount }: Ticket): void {
  prepared.resetAmounts();
  prepared.setSelectedItems([]);
  if (remainingAmount > 0) prepared.setAmount(ceilToKurus(remainingAmount).toFixed(2));
}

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
