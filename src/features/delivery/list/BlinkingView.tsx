import { useEffect } from 'react';
import { Animated, type ViewProps } from 'react-native';
import { blink, sharedBlinkOpacity } from './sharedBlink';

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
