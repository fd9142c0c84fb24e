import { onBranchChanged, onSessionEnded } from '@/core/session/sessionEvents';

/** Forms and selections hold ids of one branch, so they must not outlive it or the session. */
export function resetWithSession(reset: () => void): void {
  onSessionEnded(reset);
  onBranchChanged(reset);
}
