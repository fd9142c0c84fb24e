/*
 * Holds the signed-in user, the tokens, the role permissions and the state of account
 * verification, with the actions that change them. Most server actions go through requestAction,
 * which receives the request, a step that reads the answer and the fields to store; the demo
 * sign-in and the verifications set their pending and final states themselves. Failures end up in
 * the state and as null or false, so screens need not catch them. Part of the state is persisted,
 * without tokens or the signed-in flag, so a restart can find a user without a session.
 */
import { apiConfigService } from '@/core/config/apiConfigService';
import { buildSettings } from '@/core/config/buildSettings';
import { isSandboxMode } from '@/core/http/demoMode';
import { httpService } from '@/core/http/httpService';
import type { AuthToken } from '@/core/http/httpTypes';
import { requestAction } from '@/core/http/requestAction';
import { registerHttpServiceStores } from '@/core/http/sessionSource';
import { log } from '@/core/log/logService';
import { createZopStore, type StoreSet } from '@/core/store/createZopStore';
import { fieldReset, fieldSetters } from '@/core/store/fieldSetters';
import { registerCriticalStore } from '@/core/store/hydration';
import type { RoleAction } from '../rights/roleAccessService';
import { preVerifyAccount, verifyAccount } from './accountVerificationService';
import type { AuthUser, Credentials, LoginResponse, Registration } from './authTypes';
import {
  clearUnauthorizedBranch,
  endDemo,
  leaveDemo,
  postToCredentials,
  requireSession,
  sendLogin,
  startDemo,
} from './signIn';

interface AuthCoreFields {
  authUser: AuthUser | null;
  /** Held in memory only: every sign-in obtains a new pair. */
  authToken: AuthToken | null;
  /**
   * Not persisted: after a restart it is false even if authUser is still filled, so test this flag
   * and not the user.
   */
  authIsAuthenticated: boolean;
  authLoading: boolean;
  authError: string | null;
  authRememberMe: boolean;
  authBranchId: string | null;
  authIsBeta: boolean;
  authCurrentRoleId: string | null;
  authRoleActions: RoleAction[];
  /**
   * Derived from authRoleActions. Change both through setAuthRoleActions, or they no longer agree.
   */
  authUserPermissions: Record<string, boolean>;
  authIsVerifying: boolean;
  authVerificationResult: 'success' | 'error' | null;
  authVerifiedCompanyId: string | null;
}

/**
 * Leaves out authBranchId: authLogout clears that separately, while a failed token refresh keeps
 * it.
 */
const SIGNED_OUT: Pick<AuthCoreFields, 'authUser' | 'authToken' | 'authIsAuthenticated' | 'authIsBeta'> = {
  authUser: null,
  authToken: null,
  authIsAuthenticated: false,
  authIsBeta: false,
};
const NO_PERMISSIONS: Pick<AuthCoreFields, 'authCurrentRoleId' | 'authRoleActions' | 'authUserPermissions'> =
  {
    authCurrentRoleId: null,
    authRoleActions: [],
    authUserPermissions: {},
  };
const NO_VERIFICATION: Pick<
  AuthCoreFields,
  'authIsVerifying' | 'authVerificationResult' | 'authVerifiedCompanyId'
> = {
  authIsVerifying: false,
  authVerificationResult: null,
  authVerifiedCompanyId: null,
};

/**
 * Shared by the password, PIN and demo sign-ins, so that each sets the same fields. A user without
 * a branch gets null, which replaces the branch of the previous user.
 */
const signedIn = ({ user, token }: LoginResponse) => ({
  authUser: user,
  authToken: token,
  authIsAuthenticated: true,
  authBranchId: user.branchId ?? null,
  authIsBeta: user.isBeta ?? false,
});

/**
 * Names the fields that requestAction uses for progress and for the error text.
 */
const REQUEST = { loading: 'authLoading', error: 'authError' } as const;

