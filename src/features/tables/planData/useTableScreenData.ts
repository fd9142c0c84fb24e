/*
 * Runs the queries behind the table plan and mirrors their results into the stores that other
 * screens read. One effect holds the selected department's menu and sets the empty-menu flag, one
 * passes the lists on, and one selects the hall; none of them acts while `isFocused` is false. The
 * hall is looked up in the store's department list, not in the query result, and its id then feeds
 * back into the category and tag queries.
 */
import { useEffect, useRef } from 'react';
import { log } from '@/core/log/logService';
import { DepartmentType } from '@/core/types/departmentType';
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
import {
  chooseDepartment,
  findDepartment,
  holdMenu,
  selectDepartment,
} from '@/features/ticket/departmentMenu';
import { useDepartmentStore } from '@/features/ticket/departmentStore';
import { type CachedLists, copyLists } from './copyLists';

/**
 * One shared array keeps the fallback identical between renders while the departments are still
 * undefined.
 */
const NO_DEPARTMENTS: Department[] = [];

interface ScreenDataOptions {
  /** The department of the bill that is being moved or split. */
  splitDepartmentId?: string;
  isFocused?: boolean;
}

/** Copies the cached lists into the stores, so that the sale screen opens with them in place. */
export function useTableScreenData({ splitDepartmentId, isFocused = true }: ScreenDataOptions = {}) {
  const selectedDepartment = useDepartmentStore((dept) => dept.deptSelectedDepartment);
  const isEmptyMenu = useDepartmentStore((dept) => dept.deptIsEmptyMenu);
  const departmentId = selectedDepartment?.id;
  const branchId = useCurrentBranchId();
  const menu = useCategoriesQuery(departmentId).data;
  const lists: CachedLists = {
    departments: useDepartmentsQuery().data,
    tagGroups: useTicketTagGroupsQuery(departmentId).data,
    paymentTypes: usePaymentTypesQuery().data,
    currencies: useCurrenciesQuery().data,
    printers: usePrintersQuery(branchId).data,
    templates: usePrinterTemplatesQuery(branchId).data,
    printerMaps: usePrinterMapsQuery(branchId).data,
  };

  useEffect(() => {
    if (!departmentId || !isFocused) return;
    const setEmptyFlag = useDepartmentStore.getState().deptSetIsEmptyMenu;
    if (menu?.categories.length) holdMenu(departmentId, menu.categories);
    // While the menu is loading, the comparison is undefined === 0, so the flag stays false. An
    // empty list raises it only if the menu is not marked `isUnread`.
    setEmptyFlag(menu?.categories.length === 0 && !menu.isUnread);
    // The home screen reads the flag for its first department, which may have a menu.
    return () => setEmptyFlag(false);
  }, [departmentId, menu, isFocused]);

  const copied = useRef<CachedLists>({});
  // There is no dependency list because `lists` is a new object on each render. The ref keeps what
  // was copied last, and it stands still while the screen is unfocused, so the next copy starts
  // from there.
  useEffect(() => {
    if (!isFocused) return;
    copyLists(lists, copied.current);
    copied.current = lists;
  });
  const departments = useDepartmentStore((dept) => dept.deptDepartments);
  useEffect(() => {
    // Runs again when the department list changes, so a hall is selected as soon as one can be
    // found.
    const hall = findDepartment(departments, DepartmentType.AlaCarte, splitDepartmentId);
    if (isFocused && hall) selectDepartment(hall);
  }, [isFocused, departments, splitDepartmentId]);

  return {
    departments: lists.departments ?? NO_DEPARTMENTS,
    selectedDepartment,
    isEmptyMenu,
    setSelectedDepartment,
  };
}

/**
 * For a choice made by hand; the effect above uses `selectDepartment` instead.
 */
export function setSelectedDepartment(department: Department): void {
  chooseDepartment(department);
  log('Table', 'info', 'Departman seçildi', { departmentId: department.id, departmentName: department.name });
}
