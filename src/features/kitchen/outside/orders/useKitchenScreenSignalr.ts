/*
 * Connects a kitchen hub to the store's loading and connection state and passes each push on to
 * the caller. The size of the last push is kept between renders to find out how many tickets are
 * new. Connecting and refreshing both reset it, so the first push afterwards is not announced.
 */
import { useCallback, useEffect, useRef } from 'react';
import { useSelectedBranchId } from '@/core/session/selectedBranch';
import type { KitchenTicket } from '@/data/kitchen/kitchenTypes';
import { useKitchenOrderDisplayStore } from '../kitchenOrderDisplayStore';
import { type KitchenHub, useKitchenHub } from '../useKitchenHub';

interface KitchenSignalrOptions {
  signalrService: KitchenHub;
  onKitchenScreenUpdate?: (tickets: KitchenTicket[]) => void;
  onConnectionStatusChange?: (connected: boolean) => void;
  playSound?: boolean;
  playSoundFn?: () => void;
  showToast?: boolean;
  showToastFn?: (text: string) => void;
  enabled?: boolean;
}

const store = useKitchenOrderDisplayStore.getState;

/** Keeps a kitchen display live, and announces a push that has more tickets than the one before. */
export function useKitchenScreenSignalr(options: KitchenSignalrOptions) {
  const { signalrService, playSound = true, showToast = false, enabled = true } = options;
  const branchId = useSelectedBranchId();
  const isConnected = useKitchenOrderDisplayStore((state) => state.ktnIsConnected);
  const loading = useKitchenOrderDisplayStore((state) => state.ktnLoading);
  /** The size of the last push that was not empty. */
  const lastCount = useRef(0);

  useEffect(() => {
    // Shows loading from the start; the first push turns it off.
    if (enabled) store().setKtnLoading(true);
  }, [enabled]);

  useKitchenHub({
    hub: signalrService,
    branchId,
    enabled,
    beforeConnect: () => {
      store().setKtnLoading(true);
      lastCount.current = 0;
    },
    onTickets: (tickets) => {
      store().setKtnLoading(false);
      // Only sizes are compared: a push of 5 after one of 3 announces 2.
      const added = tickets.length - lastCount.current;
      if (added > 0 && lastCount.current > 0) {
        if (playSound) options.playSoundFn?.();
        if (showToast) options.showToastFn?.(`${added} yeni sipariş mutfak ekranına eklendi`);
      }
      // An empty push keeps the old size, so 3, 0, 4 announces 1 for the last push.
      if (tickets.length > 0) lastCount.current = tickets.length;
      options.onKitchenScreenUpdate?.(tickets);
    },
    onConnectionStatus: (connected) => {
      store().setKtnIsConnected(connected);
      // Loading stays on after a lost connection until tickets arrive again.
      if (!connected) store().setKtnLoading(true);
      options.onConnectionStatusChange?.(connected);
    },
  });

  const refresh = useCallback(() => {
    if (!branchId) return;
    store().setKtnLoading(true);
    // Reset before connecting, or the full list that follows could be announced as new orders.
    lastCount.current = 0;
    void signalrService.initialize(branchId);
  }, [branchId, signalrService]);

  return { isConnected, loading, refresh };
}
