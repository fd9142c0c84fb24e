/*
 * Reports order states to the middleware, and reads new orders from the plugin and marks them
 * there as handled. A state change starts from the order stored on the ticket, gets its path and
 * body from `toStatusRequest` and goes out with a token the caller must already hold. Status and
 * plugin updates end in a fallback value on failure, while `getOrders` logs the error and throws
 * it again.
 */
import { log } from '@/core/log/logService';
import { yemeksepetiPlugin } from '@/data/integrations/providers/yemeksepetiPlugin';
import { MethodType } from '@/data/integrations/relay';
import { uri } from '@/data/restCalls';
import { failureLogger } from '@/features/platforms/failureLogger';
import { ZuvORIOrderStates } from '@/features/platforms/orderStates';
import { YemeksepetiStatus } from '../middlewareProtocol';
import { type OrderHolder, readStoredOrder } from '../orders/orderText';
import type { YemeksepetiOrder } from '../orderTypes';
import type { DeliveryHeroRestaurant } from '../yemeksepetiSettings';
import { callMiddleware } from './middlewareSession';

const orLog = failureLogger('Yemeksepeti');

/**
 * Whole seconds, rounded down: 1999 ms gives 1.
 */
export const getUnixTimestamp = (): number => Math.floor(Date.now() / 1000);

/** Null on failure. The reply is wrapped because a successful one may be empty or `false`. */
export function sendOrderStatus(
  ticket: OrderHolder,
  state: YemeksepetiStatus,
  middlewareAddress: string,
  accessToken: string,
): Promise<{ reply: unknown } | null> {
  const send = async () => {
    // Read inside `send`, so an error from reading the stored order is handled by `orLog` too.
    const request = toStatusRequest(readStoredOrder(ticket), state);
    // A state without a request gives null with nothing sent, which callers see just like a
    // failure.
    if (!request) return null;
    const url = middlewareAddress + request.path;
    return { reply: await callMiddleware(MethodType.Post, url, accessToken, request.body) };
  };
  return orLog('changeOrderStatus: Siparis durumu degistirilemedi', null, send, { state });
}

/** Returns the middleware's reply, or false on failure. */
export async function changeOrderStatus(...request: Parameters<typeof sendOrderStatus>): Promise<unknown> {
  const sent = await sendOrderStatus(...request);
  // Tests the wrapper, not the reply: `{ reply: false }` is truthy, so a successful empty reply
  // passes through unchanged.
  return sent ? sent.reply : false;
}

/** The vendor's orders that wait for the restaurant. Throws if the plugin's reply is not a list. */
export async function getOrders(
  vendor: DeliveryHeroRestaurant,
  pluginAddress: string,
  onlineSystemKey: string,
): Promise<YemeksepetiOrder[]> {
  try {
    const keys = { restaurantKey: vendor.restaurantRemoteId, onlineSystemKey };
    const { success, data } = await yemeksepetiPlugin.getOrders(pluginAddress, keys);
    // An unsuccessful or empty answer counts as no orders. Data that is present but not a list
    // throws below.
    if (!success || !data) return [];
    if (!Array.isArray(data)) throw new Error('Yemeksepeti sipariş listesi okunamadı');
    return data.filter((order: YemeksepetiOrder) => order.status === ZuvORIOrderStates.NewOrder);
  } catch (error) {
    log('Yemeksepeti', 'error', 'getOrders: Siparisler alinamadi', { error });
    // Thrown again so that the caller can tell this failure from an empty list.
    throw error;
  }
}

/** Notifies the plugin that the order with this `key` has been handled. */
export const updatePluginStatus = (
  remoteOrderId: string,
  onlineSystemKey: string,
  restaurantKey: string,
): Promise<boolean> =>
  orLog(
    'updatePluginStatus: Plugin durumu guncellenemedi',
    false,
    async () =>
      (await yemeksepetiPlugin.updateOrder(remoteOrderId, { onlineSystemKey, restaurantKey })).success,
    { remoteOrderId },
  );

function toStatusRequest({ id, token = '' }: YemeksepetiOrder, status: YemeksepetiStatus) {
  const path = uri`/v2/order/status/${token}`;
  switch (status) {
    case YemeksepetiStatus.Accepted:
    case YemeksepetiStatus.Rejected:
      // Accepting and rejecting differ in `status` alone. The time and the order id are sent as
      // text.
      return {
        path,
        body: { status, acceptanceTime: String(getUnixTimestamp()), remoteOrderId: String(id) },
      };
    case YemeksepetiStatus.Ready:
      // The path itself expresses this state, so the body stays empty.
      return { path: uri`/v2/orders/${token}/preparation-completed`, body: {} };
    case YemeksepetiStatus.Delivered:
      return { path, body: { status } };
    default:
      return null;
  }
}
