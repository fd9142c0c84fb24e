/*
 * Reads one branch's sales summary for a year and caches it for an hour. `fetchYearSummary` folds
 * thrown errors, refusals and empty responses into one result, and the query unwraps that result
 * to a summary or null.
 */
import { apiConfigService } from '@/core/config/apiConfigService';
import { httpService } from '@/core/http/httpService';
import { ONE_HOUR } from '@/core/query/queryClient';
import { createQuery, succeeded } from '../createQuery';
import { queryKeys } from '../queryKeys';
import { uri } from '../restCalls';
import type { YearlySummary } from './yearlySummary';

type YearSummaryResult = { success: true; data: YearlySummary } | { success: false; data: null };

/** Never throws. The response may lack any member. */
export async function fetchYearSummary(branchId: string, year = 2025): Promise<YearSummaryResult> {
  try {
    const result = await httpService.get<YearlySummary | null>(
      apiConfigService.reports + uri`yearsummary/${branchId}?year=${year}`,
      { showLoading: true, loadingMessage: 'Yıllık özet yükleniyor...' },
    );
    // A successful response with null data counts as no summary, so `data` is non-null whenever
    // `success` is true.
    return result.success && result.data ? { success: true, data: result.data } : NO_SUMMARY;
  } catch {
    return NO_SUMMARY;
  }
}

/**
 * Can stand below its use, because the function body runs only after the module has loaded.
 */
const NO_SUMMARY = { success: false, data: null } as const;

/** A failed read is cached as null. */
export const useYearSummaryQuery = createQuery({
  key: queryKeys.yearSummary,
  read: async (branchId: string, year: number) => succeeded((await fetchYearSummary(branchId, year)).data),
  when: (branchId) => Boolean(branchId),
  staleTime: ONE_HOUR,
});
