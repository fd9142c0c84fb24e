import type { GeneralSettings, UsedCurrency, UsedPaymentType, UsedVat } from '@/core/types/branchSettings';

export interface RestaurantSettingsRecord {
  generalSettings?: GeneralSettings;
  usedPaymentTypes?: UsedPaymentType[];
  usedCurrencies?: UsedCurrency[];
  usedVats?: UsedVat[];
  usedParameters?: unknown[];
  automaticReport?: AutomaticReport;
  automaticOperations?: AutomaticOperation[];
}

/** The end-of-day report mail. */
export interface AutomaticReport {
  isEnabled: boolean;
  mails: string[];
  mailTypes: (
    | 'EndofDayReport'
    | 'ProductSalesReport'
    | 'CashReport'
    | 'DepartmentReport'
    | 'PersonelReport'
    | 'GiftReturnReport'
  )[];
}

export interface AutomaticOperation {
  type: 'AutomaticStartDay' | 'AutomaticEndDay';
  isActive: boolean;
  /** "08:00" for a start of day, otherwise empty. */
  startTime: string;
  /** "23:00" for an end of day, otherwise empty. */
  endTime: string;
  timeZoneId: string;
}

/** An entry of the JSON list in `notificationSound`. The one named "General" holds the chosen sound. */
export interface SoundEntry {
  name: string;
  url: string;
  key: number;
}

export interface BranchSettingsResponse {
  branchId?: string;
  settings?: RestaurantSettingsRecord;
}
