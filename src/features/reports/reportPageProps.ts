import type { ReportFilter } from '@/data/reports/reportRecords';

/** The props of a page that reports on the chosen period. */
export interface ReportPageProps {
  /** Includes the selected branches. Null until there is a period. */
  filter: ReportFilter | null;
  isInitialized: boolean;
  isTablet: boolean;
  /** Given only to a tablet page that scrolls by itself. Without them the frame scrolls the page. */
  isRefreshing?: boolean;
  onRefresh?: () => void;
}

/** Everything the frame passes. A page without a period picks the props it needs. */
export interface FramedPageProps extends ReportPageProps {
  selectedBranchIds: string[];
}
