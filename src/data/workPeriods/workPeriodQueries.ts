import { keepPreviousData, type UseQueryResult, useIsFetching, useQuery } from '@tanstack/react-query';
import { useEffect } from 'react';
import { queryClient, THIRTY_SECONDS } from '@/core/query/queryClient';
import type { BusinessDate } from '@/core/session/configStore';
import { createQuery } from '../createQuery';
import { queryKeys } from '../queryKeys';
import { cyclesService, NO_BUSINESS_DATE, readCurrentCycle } from './cyclesService';
import type { Cycle } from './workPeriodTypes';

const FIVE_SECONDS = 5000;
export const THREE_MINUTES = 3 * 60_000;

/** Null if the branch has no work period. The branch id only selects the cache entry. */
export const useBusinessDateQuery = createQuery({
  key: (branchId?: string, _enabled?: boolean) => queryKeys.businessDate(branchId),
  read: (_branchId?: string, _enabled?: boolean) => readCurrentCycle(),
  pick: toBusinessDate,
  when: (branchId?: string, enabled?: boolean) => enabled !== false && Boolean(branchId),
  staleTime: THIRTY_SECONDS,
  retry: 2,
  // A till stays on for days, while another ends the day and starts the next. Until then the waiters cannot sell.
  refetchInterval: ({ state }) => (state.data ? THREE_MINUTES : 60_000),
  failureText: NO_BUSINESS_DATE,
});

export const useCyclesQuery = (pageNumber = 1, pageSize = 10, enabled = true, branchId?: string) =>
  useQuery({
    queryKey: queryKeys.cycles(branchId, pageNumber, pageSize),
    queryFn: () => cyclesService.getAllCycles(pageNumber, pageSize),
    enabled,
    staleTime: THREE_MINUTES,
    // The old rows may lack a day that another till has started or ended. Without rows, the screen offers to try again.
    refetchInterval: ({ state }) => state.status === 'error' && state.data !== undefined && FIVE_SECONDS,
    placeholderData: keepPreviousData,
  });

/**
 * The list is cached longer than the date, so it can miss a day that another terminal has started or ended. Then this
 * reads it again. Returns true while rows from before a change are shown.
 */
export function useOutdatedCycles(
  { data, isSuccess, isFetching }: UseQueryResult<BusinessDate | null>,
  /** Undefined until the list has been read, null without an open day. */
  openCycle: Cycle | null | undefined,
): boolean {
  const openedAt = data?.isOpen ? data.openedAt : undefined;
  const missesChange =
    isSuccess && !isFetching && openCycle !== undefined && openedAt !== openCycle?.startDate;
  useEffect(() => {
    if (missesChange) void queryClient.invalidateQueries({ queryKey: ['cycles'] }, { cancelRefetch: false });
  }, [missesChange]);
  return useIsFetching({ queryKey: ['cycles'], predicate: ({ state }) => state.isInvalidated }) > 0;
}

/** Resolves when the mounted business date and list queries have settled, whatever their outcome. */
export async function reloadWorkPeriods(): Promise<void> {
  await Promise.all(
    ['businessDate', 'cycles'].map((family) => queryClient.invalidateQueries({ queryKey: [family] })),
  );
}

function toBusinessDate(cycle: Cycle | null): BusinessDate | null {
  if (typeof cycle?.businessDate !== 'string') return null;
  const { businessDate, startDate, endDate } = cycle;
  return {
    date: businessDate.replace(/T.*/, ''),
    isOpen: endDate === null,
    openedAt: startDate,
    ...(typeof endDate === 'string' ? { closedAt: endDate } : {}),
  };
}
