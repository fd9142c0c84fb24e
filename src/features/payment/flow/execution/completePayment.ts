import { ceilToKurus } from '@/core/utils/amounts';
import { yemeksepetiService } from '@/data/integrations/providers/yemeksepetiService';
import { notifyPaymentBooked } from '@/data/payments/paymentEvents';
import type { SavePaymentRequest } from '@/data/payments/paymentRequests';
import { ticketService } from '@/data/tickets/ticketService';
import type { Ticket } from '@/data/tickets/ticketTypes';
import { showCloudCopy } from '@/features/ticket/sending/reloadTicket';
import { buildUpdatedTicketAfterPayment, withPaidCopy } from '../rules/ticketAfterPayment';
import type { PreparedPayment } from './executionTypes';

/** Adds a payment that was taken to the ticket on the screen, and ends the sale if nothing is left. */
export async function completePayment(prepared: PreparedPayment, payment: SavePaymentRequest): Promise<void> {
  const { ticket, paidAmount, selectedItems, visit } = prepared;
  notifyPaymentBooked();
  const { updatedTicket, newRemainingAmount: left } = buildUpdatedTicketAfterPayment(
    ticket,
    ticket.id,
    payment.amount,
    paidAmount,
    selectedItems,
    payment,
  );
  // Only the cloud knows whether another till has just added lines or taken the rest, or a fraction of a kuruş keeps
  // the ticket open.
  const copy = await ticketService.getTicketById(ticket.id);
  const isCopyRight = copy?.isPaid ? left > 0 : left <= 0 && (copy?.remainingAmount ?? 0) > 0;
  // The ticket may have been opened again before the payment arrived.
  if (visit.isOver) showCloudCopy(copy ?? updatedTicket);
  showPaidTicket(prepared, copy && isCopyRight ? withPaidCopy(updatedTicket, copy) : updatedTicket);
}

export function showPaidTicket(prepared: PreparedPayment, ticket: Ticket): void {
  prepared.onTicketUpdated?.(ticket);
  resetEntry(prepared, ticket);
  handlePaymentCompletion(ticket.remainingAmount, Boolean(ticket.isPaid), ticket, prepared.onPaymentComplete);
}

/** Sets the amount itself: a reload may have shown the new remaining amount to the dialog before this reset. */
export function resetEntry(prepared: PreparedPayment, { remainingAmount }: Ticket): void {
  if (prepared.visit.isOver) return;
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
