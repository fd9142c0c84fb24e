/*
 * Draws five identical placeholder cards with three grey bars to show while products load; it
 * takes no props, so `memo` keeps a parent's render from drawing it again.
 */
import { memo } from 'react';
import { View } from 'react-native';
import { Card } from '@/ui/layout/Card';
import { SkeletonBar } from '@/ui/skeletons/skeletons';
import { ns } from '@/ui/theme/themeIndex';

const MenuMatchLoadingSkeletonInner = () => (
  <View style={ns.gap2} testID="menu-match-loading">
    {[1, 2, 3, 4, 5].map((card) => (
      <Card key={card} style={ns.gap2}>
        <SkeletonBar width="65%" height={14} />
        <SkeletonBar width="22%" height={11} />
        <SkeletonBar width="100%" height={34} borderRadius={8} />
      </Card>
    ))}
  </View>
);

export const MenuMatchLoadingSkeleton = memo(MenuMatchLoadingSkeletonInner);
