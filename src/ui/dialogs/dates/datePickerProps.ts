export interface DatePickerProps {
  /** The day on which the calendar opens. */
  value: Date;
  /** Only the local calendar day of the date is meaningful. */
  onPick: (date: Date) => void;
  onDismiss: () => void;
}
