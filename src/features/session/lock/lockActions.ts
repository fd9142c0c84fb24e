import { log } from '@/core/log/logService';
import type { AuthUser } from '@/core/session/auth/authTypes';
import { logout } from '@/core/session/auth/logout';
import { useBTMStore } from '@/core/session/btmStore';
import { tellOtherTabs } from '@/core/session/otherTabs';
import { ensurePermissions } from '@/core/session/rights/loadPermissions';
import { PIN_LENGTH } from '@/data/session/lockScreenService';
import { LONGEST_PAUSE, useLockScreenStore } from './lockScreenStore';

const SECOND = 1000;
const ERROR_DISPLAY_MS = 1500;
const lock = useLockScreenStore.getState;

export function lockApp(): void {
  lockThisTab();
  tellOtherTabs('lock');
}

export function lockThisTab(): void {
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

/** Leaves the pause after a wrong PIN as it is. */
export function handleClearPin(): void {
  lock().clearPinInput();
  if (lock().pinValidationState !== 'error') resetAttempt();
}

function resetAttempt(): void {
  lock().setPinValidationState('idle');
  lock().setErrorMessage(null);
}

export async function handleLogin(): Promise<void> {
  const { pinInput, pinValidationState, pinPauseEnd, loginWithPin, setErrorMessage } = lock();
  if (pinPauseEnd > Date.now()) return resumePinPause();
  // Not during the short pause after a wrong PIN either.
  if (pinValidationState !== 'idle') return;
  if (pinInput.length !== PIN_LENGTH) return setErrorMessage('PIN 4 haneli olmalidir');

  const login = await loginWithPin(pinInput);
  lock().clearPinInput();
  if (login) {
    log('Auth', 'info', 'PIN validated successfully, screen unlocked');
    await loadUserAccess(login.user);
  } else {
    log('Auth', 'warn', 'PIN validation failed');
    reopenPadIn(ERROR_DISPLAY_MS);
  }
}

/** For a lock screen that opens during the pause after too many wrong PINs. */
export function resumePinPause(): void {
  if (lock().pinPauseEnd <= Date.now()) return;
  lock().setPinValidationState('error');
  reopenPad();
}

let padTimer: ReturnType<typeof setTimeout> | undefined;
function reopenPadIn(wait: number): void {
  clearTimeout(padTimer);
  padTimer = setTimeout(reopenPad, wait);
}

/** Counts down to the end of the pause. */
function reopenPad(): void {
  const { pinValidationState, pinPauseEnd } = lock();
  // The user may have signed out.
  if (pinValidationState !== 'error') return;
  // The device's clock may have been set back.
  const pause = Math.min(pinPauseEnd - Date.now(), LONGEST_PAUSE);
  if (pause > 0) showPause(Math.ceil(pause / SECOND));
  else resetAttempt();
}

function showPause(seconds: number): void {
  const wait = seconds > 60 ? `${Math.ceil(seconds / 60)} dakika` : `${seconds} saniye`;
  lock().clearPinInput();
  lock().setErrorMessage(`Çok fazla hatalı PIN girildi. ${wait} sonra tekrar deneyin.`);
  reopenPadIn(SECOND);
}

/** Replaces the branches and permissions of the user who locked the till. */
async function loadUserAccess(user: AuthUser): Promise<void> {
  const { selectedBranch, setAuthorizedBranchIds } = useBTMStore.getState();
  if (user.branches?.length) setAuthorizedBranchIds(user.branches);
  await ensurePermissions(user, selectedBranch?.id);
}

/** Ends the session before the lock, so that the screens behind the lock never render. */
export async function handleLogout(): Promise<void> {
  log('Auth', 'info', 'Logout from lock screen initiated');
  await logout();
  lock().resetLockScreen();
}
