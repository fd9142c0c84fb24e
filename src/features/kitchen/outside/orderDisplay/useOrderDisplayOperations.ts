/*
 * Gives an order display its state and actions. loadOrders fetches the branch's tickets and splits
 * them into preparing and prepared orders in the shared store; calculateVisibleOrders then cuts
 * both lists to the cards that fit. Loading does not touch the visible lists, so the screen has to
 * ask for a calculation once it has measured its grids. Both steps remember the branch they began
 * with and drop their result if another one is selected by then.
 */
import { useCallback, useEffect, useRef } from 'react';
import { log } from '@/core/log/logService';
import { selectedBranchId } from '@/core/session/selectedBranch';
import { facade } from '@/core/store/facade';
import { errorText } from '@/core/utils/errors';
import type { DisplayOrder } from '@/data/kitchen/kitchenTypes';
import { kitchenScreenService } from '@/data/kitchen/outside/kitchenScreenService';
import {
  convertTicketsToDisplayOrders,
  formatTicketNumber,
} from '@/data/kitchen/outside/orderDisplayService';
import { useKitchenOrderDisplayStore } from '../kitchenOrderDisplayStore';
import { calculateVisibleCount, type OrderGrid } from './visibleCount';

const RECALCULATION_WAIT = 50;
const store = useKitchenOrderDisplayStore.getState;

const useDisplay = facade(useKitchenOrderDisplayStore, (state) => ({
  preparingOrders: state.odPreparingOrders,
  preparedOrders: state.odPreparedOrders,
  visiblePreparingOrders: state.odVisiblePreparingOrders,
  visiblePreparedOrders: state.odVisiblePreparedOrders,
  isRotated: state.odIsRotated,
  loading: state.odLoading,
  error: state.odError,
  rotateScreen: state.toggleOdRotated,
}));

/** The logic of an order display. While `isRotated`, the screen turns its container and disables scrolling. */
export function useOrderDisplayOperations() {
  const display = useDisplay();
  const timer = useRef<ReturnType<typeof setTimeout>>(undefined);
  // Without this, a calculation still waiting at unmount would write to the store afterwards.
  useEffect(() => () => clearTimeout(timer.current), []);

  const calculateVisibleOrders = useCallback(
    (preparingGrid?: OrderGrid | null, preparedGrid?: OrderGrid | null) => {
      // Lists, rotation and branch are read when the call is made, so they match the grids that
      // were measured for it.
      const { odPreparingOrders, odPreparedOrders, odIsRotated } = store();
      const branchId = selectedBranchId();
      const visiblePart = (orders: DisplayOrder[], grid?: OrderGrid | null) =>
        orders.slice(0, calculateVisibleCount(grid, orders.length, odIsRotated));
      // Calls less than 50 ms apart collapse into one, and the last measurement wins.
      clearTimeout(timer.current);
      timer.current = setTimeout(() => {
        if (branchId !== selectedBranchId()) return;
        store().setOdVisibleOrders(
          visiblePart(odPreparingOrders, preparingGrid),
          visiblePart(odPreparedOrders, preparedGrid),
        );
      }, RECALCULATION_WAIT);
    },
    [],
  );

  const resetState = useCallback(() => {
    // Has to come before the reset, or a waiting calculation would fill the visible lists again.
    clearTimeout(timer.current);
    store().resetOdState();
  }, []);

  return {
    ...display,
    loadOrders,
    calculateVisibleOrders,
    resetState,
    getDisplayTicketNumber: formatTicketNumber,
    trackByTicketId,
  };
}

const trackByTicketId = (_index: number, order: DisplayOrder): string => order.id;

/**
 * Defined outside the hook, so it is the same function on every render and can be listed as an
 * effect dependency without repeating the effect.
 */
async function loadOrders(): Promise<void> {
  const branchId = selectedBranchId();
  const { setOdLoading, setOdError, setOdAllOrders } = store();
  if (!branchId) return setOdError('Şube seçilmedi');
  setOdLoading(true);
  setOdError(null);
  try {
    const { isSuccessful, data, message } = await kitchenScreenService.getKitchenScreenTickets(branchId);
    if (branchId !== selectedBranchId()) return;
    // The server's own message is preferred; a missing or empty one falls back to the general
    // text.
    if (!isSuccessful || !data) return setOdError(message || 'Siparişler yüklenemedi');
    log('OrderDisplay', 'info', 'Orders loaded successfully', { count: data.length });
    const { preparing, prepared } = convertTicketsToDisplayOrders(data);
    // Reached only after the whole conversion has succeeded, so a malformed ticket leaves the
    // earlier lists as they were.
    setOdAllOrders(preparing, prepared);
  } catch (error) {
    setOdError('Siparişler yüklenirken hata oluştu');
    log('OrderDisplay', 'error', 'Orders load failed', {
      error: errorText(error),
    });
  } finally {
    // Also runs after the early returns inside the try block, so none of them leaves the display
    // loading.
    setOdLoading(false);
  }
}
