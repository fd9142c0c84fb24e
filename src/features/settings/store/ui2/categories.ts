/*
 * Keeps the state of the category settings page, including the dialogs for categories and
 * sub-categories. Searches, selections and dialog flags are replaced one by one, while the two
 * forms accept partial changes and have their own resets. A sub-category dialog relies on the
 * parent id stored beside the forms, which a form reset leaves unchanged.
 */
import type { SliceTools } from '@/core/store/sliceTools';
import { MENU_POSITION, NO_ID } from '../sharedFields';

/** Both forms also serve the sub-category dialogs. */
const ADD_FORM = { name: '', createList: [] as { id: string; name: string }[], formValid: true };
/**
 * Describes the add form only; the edit form has no createList and so has a narrower shape.
 */
export type CategoryAddForm = typeof ADD_FORM;

/**
 * The edit form is written out here because it renames a single entry and needs no list of entries
 * to create. Both forms start with formValid true, so an untouched form is not marked as wrong.
 */
export const CATEGORY_PAGE = {
  searchText: '',
  selectedMenuId: NO_ID,
  addCategoryModalVisible: false,
  editCategoryModalVisible: false,
  addSubCategoryModalVisible: false,
  editSubCategoryModalVisible: false,
  selectedCategoryId: NO_ID,
  parentCategoryForSubId: NO_ID,
  openMenuId: NO_ID,
  menuPosition: MENU_POSITION,
  dropdownOpen: false,
  addForm: ADD_FORM,
  editForm: { name: '', formValid: true },
};

/**
 * The createList setter replaces the complete list inside the add form, so adding one entry means
 * passing the old ones too. Since category and sub-category dialogs share the forms, the matching
 * reset has to run between uses, or the name typed in one would appear in the other. Validity is
 * stored as given and is not computed from the name here.
 */
export const categoryActions = ({ setters, setIn, mergeInto, reset }: SliceTools<typeof CATEGORY_PAGE>) => ({
  ...setters({
    setCategorySettSearchText: ['searchText', 'setCatSearch'],
    setCategorySettSelectedMenuId: ['selectedMenuId', 'setCatMenuId'],
    setCategorySettAddModalVisible: ['addCategoryModalVisible', 'setCatAddModal'],
    setCategorySettEditModalVisible: ['editCategoryModalVisible', 'setCatEditModal'],
    setCategorySettAddSubModalVisible: ['addSubCategoryModalVisible', 'setCatAddSubModal'],
    setCategorySettEditSubModalVisible: ['editSubCategoryModalVisible', 'setCatEditSubModal'],
    setCategorySettSelectedId: ['selectedCategoryId', 'setCatSelectedId'],
    setCategorySettParentForSubId: ['parentCategoryForSubId', 'setCatParentSubId'],
    setCategorySettOpenMenuId: ['openMenuId', 'setCatOpenMenu'],
    setCategorySettMenuPosition: ['menuPosition', 'setCatMenuPos'],
    setCategorySettDropdownOpen: ['dropdownOpen', 'setCatDropdown'],
  }),
  setCategorySettAddFormField: mergeInto('setCatAddForm', 'addForm'),
  setCategorySettAddFormCreateList: setIn('setCatCreateList', 'addForm', 'createList'),
  resetCategorySettAddForm: reset('resetCatAddForm', 'addForm'),
  setCategorySettEditFormField: mergeInto('setCatEditForm', 'editForm'),
  resetCategorySettEditForm: reset('resetCatEditForm', 'editForm'),
  resetCategorySettState: reset('resetCat'),
});
