/*
 * Draws the period choices as a row of buttons that scrolls sideways, under the text of the chosen
 * dates. It holds no state: each choice arrives with its text, its selected flag and the callback
 * to run on a press. The calendar choice is drawn apart from the others because it shows an icon.
 */
import { ScrollView, StyleSheet, View } from 'react-native';
import { AppPressable } from '@/ui/controls/AppPressable';
import { AppText } from '@/ui/controls/AppText';
import { Icon } from '@/ui/icons/Icon';
import { primaryFill } from '@/ui/theme/primaryFill';
import { radius } from '@/ui/theme/radius';
import { useTones } from '@/ui/theme/tones';
import { useThemeTokens } from '@/ui/theme/useThemeTokens';
import type { PeriodChoice, PeriodRowProps } from './periodChoice';

/** The phone layout: the dates above a row of buttons. */
export function PeriodButtons({
  dateString,
  periods,
  calendar,
  compact,
}: PeriodRowProps & { compact: boolean }) {
  const theme = useThemeTokens();
  const tones = useTones();
  const variant = compact ? 'detail' : 'label';
  // Later entries win, so `compact` must follow `button` to lower the height from 44 to 40 and the
  // side padding from 16 to 4.
  const boxOf = ({ isSelected }: PeriodChoice) => [
    styles.button,
    compact && styles.compact,
    isSelected ? primaryFill : theme.bgSurfaceSecondary,
  ];
  // Periods are keyed by their text, so two of them must not share one. The calendar button takes
  // its accessible name from `label`, as its icon has no text, and shows a caption only while a
  // range is selected and its dates are known.
  return (
    <View style={styles.block}>
      <AppText variant={variant} weight="semibold" tone="default">
        {dateString || '-'}
      </AppText>
      <ScrollView
        horizontal
        showsHorizontalScrollIndicator={false}
        keyboardShouldPersistTaps="handled"
        contentContainerStyle={styles.row}
      >
        {periods.map((period) => (
          <AppPressable
            key={period.text}
            onPress={period.select}
            isSelected={period.isSelected}
            style={boxOf(period)}
          >
            <AppText
              variant={variant}
              weight={period.isSelected ? 'bold' : 'regular'}
              tone={period.isSelected ? 'inverse' : 'default'}
            >
              {period.text}
            </AppText>
          </AppPressable>
        ))}
        <AppPressable
          onPress={calendar.select}
          label={calendar.text}
          isSelected={calendar.isSelected}
          style={boxOf(calendar)}
        >
          <Icon
            name="Calendar"
            size={compact ? 16 : 18}
            color={calendar.isSelected ? tones.inverse : tones.default}
          />
          {calendar.isSelected && dateString ? (
            <AppText variant={variant} weight="bold" tone="inverse">
              Tarih Aralığı
            </AppText>
          ) : null}
        </AppPressable>
      </ScrollView>
    </View>
  );
}

/**
 * `flexGrow` on both the row and the buttons stretches them over the full width when they fit;
 * otherwise the row outgrows the screen and scrolls.
 */
const styles = StyleSheet.create({
  block: { gap: 6 },
  row: { flexGrow: 1, gap: 4 },
  button: {
    flexGrow: 1,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: 4,
    minWidth: 44,
    minHeight: 44,
    paddingHorizontal: 16,
    borderRadius: radius.control,
  },
  compact: { minHeight: 40, paddingHorizontal: 4 },
});
