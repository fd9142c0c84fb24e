import type { ReportFilter } from '@/data/reports/reportRecords';
import { EmptyStateInner } from './EmptyStateInner';
import { ReportColumns, type ReportColumnsProps } from './ReportColumns';
import { type BarGroup, SkeletonGroups } from './SkeletonPulse';

/** What the reports screen passes to a page that follows the period filter. */
export interface PeriodPageProps {
  filter: ReportFilter | null | undefined;
  isInitialized: boolean;
  isTablet?: boolean;
  isRefreshing?: boolean;
  onRefresh?: () => void;
}

type SkeletonColumns = Record<'main' | 'summary', BarGroup[]>;

export interface PageSkeleton extends SkeletonColumns {
  /** Only if the phone shows other bars than the tablet. */
  phone?: SkeletonColumns;
}

interface ReportPageProps extends ReportColumnsProps {
  isLoading: boolean;
  skeleton: PageSkeleton;
  isEmpty: boolean;
  emptyMessage: string;
}

/** Shows the skeleton while loading, then the empty state or the page's two blocks. */
export function ReportPage({ isLoading, skeleton, isEmpty, emptyMessage, ...columns }: ReportPageProps) {
  if (isLoading) {
    const { main, summary } = (columns.isTablet === false && skeleton.phone) || skeleton;
    return (
      <ReportColumns
        {...columns}
        main={<SkeletonGroups groups={main} />}
        summary={<SkeletonGroups groups={summary} />}
      />
    );
  }
  return isEmpty ? <EmptyStateInner message={emptyMessage} /> : <ReportColumns {...columns} />;
}
