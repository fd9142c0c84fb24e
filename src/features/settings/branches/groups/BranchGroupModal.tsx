import { useLayoutEffect } from 'react';
import { getAlertService } from '@/core/ports/alertService';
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
import { FormDialog, whileVisible } from '@/features/settings/shared/FormDialog';
import { runWithToast } from '@/features/settings/shared/runWithToast';
import { useRecordForm } from '@/features/settings/shared/useRecordForm';
import { useSettingsUI2Store } from '@/features/settings/store/ui2/settingsUI2Store';
import { AppText } from '@/ui/controls/AppText';
import { ColorPickerGridInner } from '@/ui/controls/choices/ColorPickerGrid';
import { CheckList } from '@/ui/controls/choices/choiceLists';
import { SwitchRow } from '@/ui/controls/choices/SwitchRow';
import { TextField } from '@/ui/controls/fields/TextField';
import { BRANCH_GROUP_COLORS, colorOf, findGroupProblem, toGroupForm, toGroupRequest } from './groupRules';

interface BranchGroupModalProps {
  /** Null creates a group. */
  editingGroupId: string | null;
  onHide: () => void;
}

const store = useSettingsUI2Store.getState;
const getForm = () => store().su2Branch.groupForm;

export const BranchGroupModalInner = whileVisible(function BranchGroupModal({
  editingGroupId,
  onHide,
}: BranchGroupModalProps) {
  const form = useSettingsUI2Store((state) => state.su2Branch.groupForm);
  const setFields = store().setBranchSettGroupFormField;
  const { data: branches = [], error: branchesError } = useBranchesQuery();
  const { data: groups } = useBranchGroupsQuery();
  const { data: stored, error: groupError } = useBranchGroupByIdQuery(editingGroupId ?? undefined);
  // The listed copy fills the form at once. What is typed before the first fill would be lost.
  const group = stored ?? groups?.find(({ id }) => id === editingGroupId);
  const save = useGroupSave(editingGroupId, group?.sortOrder);
  const failure = stored ? null : groupError;

  useLayoutEffect(() => {
    return () => store().resetBranchSettGroupForm();
  }, []);
  useRecordForm(
    editingGroupId ? queryKeys.branchGroup(editingGroupId) : undefined,
    group,
    toGroupForm,
    getForm,
    setFields,
  );

  return (
    <FormDialog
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
      busyText=""
      canConfirm={!failure}
      onSave={save}
      onHide={onHide}
    >
      {failure ? <AppText tone="danger">{failure.message}</AppText> : null}
      <TextField
        label="Grup Adi"
        placeholder="Grup adini girin"
        value={form.name}
        onChangeText={(name) => setFields({ name })}
      />
      <ColorPickerGridInner
        label="Renk"
        colorList={BRANCH_GROUP_COLORS}
        selectedColor={colorOf(form)}
        onSelectColor={(color) => setFields({ color })}
      />
      <SwitchRow title="Aktif" value={form.isActive} onValueChange={(isActive) => setFields({ isActive })} />
      <CheckList
        label={`Subeler (${form.selectedBranchIds.length} secili)`}
        options={branches.filter(({ isActive }) => isActive)}
        emptyText={branchesError?.message ?? 'Aktif sube bulunamadi'}
        selectedIds={form.selectedBranchIds}
        onToggle={toggleBranch}
      />
    </FormDialog>
  );
});

function useGroupSave(groupId: string | null, sortOrder = 0) {
  const creation = useCreateBranchGroupMutation();
  const update = useUpdateBranchGroupMutation();
  const assignment = useUpdateBranchGroupBranchesMutation();

  return () => {
    const form = getForm();
    const problem = findGroupProblem(form);
    if (problem) return getAlertService().warning(problem);
    const request = { ...toGroupRequest(form), sortOrder };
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

function toggleBranch(branchId: string) {
  const ids = getForm().selectedBranchIds;
  store().setBranchSettGroupFormField({
    selectedBranchIds: ids.includes(branchId) ? ids.filter((id) => id !== branchId) : [...ids, branchId],
  });
}
