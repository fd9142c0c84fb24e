import { log } from '@/core/log/logService';
import { invalidateAll } from '@/core/query/queryClient';
import { useAuthCoreStore } from '@/core/session/authCoreStore';
import { type Branch, useBTMStore } from '@/core/session/btmStore';
import { useConfigStore } from '@/core/session/configStore';
import { loadPermissions } from '@/core/session/loadPermissions';
import { useRoleStore } from '@/core/session/roleStore';
import { storageService } from '@/core/session/storageService';
import { restCalls } from '@/data/restCalls';

export interface BranchSwitchCallbacks {
  /** The branch is applied; rights and terminals are still to come. */
  onBeforeRoleFetch?: () => void;
  onSuccess?: (branch: Branch) => void;
  onError?: (error: unknown) => void;
  onFinally?: () => void;
}

const { done } = restCalls('transactions', 'Branch');

/**
 * Moves the device to another branch while its user stays signed in. It has no terminal there yet, so the setup
 * screens follow. Answers whether the switch went through; a failure takes nothing back.
 */
async function switchBranch(branch: Branch, callbacks: BranchSwitchCallbacks = {}): Promise<boolean> {
  const { setIsChangingBranch, fetchTerminals } = useBTMStore.getState();
  setIsChangingBranch(true);
  log('Branch', 'info', 'Branch switch started', { newBranchId: branch.id, newBranchName: branch.name });
  try {
    await leaveTerminal();
    await applyBranch(branch);
    callbacks.onBeforeRoleFetch?.();
    await renewRights(branch);
    await fetchTerminals(branch.id);
    callbacks.onSuccess?.(branch);
    log('Branch', 'info', 'Branch switched successfully', { branchId: branch.id });
    return true;
  } catch (error) {
    console.error('[useBranchSwitch] Branch change failed:', error);
    callbacks.onError?.(error);
    log('Branch', 'error', 'Branch switch failed', {
      error: error instanceof Error ? error.message : String(error),
    });
    return false;
  } finally {
    setIsChangingBranch(false);
    callbacks.onFinally?.();
  }
}

/** While the old branch is still selected: the cloud releases a terminal only for its own branch. */
async function leaveTerminal(): Promise<void> {
  const { selectedTerminal, clearTerminals } = useBTMStore.getState();
  if (!selectedTerminal?.id) return;
  await done('patch', 'terminal/use-terminal', { id: selectedTerminal.id, useStatus: false });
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

async function renewRights(branch: Branch): Promise<void> {
  const { authUser, clearAuthUserPermissions } = useAuthCoreStore.getState();
  clearAuthUserPermissions();
  useRoleStore.getState().clearRole();
  useConfigStore.getState().clearConfig();
  if (authUser?.id && branch.id) await loadPermissions(authUser, branch.id);
}

const operations = { switchBranch };

export const useBranchSwitch = () => operations;
