/*
 * Wires the package order screen together. The hooks called first handle filters, search, the
 * period, the start-up and the connector, and work through the stores. The list inputs then select
 * the orders to read, the rows go to the handlers for filtering and grouping, and the operations
 * are built on top of those handlers. The result is memoised, so callers get a new record only
 * when one of its parts changes.
 */
import { type RouteProp, useNavigation, useRoute } from '@react-navigation/native';
import { useMemo } from 'react';
import { facade } from '@/core/store/facade';
import type { MainRoutes } from '@/data/mainRoutes';
import { useTicketTagGroupsQuery } from '@/data/tags/tagQueries';
import { useDepartmentStore } from '@/features/ticket/departmentStore';
import { useOperations } from '@/features/ticket/useOperations';
import { useOrderPackageStore } from '../store/orderPackageStore';
import { useDelayedSearch } from '../store/useDelayedSearch';
import { readPackageOrderState } from '../store/usePackageOrderState';
import { useSavedFilters } from './savedFilters';
import { createScreenOperations, type PackageNavigation } from './screenOperations';
import { useListedOrders } from './useListedOrders';
import { usePackageOrderHandlers } from './usePackageOrderHandlers';
import { usePackageStartUp } from './usePackageStartUp';
import { usePeriodPastMidnight } from './usePeriodPastMidnight';
import { useYemeksepetiBootstrap } from './yemeksepetiBootstrap';

/**
 * Runs the package order screen and returns its list with stable handlers. Typing and the dialogs do not
 * re-render the caller: panels select those fields from `useOrderPackageStore`.
 */
export function usePackageOrderController() {
  const navigation = useNavigation<PackageNavigation>();
  const { params } = useRoute<RouteProp<MainRoutes, 'PackageOrderScreen'>>();
  useSavedFilters();
  useDelayedSearch();
  usePeriodPastMidnight();
  usePackageStartUp(params?.departmentId);
  useYemeksepetiBootstrap();

  const inputs = useListInputs();
  const { departmentId, startDate, finishDate } = inputs;
  const selectedId = useDepartmentStore((dept) => dept.deptSelectedDepartment?.id);
  // The package store may not hold a department yet, so the globally selected one fills in.
  const tagGroups = useTicketTagGroupsQuery(departmentId || selectedId).data;
  // An empty or unloaded answer falls back to the groups held in the store.
  const ticketTagGroups = tagGroups?.length ? tagGroups : inputs.fallbackTicketTagGroups;
  const { orders, isLoading, isRefetching, hasFailed, refetchOrders } = useListedOrders(
    departmentId,
    startDate,
    finishDate,
  );
  const loading = inputs.initLoading || isLoading;

  // The snapshot supplies the setters and is taken without subscribing. The inputs are spread
  // after it, so the subscribed values replace the snapshot's.
  const handlers = usePackageOrderHandlers({
    ...readPackageOrderState(),
    ...inputs,
    orders,
    ticketTagGroups,
  });
  // Department selection is passed on from the handlers, so the navigating version in the
  // operations first runs the storing one, and replaces it under the same name in the result
  // below.
  const operations = useOperations(
    { navigation, selectDepartment: handlers.handleSelectDepartment },
    createScreenOperations,
  );

  return useMemo(
    () => ({
      ...handlers,
      ...operations,
      ticketTagGroups,
      loading,
      isRefetching,
      /** The first read of this department and period failed. A failed refresh keeps the rows instead. */
      hasFailed,
      refetchOrders,
    }),
    [handlers, operations, ticketTagGroups, loading, isRefetching, hasFailed, refetchOrders],
  );
}

/**
 * The two tag fields are subscribed because the tag handlers read them back; a field used by a
 * handler but left out here would be only as recent as the last render.
 */
const useListInputs = facade(useOrderPackageStore, (pkg) => ({
  initLoading: pkg.pkgInitLoading,
  departmentId: pkg.pkgSelectedDepartmentId,
  startDate: pkg.pkgStartDate,
  finishDate: pkg.pkgFinishDate,
  debouncedSearchText: pkg.pkgDebouncedSearchText,
  selectedFilters: pkg.pkgSelectedFilters,
  selectedCourierFilters: pkg.pkgSelectedCourierFilter,
  fallbackTicketTagGroups: pkg.pkgFallbackTicketTagGroups,
  selectedOrderForTags: pkg.pkgSelectedOrderForTags,
  ticketForTags: pkg.pkgTicketForTags,
}));
