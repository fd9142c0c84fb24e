/*
 * Draws the placeholder of a report as pulses grouped like its sections, each group being an
 * optional title bar with equal bars below.
 */
import { type DimensionValue, View } from 'react-native';
import { SkeletonBar } from '@/ui/skeletons/skeletons';
import { ns } from '@/ui/theme/atomicStyles';
import { withPositions } from './withPositions';

export const SkeletonPulse = ({ width, height }: { width: DimensionValue; height: number }) => (
  <SkeletonBar width={width} height={height} borderRadius={8} />
);

/** `count` full-width bars, below a title bar if `titleWidth` is given. */
export type BarGroup = [count: number, height: number, titleWidth?: number];

/**
 * The group `[3, 40, 120]` gives a title bar 120 wide and three bars 40 high. `count` must be a
 * whole number of 0 or more, because `Array(count)` throws for others.
 */
export function SkeletonGroups({ groups }: { groups: readonly BarGroup[] }) {
  return withPositions(groups).map(([[count, height, titleWidth], group]) => (
    <View key={group} style={ns.gap2} testID="report-skeleton">
      {titleWidth ? <SkeletonPulse width={titleWidth} height={18} /> : null}
      {[...Array(count).keys()].map((bar) => (
        <SkeletonPulse key={bar} width="100%" height={height} />
      ))}
    </View>
  ));
}
