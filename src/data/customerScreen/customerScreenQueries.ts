/*
 * Reads the customer screen settings of one branch into the cache, using the key builder that the
 * mutations of this folder also use for invalidation. The hook stays disabled until it gets a
 * branch id.
 */
import { createQuery } from '../createQuery';
import { queryKeys } from '../queryKeys';
import { forBranch, restCalls } from '../restCalls';
import type { CustomerScreenSettings } from './customerScreenTypes';

const { call } = restCalls('backoffice', 'CustomerScreen');

export const useCustomerScreenSettingsQuery = createQuery({
  key: queryKeys.customerScreenSettings,
  read: (branchId?: string) =>
    call<CustomerScreenSettings | null>('get', 'branches/screen', undefined, forBranch(branchId)),
  when: Boolean,
  failureText: 'Musteri ekrani ayarlari yuklenemedi',
});
