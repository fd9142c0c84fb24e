/*
 * Extracts from a branch's integration records what a Migros sale status call needs. The hook
 * loads the records and hands them to the parser, which checks the settings step by step and stops
 * at the first gap. The result is either a complete context with no skip reason or no context, so
 * callers never get partial credentials.
 */
import { IntegrationType } from '@/data/integrations/integrationType';
import type { IntegrationRecord } from '@/data/integrations/integrationTypes';
import {
  findMarketplaceSettings,
  type MarketplaceSkipReason,
  useMarketplaceRecords,
} from '@/features/platforms/marketplace';
import {
  normalizeMigrosStoreId,
  resolveMigrosRestaurant,
  trimmed,
} from '@/features/platforms/migros/migrosRestaurants';
import type { MigrosYemekSettings } from '@/features/platforms/migros/migrosSettings';

/** The credentials needed to change a product's sale status. */
export interface MigrosSaleContext {
  baseAddress: string;
  secretKey: string;
  xApiKey: string;
  storeId: number | string;
}

/**
 * Renames the parsed context and passes the loading and error members through, so callers can tell
 * records that are still loading from settings that are unusable.
 */
export function useMigrosMarketplaceSaleContextQuery(branchId: string | undefined, enabled: boolean) {
  const {
    parsed,
    skipReason,
    integrationsIsError,
    integrationsError,
    refetchIntegrations,
    integrationsReady,
  } = useMarketplaceRecords(branchId, enabled, parseMigrosMarketplaceSaleCredentials);
  return {
    marketplaceContext: parsed.context,
    skipReason,
    integrationsIsError,
    integrationsError,
    refetchIntegrations,
    integrationsReady,
  };
}

/** Both results are null while the records are not loaded. */
export function parseMigrosMarketplaceSaleCredentials(records: IntegrationRecord[] | null | undefined): {
  context: MigrosSaleContext | null;
  skipReason: MarketplaceSkipReason | null;
} {
  const { settings, skipReason } = findMarketplaceSettings<MigrosYemekSettings>(
    records,
    IntegrationType.MigrosYemek,
  );
  // The reason is passed on unchanged, including null.
  if (!settings) return skip(skipReason);
  if (!settings.IsEnable) return skip('not_enabled');
  const baseAddress = trimmed(settings.BaseAddress);
  const secretKey = trimmed(settings.SecretKey);
  // Checked after trimming, so a secret of one space counts as missing.
  if (!baseAddress || !secretKey) return skip('no_credentials');
  // The restaurant depends on the settings' department, so the key and store id below belong
  // together.
  const restaurant = pickMigrosRestaurantForSettings(settings);
  if (!restaurant) return skip('no_store_restaurant');
  const xApiKey = trimmed(restaurant.XApiKey);
  // A missing restaurant key gives the same reason as a missing address or secret, so the reason
  // alone does not tell which one is absent.
  if (!xApiKey) return skip('no_credentials');
  // Normalised for the request, so ' 02 ' becomes the number 2.
  const storeId = normalizeMigrosStoreId(restaurant.StoreId);
  return { context: { baseAddress, secretKey, xApiKey, storeId }, skipReason: null };
}

export const pickMigrosRestaurantForSettings = (settings: Partial<MigrosYemekSettings>) =>
  resolveMigrosRestaurant(settings, settings.DepartmentId);

const skip = (skipReason: MarketplaceSkipReason | null) => ({ context: null, skipReason });
