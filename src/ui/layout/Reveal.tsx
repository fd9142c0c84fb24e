/*
 * Drives opacity and vertical offset from a single animated value that runs from 0 to 1, so the
 * fade and the move share one timing.
 */
import { useEffect, useState } from 'react';
import { Animated, Easing } from 'react-native';
import { type RevealProps, START_OFFSETS } from './revealProps';

const easing = Easing.out(Easing.quad);

/** Fades in once when it mounts. */
export function Reveal({ moving = 'none', delay = 0, duration = 500, style, children }: RevealProps) {
  const [opacity] = useState(() => new Animated.Value(0));
  useEffect(() => {
    const fade = Animated.timing(opacity, { toValue: 1, delay, duration, easing, useNativeDriver: true });
    fade.start();
    return () => fade.stop();
  }, [opacity, delay, duration]);
  // With `up`, the offset is 24 at the start, 12 at half opacity and 0 at the end.
  const translateY = opacity.interpolate({ inputRange: [0, 1], outputRange: [START_OFFSETS[moving], 0] });
  return <Animated.View style={[style, { opacity, transform: [{ translateY }] }]}>{children}</Animated.View>;
}
