import { useCallback, useMemo, useRef } from 'react';
import { usePackageOrdersQuery } from '@/data/tickets/usePackageOrdersQuery';
import { useRested } from '@/ui/controls/strayTap';
import { toOrderRows } from '../model/orderRows';
import type { PackageOrder } from '../model/packageOrder';

/** The rows of a department and period, read every minute while the application is in the foreground. */
export function useListedOrders(departmentId: string, startDate: string, finishDate: string) {
  const { data, isLoading, isRefetching, isLoadingError, refetch } = usePackageOrdersQuery({
    departmentId,
    startDate,
    finishDate,
  });
  const refetchOrders = useCallback((): void => void refetch({ cancelRefetch: false }), [refetch]);

  // Otherwise the orders would move under the finger of a user who accepts one after the other.
  const shown = useRested(data, [departmentId, startDate, finishDate].join());
  const last = useRef<PackageOrder[]>([]);
  const orders = useMemo(() => {
    last.current = toOrderRows(shown ?? [], last.current);
    return last.current;
  }, [shown]);

  return { orders, isLoading, isRefetching, hasFailed: isLoadingError, refetchOrders };
}
