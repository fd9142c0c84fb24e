import type { Ticket } from '../../cloud/ticketTypes';
import { amountDue, kurus, type Sale } from '../../terminal/sale';
import type { Charge } from '../../terminal/terminal';
import { PRICES } from '../prices';

// These checks do not use the application's code or the cloud's totals, which may be wrong themselves. Each returns
// the problems that it finds.

const sum = (amounts: number[]): number => amounts.reduce((total, amount) => total + amount, 0);

/** In kuruş. A percentage may leave a fraction. */
function totalOf({ products, discounts, tags }: Ticket): number {
  const lines = sum(
    products
      .filter(({ state }) => state === 'None')
      .map(({ productId, quantity }) => (PRICES[productId] ?? 0) * quantity),
  );
  const fees = tags.map(({ ticketTagId }) => (ticketTagId === 'servis-10' ? lines / 10 : 3750));
  const gross = lines + sum(fees);
  const off = discounts.map(({ discountType, value }) =>
    discountType === 'Rate' ? (gross * value) / 100 : kurus(value),
  );
  return gross - sum(off);
}

/** Every charge is booked once, on its own ticket, and nothing else is booked as a terminal payment. */
export function checkCharges(charges: Charge[], tickets: Ticket[]): string[] {
  const unmatched = charges.map(({ ticketId, reference, amount }) => `${ticketId} ${reference} ${amount}`);
  const problems: string[] = [];
  for (const { id, payments } of tickets) {
    for (const { orderId, mediatorPaymentReference: reference, amount } of payments) {
      if (!orderId && !reference) continue;
      const at = unmatched.indexOf(`${id} ${reference} ${amount}`);
      if (at < 0) problems.push(`Booked but not charged: ${id} ${reference} ${amount}`);
      else unmatched.splice(at, 1);
    }
  }
  return [...problems, ...unmatched.map((charge) => `Charged but not booked: ${charge}`)];
}

/** `change` is the amount to give back as shown on the screen, in kuruş. */
export function checkOverpayment(ticket: Ticket, change = 0): string[] {
  const paid = sum(ticket.payments.map(({ amount }) => kurus(amount)));
  const excess = paid - change - Math.ceil(totalOf(ticket) - 1e-6);
  return excess > 0 ? [`${ticket.id} is overpaid by ${excess} kuruş`] : [];
}

export function checkItems({ OrderNo, AddedSaleItems, GrossPrice }: Sale): string[] {
  const amounts = AddedSaleItems.map(({ GrossPriceAmount }) => GrossPriceAmount);
  const isWhole = [...amounts, GrossPrice].every((amount) => amount === kurus(amount) / 100);
  return isWhole && sum(amounts.map(kurus)) === kurus(GrossPrice)
    ? []
    : [`The items of ${OrderNo}, ${amounts.join(' + ')}, do not make ${GrossPrice}`];
}

/** A tap may repeat its terminal sale, but books one payment at most, and never asks for another amount. */
export function checkAskedAmounts(shown: number, sales: Sale[], cloudAmounts: number[]): string[] {
  if (cloudAmounts.length > 1) return [`One tap booked ${cloudAmounts.join(' and ')}`];
  return [...sales.map(amountDue), ...cloudAmounts]
    .filter((amount) => kurus(amount) !== shown)
    .map((amount) => `Asked for ${amount} while the screen showed ${shown / 100}`);
}

export function checkReceipts(ticket: Ticket, count: number, { wasInterrupted = false }): string[] {
  const isRight = ticket.isPaid ? count === 1 || (wasInterrupted && count === 0) : count === 0;
  return isRight ? [] : [`${ticket.id} is ${ticket.isPaid ? 'paid' : 'open'} and has ${count} receipts`];
}
