import type { AuthToken } from './httpTypes';

export interface SessionUser {
  id?: string;
  companyId?: string | null;
}

/** The stores register themselves because importing them here would create a cycle. */
interface RegisteredStores {
  authCoreStore: Readable<{
    authUser?: SessionUser | null;
    authToken: AuthToken | null;
    authBranchId: string | null;
    setAuthToken(token: AuthToken): void;
    setAuthBranchId(branchId: string): void;
    authLogout(): void;
  }>;
  btmStore: Readable<{ selectedBranch: { id: string } | null }>;
  lockScreenStore: Readable<{ isLocked: boolean; isPinLoading: boolean }>;
  uiStore: Readable<{
    uiStartLoading(message?: string): void;
    uiStopLoading(): void;
    uiForceStopLoading(): void;
  }>;
}

interface Readable<State> {
  getState(): State;
}

/** Session data for hosts without stores. */
export interface AuthProvider {
  getAccessToken(): string | null;
  getBranchId(): string | null;
  getRefreshToken(): string | null;
  getExpirationDate(): string | null;
  setAuthToken(token: AuthToken): void;
  onAuthFailure(): void;
}

const stores: Partial<RegisteredStores> = {};
let provider: AuthProvider | null = null;
let beforeSessionEnd: (() => void) | null = null;

export function registerHttpServiceStores(given: Partial<RegisteredStores>): void {
  Object.assign(stores, given);
}

export function setAuthProvider(given: AuthProvider): void {
  provider = given;
}

export function setOnAuthFailure(callback: () => void): void {
  beforeSessionEnd = callback;
}

function stateOf<Name extends keyof RegisteredStores>(
  name: Name,
): ReturnType<RegisteredStores[Name]['getState']> {
  const store = stores[name];
  if (!store) {
    throw new Error(`[httpService] ${name} henuz kayitli degil. registerHttpServiceStores() cagrilmali.`);
  }
  return store.getState() as ReturnType<RegisteredStores[Name]['getState']>;
}

/** The time of the last automatic sign-in, and whether the cloud has accepted a request since. */
export const sessionProof = { reopenedAt: 0, isGiven: true };

const storedToken = () => stateOf('authCoreStore').authToken;

export const sessionSource = {
  accessToken: () => (provider ? provider.getAccessToken() : storedToken()?.accessToken) || null,
  refreshToken: () => (provider ? provider.getRefreshToken() : storedToken()?.refreshToken) || null,
  expirationDate: () => (provider ? provider.getExpirationDate() : storedToken()?.expirationDate) || null,
  /** Null while signed out. An `AuthProvider` does not identify its user. */
  user(): SessionUser | null {
    if (!sessionSource.accessToken()) return null;
    return (provider ? null : stateOf('authCoreStore').authUser) ?? {};
  },
  branchId: () =>
    provider
      ? provider.getBranchId()
      : stateOf('btmStore').selectedBranch?.id || stateOf('authCoreStore').authBranchId,
  /** Lets the branch store set the session's branch without importing the auth store. */
  storeBranchId: (branchId: string) => stateOf('authCoreStore').setAuthBranchId(branchId),
  storeToken: (token: AuthToken) =>
    provider ? provider.setAuthToken(token) : stateOf('authCoreStore').setAuthToken(token),
  /** Keeps a locked session until a PIN is tried, which needs it. Does nothing after a sign-out. */
  end(): void {
    if (provider) {
      provider.onAuthFailure();
      return;
    }
    const { isLocked, isPinLoading } = stateOf('lockScreenStore');
    if (!storedToken() || (isLocked && !isPinLoading)) return;
    beforeSessionEnd?.();
    stateOf('authCoreStore').authLogout();
  },
  ui: () => stores.uiStore?.getState(),
};
