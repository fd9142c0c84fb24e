import type { GestureHandlerRootView } from 'react-native-gesture-handler';

// The library's main file also brings the whole animation engine: a third of what a browser would load at start.
export const GestureRoot: typeof GestureHandlerRootView =
  require('react-native-gesture-handler/lib/module/components/GestureHandlerRootView').default;
