/*
 * Exercises the first settings store through its public actions and then reads the page state
 * back. The tests share one store instance, so a full reset runs before each of them and none
 * depends on what another left behind. Many cases pair a valid id or index with an unknown one, to
 * pin down that a miss changes nothing.
 */
import type { ComboGroupDraft, ListProductRow } from '../productForms';
import type { PriceTagFormRow } from './priceTags';
import { useSettingsUI1Store } from './settingsUI1Store';

/**
 * This is the getter itself, not a snapshot. Calling store() again after an action is what yields
 * the new state.
 */
const store = useSettingsUI1Store.getState;

beforeEach(() => store().resetSettingsUI1State());

test('a price row is edited and reverted without touching the other rows or the loaded ones', () => {
  // Both rows start with isDefault false, which makes the flag set by a later revert visible.
  const rows = ['a', 'b'].map((portionId) => ({ portionId, price: 10, isDefault: false }) as PriceTagFormRow);
  const form = () => store().su1PriceTag.editForm;
  store().setPriceTagSettFormProducts({ form: 'edit', products: [], tempProducts: rows });
  // Leaves out tempProducts, which must then keep the rows given in the call before. Products and
  // tempProducts now hold the same array, so an edit that changed it in place would also spoil the
  // values to revert to.
  store().setPriceTagSettFormProducts({ form: 'edit', products: rows });
  store().updatePriceTagSettFormProduct({ form: 'edit', portionId: 'b', field: 'price', value: 12 });
  expect(form().products.map(({ price }) => price)).toEqual([10, 12]);
  // Identity, not just equality: the untouched row must remain the same object.
  expect(form().products[0]).toBe(rows[0]);

  for (const portionId of ['b', 'unknown'])
    store().revertPriceTagSettFormProduct({ form: 'edit', portionId });
  // Reverting b brings its price back from 12 to 10 and sets isDefault to true, while row a keeps
  // its false. The unknown id adds and changes nothing.
  expect(form().products).toEqual([rows[0], { portionId: 'b', price: 10, isDefault: true }]);
  expect(form().tempProducts).toBe(rows);

  // Fills the add form first, so that the reset of the edit form can be shown to leave it alone.
  store().setPriceTagSettFormField({ form: 'add', data: { priceTagName: 'Paket' } });
  store().resetPriceTagSettForm('edit');
  expect(store().su1PriceTag).toMatchObject({
    addForm: { priceTagName: 'Paket' },
    editForm: { products: [] },
  });
});

test('leaving the bulk selection mode drops the selection', () => {
  // The selection runs a, then a b, then b, then b a. A repeated id is removed, and one that
  // returns goes to the end.
  for (const id of ['a', 'b', 'a', 'a']) store().togglePriceTagSettBulkPortion(id);
  store().setPriceTagSettBulkSelectionMode(true);
  // Entering the mode keeps what was already selected; only leaving it clears the list.
  expect(store().su1PriceTag.bulkUpdate.selectedPortionIds).toEqual(['b', 'a']);
  store().setPriceTagSettBulkSelectionMode(false);
  expect(store().su1PriceTag.bulkUpdate.selectedPortionIds).toEqual([]);
});

test('properties are edited by position, and a position outside the list changes nothing', () => {
  for (const [index, value] of ['Acı', 'Sos', 'Peynir'].entries()) {
    store().addFeatureGroupSettAddFormProperty();
    store().updateFeatureGroupSettAddFormProperty({ index, field: 'name', value });
  }
  // Removes Sos and leaves two rows, so that index 2, valid a moment ago, is now just past the
  // end.
  store().removeFeatureGroupSettAddFormProperty(1);
  const before = store();
  for (const index of [-1, 2]) {
    store().removeFeatureGroupSettAddFormProperty(index);
    store().updateFeatureGroupSettAddFormProperty({ index, field: 'price', value: 5 });
  }
  // The whole state must be the same object, so a miss may not even produce an equal copy.
  expect(store()).toBe(before);
  expect(before.su1FeatureGroup.addForm.properties.map(({ name }) => name)).toEqual(['Acı', 'Peynir']);
  expect(before.su1FeatureGroup.editForm.properties).toEqual([]);
});

// Ids run 1, 2, 3 before the first portion is removed, and the next one is 4. Its order is 2
// because two portions were left when it was added, so order may repeat where tempId does not.
test("a removed portion's id is not reused", () => {
  for (let count = 0; count < 3; count++) store().addProductSettEditFormPortion();
  store().removeProductSettEditFormPortion(0);
  store().addProductSettEditFormPortion();
  store().updateProductSettEditFormPortion({ index: 2, field: 'price', value: 80 });
  expect(store().su1Product.editForm.portions).toMatchObject([
    { tempId: 2, order: 1 },
    { tempId: 3, order: 2 },
    { tempId: 4, order: 2, price: 80 },
  ]);
});

test('a bulk row is merged, and the combo form is reset with its groups', () => {
  store().addProductSettListProduct({ name: 'Çay', price: 10 } as ListProductRow);
  // Only the price is passed, and the name must survive the merge.
  store().updateProductSettListProduct({ index: 0, item: { price: 12 } });
  store().setProductSettComboGroups([{ id: 'g' } as ComboGroupDraft]);
  store().resetProductSettComboForm();
  expect(store().su1Product).toMatchObject({
    listForm: { products: [{ name: 'Çay', price: 12 }] },
    comboGroups: [],
  });
});

// Both maps start without the key, yet one toggle gives false in the first and true in the second.
// A missing key thus counts as collapsed for a category and as closed for a menu.
test('a redirection group starts collapsed and a template menu closed', () => {
  store().togglePrtRedirSettCategoryCollapse('key');
  store().togglePrtRedirSettTemplateMenu('key');
  expect(store().su1PrinterRedirection).toMatchObject({
    categoryCollapseStates: { key: false },
    templateMenuStates: { key: true },
  });
});

test('a branch rejoins a template without its edit right, and the next dialog starts empty', () => {
  store().setPrtTplSettAssignBranches([{ branchId: 'a', canEdit: true }]);
  // Toggling a removes it, b is added, and a is added again at the end with canEdit false, so its
  // earlier right is not remembered.
  for (const id of ['a', 'b', 'a']) store().togglePrtTplSettAssignBranch(id);
  for (const id of ['b', 'unknown']) store().togglePrtTplSettAssignBranchCanEdit(id);
  expect(store().su1PrinterTemplate.assignSelectedBranches).toEqual([
    { branchId: 'b', canEdit: true },
    { branchId: 'a', canEdit: false },
  ]);
  // Opening the dialog for a template also empties the selection left by the previous one.
  store().openPrtTplSettAssignModal('t');
  expect(store().su1PrinterTemplate).toMatchObject({
    assignModalOpen: true,
    assignTemplateId: 't',
    assignSelectedBranches: [],
  });
});
