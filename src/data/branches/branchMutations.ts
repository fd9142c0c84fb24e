import type { Branch } from '@/core/session/btmStore';
import { createMutation } from '../createMutation';
import { queryKeys } from '../queryKeys';
import { forGivenBranch, logged, restCalls } from '../restCalls';
import type { RestaurantSettingsRecord } from './branchSettingsTypes';

const { call } = restCalls('backoffice', 'Branch');

export const useUpdateBranchMutation = createMutation({
  write: (branch: Branch) =>
    call('put', 'branches', branch, logged('Sube guncellendi', 'Sube guncelleme basarisiz')),
  refreshes: [['branches']],
  failureText: 'Sube guncellenemedi',
});

export const useUpdateBranchSettingsMutation = createMutation({
  write: (settings: RestaurantSettingsRecord, branchId?: string) =>
    call(
      'put',
      'branches/settings',
      settings,
      logged('Sube ayarlari guncellendi', 'Sube ayarlari guncelleme basarisiz', forGivenBranch(branchId)),
    ),
  refreshes: (_settings, branchId) => [queryKeys.branchSettings(branchId), queryKeys.branchConfig()],
  failureText: 'Ayarlar guncellenemedi',
});
