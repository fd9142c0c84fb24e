import { useSyncExternalStore } from 'react';

/** What is shown. It stands in the address, so a reload, a second window or a script meets the same picture. */
const START = {
  section: 'colors',
  scheme: 'light',
  /** The system's font size. */
  textSize: '1',
  /** The name of the dialog to open at once. */
  dialog: '',
  /** Leaves out the gallery's own frame. */
  bare: '',
  /** Puts a phone beside the page. */
  phone: '',
};
export type View = typeof START;

export const readView = (): View => ({
  ...START,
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
