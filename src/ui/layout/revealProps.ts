import type { ReactNode } from 'react';
import type { StyleProp, ViewStyle } from 'react-native';

export interface RevealProps {
  /** The direction in which the view moves into place. Without it, it only fades in. */
  moving?: keyof typeof START_OFFSETS;
  /** In milliseconds. */
  delay?: number;
  duration?: number;
  style?: StyleProp<ViewStyle>;
  children: ReactNode;
}

export const START_OFFSETS = { none: 0, down: -24, up: 24 };
