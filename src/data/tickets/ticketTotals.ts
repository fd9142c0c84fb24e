import { parseDecimal, roundMoney } from '@/core/utils/amounts';
import { ServiceFreeType, TicketTagGroupType } from '../tags/tagTypes';
import { stateOf } from './lineState';
import {
  type Discount,
  type Ticket,
  type TicketItem,
  TicketItemState,
  type TicketPayment,
  type TicketTagEntry,
} from './ticketTypes';

/** A remainder below this is floating-point error and counts as zero. */
const FLOAT_TOLERANCE = 1e-6;

/** The cloud may round what is left to pay. Its amount is kept until the bill changes by more than that. */
const HALF_KURUS = 0.005 + FLOAT_TOLERANCE;

/** One kuruş is no difference: a payment is rounded up, and the cloud may round down what is left to pay. */
export const isMoreMoney = (amount: number, other: number): boolean => roundMoney(amount - other) > 0.01;

type Lines = readonly TicketItem[] | null;
type TagValue = Pick<
  TicketTagEntry,
  'ticketTagGroupType' | 'ticketTagGroupServiceFreeType' | 'serviceFreeType' | 'note'
>;

/** `totalAmount` is the gross here: the lines without the service fee. */
interface GrossTicket {
  totalAmount: number;
  tags?: readonly TagValue[] | null;
  discounts?: readonly Discount[] | null;
  payments?: readonly TicketPayment[] | null;
}

/** Gifted, returned, wasted or cancelled: the line stays on the ticket and costs nothing. */
export const isLineInState = (line: TicketItem): boolean => stateOf(line) !== TicketItemState.None;

/** Ids take precedence: a line split off on the server may share the original's transaction id. */
export const sameLine = (one: TicketItem, other: TicketItem): boolean =>
  one.id && other.id
    ? one.id === other.id
    : Boolean(one.transactionId && one.transactionId === other.transactionId);

/** Includes the properties that are charged separately and ignores the line's state. */
export const lineTotal = (line: TicketItem, quantity = line.quantity): number =>
  ((line.price ?? line.mainPrice ?? 0) +
    sum(line.properties, (property) =>
      property.includeProductPrice ? 0 : (property.price ?? 0) * (property.quantity || 1),
    )) *
  quantity;

export interface TicketTotals {
  /** The lines that are not gifted, returned, wasted or cancelled. */
  gross: number;
  serviceFee: number;
  /** Gross plus service fee; the device's `totalAmount`. */
  total: number;
  tagDiscount: number;
  discount: number;
  paid: number;
  remaining: number;
}

/** The single source of a ticket's totals. */
export function ticketTotals(ticket: Ticket): TicketTotals {
  const gross = calculateProductGrossTotal(ticket.products);
  const totals = totalsOn({ ...ticket, totalAmount: gross, tags: tagValues(ticket) });
  const isSame = Math.abs(totals.remaining - ticket.remainingAmount) <= HALF_KURUS;
  return isSame ? { ...totals, remaining: ticket.remainingAmount } : totals;
}

/**
 * A ticket on which nothing is left to pay, such as a tea on the house or a paid bill that was called back from the report.
 * Only closing it ends it.
 */
export const isOpenWithoutDebt = (ticket: Ticket): boolean =>
  !ticket.isPaid && ticket.products.length > 0 && ticketTotals(ticket).remaining <= 0;

/** Call after every change of lines, tags, discounts or payments. */
export function recomputeTicket(ticket: Ticket): Ticket {
  const { total, serviceFee, discount, remaining } = ticketTotals(ticket);
  return {
    ...ticket,
    totalAmount: total,
    serviceFreeAmount: serviceFee,
    discountAmount: discount,
    remainingAmount: remaining,
  };
}

export const calculateProductGrossTotal = (lines?: Lines): number =>
  sum(lines, (line) => (isLineInState(line) ? 0 : lineTotal(line)));

export const calculateTicketTagServiceFree = (ticket: GrossTicket): number => totalsOn(ticket).serviceFee;

export const calculateTicketTagDiscount = (ticket: GrossTicket): number => totalsOn(ticket).tagDiscount;

export const getDiscountAmount = (discount: Discount | null | undefined, base: number): number => {
  const value = discount?.value ?? 0;
  return discount?.discountType === 'Rate' ? (base * value) / 100 : value;
};

/** Ticket discounts and tag discount together. */
export const getDiscountPrice = (ticket: GrossTicket): number => {
  const { discount, tagDiscount } = totalsOn(ticket);
  return discount + tagDiscount;
};

/** The amount that is left contains the fee of the lines: without it, a payment could stay on an empty ticket. */
export function worthOf(ticket: Ticket, lines: TicketItem[]): number {
  const { gross, total } = ticketTotals(ticket);
  return calculateProductGrossTotal(lines) * (gross > 0 ? total / gross : 1);
}

/** True if nothing would be left to pay without these lines. */
export const takesAllThatIsLeft = (ticket: Ticket, lines: TicketItem[]): boolean =>
  ticket.remainingAmount > 0 && roundMoney(worthOf(ticket, lines) - ticket.remainingAmount) >= 0;

