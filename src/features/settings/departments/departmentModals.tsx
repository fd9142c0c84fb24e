/*
 * Builds the add and edit dialogs from the shared RecordDialog, which gets the form's store slice,
 * the record to fill it from, the checks and the save. Lists and department are combined into one
 * record, and the functions below turn that into form fields. On saving, the form becomes a
 * request plus the full label groups, and both go to the onSave of the caller. Nothing is sent
 * from here.
 */
import { useAuthCoreStore } from '@/core/session/auth/authCoreStore';
import { useBTMStore } from '@/core/session/btmStore';
import type { Department } from '@/data/departments/departmentTypes';
import { queryKeys } from '@/data/queryKeys';
import type { TicketTagGroup } from '@/data/tags/tagTypes';
import { dialogForm } from '../shared/dialogForm';
import { RecordDialog } from '../shared/RecordDialog';
import { whileVisible } from '../shared/whileVisible';
import type { DepartmentDialogForm } from '../store/ui2/departments';
import { useSettingsUI2Store } from '../store/ui2/settingsUI2Store';
import { DepartmentFields, type DepartmentLists } from './DepartmentFields';
import {
  type DepartmentSaveRequest,
  findDepartmentProblems,
  toDepartmentRequest,
  toMenuFields,
  toOwnFields,
  toRegionFields,
  toTagFields,
} from './departmentForm';

interface ModalProps extends DepartmentLists {
  /** The dialog closes if this resolves to true. */
  onSave: (request: DepartmentSaveRequest, groups: TicketTagGroup[]) => unknown;
  onHide: () => void;
  isSaving?: boolean;
}

/**
 * A null department means that there is nothing to edit, and a save then does nothing.
 */
interface EditModalProps extends ModalProps {
  department: Department | null;
  /** False while the label groups are unknown. */
  savesLinks: boolean;
}

/**
 * Each dialog has its own slice of the store, so text typed in one does not appear in the other.
 */
const addForm = dialogForm(useSettingsUI2Store, (state) => state.su2Department.addForm);
const editForm = dialogForm(useSettingsUI2Store, (state) => state.su2Department.editForm);
const SIZE = { maxWidth: 460, maxHeightRatio: 0.85 };

export const AddDepartmentModalInner = whileVisible(function AddDepartmentModal({
  onSave,
  onHide,
  isSaving,
  ...lists
}: ModalProps) {
  // Only the menu and area choices are filled from the record, since a new department has no
  // fields of its own to copy. The queryKeys are empty because no stored record is being edited.
  return (
    <RecordDialog
      {...SIZE}
      title="Departman Ekle"
      subtitle="Firmanıza ait yeni departmanı buradan ekleyebilirsiniz."
      confirmIcon="Plus"
      isSaving={isSaving}
      dialogForm={addForm}
      record={lists}
      toForm={toChoices}
      queryKeys={[]}
      findProblems={(form) => findDepartmentProblems(form, lists.menus)}
      onSave={(form) => saveDepartment(form, lists, onSave)}
      onHide={onHide}
    >
      {(fields) => <DepartmentFields {...lists} fields={fields} pickerPrefix="addDept" />}
    </RecordDialog>
  );
});

export const EditDepartmentModalInner = whileVisible(function EditDepartmentModal({
  savesLinks,
  department,
  onSave,
  onHide,
  isSaving,
  ...lists
}: EditModalProps) {
  // The label groups join the query keys only when links will be saved, so unreadable groups do
  // not get in the way of saving the other fields. The constants used here stand further down in
  // the module, which works because this body runs at render, after the module has loaded.
  return (
    <RecordDialog
      {...SIZE}
      title="Departman Düzenle"
      subtitle="Firmanıza ait departmanı buradan düzenleyebilirsiniz."
      confirmIcon="Save"
      isSaving={isSaving}
      dialogForm={editForm}
      record={department && { ...lists, department }}
      toForm={toEditForm}
      queryKeys={savesLinks ? [...RECORD, queryKeys.allTicketTagGroups()] : RECORD}
      findProblems={(form) => findDepartmentProblems(form, lists.menus)}
      onSave={(form) => department && saveDepartment(form, { ...lists, department }, onSave)}
      onHide={onHide}
    >
      {(fields) => <DepartmentFields {...lists} fields={fields} pickerPrefix="editDept" />}
    </RecordDialog>
  );
});

/** Without the menu that another till has just created, a save would give the department another one. */
const RECORD = [queryKeys.settingsDepartments(), queryKeys.menus(), queryKeys.regions()];

/**
 * What the edit form is filled from. The add dialog passes the lists alone, hence the Partial
 * where both share a function.
 */
type Edited = DepartmentLists & { department: Department };

/** Left empty, the choices would be saved as "no area". */
const toChoices = ({ menus, regions, department }: DepartmentLists & Partial<Edited>) => ({
  ...toMenuFields(menus, department),
  ...toRegionFields(regions, department),
});

/**
 * If the label groups are unknown their list is empty, and so is the selection. That does not mean
 * the department has no links, which is why savesLinks travels separately.
 */
const toEditForm = (record: Edited) => ({
  ...toOwnFields(record.department),
  ...toChoices(record),
  ...toTagFields(record.allTicketTagGroups, record.department),
});

function saveDepartment(
  form: DepartmentDialogForm,
  { regions, department, allTicketTagGroups }: DepartmentLists & Partial<Edited>,
  onSave: ModalProps['onSave'],
) {
  // The branch is read when the save happens, not when the dialog was drawn. The user's own branch
  // is just the last resort, after the selected one and that of the department.
  const request = toDepartmentRequest(form, {
    regions,
    department,
    selectedBranchId: useBTMStore.getState().selectedBranch?.id,
    userBranchId: useAuthCoreStore.getState().authUser?.branchId,
  });
  // Turns the chosen ids back into groups, in the order of the list. Ids [fee, guests] with a list
  // of guests, fee give guests, fee; an id without a group is dropped.
  return onSave(
    request,
    allTicketTagGroups.filter(({ id }) => form.selectedTicketTagIds.includes(id)),
  );
}
