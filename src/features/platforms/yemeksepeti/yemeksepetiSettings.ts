import { log } from '@/core/log/logService';
import { integrationCalls } from '@/data/integrations/integrationCalls';
import { IntegrationType } from '@/data/integrations/integrationType';
import type { IntegrationRecord } from '@/data/integrations/integrationTypes';
import { failureLogger } from '../failureLogger';
import { parseSettings } from '../readSettings';

export interface YemeksepetiSettings {
  isEnable: boolean;
  /** The same switch in some stored records. Never written. */
  IsEnabled?: boolean;
  isLogEnable: boolean;
  automaticallyAcceptOrder: boolean;
  checkOrderTimeInSeconds: number;
  /** The package department that receives the orders. */
  departmentId: string;
  username: string;
  password: string;
  middlewareAddress: string;
  pluginAddress: string;
  /** The branch's key on the POS plugin. */
  onlineSystemKey: string;
  deliveryHeroRestaurants: DeliveryHeroRestaurant[];
}

/** One vendor of the branch at Delivery Hero. */
export interface DeliveryHeroRestaurant {
  restaurantName: string;
  restaurantRemoteId: string;
  restaurantChainCode: string;

  // Filled by the availability read.
  /** Equals the `platformRestaurant.id` of the vendor's orders. */
  restaurantId?: string;
  platformKey?: string;
  platformRestaurantId?: string;

  // Held in memory only.
  accessToken?: string;
  isOpen?: boolean;
}

export const DEFAULT_YEMEKSEPETI_SETTINGS: YemeksepetiSettings = {
  isEnable: false,
  isLogEnable: false,
  automaticallyAcceptOrder: false,
  checkOrderTimeInSeconds: 15,
  departmentId: '',
  username: '',
  password: '',
  middlewareAddress: '',
  pluginAddress: '',
  onlineSystemKey: '',
  deliveryHeroRestaurants: [],
};

const orLog = failureLogger('Yemeksepeti');

/** A branch can have several settings, one for each department. */
export const toYemeksepetiSettings = (records: IntegrationRecord[]): YemeksepetiSettings[] =>
  records
    .filter(({ integrationCompanyType }) => integrationCompanyType === IntegrationType.YemekSepeti)
    .flatMap((record) =>
      parseSettings<YemeksepetiSettings>(record, () =>
        log('Yemeksepeti', 'warn', 'getYemeksepetiSettings: JSON parse hatasi, entegrasyon atlandi'),
      ),
    );

export const getYemeksepetiSettings = (branchKey?: string): Promise<YemeksepetiSettings[]> =>
  orLog('getYemeksepetiSettings: Ayarlar alinamadi', [], async () =>
    toYemeksepetiSettings(await integrationCalls.getRecords(branchKey)),
  );

export const updateYemeksepetiSettings = (
  settings: YemeksepetiSettings,
  branchKey?: string,
): Promise<boolean> =>
  orLog('updateYemeksepetiSettings: Ayarlar guncellenemedi', false, async () => {
    const record = {
      isActive: true,
      integrationCompanyType: IntegrationType.YemekSepeti,
      value: JSON.stringify(settings, withoutRunTimeFields),
    };
    return (await integrationCalls.saveRecord(record, { branchKey })).success;
  });

/** A `JSON.stringify` replacer that drops what the availability read leaves on a vendor, such as its token. */
export const withoutRunTimeFields = (name: string, value: unknown): unknown =>
  name === 'accessToken' || name === 'isOpen' ? undefined : value;
