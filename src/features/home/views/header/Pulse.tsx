import { type ReactNode, useEffect, useState } from 'react';
import { Animated, Easing, type StyleProp, type ViewStyle } from 'react-native';

const STEPS = Array.from({ length: 21 }, (_, step) => step / 20);
const ease = Easing.inOut(Easing.ease);

/** Grows and fades, then returns. One looped timing stays on the native driver; a looped sequence would not. */
export function Pulse({ style, children }: { style: StyleProp<ViewStyle>; children: ReactNode }) {
  const [progress] = useState(() => new Animated.Value(0));
  useEffect(() => {
    const loop = Animated.loop(
      Animated.timing(progress, {
        toValue: 1,
        duration: 1500,
        easing: Easing.linear,
        useNativeDriver: true,
        isInteraction: false,
      }),
    );
    loop.start();
    return loop.stop;
  }, [progress]);

  const swingTo = (peak: number) =>
    progress.interpolate({
      inputRange: STEPS,
      outputRange: STEPS.map((at) => 1 + (peak - 1) * ease(1 - Math.abs(2 * at - 1))),
    });
  return (
    <Animated.View
      aria-hidden
      style={[style, { opacity: swingTo(0.6), transform: [{ scale: swingTo(1.3) }] }]}
    >
      {children}
    </Animated.View>
  );
}
