import { foldForSearch } from '@/core/utils/text';
import type { Product } from '@/data/menu/menuTypes';

/** Caches the search text per product list, because each keystroke searches the same list. */
const searchTexts = new WeakMap<readonly Product[], string[]>();

/** Matches name, price or id. A blank text returns all products. */
export function filterProductsBySearchText(products: Product[], searchText?: string | null): Product[] {
  if (!Array.isArray(products)) return [];
  const searched = foldForSearch(searchText?.trim());
  if (!searched) return products;
  let texts = searchTexts.get(products);
  if (!texts) {
    texts = products.map(({ name, price, id }) => foldForSearch([name, price, id].join('\n')));
    searchTexts.set(products, texts);
  }
  return products.filter((_product, at) => texts[at]?.includes(searched));
}

/** The only match of a submitted search, unless that product always opens its dialog. */
export function findSingleMatchingProduct(
  products: readonly Product[],
  searchText?: string | null,
): Product | null {
  const searched = foldForSearch(searchText?.trim());
  if (!searched || !Array.isArray(products)) return null;
  const matches = products.filter(({ name }) => foldForSearch(name).includes(searched));
  return matches.length === 1 && matches[0].isAutomaticSelection !== true ? matches[0] : null;
}
