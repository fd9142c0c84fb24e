import { useEffect, useRef } from 'react';
import { log } from '@/core/log/logService';
import { useCurrentBranchId } from '@/data/currentBranch';
import { useDepartmentsQuery } from '@/data/departments/departmentQueries';
import type { Department } from '@/data/departments/departmentTypes';
import { useCategoriesQuery } from '@/data/menu/saleMenuQueries';
import { useCurrenciesQuery, usePaymentTypesQuery } from '@/data/payments/paymentQueries';
import {
  usePrinterMapsQuery,
  usePrintersQuery,
  usePrinterTemplatesQuery,
} from '@/data/printers/printerQueries';
import { useTicketTagGroupsQuery } from '@/data/tags/tagQueries';
import { useDepartmentStore } from '@/features/ticket/departmentStore';
import { type CachedLists, copyLists } from './copyLists';

const NO_DEPARTMENTS: Department[] = [];

interface ScreenDataOptions {
  /** The department to select if none is selected yet. */
  splitDepartmentId?: string;
  isFocused?: boolean;
}

/** Copies the cached lists into the stores, so that the sale screen opens with them in place. */
export function useTableScreenData({ splitDepartmentId, isFocused = true }: ScreenDataOptions = {}) {
  const selectedDepartment = useDepartmentStore((dept) => dept.deptSelectedDepartment);
  const isEmptyMenu = useDepartmentStore((dept) => dept.deptIsEmptyMenu);
  const departmentId = selectedDepartment?.id;
  const branchId = useCurrentBranchId();
  const lists: CachedLists = {
    departments: useDepartmentsQuery().data,
    menu: useCategoriesQuery(departmentId).data,
    tagGroups: useTicketTagGroupsQuery(departmentId).data,
    paymentTypes: usePaymentTypesQuery().data,
    currencies: useCurrenciesQuery().data,
    printers: usePrintersQuery(branchId).data,
    templates: usePrinterTemplatesQuery(branchId).data,
    printerMaps: usePrinterMapsQuery(branchId).data,
  };

  // Runs before the copy, so that a cached empty menu keeps its flag.
  useEffect(() => {
    if (!departmentId || !isFocused) return;
    const clearFlag = () => useDepartmentStore.getState().deptSetIsEmptyMenu(false);
    clearFlag();
    // The home screen reads the flag for its first department, which may have a menu.
    return clearFlag;
  }, [departmentId, isFocused]);

  const copied = useRef<{ lists: CachedLists; departmentId?: string }>({ lists: {} });
  useEffect(() => {
    if (!isFocused) return;
    const { lists: previous, departmentId: previousId } = copied.current;
    // Two departments whose menu cannot be read share one fallback object.
    copyLists(
      lists,
      previousId === departmentId ? previous : { ...previous, menu: undefined },
      splitDepartmentId,
    );
    copied.current = { lists, departmentId };
  });

  return {
    departments: lists.departments ?? NO_DEPARTMENTS,
    selectedDepartment,
    isEmptyMenu,
    setSelectedDepartment,
  };
}

export function setSelectedDepartment(department: Department): void {
  useDepartmentStore.getState().deptSetSelectedDepartment(department);
  log('Table', 'info', 'Departman seçildi', { departmentId: department.id, departmentName: department.name });
}
