import { log } from '@/core/log/logService';
import { invalidateAll } from '@/core/query/queryClient';
import { useAuthCoreStore } from '@/core/session/auth/authCoreStore';
import { type Branch, useBTMStore } from '@/core/session/btmStore';
import { useConfigStore } from '@/core/session/configStore';
import { loadPermissions } from '@/core/session/rights/loadPermissions';
import { useRoleStore } from '@/core/session/rights/roleStore';
import { storageService } from '@/core/session/storageService';
import { errorText } from '@/core/utils/errors';
import { terminalService } from '@/data/terminals/terminalService';

export interface BranchSwitchCallbacks {
  /** Called after the branch is selected, before permissions and terminals are loaded. */
  onBeforeRoleFetch?: () => void;
  onSuccess?: (branch: Branch) => void;
  onError?: (error: unknown) => void;
  onFinally?: () => void;
}

/**
 * Moves the device to another branch while its user stays signed in. It has no terminal there yet, so the setup
 * screens follow. Returns whether the switch succeeded; a failure is not rolled back.
 */
async function switchBranch(branch: Branch, callbacks: BranchSwitchCallbacks = {}): Promise<boolean> {
  const { setIsChangingBranch, fetchTerminals } = useBTMStore.getState();
  setIsChangingBranch(true);
  log('Branch', 'info', 'Branch switch started', { newBranchId: branch.id, newBranchName: branch.name });
  try {
    await releaseTerminal();
    await applyBranch(branch);
    callbacks.onBeforeRoleFetch?.();
    await reloadPermissions(branch);
    await fetchTerminals(branch.id);
    callbacks.onSuccess?.(branch);
    log('Branch', 'info', 'Branch switched successfully', { branchId: branch.id });
    return true;
  } catch (error) {
    console.error('[useBranchSwitch] Branch change failed:', error);
    callbacks.onError?.(error);
    log('Branch', 'error', 'Branch switch failed', {
      error: errorText(error),
    });
    return false;
  } finally {
    setIsChangingBranch(false);
    callbacks.onFinally?.();
  }
}

/** Must run while the old branch is selected: the cloud releases a terminal only for its own branch. */
async function releaseTerminal(): Promise<void> {
  const { selectedTerminal, clearTerminals } = useBTMStore.getState();
  if (!selectedTerminal?.id) return;
  await terminalService.release(selectedTerminal.id);
  clearTerminals();
  await storageService.clearSelectedTerminal();
}

async function applyBranch(branch: Branch): Promise<void> {
  invalidateAll();
  useBTMStore.getState().setSelectedBranch(branch);
  useAuthCoreStore.getState().setAuthBranchId(branch.id);
  await storageService.setSelectedBranch(branch);
  await storageService.setLastBranch(branch.id);
}

async function reloadPermissions(branch: Branch): Promise<void> {
  const { authUser, clearAuthUserPermissions } = useAuthCoreStore.getState();
  clearAuthUserPermissions();
  useRoleStore.getState().clearRole();
  useConfigStore.getState().clearConfig();
  if (authUser?.id && branch.id) await loadPermissions(authUser, branch.id);
}

const operations = { switchBranch };

export const useBranchSwitch = () => operations;
