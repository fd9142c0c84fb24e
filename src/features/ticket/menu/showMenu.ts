/*
 * Builds the complete display state of a menu and writes it to the sale store in one call. The
 * price list is applied before sorting and selecting, so that the selected categories and filtered
 * products already carry the list prices. A typed search then replaces only the filtered products.
 * Building the state is kept apart from storing it, so a caller with its own setters can use it
 * too.
 */
import type { SalesMenu } from '@/data/menu/menuTypes';
import type { PriceTag } from '@/data/priceTags/priceTagTypes';
import { type CategoryDisplayResult, useSaleStore } from '../saleStore';
import {
  applyActivePriceTagToMenu,
  filterProductsByCategoryPure,
  findSubCategories,
  processCategoriesForDisplay,
} from './menuDisplay';
import { filterProductsBySearchText } from './productSearch';

/**
 * The sub-category counts only when the category is found as well.
 */
interface MenuPosition {
  categoryId?: string;
  subCategoryId?: string;
}

export function showMenu(menu: SalesMenu, priceTags: PriceTag[], position?: MenuPosition): void {
  const { saleSearchText: text, setSaleCategoryDisplayResult } = useSaleStore.getState();
  const shown = toShownMenu(menu, priceTags, position);
  // A search in progress survives a menu change: it runs again over the new products. Without a
  // text there is nothing to spread, and the category's products remain.
  const found = text && { filteredProducts: filterProductsBySearchText(shown.products, text) };
  setSaleCategoryDisplayResult({ ...shown, ...found });
}

/** Applies the active price list and selects the given position if it still exists, else the first category. */
export function toShownMenu(
  { categories, products }: SalesMenu,
  priceTags: PriceTag[],
  position: MenuPosition = {},
): CategoryDisplayResult {
  const { updatedCategories, updatedProducts } = applyActivePriceTagToMenu(priceTags, categories, products);
  const display = processCategoriesForDisplay(updatedCategories, updatedProducts);
  const { sortedCategories, sortedProducts, sortedParents } = display;
  // Looks among the top categories, so a position whose category has left the menu falls back to
  // the initial selection.
  const kept = sortedParents.find(({ id }) => id === position.categoryId);
  const subCategories = kept ? findSubCategories(kept.id, sortedCategories) : display.initialSubs;
  const keptSub = kept && subCategories.find(({ id }) => id === position.subCategoryId);
  const selectedCategory = kept ?? display.initialSelectedCategory;
  // If the kept category has lost its selected sub-category, the first remaining one opens: with
  // `juice` gone from `drinks`, that is `tea`.
  const selectedSubCategory = keptSub ?? subCategories[0] ?? null;
  // The sub-category takes precedence. Both are null only for a menu without categories, and then
  // the unfiltered products are returned.
  const shown = selectedSubCategory ?? selectedCategory;

  return {
    categories: sortedCategories,
    products: sortedProducts,
    parentCategories: sortedParents,
    subCategories,
    selectedCategory,
    selectedSubCategory,
    filteredProducts: shown
      ? filterProductsByCategoryPure(shown.id, sortedProducts, sortedCategories)
      : sortedProducts,
  };
}
