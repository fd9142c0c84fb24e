import { useState } from 'react';
import { isUnreadableDecimal, isUnreadableMoney, parseDecimal, parseMoney } from '@/core/utils/amounts';
import { TextField, type TextFieldProps } from './TextField';

interface AmountFieldProps extends Omit<TextFieldProps, 'value' | 'onChangeText'> {
  amount: number | null;
  /** For a percentage, where "1.250" is 1.25. */
  isRate?: boolean;
  /** Null while the field is empty or unreadable. A form with an optional amount must not save an unreadable one. */
  onChangeAmount: (amount: number | null, text: { isUnreadable: boolean }) => void;
}

export const UNREADABLE_AMOUNT = 'Tutar okunamadı. Örnek: 1250,50';

/** Keeps the typed text, such as "12,", as long as it parses to `amount`. */
export function AmountField({ amount, isRate = false, onChangeAmount, error, ...field }: AmountFieldProps) {
  const [typed, setTyped] = useState('');
  // Some forms store 0 for an empty field, which must still look empty.
  const isCurrent = (read(typed, isRate) ?? 0) === (amount ?? 0);
  /** A lone sign or separator is the start of a number, not an error. */
  const isUnreadable = (text: string) => /\d/.test(text) && read(text, isRate) === null;

  const change = (text: string) => {
    const digits = text.replace(/[^\d.,-]/g, '');
    setTyped(digits);
    onChangeAmount(read(digits, isRate), { isUnreadable: isUnreadable(digits) });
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

const KURUS = 0.01;

function read(text: string, isRate: boolean): number | null {
  if (!text) return null;
  if (isRate) return isUnreadableDecimal(text) ? null : parseDecimal(text);
  if (isUnreadableMoney(text)) return null;
  const amount = parseMoney(text);
  // The cloud would book a smaller amount as 0.
  return amount !== 0 && Math.abs(amount) < KURUS ? null : amount;
}
