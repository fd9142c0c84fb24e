import { useMemo } from 'react';
import { View } from 'react-native';
import { PieChart } from 'react-native-gifted-charts';
import { useThemeTokens } from '../theme/useThemeTokens';
import type { DonutSlice } from './DonutChart';
import { toDrawnSlices } from './donutSlices';

interface DonutRingProps {
  label: string;
  slices: DonutSlice[];
  radius: number;
  innerRadius: number;
}

export function DonutRing({ label, slices, radius, innerRadius }: DonutRingProps) {
  const theme = useThemeTokens();
  const emptyColor = theme.divider.backgroundColor;
  const data = useMemo(() => toDrawnSlices(slices, emptyColor), [slices, emptyColor]);
  return (
    <View accessible role="img" aria-label={label}>
      {/* The library wraps the ring in a pressable, which would be an empty tab stop in the browser. */}
      <View aria-hidden {...{ inert: true }}>
        <PieChart
          donut
          data={data}
          radius={radius}
          innerRadius={innerRadius}
          innerCircleColor={theme.bgSurface.backgroundColor}
        />
      </View>
    </View>
  );
}
