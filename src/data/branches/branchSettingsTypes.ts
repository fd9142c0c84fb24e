import type { GeneralSettings, UsedCurrency, UsedPaymentType, UsedVat } from '@/core/types/branchSettings';

export interface RestaurantSettingsRecord {
  generalSettings?: GeneralSettings;
  usedPaymentTypes?: UsedPaymentType[];
  usedCurrencies?: UsedCurrency[];
  usedVats?: UsedVat[];
  usedParameters?: unknown[];
}

export interface BranchSettingsResponse {
  branchId?: string;
  settings?: RestaurantSettingsRecord;
}
