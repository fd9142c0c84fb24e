import { ceilToKurus, formatNumber, toDecimals } from '@/core/utils/amounts';
import type { Discount } from '@/data/tickets/ticketTypes';

export interface DiscountOption {
  id: 'rate' | 'amount' | 'auto-round';
  name: string;
  description: string;
  /** The discount to apply; `value` is a percentage or lira, depending on the type. */
  type: Discount['discountType'];
  value: number;
  /** In lira. For automatic rounding it includes the discounts it replaces. */
  calculatedAmount: number;
  /** The amount left to pay after the discount. */
  remaining: number;
  selected: boolean;
  disabled: boolean;
}

export const NO_DISCOUNT_NUMBER = 'İndirim için önce bir sayı girin.';

interface DiscountedTicket {
  totalAmount?: number;
  remainingAmount?: number;
  isPaid?: boolean;
  discounts?: Pick<Discount, 'discountType' | 'value'>[];
}

/**
 * Interprets a typed number as a percentage, an amount or the final total. An option replaces the ticket's
 * discounts of the same type, so those are added back first.
 */
export function generateDiscountOptions(typed: number, ticket: DiscountedTicket): DiscountOption[] {
  const total = ticket.totalAmount ?? 0;
  if (!(typed > 0) || !(total > 0) || ticket.isPaid) return [];

  const toPay = ticket.remainingAmount ?? 0;
  const rateGiven = (total * sumOf('Rate', ticket)) / 100;
  const amountGiven = sumOf('Amount', ticket);
  const rate = (total * typed) / 100;
  // Rounded up like the payment, which would otherwise ask for a kuruş more than the typed total.
  const rounding = ceilToKurus(toPay + amountGiven - typed);
  const lira = `${toText(typed)} ₺`;

  const offers: Offer[] = [
    {
      id: 'rate',
      title: [`% ${toText(typed)}`, 'İskonto'],
      type: 'Rate',
      value: typed,
      discount: rate,
      remaining: toPay + rateGiven - rate,
      isInRange: typed <= 100,
    },
    {
      id: 'amount',
      title: [lira, 'Yuvarlama'],
      type: 'Amount',
      value: typed,
      discount: typed,
      remaining: toPay + amountGiven - typed,
      isInRange: typed <= toPay + amountGiven,
    },
    {
      id: 'auto-round',
      title: [lira, 'Otomatik Yuvarlama'],
      type: 'Amount',
      value: rounding,
      discount: rounding,
      calculatedAmount: rounding + amountGiven,
      remaining: typed,
      isInRange: rounding >= 0,
    },
  ];
  return offers.map(toOption);
}

interface Offer extends Pick<DiscountOption, 'id' | 'type' | 'value' | 'remaining'> {
  title: [typed: string, kind: string];
  discount: number;
  /** Defaults to the discount. */
  calculatedAmount?: number;
  isInRange: boolean;
}

function toOption(offer: Offer): DiscountOption {
  const { id, type, discount, calculatedAmount = discount, isInRange } = offer;
  const [typed, kind] = offer.title;
  const value = toDecimals(offer.value, 2);
  const remaining = Math.max(toDecimals(offer.remaining, 2), 0);
  return {
    id,
    name: `${isInRange ? typed : '0 ₺'} ${kind}`,
    description: `${isInRange ? toText(discount) : 0} ₺ İndirim`,
    type,
    value,
    calculatedAmount: isInRange ? calculatedAmount : 0,
    remaining,
    selected: false,
    disabled: !isInRange || value <= 0 || remaining === 0,
  };
}

const sumOf = (type: Discount['discountType'], { discounts = [] }: DiscountedTicket): number =>
  discounts.reduce((sum, { discountType, value = 0 }) => (discountType === type ? sum + value : sum), 0);

/** For example "12,5". */
const toText = (amount: number): string => formatNumber(amount, 2);
