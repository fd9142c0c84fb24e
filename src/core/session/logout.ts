import { useAuthCoreStore } from './authCoreStore';
import { useBTMStore } from './btmStore';
import { runLogoutCallbacks } from './sessionEvents';
import { storageService } from './storageService';

/** The user signs out: this device forgets its place and will ask for the password again. */
export async function logout(): Promise<void> {
  await storageService.updateAutoLogin(false);
  runLogoutCallbacks();
  useBTMStore.getState().resetBranchTerminalOnLogout();
  useAuthCoreStore.getState().authLogout();
  await storageService.clearPersistStorage();
  await storageService.clearAllSelections();
}
