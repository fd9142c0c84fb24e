/*
 * Defines the connector's settings with their defaults and loads the stored ones for a branch.
 * Reading is left to readSettings; a parse error is logged as a warning, and a thrown error is
 * logged by orLog and gives null. The defaults are not merged in here, so callers must handle null
 * themselves.
 */
import { buildSettings } from '@/core/config/buildSettings';
import { log } from '@/core/log/logService';
import { IntegrationType } from '@/data/integrations/integrationType';
import { failureLogger } from '../failureLogger';
import { readSettings } from '../readSettings';
import type { GetirRestaurantInfo } from './getirTypes';

export interface GetirSettings {
  isEnable: boolean;
  isLogEnable: boolean;
  checkOrderTimeInSeconds: number;
  /**
   * Paths that start with a slash are appended to it, so it must have no slash at its end.
   */
  baseAddress: string;
  /** The package department that receives the orders. */
  departmentId: string;
  posPluginAddress: string;
  pcName: string;
  /** The application's secret key, sent as `appSecretKey` at each login. */
  apiKey: string;
  automaticallyAcceptOrder: boolean;
  isSoundNotificationEnable: boolean;
  agentName: string;
  agentUser: string;
  /**
   * The order matters: calls that name no restaurant use the first entry.
   */
  getirYemekRestaurants: GetirRestaurantEntry[];
}

/** The user enters the key; the other members are loaded from Getir. */
export type GetirRestaurantEntry = GetirRestaurantInfo;

/**
 * One shared object, including its restaurant array, so copy it before changing anything.
 * chooseBaseAddress takes its last resort from here.
 */
export const DEFAULT_GETIR_SETTINGS: GetirSettings = {
  isEnable: true,
  isLogEnable: false,
  checkOrderTimeInSeconds: 15,
  baseAddress: buildSettings.getirApi,
  departmentId: '',
  posPluginAddress: buildSettings.yemeksepetiPlugin,
  pcName: '',
  apiKey: buildSettings.getirAppKey,
  automaticallyAcceptOrder: false,
  isSoundNotificationEnable: true,
  agentName: 'ZuvORI',
  agentUser: buildSettings.integrationEmail,
  getirYemekRestaurants: [],
};

const orLog = failureLogger('Getir');

export const getGetirSettings = (
  branchKey?: string,
  onReadFailure?: () => void,
): Promise<GetirSettings | null> =>
  orLog('getGetirSettings: Ayarlar alinamadi', null, () =>
    readSettings<GetirSettings>(
      IntegrationType.Getir,
      branchKey,
      () => log('Getir', 'warn', 'getGetirSettings: JSON parse hatasi'),
      onReadFailure,
    ),
  );

export const getirSettingsService = { getGetirSettings };
