/*
 * Turns the stored setting into a concrete theme and keeps the returned object the same until that
 * theme changes.
 */
import { useMemo } from 'react';
import { useSettingsStore } from '@/core/session/settingsStore';
import { getDeviceColorScheme } from './colorScheme';

/** The theme setting, with "system" resolved to the device's scheme. */
export function useNativeTheme() {
  const stored = useSettingsStore((settings) => settings.settingsTheme);
  const theme = useMemo(() => (stored === 'system' ? getDeviceColorScheme() : stored), [stored]);

  return useMemo(() => {
    const isDark = theme === 'dark';
    return {
      theme,
      isDark,
      // Flips the resolved theme, so from "system" on a light device it stores "dark".
      toggleTheme: () => useSettingsStore.getState().setSettingsTheme(isDark ? 'light' : 'dark'),
    };
  }, [theme]);
}