export const createAuthCoreSlice = (set: StoreSet<AuthCoreFields>) => ({
  ...SIGNED_OUT,
  ...NO_PERMISSIONS,
  ...NO_VERIFICATION,
  authLoading: false,
  authError: null as string | null,
  authRememberMe: true,
  authBranchId: null as string | null,

  /** Used by the PIN sign-in and at the end of onboarding. */
  setAuthCredentials: (user: AuthUser, token: AuthToken) =>
    set(signedIn({ user, token }), false, 'authCore/setCredentials'),
  authLogout: () => {
    log('Auth', 'info', 'Çıkış yapıldı');
    // Checked first to avoid loading the demo code in a real session.
    if (isSandboxMode()) void endDemo();
    // Does not wait for endDemo, so the state is already signed out when authLogout returns.
    set({ ...SIGNED_OUT, authError: null, authBranchId: null }, false, 'authCore/logout');
  },
  clearAuthError: fieldReset(set, 'authCore/clearError', { authError: null }),
  ...fieldSetters(set, 'authCore', {
    setAuthRememberMe: ['authRememberMe', 'setRememberMe'],
    setAuthBranchId: ['authBranchId', 'setBranchId'],
    setAuthLoading: ['authLoading', 'setLoading'],
    setAuthToken: ['authToken', 'setToken'],
    setAuthCurrentRoleId: ['authCurrentRoleId', 'setCurrentRoleId'],
    setAuthIsBeta: ['authIsBeta', 'setIsBeta'],
  }),
  // Only a status of exactly true grants an action: statuses true for "a" and undefined for "b"
  // give { a: true, b: false }. If an action name occurs twice, the last entry wins.
  setAuthRoleActions: (actions: RoleAction[]) =>
    set(
      {
        authRoleActions: actions,
        authUserPermissions: Object.fromEntries(
          actions.map(({ actionName, status }) => [actionName, status === true]),
        ),
      },
      false,
      'authCore/setRoleActions',
    ),
  clearAuthUserPermissions: fieldReset(set, 'authCore/clearUserPermissions', NO_PERMISSIONS),
  clearAuthVerificationResult: fieldReset(set, 'authCore/clearVerificationResult', {
    ...NO_VERIFICATION,
    authError: null,
  }),

  // Resolves to null on failure, with the reason in authError. The demo credential counts only
  // when it is entered as both username and password; anything else goes to sendLogin.
  authLogin: async ({ username, password }: Credentials): Promise<LoginResponse | null> => {
    const { demoCredential } = buildSettings;
    if (username === demoCredential && password === demoCredential) return loginToDemo(set);
    return requestAction(set, {
      ...REQUEST,
      label: 'authCore/login',
      send: () => sendLogin({ username, password }),
      refused: 'Giriş başarısız',
      // Awaited before signedIn is stored, so screens never see the new user as signed in together
      // with a branch that user may not open.
      read: async (login) => {
        await clearUnauthorizedBranch(login.user);
        return login;
      },
      store: signedIn,
    });
  },
  authRegister: async (registration: Registration): Promise<boolean> => {
    const registered = await requestAction(set, {
      ...REQUEST,
      label: 'authCore/register',
      // In demo mode the request would not reach the cloud, so an abandoned demo has to be left
      // before posting.
      send: async () => {
        await leaveDemo();
        return httpService.post(`${apiConfigService.credentials}users/preregistration`, registration, {
          skipAuth: true,
        });
      },
      refused: 'Kayıt başarısız',
      // The content of the answer is ignored; a successful request is enough.
      read: () => true,
    });
    // A failed request yields null, which callers see as false.
    return registered ?? false;
  },
  authForgotPassword: async ({ email }: { email: string }): Promise<boolean> => {
    const requested = await requestAction(set, {
      ...REQUEST,
      label: 'authCore/forgotPassword',
      send: () => postToCredentials('users/forgot-password', { email }),
      refused: 'İşlem başarısız',
      read: () => true,
    });
    return requested ?? false;
  },
  /** Not used by the HTTP client, which has its own refresh. A failure ends the session. */
  authRefreshToken: (refreshToken: string) =>
    requestAction(set, {
      loading: 'authLoading',
      label: 'authCore/refreshToken',
      // The body is the bare token string, not an object with a member for it.
      send: () => postToCredentials<LoginResponse>('refresh-token', refreshToken),
      refused: '',
      read: requireSession,
      // Unlike signedIn, this leaves authBranchId alone, so renewing the token does not move the
      // user back to the account's own branch.
      store: ({ user, token }) => ({ authToken: token, authUser: user, authIsBeta: user.isBeta ?? false }),
      failed: () => SIGNED_OUT,
    }),

  authVerifyAccount: async (record: object): Promise<boolean> => {
    const response = await verify(set, 'authCore/verifyAccount', () => verifyAccount(record));
    // Success is judged by the response object, since its data may be missing even when the
    // account was verified.
    return response !== null;
  },
  authPreVerifyAccount: async (record: object): Promise<{ companyId?: string } | null> => {
    const response = await verify(
      set,
      'authCore/preVerifyAccount',
      () => preVerifyAccount(record),
      ({ data }) => ({ authVerifiedCompanyId: data ?? null }),
    );
    // Null means that the verification failed. After a success without an id, companyId is
    // undefined here and null in the store.
    return response && { companyId: response.data };
  },
});

