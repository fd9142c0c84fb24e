import { QUIET, restCalls } from '../restCalls';
import type { Currency, PaymentType } from './paymentTypes';

const { call, list } = restCalls('transactions', 'Sale', QUIET);

interface CurrentDateAnswer {
  businessDate?: string;
  data?: { businessDate?: string };
}

export const currencyService = {
  getPaymentTypes: () => list<PaymentType>('get', 'definitions/payment-types'),
  getCurrencies: () => list<Currency>('get', 'definitions/currencies'),
  /** The business day as "YYYY-MM-DD"; null when none is known. */
  getCurrentDate: async (): Promise<string | null> => {
    const { data } = await call<CurrentDateAnswer | null>('get', 'work-period/current-date');
    return (data?.data ?? data)?.businessDate?.slice(0, 10) || null;
  },
  getDefaultCurrency: (currencies: Currency[]): Currency | null =>
    currencies.find((currency) => currency.isDefault) ?? currencies[0] ?? null,
};
