/*
 * Connects the shared date range sheet to the temporary range in the package store. Changes to the
 * start, end or picker mode are written there as the user edits, and the chosen range leaves
 * through the select callback.
 */
import { useEffect } from 'react';
import { parseDateSafe, toDayText } from '@/core/utils/dates';
import { DateRangeSheet } from '@/ui/dialogs/dates/DateRangeSheet';
import { useOrderPackageStore } from '../store/orderPackageStore';

interface DateRangePickerModalProps {
  visible: boolean;
  onClose: () => void;
  onSelect: (start: Date, finish: Date) => void;
}

export const DateRangePickerModal = ({ visible, ...sheet }: DateRangePickerModalProps) =>
  visible ? <OpenSheet {...sheet} /> : null;

/**
 * Dates are held as text in the store and parsed on each render; text that gives no date shows
 * today instead.
 */
function OpenSheet(sheet: Omit<DateRangePickerModalProps, 'visible'>) {
  const start = useOrderPackageStore((pkg) => pkg.pkgDateRangeModalTempStart);
  const end = useOrderPackageStore((pkg) => pkg.pkgDateRangeModalTempEnd);
  const mode = useOrderPackageStore((pkg) => pkg.pkgDateRangePickerMode);
  const actions = useOrderPackageStore.getState();
  // Resets the mode on unmount, so the next opening does not start with a picker already unfolded.
  useEffect(() => () => useOrderPackageStore.getState().pkgSetDateRangePickerMode('none'), []);
  return (
    <DateRangeSheet
      {...sheet}
      start={parseDateSafe(start) ?? new Date()}
      end={parseDateSafe(end) ?? new Date()}
      mode={mode}
      maxHeightRatio={0.7}
      onChangeStart={(date) => actions.pkgSetDateRangeModalTempStart(toDayText(date))}
      onChangeEnd={(date) => actions.pkgSetDateRangeModalTempEnd(toDayText(date))}
      onChangeMode={actions.pkgSetDateRangePickerMode}
    />
  );
}