/** Why a change must wait: the bill would cost less than the payments on it, whose change has been given back. */
export function cutRefusal(ticket: Ticket, changes: Partial<Ticket>): string | undefined {
  // The cloud does not know of what is not sent yet.
  const priceOf = ({ products, ...bill }: Ticket) =>
    ticketTotals({ ...bill, products: products.filter((line) => line.isSendDb), payments: [] }).remaining;
  const kept = Math.min(getPaymentAmount(ticket), priceOf(ticket));
  const isCut = isMoreMoney(kept, priceOf({ ...ticket, ...changes }));
  return isCut ? 'Adisyon, ödenen tutarın altına düşer. Önce ödemesini iptal edin.' : undefined;
}

export const getPaymentAmount = ({ payments }: Pick<GrossTicket, 'payments'>): number =>
  sum(payments, (payment) => payment.amount ?? 0);

export const calculateTicketRemainingAmount = (ticket: GrossTicket): number => totalsOn(ticket).remaining;

export function calculateTicketTotals(ticket: GrossTicket) {
  const { serviceFee, tagDiscount, discount, paid, remaining, total } = totalsOn(ticket);
  return {
    serviceFreeAmount: serviceFee,
    ticketTagDiscount: tagDiscount,
    totalDiscount: tagDiscount + discount,
    paymentAmount: paid,
    remainingAmount: remaining,
    grandTotal: total,
  };
}

/** Sums the fixed discounts only; a percentage can never exceed the total. */
export const getAmountDiscounts = (discounts?: readonly Discount[] | null): number =>
  sum(discounts, (discount) =>
    discount.discountType === 'Amount' ? discount.value || discount.amount || 0 : 0,
  );

export const scaleDiscounts = (discounts: readonly Discount[], ratio: number): Discount[] =>
  discounts.map((discount) => {
    const value = (discount.value || discount.amount || 0) * ratio;
    return { ...discount, value, amount: value };
  });

export const scaledDiscountsText = (ratio: number): string =>
  `İndirim orantılı olarak düzeltildi (${Math.round(ratio * 100)}%)`;

/**
 * Scales the discounts down if the fixed ones exceed the gross, as they may after a gift.
 * Returns the gross in `totalAmount`; pass the result through `recomputeTicket` before editing it.
 */
export function calculateGiftedTicketTotals(ticket: Ticket, notify?: (text: string) => void): Ticket {
  const gross = calculateProductGrossTotal(ticket.products);
  const amountDiscounts = getAmountDiscounts(ticket.discounts);
  let { discounts, discountAmount = 0 } = ticket;
  if (discounts && gross < amountDiscounts) {
    const ratio = gross / amountDiscounts;
    discounts = scaleDiscounts(discounts, ratio);
    discountAmount *= ratio;
    notify?.(scaledDiscountsText(ratio));
  }
  const { serviceFee, total, paid } = totalsOn({ ...ticket, totalAmount: gross, tags: tagValues(ticket) });
  return {
    ...ticket,
    discounts,
    discountAmount,
    totalAmount: gross,
    serviceFreeAmount: serviceFee,
    remainingAmount: owed(total - discountAmount - paid),
  };
}

export const validateDiscountAmount = (total: number, amount: number): boolean => amount <= total;
export const validateServiceFreeAmount = (total: number, amount: number): boolean => amount <= total;

function totalsOn(ticket: GrossTicket): TicketTotals {
  const gross = ticket.totalAmount;
  const serviceFee = sumOfTags(ticket.tags, TicketTagGroupType.ServiceFree, gross);
  const total = gross + serviceFee;
  const tagDiscount = sumOfTags(ticket.tags, TicketTagGroupType.Discount, total);
  const discount = sum(ticket.discounts, (each) => getDiscountAmount(each, total));
  const paid = getPaymentAmount(ticket);
  const remaining = owed(total - tagDiscount - discount - paid);
  return { gross, serviceFee, total, tagDiscount, discount, paid, remaining };
}

const owed = (amount: number): number => (amount < FLOAT_TOLERANCE ? 0 : amount);

/** A tag without a note carries its value in its name. */
export const tagValues = ({ tags }: Pick<Ticket, 'tags'>): TagValue[] | undefined =>
  tags?.map((tag) => (tag.note ? tag : { ...tag, note: tag.tagName }));

const sumOfTags = (tags: GrossTicket['tags'], type: TicketTagGroupType, base: number): number =>
  sum(tags, (tag) => (tag.ticketTagGroupType === type ? tagAmount(tag, base) : 0));

/** The amount of a service fee or discount tag on `base`. */
export function tagAmount(tag: TagValue, base: number): number {
  const value = parseDecimal(tag.note) || 0;
  switch (tag.ticketTagGroupServiceFreeType || tag.serviceFreeType || ServiceFreeType.None) {
    case ServiceFreeType.Amount:
    case ServiceFreeType.None:
      return value;
    case ServiceFreeType.Round:
      return (base * value) / 100;
    default:
      return 0;
  }
}

function sum<Item>(items: readonly Item[] | null | undefined, amountOf: (item: Item) => number): number {
  let total = 0;
  for (const item of items ?? []) total += amountOf(item);
  return total;
}
