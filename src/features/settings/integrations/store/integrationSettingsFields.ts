/*
 * Defines the state of the integrations page and its dialogs, and derives the store's types from
 * it. A factory builds the complete set of fields, and it serves the initial state, the reset of a
 * single field and the reset at the end of a session. Shared defaults are cloned on the way in, so
 * that edits in a form cannot leak into them. A field added to the factory is picked up by the
 * types and the resets without further work.
 */
import { buildSettings } from '@/core/config/buildSettings';
import type { StoreSet } from '@/core/store/createZopStore';
import { deepClone } from '@/core/utils/objects';
import type { IntegrationRecord } from '@/data/integrations/integrationTypes';
import type { ZopCOSTSettings } from '@/data/integrations/providers/zopcostService';
import type { KitchenFlowStep } from '@/data/kitchen/kitchenTypes';
import { DEFAULT_BEKO_SETTINGS } from '@/features/payment/beko/bekoModel';
import { defaultPavoSettings } from '@/features/payment/terminal/model/pavoDefaults';
import type { PavoSettings } from '@/features/payment/terminal/pavoTypes';
import { DEFAULT_GETIR_SETTINGS } from '@/features/platforms/getir/getirSettings';
import { DEFAULT_KIRAZ_SETTINGS } from '@/features/platforms/kiraz/kirazSettings';
import { DEFAULT_MIGROS_YEMEK_SETTINGS } from '@/features/platforms/migros/migrosSettings';
import { defaultTrendyolSettings } from '@/features/platforms/trendyol/trendyolSettings';
import { DEFAULT_YEMEKSEPETI_SETTINGS } from '@/features/platforms/yemeksepeti/yemeksepetiSettings';

export interface TerminalChoice {
  id: string;
  name: string;
  isUsed: boolean;
  /**
   * Selecting by id rewrites this flag on the whole list, so with unique ids at most one terminal
   * has it.
   */
  isSelected: boolean;
}

/**
 * The three members after the spread override the general device defaults, so they must stay below
 * it.
 */
const NEW_PAVO_DEVICE: PavoSettings = {
  ...defaultPavoSettings,
  IsWebEnable: true,
  ShowCreditCardMenu: false,
  CardReadTimeout: 60,
};

/**
 * The address starts from the build settings, the same fallback that `readZopcostForm` uses for an
 * empty stored address.
 */
const NEW_ZOPCOST_SETTINGS: ZopCOSTSettings = {
  isEnable: false,
  isLogEnable: false,
  apiAddress: buildSettings.zopcostApi,
  posCompanyKey: '',
  restaurantAppKey: '',
};

/**
 * Shared by the initial Beko state and the action that resets the log, so both agree on what a
 * closed log is.
 */
export const CLOSED_BEKO_LOG = { logModalVisible: false, logContent: '', logPath: '', logLoading: false };

/** `activeIndex` is the open tab. */
const TABBED = { loading: false, activeIndex: 0, formValid: true };

/**
 * The deep clone gives each form its own nested objects and lists. Without it, adding a cash
 * register in place could change `DEFAULT_BEKO_SETTINGS`, and a reset would bring the edited
 * values back.
 */
const form = <Settings>(settings: Settings) => ({ loading: false, settings: deepClone(settings) });

/**
 * Must remain a function: each call returns new containers, which is what makes a reset
 * independent of earlier edits. Dialogs combine `TABBED` and `form` where they have tabs as well
 * as settings; both set `loading` to false, so their order does not matter.
 */
export const createIntegrationSettingsFields = () => ({
  intSAllIntegrations: [] as IntegrationRecord[],
  intSLoading: false,
  /** Chooses the terminal of the kitchen screen or the order screen. */
  intSTerminalModal: {
    visible: false,
    terminals: [] as TerminalChoice[],
    currentTerminalName: '',
    selectedScreenType: null as 'KitchenScreen' | 'OrderScreen' | null,
  },
  intSModals: {
    iletmen: false,
    pavo: false,
    customerScreen: false,
    trendyol: false,
    getir: false,
    callerId: false,
    kitchenScreen: false,
    orderScreen: false,
    finedine: false,
    zopcost: false,
    yemeksepeti: false,
    beko: false,
    kiraz: false,
    trendyolMenuMatching: false,
    getirMenuMatching: false,
    yemeksepetiMenuMatching: false,
    migrosYemek: false,
    migrosYemekMenuMatching: false,
  },
  intSIletmenModal: { ...form({ isEnable: false, storeId: '' }), formTouched: false },
  intSPavoDevicesModal: {
    allPavoDevices: [] as PavoSettings[],
    selectedDevice: null as PavoSettings | null,
    settingsModalOpen: false,
    openMenuId: null as string | null,
  },
  intSPavoSettingsModal: {
    ...TABBED,
    allPavoDevices: [] as PavoSettings[],
    updatePavo: { ...NEW_PAVO_DEVICE },
  },
  intSCustomerScreenModal: form({ isEnable: false }),
  intSCallerIdModal: { ...form({ isEnable: false, webhookUrl: '', isLogEnable: false }), formTouched: false },
  intSKitchenScreenModal: form({
    isEnable: false,
    customFlowEnabled: false,
    customFlowSteps: [] as KitchenFlowStep[],
  }),
  intSOrderScreenModal: form({ isEnable: false }),
  intSFinedineModal: { ...form({ isEnable: false }), branchKey: '' },
  intSZopcostModal: { ...form(NEW_ZOPCOST_SETTINGS), sendingProducts: false },
  intSGetirModal: {
    ...TABBED,
    ...form(DEFAULT_GETIR_SETTINGS),
    settingsLoaded: false,
    /** By the restaurant's row. */
    loadingRestaurants: {} as Record<string, boolean>,
  },
  intSYemeksepetiModal: { ...TABBED, ...form(DEFAULT_YEMEKSEPETI_SETTINGS) },
  intSKirazModal: { ...TABBED, ...form(DEFAULT_KIRAZ_SETTINGS) },
  intSTrendyolModal: {
    ...TABBED,
    ...form(defaultTrendyolSettings),
    settingsLoaded: false,
    /** By the seller's row. */
    loadingStores: {} as Record<string, boolean>,
    showImportProgress: false,
    pendingOrders: [] as unknown[],
  },
  intSMigrosYemekModal: { ...TABBED, ...form(DEFAULT_MIGROS_YEMEK_SETTINGS), settingsLoaded: false },
  intSBekoModal: { ...form(DEFAULT_BEKO_SETTINGS), activeIndex: 0, ...CLOSED_BEKO_LOG },
});

export type IntegrationSettingsFields = ReturnType<typeof createIntegrationSettingsFields>;
/**
 * Only names listed in `intSModals` can be opened or closed, so a new dialog needs its flag there
 * first.
 */
export type IntegrationModalKey = keyof IntegrationSettingsFields['intSModals'];
/**
 * The action builders share this type, so their recipes are checked against the same fields.
 */
export type SetIntegrationSettings = StoreSet<IntegrationSettingsFields>;

/** An action that puts one field back to a fresh copy of its defaults. */
export const resetAction =
  (set: SetIntegrationSettings, label: string, field: keyof IntegrationSettingsFields) => () =>
    set({ [field]: createIntegrationSettingsFields()[field] }, false, `intSettings/${label}`);
