/*
 * Lays out the report screen for tablets as a row, with the sidebar on the left and a header,
 * filters and page area stacked on the right. It holds no state: the selected index decides the
 * title, whether the filter card appears and what the page area is given. Selections and refreshes
 * go back up through the callbacks in the frame props.
 */
import { StyleSheet, View } from 'react-native';
import { AppText } from '@/ui/controls/AppText';
import { Icon } from '@/ui/icons/Icon';
import { Card } from '@/ui/layout/Card';
import { Screen } from '@/ui/layout/Screen';
import { colors, ns } from '@/ui/theme/themeIndex';
import { BrowserRefreshButton } from './BrowserRefreshButton';
import type { ReportFrameProps } from './frameProps';
import { ReportFilters } from './ReportFilters';
import { ReportPageArea } from './ReportPageArea';
import { ReportSidebarInner } from './ReportSidebar';
import { hasOwnFilters, REPORT_TITLES } from './reportMenu';

/** The tablet frame. */
export function ReportsScreenViewInner({
  businessDateFormatted,
  ...frame
}: ReportFrameProps & { businessDateFormatted: string }) {
  const { selectedReportIndex: index, filter, isInitialized, isRefreshing, onRefresh } = frame;
  // The record's type promises a string for any number, but an index without a menu entry, such as
  // 9, gives undefined, hence the general title.
  const title = REPORT_TITLES[index] ?? 'Raporlar';
  return (
    <Screen contentStyle={[ns.row, ns.p3, ns.gap3]}>
      <ReportSidebarInner
        selectedReportIndex={index}
        onSelectReport={frame.onSelectReport}
        onBackPress={frame.onBackPress}
        businessDateFormatted={businessDateFormatted}
      />
      <View style={[ns.flex1, ns.gap2]}>
        <Card isPadded={false} style={styles.header}>
          <Icon name="BarChart3" size={22} color={colors.primary[500]} />
          <AppText variant="title" weight="bold" isHeading lines={1} style={ns.flex1}>
            {title}
          </AppText>
          <BrowserRefreshButton isRefreshing={isRefreshing} onRefresh={onRefresh} />
        </Card>
        {hasOwnFilters(index) ? null : (
          <Card style={[ns.p2, ns.gap2]}>
            <ReportFilters {...frame} isTablet />
          </Card>
        )}
        <ReportPageArea isTablet {...{ index, title, filter, isInitialized, isRefreshing, onRefresh }} />
      </View>
    </Screen>
  );
}

/**
 * The smaller right padding leaves the refresh button closer to the card's edge than the icon is
 * on the left.
 */
const styles = StyleSheet.create({
  header: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 10,
    minHeight: 52,
    paddingLeft: 16,
    paddingRight: 4,
  },
});
