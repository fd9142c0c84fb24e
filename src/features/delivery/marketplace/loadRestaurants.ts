import type { AlertService } from '@/core/ports/alertService';
import { errorText } from '@/core/utils/errors';
import { getirRestaurantService } from '@/features/platforms/getir/getirRestaurantService';
import type { GetirSettings } from '@/features/platforms/getir/getirSettings';
import { getTrendyolRestaurants } from '@/features/platforms/trendyol/api/trendyolApi';
import { getTrendyolSettings, type TrendyolSettings } from '@/features/platforms/trendyol/trendyolSettings';
import { getAvailabilityStatus } from '@/features/platforms/yemeksepeti/api/vendorCalls';
import {
  getYemeksepetiSettings,
  type YemeksepetiSettings,
} from '@/features/platforms/yemeksepeti/yemeksepetiSettings';
import { GETIR_STATUS, type GetirRow, type TrendyolRow, type YemeksepetiRow } from './restaurantRows';

type Setter<Value> = (value: Value) => void;
type Alerts = Pick<AlertService, 'error'>;

// Restaurants are listed even if the integration is switched off, except Getir's. No load throws.

export const loadYemeksepetiData = (
  branchId: string | undefined,
  setSettings: Setter<YemeksepetiSettings>,
  setRows: Setter<YemeksepetiRow[]>,
  alerts: Alerts,
  departmentId?: string,
) =>
  load('Yemeksepeti restoran bilgileri yüklenemedi', alerts, setRows, async () => {
    const settings = (await getYemeksepetiSettings(branchId)).find((entry) =>
      isOfDepartment(entry, departmentId),
    );
    if (!settings) return undefined;
    setSettings(settings);
    const { middlewareAddress, username, password, deliveryHeroRestaurants } = settings;
    const rows = (deliveryHeroRestaurants ?? []).map((restaurant) => ({ ...restaurant, toggling: false }));
    // Each call writes the state into its row; a failed one leaves the row as it is.
    await Promise.allSettled(
      rows.map((row) =>
        getAvailabilityStatus(row.restaurantRemoteId, row, middlewareAddress, username, password),
      ),
    );
    return rows;
  });

export const loadTrendyolData = (
  branchId: string | undefined,
  setSettings: Setter<TrendyolSettings>,
  setRows: Setter<TrendyolRow[]>,
  alerts: Alerts,
  departmentId?: string,
) =>
  load('Trendyol restoran bilgileri yüklenemedi', alerts, setRows, async () => {
    const settings = await getTrendyolSettings(branchId);
    if (!settings || !isOfDepartment(settings, departmentId)) return undefined;
    setSettings(settings);
    return (await getTrendyolRestaurants(settings, branchId))?.restaurants.map((store) => ({
      ...store,
      workingStatus: store.workingStatus ?? '',
      isOpen: store.workingStatus === 'OPEN',
      toggling: false,
    }));
  });

export const loadGetirData = (
  settings: GetirSettings | null | undefined,
  setRows: Setter<GetirRow[]>,
  alerts: Alerts,
  departmentId?: string,
) =>
  load('Getir restoran bilgileri yüklenemedi', alerts, setRows, async () => {
    if (!settings?.isEnable || !isOfDepartment(settings, departmentId)) return undefined;
    const restaurants = await getirRestaurantService.getRestaurants(settings);
    return restaurants?.map(({ id, name, status, restaurantApiKey }) => ({
      id,
      name,
      status,
      isOpen: status === GETIR_STATUS.open,
      restaurantApiKey,
      toggling: false,
    }));
  });

async function load<Row>(
  failureText: string,
  alerts: Alerts,
  setRows: Setter<Row[]>,
  read: () => Promise<Row[] | undefined>,
): Promise<void> {
  try {
    const rows = await read();
    if (rows?.length) setRows(rows);
  } catch (error) {
    alerts.error(errorText(error, failureText));
  }
}

/** Some records store the department's id as a number. */
const isOfDepartment = (settings: { departmentId?: string }, departmentId?: string): boolean =>
  !departmentId || String(settings.departmentId) === String(departmentId);
