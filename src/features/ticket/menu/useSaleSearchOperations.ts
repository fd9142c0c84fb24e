/*
 * Connects the search field of the sale screen to the product grid. Typing stores the text and
 * filters the whole menu, while submitting adds a product when its name is the only match. Options
 * are read through `latest()` on each call, so a submit sees the text that the last typing stored.
 */
import type { Product, SalesCategory } from '@/data/menu/menuTypes';
import { type OptionsSource, useOperations } from '../useOperations';
import { filterProductsBySearchText, findSingleMatchingProduct } from './productSearch';

interface SaleSearchOptions {
  /** The whole menu, regardless of the selected category. */
  products: Product[];
  selectedCategory: SalesCategory | null;
  selectedSubCategory: SalesCategory | null;
  searchText: string;
  setSearchText: (text: string) => void;
  setFilteredProducts: (products: Product[]) => void;
  filterProductsByCategory: (categoryId: string) => void;
  handleProductSelect: (product: Product) => void;
  onProductSelected?: () => void;
}

export const useSaleSearchOperations = (options: OptionsSource<SaleSearchOptions>) =>
  useOperations(options, createSearch);

const createSearch = (latest: () => SaleSearchOptions) => ({
  /** Clearing the field shows the selected category again. */
  handleSearch: (text: string): void => {
    const { products, setSearchText, setFilteredProducts, ...sale } = latest();
    setSearchText(text);
    // The sub-category is the narrower selection, so it wins over its parent.
    const category = sale.selectedSubCategory ?? sale.selectedCategory;
    // With no category selected, a blank text reaches the search as well, which then returns the
    // whole menu.
    if (category && !text.trim()) sale.filterProductsByCategory(category.id);
    else setFilteredProducts(filterProductsBySearchText(products, text));
  },
  /** Selects the match if there is exactly one. */
  handleSearchSubmit: (): void => {
    const { products, searchText, setSearchText, handleProductSelect, onProductSelected } = latest();
    // Compares names only, whereas the grid also matches prices and ids. A single product on
    // display is therefore not always added.
    const product = findSingleMatchingProduct(products, searchText);
    // The text stays in the field when nothing is added, so the user can go on typing.
    if (!product) return;
    handleProductSelect(product);
    setSearchText('');
    onProductSelected?.();
  },
});
