import { useShallow } from 'zustand/react/shallow';
import { useProductsSettingsStore } from '../store/productsSettingsStore';

/** The menu, category and product that the product page has selected. */
export const useProductSettingsState = () =>
  useProductsSettingsStore(
    useShallow((store) => ({
      selectedMenu: store.prodSSelectedMenu,
      selectedCategory: store.prodSSelectedCategory,
      selectedProduct: store.prodSSelectedProduct,
      setSelectedMenu: store.prodSSetSelectedMenu,
      setSelectedCategory: store.prodSSetSelectedCategory,
      setSelectedProduct: store.prodSSetSelectedProduct,
    })),
  );

/** The arguments of the product mutations. Check `currentTarget` before a write: an id may be empty. */
export function useTargetIds(): [menuId: string, categoryId: string] {
  const { selectedMenu, selectedCategory } = useProductSettingsState();
  return [selectedMenu?.id ?? '', selectedCategory?.id ?? ''];
}
