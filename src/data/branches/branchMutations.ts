/*
 * Builds the hooks that save a branch, its settings and its restaurant settings. Each sends a PUT
 * to the back office and then marks as outdated the cached queries that the change can affect.
 * That list is the delicate part: a query left out keeps showing its old data.
 */
import { type Branch, useBTMStore } from '@/core/session/btmStore';
import { createMutation } from '../createMutation';
import { queryKeys } from '../queryKeys';
import { forBranch, forGivenBranch, logged, restCalls } from '../restCalls';
import type { RestaurantSettingsRecord } from './branchSettingsTypes';

const { call } = restCalls('backoffice', 'Branch');
/**
 * The same API under another label, used only for the restaurant settings below.
 */
const restaurant = restCalls('backoffice', 'Restaurant');

export const useUpdateBranchMutation = createMutation({
  write: (branch: Branch) =>
    call('put', 'branches', branch, logged('Sube guncellendi', 'Sube guncelleme basarisiz')),
  // It may have been switched to the master branch's departments.
  refreshes: [['branches'], queryKeys.departments(), ['departmentSettingsDepartments']],
  // The session has its own list, from which the user chooses a branch.
  afterwards: () => void useBTMStore.getState().fetchBranches(),
  failureText: 'Sube guncellenemedi',
});

export const useUpdateBranchSettingsMutation = createMutation({
  // The branch id is given to the hook and the settings to `mutate`; both arrive here, and in
  // `refreshes` too.
  write: (settings: RestaurantSettingsRecord, branchId?: string) =>
    call(
      'put',
      'branches/settings',
      settings,
      logged('Sube ayarlari guncellendi', 'Sube ayarlari guncelleme basarisiz', forGivenBranch(branchId)),
    ),
  // The settings are refreshed under the given id, but the selling configuration without one,
  // which covers every branch's cached copy.
  refreshes: (_settings, branchId) => [queryKeys.branchSettings(branchId), queryKeys.branchConfig()],
  failureText: 'Ayarlar guncellenemedi',
});

export const useUpdateRestaurantSettingsMutation = createMutation({
  write: (settings: RestaurantSettingsRecord, branchId?: string) =>
    restaurant.call(
      'put',
      'branches/settings',
      settings,
      logged(
        'Restaurant ayarlari guncellendi',
        'Restaurant ayarlari guncelleme basarisiz',
        forBranch(branchId),
      ),
    ),
  // Keys with an id touch only that branch, keys without one touch all. Saving for b2 outdates the
  // `allVats` entry of b2 alone, but the `paymentTypes` entries of both b1 and b2.
  refreshes: (_settings, branchId) => [
    queryKeys.restaurantSettings(branchId),
    queryKeys.paymentTypes(),
    queryKeys.currencies(),
    queryKeys.allPaymentTypes(branchId),
    queryKeys.allCurrencies(branchId),
    queryKeys.allVats(branchId),
    queryKeys.branchSettings(),
    queryKeys.branchConfig(),
  ],
  failureText: 'Ayarlar guncellenemedi',
});
