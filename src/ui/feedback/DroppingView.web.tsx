import type { ReactNode } from 'react';
import { StyleSheet, View, type ViewStyle } from 'react-native';

/** A CSS animation, which keeps `Animated` and the lists it imports out of start-up. */
export const DroppingView = ({ style, children }: { style: ViewStyle; children: ReactNode }) => (
  <View style={[style, styles.drop]}>{children}</View>
);

const styles = StyleSheet.create({
  drop: {
    animationKeyframes: { from: { transform: 'translateY(-40px)' }, to: { transform: 'translateY(0)' } },
    animationDuration: '200ms',
  } as ViewStyle,
});
