import { useLayoutEffect, useMemo } from 'react';
import { getAlertService } from '@/core/ports/alertService';
import { useAuthCoreStore } from '@/core/session/auth/authCoreStore';
import { useBTMStore } from '@/core/session/btmStore';
import type { Department } from '@/data/departments/departmentTypes';
import { queryKeys } from '@/data/queryKeys';
import type { TicketTagGroup } from '@/data/tags/tagTypes';
import { FormDialog, whileVisible } from '../shared/FormDialog';
import { useRecordForm } from '../shared/useRecordForm';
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

export const AddDepartmentModalInner = whileVisible(function AddDepartmentModal(modal: ModalProps) {
  const { menus, regions } = modal;
  const { setFields, reset } = FORMS.addForm;
  useLayoutEffect(() => reset(), [reset]);
  usePreset(menus, () => setFields(toMenuFields(menus)));
  usePreset(regions, () => setFields(toRegionFields(regions)));
  return <DepartmentModal {...modal} formName="addForm" />;
});

type EditedDepartment = DepartmentLists & { department: Department };

interface EditModalProps extends ModalProps {
  department: Department;
  /** False while the label groups are unknown. */
  savesLinks: boolean;
}

export const EditDepartmentModalInner = whileVisible(function EditDepartmentModal({
  savesLinks,
  ...modal
}: EditModalProps) {
  const { department, menus, regions, allTicketTagGroups } = modal;
  const record = useMemo(
    () => ({ department, menus, regions, allTicketTagGroups }),
    [department, menus, regions, allTicketTagGroups],
  );
  useRecordForm(
    queryKeys.settingsDepartments(),
    record,
    toEditForm,
    getEditForm,
    FORMS.editForm.setFields,
    savesLinks ? [...CHOICES, queryKeys.allTicketTagGroups()] : CHOICES,
  );
  return <DepartmentModal {...modal} formName="editForm" />;
});

/** Without the menu that another till has just created, a save would give the department another one. */
const CHOICES = [queryKeys.menus(), queryKeys.regions()];

const toEditForm = ({ department, menus, regions, allTicketTagGroups }: EditedDepartment) => ({
  ...toOwnFields(department),
  ...toMenuFields(menus, department),
  ...toRegionFields(regions, department),
  ...toTagFields(allTicketTagGroups, department),
});

const store = useSettingsUI2Store.getState;
const getEditForm = () => store().su2Department.editForm;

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

  const save = () => {
    const entered = store().su2Department[formName];
    const hasName = entered.name.trim() !== '';
    if (!hasName) setFields({ formValid: false });
    const request = toDepartmentRequest(entered, {
      menus,
      regions,
      department,
      selectedBranchId: useBTMStore.getState().selectedBranch?.id,
      userBranchId: useAuthCoreStore.getState().authUser?.branchId,
    });
    if (hasName && !request)
      return getAlertService().warning('Menü bulunamadı. Departman için menü gerekir.');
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
 * empty, they would be saved as "no area".
 */
function usePreset(list: readonly unknown[], preset: () => void) {
  const hasItems = list.length > 0;
  // biome-ignore lint/correctness/useExhaustiveDependencies: a refetch must not undo the user's choice
  useLayoutEffect(preset, [hasItems]);
}
