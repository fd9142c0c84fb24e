import { act, fireEvent, render, screen } from '@testing-library/react-native';
import type { Product } from '@/data/menu/menuTypes';
import { ProductSelectModal } from './ProductSelectModal';

test('a second tap before the dialog is gone adds nothing', async () => {
  const product = { id: 'cay', name: 'Çay', portions: [{ id: 'tek', name: 'Tek', price: 25 }] } as Product;
  const onAddToCart = jest.fn();
  render(<ProductSelectModal isOpen product={product} onAddToCart={onAddToCart} onClose={jest.fn()} />);
  await act(async () => fireEvent.press(screen.getByText('Ekle')));
  await act(async () => fireEvent.press(screen.getByText('Ekle')));
  expect(onAddToCart).toHaveBeenCalledTimes(1);
});
