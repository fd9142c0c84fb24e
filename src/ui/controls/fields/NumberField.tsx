import { useState } from 'react';
import { TextField, type TextFieldProps } from './TextField';

interface NumberFieldProps extends Omit<TextFieldProps, 'value' | 'onChangeText'> {
  number: number | null | undefined;
  /** Returns the number to store for a text, also for an empty one. Undefined refuses the text. */
  toNumber: (text: string) => number | undefined;
  onChangeNumber: (number: number) => void;
  /** Leaves the field empty for 0. */
  hidesZero?: boolean;
}

/**
 * A field for a whole number. It shows the typed text until it loses the focus, even if `toNumber` returns another
 * number. Otherwise 10 could not be typed with a minimum of 2: its first digit would turn into a 2.
 */
export function NumberField({
  number,
  toNumber,
  onChangeNumber,
  hidesZero = false,
  onBlur,
  ...field
}: NumberFieldProps) {
  const [typed, setTyped] = useState<string | null>(null);
  const isCurrent = typed !== null && toNumber(typed) === number;
  const change = (text: string) => {
    const next = toNumber(text);
    if (next === undefined) return;
    // A text that is not a number is replaced by the stored number.
    setTyped(/^-?\d*$/.test(text) ? text : null);
    onChangeNumber(next);
  };
  return (
    <TextField
      keyboardType="number-pad"
      selectTextOnFocus
      {...field}
      value={isCurrent ? typed : String((hidesZero ? number || '' : number) ?? '')}
      onChangeText={change}
      onBlur={(event) => {
        setTyped(null);
        onBlur?.(event);
      }}
    />
  );
}

/** Reads the whole number that a text begins with, at least `minimum`. A text without one gives the minimum. */
export const wholeNumberFrom =
  (minimum: number) =>
  (text: string): number =>
    Math.max(minimum, Number.parseInt(text, 10) || 0);
