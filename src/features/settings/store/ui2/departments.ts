/*
 * Keeps the state of the department settings page: the add, edit and sort dialogs, the selected
 * department and the open menu. The add and edit dialogs use one form shape but hold separate
 * values, each with its own merge and reset action.
 */
import type { SliceTools } from '@/core/store/sliceTools';
import { DepartmentType } from '@/core/types/departmentType';
import { MENU_POSITION, NO_ID } from '../sharedFields';

/**
 * The cast on type lets the form hold other department types than the starting one. The flag for
 * the ticket tag dialog sits inside the form, so resetting the form closes that dialog too.
 */
const DEPARTMENT_FORM = {
  name: '',
  posMenuId: NO_ID,
  terminalMenuId: NO_ID,
  posRegionId: NO_ID,
  terminalRegionId: NO_ID,
  type: DepartmentType.AlaCarte as DepartmentType,
  isSplitTicketItems: false,
  formValid: true,
  selectedTicketTagIds: [] as string[],
  showTicketTagsModal: false,
};
export type DepartmentDialogForm = typeof DEPARTMENT_FORM;

/**
 * Both forms begin as the same object, so they must be changed through the actions and not written
 * to directly.
 */
export const DEPARTMENT_PAGE = {
  showAddModal: false,
  showEditModal: false,
  showSortModal: false,
  selectedDepartmentId: NO_ID,
  openMenuId: NO_ID,
  menuPosition: MENU_POSITION,
  addForm: DEPARTMENT_FORM,
  editForm: DEPARTMENT_FORM,
};

/**
 * Form resets leave selectedDepartmentId and the dialog flags alone; only the page reset covers
 * those. Setting formValid is up to the caller, as no action here checks the fields.
 */
export const departmentActions = ({ setters, mergeInto, reset }: SliceTools<typeof DEPARTMENT_PAGE>) => ({
  ...setters({
    setDeptSettShowAddModal: ['showAddModal', 'setDeptAddModal'],
    setDeptSettShowEditModal: ['showEditModal', 'setDeptEditModal'],
    setDeptSettShowSortModal: ['showSortModal', 'setDeptSortModal'],
    setDeptSettSelectedId: ['selectedDepartmentId', 'setDeptSelectedId'],
    setDeptSettOpenMenuId: ['openMenuId', 'setDeptOpenMenu'],
    setDeptSettMenuPosition: ['menuPosition', 'setDeptMenuPos'],
  }),
  setDeptSettAddFormField: mergeInto('setDeptAddForm', 'addForm'),
  resetDeptSettAddForm: reset('resetDeptAddForm', 'addForm'),
  setDeptSettEditFormField: mergeInto('setDeptEditForm', 'editForm'),
  resetDeptSettEditForm: reset('resetDeptEditForm', 'editForm'),
  resetDeptSettState: reset('resetDept'),
});
