import { type ReactNode, useLayoutEffect, useState } from 'react';
import { Keyboard, type StyleProp, View, type ViewStyle } from 'react-native';
import { ns } from '../theme/atomicStyles';

interface KeyboardAvoiderProps {
  style?: StyleProp<ViewStyle>;
  children: ReactNode;
}

/**
 * Keeps its content above the keyboard. Its parent must start at the top of the window.
 *
 * `KeyboardAvoidingView` ignores a keyboard that was open before it mounted, as for a dialog opened while
 * typing. Edge to edge, it also leaves the system bars' height as padding when the keyboard closes.
 */
export function KeyboardAvoider({ style, children }: KeyboardAvoiderProps) {
  const [bottom, setBottom] = useState(0);
  const [keyboardTop, setKeyboardTop] = useState(findKeyboardTop);
  useLayoutEffect(() => {
    const subscriptions = [
      Keyboard.addListener('keyboardDidShow', ({ endCoordinates }) => setKeyboardTop(endCoordinates.screenY)),
      Keyboard.addListener('keyboardDidHide', () => setKeyboardTop(Number.POSITIVE_INFINITY)),
    ];
    return () => {
      for (const subscription of subscriptions) subscription.remove();
    };
  }, []);
  return (
    <View
      onLayout={({ nativeEvent: { layout } }) => setBottom(layout.y + layout.height)}
      style={[ns.flex1, style, { paddingBottom: Math.max(0, bottom - keyboardTop) }]}
    >
      {children}
    </View>
  );
}

/** The browser's `Keyboard` has no metrics, but is never visible either. */
const findKeyboardTop = () =>
  (Keyboard.isVisible() ? Keyboard.metrics()?.screenY : undefined) ?? Number.POSITIVE_INFINITY;
