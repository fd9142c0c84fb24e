/*
 * Debounces the search of the package order screen by restarting one timer at each change of the
 * text. Keys at 0, 100 and 250 ms give a single copy, at 550 ms.
 */
import { useEffect } from 'react';
import { useOrderPackageStore } from './orderPackageStore';

const TYPING_PAUSE_MS = 300;

/** Copies the search text to the list's filter after a pause, without re-rendering the caller on each key. */
export function useDelayedSearch(): void {
  useEffect(() => {
    const { getState, subscribe } = useOrderPackageStore;
    let timer: ReturnType<typeof setTimeout> | undefined;
    const copy = () => {
      const { pkgSearchText, pkgDebouncedSearchText, pkgSetDebouncedSearchText } = getState();
      if (pkgSearchText !== pkgDebouncedSearchText) pkgSetDebouncedSearchText(pkgSearchText);
    };
    const schedule = () => {
      clearTimeout(timer);
      // During the initial loading there is no typing to wait for, so the text is copied at once.
      if (getState().pkgInitLoading) copy();
      else timer = setTimeout(copy, TYPING_PAUSE_MS);
    };
    schedule();
    const unsubscribe = subscribe((pkg, before) => {
      if (pkg.pkgSearchText !== before.pkgSearchText || pkg.pkgInitLoading !== before.pkgInitLoading)
        schedule();
    });
    // Without clearing the timer, a pending copy would still write to the store after the unmount.
    return () => {
      unsubscribe();
      clearTimeout(timer);
    };
  }, []);
}
