import { toList } from '@/core/http/toList';
import { createQuery } from '../createQuery';
import type { Customer } from '../customers/customerTypes';
import { queryKeys } from '../queryKeys';
import { forBranch, QUIET, restCalls, uri } from '../restCalls';
import type { CustomerAccountTransaction } from './caseTypes';

const backoffice = restCalls('backoffice', 'Case', QUIET);
const transactions = restCalls('transactions', 'Case', QUIET);

const MOVEMENTS_FAILED = 'Musteri hesap hareketleri yuklenemedi';

export const useCaseSearchCustomersQuery = createQuery({
  key: queryKeys.caseCustomerSearch,
  read: (searchText?: string, branchId?: string) =>
    backoffice.call(
      'get',
      uri`customers/search?searchText=${searchText ?? ''}`,
      undefined,
      forBranch(branchId),
    ),
  pick: (response) => toList<Customer>(response),
  when: (searchText?: string, branchId?: string) => Boolean(branchId) && (searchText?.length ?? 0) >= 2,
  failureText: 'Musteriler aranamadi',
});

/** With `enabled` false it runs only through `refetch`. */
export const useCaseCustomerTransactionsQuery = createQuery({
  key: (customerId?: string, _enabled?: boolean) => queryKeys.caseCustomerTransactions(customerId),
  read: async (customerId?: string, _enabled?: boolean) =>
    customerId
      ? transactions.call('get', uri`case/transactions/customer/${customerId}`)
      : { success: false as const, status: 0, error: MOVEMENTS_FAILED },
  pick: (response) => toList<CustomerAccountTransaction>(response),
  when: (customerId?: string, enabled?: boolean) => enabled !== false && Boolean(customerId),
  failureText: MOVEMENTS_FAILED,
});