/**
 * Sets the same loading and error fields as a real sign-in, so the login screen needs no special
 * case for the demo.
 */
async function loginToDemo(set: StoreSet<AuthCoreFields>): Promise<LoginResponse | null> {
  set({ authLoading: true, authError: null }, false, 'authCore/loginPending');
  try {
    const login = await startDemo();
    // authIsBeta comes after the spread so that it overrides whatever the demo user carries.
    set({ ...signedIn(login), authIsBeta: false, authLoading: false }, false, 'authCore/loginFulfilledDemo');
    log('Auth', 'info', 'Demo (sandbox) oturumu baslatildi');
    return login;
  } catch (error) {
    const authError = (error as Error).message || 'Demo oturum baslatilamadi';
    set({ authLoading: false, authError }, false, 'authCore/loginDemoError');
    return null;
  }
}

/** `send` throws errors whose message is shown to the user. */
async function verify<Body>(
  set: StoreSet<AuthCoreFields>,
  label: string,
  send: () => Promise<Body>,
  store?: (response: Body) => Partial<AuthCoreFields>,
): Promise<Body | null> {
  // Clears the previous result first, so that a second attempt does not show the outcome of the
  // first while it runs.
  set({ authIsVerifying: true, authVerificationResult: null, authError: null }, false, `${label}Pending`);
  try {
    const response = await send();
    // Without a store function the spread adds nothing. With one, its fields arrive in the same
    // update as the success, so no listener sees the result without the company id.
    set(
      { authIsVerifying: false, authVerificationResult: 'success', ...store?.(response) },
      false,
      `${label}Fulfilled`,
    );
    return response;
  } catch (error) {
    set(
      { authIsVerifying: false, authVerificationResult: 'error', authError: (error as Error).message },
      false,
      `${label}Rejected`,
    );
    return null;
  }
}

/** The signed-in user, the tokens, and the sign-in and sign-out actions. */
export const useAuthCoreStore = createZopStore('authCore', createAuthCoreSlice, {
  excludedFields: [
    'authToken',
    'authIsAuthenticated',
    'authLoading',
    'authError',
    'authIsVerifying',
    'authVerificationResult',
    'authVerifiedCompanyId',
  ],
  // The cloud may send them with the user.
  excludedMembers: ['password', 'pinCode'],
  storedShapes: { authUser: { id: '' }, authBranchId: '', authCurrentRoleId: '', authRoleActions: [{}] },
});
registerCriticalStore(useAuthCoreStore.persist, 'AuthCore');
// The HTTP layer is handed the store here because this module already imports that layer; an
// import in the other direction would form a cycle.
registerHttpServiceStores({ authCoreStore: useAuthCoreStore });
