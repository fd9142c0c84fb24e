/*
 * Reads the selected branch's id, as a snapshot or through a hook.
 */
import { useBTMStore } from './btmStore';

export const selectedBranchId = (): string | undefined => useBTMStore.getState().selectedBranch?.id;

export const useSelectedBranchId = (): string | undefined => useBTMStore((btm) => btm.selectedBranch?.id);
