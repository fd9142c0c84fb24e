/*
 * Runs category navigation and search together on the real sale store, as they depend on each
 * other: search hands a cleared field to the navigation's filter. Handlers are called inside
 * `act`, and the result is read from the store instead of the hook.
 */
import { act, renderHook } from '@testing-library/react-native';
import type { Product, SalesCategory } from '@/data/menu/menuTypes';
import { useSaleStore } from '../saleStore';
import { useCategoryNavigation } from './useCategoryNavigation';
import { useSaleSearchOperations } from './useSaleSearchOperations';

/**
 * `toast` has no order, which counts as 0, so it comes before `soup` and is the sub-category that
 * opens first.
 */
const categories: SalesCategory[] = [
  { id: 'food', name: 'Yemek' },
  { id: 'soup', name: 'Çorba', parentId: 'food', order: 2 },
  { id: 'toast', name: 'Tost', parentId: 'food' },
];
const products: Product[] = [
  { id: 'p1', name: 'Mercimek', price: 12.5, categoryId: 'soup' },
  { id: 'p2', name: 'KAŞARLI TOST', price: 80, categoryId: 'toast' },
  { id: 'p3', name: 'Karışık Tost', price: 90, categoryId: 'toast' },
];

const sale = useSaleStore.getState;
const shown = () => sale().saleFilteredProducts.map(({ id }) => id);
const handleProductSelect = jest.fn();

/**
 * Returns the handlers of the first render. The tests go on calling them after the store has
 * changed, so they also show that a handler sees current options and not those it was created
 * with.
 */
function open() {
  const { result } = renderHook(() => {
    const store = useSaleStore();
    const navigation = useCategoryNavigation({
      categories,
      products,
      setFilteredProducts: store.setSaleFilteredProducts,
      setSubCategories: store.setSaleSubCategories,
      setSelectedCategory: store.setSaleSelectedCategory,
      setSelectedSubCategory: store.setSaleSelectedSubCategory,
    });
    // Receives the whole menu as `products`, while the selection and the text come from the store
    // on each render.
    const search = useSaleSearchOperations({
      products,
      selectedCategory: store.saleSelectedCategory,
      selectedSubCategory: store.saleSelectedSubCategory,
      searchText: store.saleSearchText,
      setSearchText: store.setSaleSearchText,
      setFilteredProducts: store.setSaleFilteredProducts,
      filterProductsByCategory: navigation.filterProductsByCategory,
      handleProductSelect,
    });
    return { ...navigation, ...search };
  });
  return result.current;
}

test('a category opens its first sub-category, and clearing the search returns to it', () => {
  const { handleCategorySelect, handleSubCategorySelect, handleSearch } = open();
  act(() => handleCategorySelect(categories[0]!));
  expect(sale().saleSubCategories.map(({ id }) => id)).toEqual(['toast', 'soup']);
  expect(shown()).toEqual(['p2', 'p3']);
  act(() => handleSubCategorySelect(categories[1]!));
  expect(shown()).toEqual(['p1']);
  // Soup is selected, yet both toasts appear: a search covers the whole menu and ignores the blank
  // before the word.
  act(() => handleSearch(' tost'));
  expect(shown()).toEqual(['p2', 'p3']);
  act(() => handleSearch('12.5'));
  expect(shown()).toEqual(['p1']);
  // A blank text counts as cleared and brings back the selected sub-category, not the first one.
  act(() => handleSearch(' '));
  expect(shown()).toEqual(['p1']);
});

test('submitting a search adds the only matching product', () => {
  const { handleSearch, handleSearchSubmit } = open();
  // The first text matches two names, the second only a price, and the third no name because it
  // lacks the ş. None of them adds a product; only the last finds exactly one name.
  for (const text of ['tost', '12.5', 'kasar', 'kaşar']) {
    act(() => handleSearch(text));
    act(handleSearchSubmit);
  }
  expect(handleProductSelect.mock.calls).toEqual([[products[1]]]);
  // A successful submit empties the field.
  expect(sale().saleSearchText).toBe('');
});
