/*
 * Asks for the summary of the year before the current one, fills the gaps in the response and
 * returns it with helpers built from the filled data. Each step is memoized on the one before, so
 * the returned object stays the same until the response, the loading flag or the helpers change.
 */
import { useMemo, useState } from 'react';
import { useBTMStore } from '@/core/session/btmStore';
import { DEFAULT_DATA, type YearlySummary } from '@/data/reports/yearlySummary';
import { useYearSummaryQuery } from '@/data/reports/yearSummaryQuery';
import { createSummaryHelpers } from './summaryHelpers';

/** Last year's summary of the selected branch, or an empty one while there is none. */
export function useYearlySummaryData(visible: boolean) {
  const branchId = useBTMStore((btm) => btm.selectedBranch?.id ?? '');
  // Read once on mount, so the year cannot change under a mounted screen.
  const [currentYear] = useState(() => new Date().getFullYear());
  const query = useYearSummaryQuery(branchId, currentYear - 1);
  const response = query.data;
  // A hidden summary never reports loading, even while its query runs.
  const isLoading = visible && query.isLoading;

  const data = useMemo(() => (response ? toCompleteSummary(response) : DEFAULT_DATA), [response]);
  const helpers = useMemo(() => createSummaryHelpers(data, currentYear), [data, currentYear]);
  // Tells a real response from the defaults, which have the same shape.
  const hasData = Boolean(response);
  return useMemo(() => ({ data, isLoading, hasData, helpers }), [data, isLoading, hasData, helpers]);
}

const NO_PRODUCT = { productName: '', totalQuantity: 0, totalAmount: 0 };
const NO_SLOT = { timeSlot: '', ticketCount: 0 };
const NO_PEAK = { dayName: '', timeSlot: '' };

function toCompleteSummary(response: YearlySummary): YearlySummary {
  // Gaps at the top level are filled first, because the lists are mapped below and a null list
  // would throw.
  const summary = withDefaults(response, DEFAULT_DATA);
  return {
    ...summary,
    topSellingProducts: summary.topSellingProducts.map((product) => withDefaults(product, NO_PRODUCT)),
    busiestHours: summary.busiestHours.map((slot) => withDefaults(slot, NO_SLOT)),
    busiestDayAndHour: summary.busiestDayAndHour && withDefaults(summary.busiestDayAndHour, NO_PEAK),
  };
}

/** Unlike a spread, this also replaces members that are null. */
function withDefaults<Value extends object>(record: Value | null, defaults: Value): Value {
  // Zero, false and empty strings count as present: { a: null, b: 0 } over { a: 1, b: 2 } gives {
  // a: 1, b: 0 }.
  const present = Object.entries(record ?? {}).filter(([, value]) => value !== null && value !== undefined);
  return { ...defaults, ...Object.fromEntries(present) };
}
