import type { ReactNode } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';

/** Slides up from the bottom edge when it mounts, as a CSS animation. */
export const RisingView = ({ style, children }: { style: StyleProp<ViewStyle>; children: ReactNode }) => (
  <View style={[style, styles.rising]}>{children}</View>
);

const styles = StyleSheet.create({
  rising: {
    animationKeyframes: { from: { transform: 'translateY(24px)' }, to: { transform: 'translateY(0)' } },
    animationDuration: '0.2s',
    animationTimingFunction: 'ease-out',
  } as ViewStyle,
});
