/*
 * Reacts to a tapped category by updating the selection, the row of sub-categories and the product
 * grid through the setters in the options. Both handlers end in the same filter function, which is
 * also returned for use by other code. Options are read through `latest()` when a handler runs, so
 * it works with the menu of that moment and not with the one from its creation.
 */
import { log } from '@/core/log/logService';
import type { Product, SalesCategory } from '@/data/menu/menuTypes';
import { type OptionsSource, useOperations } from '../useOperations';
import { filterProductsByCategoryPure, findSubCategories } from './menuDisplay';

interface CategoryNavigationOptions {
  /** All categories of the menu, sub-categories included. */
  categories: SalesCategory[];
  products: Product[];
  setFilteredProducts: (products: Product[]) => void;
  setSubCategories: (categories: SalesCategory[]) => void;
  setSelectedCategory: (category: SalesCategory | null) => void;
  setSelectedSubCategory: (category: SalesCategory | null) => void;
}

/** Handles taps on categories and sub-categories. */
export const useCategoryNavigation = (options: OptionsSource<CategoryNavigationOptions>) =>
  useOperations(options, createNavigation);

function createNavigation(latest: () => CategoryNavigationOptions) {
  // The caller can pass products that the options do not hold yet, such as those of a menu just
  // loaded. The categories still come from the options and matter only when no product has the
  // category's id.
  const filterProductsByCategory = (categoryId: string, products = latest().products): void =>
    latest().setFilteredProducts(filterProductsByCategoryPure(categoryId, products, latest().categories));

  return {
    filterProductsByCategory,
    handleCategorySelect: (category: SalesCategory): void => {
      const { id: categoryId, name: categoryName } = category;
      log('Category', 'info', 'Category selected', { categoryId, categoryName });
      const { categories, setSelectedCategory, setSelectedSubCategory, setSubCategories } = latest();
      const subCategories = findSubCategories(categoryId, categories);
      // Null when there are no sub-categories, which also clears a selection left from the
      // previous category.
      const [first = null] = subCategories;
      setSelectedCategory(category);
      setSubCategories(subCategories);
      setSelectedSubCategory(first);
      // Shows the products of the first sub-category, or of the category itself if it has none.
      filterProductsByCategory(first?.id ?? categoryId);
    },
    handleSubCategorySelect: (subCategory: SalesCategory): void => {
      const { id: subCategoryId, name: subCategoryName } = subCategory;
      log('Category', 'info', 'Sub-category selected', { subCategoryId, subCategoryName });
      // The parent category and the row of sub-categories stay as they are.
      latest().setSelectedSubCategory(subCategory);
      filterProductsByCategory(subCategoryId);
    },
  };
}
