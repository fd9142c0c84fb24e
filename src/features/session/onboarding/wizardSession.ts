import { useAuthCoreStore } from '@/core/session/auth/authCoreStore';
import { onLogout } from '@/core/session/sessionEvents';
import { useOnboardingStore } from './onboardingStore';

const wizard = useOnboardingStore.getState;

// Signing out discards the input; an expired session keeps it.
onLogout(() => wizard().setOnboardingOwnerId(null));

/** Resets the wizard, unless the same user has signed in again after the session expired. */
export function openWizard(): void {
  const userId = useAuthCoreStore.getState().authUser?.id ?? null;
  if (userId && userId === wizard().onboardingOwnerId) return;
  wizard().resetOnboardingWizard();
  wizard().setOnboardingOwnerId(userId);
}

export const hasSessionExpired = (): boolean =>
  wizard().onboardingOwnerId !== null && !useAuthCoreStore.getState().authIsAuthenticated;
