import { registerHttpServiceStores } from '@/core/http/sessionSource';
import { useAuthCoreStore } from '@/core/session/auth/authCoreStore';
import type { AuthUser, LoginResponse } from '@/core/session/auth/authTypes';
import { useBTMStore } from '@/core/session/btmStore';
import { storageService } from '@/core/session/storageService';
import { createZopStore, type StoreSet } from '@/core/store/createZopStore';
import { fieldReset, fieldSetters } from '@/core/store/fieldSetters';
import { errorText } from '@/core/utils/errors';
import { loginWithPinCode, PIN_LENGTH } from '@/data/session/lockScreenService';

export type PinValidationState = 'idle' | 'validating' | 'success' | 'error';

interface LockFields {
  isLocked: boolean;
  isPinLoading: boolean;
  currentUser: AuthUser | null;
  pinValidationState: PinValidationState;
  errorMessage: string | null;
  lockTimeout: unknown;
  lastActivityTime: number;
  pinInput: string;
  /** ISO timestamps for the lock screen's clock. */
  currentTime: string;
  currentDate: string;
}

const NO_ATTEMPT: Pick<LockFields, 'pinValidationState' | 'errorMessage'> = {
  pinValidationState: 'idle',
  errorMessage: null,
};
const UNLOCKED = {
  ...NO_ATTEMPT,
  isLocked: false,
  isPinLoading: false,
  currentUser: null as AuthUser | null,
  pinInput: '',
};

function timesNow() {
  const now = new Date();
  const text = now.toISOString();
  return { lastActivityTime: now.getTime(), currentTime: text, currentDate: text };
}

export const createLockScreenSlice = (set: StoreSet<LockFields>) => ({
  ...UNLOCKED,
  ...timesNow(),
  lockTimeout: null as unknown,

  ...fieldSetters(set, 'lockScreen', {
    setCurrentUser: 'currentUser',
    setPinLoading: 'isPinLoading',
    setPinValidationState: 'pinValidationState',
    setErrorMessage: 'errorMessage',
    setLockTimeout: 'lockTimeout',
    setLockScreenCurrentTime: ['currentTime', 'setLockScreenCurrentTime'],
    setLockScreenCurrentDate: ['currentDate', 'setLockScreenCurrentDate'],
  }),
  setLocked: (isLocked: boolean) => {
    set({ isLocked, ...(isLocked ? NO_ATTEMPT : {}) }, false, 'lockScreen/setLocked');
    // A PIN sign-in leaves the mark in place; only a typed password removes it.
    if (isLocked) void storageService.markLoginRequiresPin();
  },
  updateLastActivity: () => set({ lastActivityTime: Date.now() }, false, 'lockScreen/updateLastActivity'),

  appendPinDigit: (key: string) =>
    set(
      (lock) => {
        if (/^[0-9]$/.test(key) && lock.pinInput.length < PIN_LENGTH) lock.pinInput += key;
      },
      false,
      'lockScreen/appendPinDigit',
    ),
  backspacePinInput: () =>
    set(
      (lock) => {
        lock.pinInput = lock.pinInput.slice(0, -1);
      },
      false,
      'lockScreen/backspacePinInput',
    ),
  clearPinInput: fieldReset(set, 'lockScreen/clearPinInput', { pinInput: '' }),
  resetLockScreen: () => set({ ...UNLOCKED, ...timesNow() }, false, 'lockScreen/resetLockScreen'),

  /** Signs in the PIN's owner and unlocks. Never throws; on failure it returns null and the till stays locked. */
  loginWithPin: async (pin: string): Promise<LoginResponse | null> => {
    const change = (phase: string, fields: Partial<LockFields>) =>
      set(fields, false, `lockScreen/loginWithPin${phase}`);
    const fail = (phase: string, errorMessage: string) => {
      change(phase, { isPinLoading: false, pinValidationState: 'error', errorMessage });
      return null;
    };
    change('Pending', { isPinLoading: true, pinValidationState: 'validating', errorMessage: null });

    const { authUser, authBranchId } = useAuthCoreStore.getState();
    const branchId = useBTMStore.getState().selectedBranch?.id || authBranchId;
    if (!branchId) return fail('Rejected', 'Şube bilgisi bulunamadı.');
    // A response that arrives after a sign-out must not start a new session.
    const hasSessionEnded = () => useAuthCoreStore.getState().authUser !== authUser;

    let login: LoginResponse;
    try {
      login = (await loginWithPinCode(branchId, pin)).data;
    } catch (error) {
      if (hasSessionEnded()) return null;
      return fail('Error', errorText(error, 'PIN ile giris basarisiz'));
    }
    if (hasSessionEnded()) return null;
    useAuthCoreStore.getState().setAuthCredentials(login.user, login.token);
    change('Fulfilled', {
      isPinLoading: false,
      pinValidationState: 'success',
      isLocked: false,
      errorMessage: null,
      lastActivityTime: Date.now(),
    });
    return login;
  },
});

/** Not persisted: after a restart the lock is restored from `requiresPin` of the remembered login. */
export const useLockScreenStore = createZopStore('lockScreen', createLockScreenSlice, {
  excludedFields: [...Object.keys(UNLOCKED), ...Object.keys(timesNow()), 'lockTimeout'],
});
registerHttpServiceStores({ lockScreenStore: useLockScreenStore });
