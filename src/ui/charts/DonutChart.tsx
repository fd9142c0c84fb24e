/*
 * Lays two centred lines of text over a DonutRing. Label, slices and radii pass through to the
 * ring unchanged; the radii also set the size of the box and of the upper text.
 */
import { StyleSheet, View } from 'react-native';
import { clamp } from '@/core/utils/amounts';
import { AppText } from '../controls/AppText';
import { DonutRing } from './DonutRing';

export interface DonutSlice {
  value: number;
  color: string;
}

interface DonutChartProps {
  /** The accessible name. The figures are read from the legend. */
  label: string;
  slices: DonutSlice[];
  radius: number;
  /**
   * Must be smaller than radius, since the difference is the thickness of the ring.
   */
  innerRadius: number;
  centerValue: string;
  centerLabel: string;
  centerLabelSize?: number;
}

/** Approximate width of a bold digit, as a share of the font size. */
const DIGIT_WIDTH = 0.6;

export function DonutChart({ centerValue, centerLabel, centerLabelSize = 11, ...ring }: DonutChartProps) {
  const size = ring.radius * 2;
  // The hole's diameter less 12, divided by the text's width per point of font size. With an inner
  // radius of 45, twelve characters give 78 / 7.2, about 10.8, while six give 21.7, which is
  // lowered to 14. Font scaling is off below because it would undo this fit.
  const valueSize = clamp((ring.innerRadius * 2 - 12) / (centerValue.length * DIGIT_WIDTH), 9, 14);
  return (
    <View style={[styles.chart, { width: size, height: size }]}>
      <DonutRing {...ring} />
      <View style={styles.center}>
        <AppText size={valueSize} weight="bold" allowFontScaling={false}>
          {centerValue}
        </AppText>
        <AppText size={centerLabelSize} tone="secondary" allowFontScaling={false}>
          {centerLabel}
        </AppText>
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  chart: { alignSelf: 'center' },
  center: {
    position: 'absolute',
    inset: 0,
    alignItems: 'center',
    justifyContent: 'center',
    pointerEvents: 'none',
  },
});
