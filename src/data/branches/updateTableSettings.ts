import { invalidateBranchConfig, invalidateBranchSettings } from '../invalidations';
import { forBranch, QUIET, restCalls } from '../restCalls';
import type { TableViewConfig } from '../tables/tableViewTypes';
import type { BranchSettingsResponse } from './branchSettingsTypes';

const { call, done } = restCalls('backoffice', 'Settings', {
  failureText: 'Masa görünüm ayarları güncelleme hatası',
});

/** The endpoint replaces all settings, so the current ones are read first. */
export async function updateTableSettings(
  tableSettings: TableViewConfig,
  branchId: string,
): Promise<boolean> {
  const options = { ...forBranch(branchId), logData: { branchId } };
  const stored = await call<BranchSettingsResponse | null>('get', 'branches/settings', undefined, {
    ...QUIET,
    ...options,
  });
  const settings = stored.data?.settings;
  if (!settings) return false;

  const { usedPaymentTypes, generalSettings } = settings;
  const isSaved = await done(
    'put',
    'branches/settings',
    {
      ...settings,
      cloneUsedPaymentTypes: usedPaymentTypes,
      generalSettings: { ...generalSettings, tableSettings: JSON.stringify(tableSettings) },
    },
    options,
  );
  if (isSaved) {
    // The next sale copies the cached settings to the store, which would bring back the previous layout.
    invalidateBranchConfig();
    invalidateBranchSettings();
  }
  return isSaved;
}
