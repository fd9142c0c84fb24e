import type { SalesMenu } from '@/data/menu/menuTypes';
import type { PriceTag } from '@/data/priceTags/priceTagTypes';
import { useSaleStore } from '../saleStore';
import {
  applyActivePriceTagToMenu,
  filterProductsByCategoryPure,
  findSubCategories,
  processCategoriesForDisplay,
} from './menuDisplay';

/**
 * Puts a menu on the sale screen, at the prices of the active price list.
 * It opens at the given place as far as that still exists, else at its start.
 */
export function showMenu(
  { categories, products }: SalesMenu,
  priceTags: PriceTag[],
  place: { categoryId?: string; subCategoryId?: string } = {},
): void {
  const { updatedCategories, updatedProducts } = applyActivePriceTagToMenu(priceTags, categories, products);
  const display = processCategoriesForDisplay(updatedCategories, updatedProducts);
  const { sortedCategories, sortedProducts, sortedParents } = display;
  const kept = sortedParents.find(({ id }) => id === place.categoryId);
  const subCategories = kept ? findSubCategories(kept.id, sortedCategories) : display.initialSubs;
  const keptSub = kept && subCategories.find(({ id }) => id === place.subCategoryId);
  const selectedCategory = kept ?? display.initialSelectedCategory;
  const selectedSubCategory = keptSub ?? subCategories[0] ?? null;
  const shown = selectedSubCategory ?? selectedCategory;

  useSaleStore.getState().setSaleCategoryDisplayResult({
    categories: sortedCategories,
    products: sortedProducts,
    parentCategories: sortedParents,
    subCategories,
    selectedCategory,
    selectedSubCategory,
    filteredProducts: shown
      ? filterProductsByCategoryPure(shown.id, sortedProducts, sortedCategories)
      : sortedProducts,
  });
}
