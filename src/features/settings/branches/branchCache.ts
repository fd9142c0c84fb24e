/*
 * Reads and patches the branch list held in the query cache, without a request.
 */
import { queryClient } from '@/core/query/queryClient';
import type { Branch } from '@/core/session/btmStore';
import { queryKeys } from '@/data/queryKeys';

export const cachedBranches = () => queryClient.getQueryData<Branch[]>(queryKeys.branches()) ?? [];

/**
 * Replaces the matching branch with a copy; without a cached list nothing is written.
 */
export function patchCachedBranch(id: string, members: Partial<Branch>): void {
  queryClient.setQueryData<Branch[]>(queryKeys.branches(), (branches) =>
    branches?.map((branch) => (branch.id === id ? { ...branch, ...members } : branch)),
  );
}
