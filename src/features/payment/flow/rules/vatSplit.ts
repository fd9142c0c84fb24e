import { roundMoney } from '@/core/utils/amounts';
import type { Ticket, TicketItem } from '@/data/tickets/ticketTypes';
import type { PartialPaymentItem } from '@/features/payment/terminal/pavoTypes';
import { isPayable, sumOf, unpaidValue } from './lineAmounts';

export const DEFAULT_VAT_RATE = 10;

/**
 * Splits an amount over the VAT rates of the lines that can still be paid, one item for each rate.
 * Never empty for a positive amount: without items the terminal would charge the whole ticket.
 */
export function buildFromAllRemainingItems(ticket: Ticket, amount: number): PartialPaymentItem[] {
  const groups = groupByVat(ticket.products.filter(isPayable));
  const weights = groups.map((lines) => sumOf(lines.map(unpaidValue)));
  const totalWeight = sumOf(weights);
  if (totalWeight <= 0) return amount > 0 ? [toItem(roundMoney(amount))] : [];

  const shares = weights.map((weight) => roundMoney((amount * weight) / totalWeight));
  const rest = roundMoney(amount - sumOf(shares));
  const largest = shares.indexOf(Math.max(...shares));
  return shares
    .map((share, index) => toItem(index === largest ? roundMoney(share + rest) : share, groups[index]?.[0]))
    .filter((item) => item.amount > 0);
}

function groupByVat(lines: TicketItem[]): TicketItem[][] {
  const groups = new Map<string, TicketItem[]>();
  for (const line of lines) {
    // One template may hold several rates.
    const key = `${line.vatTemplateId || 'default'} ${line.vatRate || DEFAULT_VAT_RATE}`;
    groups.set(key, [...(groups.get(key) ?? []), line]);
  }
  return [...groups.values()];
}

function toItem(amount: number, line?: TicketItem): PartialPaymentItem {
  const vatRate = line?.vatRate || DEFAULT_VAT_RATE;
  return {
    vatTemplateId: line?.vatTemplateId || 'default',
    vatTemplateName: `%${vatRate}`,
    productId: line?.productId ?? '',
    quantity: 1,
    amount,
    vatRate,
  };
}
