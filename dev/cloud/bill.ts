import type { Line, Payment, Tag, Ticket } from './ticketTypes';

/**
 * Recomputes a ticket's totals. Gifted, returned, wasted and cancelled lines cost nothing.
 * The service fee is added to the lines, and discounts apply to both together.
 */
export function settle(ticket: Ticket) {
  const { products, tags, discounts, payments } = ticket;
  const gross = add(products.filter(({ state }) => state === 'None').map(costOf));
  const fee = add(tagsOf(tags, 'ServiceFree').map((tag) => shareOf(gross, tag)));
  const bill = gross + fee;
  const campaign = campaignOf(bill, tags);
  const discount = add(
    discounts.map(({ discountType, value }) => (discountType === 'Rate' ? (bill * value) / 100 : value)),
  );
  const paid = add(payments.map(({ amount }) => amount));
  const left = toKurus(Math.max(0, bill - campaign - discount - paid));
  if (left > 0) delete ticket.isHeldOpen;
  Object.assign(ticket, {
    totalAmount: toKurus(gross),
    serviceFreeAmount: toKurus(fee),
    discountAmount: toKurus(discount),
    paidAmount: toKurus(paid),
    remainingAmount: left,
    isPaid: paid > 0 && left === 0 && !ticket.isHeldOpen,
  });
}

/** The payments as they stay in the drawer: a ticket keeps the cash that was given, but the change is paid out of it. */
export function takingsOf({ payments, tags, ...ticket }: Ticket): Payment[] {
  const bill = ticket.totalAmount + ticket.serviceFreeAmount;
  const change = ticket.paidAmount - (bill - campaignOf(bill, tags) - ticket.discountAmount);
  const lastCash = payments.filter(({ method }) => method.value === 'Cash').at(-1);
  return payments.map((payment) =>
    payment === lastCash && change > 0
      ? { ...payment, amount: toKurus(Math.max(0, payment.amount - change)) }
      : payment,
  );
}

/** The discount that the ticket's tags give; it is not part of `discountAmount`. */
export const campaignOf = (bill: number, tags: Tag[]) =>
  add(tagsOf(tags, 'Discount').map((tag) => shareOf(bill, tag)));

export function costOf({ price, quantity, properties }: Line) {
  const extras = properties.filter(({ includeProductPrice }) => !includeProductPrice);
  return quantity * (price + add(extras.map((extra) => extra.price * extra.quantity)));
}

const tagsOf = (tags: Tag[], type: string) =>
  tags.filter(({ ticketTagGroupType }) => ticketTagGroupType === type);

function shareOf(amount: number, { note, ticketTagGroupServiceFreeType }: Tag) {
  const value = Number(String(note).replace(',', '.')) || 0;
  return ticketTagGroupServiceFreeType === 'Round' ? (amount * value) / 100 : value;
}

export const add = (amounts: number[]) => amounts.reduce((sum, amount) => sum + amount, 0);

/** Rounds half up. The epsilon covers halves that floating point stores slightly too low. */
export const toKurus = (amount: number) => Math.round(amount * 100 + 1e-6) / 100;
