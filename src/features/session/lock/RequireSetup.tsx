import type { ReactNode } from 'react';
import { useAuthCoreStore } from '@/core/session/auth/authCoreStore';
import { useBTMStore } from '@/core/session/btmStore';
import { ScreenBoundary } from '@/ui/layout/ScreenBoundary';
import { LockScreen } from './LockScreen';
import { useLockScreenStore } from './lockScreenStore';

/**
 * Renders its children only in an unlocked session with a branch and a terminal.
 * Locking unmounts them, so their screen state is lost.
 */
export function RequireSetup({ children }: { children: ReactNode }) {
  const isAuthenticated = useAuthCoreStore((auth) => auth.authIsAuthenticated);
  const hasPlace = useBTMStore((btm) => Boolean(btm.selectedBranch && btm.selectedTerminal));
  const isLocked = useLockScreenStore((lock) => lock.isLocked);
  if (!isAuthenticated || !hasPlace) return null;
  return isLocked ? (
    <ScreenBoundary name="Lock">
      <LockScreen />
    </ScreenBoundary>
  ) : (
    children
  );
}
