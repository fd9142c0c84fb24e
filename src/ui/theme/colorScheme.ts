import { Appearance } from 'react-native';

export type ColorScheme = 'light' | 'dark';

let deviceScheme: ColorScheme | undefined;

/** The device's own scheme. It is cached because `Appearance` returns our override once one is set. */
export function getDeviceColorScheme(): ColorScheme {
  return deviceScheme ?? (Appearance.getColorScheme() === 'dark' ? 'dark' : 'light');
}

/** Overrides the platform's colour scheme for the whole app. */
export function setColorScheme(scheme: ColorScheme): void {
  deviceScheme = getDeviceColorScheme();
  Appearance.setColorScheme(scheme);
}
