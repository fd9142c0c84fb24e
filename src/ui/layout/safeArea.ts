import { createContext, useContext } from 'react';
import { SafeAreaInsetsContext } from 'react-native-safe-area-context';

/** True below the app's root view, which already pads the bottom inset. A modal resets it. */
export const BottomInsetAppliedContext = createContext(false);

/** The padding that keeps content clear of system bars and cutouts. */
export function useSafeAreaPadding() {
  const insets = useContext(SafeAreaInsetsContext);
  const isBottomApplied = useContext(BottomInsetAppliedContext);
  return {
    paddingTop: insets?.top ?? 0,
    paddingRight: insets?.right ?? 0,
    paddingBottom: isBottomApplied ? 0 : (insets?.bottom ?? 0),
    paddingLeft: insets?.left ?? 0,
  };
}
