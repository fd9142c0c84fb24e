/*
 * Checks that `NumberField` shows the typed text during typing and the stored number after the
 * blur, with a form that starts at 30 and feeds the number back.
 */
import { fireEvent, render, screen } from '@testing-library/react-native';
import { useState } from 'react';
import { NumberField, wholeNumberFrom } from './NumberField';

let stored: number;

function Form({ minimum }: { minimum: number }) {
  const [number, setNumber] = useState(30);
  stored = number;
  return (
    <NumberField
      label="Sayı"
      number={number}
      toNumber={wholeNumberFrom(minimum)}
      onChangeNumber={setNumber}
    />
  );
}

const field = () => screen.getByLabelText('Sayı');

test.each([
  { minimum: 2, typed: ['1'], shown: '1', expected: 2 },
  { minimum: 2, typed: ['1', '10'], shown: '10', expected: 10 },
  { minimum: 1, typed: ['', '4', '45'], shown: '45', expected: 45 },
  { minimum: 0, typed: ['3.7 kg'], shown: '3', expected: 3 },
])('typing $typed with a minimum of $minimum stores $expected', ({ minimum, typed, shown, expected }) => {
  render(<Form minimum={minimum} />);
  for (const text of typed) fireEvent.changeText(field(), text);
  expect(field().props.value).toBe(shown);
  fireEvent(field(), 'blur');
  expect(field().props.value).toBe(String(expected));
  expect(stored).toBe(expected);
});
