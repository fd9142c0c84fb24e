import { useBTMStore } from '../btmStore';
import { runLogoutCallbacks } from '../sessionEvents';
import { storageService } from '../storageService';
import { useAuthCoreStore } from './authCoreStore';

/** Until the next password is typed. */
export async function stopAutoLogin(): Promise<void> {
  await storageService.updateAutoLogin(false);
  // On the lock screen or after a PIN sign-in, the remembered password may be another user's.
  await storageService.forgetPasswordIfPinRequired();
}

/** Ends the session, clears the selected branch and terminal, and turns automatic sign-in off. */
export async function logout(): Promise<void> {
  const { setIsLoggingOut, resetBranchTerminalOnLogout } = useBTMStore.getState();
  setIsLoggingOut(true);
  try {
    await stopAutoLogin();
    runLogoutCallbacks();
    resetBranchTerminalOnLogout();
    useAuthCoreStore.getState().authLogout();
    await storageService.clearPersistStorage();
    await storageService.clearAllSelections();
  } finally {
    setIsLoggingOut(false);
  }
}
