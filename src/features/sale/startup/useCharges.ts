import type { UseQueryResult } from '@tanstack/react-query';
import { useEffect, useState } from 'react';
import { useCategoriesQuery } from '@/data/menu/saleMenuQueries';
import { usePriceTagsQuery } from '@/data/priceTags/priceTagQueries';
import { useTicketTagGroupsQuery } from '@/data/tags/tagQueries';
import { holdMenu } from '@/features/ticket/departmentMenu';
import { useDepartmentStore } from '@/features/ticket/departmentStore';
import { useCurrentMenu } from './useCurrentMenu';

/** Without a limit, a stalled request and its retry would block every sale for a minute. */
const MAX_WAIT = 4000;

/** The menu, the price lists and the mandatory tags, by which a sale is charged. */
export function useCharges(branchId: string | undefined, departmentId: string | undefined) {
  const menu = useCategoriesQuery(departmentId);
  const priceTags = usePriceTagsQuery('All', branchId);
  // The cache drops the lists five minutes after the last sale.
  const lastRead = useDepartmentStore((dept) => dept.deptPriceLists);
  useEffect(() => {
    if (priceTags.data) useDepartmentStore.getState().deptSetPriceLists(priceTags.data);
  }, [priceTags.data]);
  const categories = menu.data?.categories;
  useEffect(() => {
    if (departmentId && categories?.length) holdMenu(departmentId, categories);
  }, [departmentId, categories]);
  useCurrentMenu(menu.refetch, priceTags.refetch);
  return {
    menu: useReplacement(menu),
    priceTags: useReplacement(priceTags, lastRead ?? undefined),
    tagGroups: useReplacement(useTicketTagGroupsQuery(departmentId)),
  };
}

/** The start-up waits for the first value, and briefly for the replacement of an outdated one. */
function useReplacement<Data>(query: UseQueryResult<Data>, lastRead?: Data) {
  const { data = lastRead, isStale, isFetching, isLoading, isLoadingError } = query;
  const isKnown = data !== undefined;
  const isOutdated = isKnown && isStale;
  const [hasWaited, setHasWaited] = useState(false);
  const isWaiting = isOutdated && isFetching && !hasWaited;
  useEffect(() => {
    if (!isWaiting) return;
    const timer = setTimeout(setHasWaited, MAX_WAIT, true);
    return () => clearTimeout(timer);
  }, [isWaiting]);
  return {
    data,
    isOutdated,
    isUnknown: isLoadingError && !isKnown,
    isLoading: isWaiting || (isLoading && !isKnown),
  };
}
