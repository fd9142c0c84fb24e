/*
 * Provides the hooks that create, update, delete and bulk-load customers, and those that post
 * entries to a customer's account. The customer hooks take an optional branch id as a hook
 * argument, which goes both into the call options and into the key of the list to invalidate. The
 * account hooks come from `accountMutation` and take no branch id.
 */
import { createMutation } from '../createMutation';
import { queryKeys } from '../queryKeys';
import { type CallOptions, forGivenBranch, logged, restCalls, uri } from '../restCalls';
import type { Customer } from './customerTypes';

const { call } = restCalls('backoffice', 'Customer');

type NewCustomer = Omit<Customer, 'id'>;

/** Only the branch's list: searches and accounts refetch on every mount. */
const refreshes = (_written: unknown, branchId?: string) => [queryKeys.customers(branchId)];

export const useCreateCustomerMutation = createMutation({
  // `customer` comes from `mutate`, but `branchId` from the hook call. `createMutation` hands the
  // same pair to `refreshes`.
  write: (customer: NewCustomer, branchId?: string) =>
    call(
      'post',
      'customers',
      customer,
      logged('Musteri olusturuldu', 'Musteri olusturma basarisiz', forGivenBranch(branchId)),
    ),
  refreshes,
  failureText: 'Musteri olusturulamadi',
});

export const useUpdateCustomerMutation = createMutation({
  // The customer's id travels in the body, as the path does not name a customer.
  write: (customer: Customer, branchId?: string) =>
    call(
      'put',
      'customers',
      customer,
      logged('Musteri guncellendi', 'Musteri guncelleme basarisiz', forGivenBranch(branchId)),
    ),
  refreshes,
  failureText: 'Musteri guncellenemedi',
});

export const useDeleteCustomerMutation = createMutation({
  write: (customerId: string, branchId?: string) =>
    call(
      'delete',
      uri`customers/${customerId}`,
      undefined,
      logged('Musteri silindi', 'Musteri silme basarisiz', forGivenBranch(branchId)),
    ),
  refreshes,
  failureText: 'Musteri silinemedi',
});

export const useBulkCreateCustomersMutation = createMutation({
  // The array goes out as one request, wrapped in an object, so the hook succeeds or fails for the
  // batch as a whole.
  write: (customers: NewCustomer[], branchId?: string) =>
    call(
      'post',
      'customers/bulk',
      { customers },
      logged('Toplu cari yukleme basarili', 'Toplu cari yukleme basarisiz', forGivenBranch(branchId)),
    ),
  refreshes,
  failureText: 'Toplu cari oluşturulamadı',
});

/** All members except `customerId` are sent as the request body. */
interface AccountEntry {
  customerId: string;
  /**
   * Lets each kind of entry send its own members. The compiler therefore does not check their
   * names.
   */
  [member: string]: unknown;
}

/**
 * Builds one hook per kind of entry, where `kind` is the last path segment: customer c1 with
 * `receivables` posts to customers/c1/accounts/receivables. The texts are fixed when the hook is
 * created, while the customer id for the log is added on each call.
 */
const accountMutation = (kind: string, failureText: string, texts: CallOptions) =>
  createMutation({
    write: ({ customerId, ...entry }: AccountEntry) =>
      call('post', uri`customers/${customerId}/accounts/${kind}`, entry, {
        ...texts,
        logData: { customerId },
      }),
    refreshes: [queryKeys.customers()],
    failureText,
  });

export const useCreateReceivableMutation = accountMutation(
  'receivables',
  'Alacak olusturulamadi',
  logged('Alacak olusturuldu', 'Alacak olusturma basarisiz'),
);

export const useCreateBorrowingMutation = accountMutation(
  'borrowings',
  'Borc olusturulamadi',
  logged('Borc olusturuldu', 'Borc olusturma basarisiz'),
);

export const useMakePaymentMutation = accountMutation(
  'make-payment',
  'Odeme yapilamadi',
  logged('Odeme yapildi', 'Odeme yapma basarisiz'),
);

/**
 * A write, despite the `Get` in its name: it posts an entry, and its texts speak of a payment
 * received.
 */
export const useGetPaymentMutation = accountMutation(
  'get-payment',
  'Odeme alinamadi',
  logged('Odeme alindi', 'Odeme alma basarisiz'),
);
