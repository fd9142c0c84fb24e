/*
 * Shows the title and the value of a bar in a small box above the chart. The width is estimated
 * from the length of the text, so the box can be placed in its first render without being
 * measured.
 */
import { StyleSheet, View } from 'react-native';
import { clamp } from '@/core/utils/amounts';
import { AppText } from '../controls/AppText';
import { radius } from '../theme/radius';
import { useThemeTokens } from '../theme/useThemeTokens';
import { ChartDot } from './ChartLegend';

interface BarTooltipProps {
  title: string;
  text: string;
  color: string;
  /** The middle of the bar, from the chart's left edge. */
  x: number;
  chartWidth: number;
}

const LEAST_WIDTH = 100;
const CHARACTER_WIDTH = 7.5;
/** The padding, the border and the dot. */
const FRAME_WIDTH = 34;

export function BarTooltip({ title, text, color, x, chartWidth }: BarTooltipProps) {
  const theme = useThemeTokens();
  // Twelve characters give 12 * 7.5 + 34 = 124; five give 71.5, which is raised to 100. The
  // chart's width is the upper limit, so the range for left below cannot turn negative. The title
  // does not count towards the width.
  const width = Math.min(Math.max(text.length * CHARACTER_WIDTH + FRAME_WIDTH, LEAST_WIDTH), chartWidth);
  // Centred on the bar until an edge is reached: in a chart of 300, a box of 124 for a bar at 290
  // moves from 228 back to 176.
  const left = clamp(x - width / 2, 0, chartWidth - width);
  return (
    <View role="tooltip" style={[styles.tooltip, theme.bgBase, theme.borderMedium, { left, width }]}>
      <AppText size={11} tone="secondary">
        {title}
      </AppText>
      <View style={styles.row}>
        <ChartDot color={color} />
        <AppText size={12} weight="semibold">
          {text}
        </AppText>
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  tooltip: {
    position: 'absolute',
    top: -22,
    paddingHorizontal: 8,
    paddingVertical: 4,
    borderWidth: 1,
    borderRadius: radius.small,
    pointerEvents: 'none',
  },
  row: { flexDirection: 'row', alignItems: 'center', gap: 4 },
});
