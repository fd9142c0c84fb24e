import { useState } from 'react';
import { isUnreadableAmount, parseAmount } from '@/core/utils/amounts';
import { TextField, type TextFieldProps } from './TextField';

interface AmountFieldProps extends Omit<TextFieldProps, 'value' | 'onChangeText'> {
  amount: number | null;
  /** Null while the field is empty or unreadable. A form with an optional amount must not save an unreadable one. */
  onChangeAmount: (amount: number | null, text: { isUnreadable: boolean }) => void;
}

export const UNREADABLE_AMOUNT = 'Tutar okunamadı. Örnek: 1250,50';

/** Keeps the typed text, such as "12,", as long as it parses to `amount`. */
export function AmountField({ amount, onChangeAmount, error, ...field }: AmountFieldProps) {
  const [typed, setTyped] = useState('');
  // Some forms store 0 for an empty field, which must still look empty.
  const isCurrent = (readAmount(typed) ?? 0) === (amount ?? 0);

  const change = (text: string) => {
    const digits = text.replace(/[^\d.,-]/g, '');
    setTyped(digits);
    onChangeAmount(readAmount(digits), { isUnreadable: isUnreadable(digits) });
  };
  return (
    <TextField
      keyboardType="decimal-pad"
      placeholder="0,00"
      selectTextOnFocus
      {...field}
      error={isCurrent && isUnreadable(typed) ? UNREADABLE_AMOUNT : error}
      value={isCurrent ? typed : String(amount ?? '').replace('.', ',')}
      onChangeText={change}
    />
  );
}

const readAmount = (text: string): number | null =>
  !text || isUnreadableAmount(text) ? null : parseAmount(text);

/** A lone sign or separator is the start of a number, not an error. */
const isUnreadable = (text: string) => /\d/.test(text) && readAmount(text) === null;
