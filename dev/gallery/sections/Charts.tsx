/*
 * Shows donut and bar charts fed with fixed number sets that cover large, lone, zero and negative
 * values. Charts turns each entry of DONUTS and SERIES into one sample named after the entry's key
 * and hands the numbers to Donut or Bars. Those two add labels, colours and money formatting, so a
 * new case needs just a new entry.
 */
import { View } from 'react-native';
import { formatAmount, formatLira } from '@/core/utils/amounts';
import { BarChart } from '@/ui/charts/BarChart';
import { ChartLegend } from '@/ui/charts/ChartLegend';
import { DonutChart } from '@/ui/charts/DonutChart';
import { Card } from '@/ui/layout/Card';
import { colors, ns } from '@/ui/theme/themeIndex';
import { Sample } from '../Sample';

const METHODS = [
  { name: 'Nakit', color: colors.success[500] },
  { name: 'Kredi Kartı', color: colors.info[500] },
  { name: 'Yemek Kartı', color: colors.warning[500] },
];

/**
 * Numbers pair with METHODS by position. The negative set totals 3130 - 470 + 900 = 3560 in the
 * donut's centre.
 */
const DONUTS = {
  'large amounts': [1_248_650, 9_830_400.5, 412_000],
  'one value': [0, 245.5, 0],
  'all zero': [0, 0, 0],
  negative: [3130, -470, 900],
};

/**
 * 7919 % 13 is 2, so day 1 gives 8000 + 2 * 1100 = 10200 and day 7 gives 9100. The month looks
 * irregular, between 8000 and 21200, yet is the same on each run.
 */
const SERIES = {
  'a month': Array.from({ length: 31 }, (_, day) => 8000 + ((day * 7919) % 13) * 1100),
  'zero and negative': [1200, 0, -300, 4800, 2600],
  'one value': [1],
  'all zero': [0, 0, 0],
};

export const Charts = () => (
  <View style={[ns.rowWrap, ns.gap4]}>
    {Object.entries(DONUTS).map(([name, values]) => (
      <Sample key={name} name={`DonutChart: ${name}`} style={{ width: 240 }}>
        <Donut values={values} />
      </Sample>
    ))}
    {Object.entries(SERIES).map(([name, values]) => (
      <Sample key={name} name={`BarChart: ${name}`} style={{ width: 320 }}>
        <Bars values={values} />
      </Sample>
    ))}
  </View>
);

function Donut({ values }: { values: number[] }) {
  // A set shorter than METHODS is filled up with 0. It still needs at least one number, because
  // the reduce below has no starting value and throws on an empty array.
  const slices = METHODS.map((method, index) => ({ ...method, value: values[index] ?? 0 }));
  return (
    <Card style={ns.gap3}>
      <DonutChart
        label="Ödeme yöntemleri"
        slices={slices}
        radius={70}
        innerRadius={45}
        centerValue={formatAmount(values.reduce((sum, value) => sum + value))}
        centerLabel="Toplam"
      />
      <ChartLegend entries={slices.map((slice) => ({ ...slice, value: formatAmount(slice.value) }))} />
    </Card>
  );
}

/**
 * The array index becomes the January date, index 0 being 1 Oca, so a set has to stay within 31
 * values.
 */
const Bars = ({ values }: { values: number[] }) => (
  <Card style={{ paddingTop: 32 }}>
    <BarChart
      label="Günlük ciro"
      bars={values.map((value, day) => ({
        value,
        axisLabel: `${day + 1} Oca`,
        title: `${day + 1} Oca 2026`,
      }))}
      color={colors.primary[500]}
      height={160}
      barWidth={10}
      spacing={6}
      axisWidth={48}
      valueName="Ciro"
      formatValue={(value) => formatLira(value, 0)}
    />
  </Card>
);
