/*
 * Feeds the tickets pushed by the hub into the order display's store. A push ends the loading
 * state, replaces both lists unless it is empty, and a moment later asks the screen to recalculate
 * which cards fit. Loading is true at the start, after a lost connection and after a refresh, and
 * here only a push ends it. The connection itself is handled by useKitchenHub, which receives the
 * branch and the callbacks.
 */
import { useCallback, useEffect, useRef } from 'react';
import { log } from '@/core/log/logService';
import { useSelectedBranchId } from '@/core/session/selectedBranch';
import type { KitchenTicket } from '@/data/kitchen/kitchenTypes';
import { convertTicketsToDisplayOrders } from '@/data/kitchen/outside/orderDisplayService';
import { useKitchenOrderDisplayStore } from '../kitchenOrderDisplayStore';
import { type KitchenHub, useKitchenHub } from '../useKitchenHub';

interface OrderDisplaySignalrOptions {
  signalrService: KitchenHub;
  onConnectionStatusChange?: (connected: boolean) => void;
  /** Called shortly after each push, once the new cards have been laid out. */
  onNeedRecalculate?: () => void;
  enabled?: boolean;
}

const CATEGORY = 'OrderDisplay';
const LAYOUT_WAIT = 100;
const store = useKitchenOrderDisplayStore.getState;

export function useOrderDisplaySignalr(options: OrderDisplaySignalrOptions) {
  const { signalrService, onNeedRecalculate, enabled = true } = options;
  const branchId = useSelectedBranchId();
  const isConnected = useKitchenOrderDisplayStore((state) => state.odSignalrConnected);
  const loading = useKitchenOrderDisplayStore((state) => state.odSignalrLoading);

  // The delayed call below goes through this ref, so it uses the callback of the latest render and
  // not the one from the time of the push.
  const recalculate = useRef(onNeedRecalculate);
  useEffect(() => {
    recalculate.current = onNeedRecalculate;
    // After unmount the ref is empty, which turns a timeout that is still waiting into a call that
    // does nothing.
    return () => {
      recalculate.current = undefined;
    };
  }, [onNeedRecalculate]);

  useKitchenHub({
    hub: signalrService,
    branchId,
    enabled,
    beforeConnect: () => log(CATEGORY, 'info', 'SignalR bağlantısı başlatılıyor', { branchId }),
    onTickets: (tickets) => {
      applyPush(tickets);
      setTimeout(() => recalculate.current?.(), LAYOUT_WAIT);
    },
    onConnectionStatus: (connected) => {
      store().setOdSignalrConnected(connected);
      const text = connected ? 'bağlı' : 'bağlantı kesildi';
      log(CATEGORY, connected ? 'info' : 'warn', `SignalR bağlantı durumu: ${text}`);
      // A connection alone does not end the loading, because the cards are known to be current
      // only once a push has arrived.
      if (!connected) store().setOdSignalrLoading(true);
      options.onConnectionStatusChange?.(connected);
    },
  });

  const refresh = useCallback(() => {
    if (!branchId) return;
    log(CATEGORY, 'info', 'SignalR yenileniyor', { branchId });
    store().setOdSignalrLoading(true);
    // The promise is not awaited: the result of a refresh arrives as a push through onTickets.
    void signalrService.initialize(branchId);
  }, [branchId, signalrService]);

  return { isConnected, loading, refresh };
}

function applyPush(tickets: KitchenTicket[]): void {
  log(CATEGORY, 'info', 'SignalR veri alındı');
  // Comes before the check for an empty list, so an empty push also ends the loading while the
  // cards on the screen stay.
  store().setOdSignalrLoading(false);
  if (tickets.length === 0) {
    log(CATEGORY, 'warn', 'SignalR boş sipariş verisi aldı');
    return;
  }
  const { preparing, prepared } = convertTicketsToDisplayOrders(tickets);
  store().setOdAllOrders(preparing, prepared);
  log(CATEGORY, 'info', 'Siparişler güncellendi', { preparing: preparing.length, prepared: prepared.length });
}
