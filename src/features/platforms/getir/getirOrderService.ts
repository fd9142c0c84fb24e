/*
 * Reports order progress to Getir and fetches the active orders. handleGetirOrder reads the order
 * saved with a ticket and turns the ticket's status into an action, while changeOrderStatus takes
 * the action from its caller; both end in sendStatus, which picks a restaurant's key and posts
 * through sendAuthorised. Failed requests are logged by orLog and come back as fallback values, so
 * callers test the result instead of catching. A single module-wide listener hears of new orders.
 */
import type { HttpResult } from '@/core/http/httpTypes';
import { MethodType } from '@/data/integrations/relay';
import { uri } from '@/data/restCalls';
import { failureLogger } from '../failureLogger';
import { registerNewOrderNotice } from '../newOrderNotices';
import { sendAuthorised } from './getirAuthService';
import { convertGetirOrderToPackageFormat } from './getirPackageFormat';
import { chooseRestaurantKey, type GivenSettings } from './getirRequests';
import { initializeService, isServiceInitialized, resetServiceState } from './getirStartup';
import { GetirStatus, getirTicketStatus } from './getirStates';
import type { GetirOrder } from './getirTypes';

export interface GetirOrderReference {
  /** The whole order as JSON text. */
  integrationOrderId: string;
  /** The ticket's status before the step. */
  orderStatus?: string;
}

const NEW_ORDER = 400;
/**
 * Maps the ticket's status before the step to the action to report. Completed and Rejected have no
 * entry, so such tickets send nothing.
 */
const STEPS = new Map<string | undefined, GetirStatus>([
  [getirTicketStatus.New, GetirStatus.Accept],
  [getirTicketStatus.Prepared, GetirStatus.Prepared],
  [getirTicketStatus.OnDelivery, GetirStatus.OnDelivery],
]);

const orLog = failureLogger('Getir');

let onNewOrderCreated: (() => void) | null | undefined;
// The function declaration is hoisted, so it can be registered above its definition. It reads the
// listener when it is called, so one set later is still reached.
registerNewOrderNotice('GetirYemek', notifyNewOrderCreated);

/**
 * Reports the ticket's next step; `reject` counts only for a new order. Returns false if the request failed, and
 * nothing if it succeeded or none was due. Throws if the ticket holds no order.
 */
export async function handleGetirOrder(
  { integrationOrderId, orderStatus }: GetirOrderReference,
  reject = false,
  settings?: GivenSettings,
  fallback?: GivenSettings,
): Promise<false | undefined> {
  const order: Partial<GetirOrder> | null = JSON.parse(integrationOrderId);
  if (!order?.id) throw new Error('Adisyonda Getir siparişi bulunamadı');
  const step = STEPS.get(orderStatus);
  if (!step) return undefined;
  // With reject set, a New ticket sends "cancel" in place of "verify", while a Prepared ticket
  // still sends "prepare".
  const status = reject && step === GetirStatus.Accept ? GetirStatus.Rejected : step;
  const result = await sendStatus(order.id, status, {
    settings,
    fallback,
    restaurantId: order.restaurant?.id,
  });
  return result?.success === false ? false : undefined;
}

/** Returns Getir's reply, or null on failure. Uses the first restaurant unless `restaurantId` names another. */
export async function changeOrderStatus(
  orderId: string,
  status: GetirStatus,
  settings?: GivenSettings,
  fallback?: GivenSettings,
  restaurantId?: string,
): Promise<unknown> {
  const result = await sendStatus(orderId, status, { settings, fallback, restaurantId });
  return result?.success ? result.data : null;
}

/** The active orders of the first restaurant. */
export const getGetirOrders = (settings?: GivenSettings, fallback?: GivenSettings): Promise<unknown> =>
  orLog('getGetirOrders: Siparisler alinamadi', null, async () => {
    const restaurantKey = chooseRestaurantKey(settings, fallback);
    if (!restaurantKey) return null;
    const access = { settings, fallback, restaurantKey, loginAttempts: 3 };
    const { data } = await sendAuthorised(MethodType.Post, '/food-orders/active', access);
    // A bare list is wrapped under `data`, so an empty list stays distinct from null, which stands
    // for no reply data, no key or a failure. An object passes through as it is.
    return Array.isArray(data) ? { data } : data || null;
  });

export async function processGetirOrder<Context>(
  order: GetirOrder,
  context: Context,
  callbacks?: { onAutoCreateOrder?: (order: GetirOrder, context: Context) => Promise<unknown> },
): Promise<void> {
  // An order with another status resolves without a call. A rejection from the callback reaches
  // the caller, as orLog does not wrap this.
  if (order.status === NEW_ORDER) await callbacks?.onAutoCreateOrder?.(order, context);
}

/**
 * Holds one listener at a time: a new one replaces the last, and null or no argument removes it.
 */
export function setOnNewOrderCreated(listener?: (() => void) | null): void {
  onNewOrderCreated = listener;
}

export function notifyNewOrderCreated(): void {
  onNewOrderCreated?.();
}

export const getirOrderService = {
  getGetirOrders,
  changeOrderStatus,
  handleGetirOrder,
  convertGetirOrderToPackageFormat,
  initializeService,
  resetServiceState,
  isServiceInitialized,
  processGetirOrder,
  setOnNewOrderCreated,
  notifyNewOrderCreated,
};

interface StatusTarget {
  settings: GivenSettings;
  fallback: GivenSettings;
  restaurantId: string | undefined;
}

/** Undefined when the settings have no key to send it with. */
const sendStatus = (
  orderId: string,
  status: GetirStatus,
  { settings, fallback, restaurantId }: StatusTarget,
): Promise<HttpResult | { success: false } | undefined> =>
  orLog(
    'changeOrderStatus: Siparis durumu degistirilemedi',
    { success: false } as const,
    async () => {
      const restaurants = settings?.getirYemekRestaurants ?? [];
      // With restaurants r1 and r2, an order from r2 uses r2's key, and an absent or unknown id
      // falls to r1. The check on `id` keeps an entry whose id is not loaded yet from matching an
      // absent restaurantId.
      const restaurant = restaurants.find(({ id }) => id && id === restaurantId) ?? restaurants[0];
      if (!restaurant?.restaurantApiKey) {
        console.warn('[GetirOrderService] Restaurant veya API key bulunamadı');
        return undefined;
      }
      const access = { settings, fallback, restaurantKey: restaurant.restaurantApiKey };
      return sendAuthorised(MethodType.Post, uri`/food-orders/${orderId}/${status}`, access);
    },
    { orderId, status },
  );
