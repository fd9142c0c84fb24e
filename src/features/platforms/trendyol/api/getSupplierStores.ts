import { sendDirect } from '@/core/http/sendDirect';
import { isRecord } from '@/core/utils/json';
import { findPayload } from '@/data/integrations/relay';
import { uri } from '@/data/restCalls';
import type { TrendyolRestaurant, TrendyolStoreEntry } from '../trendyolSettings';
import { createTrendyolAuthString, createTrendyolUserAgent } from './suppliers';

/** Asks Trendyol directly, not through the relay. A refused or unanswered request finds no store. */
export async function getSupplierStores(
  baseAddress: string,
  { supplierId, apiKey, apiSecret }: TrendyolRestaurant,
  branchId: string,
): Promise<TrendyolStoreEntry[]> {
  const reply = await sendDirect({
    method: 'GET',
    url: baseAddress + uri`/integration/restaurants/${supplierId}`,
    headers: {
      Authorization: `Basic ${createTrendyolAuthString(apiKey, apiSecret)}`,
      'x-agentname': createTrendyolUserAgent(supplierId),
      'x-branch-key': branchId,
    },
    timeout: 30_000,
  }).catch(() => null);
  const restaurants = reply?.ok && findPayload(reply.data, 'restaurants')?.restaurants;
  if (!Array.isArray(restaurants)) return [];
  return restaurants.filter(isRecord).map(({ id, name, deliveryType }) => ({
    supplierId,
    restaurantName: String(name ?? ''),
    storeId: String(id),
    deliveryType: deliveryType as string | undefined,
  }));
}
