/*
 * Turns stored Trendyol settings into an editable form, checks that form, and loads the list of
 * stores for one restaurant entry. The form lives in the `intSTrendyolModal` slot of the
 * integration settings store, and the helpers read it afresh through `getState` instead of keeping
 * a copy. `reloadStores` relies on this: it compares the entry before and after the request and
 * writes the result back through `setStores`.
 */
import { getAlertService } from '@/core/ports/alertService';
import { useBTMStore } from '@/core/session/btmStore';
import { resetTrendyolCircuit } from '@/features/platforms/trendyol/api/circuitBreaker';
import { getSupplierStores } from '@/features/platforms/trendyol/api/getSupplierStores';
import { isValidTrendyolRestaurant } from '@/features/platforms/trendyol/api/suppliers';
import { trendyolFullService } from '@/features/platforms/trendyol/trendyolFullService';
import type {
  TrendyolRestaurant,
  TrendyolSettings,
  TrendyolStoreEntry,
} from '@/features/platforms/trendyol/trendyolSettings';
import { useIntegrationSettingsStore } from '../store/integrationSettingsStore';
import { entriesOr, findPlatformProblems, withEntryChanged } from './platformForm';

/**
 * Blank entry that `toTrendyolForm` hands to `entriesOr` as the fallback. `stores` starts empty
 * and is filled later by `reloadStores`.
 */
export const NEW_TRENDYOL_RESTAURANT: TrendyolRestaurant = {
  supplierId: '',
  apiKey: '',
  apiSecret: '',
  filterOrdersEnable: false,
  filteredStoreId: 0,
  departmentId: 6,
  stores: [],
};

/**
 * The spread order matters: stored members override the current form, and the two explicit members
 * override both. The department uses `||`, so a stored empty string also falls back to
 * `firstDepartmentId`.
 */
export const toTrendyolForm = (
  stored: Partial<TrendyolSettings>,
  firstDepartmentId: string,
): TrendyolSettings => ({
  ...currentForm(),
  ...stored,
  trendyolYemekRestaurants: entriesOr(stored.trendyolYemekRestaurants, NEW_TRENDYOL_RESTAURANT),
  departmentId: stored.departmentId || firstDepartmentId,
});

export const findTrendyolProblems = (settings: TrendyolSettings) =>
  findPlatformProblems(
    settings,
    ['baseAddress', 'posPluginAddress', 'agentName', 'agentUser', 'departmentId'],
    'trendyolYemekRestaurants',
    isValidTrendyolRestaurant,
  );

/** Makes the next Trendyol call use the saved keys at once, also after calls that failed with the old ones. */
export function forgetTrendyolState(): void {
  resetTrendyolCircuit();
  trendyolFullService.restaurantEmail = '';
}

const store = useIntegrationSettingsStore.getState;
const currentForm = () => store().intSTrendyolModal.settings;
const entryAt = (position: number) => currentForm().trendyolYemekRestaurants[position];

/**
 * Does nothing when the position holds no entry or the entry fails the same validity check that
 * `findTrendyolProblems` uses. The old stores are emptied before the request, so they do not stay
 * on screen when the call fails or finds nothing.
 */
export async function reloadStores(position: number): Promise<void> {
  const asked = entryAt(position);
  if (!asked || !isValidTrendyolRestaurant(asked)) return;
  const alerts = getAlertService();
  store().setIntSettingsTrendyolLoadingStores(position, true);
  setStores(position, []);
  try {
    const branchId = useBTMStore.getState().selectedBranch?.id ?? '';
    const stores = await getSupplierStores(currentForm().baseAddress, asked, branchId);
    // The entry may have been deleted or changed to another seller meanwhile.
    const entry = entryAt(position);
    // A deleted entry gives undefined here, which differs from the asked id and ends the call
    // before `entry.apiKey` is read. If entry 1 is deleted and entry 2 moves into its place, the
    // differing seller id keeps the answer out of the wrong entry.
    if (entry?.supplierId !== asked.supplierId || entry.apiKey !== asked.apiKey) return;
    if (stores.length === 0) return alerts.warning('Mağaza bulunamadı. Lütfen bilgileri kontrol edin.');
    setStores(position, stores);
    alerts.success(`${stores.length} mağaza başarıyla yüklendi.`);
  } catch (error) {
    alerts.error((error instanceof Error && error.message) || 'Mağaza bilgileri alınırken bir hata oluştu.');
  } finally {
    // Runs after the early returns above as well, so the loading mark is removed on every way out
    // of the `try`.
    store().setIntSettingsTrendyolLoadingStores(position, false);
  }
}

/**
 * Reads the form at the moment of writing, so edits made while the request was running are kept
 * and just `stores` changes in the one entry.
 */
function setStores(position: number, stores: TrendyolStoreEntry[]) {
  const form = currentForm();
  store().setIntSettingsTrendyolSettings({
    ...form,
    trendyolYemekRestaurants: withEntryChanged(form.trendyolYemekRestaurants, position, { stores }),
  });
}
