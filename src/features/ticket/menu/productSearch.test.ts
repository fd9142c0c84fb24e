/*
 * Checks, for the same typed text, which products the list shows and which one Enter adds.
 */
import type { Product } from '@/data/menu/menuTypes';
import { filterProductsBySearchText, findSingleMatchingProduct } from './productSearch';

const products: Product[] = [
  { id: 'p-7', name: 'İskender', price: 112.5 },
  { id: 'p-12', name: 'Izgara Köfte', price: 90 },
  { id: 'p-8', name: 'Köfte Dürüm', price: 70, isAutomaticSelection: true },
];

// The text 12 finds one product by its price of 112.5 and another by its id, but neither by name,
// so Enter adds nothing.
test.each([
  ['iskender', 'İskender', 'İskender'],
  [' IZGARA ', 'Izgara Köfte', 'Izgara Köfte'],
  ['12', 'İskender, Izgara Köfte', undefined],
  ['köfte', 'Izgara Köfte, Köfte Dürüm', undefined],
  ['dürüm', 'Köfte Dürüm', undefined],
  ['  ', 'İskender, Izgara Köfte, Köfte Dürüm', undefined],
])('typing "%s" shows %s, and Enter adds %s', (text, shown, added) => {
  const names = filterProductsBySearchText(products, text).map(({ name }) => name);
  expect(names.join(', ')).toBe(shown);
  expect(findSingleMatchingProduct(products, text)?.name).toBe(added);
});
