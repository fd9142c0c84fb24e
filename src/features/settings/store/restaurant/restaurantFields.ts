/*
 * Defines the starting state of the restaurant settings page and derives its types from those
 * values. The store spreads the fields into its state and writes the same object back on a reset,
 * so the values here are both the first and the cleared state. Lists and nullable fields carry
 * assertions because the types come from the values themselves.
 */
import type { Terminal } from '@/core/session/btmStore';
import type { GeneralSettings, UsedCurrency, UsedPaymentType, UsedVat } from '@/core/types/branchSettings';
import type { AutomaticOperation, AutomaticReport, SoundEntry } from '@/data/branches/branchSettingsTypes';
import type { Currency, PaymentType } from '@/data/payments/paymentTypes';
import type { Vat } from '@/data/vats/vatTypes';

/** An entry of the built-in table of notification sounds. */
export type SoundChoice = Pick<SoundEntry, 'name' | 'url'>;

/**
 * Tab positions as held in restSettActiveTabIndex, whose starting value 0 is the general tab.
 */
export const TAB = { general: 0, payments: 1, currencies: 2, vats: 3, terminals: 4, automatic: 5 } as const;

/**
 * With satisfies the object is checked against GeneralSettings but keeps its own inferred type, in
 * which the members given here are known to be present.
 */
export const DEFAULT_GENERAL_SETTINGS = {
  restaurantName: '',
  openingTime: '08:00',
  closingTime: '23:00',
  notificationSound: '',
  socketAddress: '',
  generalTableColor: '#27ae60',
  lockedTableColor: '#e74c3c',
  timeoutTableColor: '#f39c12',
  tableColorChangingTime: 30,
  postponeStartOfDayToTomorrow: false,
  initialTicketNumber: 1000,
  initialDailyTicketNumber: 1,
  discountRateEnabled: true,
  discountAmountEnabled: true,
  discountAutoRoundEnabled: true,
} satisfies GeneralSettings;

export const DEFAULT_TIME_ZONE = 'Europe/Istanbul';

/**
 * Builds an operation that is switched off and has no times yet. The type is passed in because the
 * start and the end of the day share this shape and differ only in it.
 */
const inactiveOperation = (type: AutomaticOperation['type']): AutomaticOperation => ({
  type,
  isActive: false,
  startTime: '',
  endTime: '',
  timeZoneId: DEFAULT_TIME_ZONE,
});

/**
 * A field added here becomes part of the state, the reset and the RestaurantFields type at once.
 * Without its assertion, a field starting as null would be typed as null alone and could not take
 * a value later.
 */
export const RESTAURANT_FIELDS = {
  restSettActiveTabIndex: 0,
  /** Also holds the members that the page does not edit; they go back to the server unchanged. */
  restSettGeneralSettings: DEFAULT_GENERAL_SETTINGS as GeneralSettings,
  restSettEmptyError: {
    restaurantName: false,
    dayStart: false,
    dayFinish: false,
    socketAddress: false,
    changeTableColorTime: false,
    initialTicketNumber: false,
    initialDailyTicketNumber: false,
    automaticStart: false,
    automaticEnd: false,
  },
  restSettUsedPaymentTypes: [] as UsedPaymentType[],
  /** The sort dialog's working copy. */
  restSettCloneUsedPaymentTypes: [] as UsedPaymentType[],
  restSettUsedCurrencies: [] as UsedCurrency[],
  restSettUsedVats: [] as UsedVat[],
  // In these three lists `isActive` means that the branch uses the entry.
  restSettAllPaymentTypes: [] as PaymentType[],
  restSettAllCurrencies: [] as Currency[],
  restSettAllVatTemplates: [] as Vat[],
  restSettTerminals: [] as Terminal[],
  restSettSelectedSoundUrl: null as SoundChoice | null,
  restSettSoundList: [] as SoundEntry[],
  restSettAutomaticReport: { isEnabled: false, mails: [], mailTypes: [] } as AutomaticReport,
  restSettAutomaticStartDay: inactiveOperation('AutomaticStartDay'),
  restSettAutomaticEndDay: inactiveOperation('AutomaticEndDay'),
  restSettSortPaymentModalVisible: false,
  restSettAddTerminalModalVisible: false,
  /** This device's terminal, while it is still in use. */
  restSettSavedTerminalId: null as string | null,
  restSettAddTerminalForm: {
    terminalName: '',
    useInIntegration: false,
    useInPackage: false,
    isMain: false,
    terminalNameError: false,
  },
};

/**
 * Taken from the values, so the store's setters and seed types follow a change to the fields
 * above.
 */
export type RestaurantFields = typeof RESTAURANT_FIELDS;
export type RestaurantEmptyError = RestaurantFields['restSettEmptyError'];
export type AddTerminalForm = RestaurantFields['restSettAddTerminalForm'];
