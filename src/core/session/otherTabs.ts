import { useAuthCoreStore } from './auth/authCoreStore';
import { onLogout } from './sessionEvents';

type Command = 'lock' | 'signOut';

let channel: BroadcastChannel | undefined;

export const tellOtherTabs = (command: Command): void => channel?.postMessage(command);

/**
 * Called once at start-up. The tabs of a browser are one till: who locks it or signs out does so in all of them.
 * Does nothing on a device. Returns a function that stops it.
 */
export function followOtherTabs(carryOut: Record<Command, () => void>): () => void {
  if (typeof BroadcastChannel === 'undefined') return () => {};
  const opened = new BroadcastChannel('zuvori-session');
  channel = opened;
  opened.onmessage = ({ data }: MessageEvent<Command>) => {
    if (useAuthCoreStore.getState().authIsAuthenticated) carryOut[data]?.();
  };
  onLogout(() => tellOtherTabs('signOut'));
  return () => opened.close();
}
