import { Animated, Easing } from 'react-native';

const progress = new Animated.Value(0);

/** One value on the native driver for all new orders, so they blink in step and without renders. */
export const sharedBlinkOpacity = progress.interpolate({ inputRange: [0, 0.5, 1], outputRange: [1, 0.4, 1] });

export const blink = Animated.loop(
  Animated.timing(progress, {
    toValue: 1,
    duration: 1600,
    easing: Easing.linear,
    useNativeDriver: true,
    isInteraction: false,
  }),
);
