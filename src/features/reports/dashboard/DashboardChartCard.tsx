/*
 * Draws a dashboard card with a title and a figure on the left and a bar chart of daily values on
 * the right. The size picks the card's height, the split between both halves and the spacing of
 * the bars. The whole set of props is passed on to the chart half, which fills in its own
 * defaults. When there is nothing to draw, a placeholder takes the chart's place.
 */
import { memo, useMemo, useState } from 'react';
import { Dimensions, View } from 'react-native';
import { clamp, formatLira } from '@/core/utils/amounts';
import { BarChart } from '@/ui/charts/BarChart';
import { AppText } from '@/ui/controls/AppText';
import { Icon } from '@/ui/icons/Icon';
import { Card } from '@/ui/layout/Card';
import { ns } from '@/ui/theme/atomicStyles';
import { colors } from '@/ui/theme/tokens';
import { FittedFigure } from '../page/FittedFigure';
import { CARD_SIZES } from './cardSizes';
import { formatDay, type TickMode, toLabelledBars } from './dashboardSeries';

export interface DashboardChartCardProps {
  title: string;
  value: string;
  metaLine?: string;
  statLayout?: 'summary' | 'department';
  /**
   * One value per bar. Labels and dates are matched to it by index, and a missing label becomes an
   * empty text.
   */
  chartData: number[];
  chartLabels: string[];
  /** Without them the bars have no tooltip. */
  chartDates?: string[];
  tooltipLabel?: string;
  chartColor: string;
  chartHeight?: number;
  /**
   * Decided by the caller, usually from the total, so it can be false although chartData has
   * entries.
   */
  hasData: boolean;
  size?: keyof typeof CARD_SIZES;
  isCurrency?: boolean;
  xAxisTickMode?: TickMode;
}

/**
 * An empty chartData shows the placeholder even if hasData is true. The bar width is divided by
 * the number of bars, so the chart must not be drawn with none.
 */
const DashboardChartCardInner = memo(function DashboardChartCard(card: DashboardChartCardProps) {
  const { title, value, metaLine = 'SON 1 AY', statLayout, hasData, chartData, size = 'small' } = card;
  const { height, text, chart } = CARD_SIZES[size];
  return (
    <Card style={[ns.rowCenter, ns.gap1, ns.p3, { height }]} testID="dashboard-card">
      <View style={[ns.gap1, { flex: text }]}>
        <AppText variant="subtitle" isHeading>
          {title}
        </AppText>
        {statLayout === 'department' ? (
          <>
            <AppText variant="caption">{metaLine}</AppText>
            <FittedFigure text={value} size={24} weight="medium" />
          </>
        ) : (
          <>
            <FittedFigure text={value} size={28} />
            <AppText variant="caption" tone="subtle" style={{ letterSpacing: 1 }}>
              {metaLine}
            </AppText>
          </>
        )}
      </View>
      <View style={{ flex: chart }}>
        {hasData && chartData.length > 0 ? <DailyBars {...card} /> : <EmptyChartPlaceholder />}
      </View>
    </Card>
  );
});

export default DashboardChartCardInner;

function DailyBars({
  title,
  chartData,
  chartLabels,
  chartDates,
  tooltipLabel = 'Ciro',
  chartColor,
  chartHeight = 160,
  size = 'small',
  isCurrency = true,
  xAxisTickMode = 'default',
}: DashboardChartCardProps) {
  // Read once when the chart mounts, so turning the device doesn't resize the bars until it mounts
  // again.
  const [windowWidth] = useState(() => Dimensions.get('window').width);
  // Each bar gets its part of the window share less the spacing, held between 5 and 14. On a large
  // card, a window of 1280 with 30 bars gives 1280 * 0.38 / 30 - 6, about 10.2. On a small card, a
  // window of 390 gives 78 / 30 - 5, which is negative, so the width is 5.
  const { spacing, windowShare } = CARD_SIZES[size];
  // Each bar keeps its value and tooltip title, and only the axis text is blanked for bars that
  // toLabelledBars leaves out.
  const bars = useMemo(() => {
    const labelled = toLabelledBars(chartData.length, xAxisTickMode);
    return chartData.map((value, index) => ({
      value,
      axisLabel: labelled.includes(index) ? (chartLabels[index] ?? '') : '',
      title: chartDates?.length ? formatDay(chartDates[index], { withYear: true }) : undefined,
    }));
  }, [chartData, chartLabels, chartDates, xAxisTickMode]);

  return (
    <BarChart
      label={`${title}, günlük grafik`}
      bars={bars}
      color={chartColor}
      height={chartHeight}
      barWidth={clamp((windowWidth * windowShare) / bars.length - spacing, 5, 14)}
      spacing={spacing}
      axisWidth={isCurrency ? 48 : 36}
      valueName={tooltipLabel}
      formatValue={isCurrency ? formatWholeLira : formatCount}
    />
  );
}

const EmptyChartPlaceholder = () => (
  <View style={[ns.center, ns.gap2]}>
    <Icon name="FileX" size={24} color={colors.gray[300]} />
    <AppText variant="caption" tone="subtle" align="center">
      {'Henüz\nveri bulunmamaktadır'}
    </AppText>
  </View>
);

const formatWholeLira = (value: number) => formatLira(value, 0);
/**
 * Rounds because an axis may have steps that aren't whole numbers.
 */
const formatCount = (value: number) => String(Math.round(value));
