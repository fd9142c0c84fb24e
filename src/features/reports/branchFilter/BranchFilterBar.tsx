/*
 * Puts a button with a summary of the branch selection on a report and shows the filter sheet
 * while the store says it is open. The selection and the open state both live in the report store,
 * so the button merely sets a flag there.
 */
import { memo, useMemo } from 'react';
import { useBranchGroupsQuery } from '@/data/branches/branchQueries';
import { DropdownButton } from '../frame/DropdownButton';
import { useReportStore } from '../store/reportStore';
import { BranchFilterSheet } from './BranchFilterSheet';
import { toSummary } from './branchSelection';
import { useBranchChoices } from './useBranchChoices';

/** Shows the selected branches and opens the sheet. Needs a mounted `DefaultBranches`. */
export const BranchFilterBar = memo(({ compact = false }: { compact?: boolean }) => {
  const { branches, forbiddenIds } = useBranchChoices();
  const allGroups = useBranchGroupsQuery().data;
  // Inactive groups are not offered. The memo keeps the same array until the query data changes.
  const groups = useMemo(() => (allGroups ?? []).filter(({ isActive }) => isActive), [allGroups]);
  const selectedIds = useReportStore((reports) => reports.rptBranchReport.selectedBranchIds);
  const isOpen = useReportStore((reports) => reports.rptNativeReportScreen.branchFilterModalOpen);
  // With one branch or none there is nothing to choose. The return comes after the hooks, which
  // must run in the same order on every render.
  if (branches.length <= 1) return null;
  return (
    <>
      <DropdownButton
        icon="Filter"
        text={`Şube Seçimi: ${toSummary(selectedIds, branches)}`}
        isCompact={compact}
        onPress={() => useReportStore.getState().rptSetBranchFilterModalOpen(true)}
      />
      {isOpen ? <BranchFilterSheet branches={branches} groups={groups} forbiddenIds={forbiddenIds} /> : null}
    </>
  );
});
