import { useLayoutEffect } from 'react';
import { useSelectedBranchId } from '@/core/session/selectedBranch';
import { useReportStore } from '../store/reportStore';
import { useBranchChoices } from './useBranchChoices';

/** Fills an empty branch selection with its default. */
export function DefaultBranches({ selectAllByDefault = false }: { selectAllByDefault?: boolean }) {
  const { branches } = useBranchChoices();
  const currentId = useSelectedBranchId();
  const isEmpty = useReportStore((reports) => reports.rptBranchReport.selectedBranchIds.length === 0);

  // A layout effect, so that an empty selection is never painted.
  useLayoutEffect(() => {
    if (!isEmpty || branches.length === 0) return;
    const { rptSetSelectedBranchIds } = useReportStore.getState();
    if (selectAllByDefault) rptSetSelectedBranchIds(branches.map(({ id }) => id));
    else if (currentId) rptSetSelectedBranchIds([currentId]);
  }, [isEmpty, branches, currentId, selectAllByDefault]);
  return null;
}
