/*
 * The browser's counterpart of RisingView.tsx, done with styles alone; both must export the same
 * name and props.
 */
import type { ReactNode } from 'react';
import { StyleSheet, View, type ViewStyle } from 'react-native';

/** A CSS animation, which runs beside the page's own work. */
export const RisingView = ({ children }: { children: ReactNode }) => (
  <View style={styles.layer}>{children}</View>
);

/**
 * The last keyframe equals the unanimated layer, so nothing jumps at the end. The cast admits
 * animation properties that ViewStyle lacks.
 */
const styles = StyleSheet.create({
  layer: {
    ...StyleSheet.absoluteFill,
    transformOrigin: 'bottom',
    animationKeyframes: { from: { transform: 'scaleY(0)' }, to: { transform: 'scaleY(1)' } },
    animationDuration: '500ms',
    animationTimingFunction: 'ease-out',
  } as ViewStyle,
});
