import { forBranch, QUIET, restCalls } from '../restCalls';
import type { TableViewConfig } from '../tables/tableViewTypes';
import type { BranchSettingsAnswer } from './branchSettingsTypes';

const { call, done } = restCalls('backoffice', 'Settings', {
  failureText: 'Masa görünüm ayarları güncelleme hatası',
});

/** Saves how the table plan looks. The settings are only written whole, so they are read first. */
export async function updateTableSettings(
  tableSettings: TableViewConfig,
  branchId: string,
): Promise<boolean> {
  const options = { ...forBranch(branchId), logData: { branchId } };
  const stored = await call<BranchSettingsAnswer | null>('get', 'branches/settings', undefined, {
    ...QUIET,
    ...options,
  });
  const settings = stored.data?.settings;
  if (!settings) return false;

  const { usedPaymentTypes, usedParameters, usedCurrencies, usedVats, generalSettings } = settings;
  return done(
    'put',
    'branches/settings',
    {
      usedPaymentTypes,
      cloneUsedPaymentTypes: usedPaymentTypes,
      usedParameters,
      usedCurrencies,
      usedVats,
      generalSettings: { ...generalSettings, tableSettings: JSON.stringify(tableSettings) },
    },
    options,
  );
}
