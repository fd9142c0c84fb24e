import { ONE_HOUR } from '../../core/query/queryClient';
import { createQuery } from '../createQuery';
import { queryKeys } from '../queryKeys';
import { currencyService } from './currencyService';

export const usePaymentTypesQuery = createQuery({
  key: queryKeys.paymentTypes,
  ofBranch: true,
  read: currencyService.getPaymentTypes,
  staleTime: ONE_HOUR,
  emptyIsStale: true,
});

export const useCurrenciesQuery = createQuery({
  key: queryKeys.currencies,
  ofBranch: true,
  read: currencyService.getCurrencies,
  staleTime: ONE_HOUR,
  emptyIsStale: true,
});
