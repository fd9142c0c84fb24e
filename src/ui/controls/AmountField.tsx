import { useState } from 'react';
import { parseAmount } from '@/core/utils/amounts';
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
  // The browser selects the text a moment after the focus, which on a busy device overwrites the first digits.
  const [isPrefilled] = useState(Boolean(amount));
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
      selectTextOnFocus={isPrefilled}
      {...field}
      error={isCurrent && isUnreadable(typed) ? UNREADABLE_AMOUNT : error}
      value={isCurrent ? typed : String(amount ?? '').replace('.', ',')}
      onChangeText={change}
    />
  );
}

function readAmount(text: string): number | null {
  const amount = parseAmount(text);
  // The parser stops at a minus sign and would read "12-5" as 12.
  return Number.isNaN(amount) || text.includes('-', 1) ? null : amount;
}

/** A lone sign or separator is the start of a number, not an error. */
const isUnreadable = (text: string) => /\d/.test(text) && readAmount(text) === null;
