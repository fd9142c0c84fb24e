/*
 * Reads branch settings from two sources: the back office for editing and the transactions API for
 * selling. Both queries wait for a branch id and stay fresh for an hour, but they are cached under
 * separate keys.
 */
import { ONE_HOUR } from '@/core/query/queryClient';
import { toBranchSettings } from '@/core/session/configStore';
import { createQuery } from '../createQuery';
import { queryKeys } from '../queryKeys';
import { forBranch, QUIET, restCalls } from '../restCalls';
import type { BranchSettingsResponse } from './branchSettingsTypes';

const backoffice = restCalls('backoffice', 'Settings');
const transactions = restCalls('transactions', 'Settings', QUIET);

/** The editable back-office record. */
export const useBranchSettingsQuery = createQuery({
  key: queryKeys.branchSettings,
  read: (branchId?: string) =>
    backoffice.call<BranchSettingsResponse>('get', 'branches/settings', undefined, forBranch(branchId)),
  when: Boolean,
  staleTime: ONE_HOUR,
  failureText: 'Sube ayarlari yuklenemedi',
});

/** The settings used for selling. */
export const useBranchConfigQuery = createQuery({
  key: queryKeys.branchConfig,
  // The id serves only the key and the `when` check and is not sent with the request. The response
  // type is taken from the converter's own parameter, so the two cannot drift apart.
  read: (_branchId?: string) =>
    transactions.call<Parameters<typeof toBranchSettings>[0]>('get', 'definitions/branch-settings'),
  pick: toBranchSettings,
  when: Boolean,
  staleTime: ONE_HOUR,
  failureText: 'Şube ayarları alınamadı',
});
