import type { ReactNode } from 'react';
import { RefreshControl, View } from 'react-native';
import { ns } from '@/ui/theme/atomicStyles';
import { colors } from '@/ui/theme/tokens';
import { ReportScrollArea } from './ReportScrollArea';

/** On an upright tablet a third is too narrow for an amount. */
const SUMMARY_WIDTH = { minWidth: 250 };

export interface ReportColumnsProps {
  isTablet?: boolean;
  /** The left two thirds on a tablet. */
  main: ReactNode;
  /** The right third on a tablet. */
  summary: ReactNode;
  /** The block on top on a phone. */
  phoneFirst?: 'summary' | 'main';
  /** False for a page inside the frame's scroll area. A phone's page never scrolls by itself. */
  scrolls?: boolean;
  isRefreshing?: boolean;
  onRefresh?: () => void;
  /** Gives the summary pull-to-refresh too. */
  refreshesSummary?: boolean;
  showsScrollBars?: boolean;
}

/** The two blocks of a report page: side by side on a tablet, stacked on a phone. */
export function ReportColumns({
  isTablet = true,
  main,
  summary,
  phoneFirst = 'summary',
  scrolls = true,
  isRefreshing = false,
  onRefresh,
  refreshesSummary = false,
  showsScrollBars = false,
}: ReportColumnsProps) {
  if (!isTablet) {
    return (
      <View style={ns.gap4}>
        {phoneFirst === 'main' ? main : summary}
        {phoneFirst === 'main' ? summary : main}
      </View>
    );
  }
  const column = (content: ReactNode, refresh?: () => void) =>
    scrolls ? (
      <ReportScrollArea
        nestedScrollEnabled
        keyboardShouldPersistTaps="handled"
        tabIndex={0}
        showsVerticalScrollIndicator={showsScrollBars}
        contentContainerStyle={[ns.grow, ns.gap4]}
        refreshControl={
          refresh && (
            <RefreshControl
              refreshing={isRefreshing}
              onRefresh={refresh}
              tintColor={colors.primary[500]}
              colors={[colors.primary[500]]}
            />
          )
        }
      >
        {content}
      </ReportScrollArea>
    ) : (
      content
    );
  return (
    <View style={[scrolls ? ns.flex1Row : ns.row, ns.gap3]}>
      <View style={[ns.flex2, ns.gap4]}>{column(main, onRefresh)}</View>
      <View style={[ns.flex1, ns.gap4, SUMMARY_WIDTH]}>
        {column(summary, refreshesSummary ? onRefresh : undefined)}
      </View>
    </View>
  );
}
