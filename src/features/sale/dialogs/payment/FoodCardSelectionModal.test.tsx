/*
 * Runs the meal card dialog against a payment that the test ends by hand, so that the state during
 * the payment can be checked as well as the result.
 */
import { isShown, run, tap } from '@dev/testing/saleDialogs';
import { fireEvent, render, screen } from '@testing-library/react-native';
import { useUiStore } from '@/ui/store/uiStore';
import { FoodCardSelectionModal } from './FoodCardSelectionModal';

const TITLE = 'Yemek Kartı Seçimi';
/**
 * The method value 3 counts as a meal card both as a number and as text; cash must be filtered
 * out.
 */
const TYPES = [
  { id: 'cash', name: 'Nakit', method: { id: 1, value: 'Cash' } },
  { id: 'meal', name: 'Öğle Kartı', method: { id: 3, value: 3 } },
  { id: 'text', name: 'Akşam Kartı', method: { id: 3, value: '3' } },
];

test('pays with the chosen meal card and stays open until the payment has ended', async () => {
  let finish = () => {};
  const pay = jest.fn(() => new Promise<void>((resolve) => (finish = resolve)));
  useUiStore.getState().mdlOpenModal('mdlShowFoodCardSelectionModal');
  render(<FoodCardSelectionModal paymentTypes={TYPES} processQuickPayment={pay} />);
  expect(screen.queryByText('Nakit')).toBeNull();
  expect(screen.getByText('Akşam Kartı')).toBeTruthy();

  await tap('Öğle Kartı');
  // Presses whatever buttons are left during the payment: none may close the dialog or pay again.
  for (const control of screen.getAllByRole('button')) fireEvent.press(control);
  expect([isShown(TITLE), screen.queryByText('Öğle Kartı')]).toEqual([true, null]);

  await run(() => finish());
  expect([isShown(TITLE), pay.mock.calls]).toEqual([false, [['FoodCard', TYPES[1]]]]);
});
