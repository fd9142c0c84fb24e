import type { PersistHandle } from '../store/persistState';
import { useAuthCoreStore } from './auth/authCoreStore';
import { stopAutoLogin } from './auth/logout';
import { onLogout } from './sessionEvents';
import { finishWork } from './unfinishedWork';

type Command = 'lock' | 'signOut';

const keyOf = (command: Command) => `zuvori-last-${command}`;

/** Stored, so that a tab that is closed or asleep carries the command out when it comes back. */
export const tellOtherTabs = (command: Command): void =>
  inBrowser(() => {
    const time = String(Date.now());
    localStorage.setItem(keyOf(command), time);
    sessionStorage.setItem(keyOf(command), time);
  });

/**
 * Called once at start-up. The tabs of a browser are one till: who locks it or signs out does so in all of them.
 * Does nothing on a device.
 */
export function followOtherTabs(lockThisTab: () => void): void {
  const hasSession = () => useAuthCoreStore.getState().authIsAuthenticated;
  const carryOut = async (command: Command) => {
    // Also without a session: the next automatic sign-in must not undo the command.
    lockThisTab();
    if (command === 'lock') return;
    await stopAutoLogin();
    await finishWork();
    // A sign-out here would clear the branch and terminal that another tab may have chosen since.
    if (hasSession()) window.location.reload();
  };
  const catchUp = () =>
    inBrowser(() => {
      for (const command of ['lock', 'signOut'] as const) {
        const time = localStorage.getItem(keyOf(command));
        if (!time || time === sessionStorage.getItem(keyOf(command))) continue;
        sessionStorage.setItem(keyOf(command), time);
        void carryOut(command);
      }
    });
  inBrowser(() => {
    window.addEventListener('storage', catchUp);
    document.addEventListener('visibilitychange', catchUp);
  });
  catchUp();
  onLogout(() => tellOtherTabs('signOut'));
}

const UNSENT_LINES = 'zuvori-unsent-lines';

/** Lets the other tabs know of this tab's unsent lines, until the returned function is called or the tab is closed. */
export function noteUnsentLines(): () => void {
  let end = () => {};
  const ended = new Promise<void>((resolve) => {
    end = resolve;
  });
  void navigator.locks?.request(UNSENT_LINES, { mode: 'shared' }, () => ended);
  return end;
}

export async function hasTabWithUnsentLines(): Promise<boolean> {
  const { held } = (await navigator.locks?.query()) ?? {};
  return held?.some(({ name }) => name === UNSENT_LINES) ?? false;
}

/** Keeps the store's persisted fields equal in all tabs. Does nothing on a device. */
export const shareWithOtherTabs = ({ persist }: { persist: PersistHandle }): void =>
  inBrowser(() =>
    window.addEventListener('storage', ({ key }) => {
      if (key === persist.key) void persist.reload();
    }),
  );

function inBrowser(run: () => void): void {
  if (typeof document === 'undefined') return;
  try {
    run();
  } catch {
    // Storage is blocked: each tab is on its own.
  }
}
