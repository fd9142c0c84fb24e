/*
 * Reads a branch's customers, searches them, and loads the account entries of one customer.
 * Responses pass through `toList` before they are cached, and the hooks stay disabled until a
 * branch id is given.
 */
import { toList } from '@/core/http/toList';
import { createQuery } from '../createQuery';
import { queryKeys } from '../queryKeys';
import { forBranch, restCalls, uri } from '../restCalls';
import type { Customer } from './customerTypes';

const { call } = restCalls('backoffice', 'Customer');

/** Includes inactive customers. */
export const useCustomersQuery = createQuery({
  key: queryKeys.customers,
  read: (branchId?: string) => call('get', 'customers?StatusType=All', undefined, forBranch(branchId)),
  pick: toList<Customer>,
  when: Boolean,
  failureText: 'Musteriler yuklenemedi',
});

export const useSearchCustomersQuery = createQuery({
  key: queryKeys.customerSearch,
  read: (searchText = '', branchId?: string) =>
    call('get', uri`customers/search?searchText=${searchText}`, undefined, forBranch(branchId)),
  pick: toList<Customer>,
  // The text is not trimmed, so spaces count: "a" sends nothing, "ay" does.
  when: (searchText = '', branchId?: string) => Boolean(branchId) && searchText.length >= 2,
  failureText: 'Musteri aranamadi',
});

export const useCustomerAccountsQuery = createQuery({
  key: queryKeys.customerAccounts,
  read: (customerId = '', branchId?: string) =>
    call('get', uri`customers/${customerId}/accounts`, undefined, forBranch(branchId)),
  pick: toList<unknown>,
  // Guards the hook only. `fetch` and `read` do not check `when`, so their callers must supply
  // both ids.
  when: (customerId, branchId) => Boolean(customerId && branchId),
  failureText: 'Musteri hesaplari yuklenemedi',
});
