import { useEffect } from 'react';
import { useAuthCoreStore } from '@/core/session/authCoreStore';
import type { AuthUser } from '@/core/session/authTypes';
import { useBTMStore } from '@/core/session/btmStore';
import { AuthStack } from '@/features/session/signIn/AuthStack';
import { lateComponent } from './lateComponent';

/** Every start begins with the sign-in, so only its code is loaded at once. */
const STACKS = {
  AuthStack,
  OnboardingStack: lateComponent(
    async () => (await import('@/features/session/onboarding/OnboardingStack')).OnboardingStack,
  ),
  SetupStack: lateComponent(async () => (await import('@/features/session/setup/SetupStack')).SetupStack),
  MainStack: lateComponent(async () => (await import('./MainStack')).MainStack),
};

/** The one place where the session decides what the user sees. */
export function RootNavigator() {
  const isAuthenticated = useAuthCoreStore((auth) => auth.authIsAuthenticated);
  const user = useAuthCoreStore((auth) => auth.authUser);
  const branch = useBTMStore((btm) => btm.selectedBranch);
  const terminal = useBTMStore((btm) => btm.selectedTerminal);
  const Stack = STACKS[chooseStack({ isAuthenticated, user, branch, terminal })];
  useEffect(preloadStacks, []);
  return <Stack />;
}

/** Loads what most users need next while they sign in. What cannot be loaded now is tried again when it is wanted. */
function preloadStacks() {
  const timer = setTimeout(async () => {
    for (const { preload } of [STACKS.MainStack, STACKS.SetupStack]) await preload().catch(() => undefined);
  }, 500);
  return () => clearTimeout(timer);
}

interface Session {
  isAuthenticated: boolean;
  user: AuthUser | null;
  branch: object | null;
  terminal: object | null;
}

export function chooseStack({ isAuthenticated, user, branch, terminal }: Session): keyof typeof STACKS {
  if (!isAuthenticated) return 'AuthStack';
  if (!user?.isOnboarded) return 'OnboardingStack';
  if (!branch || !terminal) return 'SetupStack';
  return 'MainStack';
}
