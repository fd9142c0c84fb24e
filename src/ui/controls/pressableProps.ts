import type { ReactNode } from 'react';
import type { PressableProps, StyleProp, ViewStyle } from 'react-native';

type PassedProps = Pick<
  PressableProps,
  'testID' | 'hitSlop' | 'onLayout' | 'delayLongPress' | 'accessibilityHint' | 'tabIndex'
>;

export interface AppPressableProps extends PassedProps {
  onPress: () => void;
  onLongPress?: () => void;
  role?: 'button' | 'link' | 'checkbox' | 'radio' | 'switch' | 'tab';
  /** The accessible name; needed when the content has no text. */
  label?: string;
  /** Reported as checked, selected or pressed, whichever the role allows. */
  isSelected?: boolean;
  isExpanded?: boolean;
  /** Ignores presses and is dimmed like a pressed control. */
  isBusy?: boolean;
  disabled?: boolean;
  /** For the keys of a keypad: each press counts, however soon it follows. */
  isKey?: boolean;
  /** False for a control that draws its own disabled look. */
  dimsWhenDisabled?: boolean;
  style?: StyleProp<ViewStyle>;
  children?: ReactNode;
}

export const isCheckable = (role: AppPressableProps['role']) =>
  role === 'checkbox' || role === 'radio' || role === 'switch';
