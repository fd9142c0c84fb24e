import { foldForSearch } from '@/core/utils/text';
import type { Product } from '@/data/menu/menuTypes';

/** What can be found of each product of a list. Typing searches the same list again with every letter. */
const searchTexts = new WeakMap<readonly Product[], string[]>();

/** The products whose name, price or id contains the text; all of them for a blank text. */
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

/** The product that a finished search can only mean; none when it always asks for a choice. */
export function findSingleMatchingProduct(
  products: readonly Product[],
  searchText?: string | null,
): Product | null {
  const searched = foldForSearch(searchText?.trim());
  if (!searched || !Array.isArray(products)) return null;
  const matches = products.filter(({ name }) => foldForSearch(name).includes(searched));
  return matches.length === 1 && matches[0].isAutomaticSelection !== true ? matches[0] : null;
}
