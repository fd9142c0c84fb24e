import { useAuthCoreStore } from '@/core/session/auth/authCoreStore';
import { type Branch, useBTMStore } from '@/core/session/btmStore';
import { authorizedBranches } from '@/core/session/facadeHooks';
import { storageService } from '@/core/session/storageService';
import { foldForSearch } from '@/core/utils/text';

export async function loadBranches(): Promise<void> {
  const { authUser } = useAuthCoreStore.getState();
  const { branches, clearBranches, setAuthorizedBranchIds, fetchBranches } = useBTMStore.getState();
  // The list is persisted and may belong to the company of an earlier session.
  const companyId = authUser?.companyId;
  if (companyId && branches.some((branch) => branch.companyId && branch.companyId !== companyId)) {
    clearBranches();
  }
  if (authUser?.branches?.length) setAuthorizedBranchIds(authUser.branches);
  await fetchBranches();
}

/** Preselects the last used branch, else the user's own. If there is only one branch, returns it instead. */
export async function applyInitialSelection(): Promise<Branch | undefined> {
  const stored = await storageService.getSelectedBranch();
  const { branches, authorizedBranchIds, selectedBranch, setSelectedBranch } = useBTMStore.getState();
  const { authUser, setAuthBranchId } = useAuthCoreStore.getState();
  // The session may have ended while the storage was read.
  if (!authUser || selectedBranch) return undefined;

  const offered = authorizedBranches(branches, authorizedBranchIds);
  if (offered.length === 1) return offered[0];
  const own = offered.find(({ id }) => id === authUser.branchId);
  const preselected = offered.some(({ id }) => id === stored?.id) ? stored : own;
  if (!preselected) return undefined;
  setSelectedBranch(preselected);
  setAuthBranchId(preselected.id);
  if (preselected !== stored) await storageService.setSelectedBranch(preselected);
  return undefined;
}

/** Also clears the selected terminal, which may belong to another branch. */
export async function confirmBranch(branch: Branch): Promise<void> {
  const { selectBranchAction, clearTerminals } = useBTMStore.getState();
  selectBranchAction(branch);
  await storageService.setSelectedBranch(branch);
  await storageService.setLastBranch(branch.id);
  await storageService.clearSelectedTerminal();
  clearTerminals();
}

export function findBranches(branches: Branch[], searchText: string): Branch[] {
  if (!searchText.trim()) return branches;
  const wanted = foldForSearch(searchText);
  return branches.filter(
    ({ name, address, email, phoneNumber }) =>
      [name, address, email].some((text) => foldForSearch(text).includes(wanted)) ||
      phoneNumber?.includes(wanted),
  );
}
