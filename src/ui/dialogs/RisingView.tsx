import { type ReactNode, useEffect, useState } from 'react';
import { Animated, type StyleProp, type ViewStyle } from 'react-native';

interface RisingViewProps {
  style: StyleProp<ViewStyle>;
  children: ReactNode;
}

/** Rises into its place when it mounts, by so little that a tap meets what will be there. */
export function RisingView({ style, children }: RisingViewProps) {
  const [translateY] = useState(() => new Animated.Value(24));
  useEffect(() => {
    Animated.timing(translateY, { toValue: 0, duration: 200, useNativeDriver: true }).start();
  }, [translateY]);
  return <Animated.View style={[style, { transform: [{ translateY }] }]}>{children}</Animated.View>;
}
