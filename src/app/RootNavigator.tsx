import { useEffect } from 'react';
import { type AuthUser, useAuthCoreStore } from '../core/session/authCoreStore';
import { useBTMStore } from '../core/session/btmStore';
import { AuthStack } from '../session/signIn/AuthStack';
import { lateComponent } from './lateComponent';

/** Every start begins with the sign-in; the code of the rest is loaded while the user is busy there. */
const STACKS = {
  AuthStack,
  OnboardingStack: lateComponent(
    async () => (await import('../session/onboarding/OnboardingStack')).OnboardingStack,
  ),
  SetupStack: lateComponent(async () => (await import('../session/setup/SetupStack')).SetupStack),
  MainStack: lateComponent(async () => (await import('./WorkStack')).WorkStack),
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

/** Once the sign-in has been drawn. A stack that cannot be loaded now is tried again when it is wanted. */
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
