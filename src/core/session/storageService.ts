import { secureStore } from '../native/secureStore';
import { getStorageAdapter } from '../ports/storageAdapter';
import type { Branch, Terminal } from './btmStore';

/** The remembered login. It holds a password, so it never enters the ordinary storage. */
export interface LoginData {
  username: string;
  password: string;
  autoLogin: boolean;
  lastSelectedBranchId?: string;
}

/** The dates of the delivery order list; `dates` is its date control's own. */
export interface PackageRangeDates {
  startDate: string;
  finishDate: string;
  dates: unknown;
}

export interface PackageFilters {
  searchText: string;
  selectedFilters: unknown[];
  selectedCourierFilters: unknown[];
  selectedPeriod: string;
}

const LOGIN_DATA = 'login_data';

/** Preferences are a convenience: when one cannot be read or written, the application goes on without it. */
async function quietly<Value>(run: () => Promise<Value>, absent: Value): Promise<Value> {
  try {
    return await run();
  } catch {
    return absent;
  }
}

const isMissing = (stored: unknown) => stored === null || stored === undefined;
const isEmpty = (stored: unknown) => !stored;

function preference<Value>(key: string, absent: Value, isAbsent: (stored: unknown) => boolean = isMissing) {
  return {
    get: () =>
      quietly(async () => {
        const stored = await getStorageAdapter().getItem(key);
        return isAbsent(stored) ? absent : (stored as Value);
      }, absent),
    set: (value: NonNullable<Value>) =>
      quietly(async () => getStorageAdapter().setItem(key, value), undefined),
    clear: () => quietly(async () => getStorageAdapter().removeItem(key), undefined),
  };
}

const terminal = preference<Terminal | null>('selected_terminal', null);
const branch = preference<Branch | null>('selected_branch', null);
const module = preference<string | null>('selected_module', null);
const saleLayoutMode = preference('sale_layout_mode', 'sidebar', isEmpty);
const saleFullscreen = preference('sale_fullscreen', false, isEmpty);
const showProductImages = preference('show_product_images', false);
const numpadPinned = preference('numpad_pinned', false);
const packageDummyMode = preference('package_dummy_mode', false);
const packageRangeDates = preference<PackageRangeDates | null>('package_range_dates', null);
const packageFilters = preference<PackageFilters | null>('package_filters', null);
const adminLoginData = preference<unknown>('admin_login_data', null);
const adminLoginUser = preference<unknown>('admin_login_user', null);
const customerScreenTerminal = preference<unknown>('customer_screen_terminal', null);
const branchTutorialShown = preference('ravivoz_branch_tutorial_shown', false);
const deviceType = preference('device_type', 'web', isEmpty);
const bannerButton = (id: string | number) => preference<unknown>(`home_banner_btn_${id}`, null);

const getLoginData = () => quietly(async () => (await secureStore.get(LOGIN_DATA)) as LoginData | null, null);
const setLoginData = (loginData: LoginData) =>
  quietly(() => secureStore.set(LOGIN_DATA, loginData), undefined);
const clearLoginData = () => quietly(() => secureStore.remove(LOGIN_DATA), undefined);

async function updateLoginData(change: Partial<LoginData>): Promise<void> {
  const loginData = await getLoginData();
  if (loginData) await setLoginData({ ...loginData, ...change });
}

/** What this device remembers for its user. No operation ever fails. */
export const storageService = {
  getLoginData,
  setLoginData,
  clearLoginData,
  updateAutoLogin: (autoLogin: boolean) => updateLoginData({ autoLogin }),
  setLastBranch: (lastSelectedBranchId: string) => updateLoginData({ lastSelectedBranchId }),

  getSelectedTerminal: terminal.get,
  setSelectedTerminal: terminal.set,
  clearSelectedTerminal: terminal.clear,
  getSelectedBranch: branch.get,
  setSelectedBranch: branch.set,
  clearSelectedBranch: branch.clear,
  getSelectedModule: module.get,
  setSelectedModule: module.set,
  clearSelectedModule: module.clear,
  clearAllSelections: async () => {
    await Promise.all([terminal.clear(), branch.clear(), module.clear()]);
  },

  getSaleLayoutMode: saleLayoutMode.get,
  setSaleLayoutMode: saleLayoutMode.set,
  getSaleFullscreen: saleFullscreen.get,
  setSaleFullscreen: saleFullscreen.set,
  getShowProductImages: showProductImages.get,
  setShowProductImages: showProductImages.set,
  getNumpadPinned: numpadPinned.get,
  setNumpadPinned: numpadPinned.set,

  getPackageDummyMode: packageDummyMode.get,
  setPackageDummyMode: packageDummyMode.set,
  getPackageRangeDates: packageRangeDates.get,
  setPackageRangeDates: packageRangeDates.set,
  clearPackageRangeDates: packageRangeDates.clear,
  getPackageFilters: packageFilters.get,
  setPackageFilters: packageFilters.set,
  clearPackageFilters: packageFilters.clear,
  getPackageState: () =>
    quietly(
      async () => {
        const keys = ['package_range_dates', 'package_filters'];
        const storage = getStorageAdapter();
        const [rangeDates, filters] = storage.multiGet
          ? await storage.multiGet(keys)
          : await Promise.all(keys.map((key) => storage.getItem(key)));
        return {
          rangeDates: (rangeDates ?? null) as PackageRangeDates | null,
          filters: (filters ?? null) as PackageFilters | null,
        };
      },
      { rangeDates: null, filters: null },
    ),

  getAdminLoginData: adminLoginData.get,
  setAdminLoginData: adminLoginData.set,
  clearAdminLoginData: adminLoginData.clear,
  getAdminLoginUser: adminLoginUser.get,
  setAdminLoginUser: adminLoginUser.set,
  clearAdminLoginUser: adminLoginUser.clear,
  getCustomerScreenTerminal: customerScreenTerminal.get,
  setCustomerScreenTerminal: customerScreenTerminal.set,
  removeCustomerScreenTerminal: customerScreenTerminal.clear,
  hasCustomerScreenTerminal: async () => (await customerScreenTerminal.get()) !== null,
  getRavIvozBranchTutorialShown: branchTutorialShown.get,
  setRavIvozBranchTutorialShown: branchTutorialShown.set,
  clearRavIvozBranchTutorialShown: branchTutorialShown.clear,
  getDeviceType: deviceType.get,
  setDeviceType: deviceType.set,
  getBannerButtonSettings: (id: string | number) => bannerButton(id).get(),
  setBannerButtonSettings: (id: string | number, settings: object) => bannerButton(id).set(settings),

  /** An entry of an earlier storage layout; the stores' own entries stay. */
  clearPersistStorage: preference('persist:root', null).clear,
  clearAllData: async () => {
    await Promise.all([quietly(async () => getStorageAdapter().clear(), undefined), clearLoginData()]);
  },
  clearOnLogout: (keepLoginData = true) =>
    quietly(async () => {
      const loginData = keepLoginData ? await getLoginData() : null;
      await getStorageAdapter().clear();
      if (loginData) await setLoginData({ ...loginData, autoLogin: false });
      if (!keepLoginData) await clearLoginData();
    }, undefined),
};
