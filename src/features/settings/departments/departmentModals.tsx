import { useLayoutEffect } from 'react';
import { useAuthCoreStore } from '@/core/session/auth/authCoreStore';
import { useBTMStore } from '@/core/session/btmStore';
import type { Department } from '@/data/departments/departmentTypes';
import type { TicketTagGroup } from '@/data/tags/tagTypes';
import { FormDialog, whileVisible } from '../shared/FormDialog';
import type { FormName } from '../store/sharedFields';
import { useSettingsUI2Store } from '../store/ui2/settingsUI2Store';
import { DepartmentFields, type DepartmentLists } from './DepartmentFields';
import {
  type DepartmentSaveRequest,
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

export const AddDepartmentModalInner = whileVisible((modal: ModalProps) => (
  <DepartmentModal {...modal} formName="addForm" />
));

export const EditDepartmentModalInner = whileVisible((modal: ModalProps & { department?: Department }) =>
  modal.department ? <DepartmentModal {...modal} formName="editForm" /> : null,
);

const store = useSettingsUI2Store.getState;

const FORMS = {
  addForm: {
    title: 'Departman Ekle',
    subtitle: 'Firmanıza ait yeni departmanı buradan ekleyebilirsiniz.',
    confirmIcon: 'Plus',
    pickerPrefix: 'addDept',
    setFields: store().setDeptSettAddFormField,
    reset: store().resetDeptSettAddForm,
  },
  editForm: {
    title: 'Departman Düzenle',
    subtitle: 'Firmanıza ait departmanı buradan düzenleyebilirsiniz.',
    confirmIcon: 'Save',
    pickerPrefix: 'editDept',
    setFields: store().setDeptSettEditFormField,
    reset: store().resetDeptSettEditForm,
  },
} as const;

function DepartmentModal({
  formName,
  department,
  menus,
  regions,
  allTicketTagGroups,
  onSave,
  onHide,
  isSaving,
}: ModalProps & { formName: FormName; department?: Department }) {
  const { setFields, reset, pickerPrefix, ...frame } = FORMS[formName];
  const form = useSettingsUI2Store((state) => state.su2Department[formName]);

  useLayoutEffect(
    () => (department ? setFields(toOwnFields(department)) : reset()),
    [department, setFields, reset],
  );
  usePreset(menus, department, () => setFields(toMenuFields(menus, department)));
  usePreset(regions, department, () => setFields(toRegionFields(regions, department)));
  usePreset(allTicketTagGroups, department, () => setFields(toTagFields(allTicketTagGroups, department)));

  const save = () => {
    const entered = store().su2Department[formName];
    if (!entered.name.trim()) setFields({ formValid: false });
    const request = toDepartmentRequest(entered, {
      menus,
      regions,
      department,
      selectedBranchId: useBTMStore.getState().selectedBranch?.id,
      userBranchId: useAuthCoreStore.getState().authUser?.branchId,
    });
    const groups = allTicketTagGroups.filter(({ id }) => entered.selectedTicketTagIds.includes(id));
    return request && onSave(request, groups);
  };
  return (
    <FormDialog
      {...frame}
      maxWidth={460}
      maxHeightRatio={0.85}
      isBusy={isSaving}
      cancelsWhileBusy
      onSave={save}
      onHide={() => {
        reset();
        onHide();
      }}
    >
      <DepartmentFields {...{ form, setFields, pickerPrefix, menus, regions, allTicketTagGroups }} />
    </FormDialog>
  );
}

/**
 * Presets the fields that choose from a list: on opening, and again if the list only arrives later. Left
 * empty, they would be saved as "no area" or "no labels".
 */
function usePreset(list: readonly unknown[], department: Department | undefined, preset: () => void) {
  const hasItems = list.length > 0;
  // biome-ignore lint/correctness/useExhaustiveDependencies: a refetch must not undo the user's choice
  useLayoutEffect(preset, [hasItems, department]);
}
