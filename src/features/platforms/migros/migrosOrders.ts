/*
 * Reports status steps, rejections and cancellations to Migros and fetches the reasons for a
 * cancellation. `handleMigrosYemekOrder` first resolves the credentials and ids, so incomplete
 * settings or an order without a number fail before anything is sent. It then reads the platform's
 * summary and, unless the order is already cancelled there, sends at most one change. Nothing is
 * kept between calls: settings and order come from the caller each time.
 */
import { isRecord, parseJson } from '@/core/utils/json';
import { storedOrderOf } from '../tickets/savedOrders';
import {
  getMigrosCancelReasons,
  type MigrosCancelReason,
  type MigrosOrderStatus,
  type MigrosOrderSummary,
  postMigrosCancelOrder,
  postMigrosGetSummarizedOrder,
  postMigrosUpdateOrderStatus,
} from './migrosOrderCalls';
import { normalizeMigrosStoreId, resolveMigrosRestaurant, trimmed } from './migrosRestaurants';
import type { MigrosYemekSettings } from './migrosSettings';

/** What the connector reads of a row in the package order list. */
export interface MigrosPackageOrder {
  /** The status before the step or the cancellation. */
  status?: string;
  departmentId?: string;
  /**
   * Either the bare number, such as '77', or a JSON text that holds it as `orderId` or `OrderId`.
   */
  integrationOrderId?: string;
  orderNo?: string;
  entitySyncInfo?: string | null;
}

type StoredSettings = Partial<MigrosYemekSettings> | null | undefined;

/**
 * Keyed by the status before the step: a step on a 'New' order reports 'Approved'. A status
 * without an entry, such as 'Delivered', reports nothing.
 */
const PLATFORM_STATUS = new Map<string | undefined, MigrosOrderStatus>([
  ['New', 'Approved'],
  ['Prepared', 'Prepared'],
  ['OnDelivery', 'Delivery'],
]);
const DIGITS = /^\d+$/;

/** Reports a status step or a rejection. Throws an error whose message is meant for the user. */
export async function handleMigrosYemekOrder(
  order: MigrosPackageOrder,
  isRejection: boolean,
  settings: StoredSettings,
  options?: { cancelReasonId?: number },
): Promise<void> {
  if (!settings?.IsEnable) return;
  const { baseAddress, secretKey, xApiKey, storeId } = requireCredentials(settings, order);
  const orderId = parseMigrosPanelOrderId(order);
  const userId = parseMigrosCancelUserId(order);
  // Read before each change, because the order may have been cancelled on the platform while the
  // local status still looks open.
  const summary = await postMigrosGetSummarizedOrder(baseAddress, xApiKey, { orderId, userId }, secretKey);

  if (isMigrosSummaryCancelled(summary)) {
    // Rejecting an order that is already cancelled has reached its goal, so a repeated rejection
    // ends quietly; a status step must tell the user instead.
    if (isRejection) return;
    throw new Error(
      'Migros Yemek tarafında bu sipariş iptal edilmiş; durum güncellenemez. Listeyi yenileyin.',
    );
  }

  const updateStatus = (change: { orderStatus: MigrosOrderStatus; cancelReasonId?: number }) =>
    postMigrosUpdateOrderStatus(baseAddress, xApiKey, { orderId, storeId, ...change }, secretKey);

  if (isRejection) {
    // An absent or non-finite reason is sent as 0; NaN would turn into null in the JSON text.
    const cancelReasonId = finiteNumber(options?.cancelReasonId) ?? 0;
    // Only a 'New' order can be rejected through the status call; any other status goes to the
    // cancel call, which needs the customer's id.
    if (order.status === 'New') return updateStatus({ orderStatus: 'Rejected', cancelReasonId });
    const request = { orderId, userId, notifyUser: true, cancelReasonId };
    return postMigrosCancelOrder(baseAddress, xApiKey, request, secretKey);
  }
  const orderStatus = mapZuvoriStatusToMigrosOrderStatus(order.status);
  if (orderStatus) await updateStatus({ orderStatus });
}

