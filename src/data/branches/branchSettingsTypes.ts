import type { GeneralSettings, UsedCurrency, UsedPaymentType, UsedVat } from '@/core/types/branchSettings';

/** What the back office keeps of a branch's settings. */
export interface RestaurantSettingsRecord {
  generalSettings?: GeneralSettings;
  usedPaymentTypes?: UsedPaymentType[];
  usedCurrencies?: UsedCurrency[];
  usedVats?: UsedVat[];
  usedParameters?: unknown[];
}

export interface BranchSettingsAnswer {
  branchId?: string;
  settings?: RestaurantSettingsRecord;
}
