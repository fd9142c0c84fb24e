/*
 * Takes the state and handlers of the report screen from one hook, packs the shared part into a
 * single props object and hands it to the tablet or the phone frame. The tablet frame also gets
 * the formatted business date, the phone frame the state of its report selector. Next to the frame
 * sit the default branches component and the date range picker, which both give way when the
 * selected report has its own filters.
 */
import { useDeviceType } from '@/ui/useDeviceType';
import { DefaultBranches } from '../branchFilter/DefaultBranches';
import { DateRangePickerModalInner } from './DateRangePickerModal';
import type { ReportFrameProps } from './frameProps';
import { ReportsMobileViewInner } from './ReportsMobileView';
import { ReportsScreenViewInner } from './ReportsScreenView';
import { hasOwnFilters, ReportIndex } from './reportMenu';
import { useNativeReportScreen } from './useNativeReportScreen';

export function ReportsScreen() {
  const { isTablet } = useDeviceType();
  const reports = useNativeReportScreen();
  const { selectedReportIndex, filter } = reports;
  // `isInitialized` turns true as soon as a filter exists, even while the hook's own flag is still
  // false.
  const frame: ReportFrameProps = {
    selectedReportIndex,
    onSelectReport: reports.handleSelectReport,
    onBackPress: reports.handleBackPress,
    selectedPeriod: reports.selectedPeriod,
    onSelectPeriod: reports.selectReportPeriod,
    businessDateControl: reports.businessDateControl,
    dateString: reports.dateString,
    onCalendarPress: reports.handleCalendarPress,
    filter,
    // Without an open day the period filter never initialises, but receivables and chosen periods need no day.
    isInitialized:
      selectedReportIndex === ReportIndex.CustomerReceivable
        ? reports.isReady
        : reports.isInitialized || filter !== null,
    isRefreshing: reports.isRefreshing,
    onRefresh: reports.handleRefresh,
  };
  // The picker stays mounted and is steered through `visible`. For a report with its own filters
  // it is kept hidden whatever the flag in the store says.
  return (
    <>
      {isTablet ? (
        <ReportsScreenViewInner
          {...frame}
          businessDateFormatted={reports.formatDateTurkish(reports.businessDate)}
        />
      ) : (
        <ReportsMobileViewInner
          {...frame}
          mobileSelectorVisible={reports.mobileSelectorVisible}
          onToggleMobileSelector={reports.handleToggleMobileSelector}
        />
      )}
      {hasOwnFilters(selectedReportIndex) ? null : <DefaultBranches />}
      <DateRangePickerModalInner
        visible={reports.dateRangePickerVisible && !hasOwnFilters(selectedReportIndex)}
        onClose={reports.handleDateRangePickerClose}
        onSelect={reports.handleDateRangeSelect}
      />
    </>
  );
}
