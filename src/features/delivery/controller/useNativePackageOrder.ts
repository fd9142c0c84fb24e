/*
 * Joins the controller's handlers and list with the screen state and the department store, for
 * callers that want a single record.
 */
import { useMemo } from 'react';
import { useDepartmentStore } from '@/features/ticket/departmentStore';
import { usePackageOrderState } from '../store/usePackageOrderState';
import { usePackageOrderController } from './usePackageOrderController';

/** The controller and the screen's whole state in one record. Re-renders on every key and dialog. */
export function useNativePackageOrder() {
  const controller = usePackageOrderController();
  const state = usePackageOrderState();
  const departments = useDepartmentStore((dept) => dept.deptDepartments);
  const selectedDepartment = useDepartmentStore((dept) => dept.deptSelectedDepartment);
  // The controller is spread after the state, so its value wins where both have a member of the
  // same name.
  return useMemo(
    () => ({
      ...state,
      ...controller,
      selectedCourierFilters: state.selectedCourierFilter,
      departments,
      selectedDepartment,
    }),
    [state, controller, departments, selectedDepartment],
  );
}
