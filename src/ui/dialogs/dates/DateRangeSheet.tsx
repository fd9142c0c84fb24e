/*
 * Shows the two days of a range as fields, each of which opens a calendar, and hands both over on
 * confirming. Nothing is stored here: a press on a field asks the caller for a new `mode`, which
 * mounts the calendar, and a picked day goes back through the change handlers to return as a prop.
 * While the days are in reverse order, a message appears and confirming is disabled.
 */
import { StyleSheet, View } from 'react-native';
import { formatLongDate } from '@/ui/clockTexts';
import { AppPressable } from '@/ui/controls/AppPressable';
import { AppText } from '@/ui/controls/AppText';
import { Icon } from '@/ui/icons/Icon';
import { ns } from '@/ui/theme/atomicStyles';
import { radius } from '@/ui/theme/radius';
import { useTones } from '@/ui/theme/tones';
import { useThemeTokens } from '@/ui/theme/useThemeTokens';
import { DialogFrame } from '../DialogFrame';
import { DatePicker } from './DatePicker';

interface DateRangeSheetProps {
  start: Date;
  end: Date;
  /** The day whose calendar is open. */
  mode: 'none' | 'start' | 'end';
  onChangeStart: (date: Date) => void;
  onChangeEnd: (date: Date) => void;
  /**
   * The caller must pass the new mode back as `mode`, or the calendar neither opens nor closes.
   */
  onChangeMode: (mode: DateRangeSheetProps['mode']) => void;
  /** Followed by `onClose`. Never called while the end day is before the start day. */
  onSelect: (start: Date, end: Date) => void;
  onClose: () => void;
  maxHeightRatio?: number;
}

/** Picks the first and last day of a range. The caller holds the days and mounts the sheet while it is open. */
export function DateRangeSheet({
  start,
  end,
  mode,
  onChangeStart,
  onChangeEnd,
  onChangeMode,
  onSelect,
  onClose,
  maxHeightRatio = 0.85,
}: DateRangeSheetProps) {
  // Compares days and not moments: a start at 18:00 and an end at 09:00 of the same day are a
  // valid range of one day.
  const isReversed = startOfDay(end) < startOfDay(start);
  // Setting the mode to 'none' unmounts the calendar, as `DatePicker` requires. `mode` still has
  // this render's value on the next line, so the day reaches the right handler.
  const pick = (date: Date) => {
    onChangeMode('none');
    (mode === 'start' ? onChangeStart : onChangeEnd)(date);
  };
  // The dates go out as the caller gave them, with their times of day; only the comparison above
  // uses midnight.
  const apply = () => {
    onSelect(start, end);
    onClose();
  };
  // The key on the calendar mounts a new one if the mode goes straight from 'start' to 'end',
  // since the browser's version reads `value` only on mounting.
  return (
    <DialogFrame
      form="sheet"
      title="Tarih Aralığı Seçin"
      icon="Calendar"
      maxHeightRatio={maxHeightRatio}
      confirmText="Uygula"
      confirmIcon="Check"
      canConfirm={!isReversed}
      onConfirm={apply}
      onClose={onClose}
    >
      <DayField label="Başlangıç Tarihi" day={start} onPress={() => onChangeMode('start')} />
      <DayField label="Bitiş Tarihi" day={end} onPress={() => onChangeMode('end')} />
      {isReversed ? (
        <AppText variant="detail" tone="accent" role="alert">
          Bitiş tarihi başlangıç tarihinden önce olamaz
        </AppText>
      ) : null}
      {mode === 'none' ? null : (
        <DatePicker
          key={mode}
          value={mode === 'start' ? start : end}
          onPick={pick}
          onDismiss={() => onChangeMode('none')}
        />
      )}
    </DialogFrame>
  );
}

function DayField({ label, day, onPress }: { label: string; day: Date; onPress: () => void }) {
  const theme = useThemeTokens();
  const tones = useTones();
  const text = formatLongDate(day);
  return (
    <View style={ns.gap1h}>
      <AppText variant="label">{label}</AppText>
      <AppPressable label={`${label}: ${text}`} onPress={onPress} style={[styles.field, theme.borderMedium]}>
        <Icon name="Calendar" size={18} color={tones.accent} />
        <AppText>{text}</AppText>
      </AppPressable>
    </View>
  );
}

/**
 * Copies the date first, because `setHours` changes the object it is called on, and this one
 * belongs to the caller. The result is a number of milliseconds in local time.
 */
const startOfDay = (date: Date) => new Date(date).setHours(0, 0, 0, 0);

const styles = StyleSheet.create({
  field: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 12,
    minHeight: 48,
    paddingHorizontal: 12,
    borderWidth: 1,
    borderRadius: radius.control,
  },
});
