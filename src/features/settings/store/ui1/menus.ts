/*
 * Supplies the starting state and the actions of the menu settings page. Plain fields get setters,
 * the add and edit forms are merged part by part, and each form can be reset alone or together
 * with the whole page.
 */
import type { SliceTools } from '@/core/store/sliceTools';
import { MENU_POSITION, NO_ID } from '../sharedFields';

/**
 * Serves as the start of both forms and as the source of their type, so a new form field is added
 * here once.
 */
const MENU_FORM = { name: '', useOnline: false, isActive: true, formValid: true };
export type MenuForm = typeof MENU_FORM;

export const MENU_PAGE = {
  searchText: '',
  addModalVisible: false,
  editModalVisible: false,
  selectedMenuId: NO_ID,
  openMenuId: NO_ID,
  menuPosition: MENU_POSITION,
  addForm: MENU_FORM,
  editForm: MENU_FORM,
};

/**
 * In each setter entry the first name is the page field and the second the action's label.
 */
export const menuActions = ({ setters, mergeInto, reset }: SliceTools<typeof MENU_PAGE>) => ({
  ...setters({
    setMenuSettSearchText: ['searchText', 'setMenuSearchText'],
    setMenuSettAddModalVisible: ['addModalVisible', 'setMenuAddModal'],
    setMenuSettEditModalVisible: ['editModalVisible', 'setMenuEditModal'],
    setMenuSettSelectedMenuId: ['selectedMenuId', 'setMenuSelectedId'],
    setMenuSettOpenMenuId: ['openMenuId', 'setMenuOpenId'],
    setMenuSettMenuPosition: ['menuPosition', 'setMenuPosition'],
  }),
  setMenuSettAddFormField: mergeInto('setMenuAddForm', 'addForm'),
  resetMenuSettAddForm: reset('resetMenuAddForm', 'addForm'),
  setMenuSettEditFormField: mergeInto('setMenuEditForm', 'editForm'),
  resetMenuSettEditForm: reset('resetMenuEditForm', 'editForm'),
  resetMenuSettState: reset('resetMenu'),
});
