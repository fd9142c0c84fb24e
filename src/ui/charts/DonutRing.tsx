import { View } from 'react-native';
import { Circle, Svg } from '../icons/plainSvg';
import { useThemeTokens } from '../theme/useThemeTokens';
import type { DonutSlice } from './DonutChart';
import { toDrawnSlices } from './donutSlices';

interface DonutRingProps {
  label: string;
  slices: DonutSlice[];
  radius: number;
  innerRadius: number;
}

/**
 * Each slice is one dash of a circle, from the top clockwise. The gap after it is as long as the whole circle: if the
 * dash began again exactly at the end, the browser could draw a splinter there.
 */
export function DonutRing({ label, slices, radius, innerRadius }: DonutRingProps) {
  const { backgroundColor: emptyColor } = useThemeTokens().divider;
  const lineRadius = (radius + innerRadius) / 2;
  const circumference = 2 * Math.PI * lineRadius;
  const dashes = toDashes(toDrawnSlices(slices, emptyColor), circumference);
  return (
    <View accessible role="img" aria-label={label}>
      <Svg width={2 * radius} height={2 * radius}>
        {dashes.map(({ color, start, length }) => (
          <Circle
            key={start}
            cx={radius}
            cy={radius}
            r={lineRadius}
            fill="none"
            stroke={color}
            strokeWidth={radius - innerRadius}
            strokeDasharray={`${length} ${circumference}`}
            strokeDashoffset={-start}
            transform={`rotate(-90 ${radius} ${radius})`}
          />
        ))}
      </Svg>
    </View>
  );
}

function toDashes(slices: DonutSlice[], circumference: number) {
  const total = slices.reduce((sum, { value }) => sum + value, 0);
  let end = 0;
  return slices.map(({ value, color }) => {
    const start = end;
    const length = (value / total) * circumference;
    end += length;
    return { color, start, length };
  });
}
