/*
 * Scales its children from nothing to full height over half a second, on the native driver.
 */
import { type ReactNode, useEffect, useState } from 'react';
import { Animated, StyleSheet } from 'react-native';

/** Grows from its lower edge to full height once when it mounts. */
export function RisingView({ children }: { children: ReactNode }) {
  // Kept in state so that later renders reuse the value: new children appear at the height reached
  // and do not rise again.
  const [scaleY] = useState(() => new Animated.Value(0));
  useEffect(() => {
    const rise = Animated.timing(scaleY, { toValue: 1, duration: 500, useNativeDriver: true });
    rise.start();
    return () => rise.stop();
  }, [scaleY]);
  return <Animated.View style={[styles.layer, { transform: [{ scaleY }] }]}>{children}</Animated.View>;
}

const styles = StyleSheet.create({ layer: { ...StyleSheet.absoluteFill, transformOrigin: 'bottom' } });
