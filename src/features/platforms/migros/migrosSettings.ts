/*
 * Defines the stored Migros settings, their defaults and the rule for which restaurant rows can be
 * used, and reads the settings of a branch. A failed read is reported and answered with null, so
 * callers must accept null as well as settings. Consumers filter the rows with
 * `isUsableMigrosRestaurant` before choosing one.
 */
import { buildSettings } from '@/core/config/buildSettings';
import { log } from '@/core/log/logService';
import { IntegrationType } from '@/data/integrations/integrationType';
import { readSettings } from '../readSettings';

export interface MigrosYemekSettings {
  IsEnable: boolean;
  IsLogEnable: boolean;
  AutomaticallyAcceptOrder: boolean;
  IsSoundNotificationEnable: boolean;
  CheckOrderTimeInSeconds: number;
  BaseAddress: string;
  /** The key that encrypts request bodies is derived from it. */
  SecretKey: string;
  /** Selects the restaurant when there is no order. */
  DepartmentId: string;
  MigrosYemekRestaurants: MigrosYemekRestaurant[];
}

export interface MigrosYemekRestaurant {
  Id?: unknown;
  StoreGroupId?: unknown;
  XApiKey: string | null;
  /** The package department whose orders belong to this restaurant. */
  DepartmentId: string;
  FilterOrdersEnable?: boolean;
  /** Absent counts as in use. */
  isActive?: boolean;
  FilteredStoreId?: unknown;
  WarehouseId?: unknown;
  RestaurantName?: unknown;
  /**
   * May be stored as a number or as a text; null, 0 and blank mean that no store is set.
   */
  StoreId: number | string | null;
  DeliveryType?: unknown;
}

export type MigrosYemekRestaurantEntry = MigrosYemekRestaurant;

/**
 * The address is given exactly one slash at its end: 'host' and 'host//' both become 'host/'. The
 * single restaurant row is inactive and has no store, so it is never chosen as it stands.
 */
export const DEFAULT_MIGROS_YEMEK_SETTINGS: MigrosYemekSettings = {
  IsEnable: false,
  IsLogEnable: false,
  AutomaticallyAcceptOrder: false,
  IsSoundNotificationEnable: true,
  CheckOrderTimeInSeconds: 5,
  BaseAddress: buildSettings.migrosApi ? buildSettings.migrosApi.replace(/\/*$/, '/') : '',
  SecretKey: '',
  DepartmentId: '',
  MigrosYemekRestaurants: [
    {
      Id: null,
      StoreGroupId: null,
      XApiKey: null,
      DepartmentId: '',
      FilterOrdersEnable: false,
      isActive: false,
      FilteredStoreId: null,
      WarehouseId: null,
      RestaurantName: null,
      StoreId: null,
      DeliveryType: null,
    },
  ],
};

/**
 * `||` turns a numeric 0 into an empty text, so it counts as no store, whereas the text '0'
 * passes.
 */
export const isUsableMigrosRestaurant = ({ isActive, StoreId }: MigrosYemekRestaurant): boolean =>
  isActive !== false && String(StoreId || '').trim() !== '';

export async function getMigrosYemekSettings(
  branchKey?: string,
  onReadFailure?: () => void,
): Promise<MigrosYemekSettings | null> {
  try {
    // The `await` matters: without it a rejected read would leave the function and bypass the
    // catch below.
    return await readSettings<MigrosYemekSettings>(
      IntegrationType.MigrosYemek,
      branchKey,
      () => log('MigrosYemek', 'warn', 'getMigrosYemekSettings: JSON parse hatasi'),
      onReadFailure,
    );
  } catch (error) {
    console.error('[MigrosYemekSettingsService] getMigrosYemekSettings hatası:', error);
    return null;
  }
}
