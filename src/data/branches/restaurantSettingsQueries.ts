/*
 * Reads a given branch's restaurant settings and its full lists of payment types, currencies and
 * VAT rates. The three lists come from one builder and differ only in key, path and failure text.
 * None of the queries runs without a branch id.
 */
import { toList } from '@/core/http/toList';
import { createQuery } from '../createQuery';
import type { Currency, PaymentType } from '../payments/paymentTypes';
import { queryKeys } from '../queryKeys';
import { forBranch, QUIET, restCalls } from '../restCalls';
import type { Vat } from '../vats/vatTypes';
import type { BranchSettingsResponse } from './branchSettingsTypes';

const { call } = restCalls('backoffice', 'Restaurant', QUIET);

export const useRestaurantSettingsQuery = createQuery({
  key: queryKeys.restaurantSettings,
  read: (branchId?: string) =>
    call<BranchSettingsResponse | null>('get', 'branches/settings', undefined, forBranch(branchId)),
  // Both an empty reply and one without settings become `null`.
  pick: (response) => response?.settings ?? null,
  when: Boolean,
  failureText: 'Restaurant ayarlari yuklenemedi',
});

/**
 * The builder is a function declaration further down, so it can already be called while the module
 * loads.
 */
export const useAllPaymentTypesQuery = definitionsQuery<PaymentType>(
  queryKeys.allPaymentTypes,
  'payment-types?StatusType=All&PageNumber=1&PageSize=100',
  'Odeme turleri yuklenemedi',
);

export const useAllCurrenciesQuery = definitionsQuery<Currency>(
  queryKeys.allCurrencies,
  'currencies?StatusType=All&PageNumber=1&PageSize=100',
  'Para birimleri yuklenemedi',
);

/**
 * This endpoint names its paging parameters differently and gets no status filter, so the query
 * text of the other two does not fit here.
 */
export const useAllVatsQuery = definitionsQuery<Vat>(
  queryKeys.allVats,
  'vats?PaginationQuery.PageNumber=1&PaginationQuery.PageSize=100',
  'KDV sablonlari yuklenemedi',
);

/** These lists include the passive definitions. */
function definitionsQuery<Item>(key: (branchId?: string) => string[], path: string, failureText: string) {
  // The path is completed with the `definitions/` prefix, and the branch goes into the options. As
  // the id is part of the key, each branch keeps its own list.
  return createQuery({
    key,
    read: (branchId?: string) =>
      call('get', `definitions/${path}`, undefined, { ...forBranch(branchId), readsAll: true }),
    // `Item` only types the rows; their fields are not checked at run time.
    pick: (response) => toList<Item>(response),
    when: Boolean,
    failureText,
  });
}
