import { sleep } from '@/core/utils/timing';
import { type SettingsTheme, useSettingsStore } from './settingsStore';

// In a browser the page's own styles follow the theme too: they read it from the attribute "data-theme".

const BRIDGE_KEY = 'zuvori-pre-reload-data-theme';
const TIME_TO_WRITE = 120;

/** `window` also exists on Android; `document` does not. */
const hasPage = () => typeof document !== 'undefined';

export function showPageTheme(theme: SettingsTheme): void {
  if (hasPage()) document.documentElement.setAttribute('data-theme', resolveTheme(theme));
}

/** Restores the theme that the page had before it was reloaded, so that it does not flash. */
export function applyPreReloadThemeBridge(): void {
  if (!hasPage()) return;
  try {
    const theme = sessionStorage.getItem(BRIDGE_KEY);
    if (theme !== 'dark' && theme !== 'light') return;
    showPageTheme(theme);
    sessionStorage.removeItem(BRIDGE_KEY);
  } catch {
    // Storage is blocked: start with the default theme.
  }
}

export function setPreReloadDataThemeBridge(theme: string): void {
  if (!hasPage()) return;
  try {
    sessionStorage.setItem(BRIDGE_KEY, theme);
  } catch {
    // Storage is blocked: the theme may flash after the reload.
  }
}

/** Awaited before a page reloads itself: the settings are written and the theme survives. */
export async function prepareFullPageReloadPreserveUi(): Promise<void> {
  if (!hasPage()) return;
  const { settingsTheme, setSettingsTheme } = useSettingsStore.getState();
  setSettingsTheme(settingsTheme);
  setPreReloadDataThemeBridge(resolveTheme(settingsTheme));
  showPageTheme(settingsTheme);
  await sleep(TIME_TO_WRITE);
}

function resolveTheme(theme: SettingsTheme): 'dark' | 'light' {
  if (theme !== 'system') return theme;
  return window.matchMedia('(prefers-color-scheme: dark)').matches ? 'dark' : 'light';
}
