import { type ReactNode, useLayoutEffect, useState } from 'react';
import { StatusBar, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { BottomInsetAppliedContext } from '@/ui/layout/safeArea';
import { setColorScheme } from '@/ui/theme/colorScheme';
import { DarkSchemeContext } from '@/ui/theme/DarkSchemeContext';
import { darkTheme, lightTheme, ns } from '@/ui/theme/themeIndex';
import { useNativeTheme } from '@/ui/theme/useNativeTheme';

/** Applies the chosen theme to the navigators, the status bar and the screens. */
export function ThemeProvider({ children }: { children: ReactNode }) {
  const { theme, isDark } = useNativeTheme();
  const { bottom } = useSafeAreaInsets();
  const isApplied = useAppliedColorScheme(theme);
  const tokens = isDark ? darkTheme : lightTheme;

  return (
    <View style={[ns.flex1, { paddingBottom: bottom, backgroundColor: tokens.background }]}>
      <StatusBar barStyle={isDark ? 'light-content' : 'dark-content'} backgroundColor={tokens.background} />
      {isApplied && (
        <DarkSchemeContext value={isDark}>
          <BottomInsetAppliedContext value>{children}</BottomInsetAppliedContext>
        </DarkSchemeContext>
      )}
    </View>
  );
}

/** Screens pick their styles by the platform's colour scheme, so they render only after it is set. */
function useAppliedColorScheme(scheme: 'light' | 'dark'): boolean {
  const [isApplied, setIsApplied] = useState(false);
  useLayoutEffect(() => {
    setColorScheme(scheme);
    setIsApplied(true);
  }, [scheme]);
  return isApplied;
}

/** @public */
export default ThemeProvider;
