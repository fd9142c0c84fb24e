/*
 * Draws `count` skeleton rows inside a progress bar labelled for screen readers; `lines` and
 * `showCircle` reach the rows unchanged, and rows that do not fit are clipped.
 */
import { View } from 'react-native';
import { SkeletonRow } from '@/ui/skeletons/skeletons';
import { ns } from '@/ui/theme/themeIndex';

interface PlaceholderRowsProps {
  count: number;
  lines: number;
  showCircle?: boolean;
}

/** Replaces a dialog's list while it loads. */
export const PlaceholderRows = ({ count, ...row }: PlaceholderRowsProps) => (
  <View role="progressbar" aria-label="Yükleniyor" style={[ns.flex1, ns.overflowHidden, ns.px2]}>
    {Array.from({ length: count }, (_, index) => index).map((key) => (
      <SkeletonRow key={key} circleSize={24} {...row} />
    ))}
  </View>
);
