import { currencyService } from '@/data/payments/currencyService';
import type { Currency } from '@/data/payments/paymentTypes';

interface CartCurrencies {
  paymentDefaultCurrency?: Currency | null;
  paymentCurrencies: Currency[];
}

let readCart = (): CartCurrencies => ({ paymentCurrencies: [] });

/** The payment cart registers its currencies here because it is in a higher layer. */
export const registerCartCurrencies = (read: () => CartCurrencies): void => {
  readCart = read;
};

export function getDefaultCurrencyId(): string | undefined {
  const { paymentDefaultCurrency, paymentCurrencies } = readCart();
  return (paymentDefaultCurrency ?? currencyService.getDefaultCurrency(paymentCurrencies))?.id;
}
