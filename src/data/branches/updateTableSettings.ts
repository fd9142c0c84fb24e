import { isRecord, parseJson } from '@/core/utils/json';
import { mergeEdits } from '@/core/utils/mergeEdits';
import { invalidateBranchConfig, invalidateBranchSettings } from '../invalidations';
import { forBranch, QUIET, restCalls } from '../restCalls';
import type { TableViewConfig } from '../tables/tableViewTypes';
import type { BranchSettingsResponse } from './branchSettingsTypes';

const { call, done } = restCalls('backoffice', 'Settings', {
  failureText: 'Masa görünüm ayarları güncelleme hatası',
});

export const updateTableSettings = async (tableSettings: TableViewConfig, branchId: string) =>
  Boolean(await mergeTableSettings(tableSettings, branchId));

/**
 * The endpoint replaces all settings, so the current ones are read first. `knownText` is the stored text that the
 * configuration was edited from: what another till has changed since is kept. Returns what was saved.
 */
export async function mergeTableSettings(
  edited: TableViewConfig,
  branchId: string,
  knownText?: string,
): Promise<TableViewConfig | null> {
  const options = { ...forBranch(branchId), logData: { branchId } };
  const stored = await call<BranchSettingsResponse | null>('get', 'branches/settings', undefined, {
    ...QUIET,
    ...options,
  });
  const settings = stored.data?.settings;
  if (!settings) return null;

  const { usedPaymentTypes, generalSettings } = settings;
  const [known, current] = [knownText, generalSettings?.tableSettings].map(parseJson);
  const tableSettings =
    isRecord(known) && isRecord(current)
      ? (mergeEdits<unknown>(known, edited, current) as TableViewConfig)
      : edited;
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
    // The till copies the cached settings to its store, which would bring back the previous layout.
    invalidateBranchConfig();
    invalidateBranchSettings();
  }
  return isSaved ? tableSettings : null;
}
