/*
 * Holds the starting state of the product settings page and builds the actions that change it. The
 * state object also gives the slice tools their type, so page fields, setters and form edits are
 * checked against one shape. The actions come from two factories over the same page: one covers
 * search, dialogs, menus, import and sale flags, the other the add, edit, combo and list forms.
 * Simple fields are replaced whole, while list rows are changed inside edit callbacks that write
 * to the page they receive.
 */
import { type ItemChange, patch, removeAt, setFieldAt } from '@/core/store/draftLists';
import type { SliceTools } from '@/core/store/sliceTools';
import {
  COMBO_FORM,
  type ComboGroupDraft,
  type FormPortion,
  LIST_FORM,
  type ListProductRow,
  newPortion,
  PRODUCT_FORM,
} from '../productForms';
import { type FormName, MENU_POSITION, NO_ID } from '../sharedFields';

/**
 * Kept apart from the page because it is used twice: spread into the initial state and patched
 * back when an import ends. A field added here is therefore covered by the import reset without
 * further work.
 */
const NO_IMPORT = {
  importModalVisible: false,
  importLoading: false,
  importFileData: null as Record<string, unknown> | null,
  importCodeMappings: [] as unknown[],
  importStep: 'upload',
  importMenuName: '',
};

/**
 * The add and edit forms start as the same PRODUCT_FORM object, so a form may be changed only
 * through the slice actions. Writing to it directly would alter both forms and the value that
 * resets go back to. Import fields lie flat on the page, not in a nested object, which is why
 * their reset names no single field.
 */
export const PRODUCT_PAGE = {
  searchText: '',
  addProductModalVisible: false,
  editProductModalVisible: false,
  sortProductModalVisible: false,
  marketplaceProductModalVisible: false,
  marketplaceProductVisibilitySearchText: '',
  /** Optimistic sale flags, held only while a status change is under way. */
  marketplaceMigrosSaleActiveByKey: {} as Record<string, boolean>,
  addComboMenuModalVisible: false,
  addListProductModalVisible: false,
  openMenuId: NO_ID,
  menuPosition: MENU_POSITION,
  dropdownOpen: false,
  addForm: PRODUCT_FORM,
  editForm: PRODUCT_FORM,
  comboForm: COMBO_FORM,
  comboGroups: [] as ComboGroupDraft[],
  listForm: LIST_FORM,
  ...NO_IMPORT,
};

type Tools = SliceTools<typeof PRODUCT_PAGE>;

/**
 * Each setters entry pairs a public action name with the page field it writes and the label of the
 * change. The field names must exist on PRODUCT_PAGE.
 */
export const productPageActions = ({ setters, reset, edit }: Tools) => ({
  ...setters({
    setProductSettSearchText: ['searchText', 'setProductSearchText'],
    setProductSettAddModalVisible: ['addProductModalVisible', 'setProductAddModal'],
    setProductSettEditModalVisible: ['editProductModalVisible', 'setProductEditModal'],
    setProductSettSortModalVisible: ['sortProductModalVisible', 'setProductSortModal'],
    setProductSettMarketplaceModalVisible: ['marketplaceProductModalVisible', 'setProductMarketplaceModal'],
    setProductSettMarketplaceVisibilitySearchText: [
      'marketplaceProductVisibilitySearchText',
      'setMarketplaceVisibilitySearch',
    ],
    setProductSettComboMenuModalVisible: ['addComboMenuModalVisible', 'setProductComboModal'],
    setProductSettListProductModalVisible: ['addListProductModalVisible', 'setProductListModal'],
    setProductSettOpenMenuId: ['openMenuId', 'setProductOpenMenuId'],
    setProductSettMenuPosition: ['menuPosition', 'setProductMenuPosition'],
    setProductSettDropdownOpen: ['dropdownOpen', 'setProductDropdownOpen'],
    setProductSettComboGroups: ['comboGroups', 'setProductComboGroups'],
    setProductSettImportModalVisible: ['importModalVisible', 'setImportModalVisible'],
    setProductSettImportFileData: ['importFileData', 'setImportFileData'],
    setProductSettImportCodeMappings: ['importCodeMappings', 'setImportCodeMappings'],
    setProductSettImportStep: ['importStep', 'setImportStep'],
    setProductSettImportLoading: ['importLoading', 'setImportLoading'],
    setProductSettImportMenuName: ['importMenuName', 'setImportMenuName'],
  }),
  setProductSettMarketplaceMigrosSaleActive: edit(
    'setMarketplaceMigrosSaleActive',
    (page, key: string, isActive: boolean) => {
      // A key holds true or false while its change is pending, so false is a real value here and
      // differs from a missing key.
      page.marketplaceMigrosSaleActiveByKey[key] = isActive;
    },
  ),
  removeProductSettMarketplaceMigrosSaleActiveKey: edit(
    'removeMarketplaceMigrosSaleKey',
    (page, key: string) => {
      // The key is deleted, not set to false, because a stored false would still count as a held
      // flag.
      delete page.marketplaceMigrosSaleActiveByKey[key];
    },
  ),
  resetProductSettMarketplaceMigrosSaleActiveMap: reset(
    'resetMarketplaceMigrosSaleMap',
    'marketplaceMigrosSaleActiveByKey',
  ),
  resetProductSettImportState: edit('resetImportState', (page) => patch(page, NO_IMPORT)),
  resetProductSettState: reset('resetProduct'),
});

