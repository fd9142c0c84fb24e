import { useEffect } from 'react';
import { Animated, Easing, type StyleProp, type ViewStyle } from 'react-native';

const PULSE_TIME = 2000;
const STEPS = 20;

// The interface thread turns one value round and round for all shapes; nothing here runs while they pulse.
const turn = new Animated.Value(0);
const ease = Easing.inOut(Easing.ease);
const turns = Array.from({ length: STEPS + 1 }, (_, step) => step / STEPS);
const opacity = turn.interpolate({
  inputRange: turns,
  outputRange: turns.map((at) => 0.3 + 0.7 * ease(1 - Math.abs(2 * at - 1))),
});
const pulse = Animated.loop(
  Animated.timing(turn, {
    toValue: 1,
    duration: PULSE_TIME,
    easing: Easing.linear,
    useNativeDriver: true,
    isInteraction: false,
  }),
);
let shapes = 0;

/** A shape whose opacity swells and fades until it is removed. */
export function PulsingView({ shape, style }: { shape: ViewStyle; style?: StyleProp<ViewStyle> }) {
  useEffect(() => {
    shapes += 1;
    if (shapes === 1) pulse.start();
    return () => {
      shapes -= 1;
      if (shapes === 0) pulse.reset();
    };
  }, []);
  return <Animated.View style={[shape, { opacity }, style]} />;
}
