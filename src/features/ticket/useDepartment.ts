/*
 * Gives components the department store under shorter names, together with the active departments
 * and a flag for whether there are any departments.
 */
import { derived, facade } from '@/core/store/facade';
import { type SaleDepartment, useDepartmentStore } from './departmentStore';

const activeDepartments = derived((departments: SaleDepartment[]) =>
  departments.filter((department) => department.isActive),
);

/**
 * `hasDepartments` counts inactive departments too, so it can be true while `activeDepartments` is
 * empty.
 */
export const useDepartment = facade(useDepartmentStore, (dept) => ({
  departments: dept.deptDepartments,
  selectedDepartment: dept.deptSelectedDepartment,
  salesCategories: dept.deptSalesCategories,
  salesCategoriesDepartmentId: dept.deptSalesCategoriesDepartmentId,
  ticketTagGroups: dept.deptTicketTagGroups,
  loading: dept.deptLoading,
  error: dept.deptError,
  activeDepartments: activeDepartments(dept.deptDepartments),
  hasDepartments: dept.deptDepartments.length > 0,
}));
