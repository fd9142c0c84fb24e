import { ceilToKurus, roundMoney } from '@/core/utils/amounts';
import { getPaymentAmount } from '@/data/tickets/ticketTotals';
import type { Ticket, TicketItem } from '@/data/tickets/ticketTypes';
import { unitsLeft, unitValue } from '../flow/rules/lineAmounts';

export function toPaymentFigures(ticket: Ticket) {
  const { totalAmount, discountAmount = 0 } = ticket;
  const paidAmount = getPaymentAmount(ticket);
  const ticketRemainingAmount = ticket.remainingAmount ?? totalAmount - paidAmount - discountAmount;
  return {
    totalAmount,
    paidAmount,
    ticketRemainingAmount,
    changeAmount: Math.max(-ticketRemainingAmount, 0),
  };
}

/**
 * The value of the selected lines, or else the whole rest, in whole kuruş. The rest is rounded up, or a
 * fraction of a kuruş would keep the ticket open.
 */
export const toAmountDue = (remaining: number, selectedTotal = 0): number =>
  selectedTotal > 0 && selectedTotal < remaining ? roundMoney(selectedTotal) : ceilToKurus(remaining);

/** The value of a line's unpaid units. */
export const calculateItemAmount = (line: TicketItem): number =>
  unitsLeft(line) > 0 ? roundMoney(unitValue(line)) * unitsLeft(line) : 0;

/** "1.5": a decimal point and no trailing zeros. */
export const formatQuantity = (value: number, digits = 2): string => String(Number(value.toFixed(digits)));
