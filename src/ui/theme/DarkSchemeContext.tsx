// Imported bare so that the browser's `Appearance` override is installed before the provider subscribes.
import './colorScheme';
import { createContext, type ReactNode, useContext, useSyncExternalStore } from 'react';
import { Appearance } from 'react-native';

export const DarkSchemeContext = createContext(false);

/** Unlike `useColorScheme`, this adds no listener per component. */
export const useIsDark = () => useContext(DarkSchemeContext);

/** Mounted once at the root; follows the platform's colour scheme. */
export function DarkSchemeProvider({ children }: { children: ReactNode }) {
  const isDark = useSyncExternalStore(subscribe, () => Appearance.getColorScheme() === 'dark');
  return <DarkSchemeContext value={isDark}>{children}</DarkSchemeContext>;
}

function subscribe(onChange: () => void) {
  const subscription = Appearance.addChangeListener(onChange);
  return () => subscription.remove();
}
