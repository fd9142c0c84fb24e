/*
 * Assembles the su5 store from the slices of its sibling files. Calling slice with a state key
 * gives the tools for that part of the state, the matching builder turns them into actions, and
 * the results are spread into one flat object beside the state. Action names must therefore differ
 * across all slices, since a later duplicate would silently replace an earlier one.
 */
import { createZopStore, type StoreSet } from '@/core/store/createZopStore';
import { fieldReset } from '@/core/store/fieldSetters';
import { sliceTools } from '@/core/store/sliceTools';
import { resetWithSession } from '../resetWithSession';
import { CATEGORY_TREE, categoryTreeActions } from './categoryTree';
import { CUSTOMER_SCREEN_FORM, customerScreenFormActions } from './customerScreen';
import { PICKERS, pickerActions } from './pickers';
import { ADD_ROLE_FORM, addRoleActions, EDIT_ROLES_FORM, editRolesActions } from './roles';
import {
  SORT_FORMS,
  sortDepartmentActions,
  sortPaymentActions,
  sortProductActions,
  sortRegionActions,
  sortTableActions,
} from './sortForms';
import { type NativeSortItem, sortListActions } from './sortList';

/**
 * Serves as the starting state, as the values handed to the full reset and as the source of the
 * excludedFields keys. A new slice is added here and also needs its actions spread in below.
 */
const INITIAL = {
  su5PermissionAddForm: ADD_ROLE_FORM,
  su5PermissionEditForm: EDIT_ROLES_FORM,
  su5CustomerScreenEditForm: CUSTOMER_SCREEN_FORM,
  ...SORT_FORMS,
  su5CategorySortList: CATEGORY_TREE,
  su5NativeSortItems: [] as NativeSortItem[],
  su5PickerVisibility: PICKERS,
};

export function createSettingsUI5Slice(set: StoreSet<typeof INITIAL>) {
  const slice = sliceTools(set, 'su5', INITIAL);
  return {
    ...INITIAL,
    ...addRoleActions(slice('su5PermissionAddForm')),
    ...editRolesActions(slice('su5PermissionEditForm')),
    ...customerScreenFormActions(slice('su5CustomerScreenEditForm')),
    ...sortPaymentActions(slice('su5SortPaymentForm')),
    ...sortDepartmentActions(slice('su5SortDepartmentForm')),
    ...sortProductActions(slice('su5SortProductForm')),
    ...sortRegionActions(slice('su5SortRegionForm')),
    ...sortTableActions(slice('su5SortTableForm')),
    ...categoryTreeActions(slice('su5CategorySortList')),
    ...sortListActions(slice('su5NativeSortItems')),
    ...pickerActions(slice('su5PickerVisibility')),
    resetSettingsUI5State: fieldReset(set, 'su5/resetAll', INITIAL),
  };
}

/** The role and customer display dialogs, the sort lists and the open pickers. */
export const useSettingsUI5Store = createZopStore('SettingsUI5', createSettingsUI5Slice, {
  excludedFields: Object.keys(INITIAL),
});

// Runs once, when the module is first imported. It must stay below the store's creation because it
// reads the reset action from the store's state.
resetWithSession(useSettingsUI5Store.getState().resetSettingsUI5State);
