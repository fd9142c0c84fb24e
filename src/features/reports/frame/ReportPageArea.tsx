/*
 * Decides what fills the area of the selected report and which container holds it. The period from
 * the frame and the branches from the store are merged into one filter before a page sees them. On
 * a tablet, a page that scrolls by itself gets the refresh props and a plain panel; other content
 * goes into a scroll area that does the refreshing.
 */
import { useIsFetching } from '@tanstack/react-query';
import { memo, type ReactNode, useMemo } from 'react';
import { RefreshControl, StyleSheet } from 'react-native';
import { queryKeys } from '@/data/queryKeys';
import { useRoleControl } from '@/features/session/useRoleControl';
import { Card } from '@/ui/layout/Card';
import { LazyFallback } from '@/ui/layout/LazyFallback';
import { colors, ns } from '@/ui/theme/themeIndex';
import { EmptyStateInner } from '../page/EmptyStateInner';
import { ReportScrollArea } from '../page/ReportScrollArea';
import type { ReportPageProps } from '../reportPageProps';
import { useReportStore } from '../store/reportStore';
import { hasOwnFilters, REPORT_MENU_ITEMS, ReportIndex } from './reportMenu';
import { PAGES_BY_INDEX } from './reportPages';

/**
 * Required makes the optional page props mandatory here, so a frame that forgets one does not
 * compile.
 */
interface ReportPageAreaProps extends Required<ReportPageProps> {
  index: number;
  title: string;
}

/** Shows the selected page if the role may see it, and scrolls the pages that do not scroll by themselves. */
export const ReportPageArea = memo(
  ({ index, title, filter: period, isInitialized, isTablet, ...refresh }: ReportPageAreaProps) => {
    const { checkRole } = useRoleControl();
    const selectedBranchIds = useReportStore((reports) => reports.rptBranchReport.selectedBranchIds);
    // Branches are only added to an existing period: null stays null whatever is selected, and an
    // empty selection adds no branchIds. The memo keeps the same object between renders while
    // neither input changes.
    const filter = useMemo(
      () =>
        period && selectedBranchIds.length > 0 ? { ...period, branchIds: [...selectedBranchIds] } : period,
      [period, selectedBranchIds],
    );
    // Keys match by their beginning, so a read under a longer key that starts with this one counts
    // too.
    const isDateLoading = useIsFetching({ queryKey: queryKeys.businessDate() }) > 0;
    const needsPeriod = index !== ReportIndex.General && !hasOwnFilters(index);
    // The refresh props stay out of this object because only a self-scrolling page on a tablet
    // takes them. Elsewhere the RefreshControl below has them, and a page that had them too would
    // offer a second refresh.
    const pageProps = { filter, isInitialized, isTablet, selectedBranchIds };
    const item = REPORT_MENU_ITEMS.find((entry) => entry.index === index);
    const page = item && PAGES_BY_INDEX[item.index];

    // The order of the cases matters. The right is read from the menu entry, so the entry must be
    // found first, and the right comes before the date so that a role without it does not see the
    // report loading.
    let content: ReactNode;
    if (!item || !page)
      content = <EmptyStateInner message={`${title} içeriği yakında kullanıma sunulacak.`} />;
    else if (!checkRole(item.buttonRole)) content = <EmptyStateInner />;
    // Without a period, the page would say that it has found nothing.
    else if (needsPeriod && !isInitialized && isDateLoading) content = <LazyFallback />;
    else if (isTablet && page.scrollsItself)
      return (
        <Panel>
          <page.Page {...pageProps} {...refresh} />
        </Panel>
      );
    else content = <page.Page {...pageProps} />;

    // The key starts each page at its top.
    const scrollArea = (children: ReactNode) => (
      <ReportScrollArea
        key={index}
        testID="report-page"
        tabIndex={0}
        style={ns.flex1}
        contentContainerStyle={isTablet ? ns.grow : styles.phoneContent}
        showsVerticalScrollIndicator={false}
        keyboardShouldPersistTaps="handled"
        refreshControl={
          <RefreshControl
            refreshing={refresh.isRefreshing}
            onRefresh={refresh.onRefresh}
            colors={[colors.primary[500]]}
          />
        }
      >
        {children}
      </ReportScrollArea>
    );
    // On a tablet the panel stays in place and its content scrolls inside; on a phone the card
    // lies within the scroll area and moves with it.
    if (isTablet) return <Panel>{scrollArea(content)}</Panel>;
    return scrollArea(
      <Card isPadded={false} style={[ns.grow, ns.p2]}>
        {content}
      </Card>,
    );
  },
);

const Panel = ({ children }: { children: ReactNode }) => (
  <Card isPadded={false} style={[ns.flex1, ns.p3]}>
    {children}
  </Card>
);

/**
 * flexGrow lets a short page fill the height and still lets a long one scroll.
 */
const styles = StyleSheet.create({ phoneContent: { flexGrow: 1, paddingHorizontal: 8, paddingBottom: 8 } });
