/*
 * Gives the signed-in stacks their query cache and navigation container, coloured by the dark
 * scheme context, which must therefore be provided above this component.
 */
import { DarkTheme, DefaultTheme, NavigationContainer } from '@react-navigation/native';
import { type ReactNode, useMemo } from 'react';
import { useIsDark } from '@/ui/theme/DarkSchemeContext';
import { darkTheme, lightTheme } from '@/ui/theme/themeIndex';
import { QueryProvider } from '../QueryProvider';

/** Loaded with the signed-in stacks: the sign-in screens use no cached reads and no navigator. */
export const SignedInRoot = ({ children }: { children: ReactNode }) => (
  <QueryProvider>
    <NavigationContainer theme={useNavigationTheme()} documentTitle={{ enabled: false }}>
      {children}
    </NavigationContainer>
  </QueryProvider>
);

function useNavigationTheme() {
  const isDark = useIsDark();
  // Keeps the same theme object until the scheme changes, so other renders don't pass a new theme
  // to the navigators.
  return useMemo(() => {
    const base = isDark ? DarkTheme : DefaultTheme;
    const { background, surface, text, border, primary } = isDark ? darkTheme : lightTheme;
    // Spreading the base first keeps the colours and other theme fields that are not replaced
    // here.
    return { ...base, colors: { ...base.colors, background, card: surface, text, border, primary } };
  }, [isDark]);
}
