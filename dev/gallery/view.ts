import { useSyncExternalStore } from 'react';

/** The view state is kept in the URL, so it survives a reload and can be linked to. */
const DEFAULTS = {
  section: 'colors',
  scheme: 'light',
  /** The system's font size. */
  textSize: '1',
  /** The name of the dialog to open on load. */
  dialog: '',
  /** Hides the gallery's navigation and controls. */
  bare: '',
  /** Adds a phone-width preview beside the page. */
  phone: '',
};
export type View = typeof DEFAULTS;

export const readView = (): View => ({
  ...DEFAULTS,
  ...Object.fromEntries(new URLSearchParams(window.location.hash.slice(1))),
});

export const addressOf = (change: Partial<View>): string => {
  const changed = Object.entries({ ...readView(), ...change }).filter(([, value]) => value);
  return `#${new URLSearchParams(changed)}`;
};

export const show = (change: Partial<View>): void => {
  window.location.hash = addressOf(change);
};

export function useView(): View {
  useSyncExternalStore(listen, () => window.location.hash);
  return readView();
}

const listen = (listener: () => void) => {
  window.addEventListener('hashchange', listener);
  return () => window.removeEventListener('hashchange', listener);
};
