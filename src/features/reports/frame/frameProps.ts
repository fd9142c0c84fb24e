/*
 * Declares the props that let one object be spread into either report frame.
 */
import type { ReportFilter } from '@/data/reports/reportRecords';
import type { PeriodIndex } from '@/data/reports/reportTypes';

/** What the tablet and the phone frame have in common. */
export interface ReportFrameProps {
  selectedReportIndex: number;
  onSelectReport: (index: number) => void;
  onBackPress: () => void;
  selectedPeriod: PeriodIndex;
  onSelectPeriod: (period: PeriodIndex) => void;
  businessDateControl: boolean;
  dateString: string;
  onCalendarPress: () => void;
  filter: ReportFilter | null;
  /**
   * May be true while `filter` is null, because the receivables report does not wait for a filter.
   */
  isInitialized: boolean;
  isRefreshing: boolean;
  onRefresh: () => void;
}
