/*
 * Creates or edits a branch group in a sheet; `editingGroupId` decides which, and with it the
 * texts, the query keys and the mutations used. An existing group fills the form from the group
 * list first and from its own query once that has answered. Form state lives in the settings
 * store, and the rules module converts it to and from a group. Saving goes through `useGroupSave`,
 * which adds the sort order that the form does not hold.
 */
import { toggled } from '@/core/utils/objects';
import {
  useCreateBranchGroupMutation,
  useUpdateBranchGroupBranchesMutation,
  useUpdateBranchGroupMutation,
} from '@/data/branches/branchGroupMutations';
import {
  useBranchesQuery,
  useBranchGroupByIdQuery,
  useBranchGroupsQuery,
} from '@/data/branches/branchQueries';
import { queryKeys } from '@/data/queryKeys';
import { dialogForm } from '@/features/settings/shared/dialogForm';
import { RecordDialog } from '@/features/settings/shared/RecordDialog';
import { runWithToast } from '@/features/settings/shared/runWithToast';
import { whileVisible } from '@/features/settings/shared/whileVisible';
import type { BranchGroupForm } from '@/features/settings/store/ui2/branches';
import { useSettingsUI2Store } from '@/features/settings/store/ui2/settingsUI2Store';
import { AppText } from '@/ui/controls/AppText';
import { ColorPickerGridInner } from '@/ui/controls/choices/ColorPickerGrid';
import { CheckList } from '@/ui/controls/choices/choiceLists';
import { SwitchRow } from '@/ui/controls/choices/SwitchRow';
import { TextField } from '@/ui/controls/fields/TextField';
import { BRANCH_GROUP_COLORS, colorOf, findGroupProblems, toGroupForm, toGroupRequest } from './groupRules';

interface BranchGroupModalProps {
  /** Null creates a group. */
  editingGroupId: string | null;
  onHide: () => void;
}

const groupForm = dialogForm(useSettingsUI2Store, (state) => state.su2Branch.groupForm);

export const BranchGroupModalInner = whileVisible(function BranchGroupModal({
  editingGroupId,
  onHide,
}: BranchGroupModalProps) {
  const { data: branches = [], error: branchesError } = useBranchesQuery();
  const { data: groups } = useBranchGroupsQuery();
  const { data: stored, error: groupError } = useBranchGroupByIdQuery(editingGroupId ?? undefined);
  // The listed copy fills the form at once. What is typed before the first fill would be lost.
  const listed = groups?.find(({ id }) => id === editingGroupId);
  // Stays undefined until the list contains the group, even if its own query answers sooner. For a
  // new group it is always undefined, as no listed id equals null.
  const group = listed && (stored ?? listed);
  // The form has no field for the sort order, so it is passed along here; otherwise an edit would
  // reset it to 0.
  const save = useGroupSave(editingGroupId, group?.sortOrder);
  // An error counts only while there is no stored copy. It then shows above the fields and blocks
  // confirming, so a group whose own data never loaded cannot be overwritten; a refetch that fails
  // later does neither.
  const failure = stored ? null : groupError;
  return (
    <RecordDialog
      form="sheet"
      maxHeightRatio={0.85}
      closesOnBackdrop
      title={editingGroupId ? 'Grubu Duzenle' : 'Yeni Grup Olustur'}
      subtitle={
        editingGroupId
          ? 'Sube grubunu buradan duzenleyebilirsiniz.'
          : 'Subelerinizi gruplandirmak icin yeni bir grup olusturun.'
      }
      cancelText="Iptal"
      cancelsWhileBusy={false}
      busyText=""
      canConfirm={!failure}
      dialogForm={groupForm}
      record={group}
      toForm={toGroupForm}
      queryKeys={editingGroupId ? [queryKeys.branchGroups(), queryKeys.branchGroup(editingGroupId)] : []}
      findProblems={findGroupProblems}
      onSave={save}
      onHide={onHide}
    >
      {({ form, set, text, toggle, isWrong }) => (
        <>
          {failure ? <AppText tone="danger">{failure.message}</AppText> : null}
          <TextField label="Grup Adi" placeholder="Grup adini girin" {...text('name')} />
          <ColorPickerGridInner
            label="Renk"
            colorList={BRANCH_GROUP_COLORS}
            selectedColor={colorOf(form)}
            onSelectColor={(color) => set({ color })}
          />
          <SwitchRow title="Aktif" {...toggle('isActive')} />
          <CheckList
            label={`Subeler (${form.selectedBranchIds.length} secili)`}
            options={branches.filter(({ isActive }) => isActive)}
            emptyText={branchesError?.message ?? 'Aktif sube bulunamadi'}
            hasError={isWrong('selectedBranchIds')}
            selectedIds={form.selectedBranchIds}
            onToggle={(id) => set({ selectedBranchIds: toggled(form.selectedBranchIds, id) })}
          />
        </>
      )}
    </RecordDialog>
  );
});

/**
 * The default of 0 applies to a new group, which has no sort order yet.
 */
function useGroupSave(groupId: string | null, sortOrder = 0) {
  const creation = useCreateBranchGroupMutation();
  const update = useUpdateBranchGroupMutation();
  const assignment = useUpdateBranchGroupBranchesMutation();

  return (form: BranchGroupForm) => {
    const request = { ...toGroupRequest(form), sortOrder };
    // A new group needs one call, because the request already contains the branch ids. An existing
    // group takes two in a fixed order: its own fields, then the branch assignment. If the first
    // call fails, the second is not sent and the failure toast covers both; if only the second
    // fails, the changed fields are already saved.
    const write = async () => {
      if (!groupId) return creation.mutateAsync(request);
      await update.mutateAsync({ id: groupId, ...request });
      return assignment.mutateAsync({ groupId, payload: { branchIds: form.selectedBranchIds } });
    };
    return runWithToast(write, {
      success: groupId ? 'Grup guncellendi' : 'Grup olusturuldu',
      failure: 'Bir hata olustu',
    });
  };
}
