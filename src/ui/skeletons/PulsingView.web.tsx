/*
 * Renders a view whose opacity pulses through a CSS keyframe animation that the style carries,
 * with no effect or shared value.
 */
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';

/** A view with pulsing opacity, as a CSS animation. */
export const PulsingView = ({ shape, style }: { shape: ViewStyle; style?: StyleProp<ViewStyle> }) => (
  <View style={[shape, styles.pulse, style]} />
);

/**
 * Alternate plays the 1s run backwards next, so a full pulse lasts 2s.
 */
const styles = StyleSheet.create({
  pulse: {
    animationKeyframes: { from: { opacity: 0.3 }, to: { opacity: 1 } },
    animationDuration: '1s',
    animationTimingFunction: 'ease-in-out',
    animationIterationCount: 'infinite',
    animationDirection: 'alternate',
  } as ViewStyle,
});
