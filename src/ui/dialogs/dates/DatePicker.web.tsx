import { type CSSProperties, useEffect, useRef, useState } from 'react';
import { parseDateSafe, toDayText } from '@/core/utils/dates';
import { useIsDark } from '@/ui/theme/DarkSchemeContext';
import { radius } from '@/ui/theme/radius';
import { useThemeTokens } from '@/ui/theme/useThemeTokens';
import { DialogFrame } from '../DialogFrame';
import type { DatePickerProps } from './datePickerProps';

/**
 * The browser's date input, in a dialog because browsers do not report a dismissed calendar. A day chosen in
 * the calendar is picked at once. A typed day needs confirming, since every digit changes the value.
 */
export function DatePicker({ value, onPick, onDismiss }: DatePickerProps) {
  const theme = useThemeTokens();
  const colorScheme = useIsDark() ? 'dark' : 'light';
  const input = useRef<HTMLInputElement>(null);
  const isTyping = useRef(false);
  const [text, setText] = useState(() => toDayText(value));

  useEffect(() => {
    // The calendar is anchored to the input, which has no position until the dialog is laid out.
    const timer = setTimeout(() => openCalendar(input.current), 50);
    return () => clearTimeout(timer);
  }, []);

  const pick = (dayText: string) => {
    const day = toDay(dayText);
    if (day) onPick(day);
  };
  return (
    <DialogFrame
      title="Tarih Seçin"
      icon="Calendar"
      maxWidth={360}
      confirmText="Tamam"
      canConfirm={toDay(text) !== null}
      onConfirm={() => pick(text)}
      onClose={onDismiss}
    >
      <input
        ref={input}
        type="date"
        aria-label="Tarih"
        max="9999-12-31"
        value={text}
        onPointerDown={() => {
          isTyping.current = false;
        }}
        onKeyDown={(event) => {
          isTyping.current = true;
          if (event.key !== 'Enter') return;
          event.preventDefault();
          pick(text);
        }}
        onChange={({ target }) => {
          setText(target.value);
          if (!isTyping.current) pick(target.value);
        }}
        style={{ ...FIELD, ...theme.bgSurface, ...theme.textPrimary, ...theme.borderMedium, colorScheme }}
      />
    </DialogFrame>
  );
}

/** Null while the year is incomplete: the input reports a typed "20" as the year 0020. */
const toDay = (text: string) => (text.startsWith('0') ? null : parseDateSafe(text));

function openCalendar(input: HTMLInputElement | null): void {
  input?.focus();
  try {
    input?.showPicker();
  } catch {
    // Older browsers and embedded pages refuse; the input's own calendar button still works.
  }
}

const FIELD: CSSProperties = {
  boxSizing: 'border-box',
  width: '100%',
  height: 48,
  padding: '0 12px',
  borderStyle: 'solid',
  borderWidth: 1,
  borderRadius: radius.control,
  font: '16px system-ui, sans-serif',
};
