import type { StoredGeneralSettings } from '../../core/session/configStore';

/** What the back office keeps of a branch's settings. */
export interface RestaurantSettingsRecord {
  generalSettings?: StoredGeneralSettings;
  usedPaymentTypes?: unknown[];
  usedCurrencies?: unknown[];
  usedVats?: unknown[];
  usedParameters?: unknown[];
}

export interface BranchSettingsAnswer {
  branchId?: string;
  settings?: RestaurantSettingsRecord;
}
