import { log } from '@/core/log/logService';
import { formatAmount } from '@/core/utils/amounts';
import { errorText } from '@/core/utils/errors';
import { useIntegrationCoreStore } from '@/features/platforms/integrationCoreStore';
import type { KirazSettings } from '@/features/platforms/kiraz/kirazSettings';
import {
  changeKirazOrderStatus,
  getKirazOrders,
  getKirazTableOrders,
  parseKioskPaymentTypeFromNote,
} from '../kirazOrders';
import { KirazOrderStatusType } from '../kirazStates';
import type { KirazOrder, KirazTableOrder } from '../kirazTypes';

export interface KirazPollingCallbacks {
  onNotification?: (message: string, level: 'info') => void;
  playNotificationSound?: () => void;
  onNewOrdersFound?: (orders: KirazOrder[]) => void;
  onNewTableOrdersFound?: (orders: KirazTableOrder[]) => void;
  /** Called on every pass for each table order seen before. */
  onTableOrderUpdated?: (order: KirazTableOrder) => void;
}

export interface PollingState {
  /** A response that arrives after polling stopped is dropped, so its orders stay new. */
  isActive: boolean;
  callbacks: KirazPollingCallbacks;
  seenOrders: Set<string>;
  seenTableOrders: Set<string>;
}

const TABLE_ORDER_MAX_AGE = 4 * 60 * 60 * 1000;

/** Never rejects. A failing restaurant is skipped for this pass. */
export async function pollOrders(state: PollingState, settings: KirazSettings): Promise<void> {
  const { setIntKirazLastPollingError } = useIntegrationCoreStore.getState();
  try {
    const found: KirazOrder[] = [];
    for (const { restaurantKey, restaurantName } of settings.kirazRestaurants ?? []) {
      try {
        const orders = await getKirazOrders(settings, restaurantKey);
        if (!state.isActive) break;
        const unseen = orders.filter(({ id }) => markSeen(state.seenOrders, id));
        found.push(...unseen);
        if (settings.automaticallyAcceptOrder) await acceptAll(unseen, settings, restaurantKey);
      } catch (error) {
        trace(`Restoran ${restaurantName} siparis hatasi:`, error);
      }
    }
    if (found.length > 0) {
      log('Kiraz', 'info', 'New Kiraz orders found', { count: found.length });
      state.callbacks.onNewOrdersFound?.(found);
    }
    setIntKirazLastPollingError(null);
  } catch (failure) {
    const error = `Kiraz polling hatasi: ${errorText(failure, 'Bilinmeyen hata')}`;
    setIntKirazLastPollingError(error);
    log('Kiraz', 'error', 'Kiraz polling error', { error });
  }
}

/** Never rejects. A failing restaurant is skipped for this pass. */
export async function pollTableOrders(state: PollingState, settings: KirazSettings): Promise<void> {
  try {
    const found: KirazTableOrder[] = [];
    for (const { restaurantKey, restaurantName } of settings.kirazRestaurants ?? []) {
      try {
        const orders = await getKirazTableOrders(settings, restaurantKey);
        if (!state.isActive) break;
        const cutOff = Date.now() - TABLE_ORDER_MAX_AGE;
        for (const order of orders.filter(({ orderTime }) => Date.parse(orderTime ?? '') > cutOff)) {
          if (markSeen(state.seenTableOrders, order.transactionId)) found.push(order);
          else state.callbacks.onTableOrderUpdated?.(order);
        }
      } catch (error) {
        trace(`Restoran ${restaurantName} masa siparisi hatasi:`, error);
      }
    }
    if (found.length > 0) announceTableOrders(found, state.callbacks, settings);
  } catch (failure) {
    trace('Masa siparisi polling hatasi:', failure);
    const error = errorText(failure);
    log('Kiraz', 'error', 'Kiraz table order polling error', { error });
  }
}

/** Returns true if the id is new. */
function markSeen(seen: Set<string>, id: string): boolean {
  if (seen.has(id)) return false;
  seen.add(id);
  return true;
}

async function acceptAll(orders: KirazOrder[], settings: KirazSettings, restaurantKey: string) {
  for (const { id } of orders) {
    const change = { orderId: id, status: KirazOrderStatusType.Accepted, cancelNote: '' };
    await changeKirazOrderStatus(settings, change, restaurantKey).catch((error) =>
      trace('Otomatik kabul hatasi:', error),
    );
  }
}

function announceTableOrders(
  orders: KirazTableOrder[],
  host: KirazPollingCallbacks,
  settings: KirazSettings,
) {
  if (settings.isSoundNotificationEnable) host.playNotificationSound?.();
  for (const order of orders) {
    if (order.isPaid) host.onNotification?.(paidText(order), 'info');
  }
  host.onNotification?.(`${orders.length} yeni masa siparisi`, 'info');
  host.onNewTableOrdersFound?.(orders);
}

function paidText({ departmentName, totalAmount, note }: KirazTableOrder): string {
  const text = `Masadan siparis: ${departmentName} - Tutar: ${formatAmount(totalAmount)}₺ Odemesi alindi`;
  const paymentType = parseKioskPaymentTypeFromNote(note);
  return paymentType ? `${text} (${paymentType})` : text;
}

const trace = (message: string, error: unknown) => console.error(`[useKirazPolling] ${message}`, error);
