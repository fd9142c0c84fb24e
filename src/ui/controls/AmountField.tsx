import { useState } from 'react';
import { parseAmount } from '@/core/utils/amounts';
import { TextField, type TextFieldProps } from './TextField';

interface AmountFieldProps extends Omit<TextFieldProps, 'value' | 'onChangeText'> {
  amount: number | null;
  /** Null while there is no number in the field. */
  onChangeAmount: (amount: number | null) => void;
}

/** Keeps the typed text, such as "12,", as long as it parses to `amount`. */
export function AmountField({ amount, onChangeAmount, ...field }: AmountFieldProps) {
  const [typed, setTyped] = useState('');
  // Some forms store 0 for an empty field, which must still look empty.
  const isCurrent = (readAmount(typed) ?? 0) === (amount ?? 0);

  const change = (text: string) => {
    const digits = text.replace(/[^\d.,-]/g, '');
    setTyped(digits);
    onChangeAmount(readAmount(digits));
  };
  return (
    <TextField
      keyboardType="decimal-pad"
      placeholder="0,00"
      selectTextOnFocus
      {...field}
      value={isCurrent ? typed : String(amount ?? '').replace('.', ',')}
      onChangeText={change}
    />
  );
}

function readAmount(text: string): number | null {
  const amount = parseAmount(text);
  return Number.isNaN(amount) ? null : amount;
}
