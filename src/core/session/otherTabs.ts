import type { PersistHandle } from '../store/persistState';
import { useAuthCoreStore } from './auth/authCoreStore';
import { stopAutoLogin } from './auth/logout';
import { onLogout } from './sessionEvents';
import { storageService } from './storageService';

type Command = 'lock' | 'signOut';

const keyOf = (command: Command) => `zuvori-last-${command}`;

/** What a command means for a tab without a session: the next automatic sign-in must not undo it. */
const WITHOUT_SESSION: Record<Command, () => Promise<void>> = {
  lock: storageService.markLoginRequiresPin,
  signOut: stopAutoLogin,
};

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
export function followOtherTabs(carryOut: Record<Command, () => unknown>): void {
  let commandsInProgress = 0;
  const follow = async (command: Command) => {
    commandsInProgress += 1;
    try {
      const { authIsAuthenticated } = useAuthCoreStore.getState();
      await (authIsAuthenticated ? carryOut : WITHOUT_SESSION)[command]();
    } finally {
      commandsInProgress -= 1;
    }
  };
  const catchUp = () =>
    inBrowser(() => {
      for (const command of ['lock', 'signOut'] as const) {
        const time = localStorage.getItem(keyOf(command));
        if (!time || time === sessionStorage.getItem(keyOf(command))) continue;
        sessionStorage.setItem(keyOf(command), time);
        void follow(command);
      }
    });
  inBrowser(() => {
    window.addEventListener('storage', catchUp);
    document.addEventListener('visibilitychange', catchUp);
  });
  catchUp();
  // An echo could end the session that another tab has started since.
  onLogout(() => commandsInProgress || tellOtherTabs('signOut'));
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
