/*
 * Defines the shape of the Kiraz settings and the values they start from. The address and company
 * key come from the build settings, read once when the module loads, and the API address is
 * derived there from the plain one. The loyalty settings form a nested group with defaults of its
 * own.
 */
import { buildSettings } from '@/core/config/buildSettings';

/** The name in Kiraz's integration record, matches and tickets. */
export const KIRAZ_COMPANY = 'KirazSoft';

export interface KirazSettings {
  isEnable: boolean;
  automaticallyAcceptOrder: boolean;
  tableOrderAutomaticallyAcceptOrder: boolean;
  isSoundNotificationEnable: boolean;
  isWaiterCallModuleActive: boolean;
  /** Table orders are polled too. */
  isTableOrderModuleActive: boolean;
  /** A matched line takes the menu's price instead of Kiraz's. */
  useZuvORIPrices: boolean;
  checkOrderTimeInSeconds: number;
  /** Ends with "/". */
  baseAddress: string;
  /**
   * By default the build's address as it stands, without the API path that `baseAddress` gets.
   */
  hubUrl: string;
  /** The POS company key. */
  appKey: string;
  pcName: string;
  userName: string;
  menuItems: string;
  playSound: boolean;
  kirazRestaurants: KirazRestaurantEntry[];
  loyalty: KirazLoyaltySettings;
}

export interface KirazRestaurantEntry {
  /** Sent as `restaurantAppKey`. */
  restaurantKey: string;
  restaurantName: string;
}

export const DEFAULT_KIRAZ_LOYALTY_SETTINGS = {
  isEnable: false,
  apiAddress: '',
  /** Sent as `restaurantAppKey`. */
  restaurantApiKey: '',
  posCompanyKey: '',
  branchId: '',
  sendAllTicketsToKiraz: false,
  isGiftListButtonActive: false,
  showCustomerDetailWindowWhenPayWithBudget: false,
  sendTicketTimeIntervalInSeconds: 30,
  kirazPaymentDetailName: 'KirazPuan',
  isLogRequestEnable: false,
  canQueryCustomerWithPhoneNumber: false,
};

/**
 * Follows the defaults, so a member added there is required in each `KirazLoyaltySettings` too.
 */
export type KirazLoyaltySettings = typeof DEFAULT_KIRAZ_LOYALTY_SETTINGS;

const { kirazAddress, kirazCompanyKey } = buildSettings;

/**
 * Trailing slashes are replaced, not added to: a host ending in "//" gives one ending in
 * "/api/v1/". Without an address `baseAddress` stays empty instead of becoming a bare path.
 */
export const DEFAULT_KIRAZ_SETTINGS: KirazSettings = {
  isEnable: false,
  automaticallyAcceptOrder: false,
  tableOrderAutomaticallyAcceptOrder: false,
  isSoundNotificationEnable: false,
  isWaiterCallModuleActive: false,
  isTableOrderModuleActive: false,
  useZuvORIPrices: false,
  checkOrderTimeInSeconds: 15,
  baseAddress: kirazAddress ? kirazAddress.replace(/\/*$/, '/api/v1/') : '',
  hubUrl: kirazAddress,
  appKey: kirazCompanyKey,
  pcName: '',
  userName: '',
  menuItems: '',
  playSound: false,
  kirazRestaurants: [],
  loyalty: { ...DEFAULT_KIRAZ_LOYALTY_SETTINGS },
};
