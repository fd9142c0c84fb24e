/*
 * Renders the card for pairs of a product price and portion prices and checks the amount shown.
 * `getByText` throws unless exactly one text matches, so the lookup is itself the assertion.
 */
import { render, screen } from '@testing-library/react-native';
import { formatLira } from '@/core/utils/amounts';
import type { CategoryProduct } from '@/data/catalogue/catalogueTypes';
import { ProductCardInner } from './ProductCard';

test.each([
  [0, [80, 50], 50],
  [0, [], 0],
  [30, [80, 50], 30],
])('a product with the price %d and the portions %j shows %d', (price, portionPrices, shown) => {
  const portions = portionPrices.map((portionPrice) => ({ price: portionPrice }));
  const product = { id: 'p', price, portions } as CategoryProduct;
  render(<ProductCardInner product={product} onMenuPress={jest.fn()} onToggleActive={jest.fn()} />);
  screen.getByText(formatLira(shown));
});
