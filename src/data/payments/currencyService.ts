/*
 * Reads the payment types, the currencies and the current business date. The service's two list
 * methods unwrap the results of the exported readers, which differ only in the last part of their
 * path.
 */
import { findList, toList } from '@/core/http/toList';
import { QUIET, restCalls } from '../restCalls';
import type { Currency, PaymentType } from './paymentTypes';

const { call } = restCalls('transactions', 'Sale', QUIET);

interface CurrentDateResponse {
  businessDate?: string;
  data?: { businessDate?: string };
}

export const currencyService = {
  getPaymentTypes: async (): Promise<PaymentType[]> => toList((await readPaymentTypes()).data),
  getCurrencies: async (): Promise<Currency[]> => toList((await readCurrencies()).data),
  /** The business day as "YYYY-MM-DD", or null if unknown. */
  getCurrentDate: async (): Promise<string | null> => {
    const { data } = await call<CurrentDateResponse | null>('get', 'work-period/current-date', undefined, {
      failureText: 'Güncel tarih getirme hatası',
    });
    // The date may be at the top level or inside `data`, which goes first. "2024-05-01T00:00:00"
    // is cut to "2024-05-01".
    return (data?.data ?? data)?.businessDate?.slice(0, 10) || null;
  },
  // Without a marked default the first currency listed is taken, so null means that the list is
  // empty.
  getDefaultCurrency: (currencies: Currency[]): Currency | null =>
    currencies.find((currency) => currency.isDefault) ?? currencies[0] ?? null,
};

/** These two return the full result, so callers can distinguish a failure from an empty list. */
export const readPaymentTypes = () => readDefinitions('payment-types');
export const readCurrencies = () => readDefinitions('currencies');

const readDefinitions = (kind: string) =>
  call('get', `definitions/${kind}`, undefined, { expects: findList });
