import { useRef, useState } from 'react';
import { departmentService } from '@/data/departments/departmentService';
import type { Department } from '@/data/departments/departmentTypes';
import { useIsMounted } from '@/ui/useIsMounted';
import { useSettingsUI2Store } from '../store/ui2/settingsUI2Store';

const store = useSettingsUI2Store.getState;

/** The department in the edit dialog, which opens once the full record has been read. */
export function useEditedDepartment(departments: readonly Department[]) {
  const [loaded, setLoaded] = useState<Department>();
  const requestedId = useRef('');
  const isMounted = useIsMounted();
  const editedId = useSettingsUI2Store(({ su2Department: page }) =>
    page.showEditModal ? page.selectedDepartmentId : null,
  );

  const open = async (listed: Department) => {
    requestedId.current = listed.id;
    const result = await departmentService.getDepartmentById(listed.id).catch(() => undefined);
    // A slow response must not replace a dialog that was opened meanwhile.
    const { showAddModal, showEditModal, showSortModal } = store().su2Department;
    if (showAddModal || showEditModal || showSortModal) return;
    if (!isMounted.current || requestedId.current !== listed.id) return;
    const record = result?.success && result.data;
    // In the list's copy, missing links are unknown ones.
    setLoaded(record ? { ...record, departmentTicketTags: record.departmentTicketTags ?? [] } : listed);
    store().setDeptSettSelectedId(listed.id);
    store().setDeptSettShowEditModal(true);
  };
  const close = () => {
    store().setDeptSettShowEditModal(false);
    store().setDeptSettSelectedId(null);
    setLoaded(undefined);
  };
  const department = editedId ? (loaded ?? departments.find(({ id }) => id === editedId)) : undefined;
  return { department, open, close };
}
