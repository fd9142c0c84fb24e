import { buildSettings } from '../config/buildSettings';
import { type SettingsTheme, useSettingsStore } from '../session/settingsStore';

const BRIDGE_KEY = 'zuvori-pre-reload-data-theme';
const TIME_TO_WRITE = 120;

/** `window` exists on the device too; a page does not. */
const hasPage = () => typeof document !== 'undefined';

const showTheme = (theme: string) => document.documentElement.setAttribute('data-theme', theme);

/** Takes over the theme that the page had before it was reloaded, so that it does not flash. */
export function applyPreReloadThemeBridge(): void {
  if (!hasPage()) return;
  try {
    const theme = sessionStorage.getItem(BRIDGE_KEY);
    if (theme !== 'dark' && theme !== 'light') return;
    showTheme(theme);
    sessionStorage.removeItem(BRIDGE_KEY);
  } catch {
    // A browser that forbids storage just starts with its own theme.
  }
}

export function setPreReloadDataThemeBridge(theme: string): void {
  if (!hasPage()) return;
  try {
    sessionStorage.setItem(BRIDGE_KEY, theme);
  } catch {
    // As above.
  }
}

/** Awaited before a page reloads itself: the settings are written and the theme survives. */
export async function prepareFullPageReloadPreserveUi(): Promise<void> {
  if (!hasPage()) return;
  const { settingsTheme, setSettingsTheme } = useSettingsStore.getState();
  setSettingsTheme(settingsTheme);
  const theme = resolveTheme(settingsTheme);
  setPreReloadDataThemeBridge(theme);
  showTheme(theme);
  await new Promise((resolve) => setTimeout(resolve, TIME_TO_WRITE));
}

function resolveTheme(theme: SettingsTheme): 'dark' | 'light' {
  if (theme !== 'system') return theme;
  return window.matchMedia('(prefers-color-scheme: dark)').matches ? 'dark' : 'light';
}

const [productionHost = ''] = buildSettings.productionWebHosts;
export const PROD_URL = productionHost && `https://${productionHost}`;

const DEVELOPMENT_HOSTS = ['localhost', '127.0.0.1'];

/** Sends users without beta access to the production page. For hosts to call on the beta page only. */
export function checkBetaUrlRedirection(isBeta: boolean | null | undefined): boolean {
  if (!hasPage() || isBeta === null || isBeta === undefined || isBeta) return false;
  if (DEVELOPMENT_HOSTS.includes(window.location.hostname) || !PROD_URL) return false;
  window.location.assign(PROD_URL);
  return true;
}

export const betaRedirectionService = { checkBetaUrlRedirection, PROD_URL };
