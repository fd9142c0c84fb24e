/*
 * Keeps device preferences in the ordinary storage adapter and the remembered login in
 * secureStore. Each preference is a set of get, set and clear functions bound to one key, which
 * the exported service publishes under its own names. Failures end in orDefault, so a caller
 * cannot tell a failed read from an absent value, nor a dropped write from a completed one.
 * Changes to the login pass through one queue, while reads of it go straight to secureStore.
 */
import { logService } from '../log/logService';
import { secureStore } from '../native/secureStore';
import { getStorageAdapter } from '../ports/storageAdapter';
import type { Branch, Terminal } from './btmStore';

/** The remembered login. It holds a password, so it never enters the ordinary storage. */
export interface LoginData {
  username: string;
  password: string;
  autoLogin: boolean;
  lastSelectedBranchId?: string;
  /** The till was locked since this password was typed, so signing in with it opens the lock screen. */
  requiresPin?: boolean;
}

/** The dates of the delivery order list; `dates` is the date picker's state. */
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

/** Storage errors are ignored: the application works without its preferences. */
async function orDefault<Value>(run: () => Promise<Value>, absent: Value): Promise<Value> {
  try {
    // The await is needed: a promise returned without it would reject outside this try, and the
    // default would not be used.
    return await run();
  } catch {
    return absent;
  }
}

const isMissing = (stored: unknown) => stored === null || stored === undefined;
/**
 * Unlike isMissing, this also counts empty text, 0 and false as absent: an empty sale_layout_mode
 * reads as 'sidebar', whereas a stored false in customer_screen_terminal is returned as false.
 */
const isEmpty = (stored: unknown) => !stored;

/**
 * These objects are built while the module loads, so each operation asks for the adapter when it
 * is called; fetching it here could come before storage is initialised. The stored value is cast
 * to Value, not checked against it.
 */
function preference<Value>(key: string, absent: Value, isAbsent: (stored: unknown) => boolean = isMissing) {
  return {
    get: () =>
      orDefault(async () => {
        const stored = await getStorageAdapter().getItem(key);
        return isAbsent(stored) ? absent : (stored as Value);
      }, absent),
    // The type shuts out null and undefined, which would read back as absent; `clear` is the way
    // to remove a value.
    set: (value: NonNullable<Value>) =>
      orDefault(async () => getStorageAdapter().setItem(key, value), undefined),
    clear: () => orDefault(async () => getStorageAdapter().removeItem(key), undefined),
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
/**
 * Built on each call because the key contains the id. The number 3 and the text '3' both lead to
 * home_banner_btn_3.
 */
const bannerButton = (id: string | number) => preference<unknown>(`home_banner_btn_${id}`, null);

/**
 * This read does not wait for queued writes, so a caller that needs the result of a change must
 * await that change first.
 */
const getLoginData = () =>
  orDefault(async () => (await secureStore.get(LOGIN_DATA)) as LoginData | null, null);

// Writes run in order: an overlapping update could otherwise restore a password that was just removed.
let lastLoginWrite = Promise.resolve();
function queueLoginWrite(write: () => Promise<void>): Promise<void> {
  // orDefault absorbs a failed write, so the chain never rejects and the writes behind it still
  // run. The returned promise settles once this write and those queued before it are done.
  lastLoginWrite = lastLoginWrite.then(() => orDefault(write, undefined));
  return lastLoginWrite;
}

const setLoginData = (loginData: LoginData) => queueLoginWrite(() => secureStore.set(LOGIN_DATA, loginData));
const clearLoginData = () => queueLoginWrite(() => secureStore.remove(LOGIN_DATA));
/**
 * The read takes place inside the queued step, so it sees the result of earlier writes. The step
 * must call secureStore directly: awaiting setLoginData here would wait for a write queued behind
 * this very step and never finish.
 */
const updateLoginData = (change: (stored: LoginData) => Partial<LoginData>) =>
  queueLoginWrite(async () => {
    const stored = await getLoginData();
    // Only the members returned by `change` are replaced; the rest of the stored login is kept.
    if (stored) await secureStore.set(LOGIN_DATA, { ...stored, ...change(stored) });
  });

/** The log is kept in memory; unless it is cleared too, its next write would restore it. */
async function clearStorage(): Promise<void> {
  const storage = getStorageAdapter();
  await logService.clear();
  await storage.clear();
}

/** Device preferences and the remembered login. No operation throws. */
export const storageService = {
  getLoginData,
  setLoginData,
  clearLoginData,
  updateAutoLogin: (autoLogin: boolean) => updateLoginData(() => ({ autoLogin })),
  setLastBranch: (lastSelectedBranchId: string) => updateLoginData(() => ({ lastSelectedBranchId })),
  markLoginRequiresPin: () => updateLoginData(() => ({ requiresPin: true })),
  // The record and its username stay and only the password becomes empty. Without the mark, the
  // empty change writes the same login back. The mark itself lasts until setLoginData replaces the
  // whole record with one that lacks it.
  forgetPasswordIfPinRequired: () =>
    updateLoginData(({ requiresPin }) => (requiresPin ? { password: '' } : {})),

  getSelectedTerminal: terminal.get,
  setSelectedTerminal: terminal.set,
  clearSelectedTerminal: terminal.clear,
  getSelectedBranch: branch.get,
  setSelectedBranch: branch.set,
  clearSelectedBranch: branch.clear,
  getSelectedModule: module.get,
  setSelectedModule: module.set,
  clearSelectedModule: module.clear,
  // Each clear absorbs its own failure, so one that fails does not stop the others or reject the
  // whole.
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
    orDefault(
      async () => {
        // The order must match the destructuring below, and the names must equal the keys of
        // packageRangeDates and packageFilters, whose setters write these values.
        const keys = ['package_range_dates', 'package_filters'];
        const storage = getStorageAdapter();
        // An adapter may lack multiGet; the keys are then read one by one in parallel. Either way,
        // a rejected read makes both results null, not just its own.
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
  // Anything stored counts, even false or empty text; only an absent value or a failed read gives
  // null and so false.
  hasCustomerScreenTerminal: async () => (await customerScreenTerminal.get()) !== null,
  getRavIvozBranchTutorialShown: branchTutorialShown.get,
  setRavIvozBranchTutorialShown: branchTutorialShown.set,
  clearRavIvozBranchTutorialShown: branchTutorialShown.clear,
  getDeviceType: deviceType.get,
  setDeviceType: deviceType.set,
  getBannerButtonSettings: (id: string | number) => bannerButton(id).get(),
  setBannerButtonSettings: (id: string | number, settings: object) => bannerButton(id).set(settings),

  /** Removes the entry of an earlier storage layout, not the stores' entries. */
  clearPersistStorage: preference('persist:root', null).clear,
  clearAllData: async () => {
    // The login lives outside the ordinary storage and has to be removed separately. Wrapping
    // clearStorage lets the call resolve even when that part fails.
    await Promise.all([orDefault(clearStorage, undefined), clearLoginData()]);
  },
  clearOnLogout: (keepLoginData = true) =>
    orDefault(async () => {
      // The login is read before anything is cleared and written back afterwards with autoLogin
      // off, its password included. If none was stored, nothing is written back.
      const loginData = keepLoginData ? await getLoginData() : null;
      await clearStorage();
      if (loginData) await setLoginData({ ...loginData, autoLogin: false });
      if (!keepLoginData) await clearLoginData();
    }, undefined),
};
