import { createZopStore, type StoreSet } from '@/core/store/createZopStore';
import { fieldReset } from '@/core/store/fieldSetters';
import { sliceTools } from '@/core/store/sliceTools';
import { resetWithSession } from '../resetWithSession';
import { COMBO_GROUP_FORM, comboGroupActions } from './comboGroups';
import { ADD_PRODUCT_FORM, addProductActions, EDIT_PRODUCT_FORM, editProductActions } from './products';

const INITIAL = {
  su3ComboGroupForm: COMBO_GROUP_FORM,
  su3AddProductForm: ADD_PRODUCT_FORM,
  su3EditProductForm: EDIT_PRODUCT_FORM,
};

export function createSettingsUI3Slice(set: StoreSet<typeof INITIAL>) {
  const slice = sliceTools(set, 'su3', INITIAL);
  return {
    ...INITIAL,
    ...comboGroupActions(slice('su3ComboGroupForm')),
    ...addProductActions(slice('su3AddProductForm')),
    ...editProductActions(slice('su3EditProductForm')),
    resetSettingsUI3State: fieldReset(set, 'su3/resetAll', INITIAL),
  };
}

/** The combo group editor. The product dialogs keep their forms in `su1Product`, not in the two here. */
export const useSettingsUI3Store = createZopStore('SettingsUI3', createSettingsUI3Slice, {
  excludedFields: Object.keys(INITIAL),
});

resetWithSession(useSettingsUI3Store.getState().resetSettingsUI3State);
