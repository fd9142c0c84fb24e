import { Appearance } from 'react-native';

export type ColorScheme = 'light' | 'dark';

let deviceScheme: ColorScheme | undefined;

/** What the device is set to. Once the application has chosen a scheme, the platform answers that choice. */
export function getDeviceColorScheme(): ColorScheme {
  return deviceScheme ?? (Appearance.getColorScheme() === 'dark' ? 'dark' : 'light');
}

/** From here on every view that asks the platform for its scheme is told this one. */
export function setColorScheme(scheme: ColorScheme): void {
  deviceScheme = getDeviceColorScheme();
  Appearance.setColorScheme(scheme);
}
