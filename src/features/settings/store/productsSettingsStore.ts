/*
 * Keeps the menu, category and product picked on the product page, starting with none. Components
 * write through one setter per field; a single reset action puts back the starting values, and it
 * also runs when the session ends or the branch changes.
 */
import { createZopStore, type StoreSet } from '@/core/store/createZopStore';
import { fieldReset, fieldSetters } from '@/core/store/fieldSetters';
import type { CategoryProduct, CategoryTreeNode, Menu } from '@/data/catalogue/catalogueTypes';
import { resetWithSession } from './resetWithSession';

/**
 * Its keys double as the list excluded from persistence, so a field added here is reset and stays
 * unsaved.
 */
const INITIAL = {
  prodSSelectedMenu: null as Menu | null,
  prodSSelectedCategory: null as CategoryTreeNode | null,
  prodSSelectedProduct: null as CategoryProduct | null,
};

export const createProductsSettingsSlice = (set: StoreSet<typeof INITIAL>) => ({
  ...INITIAL,
  ...fieldSetters(set, 'prodS', {
    prodSSetSelectedMenu: 'prodSSelectedMenu',
    prodSSetSelectedCategory: 'prodSSelectedCategory',
    prodSSetSelectedProduct: 'prodSSelectedProduct',
  }),
  prodSClearProductSettings: fieldReset(set, 'prodS/clearProductSettings', INITIAL),
});

/** The selection of the product page, shared with its dialogs. */
export const useProductsSettingsStore = createZopStore('ProductsSettings', createProductsSettingsSlice, {
  excludedFields: Object.keys(INITIAL),
});

resetWithSession(useProductsSettingsStore.getState().prodSClearProductSettings);
