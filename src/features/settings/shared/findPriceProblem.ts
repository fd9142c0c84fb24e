import { UNREADABLE_AMOUNT } from '@/ui/controls/fields/AmountField';

/** A `PriceField` stores NaN for a text that is no amount. */
export const findPriceProblem = (price: number) =>
  Number.isNaN(price) ? UNREADABLE_AMOUNT : price < 0 && 'Fiyat 0 veya daha büyük olmalıdır';
