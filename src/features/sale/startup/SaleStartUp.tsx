import { useEffect, useMemo, useState } from 'react';
import { useSelectedBranchId } from '@/core/session/selectedBranch';
import { useBranchConfigQuery } from '@/data/branches/branchSettingsQueries';
import type { MainRoutes } from '@/data/mainRoutes';
import { useCurrenciesQuery, usePaymentTypesQuery } from '@/data/payments/paymentQueries';
import {
  usePrinterMapsQuery,
  usePrintersQuery,
  usePrinterTemplatesQuery,
} from '@/data/printers/printerQueries';
import { useBusinessDateQuery } from '@/data/workPeriods/workPeriodQueries';
import { usePavoAtEntry } from '@/features/payment/terminal/usePavoAtEntry';
import { toUsableTagGroups } from '@/features/ticket/departmentLists';
import { useDepartmentStore } from '@/features/ticket/departmentStore';
import { useSaleStore } from '@/features/ticket/saleStore';
import { useAfterTransition } from '@/ui/useAfterTransition';
import { useTicketValue } from '../saleSelectors';
import type { SaleNavigation } from '../wiring/saleNavigation';
import { useArrivalAndDeparture } from './useArrivalAndDeparture';
import { useCharges } from './useCharges';
import { storeLookups, useNativeSaleScreenInit } from './useNativeSaleScreenInit';

interface SaleStartUpProps {
  navigation: SaleNavigation;
  routeParams: MainRoutes['SaleScreen'];
}

/** Runs the screen's queries and its start-up. A component of its own, so that responses re-render no panel. */
export function SaleStartUp({ navigation, routeParams }: SaleStartUpProps) {
  useArrivalAndDeparture();
  usePavoAtEntry();
  const branchId = useSelectedBranchId();
  const businessDateData = useBusinessDateQuery(branchId).data;
  const paymentTypesData = usePaymentTypesQuery().data;
  const currenciesData = useCurrenciesQuery().data;
  const printers = usePrintersQuery(branchId);
  const templates = usePrinterTemplatesQuery(branchId);
  const printerMaps = usePrinterMapsQuery(branchId);
  const branchConfig = useBranchConfigQuery(branchId);
  const selectedId = useDepartmentStore((dept) => dept.deptSelectedDepartment?.id);
  const ticketDepartmentId = useTicketValue((ticket) => ticket.departmentId);
  const tags = useTicketValue((ticket) => ticket.tags);
  const departmentId = ticketDepartmentId || routeParams?.department?.id || selectedId;
  const { menu, priceTags, tagGroups } = useCharges(branchId, departmentId);
  // A bill is shown at once. If its menu has changed, that follows.
  const charges = [priceTags, tagGroups, ...(routeParams?.ticketId && menu.isOutdated ? [] : [menu])];

  const lookups = useMemo(
    () => ({
      businessDateData,
      paymentTypesData,
      currenciesData,
      printersData: printers.data,
      printerTemplatesData: templates.data,
      printerMapsData: printerMaps.data,
    }),
    [businessDateData, paymentTypesData, currenciesData, printers.data, templates.data, printerMaps.data],
  );

  const [settled] = useState(() => {
    let resolve = () => {};
    return { promise: new Promise<void>((done) => (resolve = done)), resolve: () => resolve() };
  });
  const { startSaleScreen } = useNativeSaleScreenInit(() => ({
    ...lookups,
    navigation,
    routeParams,
    storeDepartmentsFromSlice: useDepartmentStore.getState().deptDepartments,
    priceTagsData: priceTags.data,
    whenSettled: settled.promise,
    areChargesOutdated: charges.some(({ isOutdated }) => isOutdated),
    areChargesUnknown: priceTags.isUnknown || tagGroups.isUnknown,
  }));

  const hasArrived = useAfterTransition();
  // Without the price lists and the mandatory tags, orders would be sold for less.
  const isSettled = ![printers, templates, printerMaps, branchConfig, ...charges].some(
    (query) => query.isLoading,
  );
  useEffect(() => {
    // Not loading means a remount after a render error, with a ticket in progress.
    if (hasArrived && useSaleStore.getState().saleLoading) void startSaleScreen();
  }, [hasArrived, startSaleScreen]);

  // Results also arrive after the start-up: a slow business date, or the printers once the network is back.
  useEffect(() => {
    if (!isSettled) return;
    storeLookups(lookups);
    settled.resolve();
  }, [isSettled, settled, lookups]);

  // Without a result the store is emptied: it may hold another department's fees and mandatory tags.
  useEffect(() => {
    useDepartmentStore.getState().deptSetTicketTagGroups(toUsableTagGroups(tagGroups.data ?? [], tags));
  }, [tagGroups.data, tags]);

  return null;
}
