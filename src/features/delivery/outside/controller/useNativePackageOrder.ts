/*
 * Joins the delivery controller, the package order state and the departments for callers that want
 * a single object.
 */
import { useMemo } from 'react';
import { usePackageOrderController } from '@/features/delivery/controller/usePackageOrderController';
import { usePackageOrderState } from '@/features/delivery/store/usePackageOrderState';
import { useDepartmentStore } from '@/features/ticket/departmentStore';

/** The controller and the screen's whole state in one record. Re-renders on every key and dialog. */
export function useNativePackageOrder() {
  const controller = usePackageOrderController();
  const state = usePackageOrderState();
  const departments = useDepartmentStore((dept) => dept.deptDepartments);
  const selectedDepartment = useDepartmentStore((dept) => dept.deptSelectedDepartment);
  // Later spreads win: a controller field replaces a state field of the same name, and the three
  // named fields replace both. The record keeps its identity until one of the four sources
  // changes.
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
