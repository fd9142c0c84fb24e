import { fireEvent, render, screen } from '@testing-library/react-native';
import { act } from 'react';
import { UNREADABLE_AMOUNT } from '@/ui/controls/fields/AmountField';
import { useSettingsUI1Store } from '../store/ui1/settingsUI1Store';
import { PropertyRows } from './propertyGroupFields';

test('an unreadable price stays in its row when the row above is deleted', () => {
  render(<PropertyRows kind="Add" />);
  for (const _ of [1, 2, 3]) act(useSettingsUI1Store.getState().addFeatureGroupSettAddFormProperty);
  fireEvent.changeText(screen.getByLabelText('1. özellik fiyatı'), '5');
  fireEvent.changeText(screen.getByLabelText('2. özellik fiyatı'), '1.2.3');
  fireEvent.press(screen.getByLabelText('1. özelliği sil'));
  const prices = screen.getAllByLabelText(/özellik fiyatı/).map((field) => field.props.value);
  expect(prices).toEqual(['1.2.3', '']);
  expect(screen.getAllByText(UNREADABLE_AMOUNT)).toHaveLength(1);
});
