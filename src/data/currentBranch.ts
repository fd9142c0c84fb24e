/*
 * Resolves the current branch id, once as a direct read of the stores and once as a hook for
 * components. Both must keep the same precedence, and both turn an empty id into undefined.
 */
import { useAuthCoreStore } from '@/core/session/auth/authCoreStore';
import { useBTMStore } from '@/core/session/btmStore';
import { useSelectedBranchId } from '@/core/session/selectedBranch';

/** The selected branch, otherwise the signed-in user's. */
export const currentBranchId = (): string | undefined =>
  useBTMStore.getState().selectedBranch?.id || useAuthCoreStore.getState().authBranchId || undefined;

export function useCurrentBranchId(): string | undefined {
  const selected = useSelectedBranchId();
  const own = useAuthCoreStore((auth) => auth.authBranchId);
  return selected || own || undefined;
}
