import { type ReactNode, useEffect, useState } from 'react';
import { Animated, type StyleProp, type ViewStyle } from 'react-native';

interface RisingViewProps {
  style: StyleProp<ViewStyle>;
  children: ReactNode;
}

/** Slides up into its place from the lower edge. */
export function RisingView({ style, children }: RisingViewProps) {
  const [translateY] = useState(() => new Animated.Value(320));
  useEffect(() => {
    Animated.timing(translateY, { toValue: 0, duration: 200, useNativeDriver: true }).start();
  }, [translateY]);
  return <Animated.View style={[style, { transform: [{ translateY }] }]}>{children}</Animated.View>;
}
