import { type ReactNode, useEffect, useState } from 'react';
import { Keyboard, KeyboardAvoidingView, type StyleProp, type ViewStyle } from 'react-native';
import { ns } from '../theme/atomicStyles';

interface KeyboardAvoiderProps {
  style?: StyleProp<ViewStyle>;
  children: ReactNode;
}

/**
 * Keeps its content above the keyboard. Its parent must start at the top of the window.
 *
 * On Android, `KeyboardAvoidingView` reads the hide event as a keyboard that starts at the height of the
 * visible area. Edge to edge that leaves the system bars' height as padding, so it is disabled while hidden.
 */
export function KeyboardAvoider({ style, children }: KeyboardAvoiderProps) {
  const [isKeyboardShown, setKeyboardShown] = useState(false);
  useEffect(() => {
    const subscriptions = [
      Keyboard.addListener('keyboardDidShow', () => setKeyboardShown(true)),
      Keyboard.addListener('keyboardDidHide', () => setKeyboardShown(false)),
    ];
    return () => {
      for (const subscription of subscriptions) subscription.remove();
    };
  }, []);
  return (
    <KeyboardAvoidingView behavior="padding" enabled={isKeyboardShown} style={[ns.flex1, style]}>
      {children}
    </KeyboardAvoidingView>
  );
}
