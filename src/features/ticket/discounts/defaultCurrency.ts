import type { Currency } from '@/data/payments/paymentTypes';

interface CartCurrencies {
  paymentDefaultCurrency?: Currency | null;
  paymentCurrencies: Currency[];
}

let readCart = (): CartCurrencies => ({ paymentCurrencies: [] });

/** The payment cart keeps the currencies; it stands above this floor. */
export const registerCartCurrencies = (read: () => CartCurrencies): void => {
  readCart = read;
};

/** The currency in which a discount is given. */
export function getDefaultCurrencyId(): string | undefined {
  const { paymentDefaultCurrency, paymentCurrencies: currencies } = readCart();
  return (paymentDefaultCurrency ?? currencies.find((currency) => currency.isDefault) ?? currencies[0])?.id;
}
