/*
 * Arranges the reports for a phone: header, dropdown with the menu, filters, and the report below
 * them. All parts work on the same frame props, and the parent also owns whether the menu is open.
 * Choosing an entry calls onSelectReport and nothing else here, so closing the menu afterwards is
 * up to the parent.
 */
import { ScrollView, StyleSheet, View } from 'react-native';
import { Card } from '@/ui/layout/Card';
import { Screen } from '@/ui/layout/Screen';
import { ScreenHeader } from '@/ui/layout/ScreenHeader';
import { ns } from '@/ui/theme/themeIndex';
import { BrowserRefreshButton } from './BrowserRefreshButton';
import { DropdownButton } from './DropdownButton';
import type { ReportFrameProps } from './frameProps';
import { ReportFilters } from './ReportFilters';
import { ReportMenuList } from './ReportMenuList';
import { ReportPageArea } from './ReportPageArea';
import { hasOwnFilters, MOBILE_REPORT_MENU_ITEMS } from './reportMenu';

interface MobileViewProps extends ReportFrameProps {
  mobileSelectorVisible: boolean;
  onToggleMobileSelector: () => void;
}

/** The phone frame. */
export function ReportsMobileViewInner({
  mobileSelectorVisible,
  onToggleMobileSelector,
  ...frame
}: MobileViewProps) {
  const { selectedReportIndex: index, filter, isInitialized, isRefreshing, onRefresh } = frame;
  // Found without a check of the role, so the dropdown can name a selected report that the menu
  // hides. An index that the phone menu does not list gives undefined, hence the fallback texts
  // and icon below.
  const selected = MOBILE_REPORT_MENU_ITEMS.find((item) => item.index === index);
  // The header button and the pull gesture of the page area share isRefreshing and onRefresh, so
  // both start the same refresh.
  const header = (
    <ScreenHeader title="Raporlar" onBack={frame.onBackPress}>
      <BrowserRefreshButton isRefreshing={isRefreshing} onRefresh={onRefresh} />
    </ScreenHeader>
  );
  // The filters stand outside the page area and stay in place while the report scrolls. Reports
  // with their own filters leave them out, or two sets would be on the screen.
  return (
    <Screen header={header}>
      <View style={[ns.p2, ns.gap2]}>
        <DropdownButton
          icon={selected?.icon ?? 'ChartBar'}
          text={selected?.label ?? 'Rapor Seçin'}
          isExpanded={mobileSelectorVisible}
          onPress={onToggleMobileSelector}
        />
        {mobileSelectorVisible ? (
          <Card isPadded={false}>
            <ScrollView style={styles.menu} keyboardShouldPersistTaps="handled">
              <ReportMenuList
                hasDividers
                items={MOBILE_REPORT_MENU_ITEMS}
                selectedIndex={index}
                onSelect={frame.onSelectReport}
              />
            </ScrollView>
          </Card>
        ) : null}
        {hasOwnFilters(index) ? null : <ReportFilters {...frame} isTablet={false} />}
      </View>
      <ReportPageArea
        isTablet={false}
        title={selected?.label ?? 'Rapor'}
        {...{ index, filter, isInitialized, isRefreshing, onRefresh }}
      />
    </Screen>
  );
}

// The last visible row is cut in half, which shows that more follow.
const styles = StyleSheet.create({ menu: { maxHeight: 264 } });
