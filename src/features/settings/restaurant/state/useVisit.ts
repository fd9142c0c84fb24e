import { useLayoutEffect, useMemo } from 'react';

/** One stay on the page for one branch. A response that arrives after it has ended is ignored. */
export interface Visit {
  branchId: string;
  isShown: boolean;
}

export function useVisit(branchId: string): Visit {
  const visit = useMemo(() => ({ branchId, isShown: false }), [branchId]);
  useLayoutEffect(() => {
    visit.isShown = true;
    return () => {
      visit.isShown = false;
    };
  }, [visit]);
  return visit;
}
