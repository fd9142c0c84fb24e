/*
 * Supplies the state and actions of the price tag page, including its add and edit forms and the
 * bulk price update. Form actions receive a key, add or edit, that picks the form they work on.
 * Each form holds the rows being edited beside the rows as loaded, and reverting a row copies it
 * from the second list to the first. Rows are found by portion id in the plain state behind the
 * draft, to keep typing cheap on long menus.
 */
import { original } from 'immer';
import { type FieldChange, patch, setFieldAt, toggle } from '@/core/store/draftLists';
import type { SliceTools } from '@/core/store/sliceTools';
import type { PriceGridRow } from '@/data/priceTags/priceTagTypes';
import { type FormName, MENU_POSITION, NO_ID } from '../sharedFields';

export type PriceTagFormRow = PriceGridRow & { isExcel?: boolean };
export type PriceTagFormKey = 'add' | 'edit';

const PRICE_TAG_FORM = {
  priceTagName: '',
  selectedMenuId: NO_ID,
  searchText: '',
  dropdownOpen: false,
  nameError: false,
  products: [] as PriceTagFormRow[],
  /** The rows as they were loaded. */
  tempProducts: [] as PriceTagFormRow[],
  loading: false,
};
export type PriceTagForm = typeof PRICE_TAG_FORM;

/**
 * The strings are inferred as plain string, so the compiler does not limit updateType and
 * operation to certain words.
 */
const BULK_FORM = {
  targetBranchId: NO_ID,
  referenceBranchId: NO_ID,
  updateType: 'percent',
  operation: 'increase',
  changeValue: 0,
};

export const PRICE_TAG_PAGE = {
  searchText: '',
  addModalVisible: false,
  editModalVisible: false,
  selectedPriceTagId: NO_ID,
  openMenuId: NO_ID,
  menuPosition: MENU_POSITION,
  selectedMenuProducts: [] as PriceTagFormRow[],
  addForm: PRICE_TAG_FORM,
  editForm: PRICE_TAG_FORM,
  bulkUpdate: {
    selectionMode: false,
    selectedPortionIds: [] as string[],
    modalVisible: false,
    form: BULK_FORM,
  },
};

export function priceTagActions({ setters, setIn, reset, edit }: SliceTools<typeof PRICE_TAG_PAGE>) {
  // Turns a recipe for one form into an action. The caller passes the form key together with the
  // recipe's own data, as in { form: 'edit', portionId }, and the key selects editForm before the
  // recipe runs.
  const editForm = <Change>(label: string, recipe: (form: PriceTagForm, change: Change) => void) =>
    edit(label, (page, change: { form: PriceTagFormKey } & Change) =>
      recipe(page[toFormName(change.form)], change),
    );

  return {
    ...setters({
      setPriceTagSettSearchText: ['searchText', 'setPTSearchText'],
      setPriceTagSettAddModalVisible: ['addModalVisible', 'setPTAddModal'],
      setPriceTagSettEditModalVisible: ['editModalVisible', 'setPTEditModal'],
      setPriceTagSettSelectedId: ['selectedPriceTagId', 'setPTSelectedId'],
      setPriceTagSettOpenMenuId: ['openMenuId', 'setPTOpenMenuId'],
      setPriceTagSettMenuPosition: ['menuPosition', 'setPTMenuPosition'],
      setPriceTagSettSelectedMenuProducts: ['selectedMenuProducts', 'setPTSelectedProducts'],
    }),
    setPriceTagSettFormField: editForm<{ data: Partial<PriceTagForm> }>('setPTFormField', (form, { data }) =>
      patch(form, data),
    ),
    setPriceTagSettFormProducts: editForm('setPTFormProducts', setRows),
    updatePriceTagSettFormProduct: editForm('updatePTFormProduct', updateRow),
    revertPriceTagSettFormProduct: editForm('revertPTFormProduct', revertRow),
    resetPriceTagSettForm: edit('resetPTForm', (page, form: PriceTagFormKey) => {
      // Replaces the whole form, loaded rows included, so there is nothing left to revert to until
      // rows are set again.
      page[toFormName(form)] = PRICE_TAG_FORM;
    }),
    setPriceTagSettBulkSelectionMode: edit('setPTBulkSelectionMode', ({ bulkUpdate }, isOn: boolean) => {
      bulkUpdate.selectionMode = isOn;
      // Leaving selection mode drops the selected portions, so they do not reappear when it is
      // next switched on.
      if (!isOn) bulkUpdate.selectedPortionIds = [];
    }),
    togglePriceTagSettBulkPortion: edit('togglePTBulkPortion', (page, id: string) =>
      toggle(page.bulkUpdate.selectedPortionIds, id),
    ),
    setPriceTagSettBulkPortions: setIn('setPTBulkPortions', 'bulkUpdate', 'selectedPortionIds'),
    clearPriceTagSettBulkPortions: edit('clearPTBulkPortions', (page) =>
      patch(page.bulkUpdate, { selectedPortionIds: [] }),
    ),
    setPriceTagSettBulkModalVisible: setIn('setPTBulkModalVisible', 'bulkUpdate', 'modalVisible'),
    setPriceTagSettBulkUpdateField: edit('setPTBulkUpdateField', (page, part: Partial<typeof BULK_FORM>) =>
      patch(page.bulkUpdate.form, part),
    ),
    resetPriceTagSettBulkUpdate: reset('resetPTBulkUpdate', 'bulkUpdate'),
    resetPriceTagSettState: reset('resetPT'),
  };
}

/**
 * Translates the short key used by callers into the name of the page field.
 */
export const toFormName = (key: PriceTagFormKey): FormName => (key === 'add' ? 'addForm' : 'editForm');

function setRows(
  form: PriceTagForm,
  rows: { products: PriceTagFormRow[]; tempProducts?: PriceTagFormRow[] },
): void {
  form.products = rows.products;
  // Without tempProducts the loaded rows stay, so edited rows can still be reverted. An empty list
  // is truthy and does replace them.
  if (rows.tempProducts) form.tempProducts = rows.tempProducts;
}

/**
 * Applies the change to every row of the portion. If it stands at places 0 and 2, both rows are
 * written and remain in step.
 */
function updateRow(form: PriceTagForm, change: { portionId: string } & FieldChange<PriceTagFormRow>): void {
  // The places come from the list as it was before the action began, so rows must not be added,
  // removed or moved ahead of this loop.
  for (const index of positionsOf(form.products, change.portionId))
    setFieldAt(form.products, { ...change, index });
}

function revertRow(form: PriceTagForm, { portionId }: { portionId: string }): void {
  // Reads the plain loaded row instead of a draft, so the spread below copies ordinary values.
  const loaded = original(form.tempProducts)?.find((row) => row.portionId === portionId);
  // A portion that was not among the loaded rows keeps its edited values.
  if (!loaded) return;
  // Each place gets its own copy, marked as default whatever the loaded row said, and the loaded
  // row itself stays unchanged.
  for (const index of positionsOf(form.products, portionId))
    form.products[index] = { ...loaded, isDefault: true };
}

// Searching the draft itself would create a proxy for every portion of the menu on each key.
const positionsOf = (rows: PriceTagFormRow[], portionId: string) =>
  (original(rows) ?? rows).flatMap((row, index) => (row.portionId === portionId ? [index] : []));
