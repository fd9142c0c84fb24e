/*
 * Checks that `AmountField` keeps the text as typed while it passes on the parsed amount.
 * `PriceForm` plays the parent that stores the amount and feeds it back, which is what makes the
 * field choose between the typed text and the formatted amount.
 */
import { fireEvent, render, screen } from '@testing-library/react-native';
import { useState } from 'react';
import { AmountField, UNREADABLE_AMOUNT } from './AmountField';

/**
 * Written on each render of `PriceForm`, so a test can read the state from outside.
 */
let storedAmount: number | null;

function PriceForm({ empty }: { empty: number | null }) {
  const [price, setPrice] = useState(empty);
  storedAmount = price;
  return <AmountField label="Fiyat" amount={price} onChangeAmount={(amount) => setPrice(amount ?? empty)} />;
}

// A null amount without `isMarked` is an empty or just begun entry; "," has no digit yet. With
// `isMarked` it is unreadable, such as "0,004", which is below 0,01.
test.each([
  { typed: '12,', shown: '12,', amount: 12 },
  { typed: '12,50', shown: '12,50', amount: 12.5 },
  { typed: '0,0', shown: '0,0', amount: 0 },
  { typed: '1.250', shown: '1.250', amount: 1250 },
  { typed: '1.234,5 TL', shown: '1.234,5', amount: 1234.5 },
  { typed: '', shown: '', amount: null },
  { typed: ',', shown: ',', amount: null },
  { typed: '1.234.567', shown: '1.234.567', amount: null, isMarked: true },
  { typed: '0,004', shown: '0,004', amount: null, isMarked: true },
  { typed: '12-5', shown: '12-5', amount: null, isMarked: true },
])('"$typed" parses to $amount and keeps its typed form', ({ typed, shown, amount, isMarked = false }) => {
  for (const empty of [null, 0]) {
    const { unmount } = render(<PriceForm empty={empty} />);
    const field = screen.getByLabelText('Fiyat');
    // A first amount of 7 shows that a text without an amount clears the stored one.
    fireEvent.changeText(field, '7');
    fireEvent.changeText(field, typed);
    expect(field.props.value).toBe(shown);
    expect(storedAmount).toBe(amount ?? empty);
    expect(screen.queryByText(UNREADABLE_AMOUNT) !== null).toBe(isMarked);
    unmount();
  }
});

test('an amount set from outside replaces the typed text', () => {
  const { rerender } = render(<AmountField label="Fiyat" amount={null} onChangeAmount={() => undefined} />);
  rerender(<AmountField label="Fiyat" amount={9.5} onChangeAmount={() => undefined} />);
  expect(screen.getByLabelText('Fiyat').props.value).toBe('9,5');
});
