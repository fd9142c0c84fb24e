import type { ReactNode } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';

/** Grows and fades, then returns, as a CSS animation. */
export const Pulse = ({ style, children }: { style: StyleProp<ViewStyle>; children: ReactNode }) => (
  <View aria-hidden style={[style, styles.pulse]}>
    {children}
  </View>
);

const styles = StyleSheet.create({
  pulse: {
    animationKeyframes: { to: { opacity: 0.6, transform: 'scale(1.3)' } },
    animationDuration: '750ms',
    animationTimingFunction: 'ease-in-out',
    animationIterationCount: 'infinite',
    animationDirection: 'alternate',
  } as ViewStyle,
});
