import { useMemo } from 'react';
import { useBTMStore } from '@/core/session/btmStore';
import { useBranchesQuery } from '@/data/branches/branchQueries';

/** Splits the active branches into those the user may report on and the others. */
export function useBranchChoices() {
  const { data } = useBranchesQuery();
  const authorizedIds = useBTMStore((btm) => btm.authorizedBranchIds);
  return useMemo(() => {
    const active = (data ?? []).filter(({ isActive }) => isActive);
    const isAuthorized = (id: string) => !authorizedIds?.length || authorizedIds.includes(id);
    return {
      branches: active.filter(({ id }) => isAuthorized(id)),
      forbiddenIds: active.map(({ id }) => id).filter((id) => !isAuthorized(id)),
    };
  }, [data, authorizedIds]);
}
