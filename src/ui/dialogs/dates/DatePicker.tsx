import DateTimePicker from '@react-native-community/datetimepicker';
import { useCallback, useLayoutEffect, useRef } from 'react';
import type { DatePickerProps } from './datePickerProps';

const MONDAY = 1;

/** The platform's calendar. Mount it while it is open, and unmount it in `onPick` and `onDismiss`. */
export function DatePicker(props: DatePickerProps) {
  // A new handler reopens the native dialog, which would discard the day that the user has marked.
  const latest = useRef(props);
  useLayoutEffect(() => {
    latest.current = props;
  });
  const pick = useCallback((_event: unknown, date: Date) => latest.current.onPick(date), []);
  const dismiss = useCallback(() => latest.current.onDismiss(), []);
  return (
    <DateTimePicker
      testID="date-picker"
      mode="date"
      display="calendar"
      firstDayOfWeek={MONDAY}
      value={props.value}
      onValueChange={pick}
      onDismiss={dismiss}
    />
  );
}
