import { useEffect, useEffectEvent, useRef } from 'react';
import { useSelectedBranchId } from '@/core/session/selectedBranch';
import { useBranchCouriersQuery } from '@/data/branches/branchQueries';
import { useCurrentBranchId } from '@/data/currentBranch';
import type { BranchCourier } from '@/data/integrations/integrationTypes';
import { invalidatePackageOrders } from '@/data/invalidations';
import { useBusinessDateQuery } from '@/data/workPeriods/workPeriodQueries';
import { useDepartmentStore } from '@/features/ticket/departmentStore';
import { useOrderPackageStore } from '../store/orderPackageStore';
import { initPackageOrderCommon } from './initPackageOrderCommon';

const NO_BRANCH = '__no_branch__';

/** Runs the start-up once per visit and branch, and resets the screen's state when it is left. */
export function usePackageStartUp(routeDepartmentId: string | undefined): void {
  const branchId = useCurrentBranchId();
  const businessDate = useBusinessDateQuery(useSelectedBranchId()).data?.date;
  const couriers = useBranchCouriersQuery().data;
  const hasDepartments = useDepartmentStore((dept) => dept.deptDepartments.length > 0);
  const selectedId = useDepartmentStore((dept) => dept.deptSelectedDepartment?.id);
  const targetId = useOrderPackageStore((pkg) => pkg.pkgSelectedDepartmentId);
  const isStarting = useOrderPackageStore((pkg) => pkg.pkgInitLoading);
  const isLaunched = useRef(false);

  useEffect(() => {
    if (isLaunched.current && selectedId && selectedId !== targetId) {
      useOrderPackageStore.getState().pkgSetSelectedDepartmentId(selectedId);
    }
  }, [selectedId, targetId]);

  useEffect(() => {
    // The cached list may be seconds old and still lack the order that was just taken or paid.
    invalidatePackageOrders();
    return leaveScreen;
  }, []);

  const start = useEffectEvent((isCurrent: () => boolean) => {
    const { deptDepartments, deptSelectedDepartment } = useDepartmentStore.getState();
    isLaunched.current = true;
    void initPackageOrderCommon(branchId ?? '', {
      departments: deptDepartments,
      selectedDepartment: deptSelectedDepartment,
      getRouteDepartmentId: () => routeDepartmentId ?? null,
      businessDate: businessDate ?? null,
      couriers: couriers ?? [],
      isCurrent,
    });
  });
  const startUpKey = branchId ?? (hasDepartments ? NO_BRANCH : null);
  useEffect(() => {
    let isCurrent = true;
    if (startUpKey) start(() => isCurrent);
    return () => {
      isCurrent = false;
    };
  }, [startUpKey]);

  // On a first visit, both arrive after the start-up.
  useEffect(() => {
    if (isStarting) return;
    if (businessDate) useOrderPackageStore.getState().pkgSetBusinessDate(businessDate);
    if (couriers) storeCouriers(couriers);
  }, [isStarting, businessDate, couriers]);
}

/** A saved filter may name a courier of another branch: it would hide every order and has no chip to clear it. */
function storeCouriers(couriers: BranchCourier[]): void {
  const { pkgSelectedCourierFilter: selected, pkgBatchSetInit } = useOrderPackageStore.getState();
  const known = selected.filter((id) => couriers.some((courier) => courier.id === id));
  pkgBatchSetInit({ couriers, selectedCourierFilter: known.length < selected.length ? known : selected });
}

function leaveScreen(): void {
  const { deptSetIsPackSaleScreen, deptSetSelfServiceTicketStatus } = useDepartmentStore.getState();
  deptSetIsPackSaleScreen(false);
  deptSetSelfServiceTicketStatus(false);
  useOrderPackageStore.getState().pkgClearFilters();
}
