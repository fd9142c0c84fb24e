import { useLayoutEffect } from 'react';
import { getAlertService } from '@/core/ports/alertService';
import type { PropertyGroup } from '@/data/menu/menuTypes';
import type { WrittenPropertyGroup } from '@/data/propertyGroups/propertyGroupService';
import { queryKeys } from '@/data/queryKeys';
import { FormDialog, type SaveDialogProps, whileVisible } from '../shared/FormDialog';
import { useRecordForm } from '../shared/useRecordForm';
import type { FeatureGroupForm } from '../store/ui1/featureGroups';
import { useSettingsUI1Store } from '../store/ui1/settingsUI1Store';
import { GROUP_FORMS, GroupFields, type GroupFormKind, PropertyRows } from './propertyGroupFields';
import {
  findGroupProblem,
  toChangedGroupRequest,
  toGroupForm,
  toNewGroupRequest,
} from './propertyGroupRequests';

const store = useSettingsUI1Store.getState;
const getEditForm = () => store().su1FeatureGroup.editForm;

export const AddFeatureGroupModalInner = whileVisible(function AddGroupDialog({
  onSave,
  ...dialog
}: SaveDialogProps<WrittenPropertyGroup>) {
  useLayoutEffect(() => store().resetFeatureGroupSettAddForm(), []);
  return (
    <GroupDialog
      {...dialog}
      kind="Add"
      title="Özellik Ekle"
      subtitle="Firmanıza ait yeni özelliği buradan ekleyebilirsiniz."
      onSave={(form) => onSave(toNewGroupRequest(form))}
    />
  );
});

export const EditFeatureGroupModalInner = whileVisible(function EditGroupDialog({
  propertyGroup,
  onSave,
  ...dialog
}: SaveDialogProps<WrittenPropertyGroup> & { propertyGroup: PropertyGroup | null }) {
  useRecordForm(
    queryKeys.propertyGroups(),
    propertyGroup,
    toGroupForm,
    getEditForm,
    store().setFeatureGroupSettEditFormField,
  );
  if (!propertyGroup) return null;
  return (
    <GroupDialog
      {...dialog}
      kind="Edit"
      title="Özellik Düzenle"
      subtitle={propertyGroup.name}
      onSave={(form) => onSave(toChangedGroupRequest(form, propertyGroup))}
    />
  );
});

interface GroupDialogProps extends SaveDialogProps<FeatureGroupForm> {
  kind: GroupFormKind;
  title: string;
  subtitle: string;
}

function GroupDialog({ kind, title, subtitle, isSaving, onSave, onHide }: GroupDialogProps) {
  const { name, setFields, reset } = GROUP_FORMS[kind];
  const save = () => {
    const form = store().su1FeatureGroup[name];
    const problem = findGroupProblem(form, { needsTag: kind === 'Add' });
    setFields({ formValid: !problem });
    return problem ? getAlertService().warning(problem) : onSave(form);
  };
  return (
    <FormDialog
      title={title}
      subtitle={subtitle}
      maxWidth={560}
      maxHeightRatio={0.85}
      isBusy={isSaving}
      cancelsWhileBusy
      onSave={save}
      onHide={() => {
        reset();
        onHide();
      }}
    >
      <GroupFields kind={kind} />
      <PropertyRows kind={kind} />
    </FormDialog>
  );
}
