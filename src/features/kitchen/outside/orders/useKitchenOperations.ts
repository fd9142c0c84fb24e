/*
 * Joins the kitchen store, the view functions and the actions into one object for a screen. The
 * store's orders and view are filtered, then cut to a page, and the summary and checks are derived
 * from the same view. Actions write back to the store, which renders the hook again with new
 * results.
 */
import { useMemo } from 'react';
import { selectedBranchId, useSelectedBranchId } from '@/core/session/selectedBranch';
import { facade } from '@/core/store/facade';
import { useKitchenOrderDisplayStore } from '../kitchenOrderDisplayStore';
import { createKitchenActions, handleSignalRUpdate, setViewMode } from './kitchenActions';
import { getLastOrderDate, getTicketNumberWithoutHash, isAllPrepared, isItemReturned } from './kitchenOrder';
import { createViewChecks, filterOrders, isPaged, summarizeUnprepared } from './kitchenView';

const useView = facade(useKitchenOrderDisplayStore, (state) => ({
  activeTab: state.ktnActiveTab,
  viewMode: state.ktnViewMode,
  customActiveTab: state.ktnCustomActiveTab,
  customTabs: state.ktnCustomTabs,
}));

/** The logic of a kitchen display. Call `loadPage` first, then pass pushed tickets to `handleSignalRUpdate`. */
export function useKitchenOperations({ branchId }: { branchId?: string } = {}) {
  const selected = useSelectedBranchId();
  const view = useView();
  const orders = useKitchenOrderDisplayStore((state) => state.ktnOrders);
  const loading = useKitchenOrderDisplayStore((state) => state.ktnLoading);
  const pageEnd = useKitchenOrderDisplayStore((state) => state.ktnDisplayedOrdersCount);
  // Taken without a subscription, as these are functions and their use needs no new render.
  const { setKtnActiveTab, setKtnCustomActiveTab, loadMoreKtnOrders } =
    useKitchenOrderDisplayStore.getState();

  const filteredOrders = useMemo(() => filterOrders(orders, view), [orders, view]);
  const displayedOrders = useMemo(
    () => (isPaged(view) ? filteredOrders.slice(0, pageEnd) : filteredOrders),
    [filteredOrders, pageEnd, view],
  );
  // Sums all orders, not the filtered ones, so orders outside the open tab and page count too.
  const summary = useMemo(() => summarizeUnprepared(orders, view), [orders, view]);
  const checks = useMemo(() => createViewChecks(view), [view]);
  // A given `branchId` is the one requests use, but a response is dropped when the selected branch
  // of the session changes. New actions are made when either changes.
  const actions = useMemo(
    () => createKitchenActions(branchId || selected || '', () => selectedBranchId() === selected),
    [branchId, selected],
  );

  return {
    orders,
    loading,
    ...view,
    filteredOrders,
    displayedOrders,
    hasMoreOrders: displayedOrders.length < filteredOrders.length,
    unpreparedProductsSummary: summary,
    totalUnpreparedQuantity: summary.reduce((total, row) => total + row.totalQuantity, 0),

    setActiveTab: setKtnActiveTab,
    setViewMode,
    setCustomActiveTab: setKtnCustomActiveTab,
    loadMoreOrders: loadMoreKtnOrders,
    handleSignalRUpdate,
    ...actions,

    ...checks,
    isItemReturned,
    isAllPrepared,
    getLastOrderDate,
    getTicketNumberWithoutHash,
  };
}
