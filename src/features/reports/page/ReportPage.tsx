import { ErrorState } from '@/ui/feedback/ErrorState';
import type { ReportPageProps } from '../reportPageProps';
import { EmptyStateInner } from './EmptyStateInner';
import { ReportColumns, type ReportColumnsProps } from './ReportColumns';
import { type BarGroup, SkeletonGroups } from './SkeletonPulse';

/** Without `isTablet` a page has the tablet layout. */
export type PeriodPageProps = Omit<ReportPageProps, 'isTablet'> & { isTablet?: boolean };

type SkeletonColumns = Record<'main' | 'summary', BarGroup[]>;

export interface PageSkeleton extends SkeletonColumns {
  /** Only if the phone shows other bars than the tablet. */
  phone?: SkeletonColumns;
}

interface PageContent extends ReportColumnsProps {
  query: { isLoading: boolean; isLoadingError: boolean; refetch: () => unknown };
  skeleton: PageSkeleton;
  isEmpty: boolean;
  emptyMessage: string;
}

/** Shows the skeleton while loading, then a failure, the empty state or the page's two blocks. */
export function ReportPage({ query, skeleton, isEmpty, emptyMessage, ...columns }: PageContent) {
  if (query.isLoading) {
    const { main, summary } = (columns.isTablet === false && skeleton.phone) || skeleton;
    return (
      <ReportColumns
        {...columns}
        main={<SkeletonGroups groups={main} />}
        summary={<SkeletonGroups groups={summary} />}
      />
    );
  }
  if (query.isLoadingError) return <ReportError onRetry={query.refetch} />;
  return isEmpty ? <EmptyStateInner message={emptyMessage} /> : <ReportColumns {...columns} />;
}

export const ReportError = ({ onRetry }: { onRetry: () => unknown }) => (
  <ErrorState text="Rapor yüklenemedi." onRetry={onRetry} />
);
