/*
 * Slides its children from 40 units above their place down to it in 200 ms on the native driver,
 * and stops the slide on unmount.
 */
import { type ReactNode, useEffect, useState } from 'react';
import { Animated, type ViewStyle } from 'react-native';

/** A view that slides down into place when it mounts. */
export function DroppingView({ style, children }: { style: ViewStyle; children: ReactNode }) {
  // The lazy initial state keeps one animated value across renders, so a re-render does not
  // restart the slide.
  const [translateY] = useState(() => new Animated.Value(-40));
  useEffect(() => {
    const slide = Animated.timing(translateY, { toValue: 0, duration: 200, useNativeDriver: true });
    slide.start();
    return () => slide.stop();
  }, [translateY]);
  return <Animated.View style={[style, { transform: [{ translateY }] }]}>{children}</Animated.View>;
}
