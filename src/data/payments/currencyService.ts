import { findList, toList } from '@/core/http/toList';
import { QUIET, restCalls } from '../restCalls';
import type { Currency, PaymentType } from './paymentTypes';

const { call } = restCalls('transactions', 'Sale', QUIET);

interface CurrentDateAnswer {
  businessDate?: string;
  data?: { businessDate?: string };
}

export const currencyService = {
  getPaymentTypes: async (): Promise<PaymentType[]> => toList((await readPaymentTypes()).data),
  getCurrencies: async (): Promise<Currency[]> => toList((await readCurrencies()).data),
  /** The business day as "YYYY-MM-DD"; null when none is known. */
  getCurrentDate: async (): Promise<string | null> => {
    const { data } = await call<CurrentDateAnswer | null>('get', 'work-period/current-date', undefined, {
      failureText: 'Güncel tarih getirme hatası',
    });
    return (data?.data ?? data)?.businessDate?.slice(0, 10) || null;
  },
  getDefaultCurrency: (currencies: Currency[]): Currency | null =>
    currencies.find((currency) => currency.isDefault) ?? currencies[0] ?? null,
};

/** Both with the whole outcome, for callers that must tell "failed" from "none". */
export const readPaymentTypes = () => readDefinitions('payment-types');
export const readCurrencies = () => readDefinitions('currencies');

const readDefinitions = (kind: string) =>
  call('get', `definitions/${kind}`, undefined, { expects: findList });
