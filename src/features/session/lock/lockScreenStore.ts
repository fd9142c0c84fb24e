import { registerHttpServiceStores } from '@/core/http/sessionSource';
import { useAuthCoreStore } from '@/core/session/auth/authCoreStore';
import type { AuthUser, LoginResponse } from '@/core/session/auth/authTypes';
import { useBTMStore } from '@/core/session/btmStore';
import { storageService } from '@/core/session/storageService';
import { createZopStore, type StoreSet } from '@/core/store/createZopStore';
import { fieldReset, fieldSetters } from '@/core/store/fieldSetters';
import { errorText } from '@/core/utils/errors';
import { loginWithPinCode, PIN_LENGTH, WrongPinError } from '@/data/session/lockScreenService';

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
  /** Since the last right one. */
  wrongPinCount: number;
  /** The time in milliseconds until which no PIN may be tried; 0 without a pause. */
  pinPauseEnd: number;
  /** ISO timestamps for the lock screen's clock. */
  currentTime: string;
  currentDate: string;
}

const NO_ATTEMPT: Pick<LockFields, 'isPinLoading' | 'pinValidationState' | 'errorMessage'> = {
  isPinLoading: false,
  pinValidationState: 'idle',
  errorMessage: null,
};
const UNLOCKED = {
  ...NO_ATTEMPT,
  isLocked: false,
  currentUser: null as AuthUser | null,
  pinInput: '',
};

const NO_WRONG_PIN = { wrongPinCount: 0, pinPauseEnd: 0 };
const TRIES_WITHOUT_PAUSE = 4;
const FIRST_PAUSE = 30_000;
export const LONGEST_PAUSE = 10 * 60_000;

/** A PIN has only 10,000 values, so each further wrong one makes the pause twice as long. */
function countWrongPin({ wrongPinCount }: LockFields): typeof NO_WRONG_PIN {
  const excess = wrongPinCount - TRIES_WITHOUT_PAUSE;
  const pause = excess < 0 ? 0 : Math.min(FIRST_PAUSE * 2 ** excess, LONGEST_PAUSE);
  return { wrongPinCount: wrongPinCount + 1, pinPauseEnd: pause && Date.now() + pause };
}

function timesNow() {
  const now = new Date();
  const text = now.toISOString();
  return { lastActivityTime: now.getTime(), currentTime: text, currentDate: text };
}

export const createLockScreenSlice = (set: StoreSet<LockFields>, get: () => LockFields) => ({
  ...UNLOCKED,
  ...timesNow(),
  lockTimeout: null as unknown,
  ...NO_WRONG_PIN,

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
      if (error instanceof WrongPinError) change('Refused', countWrongPin(get()));
      return fail('Error', errorText(error, 'PIN ile giris basarisiz'));
    }
    if (hasSessionEnded()) return null;
    useAuthCoreStore.getState().setAuthCredentials(login.user, login.token);
    change('Fulfilled', {
      ...NO_WRONG_PIN,
      isPinLoading: false,
      pinValidationState: 'success',
      isLocked: false,
      errorMessage: null,
      lastActivityTime: Date.now(),
    });
    return login;
  },
});

/**
 * Only the count of wrong PINs is persisted. After a restart the lock itself is restored from `requiresPin` of the
 * remembered login.
 */
export const useLockScreenStore = createZopStore('lockScreen', createLockScreenSlice, {
  excludedFields: [...Object.keys(UNLOCKED), ...Object.keys(timesNow()), 'lockTimeout'],
});
registerHttpServiceStores({ lockScreenStore: useLockScreenStore });

/** True while the lock screen or the sign-in form is shown. */
export const isTillLocked = (): boolean =>
  useLockScreenStore.getState().isLocked || !useAuthCoreStore.getState().authIsAuthenticated;
