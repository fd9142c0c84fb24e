/*
 * Holds the starting values and shapes of two independent pieces of Yemeksepeti state, the order
 * loop and the menu matching, with the constants they use. Nothing here changes state. Code
 * elsewhere copies or updates these objects, so what matters is which of them are shared.
 */
import type { SheetRow, YemeksepetiProductMatch } from '../matching/productMatchTypes';
import type { DeliveryHeroRestaurant, YemeksepetiSettings } from './yemeksepetiSettings';

/** The `orderStatus` of a Yemeksepeti order's ticket. */
export const TicketStatus = {
  New: 'New',
  Prepared: 'Prepared',
  OnDelivery: 'OnDelivery',
  Completed: 'Completed',
  Canceled: 'Canceled',
} as const;
/**
 * The type has the same name as the constant and is the union of its values, so a status added
 * above widens the type by itself.
 */
export type TicketStatus = (typeof TicketStatus)[keyof typeof TicketStatus];

export interface YemeksepetiState {
  isLoopEnable: boolean;
  running: boolean;
  isLogEnable: boolean;
  restaurantInfos: DeliveryHeroRestaurant[];
  settings: YemeksepetiSettings | null;
  middlewareUrl: string;
  pluginUrl: string;
  serviceStatus: boolean;
  /** The last order intake succeeded. */
  orderStatus: boolean;
  processedOrderIds: Set<string>;
}

/**
 * A call returns a fresh array and a fresh Set, so two states made here do not share processed
 * order ids.
 */
export const createYemeksepetiState = (): YemeksepetiState => ({
  isLoopEnable: false,
  running: false,
  isLogEnable: false,
  restaurantInfos: [],
  settings: null,
  middlewareUrl: '',
  pluginUrl: '',
  serviceStatus: false,
  orderStatus: false,
  processedOrderIds: new Set(),
});

/**
 * Built once when the module loads. Its array and Set are the same objects for all importers, so
 * changing them in place would change this starting value too.
 */
export const initialYemeksepetiState = createYemeksepetiState();

export interface MenuMatchingState {
  productMatches: YemeksepetiProductMatch[];
  originalExcelData: SheetRow[] | null;
  selectedProduct: string;
  /** The `integratorId` of the product being matched. */
  selectedIntegrator: string;
  hasChanges: boolean;
}

export const initialMenuMatchingState: MenuMatchingState = {
  productMatches: [],
  originalExcelData: null,
  selectedProduct: '',
  selectedIntegrator: '',
  hasChanges: false,
};

export const initialInitState = {
  isInitialized: false,
  initializationPromise: null as Promise<void> | null,
};

/** The columns that the platform's menu sheet must have. */
export const REQUIRED_EXCEL_HEADERS = [
  'pSw0Ef91d_Timestamp',
  'vA9jF0fj_Ticket',
  'Title_tr_TR',
  'Image_URL',
  'Price',
  'Remote_Code',
  'IsBundle',
  'Partner',
] as const;
