/*
 * Checks that text typed into a price field moves up with its row when the row above is deleted.
 */
import { fireEvent, render, screen } from '@testing-library/react-native';
import { UNREADABLE_AMOUNT } from '@/ui/controls/fields/AmountField';
import { AddFeatureGroupModalInner } from './propertyGroupForms';

test('an unreadable price stays in its row when the row above is deleted', () => {
  render(<AddFeatureGroupModalInner visible onSave={jest.fn()} onHide={jest.fn()} />);
  for (const _ of [1, 2, 3]) fireEvent.press(screen.getByRole('button', { name: 'Özellik Ekle' }));
  fireEvent.changeText(screen.getByLabelText('1. özellik fiyatı'), '5');
  fireEvent.changeText(screen.getByLabelText('2. özellik fiyatı'), '1.2.3');
  fireEvent.press(screen.getByLabelText('1. özelliği sil'));
  const prices = screen.getAllByLabelText(/özellik fiyatı/).map((field) => field.props.value);
  // The rows held '5', '1.2.3' and nothing. Without the first, two remain, and only the unreadable
  // one shows the error.
  expect(prices).toEqual(['1.2.3', '']);
  expect(screen.getAllByText(UNREADABLE_AMOUNT)).toHaveLength(1);
});
