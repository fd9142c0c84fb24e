const DAY = 24 * 3_600_000;
const YEARLY_SUMMARY_END = new Date(2026, 1, 7);

/** True from 24 hours after the business date ("YYYY-MM-DD"), which counts from midnight UTC. */
export const isEndOfDayDue = (businessDate: string | null | undefined): boolean =>
  businessDate ? Date.now() - Date.parse(businessDate) >= DAY : false;

export const shouldShowYearlySummaryButton = (): boolean => Date.now() < YEARLY_SUMMARY_END.getTime();
