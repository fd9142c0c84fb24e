/*
 * Runs the hook against the real settings store, with the platform's colour scheme mocked.
 */
import { act, renderHook } from '@testing-library/react-native';
import { Appearance } from 'react-native';
import { useSettingsStore } from '@/core/session/settingsStore';
import { setColorScheme } from './colorScheme';
import { useNativeTheme } from './useNativeTheme';

const choose = (theme: 'light' | 'dark' | 'system') => useSettingsStore.getState().setSettingsTheme(theme);

test('the theme follows the stored setting, and "system" uses the device scheme, not the last choice', () => {
  // The two mocks are linked: setting a scheme changes what is read afterwards, as a real override
  // does.
  const scheme = jest.spyOn(Appearance, 'getColorScheme').mockReturnValue('light');
  jest
    .spyOn(Appearance, 'setColorScheme')
    .mockImplementation((chosen) => void scheme.mockReturnValue(chosen));

  choose('dark');
  const { result } = renderHook(() => useNativeTheme());
  expect(result.current).toMatchObject({ theme: 'dark', isDark: true });

  // Caches "light" as the device's scheme before the mock starts to report "dark"; without that
  // cache, "system" would give "dark" below.
  setColorScheme('dark');
  act(() => choose('system'));
  expect(result.current.theme).toBe('light');

  act(() => result.current.toggleTheme());
  expect(useSettingsStore.getState().settingsTheme).toBe('dark');
  act(() => result.current.toggleTheme());
  expect(result.current).toMatchObject({ theme: 'light', isDark: false });
});