/** Empty when the platform is switched off or its address or key is missing. */
export async function fetchMigrosCancelReasonsForOrder(
  settings: StoredSettings,
  order: MigrosPackageOrder,
): Promise<MigrosCancelReason[]> {
  if (!settings?.IsEnable) return [];
  const baseAddress = trimmed(settings.BaseAddress);
  // Uses the same choice of restaurant as the status steps. No secret key is required, since a GET
  // has no body to encrypt.
  const xApiKey = trimmed(resolveMigrosRestaurant(settings, order.departmentId)?.XApiKey);
  return baseAddress && xApiKey ? getMigrosCancelReasons(baseAddress, xApiKey) : [];
}

export function parseMigrosPanelOrderId(order: MigrosPackageOrder): number {
  const stored = storedOrderOf(order);
  // Tries the bare number, then the stored order, then the digits of the ticket number: '#MY-012'
  // gives 12. An `orderId` stored as a text is skipped, because `finiteNumber` does not convert.
  const orderId =
    fromDigits(order.integrationOrderId) ??
    finiteNumber(stored?.orderId ?? stored?.OrderId) ??
    fromDigits(trimmed(order.orderNo).replace(/\D/g, ''));
  // Compared with undefined so that an id of 0 is not taken for a missing one.
  if (orderId !== undefined) return orderId;
  throw new Error(
    'Migros sipariş numarası (orderId) çözümlenemedi. integrationOrderId veya adisyon numarası kontrol edin.',
  );
}

/** The customer's id on the platform; 0 when the ticket has none. */
export function parseMigrosCancelUserId({ entitySyncInfo }: MigrosPackageOrder): number {
  const info = parseJson(trimmed(entitySyncInfo));
  const id = isRecord(info) && isRecord(info.CustomerInfo) ? info.CustomerInfo.Id : undefined;
  // Accepts digits in a text, ' 55 ' giving 55, or a finite number; everything else ends as 0.
  return (typeof id === 'string' ? fromDigits(id) : finiteNumber(id)) ?? 0;
}

/**
 * Collects what a POST needs or throws a message naming the missing setting. A restaurant with a
 * blank API key fails like a missing one.
 */
function requireCredentials(settings: Partial<MigrosYemekSettings>, { departmentId }: MigrosPackageOrder) {
  const baseAddress = trimmed(settings.BaseAddress);
  if (!baseAddress) throw new Error('Migros Yemek BaseAddress ayarı boş.');
  const secretKey = trimmed(settings.SecretKey);
  if (!secretKey) throw new Error('Migros Yemek SecretKey ayarı boş.');
  const restaurant = resolveMigrosRestaurant(settings, departmentId);
  const xApiKey = trimmed(restaurant?.XApiKey);
  if (!restaurant || !xApiKey) throw new Error('Migros Yemek restoran API anahtarı veya Store ID eksik.');
  return { baseAddress, secretKey, xApiKey, storeId: normalizeMigrosStoreId(restaurant.StoreId) };
}

const mapZuvoriStatusToMigrosOrderStatus = (status: string | undefined) => PLATFORM_STATUS.get(status);

/**
 * A missing summary counts as not cancelled: its status reads as the text 'UNDEFINED'. An accepted
 * response without data therefore does not block the step.
 */
const isMigrosSummaryCancelled = (summary: MigrosOrderSummary | null) =>
  Boolean(summary?.isCancelled) || String(summary?.status).toUpperCase() === 'CANCELLED';

/**
 * The pattern refuses signs, decimals and the empty text, which `Number` alone would turn into 0.
 */
const fromDigits = (text: string | undefined) => (DIGITS.test(trimmed(text)) ? Number(text) : undefined);

const finiteNumber = (value: unknown) => (Number.isFinite(value) ? (value as number) : undefined);
