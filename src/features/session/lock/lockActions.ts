import { log } from '@/core/log/logService';
import type { AuthUser } from '@/core/session/authTypes';
import { useBTMStore } from '@/core/session/btmStore';
import { loadPermissions } from '@/core/session/loadPermissions';
import { logout } from '@/core/session/logout';
import { PIN_LENGTH } from './lockScreenService';
import { useLockScreenStore } from './lockScreenStore';

const FAILURE_SHOWN_FOR = 1500;
const lock = useLockScreenStore.getState;

export function lockApp(): void {
  lock().setLocked(true);
  lock().clearPinInput();
  log('Auth', 'info', 'Screen locked');
}

export function unlockApp(): void {
  lock().setLocked(false);
  startOver();
  log('Auth', 'info', 'Screen unlocked');
}

export function setCurrentUser(user: AuthUser | null): void {
  lock().setCurrentUser(user);
  handleClearPin();
}

export function handleClearPin(): void {
  lock().clearPinInput();
  startOver();
}

function startOver(): void {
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
    await admit(login.user);
  } else {
    log('Auth', 'warn', 'PIN validation failed');
    // Another attempt may be under way by then.
    setTimeout(() => lock().pinValidationState === 'error' && startOver(), FAILURE_SHOWN_FOR);
  }
}

/** Whoever unlocks works with his own branches and rights, not with those of the user who locked. */
async function admit(user: AuthUser): Promise<void> {
  const { selectedBranch, setAuthorizedBranchIds } = useBTMStore.getState();
  if (user.branches?.length) setAuthorizedBranchIds(user.branches);
  await loadPermissions(user, selectedBranch?.id);
}

/** The lock outlasts the session, so that nothing behind it shows on the way out. */
export async function handleLogout(): Promise<void> {
  log('Auth', 'info', 'Logout from lock screen initiated');
  await logout();
  lock().resetLockScreen();
}
