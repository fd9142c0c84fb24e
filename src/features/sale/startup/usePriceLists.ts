import { useEffect, useState } from 'react';
import { queryClient } from '@/core/query/queryClient';
import { usePriceTagsQuery } from '@/data/priceTags/priceTagQueries';
import { queryKeys } from '@/data/queryKeys';
import { useDepartmentStore } from '@/features/ticket/departmentStore';

/** Without a limit, a stalled request and its retry would block every sale for a minute. */
const MAX_WAIT = 4000;

/** The start-up applies the price lists once, so it briefly waits for the replacement of outdated ones. */
export function usePriceLists(branchId: string | undefined) {
  const { data, isLoading, isFetching } = usePriceTagsQuery('All', branchId);
  // The cache drops the lists five minutes after the last sale.
  const lastRead = useDepartmentStore((dept) => dept.deptPriceLists);
  useEffect(() => {
    if (data) useDepartmentStore.getState().deptSetPriceLists(data);
  }, [data]);
  const lists = data ?? lastRead ?? undefined;
  // Set by a write on this till and by a failed refetch; cleared by the next successful read.
  const isInvalidated = queryClient.getQueryState(queryKeys.priceTags('All', branchId))?.isInvalidated;
  const isOutdated = lists !== undefined && (data === undefined || isInvalidated === true);

  const [hasWaited, setHasWaited] = useState(false);
  const isWaiting = isOutdated && isFetching && !hasWaited;
  useEffect(() => {
    if (!isWaiting) return;
    const timer = setTimeout(setHasWaited, MAX_WAIT, true);
    return () => clearTimeout(timer);
  }, [isWaiting]);
  return { data: lists, isOutdated, isLoading: isWaiting || (isLoading && !lists) };
}
