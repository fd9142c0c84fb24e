import { Appearance } from 'react-native';

export type ColorScheme = 'light' | 'dark';
type Listener = (preferences: { colorScheme: ColorScheme }) => void;

const device = window.matchMedia('(prefers-color-scheme: dark)');
const listeners = new Set<Listener>();
let chosen: ColorScheme | undefined;

export const getDeviceColorScheme = (): ColorScheme => (device.matches ? 'dark' : 'light');

export function setColorScheme(scheme: ColorScheme): void {
  chosen = scheme;
  // Also the browser's own parts, such as scroll bars.
  document.documentElement.style.colorScheme = scheme;
  for (const listener of [...listeners]) listener({ colorScheme: scheme });
}

// The browser's `Appearance` has no override. This adds one, so it reports the user's choice as on Android.
Object.assign(Appearance, {
  setColorScheme,
  getColorScheme: () => chosen ?? getDeviceColorScheme(),
  addChangeListener: (listener: Listener) => {
    listeners.add(listener);
    return { remove: () => void listeners.delete(listener) };
  },
});

device.addEventListener('change', () => {
  if (!chosen) for (const listener of [...listeners]) listener({ colorScheme: getDeviceColorScheme() });
});
