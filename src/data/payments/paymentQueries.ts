/*
 * Serves the payment types and the currencies as queries tied to the branch. Both turn the
 * response into a typed list with `toList`, go stale after an hour and fall back to an empty list.
 */
import { toList } from '@/core/http/toList';
import { ONE_HOUR } from '@/core/query/queryClient';
import { createQuery } from '../createQuery';
import { queryKeys } from '../queryKeys';
import { readCurrencies, readPaymentTypes } from './currencyService';
import type { Currency, PaymentType } from './paymentTypes';

export const usePaymentTypesQuery = createQuery({
  key: queryKeys.paymentTypes,
  ofBranch: true,
  read: readPaymentTypes,
  pick: (response) => toList<PaymentType>(response),
  staleTime: ONE_HOUR,
  fallback: [],
});

export const useCurrenciesQuery = createQuery({
  key: queryKeys.currencies,
  ofBranch: true,
  read: readCurrencies,
  pick: (response) => toList<Currency>(response),
  staleTime: ONE_HOUR,
  fallback: [],
});
