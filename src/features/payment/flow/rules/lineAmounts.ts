import { roundMoney } from '@/core/utils/amounts';
import { isLineInState, lineTotal } from '@/data/tickets/ticketTotals';
import type { TicketItem } from '@/data/tickets/ticketTypes';

export const lineValue = (line: TicketItem): number => line.totalAmount || lineTotal(line);

export const unitValue = (line: TicketItem): number => (line.quantity ? lineValue(line) / line.quantity : 0);

export const unitsLeft = (line: TicketItem): number => line.remainingQuantity ?? line.quantity;

/** The value of the units that are not paid yet. */
export const unpaidValue = (line: TicketItem): number => unitValue(line) * Math.max(0, unitsLeft(line));

export const isPayable = (line: TicketItem): boolean =>
  unitsLeft(line) > 0 && !line.isPaid && !isLineInState(line);

export const sumOf = (amounts: readonly number[]): number => amounts.reduce((sum, amount) => sum + amount, 0);

/** Just under one kuruş, so that floating-point error does not decide. */
const SAME_AMOUNT = 0.009_999;

/** What an amount pays of the selected lines, which are worth `total`. Their rest stays on the bill. */
export function partPaidBy(amount: number, lines: TicketItem[], total: number): TicketItem[] {
  if (Math.abs(amount - total) < SAME_AMOUNT) return lines;
  if (amount > total) return [];
  const part = amount / total;
  return lines.map((line) => ({
    ...line,
    selectedQuantity: (line.selectedQuantity || 1) * part,
    paymentPagePrice: (line.paymentPagePrice ?? 0) * part,
  }));
}

/**
 * Changes each selected line's `paymentPagePrice` by the same amount so that together they make `total` to the
 * kuruş. Lines are worth more than what is left to pay after a discount or a payment by amount.
 */
export function fitLinesTo(total: number, lines: readonly TicketItem[]): TicketItem[] {
  const prices = lines.map((line) => line.paymentPagePrice ?? 0);
  const cut = roundMoney((sumOf(prices) - total) / lines.length);
  const lowered = prices.map((price) => Math.max(0, roundMoney(price - cut)));
  let excess = roundMoney(sumOf(lowered) - total);
  return lines.map((line, index) => {
    const price = lowered[index] ?? 0;
    const taken = Math.min(price, excess);
    excess = roundMoney(excess - taken);
    return { ...line, paymentPagePrice: roundMoney(price - taken) };
  });
}
