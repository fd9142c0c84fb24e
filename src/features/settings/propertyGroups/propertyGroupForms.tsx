/*
 * Provides the add and edit dialogs for property groups on top of one shared record dialog and one
 * set of fields. Each converts its form into a request before calling `onSave`, so the page
 * receives data that is ready to send.
 */
import type { PropertyGroup } from '@/data/menu/menuTypes';
import type { WrittenPropertyGroup } from '@/data/propertyGroups/propertyGroupService';
import { queryKeys } from '@/data/queryKeys';
import { dialogForm } from '../shared/dialogForm';
import { RecordDialog, type SaveDialogProps } from '../shared/RecordDialog';
import { whileVisible } from '../shared/whileVisible';
import { useSettingsUI1Store } from '../store/ui1/settingsUI1Store';
import { GroupFields } from './propertyGroupFields';
import {
  findGroupProblems,
  toChangedGroupRequest,
  toGroupForm,
  toNewGroupRequest,
} from './propertyGroupRequests';

/**
 * The two dialogs have separate forms in the store, so editing a group does not overwrite what was
 * typed for a new one.
 */
const addForm = dialogForm(useSettingsUI1Store, (state) => state.su1FeatureGroup.addForm);
const editForm = dialogForm(useSettingsUI1Store, (state) => state.su1FeatureGroup.editForm);
const SIZE = { maxWidth: 560, maxHeightRatio: 0.85 };

/**
 * `needsTag` and the star in `tagLabel` state the same rule and have to change together.
 */
export const AddFeatureGroupModalInner = whileVisible(function AddGroupDialog({
  onSave,
  ...dialog
}: SaveDialogProps<WrittenPropertyGroup>) {
  return (
    <RecordDialog
      {...dialog}
      {...SIZE}
      title="Özellik Ekle"
      subtitle="Firmanıza ait yeni özelliği buradan ekleyebilirsiniz."
      dialogForm={addForm}
      findProblems={(form) => findGroupProblems(form, { needsTag: true })}
      onSave={(form) => onSave(toNewGroupRequest(form))}
    >
      {(fields) => <GroupFields {...fields} tagLabel="Grup Etiketi*" />}
    </RecordDialog>
  );
});

/**
 * The original group is needed on save as well, because its id, branch and status are not part of
 * the form. Without a group, saving does nothing.
 */
export const EditFeatureGroupModalInner = whileVisible(function EditGroupDialog({
  propertyGroup,
  onSave,
  ...dialog
}: SaveDialogProps<WrittenPropertyGroup> & { propertyGroup: PropertyGroup | null }) {
  return (
    <RecordDialog
      {...dialog}
      {...SIZE}
      title="Özellik Düzenle"
      subtitle={propertyGroup?.name}
      dialogForm={editForm}
      record={propertyGroup}
      toForm={toGroupForm}
      queryKeys={[queryKeys.propertyGroups()]}
      findProblems={(form) => findGroupProblems(form, { needsTag: false })}
      onSave={(form) => propertyGroup && onSave(toChangedGroupRequest(form, propertyGroup))}
    >
      {(fields) => <GroupFields {...fields} tagLabel="Grup Etiketi" />}
    </RecordDialog>
  );
});
