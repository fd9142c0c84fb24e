import { toBasicCredentials } from '@/data/integrations/relay';
import type { TrendyolRestaurant, TrendyolSettings } from '../trendyolSettings';

export const DEFAULT_AGENT_NAME = 'ZuvORI';

export const createTrendyolAuthString = toBasicCredentials;

export const createTrendyolUserAgent = (supplierId: string | number, agentName?: string | null): string =>
  `${supplierId} - ${agentName ?? DEFAULT_AGENT_NAME}`;

export const isValidTrendyolRestaurant = (entry?: Partial<TrendyolRestaurant> | null): boolean =>
  Boolean(entry?.supplierId && entry.apiKey && entry.apiSecret);

/** The entry of that supplier, or the first one when none is named. */
export function findSupplier(
  settings: TrendyolSettings,
  supplierId?: string | number,
): TrendyolRestaurant | undefined {
  const entries = settings.trendyolYemekRestaurants ?? [];
  return supplierId ? entries.find((entry) => String(entry?.supplierId) === String(supplierId)) : entries[0];
}

/** Everything that a request needs to act for one supplier. */
export interface SupplierAccount {
  baseAddress: string;
  supplierId: string | number;
  apiKey: string;
  apiSecret: string;
  agentName?: string;
}

/** Undefined if the entry is missing or incomplete. */
export function toAccount(
  { baseAddress, agentName }: TrendyolSettings,
  entry: TrendyolRestaurant | undefined,
): SupplierAccount | undefined {
  if (!entry || !isValidTrendyolRestaurant(entry)) return undefined;
  const { supplierId, apiKey, apiSecret } = entry;
  return { baseAddress, supplierId, apiKey, apiSecret, agentName };
}
