import { useEffect } from 'react';
import { Animated, Easing, type ViewProps } from 'react-native';

const progress = new Animated.Value(0);

/** One value on the native driver for all new orders, so they blink in step and without renders. */
const sharedBlinkOpacity = progress.interpolate({ inputRange: [0, 0.5, 1], outputRange: [1, 0.4, 1] });

const blink = Animated.loop(
  Animated.timing(progress, {
    toValue: 1,
    duration: 1600,
    easing: Easing.linear,
    useNativeDriver: true,
    isInteraction: false,
  }),
);
let mountedCount = 0;

export function BlinkingView({ style, ...view }: ViewProps) {
  // A value stops animating when its last view unmounts, so the first view starts it again.
  useEffect(() => {
    mountedCount += 1;
    if (mountedCount === 1) blink.start();
    return () => {
      mountedCount -= 1;
      if (mountedCount === 0) blink.reset();
    };
  }, []);
  return <Animated.View {...view} style={[style, { opacity: sharedBlinkOpacity }]} />;
}
