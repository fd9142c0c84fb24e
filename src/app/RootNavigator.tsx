import { type AuthUser, useAuthCoreStore } from '../core/session/authCoreStore';
import { useBTMStore } from '../core/session/btmStore';
import { RequireSetup } from '../session/lock/RequireSetup';
import { OnboardingStack } from '../session/onboarding/OnboardingStack';
import { SetupStack } from '../session/setup/SetupStack';
import { AuthStack } from '../session/signIn/AuthStack';
import { MainStack } from './MainStack';

const STACKS = {
  AuthStack,
  OnboardingStack,
  SetupStack,
  MainStack: () => (
    <RequireSetup>
      <MainStack />
    </RequireSetup>
  ),
};

/** The one place where the session decides what the user sees. */
export function RootNavigator() {
  const isAuthenticated = useAuthCoreStore((auth) => auth.authIsAuthenticated);
  const user = useAuthCoreStore((auth) => auth.authUser);
  const branch = useBTMStore((btm) => btm.selectedBranch);
  const terminal = useBTMStore((btm) => btm.selectedTerminal);
  const Stack = STACKS[chooseStack({ isAuthenticated, user, branch, terminal })];
  return <Stack />;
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
