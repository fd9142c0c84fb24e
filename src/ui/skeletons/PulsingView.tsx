import { useEffect } from 'react';
import { Animated, Easing, type StyleProp, type ViewStyle } from 'react-native';

const PULSE_TIME = 2000;
const STEPS = 20;

// All views share one looping value on the native driver, so no JavaScript runs while they pulse.
const progress = new Animated.Value(0);
const ease = Easing.inOut(Easing.ease);
const steps = Array.from({ length: STEPS + 1 }, (_, step) => step / STEPS);
const opacity = progress.interpolate({
  inputRange: steps,
  outputRange: steps.map((at) => 0.3 + 0.7 * ease(1 - Math.abs(2 * at - 1))),
});
const pulse = Animated.loop(
  Animated.timing(progress, {
    toValue: 1,
    duration: PULSE_TIME,
    easing: Easing.linear,
    useNativeDriver: true,
    isInteraction: false,
  }),
);
let mountedCount = 0;

/** A view with pulsing opacity. */
export function PulsingView({ shape, style }: { shape: ViewStyle; style?: StyleProp<ViewStyle> }) {
  useEffect(() => {
    mountedCount += 1;
    if (mountedCount === 1) pulse.start();
    return () => {
      mountedCount -= 1;
      if (mountedCount === 0) pulse.reset();
    };
  }, []);
  return <Animated.View style={[shape, { opacity }, style]} />;
}
