/*
 * Draws one status section as a card with a title, a donut chart and a legend. summarizeSection
 * supplies both the slices and the legend entries, so their order and colours agree.
 */
import { memo } from 'react';
import { formatAmount } from '@/core/utils/amounts';
import type { PaymentMethodTotal } from '@/data/cashDesk/caseTypes';
import { ChartLegend } from '@/ui/charts/ChartLegend';
import { DonutChart } from '@/ui/charts/DonutChart';
import { AppText } from '@/ui/controls/AppText';
import { Card } from '@/ui/layout/Card';
import { ns } from '@/ui/theme/themeIndex';
import { summarizeSection } from './statusSections';

/** Replaces zero, so that a section without amounts still draws a ring in its methods' colours. */
const SLIVER = 0.001;

interface DonutChartCardProps {
  title: string;
  centerLabel: string;
  data?: PaymentMethodTotal[];
  testID: string;
}

/**
 * Just an amount of zero is swapped for the sliver, and if all are zero the slices come out equal.
 * The centre shows a negative total as zero, so -50 reads as 0 there, while the legend keeps each
 * method's signed amount.
 */
export const DonutChartCardInner = memo(({ title, centerLabel, data, testID }: DonutChartCardProps) => {
  const { total, methods } = summarizeSection(data);
  return (
    <Card style={[ns.p3, ns.gap3]} testID={testID}>
      <AppText variant="label" tone="default" weight="semibold">
        {title}
      </AppText>
      <DonutChart
        label={title}
        slices={methods.map(({ amount, color }) => ({ value: amount || SLIVER, color }))}
        radius={70}
        innerRadius={45}
        centerValue={formatAmount(Math.max(total, 0))}
        centerLabel={centerLabel}
      />
      <ChartLegend entries={methods} />
    </Card>
  );
});
