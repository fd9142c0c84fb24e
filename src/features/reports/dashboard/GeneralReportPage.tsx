/*
 * Loads the dashboard report for the selected branches and shows it as five chart cards below each
 * other. The query result passes through toDashboardCards, which supplies the complete props of
 * each card. A first load shows the skeleton, and its failure shows an error with a retry. A
 * report without a total keeps its cards and gets a warning above them.
 */
import { memo, type ReactNode, useMemo } from 'react';
import { View } from 'react-native';
import { AppText } from '@/ui/controls/AppText';
import { Icon } from '@/ui/icons/Icon';
import { ns } from '@/ui/theme/atomicStyles';
import { colors } from '@/ui/theme/tokens';
import { useThemeTokens } from '@/ui/theme/useThemeTokens';
import { ReportError } from '../page/ReportPage';
import { useDashboardReportQuery } from '../queries/reportQueries';
import DashboardChartCardInner from './DashboardChartCard';
import { DashboardSkeletonInner } from './DashboardSkeleton';
import { toDashboardCards } from './dashboardCards';

interface GeneralReportPageProps {
  isTablet?: boolean;
  selectedBranchIds?: string[];
}

/** Always covers the last 30 days, whatever period is chosen. */
const GeneralReportPageInner = memo(function GeneralReportPage({
  isTablet = true,
  selectedBranchIds,
}: GeneralReportPageProps) {
  // An empty selection is passed as undefined, so that it asks for the same report as no selection
  // at all.
  const { data, isLoading, isLoadingError, refetch } = useDashboardReportQuery(
    selectedBranchIds?.length ? selectedBranchIds : undefined,
  );
  // Runs before the early returns, as a hook must, and so also with undefined data, for which the
  // cards are built with zeros and empty series.
  const cards = useMemo(() => toDashboardCards(data, { isTablet }), [data, isTablet]);

  if (isLoading) return <DashboardSkeletonInner />;
  // Concerns only a load that failed before there was any data. If a later refetch fails, the
  // cards already on screen stay.
  if (isLoadingError) return <ReportError onRetry={refetch} />;
  return (
    <View style={ns.gap3}>
      {!data?.generalTotalAmount && <NoDataWarning />}
      <VerticalReportLayout
        totalSalesCard={<DashboardChartCardInner {...cards.totalSales} />}
        ticketCountCard={<DashboardChartCardInner {...cards.ticketCount} />}
        alaCarteCard={<DashboardChartCardInner {...cards.alaCarte} />}
        packageCard={<DashboardChartCardInner {...cards.package} />}
        takeawayCard={<DashboardChartCardInner {...cards.takeaway} />}
      />
    </View>
  );
});

export default GeneralReportPageInner;

/**
 * Appears for a total that is missing or zero, so also when positive and negative days cancel out.
 */
function NoDataWarning() {
  const theme = useThemeTokens();
  return (
    <View style={[ns.rowCenter, ns.gap2, ns.p3, ns.roundedXl, theme.bgWarning50]}>
      <Icon name="AlertTriangle" size={20} color={colors.warning[500]} />
      <AppText variant="detail" tone="warning" style={ns.flex1}>
        Son 30 güne ait veri bulunamadı. Lütfen çalışma günü tarihinizi kontrol ediniz.
      </AppText>
    </View>
  );
}

/**
 * Together with Record, this makes the compiler reject a layout call that leaves out a card.
 */
type CardSlot = 'totalSalesCard' | 'ticketCountCard' | 'alaCarteCard' | 'packageCard' | 'takeawayCard';

/**
 * The order on screen is fixed here and doesn't depend on the order in which the cards are passed.
 */
const VerticalReportLayout = (cards: Record<CardSlot, ReactNode>) => (
  <View style={ns.gap3}>
    {cards.totalSalesCard}
    {cards.ticketCountCard}
    {cards.alaCarteCard}
    {cards.packageCard}
    {cards.takeawayCard}
  </View>
);
