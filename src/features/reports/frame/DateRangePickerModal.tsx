/*
 * Connects the date range sheet to the report store: the stored days and mode go in, and each
 * change is written straight back. The sheet is mounted only while visible, so closing it unmounts
 * OpenSheet, which resets the mode but leaves the days.
 */
import { memo, useEffect } from 'react';
import { DateRangeSheet } from '@/ui/dialogs/dates/DateRangeSheet';
import { useReportStore } from '../store/reportStore';

interface DateRangePickerProps {
  visible: boolean;
  onClose: () => void;
  onSelect: (start: Date, end: Date) => void;
}

/** The date range sheet of the reports. Its days are kept in the report store between openings. */
export const DateRangePickerModalInner = memo(({ visible, ...sheet }: DateRangePickerProps) =>
  visible ? <OpenSheet {...sheet} /> : null,
);

function OpenSheet(sheet: Omit<DateRangePickerProps, 'visible'>) {
  // The store holds the days as text, so they are parsed for the sheet and turned back with
  // toISOString on a change.
  const start = useReportStore((reports) => reports.rptNativeReportScreen.datePickerTempStartDate);
  const end = useReportStore((reports) => reports.rptNativeReportScreen.datePickerTempEndDate);
  const mode = useReportStore((reports) => reports.rptNativeReportScreen.datePickerMode);
  const actions = useReportStore.getState();
  // Runs on unmount only. Without it, the next opening would start in the mode of the last one.
  useEffect(() => () => useReportStore.getState().rptSetDatePickerMode('none'), []);
  return (
    <DateRangeSheet
      {...sheet}
      start={new Date(start)}
      end={new Date(end)}
      mode={mode}
      onChangeStart={(date) => actions.rptSetDatePickerTempStartDate(date.toISOString())}
      onChangeEnd={(date) => actions.rptSetDatePickerTempEndDate(date.toISOString())}
      onChangeMode={actions.rptSetDatePickerMode}
    />
  );
}
