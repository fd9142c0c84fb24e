import { DepartmentType } from '@/core/types/departmentType';
import { departmentService } from '@/data/departments/saleDepartmentService';
import {
  normalizeDepartments,
  type SaleDepartment,
  useDepartmentStore,
} from '@/features/ticket/departmentStore';

/** A branch can have several package departments, each with its own prices. */
export function findPackageDepartment(
  departments: SaleDepartment[],
  preferredId?: string,
): SaleDepartment | undefined {
  const found = departments.filter(({ type }) => type === DepartmentType.Package);
  return found.find(({ id }) => id === preferredId) ?? found[0];
}

/** Reads and stores the branch's departments. The response is dropped if the screen was left meanwhile. */
export async function loadDepartments(branchId: string, isCurrent: () => boolean): Promise<SaleDepartment[]> {
  const departments = normalizeDepartments(await departmentService.getAllDepartments(branchId || undefined));
  if (departments.length && isCurrent()) useDepartmentStore.getState().deptSetDepartments(departments);
  return departments;
}
