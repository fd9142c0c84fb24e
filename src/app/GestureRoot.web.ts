import type { GestureHandlerRootView } from 'react-native-gesture-handler';

// The library's main file also imports reanimated, which would be a third of the start-up bundle.
export const GestureRoot: typeof GestureHandlerRootView =
  require('react-native-gesture-handler/lib/module/components/GestureHandlerRootView').default;
