/*
 * Lays out a label and its value on one line; the label takes the free width, which pushes the
 * value to the right edge.
 */
import type { ReactNode } from 'react';
import { type StyleProp, View, type ViewStyle } from 'react-native';
import { AppText } from '@/ui/controls/AppText';
import { ns } from '@/ui/theme/atomicStyles';

interface ValueRowProps {
  /**
   * An undefined label still renders its flexible text, so the value keeps its place.
   */
  label: string | undefined;
  value: ReactNode;
  valueColor?: string;
  /**
   * Applied last, so it can override the row's own styles.
   */
  style?: StyleProp<ViewStyle>;
}

/** A label on the left, which wraps, and its value on the right. */
export function ValueRow({ label, value, valueColor, style }: ValueRowProps) {
  return (
    <View style={[ns.rowCenter, ns.gap2, style]}>
      <AppText variant="detail" style={ns.flex1}>
        {label}
      </AppText>
      <AppText variant="detail" tone="default" weight="semibold" color={valueColor}>
        {value}
      </AppText>
    </View>
  );
}
