/*
 * Drives the product dialog on its own, with a mock in place of the ticket, to check that it hands
 * over a line once and with the quantity it displays.
 */
import { act, fireEvent, render, screen } from '@testing-library/react-native';
import type { Product } from '@/data/menu/menuTypes';
import { ProductSelectModal } from './ProductSelectModal';

const TEA = { id: 'cay', name: 'Çay', portions: [{ id: 'tek', name: 'Tek', price: 25 }] } as Product;

function open() {
  const onAddToCart = jest.fn();
  // This onClose does nothing, so the dialog stays mounted and a second tap still finds its
  // button.
  render(<ProductSelectModal isOpen product={TEA} onAddToCart={onAddToCart} onClose={jest.fn()} />);
  return onAddToCart;
}

test('a second tap before the dialog is gone adds nothing', async () => {
  const onAddToCart = open();
  await act(async () => fireEvent.press(screen.getByText('Ekle')));
  await act(async () => fireEvent.press(screen.getByText('Ekle')));
  expect(onAddToCart).toHaveBeenCalledTimes(1);
});

test('a quantity below half a portion shows as the half that is charged', async () => {
  const onAddToCart = open();
  // The tea's portion has no unit, so 0.35 is not taken as a weight and becomes half a portion.
  fireEvent.changeText(screen.getByLabelText('Miktar'), '0,35');
  fireEvent(screen.getByLabelText('Miktar'), 'blur');
  expect(screen.getByLabelText('Miktar')).toHaveDisplayValue('0.5');
  await act(async () => fireEvent.press(screen.getByText('Ekle')));
  expect(onAddToCart.mock.calls[0]?.[1]).toBe(0.5);
});
