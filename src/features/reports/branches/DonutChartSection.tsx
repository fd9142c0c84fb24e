/*
 * Draws the chart figures as a donut with a legend, or a note when there are no slices, which
 * happens when no branch has positive revenue. Slices and legend come from the same ranking, so
 * their colours and order agree.
 */
import { memo } from 'react';
import { formatLira } from '@/core/utils/amounts';
import { ChartLegend } from '@/ui/charts/ChartLegend';
import { DonutChart } from '@/ui/charts/DonutChart';
import { AppText } from '@/ui/controls/AppText';
import { Card } from '@/ui/layout/Card';
import { ns } from '@/ui/theme/atomicStyles';
import { type BranchChart, chartColorAt } from './branchFigures';

/**
 * The function below can be used here because function declarations are hoisted.
 */
export const DonutChartSection = memo(DonutChartSectionInner);

function DonutChartSectionInner({ chartData, legendData, isTablet }: BranchChart & { isTablet: boolean }) {
  // Parallel arrays: the same place in each describes one slice. The labels go into the chart's
  // text description.
  const { values, labels, chartColors } = chartData;
  if (values.length === 0) {
    return (
      <Card style={[ns.center, { minHeight: 200 }]}>
        <AppText variant="detail" tone="subtle" align="center">
          Seçili tarihte veri bulunamadı
        </AppText>
      </Card>
    );
  }
  return (
    <Card style={ns.gap3}>
      <AppText variant="label" tone="default" weight="semibold">
        Şube Karşılaştırması
      </AppText>
      <DonutChart
        label={`Cironun şubelere dağılımı: ${labels.join(', ')}`}
        slices={values.map((value, place) => ({ value, color: chartColors[place] ?? chartColorAt(place) }))}
        radius={isTablet ? 80 : 65}
        innerRadius={isTablet ? 50 : 40}
        centerValue={String(values.length)}
        centerLabel="Şube"
        centerLabelSize={9}
      />
      <ChartLegend
        entries={legendData.map(({ name, amount, color }) => ({ name, color, value: formatLira(amount) }))}
      />
    </Card>
  );
}
