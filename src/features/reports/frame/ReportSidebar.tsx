/*
 * Draws a side column with the business day on top, the report menu in the middle and the back
 * button at the bottom. Only the menu scrolls, as it takes the height that the other two leave.
 * Selection and actions come from the frame, so the column keeps no state.
 */
import { memo } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { AppText } from '@/ui/controls/AppText';
import { Button } from '@/ui/controls/Button';
import { Card } from '@/ui/layout/Card';
import { radius } from '@/ui/theme/radius';
import { ns } from '@/ui/theme/themeIndex';
import { useThemeTokens } from '@/ui/theme/useThemeTokens';
import type { ReportFrameProps } from './frameProps';
import { ReportMenuList } from './ReportMenuList';
import { REPORT_MENU_ITEMS } from './reportMenu';

interface ReportSidebarProps
  extends Pick<ReportFrameProps, 'selectedReportIndex' | 'onSelectReport' | 'onBackPress'> {
  /**
   * Shown as it comes, so a placeholder for a missing day must already be in the text.
   */
  businessDateFormatted: string;
}

/**
 * The memo only saves a render while the frame passes the same onSelectReport and onBackPress
 * functions again.
 */
export const ReportSidebarInner = memo(
  ({ selectedReportIndex, onSelectReport, onBackPress, businessDateFormatted }: ReportSidebarProps) => {
    const theme = useThemeTokens();
    return (
      <Card style={styles.sidebar}>
        <View style={[styles.day, theme.bgScreen]}>
          <AppText variant="detail">Çalışma Günü</AppText>
          <AppText variant="title" weight="bold">
            {businessDateFormatted}
          </AppText>
        </View>
        <ScrollView style={ns.flex1} showsVerticalScrollIndicator={false} keyboardShouldPersistTaps="handled">
          <ReportMenuList
            items={REPORT_MENU_ITEMS}
            selectedIndex={selectedReportIndex}
            onSelect={onSelectReport}
          />
        </ScrollView>
        <Button kind="secondary" icon="ArrowLeft" text="Geri" onPress={onBackPress} />
      </Card>
    );
  },
);

/**
 * The width is a share of the parent: 26% of 1280 is about 333.
 */
const styles = StyleSheet.create({
  sidebar: { width: '26%', gap: 12, padding: 12 },
  day: { gap: 2, padding: 12, borderRadius: radius.control },
});
