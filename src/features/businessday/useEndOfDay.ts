/*
 * Combines the work periods read from the server with the screen state in the store and returns
 * both with the operations. There are three reads: the shown page, the first page and the business
 * date. The first page, not the shown one, decides which period is open and which is the latest.
 * Operations write to the store or have the data read again, and the next render derives the
 * result from that.
 */
import { useEffect } from 'react';
import { useShallow } from 'zustand/react/shallow';
import { getAlertService } from '@/core/ports/alertService';
import { useConfigStore } from '@/core/session/configStore';
import { useSelectedBranchId } from '@/core/session/selectedBranch';
import { invalidateBusinessDate, invalidateCycles } from '@/data/invalidations';
import { CANCEL_FAILED, cyclesService } from '@/data/workPeriods/cyclesService';
import {
  reloadWorkPeriods,
  useBusinessDateQuery,
  useCyclesQuery,
  useOutdatedCycles,
} from '@/data/workPeriods/workPeriodQueries';
import { type Cycle, type CyclePage, WorkPeriodType } from '@/data/workPeriods/workPeriodTypes';
import { useCaseEndOfDayStore } from '@/features/cashdesk/store/caseEndOfDayStore';
import { showFailure } from '@/ui/feedback/showFailure';
import { findLatestCycle, findOpenCycle, isCancelled, toShownPage } from './cycleRules';
import { isFilledIn } from './dialogs/submitEndDay';

export type EndOfDay = ReturnType<typeof useEndOfDay>;

/**
 * One shared object, so that `allCycles` is the same empty array on each render without data.
 */
const NO_PAGE: CyclePage = { count: 0, dataList: [] };

/**
 * Reads the state at the moment of the call, so a handler sees current values even if its render
 * is old.
 */
const store = useCaseEndOfDayStore.getState;

/** The state and operations of the end-of-day screen. */
export function useEndOfDay() {
  const branchId = useSelectedBranchId();
  // The selector builds a new object on each run; without the shallow comparison it would count as
  // a change even with equal fields.
  const page = useCaseEndOfDayStore(
    useShallow((state) => ({
      pageNumber: state.eodPageNumber,
      pageSize: state.eodPageSize,
      showStartDayModal: state.eodShowStartDayModal,
      showEndDayModal: state.eodShowEndDayModal,
      showOpenTicketsSidebar: state.eodShowOpenTicketsSidebar,
      cancellingCycleId: state.eodCancellingCycleId,
    })),
  );
  const { pageNumber, pageSize } = page;
  const shownPage = useCyclesQuery(pageNumber, pageSize, true, branchId);
  // The open period and the one that may be cancelled are on the first page, whichever page is shown.
  const firstPage = useCyclesQuery(1, pageSize, true, branchId);
  const dateQuery = useBusinessDateQuery(branchId);

  const businessDate = dateQuery.data ?? null;
  // If the shown page has no data, the count of the first page stands in, so that the total does
  // not drop to 0 while it is known.
  const unreadPage = { ...NO_PAGE, count: firstPage.data?.count ?? 0 };
  const { cycles, totalCount, totalPages } = toShownPage(shownPage.data ?? unreadPage, pageNumber, pageSize);
  const newestCycles = firstPage.data?.dataList ?? [];
  const activeCycle = findOpenCycle(newestCycles) ?? null;
  const latestCycle = findLatestCycle(newestCycles);
  const hasActiveCycle = activeCycle !== null;
  // The two empty values differ: undefined says that the first page has not been read, null that
  // it was read and holds no open period.
  const isOutdated = useOutdatedCycles(dateQuery, firstPage.isSuccess ? activeCycle : undefined);
  // The list may be missing or older than the date, and could not be read again. The date may name a cancelled day.
  const lacksOpenDay =
    !hasActiveCycle &&
    businessDate?.isOpen === true &&
    !newestCycles.some((cycle) => isCancelled(cycle) && cycle.startDate === businessDate.openedAt);

  // Passes the date on to the rest of the app. The create status is also true before the first
  // read, as the date is null until then.
  useEffect(() => {
    const { setConfigBusinessDate, setConfigCreateStatus } = useConfigStore.getState();
    setConfigBusinessDate(businessDate);
    setConfigCreateStatus(businessDate === null);
  }, [businessDate]);

  // Fewer records can leave the chosen page past the end: page 4 of 3 moves to page 3. Without a
  // successful read, the number of pages is no reason to move.
  const isBeyondLastPage = shownPage.isSuccess && pageNumber > totalPages;
  useEffect(() => {
    if (isBeyondLastPage) store().setEodPageNumber(totalPages);
  }, [isBeyondLastPage, totalPages]);

  return {
    ...page,
    ...OPERATIONS,
    cycles,
    allCycles: shownPage.data?.dataList ?? NO_PAGE.dataList,
    totalCount,
    totalPages,
    businessDate: businessDate?.date ?? null,
    loading: shownPage.isLoading || firstPage.isLoading || dateQuery.isLoading,
    /** Set if the shown rows could not be read. */
    listError: shownPage.data ? null : shownPage.error,
    isRefreshing: shownPage.isRefetching,
    isOutdated,
    isPlaceholderData: shownPage.isPlaceholderData,
    activeCycle,
    hasActiveCycle,
    canStartDay: !hasActiveCycle && !lacksOpenDay,
    canEndDay: hasActiveCycle,
    // While the open day is missing from the list, no row counts as the latest, since the first
    // one shown may be older than that day.
    isLatestCycle: (cycle?: Cycle | null) =>
      Boolean(!lacksOpenDay && cycle && latestCycle && cycle.id === latestCycle.id),
    // Amounts belong to one period. A form filled in for another `cycleId` is emptied; one for the
    // same period is kept, with a warning if it has been filled in.
    handleEndDayPress: () => {
      // The way to the open tickets and back keeps what has been counted for the same day.
      const cycleId = activeCycle?.id ?? '';
      const form = store().eodEndDayForm;
      if (form.cycleId !== cycleId) store().setEodEndDayField({ cycleId, description: '', amounts: {} });
      else if (isFilledIn(form))
        getAlertService().warning('Tutarlar daha önce sayıldı. Sonrasında ödeme aldıysanız lütfen düzeltin.');
      store().setEodShowEndDayModal(true);
    },
    // Ignores numbers outside 1 to `totalPages` and the page already shown.
    handlePageChange: (wanted: number) => {
      if (wanted >= 1 && wanted <= totalPages && wanted !== pageNumber) store().setEodPageNumber(wanted);
    },
    refetchCycles: shownPage.refetch,
    refetchBusinessDate: dateQuery.refetch,
  };
}

