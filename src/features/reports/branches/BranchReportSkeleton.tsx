/*
 * Shows pulsing blocks in roughly the arrangement of the loaded comparison: a row of headline
 * blocks above a list, with a second column on tablets.
 */
import { View } from 'react-native';
import { ns } from '@/ui/theme/atomicStyles';
import { SkeletonGroups, SkeletonPulse } from '../page/SkeletonPulse';

export function BranchReportSkeleton({ isTablet }: { isTablet: boolean }) {
  // Spreading keys() yields real numbers, 0 to 3 for four cards; mapping over Array(4) directly
  // would skip its empty slots.
  const main = (
    <View style={[isTablet && ns.flex2, ns.gap2]}>
      <View style={[ns.row, ns.gap2]}>
        {[...Array(isTablet ? 4 : 2).keys()].map((card) => (
          <View key={card} style={ns.flex1}>
            <SkeletonPulse width="100%" height={80} />
          </View>
        ))}
      </View>
      <SkeletonGroups groups={[[isTablet ? 5 : 4, 60]]} />
    </View>
  );
  if (!isTablet) return main;
  return (
    <View style={[ns.row, ns.gap3]}>
      {main}
      <View style={[ns.flex1, ns.gap2]}>
        <SkeletonPulse width="100%" height={200} />
        <SkeletonGroups groups={[[5, 50]]} />
      </View>
    </View>
  );
}
