import { useProductsSettingsStore } from '../store/productsSettingsStore';
import { useSettingsUI1Store } from '../store/ui1/settingsUI1Store';

/** The page's forms as they are now, not as they were last rendered. */
export const currentForms = () => useSettingsUI1Store.getState().su1Product;

/** The menu and category that a write goes to; null unless both are selected. */
export function currentTarget() {
  const { prodSSelectedMenu: menu, prodSSelectedCategory: category } = useProductsSettingsStore.getState();
  return menu?.id && category?.id ? { menuId: menu.id, categoryId: category.id } : null;
}

/** For writes whose refusal shows the fixed text, not the server's. */
export const fixedFailure = (failure: string) => ({ failure, refusal: failure });
