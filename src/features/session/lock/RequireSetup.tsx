import type { ReactNode } from 'react';
import { useAuthCoreStore } from '@/core/session/authCoreStore';
import { useBTMStore } from '@/core/session/btmStore';
import { LockScreen } from './LockScreen';
import { useLockScreenStore } from './lockScreenStore';

/**
 * Shows its children only to somebody who is signed in, at a terminal, and not locked out.
 * Locking takes them down with all their screens; unlocking starts them afresh.
 */
export function RequireSetup({ children }: { children: ReactNode }) {
  const isAuthenticated = useAuthCoreStore((auth) => auth.authIsAuthenticated);
  const hasPlace = useBTMStore((btm) => Boolean(btm.selectedBranch && btm.selectedTerminal));
  const isLocked = useLockScreenStore((lock) => lock.isLocked);
  if (!isAuthenticated || !hasPlace) return null;
  return isLocked ? <LockScreen /> : children;
}
