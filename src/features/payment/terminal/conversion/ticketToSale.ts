/*
 * Turns a ticket into the sale that the payment terminal receives, either for what is still owed,
 * for chosen partial items or as an information receipt. Each path selects items, settles a gross
 * amount and a discount in whole kuruş, and passes them to `toSale`, which fills in the common
 * fields. The items must add up to the gross amount, and gross minus discount is what the guest
 * pays. The payment itself is added last, and only by `ticketToSale`.
 */
import { ceilToKurus, roundMoney } from '@/core/utils/amounts';
import {
  calculateProductGrossTotal as calculateRealTotalAmount,
  calculateTicketTagServiceFree,
  getDiscountPrice,
  isLineInState,
  tagValues,
  ticketTotals,
} from '@/data/tickets/ticketTotals';
import type { Ticket, TicketItem } from '@/data/tickets/ticketTypes';
import { defaultPavoSale } from '../model/pavoDefaults';
import type { PavoSale, PavoSaleItem } from '../model/saleTypes';
import type { PartialPaymentItem } from '../pavoTypes';
import { generateBottomPrintableItems } from './generateBottomPrintableItems';
import {
  fitItems,
  roundItems,
  sumOfItems,
  toPartialItem,
  toServiceFeeItem,
  transformToSaleItem,
} from './saleItems';

const MEDIATOR_BY_METHOD: Record<number, number> = { 1: 1, 2: 2, 3: 10, 4: 29 };
const REDUCTION_BY_AMOUNT = 2;

/** The sale for the ticket's remaining amount, or for the partial items if there are any. */
export function ticketToSale(
  ticket: Ticket,
  methodId: number,
  partialItems?: PartialPaymentItem[],
): PavoSale {
  // An empty list counts as no partial items and charges the whole remaining amount.
  const sale = partialItems?.length ? toPartialSale(ticket, partialItems) : toWholeSale(ticket);
  const Mediator = MEDIATOR_BY_METHOD[methodId];
  // A method without a mediator gives a sale with `PaymentInformations` left null.
  if (!Mediator) return sale;
  const payment = { Mediator, Amount: amountToPay(sale), CurrencyCode: 'TRY', ExchangeRate: 1 };
  return { ...sale, PaymentInformations: [payment] };
}

/** The sale for an information receipt: all lines, whatever has been paid. */
export function ticketToPrintSale(ticket: Ticket): PavoSale {
  const items = toItems(ticket, ticket.products);
  const total = sumOfItems(items);
  const gross = ceilToKurus(total);
  // The discount is the difference of two rounded amounts, so gross minus discount is again whole
  // kuruş. A discount above the total stops at it: 50 with 60 off gives a discount of 50 and
  // nothing to pay.
  const discount = gross - ceilToKurus(Math.max(total - calculateTicketDiscount(ticket), 0));
  return toSale(ticket, roundItems(items), gross, roundMoney(discount));
}

/** Ticket discounts and discount tags together. */
export const calculateTicketDiscount = ({ tags, discounts, products }: Ticket): number =>
  calculatePavoDiscount(tags, discounts, calculateRealTotalAmount(products));

export const amountToPay = ({ TotalPrice, PriceEffect }: PavoSale): number =>
  roundMoney(TotalPrice - (PriceEffect?.Amount ?? 0));

function toWholeSale(ticket: Ticket): PavoSale {
  // A line without `remainingQuantity` counts with its full quantity; 0 means that it is paid.
  const unpaidLines = ticket.products.filter((line) => (line.remainingQuantity ?? line.quantity) > 0);
  const remaining = ticket.remainingAmount ?? ticketTotals(ticket).remaining;
  // The discount takes up the rounding, so the guest pays the remaining amount and the prices stay as they are.
  const gross = ceilToKurus(remaining + calculateTicketDiscount(ticket));
  // With 197.995 remaining and a discount of 22.003, the gross is 219.998 rounded up to 220, the
  // remaining amount becomes 198 and the discount 22.
  const discount = roundMoney(gross - ceilToKurus(remaining));
  // The open lines may cost more than the gross, for instance when 30 of a single line of 100 was
  // paid without marking it. The items are then scaled by 70 / 100.
  return toSale(ticket, fitItems(toItems(ticket, unpaidLines), gross), gross, discount);
}

/**
 * The chosen amounts are charged as they are, with no ticket discount or service fee.
 */
function toPartialSale(ticket: Ticket, parts: PartialPaymentItem[]): PavoSale {
  const gross = ceilToKurus(parts.reduce((sum, { amount }) => sum + amount, 0));
  return toSale(ticket, roundItems(parts.map(toPartialItem)), gross, 0);
}

// Both use the ticket's own rules, so the terminal's receipt agrees with the screen.
const calculatePavoDiscount = (tags: Ticket['tags'], discounts: Ticket['discounts'], realTotal: number) =>
  getDiscountPrice({ totalAmount: realTotal, tags: tagValues({ tags }), discounts });

const calculatePavoServiceFee = (lines: TicketItem[], tags: Ticket['tags']) =>
  calculateTicketTagServiceFree({ totalAmount: calculateRealTotalAmount(lines), tags: tagValues({ tags }) });

/** A line moved whole to another table stays on its ticket without units. */
const isActiveItem = (line: TicketItem): boolean => !isLineInState(line) && line.quantity > 0;

function toItems(ticket: Ticket, lines: TicketItem[]): PavoSaleItem[] {
  const items = lines.filter(isActiveItem).map(transformToSaleItem);
  // The fee is that of the whole ticket even when only some lines are passed in; `fitItems` evens
  // out the difference for a partly paid ticket.
  const serviceFee = calculatePavoServiceFee(ticket.products, ticket.tags);
  return serviceFee > 0 ? [...items, toServiceFeeItem(serviceFee)] : items;
}

/**
 * Expects `gross` to equal the sum of the items already. The lines that are not charged are taken
 * from the whole ticket, so they are printed below a partial sale too.
 */
const toSale = (ticket: Ticket, items: PavoSaleItem[], gross: number, discount: number): PavoSale => ({
  ...defaultPavoSale,
  AdisyonName: ticket.id ?? defaultPavoSale.AdisyonName,
  AdisyonTableName: ticket.tableName || 'Geçici Alan',
  AdisyonOpenTime: ticket.businessDate || new Date().toISOString(),
  RefererApp: 'ZopCloud',
  RefererAppVersion: 'v1',
  OrderNo: ticket.ticketNumber ?? defaultPavoSale.OrderNo,
  GrossPrice: gross,
  TotalPrice: gross,
  PriceEffect: discount > 0 ? { Type: REDUCTION_BY_AMOUNT, Amount: discount } : null,
  CardReadTimeout: 60,
  SkipAmountCash: true,
  AddedSaleItems: items,
  PaymentInformations: null,
  BottomPrintableItems: generateBottomPrintableItems(ticket.products),
});
