import { buildSettings } from '@/core/config/buildSettings';
import { log } from '@/core/log/logService';
import { integrationCalls } from '@/data/integrations/integrationCalls';
import { IntegrationType } from '@/data/integrations/integrationType';
import { failureLogger } from '../failureLogger';
import { readSettings } from '../readSettings';

export interface TrendyolSettings {
  isEnable: boolean;
  isLogEnable: boolean;
  checkOrderTimeInSeconds: number;
  baseAddress: string;
  /** The package department that receives the orders. */
  departmentId: string;
  posPluginAddress: string;
  pcName: string;
  userName: string;
  automaticallyAcceptOrder: boolean;
  isSoundNotificationEnable: boolean;
  /** The integrator's name in the agent header. */
  agentName: string;
  /** The executor's e-mail when the store list has none. */
  agentUser: string;
  /** The first one serves calls that name no supplier. */
  trendyolYemekRestaurants: TrendyolRestaurant[];
}

/** One seller account. It is usable only with all of `supplierId`, `apiKey` and `apiSecret`. */
export interface TrendyolRestaurant {
  /** Some records store it as a number; compare as text. */
  supplierId: string | number;
  apiKey: string;
  apiSecret: string;
  departmentId?: number;
  filterOrdersEnable?: boolean;
  /** The store whose products are listed; 0 or less means none. */
  filteredStoreId?: number;
  stores?: TrendyolStoreEntry[];
}

export interface TrendyolStoreEntry {
  supplierId: string | number;
  restaurantName: string;
  storeId: string;
  deliveryType?: string;
}

export const defaultTrendyolSettings: TrendyolSettings = {
  isEnable: true,
  isLogEnable: false,
  checkOrderTimeInSeconds: 5,
  baseAddress: buildSettings.trendyolApi,
  departmentId: '',
  posPluginAddress: buildSettings.yemeksepetiPlugin,
  pcName: '',
  userName: '',
  automaticallyAcceptOrder: false,
  isSoundNotificationEnable: true,
  agentName: 'ZuvORI',
  agentUser: buildSettings.integrationEmail,
  trendyolYemekRestaurants: [],
};

const READ_FAILED = 'getTrendyolSettings: Ayarlar alinamadi';
const orLog = failureLogger('Trendyol');

export const getTrendyolSettings = (
  branchKey?: string,
  onReadFailure?: () => void,
): Promise<TrendyolSettings | null> =>
  orLog(READ_FAILED, null, () =>
    readSettings<TrendyolSettings>(
      IntegrationType.Trendyol,
      branchKey,
      () => log('Trendyol', 'error', READ_FAILED, { error: 'JSON parse hatasi' }),
      onReadFailure,
    ),
  );

export const saveTrendyolSettings = (settings: TrendyolSettings, branchKey?: string): Promise<boolean> =>
  orLog('saveTrendyolSettings: Ayarlar kaydedilemedi', false, async () => {
    const record = {
      integrationCompanyType: IntegrationType.Trendyol,
      value: JSON.stringify(settings),
      isActive: settings.isEnable,
    };
    return (await integrationCalls.saveRecord(record, { branchKey, showLoading: true })).success;
  });
