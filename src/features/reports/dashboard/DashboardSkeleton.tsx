import { View } from 'react-native';
import { Card } from '@/ui/layout/Card';
import { SkeletonBar } from '@/ui/skeletons/skeletons';
import { ns } from '@/ui/theme/atomicStyles';
import { CARD_SIZES } from './cardSizes';

export const DashboardSkeletonInner = () => (
  <View style={ns.gap3} testID="report-skeleton">
    <LargeCardSkeleton />
    <LargeCardSkeleton />
    <SmallCardSkeleton />
    <SmallCardSkeleton />
    <SmallCardSkeleton />
  </View>
);

const LargeCardSkeleton = () => (
  <CardSkeleton
    size="large"
    lines={[
      [100, 16],
      [150, 28],
      [80, 12],
    ]}
    columnWidth={12}
    columnHeights={[60, 90, 45, 110, 70, 95, 50, 80, 65, 100]}
  />
);

const SmallCardSkeleton = () => (
  <CardSkeleton
    size="small"
    lines={[
      [90, 14],
      [120, 22],
      [70, 10],
    ]}
    columnWidth={10}
    columnHeights={[40, 65, 30, 75, 50, 60, 35, 55]}
  />
);

interface CardSkeletonProps {
  size: keyof typeof CARD_SIZES;
  /**
   * The width doubles as the React key, so the widths within one card must differ.
   */
  lines: [width: number, height: number][];
  columnWidth: number;
  /**
   * Also used as keys, so no height may occur twice in a card. The columns stand on a common
   * baseline, like the bars of a chart.
   */
  columnHeights: number[];
}

function CardSkeleton({ size, lines, columnWidth, columnHeights }: CardSkeletonProps) {
  const { height, text, chart } = CARD_SIZES[size];
  return (
    <Card style={[ns.rowCenter, ns.gap1, ns.p3, { height }]}>
      <View style={[ns.gap2, { flex: text }]}>
        {lines.map(([width, lineHeight]) => (
          <SkeletonBar key={width} width={width} height={lineHeight} style={{ maxWidth: '100%' }} />
        ))}
      </View>
      <View style={[ns.row, ns.itemsEnd, { flex: chart, justifyContent: 'space-evenly' }]}>
        {columnHeights.map((columnHeight) => (
          <SkeletonBar key={columnHeight} width={columnWidth} height={columnHeight} />
        ))}
      </View>
    </Card>
  );
}
