/*
 * Shows the branches as searchable cards with an edit action and an active switch. A tap on the
 * switch changes the query cache first, then reads the stored branch and sends it with the new
 * state. If that fails, the cache gets the old state back.
 */
import type { Branch } from '@/core/session/btmStore';
import { useUpdateBranchMutation } from '@/data/branches/branchMutations';
import { useBranchesQuery } from '@/data/branches/branchQueries';
import { SettingsGridSkeleton } from '@/ui/skeletons/cardSkeletons';
import { editAction, showCardActions } from '../shared/cardActions';
import { findStored } from '../shared/findStored';
import { runWithToast } from '../shared/runWithToast';
import { SettingsCard } from '../shared/SettingsCard';
import { SettingsListPage } from '../shared/SettingsListPage';
import { toLowerCase } from '../shared/searchItems';
import { useSettingsUI2Store } from '../store/ui2/settingsUI2Store';
import { cachedBranches, patchCachedBranch } from './branchCache';
import { isLastActive } from './branchRules';
import { ActiveSwitch, IconLine } from './cardParts';

export function BranchList({ onEdit }: { onEdit: (branch: Branch) => void }) {
  const { data: branches, isLoading, error } = useBranchesQuery();
  const searchTerm = useSettingsUI2Store((store) => store.su2Branch.searchTerm);
  const setSearchTerm = useSettingsUI2Store((store) => store.setBranchSettSearchTerm);
  const update = useUpdateBranchMutation();

  const toggle = async (branch: Branch) => {
    // The cache already holds a switch that was tapped but has not been rendered yet.
    if (isLastActive(branch, cachedBranches())) return;
    const isActive = !branch.isActive;
    // Comes before the first await, so the next tap sees it. With Moda and Bebek active, switching
    // off Moda makes Bebek the last one, and a tap on Bebek in the same moment is ignored.
    patchCachedBranch(branch.id, { isActive });
    const write = async () => {
      // Sends the branch as it is stored now, not as it was rendered, so an address saved on
      // another till meanwhile is kept.
      const stored = findStored(await useBranchesQuery.read(), branch.id);
      return update.mutateAsync({ ...stored, isActive });
    };
    // The read is part of write, so a failed read also leads to the rollback below.
    const isSaved = await runWithToast(write, { failure: 'Güncelleme işlemi başarısız' });
    // Puts back isActive alone, not the whole branch, which may have changed in the cache during
    // the request.
    if (!isSaved) patchCachedBranch(branch.id, { isActive: branch.isActive });
  };
  return (
    <SettingsListPage
      icon="Store"
      title="Şubeler"
      items={branches}
      isLoading={isLoading}
      skeleton={<SettingsGridSkeleton cardMinHeight={110} />}
      error={error}
      errorText="Şubeler yüklenirken bir hata oluştu"
      search={{ placeholder: 'Şube Ara', text: searchTerm, onChange: setSearchTerm, fold: toLowerCase }}
      renderCard={(branch) => (
        <SettingsCard
          title={branch.name}
          onMore={() => showCardActions(branch.name, [editAction(() => onEdit(branch))])}
          footer={
            <ActiveSwitch
              record={branch}
              disabled={branch.isMasterBranch || isLastActive(branch, branches ?? [])}
              onToggle={() => toggle(branch)}
            />
          }
        >
          <IconLine icon="Mail" text={branch.email} />
          <IconLine icon="Phone" text={branch.phoneNumber} />
        </SettingsCard>
      )}
    />
  );
}