/**
 * Kept outside the hook because they need nothing from a render; their identity therefore stays
 * the same.
 */
const OPERATIONS = {
  handleCancelCycle,
  handleStartDayPress: () => store().setEodShowStartDayModal(true),
  // The day may have been refused because another till had started or ended it. The list follows the date.
  handleStartDayModalClose: () => {
    store().setEodShowStartDayModal(false);
    invalidateBusinessDate();
  },
  handleEndDayModalClose: () => {
    store().setEodShowEndDayModal(false);
    invalidateBusinessDate();
  },
  handleOpenTicketsSidebarClose: () => store().setEodShowOpenTicketsSidebar(false),
  // Both flags change in one update, so the dialog gives way to the list of tickets without a
  // state between.
  handleOpenTicketsRequired: () =>
    store().setEodBatchUpdate({ showEndDayModal: false, showOpenTicketsSidebar: true }),
  // Goes back to page 1, where the open period is found. The returned promise lets the caller wait
  // for the reload.
  handleStartDaySuccess: () => {
    store().setEodBatchUpdate({ showStartDayModal: false, pageNumber: 1 });
    return reloadWorkPeriods();
  },
  handleEndDaySuccess: () => {
    store().setEodBatchUpdate({ showEndDayModal: false, pageNumber: 1 });
    return reloadWorkPeriods();
  },
  handlePageSizeChange: (pageSize: number) => {
    // The same page number would point to other records: page 3 starts at record 21 with 10 per
    // page, but at 41 with 20.
    if (pageSize !== store().eodPageSize) store().setEodBatchUpdate({ pageSize, pageNumber: 1 });
  },
  invalidateBusinessDate,
  invalidateCycles,
};

/**
 * A period without an end date has its start cancelled, one with an end date has its end
 * cancelled. The type sent to the service follows the same choice as the question.
 */
async function handleCancelCycle(cycle: Cycle): Promise<void> {
  const isStart = cycle.endDate === null;
  const question = isStart
    ? 'Gün başı işlemini iptal etmek istediğinize emin misiniz?\n\nBu işlem geri alınamaz. Satış yaptıysanız günü "Gün Sonu Yap" ile bitirin.'
    : 'Gün sonu işlemini iptal etmek istediğinize emin misiniz?';
  const isConfirmed = await getAlertService().confirm(question, 'İptal Onayı', 'Tamam', 'Vazgeç', {
    isDanger: true,
  });
  // Checked after the answer, as another cancellation may have begun while the question was open.
  // Nothing is awaited before the id is set, so two cannot pass.
  if (!isConfirmed || store().eodCancellingCycleId) return;

  store().setEodCancellingCycleId(cycle.id);
  try {
    await cyclesService.cancelCycle(isStart ? WorkPeriodType.StartDay : WorkPeriodType.EndDay, cycle.id);
    getAlertService().success('İptal işlemi başarılı');
  } catch (error) {
    showFailure(error, CANCEL_FAILED);
  } finally {
    // Also after a failure: another till may have changed the day.
    await reloadWorkPeriods();
    // Cleared after the reload, so `acceptsChanges` stays false while the old rows are still
    // shown.
    store().setEodCancellingCycleId(null);
  }
}
