/*
 * Ties the page's own filters to the branch report query and shows a skeleton, an error or the
 * comparison. The period hook supplies both the props of the selector and the filter that is sent.
 * The picker's handlers are plain module functions, and its visibility is read from the report
 * store, so opening it passes through the store and not through local state.
 */
import { memo } from 'react';
import { View } from 'react-native';
import { ns } from '@/ui/theme/atomicStyles';
import { NativeReportBranchFilterInner } from '../branchFilter/NativeReportBranchFilter';
import { DateRangePickerModalInner } from '../frame/DateRangePickerModal';
import { ReportError } from '../page/ReportPage';
import { ReportPeriodSelectorInner } from '../period/ReportPeriodSelector';
import { useBranchReportQuery } from '../queries/reportQueries';
import type { ReportPageProps } from '../reportPageProps';
import { useReportStore } from '../store/reportStore';
import { BranchComparison } from './BranchComparison';
import { BranchReportSkeleton } from './BranchReportSkeleton';
import { closeRangePicker, openRangePicker, selectRange, useBranchPeriod } from './useBranchPeriod';

type BranchReportsPageProps = Pick<ReportPageProps, 'isTablet' | 'isRefreshing' | 'onRefresh'>;

/** Compares branches. The page has its own period and branch filters in place of the screen's. */
export const BranchReportsPageInner = memo(function BranchReportsPage({
  isTablet,
  isRefreshing,
  onRefresh,
}: BranchReportsPageProps) {
  const { filter, hasPeriod, ...period } = useBranchPeriod();
  const isPickerOpen = useReportStore((reports) => reports.rptNativeReportScreen.dateRangePickerVisible);
  // Without a filter the second argument is false, which holds the request back.
  const { data, isLoading, isLoadingError, refetch } = useBranchReportQuery(filter, filter !== null);
  // A query that is held back does not count as loading, so the missing period is tested as well.
  // isLoadingError covers a failed first load only; after a failed refresh, the comparison stays
  // with the data it had.
  return (
    <View style={[isTablet && ns.flex1, ns.gap3]}>
      <ReportPeriodSelectorInner
        {...period}
        onCalendarPress={openRangePicker}
        compact={!isTablet}
        layout={isTablet ? 'tabletMinimal' : 'default'}
      />
      <NativeReportBranchFilterInner selectAllByDefault />
      {isLoading || !hasPeriod ? (
        <BranchReportSkeleton isTablet={isTablet} />
      ) : isLoadingError ? (
        <ReportError onRetry={refetch} />
      ) : (
        <BranchComparison
          report={data}
          isTablet={isTablet}
          isRefreshing={isRefreshing}
          onRefresh={onRefresh}
        />
      )}
      <DateRangePickerModalInner visible={isPickerOpen} onClose={closeRangePicker} onSelect={selectRange} />
    </View>
  );
});

export default BranchReportsPageInner;
