/*
 * Supplies the state and actions of the feature group page: search, dialogs, row menu and the add
 * and edit forms. Both forms have the same shape, so the property actions are built by small
 * factories that take the form's name and are called once for each form. The actions work on a
 * draft of the page through the slice tools passed in.
 */
import { type ItemChange, removeAt, setFieldAt } from '@/core/store/draftLists';
import type { SliceTools } from '@/core/store/sliceTools';
import { type FormName, MENU_POSITION, NO_ID } from '../sharedFields';

/**
 * A property just added in a dialog has no id yet, which is why the actions below address
 * properties by their index.
 */
export interface FormProperty {
  name: string;
  price: number;
  /** Only a stored property has these two. */
  id?: string;
  propertyGroupId?: string;
}

/**
 * The starting value of both forms. The assertion on properties gives the empty list its element
 * type, which FeatureGroupForm then inherits.
 */
const FEATURE_GROUP_FORM = {
  name: '',
  code: '',
  tag: '',
  minQuantity: 0,
  maxQuantity: 1,
  includeProductPrice: true,
  propertyQuantity: false,
  properties: [] as FormProperty[],
  formValid: true,
};
export type FeatureGroupForm = typeof FEATURE_GROUP_FORM;

/**
 * Both forms begin as the same object. That works because edits go to a draft, so changing one
 * form alters neither the other nor the default.
 */
export const FEATURE_GROUP_PAGE = {
  searchText: '',
  addModalVisible: false,
  editModalVisible: false,
  selectedPropertyGroupId: NO_ID,
  openMenuId: NO_ID,
  menuPosition: MENU_POSITION,
  addForm: FEATURE_GROUP_FORM,
  editForm: FEATURE_GROUP_FORM,
};

export function featureGroupActions({
  setters,
  mergeInto,
  reset,
  edit,
}: SliceTools<typeof FEATURE_GROUP_PAGE>) {
  // Appends an empty property with price 0 at the end, so the indexes of the existing ones do not
  // shift.
  const addProperty = (label: string, form: FormName) =>
    edit(label, (page) => page[form].properties.push({ name: '', price: 0 }));
  // After a removal the later properties move up by one: with index 1 removed, the former 2
  // becomes 1. Callers must not reuse old indexes.
  const removeProperty = (label: string, form: FormName) =>
    edit(label, (page, index: number) => removeAt(page[form].properties, index));
  const updateProperty = (label: string, form: FormName) =>
    edit(label, (page, change: ItemChange<FormProperty>) => setFieldAt(page[form].properties, change));

  return {
    ...setters({
      setFeatureGroupSettSearchText: ['searchText', 'setFGSearchText'],
      setFeatureGroupSettAddModalVisible: ['addModalVisible', 'setFGAddModal'],
      setFeatureGroupSettEditModalVisible: ['editModalVisible', 'setFGEditModal'],
      setFeatureGroupSettSelectedId: ['selectedPropertyGroupId', 'setFGSelectedId'],
      setFeatureGroupSettOpenMenuId: ['openMenuId', 'setFGOpenMenuId'],
      setFeatureGroupSettMenuPosition: ['menuPosition', 'setFGMenuPosition'],
    }),
    setFeatureGroupSettAddFormField: mergeInto('setFGAddForm', 'addForm'),
    resetFeatureGroupSettAddForm: reset('resetFGAddForm', 'addForm'),
    addFeatureGroupSettAddFormProperty: addProperty('addFGAddProp', 'addForm'),
    removeFeatureGroupSettAddFormProperty: removeProperty('removeFGAddProp', 'addForm'),
    updateFeatureGroupSettAddFormProperty: updateProperty('updateFGAddProp', 'addForm'),
    setFeatureGroupSettEditFormField: mergeInto('setFGEditForm', 'editForm'),
    resetFeatureGroupSettEditForm: reset('resetFGEditForm', 'editForm'),
    addFeatureGroupSettEditFormProperty: addProperty('addFGEditProp', 'editForm'),
    removeFeatureGroupSettEditFormProperty: removeProperty('removeFGEditProp', 'editForm'),
    updateFeatureGroupSettEditFormProperty: updateProperty('updateFGEditProp', 'editForm'),
    resetFeatureGroupSettState: reset('resetFG'),
  };
}
