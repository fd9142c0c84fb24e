/*
 * Puts a small caption above an example and keeps a margin below it, so that samples can be
 * stacked.
 */
import type { ReactNode } from 'react';
import { type StyleProp, View, type ViewStyle } from 'react-native';
import { AppText } from '@/ui/controls/AppText';
import { ns } from '@/ui/theme/themeIndex';

interface SampleProps {
  name: string;
  /**
   * Arranges the children among themselves; the caption stays outside it.
   */
  style?: StyleProp<ViewStyle>;
  children: ReactNode;
}

/** A labelled example. */
export function Sample({ name, style, children }: SampleProps) {
  return (
    <View style={[ns.gap2, ns.mb6]}>
      <AppText variant="caption" weight="semibold">
        {name}
      </AppText>
      <View style={style}>{children}</View>
    </View>
  );
}
