/*
 * Mounts the orders screen in a wide and a narrow window and drives it through the order store
 * alone, to show that rows and counters follow the store.
 */
import { act, render, screen } from '@testing-library/react-native';
import { Dimensions } from 'react-native';
import { useOrderPackageStore } from '../store/orderPackageStore';
import { OrdersScreen } from './OrdersScreen';

const store = useOrderPackageStore.getState;
const entry = (id: string, status: string) => ({
  id,
  status,
  items: [1, 2, 3],
  grandTotal: 1042.5,
  createdAt: '2024-01-05T10:30:00',
});

test.each([
  [1280, '3'],
  [400, '3 ürün'],
])('at a width of %i the tab follows the order list', async (width, lineCount) => {
  Dimensions.set({ window: { width, height: 800, scale: 1, fontScale: 1 } });
  store().pkgSetOrders([]);
  render(<OrdersScreen />);
  expect(screen.getByText('Henüz sipariş yok')).toBeVisible();

  // Ends with two orders: 'gone' is removed again, and the added '7' comes before the older one.
  await act(async () => {
    store().pkgSetOrders([entry('gone', 'pending'), entry('1700000123456', 'pending')]);
    store().pkgAddOrder(entry('7', 'held'));
    store().pkgRemoveOrder('gone');
    store().pkgUpdateOrderStatus('1700000123456', 'preparing');
    store().pkgClearFilters();
  });
  // 'held' belongs to no counter, so two orders give 0, 1 and 0. The long id shows its last six
  // characters.
  expect(screen.root).toHaveTextContent(
    /Bekleyen0Hazırlanan1Tamamlanan0.*#7.*held.*#12345605.01.2024 10:30.*Hazırlanıyor/,
  );
  expect(screen.getAllByText('₺1042.50')).toHaveLength(2);
  expect(screen.getAllByText(lineCount)).toHaveLength(2);
  screen.unmount();
});
