import { departmentService } from '@/data/departments/saleDepartmentService';
import {
  normalizeDepartments,
  type SaleDepartment,
  useDepartmentStore,
} from '@/features/ticket/departmentStore';

/** Reads and stores the branch's departments. The response is dropped if the screen was left meanwhile. */
export async function loadDepartments(branchId: string, isCurrent: () => boolean): Promise<SaleDepartment[]> {
  const departments = normalizeDepartments(await departmentService.getAllDepartments(branchId || undefined));
  if (departments.length && isCurrent()) useDepartmentStore.getState().deptSetDepartments(departments);
  return departments;
}