/**
 * The portion helpers take the form name when the action is built, so callers pass only the row
 * data and the add and edit forms share one implementation.
 */
export function productFormActions({ mergeInto, reset, edit }: Tools) {
  // Takes no argument at call time, since the new row's id and order both come from the form
  // itself.
  const addPortion = (label: string, name: FormName) =>
    edit(label, ({ [name]: form }) => {
      // The id comes from the counter and the order from the list length before the push. Three
      // adds to an empty form give ids 1, 2, 3 with orders 0, 1, 2; after removing the first, the
      // next row gets id 4 and order 2.
      form.portions.push({ tempId: form.portionIdCounter, ...newPortion(form.portions.length) });
      // The counter only grows, and a removal leaves it alone, so a row's id is not given out
      // again until the form is reset.
      form.portionIdCounter += 1;
    });
  // Works by position in the list, not by tempId, so an index read before an earlier removal may
  // point at another row.
  const removePortion = (label: string, form: FormName) =>
    edit(label, (page, index: number) => removeAt(page[form].portions, index));
  // Changes one named field of the portion at the given position, as in index 2, field price,
  // value 80.
  const updatePortion = (label: string, form: FormName) =>
    edit(label, (page, change: ItemChange<FormPortion>) => setFieldAt(page[form].portions, change));

  // Resetting the combo form names comboGroups as well, because the groups live beside the form on
  // the page and would otherwise carry over into the next combo. List rows are updated by merging
  // a partial row, so fields left out keep their values.
  return {
    setProductSettAddFormField: mergeInto('setProductAddForm', 'addForm'),
    resetProductSettAddForm: reset('resetProductAddForm', 'addForm'),
    addProductSettAddFormPortion: addPortion('addProductAddPortion', 'addForm'),
    removeProductSettAddFormPortion: removePortion('removeProductAddPortion', 'addForm'),
    updateProductSettAddFormPortion: updatePortion('updateProductAddPortion', 'addForm'),
    setProductSettEditFormField: mergeInto('setProductEditForm', 'editForm'),
    resetProductSettEditForm: reset('resetProductEditForm', 'editForm'),
    addProductSettEditFormPortion: addPortion('addProductEditPortion', 'editForm'),
    removeProductSettEditFormPortion: removePortion('removeProductEditPortion', 'editForm'),
    updateProductSettEditFormPortion: updatePortion('updateProductEditPortion', 'editForm'),
    setProductSettComboFormField: mergeInto('setProductComboForm', 'comboForm'),
    resetProductSettComboForm: reset('resetProductComboForm', 'comboForm', 'comboGroups'),
    setProductSettListFormField: mergeInto('setProductListForm', 'listForm'),
    resetProductSettListForm: reset('resetProductListForm', 'listForm'),
    addProductSettListProduct: edit('addProductListItem', (page, row: ListProductRow) =>
      page.listForm.products.push(row),
    ),
    removeProductSettListProduct: edit('removeProductListItem', (page, index: number) =>
      removeAt(page.listForm.products, index),
    ),
    updateProductSettListProduct: edit(
      'updateProductListItem',
      (page, { index, item }: { index: number; item: Partial<ListProductRow> }) =>
        patch(page.listForm.products[index], item),
    ),
    clearProductSettListProducts: edit('clearProductListItems', (page) =>
      patch(page.listForm, { products: [] }),
    ),
  };
}
