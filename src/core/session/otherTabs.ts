import type { PersistHandle } from '../store/persistState';
import { useAuthCoreStore } from './auth/authCoreStore';
import { onLogout } from './sessionEvents';

type Command = 'lock' | 'signOut';

let channel: BroadcastChannel | undefined;

export const tellOtherTabs = (command: Command): void => channel?.postMessage(command);

/**
 * Called once at start-up. The tabs of a browser are one till: who locks it or signs out does so in all of them.
 * Does nothing on a device. Returns a function that stops it.
 */
export function followOtherTabs(carryOut: Record<Command, () => unknown>): () => void {
  if (typeof BroadcastChannel === 'undefined') return () => {};
  const opened = new BroadcastChannel('zuvori-session');
  channel = opened;
  let isFollowing = false;
  opened.onmessage = async ({ data }: MessageEvent<Command>) => {
    if (!useAuthCoreStore.getState().authIsAuthenticated) return;
    isFollowing = true;
    try {
      await carryOut[data]?.();
    } finally {
      isFollowing = false;
    }
  };
  // The browser may have suspended this tab: an echo could end the session that another tab has started since.
  onLogout(() => isFollowing || tellOtherTabs('signOut'));
  return () => opened.close();
}

/** Keeps the store's persisted fields equal in all tabs. Does nothing on a device. */
export function shareWithOtherTabs({ persist }: { persist: PersistHandle }): void {
  if (typeof document === 'undefined') return;
  window.addEventListener('storage', ({ key }) => {
    if (key === persist.key) void persist.reload();
  });
}
