import { log } from '@/core/log/logService';
import { asList, isRecord } from '@/core/utils/json';
import { MethodType } from '@/data/integrations/relay';
import { type KirazConnection, readKiraz, writeKiraz } from './kirazRelay';
import { KirazOrderStatusType, KirazTableOrderStatus } from './kirazStates';
import type { KirazOrder, KirazTableOrder } from './kirazTypes';

export interface KirazOrderStatusChange {
  orderId: string;
  status: KirazOrderStatusType;
  /** Sent only with a rejection. */
  cancelNote?: string;
}

const STATUS_PATHS: Partial<Record<KirazOrderStatusType, string>> = {
  [KirazOrderStatusType.Accepted]: 'posentegration/acceptorderv2',
  [KirazOrderStatusType.Rejected]: 'posentegration/rejectOrderv2',
  [KirazOrderStatusType.Preparing]: 'posentegration/ondeliveryorderv2',
  [KirazOrderStatusType.OnDelivery]: 'posentegration/ondeliveryorderv2',
  [KirazOrderStatusType.Delivered]: 'posentegration/deliveredorderv2',
  [KirazOrderStatusType.Closed]: 'posentegration/closeorderv2',
};

/** The orders that wait for acceptance. */
export async function getKirazOrders(
  settings: KirazConnection,
  restaurantKey: string,
): Promise<KirazOrder[]> {
  const reply = await readKiraz(settings, 'posentegration/pendingOrders', restaurantKey, {
    operation: 'getKirazOrders',
    failure: 'Siparisler alinamadi',
    fallback: 'Kiraz siparisleri alinamadi',
  });
  const orders = asList<KirazOrder>(isRecord(reply) && reply.orders);
  return orders.filter((order) => order?.status === KirazOrderStatusType.Pending);
}

export async function changeKirazOrderStatus(
  { baseAddress, appKey }: KirazConnection,
  { orderId, status, cancelNote }: KirazOrderStatusChange,
  restaurantKey: string,
): Promise<true> {
  const path = STATUS_PATHS[status];
  if (!path) throw new Error(`Desteklenmeyen siparis durumu: ${status}`);
  const body = {
    posCompanyKey: appKey,
    restaurantAppKey: restaurantKey,
    orderId,
    ...(status === KirazOrderStatusType.Rejected && { cancelNote: cancelNote ?? '' }),
  };
  return writeKiraz(MethodType.Put, baseAddress + path, body, {
    operation: 'changeKirazOrderStatus',
    failure: 'Siparis durumu degistirilemedi',
    success: 'Siparis durumu degistirildi',
    data: { orderId, status },
  });
}

export async function getKirazTableOrders(
  settings: KirazConnection,
  restaurantKey: string,
): Promise<KirazTableOrder[]> {
  const reply = await readKiraz(settings, 'posentegration/GetTableOrders', restaurantKey, {
    operation: 'getKirazTableOrders',
    failure: 'Masa siparisleri alinamadi',
  });
  const orders = asList<KirazTableOrder>(reply);
  log('Kiraz', 'info', 'getKirazTableOrders: Masa siparisleri alindi', { count: orders.length });
  return orders;
}

export function changeKirazTableOrderStatus(
  { baseAddress }: KirazConnection,
  orderTransactionId: string,
  orderStatus: KirazTableOrderStatus,
  branchId: string,
  cancelNote?: string,
): Promise<true> {
  const body = {
    branchId: Number.parseInt(branchId, 10) || 0,
    companyId: -1,
    orderTransactionId,
    orderStatus,
    cancelNote,
  };
  return writeKiraz(MethodType.Post, `${baseAddress}TableOrder/TableOrderChangeStatus`, body, {
    operation: 'changeKirazTableOrderStatus',
    failure: 'Masa siparisi durumu degistirilemedi',
    success: 'Masa siparisi durumu degistirildi',
    data: { orderId: orderTransactionId, status: orderStatus },
  });
}

export const changeKirazTableOrderInfo = ({ baseAddress }: KirazConnection, change: object): Promise<true> =>
  writeKiraz(MethodType.Post, `${baseAddress}TableOrder/ChangeTableInfo`, change, {
    operation: 'changeKirazTableOrderInfo',
    failure: 'Masa bilgisi degistirilemedi',
    success: 'Masa bilgisi degistirildi',
  });

export function closeKirazOrder(
  settings: KirazConnection,
  orderId: string,
  restaurantId: string,
  restaurantKey: string,
  isTableOrder: boolean,
  isReject: boolean,
): Promise<true> {
  if (isTableOrder) {
    const status = isReject ? KirazTableOrderStatus.Cancel : KirazTableOrderStatus.Finish;
    return changeKirazTableOrderStatus(settings, orderId, status, restaurantId, '');
  }
  const status = isReject ? KirazOrderStatusType.Rejected : KirazOrderStatusType.Closed;
  return changeKirazOrderStatus(settings, { orderId, status, cancelNote: '' }, restaurantKey);
}

export async function getKirazWaiterCalls(
  settings: KirazConnection,
  restaurantKey: string,
): Promise<unknown[]> {
  return asList(
    await readKiraz(settings, 'posentegration/GetCalls', restaurantKey, {
      operation: 'getKirazWaiterCalls',
      failure: 'Garson cagirilari alinamadi',
    }),
  );
}

/** A kiosk writes "Ödeme Tipi: -Kredi Kartı-" into the order's note. */
export const parseKioskPaymentTypeFromNote = (note: string | null | undefined): string | null =>
  /Ödeme Tipi:\s*-([^-]+)-/.exec(note ?? '')?.[1]?.trim() ?? null;

let newOrderListener: (() => void) | null | undefined;

/** Replaces the previous listener. */
export function setOnNewKirazOrderCreated(listener?: (() => void) | null): void {
  newOrderListener = listener;
}

export function notifyNewKirazOrderCreated(): void {
  newOrderListener?.();
}
