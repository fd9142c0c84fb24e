/*
 * Pairs each department in the store with a flag that tells whether it is the selected one.
 */
import { type SaleDepartment, useDepartmentStore } from '@/features/ticket/departmentStore';

export interface DepartmentEntryProps {
  department: SaleDepartment;
  isActive: boolean;
  onSelectDepartment: (department: SaleDepartment) => void;
}

/** Ids are compared as text, because the server may send a number. */
export function useDepartmentChoices(): Omit<DepartmentEntryProps, 'onSelectDepartment'>[] {
  const departments = useDepartmentStore((dept) => dept.deptDepartments);
  // Without a selection this is undefined, compared as the text "undefined", so departments with
  // ordinary ids stay inactive.
  const selectedId = useDepartmentStore((dept) => dept.deptSelectedDepartment?.id);
  return departments.map((department) => ({
    department,
    isActive: String(department.id) === String(selectedId),
  }));
}
