import { log } from '@/core/log/logService';
import type { AuthUser } from '@/core/session/auth/authTypes';
import { logout } from '@/core/session/auth/logout';
import { useBTMStore } from '@/core/session/btmStore';
import { loadPermissions } from '@/core/session/rights/loadPermissions';
import { PIN_LENGTH } from '@/data/session/lockScreenService';
import { useLockScreenStore } from './lockScreenStore';

const ERROR_DISPLAY_MS = 1500;
const lock = useLockScreenStore.getState;

export function lockApp(): void {
  lock().setLocked(true);
  lock().clearPinInput();
  log('Auth', 'info', 'Screen locked');
}

export function unlockApp(): void {
  lock().setLocked(false);
  resetAttempt();
  log('Auth', 'info', 'Screen unlocked');
}

export function setCurrentUser(user: AuthUser | null): void {
  lock().setCurrentUser(user);
  handleClearPin();
}

export function handleClearPin(): void {
  lock().clearPinInput();
  resetAttempt();
}

function resetAttempt(): void {
  lock().setPinValidationState('idle');
  lock().setErrorMessage(null);
}

export async function handleLogin(): Promise<void> {
  const { pinInput, loginWithPin, setErrorMessage } = lock();
  if (pinInput.length !== PIN_LENGTH) return setErrorMessage('PIN 4 haneli olmalidir');

  const login = await loginWithPin(pinInput);
  lock().clearPinInput();
  if (login) {
    log('Auth', 'info', 'PIN validated successfully, screen unlocked');
    await loadUserAccess(login.user);
  } else {
    log('Auth', 'warn', 'PIN validation failed');
    // Another attempt may be under way by then.
    setTimeout(() => lock().pinValidationState === 'error' && resetAttempt(), ERROR_DISPLAY_MS);
  }
}

/** Replaces the branches and permissions of the user who locked the till. */
async function loadUserAccess(user: AuthUser): Promise<void> {
  const { selectedBranch, setAuthorizedBranchIds } = useBTMStore.getState();
  if (user.branches?.length) setAuthorizedBranchIds(user.branches);
  await loadPermissions(user, selectedBranch?.id);
}

/** Ends the session before the lock, so that the screens behind the lock never render. */
export async function handleLogout(): Promise<void> {
  log('Auth', 'info', 'Logout from lock screen initiated');
  await logout();
  lock().resetLockScreen();
}
