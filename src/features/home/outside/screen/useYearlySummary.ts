/*
 * Keeps last year's summary in the UI store, so components that use the hook share one set of
 * data, loading flag and error. A caller starts the load, which checks the branch and the loading
 * flag, fetches, and writes either the data or an error text. Importing the module also subscribes
 * to session end and branch change, which both clear the summary.
 */
import { log } from '@/core/log/logService';
import { selectedBranchId } from '@/core/session/selectedBranch';
import { onBranchChanged, onSessionEnded } from '@/core/session/sessionEvents';
import type { YearlySummary } from '@/data/reports/yearlySummary';
import { fetchYearSummary } from '@/data/reports/yearSummaryQuery';
import { shouldShowYearlySummaryButton } from '@/features/home/notices';
import { useUiStore } from '@/ui/store/uiStore';

const ui = useUiStore.getState;

/** Loads last year's summary into the UI store on request. The pager uses `useYearlySummaryData` instead. */
export function useYearlySummary() {
  const { data, isLoading, error } = useUiStore((state) => state.uiYearlySummary);
  const shouldShow = shouldShowYearlySummaryButton();
  return { data: data as YearlySummary | null, isLoading, error, fetchData, shouldShow };
}

async function fetchData(): Promise<void> {
  const branchId = selectedBranchId();
  if (!branchId) {
    log('Report', 'warn', 'Yıllık özet: şube seçili değil');
    ui().uiSetYearlySummaryError('Şube seçili değil');
    return;
  }
  // The flag is tested and raised without an await in between, so two quick calls send one
  // request.
  if (ui().uiYearlySummary.isLoading) return;
  ui().uiSetYearlySummaryLoading(true);
  ui().uiSetYearlySummaryError(null);
  try {
    const { success, data } = await fetchYearSummary(branchId, new Date().getFullYear() - 1);
    // An answer for a branch that is no longer selected is dropped, so its figures don't appear
    // under the new one.
    if (selectedBranchId() !== branchId) return;
    if (success) {
      ui().uiSetYearlySummaryData(data);
      log('Report', 'info', 'Yıllık özet verileri yüklendi', { branchId });
    } else {
      log('Report', 'warn', 'Yıllık özet verileri alınamadı', { branchId });
      // Sets the error alone: data from an earlier load stays available beside it.
      ui().uiSetYearlySummaryError('Yıllık özet verileri alınamadı');
    }
  } catch (error) {
    const message = error instanceof Error ? error.message : undefined;
    log('Report', 'error', 'Yıllık özet yüklenirken hata', { error: message ?? error });
    ui().uiSetYearlySummaryError(message ?? 'Yıllık özet yüklenirken bir hata oluştu');
  } finally {
    ui().uiSetYearlySummaryLoading(false);
  }
}

const forgetSummary = () => ui().uiResetYearlySummary();
onSessionEnded(forgetSummary);
onBranchChanged(forgetSummary);
