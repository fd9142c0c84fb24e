/*
 * Lays out a loaded branch report: headline figures on top, then the branch cards and a summary
 * with the chart. Revenue and its average are added up from the branches, while the card, cash and
 * food card totals are taken from the report as they come. A report that is null or undefined is
 * shown like one without branches.
 */
import { useMemo } from 'react';
import { View } from 'react-native';
import { formatLira } from '@/core/utils/amounts';
import type { BranchReport, BranchReportItem } from '@/data/reports/overviewRecords';
import { ns } from '@/ui/theme/atomicStyles';
import { DetailCardInner, type Figure } from '../page/DetailCardInner';
import { EmptyStateInner } from '../page/EmptyStateInner';
import { ReportColumns } from '../page/ReportColumns';
import { ReportSection } from '../page/ReportSection';
import { TINTS } from '../page/tints';
import { useBranchReportState } from '../store/facadeHooks';
import BranchCardInner from './BranchCard';
import { sumRevenue, toBranchChart } from './branchFigures';
import { DonutChartSection } from './DonutChartSection';
import { PerformanceCard } from './PerformanceCard';

interface BranchComparisonProps {
  report: BranchReport | null | undefined;
  isTablet: boolean;
  isRefreshing?: boolean;
  onRefresh?: () => void;
}

/**
 * One shared array keeps the memo dependency below unchanged between renders without branches; a
 * literal in its place would be new each time.
 */
const NO_BRANCHES: BranchReportItem[] = [];

/**
 * The rest object gathers isTablet and the refresh props, which go on to ReportColumns together.
 */
export function BranchComparison({ report, ...columns }: BranchComparisonProps) {
  const { isTablet } = columns;
  const branches = report?.branches ?? NO_BRANCHES;
  // Spreading the memoized chart hands DonutChartSection the same two objects until the branches
  // change, so its own memo can skip the drawing.
  const chart = useMemo(() => toBranchChart(branches), [branches]);
  const totalRevenue = sumRevenue(branches);
  // Branches without revenue or with a negative amount count too: -20, none and 120 give 100 / 3,
  // about 33.33. The check avoids a division by zero.
  const average = branches.length > 0 ? totalRevenue / branches.length : 0;

  // The order matters: a phone's headline row takes just the first two, and the summary repeats
  // all four. Titles serve as React keys and must differ.
  const totals = [
    { title: 'Toplam Ciro', value: formatLira(totalRevenue), icon: 'TrendingUp', ...TINTS.primary },
    {
      title: 'Kredi Kartı',
      value: formatLira(report?.totalCreditCardAmount),
      icon: 'CreditCard',
      ...TINTS.info,
    },
    { title: 'Nakit', value: formatLira(report?.totalCashAmount), icon: 'Banknote', ...TINTS.success },
    {
      title: 'Yemek Kartı',
      value: formatLira(report?.totalFoodCardAmount),
      icon: 'Wallet',
      ...TINTS.warning,
    },
  ] satisfies Figure[];

  return (
    <View style={[isTablet && ns.flex1, ns.gap4]}>
      <View style={[ns.row, ns.gap2]}>
        {totals.slice(0, isTablet ? 4 : 2).map((total) => (
          <PerformanceCard key={total.title} {...total} />
        ))}
      </View>
      <ReportColumns
        {...columns}
        main={<BranchList branches={branches} totalRevenue={totalRevenue} />}
        summary={
          <ReportSection title="Şube Karşılaştırması">
            <DonutChartSection {...chart} isTablet={isTablet} />
            {totals.map((total) => (
              <DetailCardInner key={total.title} {...total} />
            ))}
            <DetailCardInner
              title="Ortalama Ciro"
              value={formatLira(average)}
              icon="Building2"
              {...TINTS.info}
            />
            <DetailCardInner title="Toplam Şube" value={branches.length} icon="Building2" {...TINTS.gray} />
          </ReportSection>
        }
      />
    </View>
  );
}

function BranchList({ branches, totalRevenue }: { branches: BranchReportItem[]; totalRevenue: number }) {
  // The expansion state is read here and not in BranchComparison, which keeps that subscription
  // away from the totals and the chart.
  const { isBranchExpanded, toggleExpandedBranch } = useBranchReportState();
  // The index is the place in the report, which toBranchChart also uses before it sorts, so an
  // unnamed branch has the same fallback name in the list and in the chart.
  return (
    <ReportSection title="Şube Detayları">
      <View>
        {branches.length === 0 && (
          <EmptyStateInner message="Seçilen kriterlere uygun şube verisi bulunamadı" />
        )}
        {branches.map((branch, index) => (
          <BranchCardInner
            key={branch.branchId}
            branch={branch}
            index={index}
            isFirst={index === 0}
            isLast={index === branches.length - 1}
            isExpanded={isBranchExpanded(branch.branchId)}
            onToggle={toggleExpandedBranch}
            totalRevenue={totalRevenue}
          />
        ))}
      </View>
    </ReportSection>
  );
}
