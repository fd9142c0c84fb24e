import { useAuthCoreStore } from '@/core/session/authCoreStore';
import { onLogout } from '@/core/session/sessionEvents';
import { useOnboardingStore } from './onboardingStore';

/** Whose answers the wizard holds. Signing out gives them up; a session that merely ran out does not. */
let ownerId: string | null = null;
onLogout(() => {
  ownerId = null;
});

/** Starts afresh, except for a user who had to sign in again in the middle. */
export function openWizard(): void {
  const userId = useAuthCoreStore.getState().authUser?.id ?? null;
  if (userId && userId === ownerId) return;
  ownerId = userId;
  useOnboardingStore.getState().resetOnboardingWizard();
}

export const hasSessionRunOut = (): boolean =>
  ownerId !== null && !useAuthCoreStore.getState().authIsAuthenticated;
