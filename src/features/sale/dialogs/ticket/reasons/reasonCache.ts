import { queryClient } from '@/core/query/queryClient';
import { currentBranchId } from '@/data/currentBranch';
import { queryKeys } from '@/data/queryKeys';
import { readReasons } from '@/data/reasons/reasonService';
import type { Reason } from '@/data/reasons/reasonTypes';
import { REASON_KINDS, type ReasonKind } from './reasonKinds';

interface CachedReasons {
  data: Reason[];
  /** Stays false for an empty list, so that the next opening reads it again. */
  loaded: boolean;
  branchId?: string;
}

export const LOAD_FAILURE = 'Sebepler yüklenirken hata oluştu.';

/** Each kind's list is kept for as long as the application runs in the same branch. */
export const reasonCache: Record<ReasonKind, CachedReasons> = {
  gift: { data: [], loaded: false },
  void: { data: [], loaded: false },
  waste: { data: [], loaded: false },
  cancel: { data: [], loaded: false },
};

export function findCachedReasons(kind: ReasonKind): Reason[] | undefined {
  // Most line actions have just read the list to see whether to ask for a reason. Reasons can change at any time.
  const latest = queryClient.getQueryData<Reason[]>(queryKeys.reasons(REASON_KINDS[kind].reasons));
  if (latest?.length) return latest;
  const { data, loaded, branchId } = reasonCache[kind];
  return loaded && branchId === currentBranchId() ? data : undefined;
}

/** Throws if the list is not cached and cannot be read. */
export async function fetchAndCacheReasons(kind: ReasonKind): Promise<Reason[]> {
  const cached = findCachedReasons(kind);
  if (cached) return cached;
  const branchId = currentBranchId();
  const result = await readReasons(REASON_KINDS[kind].reasons);
  if (!result.success) throw new Error(LOAD_FAILURE);
  reasonCache[kind] = { data: result.data, loaded: result.data.length > 0, branchId };
  return result.data;
}
