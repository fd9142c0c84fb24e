import { type ComponentType, useEffect } from 'react';
import { useAuthCoreStore } from '@/core/session/auth/authCoreStore';
import type { AuthUser } from '@/core/session/auth/authTypes';
import { useBTMStore } from '@/core/session/btmStore';
import { AuthStack } from '@/features/session/signIn/AuthStack';
import { lateComponent } from '@/ui/layout/lateComponent';
import { ScreenBoundary } from '@/ui/layout/ScreenBoundary';
import { loadDeferredStores } from '../startup/startup';

/** Every start begins with the sign-in, so only its code is loaded at once. */
const STACKS = {
  AuthStack,
  OnboardingStack: signedInStack(
    async () => (await import('@/features/session/onboarding/OnboardingStack')).OnboardingStack,
  ),
  SetupStack: signedInStack(async () => (await import('@/features/session/setup/SetupStack')).SetupStack),
  MainStack: signedInStack(async () => (await import('./MainStack')).MainStack),
};

function signedInStack(load: () => Promise<ComponentType>) {
  return lateComponent(async () => {
    const [Stack, { SignedInRoot }] = await Promise.all([
      load(),
      import('./SignedInRoot'),
      loadDeferredStores(),
    ]);
    return () => (
      <SignedInRoot>
        <Stack />
      </SignedInRoot>
    );
  });
}

/** Shows the stack that fits the session. */
export function RootNavigator() {
  const isAuthenticated = useAuthCoreStore((auth) => auth.authIsAuthenticated);
  const user = useAuthCoreStore((auth) => auth.authUser);
  const branch = useBTMStore((btm) => btm.selectedBranch);
  const terminal = useBTMStore((btm) => btm.selectedTerminal);
  const name = chooseStack({ isAuthenticated, user, branch, terminal });
  const Stack = STACKS[name];
  useEffect(preloadStacks, []);
  // Screens have their own boundaries; this one catches errors in the navigators around them.
  return (
    <ScreenBoundary key={name} name={name}>
      <Stack />
    </ScreenBoundary>
  );
}

/** Loads the next stacks while the user signs in. A failed load is retried when the stack is shown. */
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
