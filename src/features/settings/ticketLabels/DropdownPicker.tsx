/*
 * Shows a label and a sideways scrolling row of chips of which one can be chosen, with a leading
 * chip that clears the choice. The component keeps no choice of its own: a press calls `onSelect`,
 * and the chips change once the parent passes the new `value`. When the chosen chip is laid out,
 * the row scrolls to it.
 */
import { useRef } from 'react';
import { type LayoutChangeEvent, ScrollView, StyleSheet, View } from 'react-native';
import { AppPressable } from '@/ui/controls/AppPressable';
import { AppText } from '@/ui/controls/AppText';
import { useInvalidField } from '@/ui/controls/fields/invalidFields';
import { primaryFill } from '@/ui/theme/primaryFill';
import { radius } from '@/ui/theme/radius';
import { colors, ns } from '@/ui/theme/themeIndex';
import { useThemeTokens } from '@/ui/theme/useThemeTokens';

interface DropdownPickerProps {
  /**
   * Each `value` must be unique within the list, as it is both the React key and what marks the
   * chosen chip.
   */
  label: string;
  options: readonly { name: string; value: number }[];
  /**
   * Null means no choice. Zero is an ordinary value, so the checks compare with null and do not
   * test for truthiness.
   */
  value: number | null;
  /** Called for the chosen option too, and with null to clear the choice. */
  onSelect: (value: number | null) => void;
  /** Shown while no option has `value`. */
  placeholder: string;
  hasError?: boolean;
}

/** One choice from a row of chips. */
export function DropdownPickerInner({
  label,
  options,
  value,
  onSelect,
  placeholder,
  hasError,
}: DropdownPickerProps) {
  const theme = useThemeTokens();
  // `hasError` is optional, and the comparison turns a missing flag into a plain false.
  const outer = useInvalidField(hasError === true);
  const border = hasError ? styles.invalid : theme.borderMedium;
  // Gives `reveal` a handle on the row; the optional call there covers a layout event that arrives
  // while no ScrollView is attached.
  const row = useRef<ScrollView>(null);
  // On a phone the chosen chip may lie beyond the edge, where the field would look empty.
  const reveal = ({ nativeEvent }: LayoutChangeEvent) =>
    row.current?.scrollTo({ x: nativeEvent.layout.x, animated: false });
  // The clear chip and the placeholder follow different tests. With options 0, 1 and 2, a value of
  // 0 shows the clear chip and no placeholder, null shows only the placeholder, and an unlisted 7
  // shows both, so such a value can still be cleared.
  return (
    <View ref={outer} style={ns.gap1h}>
      <AppText variant="label" tone={hasError ? 'danger' : undefined}>
        {label}
      </AppText>
      <ScrollView ref={row} horizontal keyboardShouldPersistTaps="handled" contentContainerStyle={styles.row}>
        {value === null ? null : (
          <AppPressable onPress={() => onSelect(null)} style={[styles.chip, styles.clear, border]}>
            <AppText variant="label">Temizle</AppText>
          </AppPressable>
        )}
        <View role="radiogroup" aria-label={label} style={styles.row}>
          {options.map((option) => {
            const isChosen = option.value === value;
            // Layout events come on mount and when a chip's size or place changes, and only the
            // chosen chip answers them. The handler sits on a wrapper whose parent is the row of
            // options, so `x` is measured within that row.
            return (
              <View key={option.value} onLayout={(event) => isChosen && reveal(event)}>
                <AppPressable
                  role="radio"
                  isSelected={isChosen}
                  onPress={() => onSelect(option.value)}
                  style={[styles.chip, border, isChosen && [primaryFill, styles.chosen]]}
                >
                  <AppText
                    variant="label"
                    tone={isChosen ? 'inverse' : 'default'}
                    weight={isChosen ? 'semibold' : 'regular'}
                  >
                    {option.name}
                  </AppText>
                </AppPressable>
              </View>
            );
          })}
        </View>
      </ScrollView>
      {options.some((option) => option.value === value) ? null : (
        <AppText variant="caption">{placeholder}</AppText>
      )}
    </View>
  );
}

/**
 * In the chip's style list `chosen` comes after the border style, so its transparent edge wins
 * over both the normal and the error colour.
 */
const styles = StyleSheet.create({
  row: { flexDirection: 'row', gap: 6 },
  chip: {
    minHeight: 44,
    justifyContent: 'center',
    paddingHorizontal: 12,
    borderWidth: 1,
    borderRadius: radius.pill,
  },
  clear: { borderStyle: 'dashed' },
  chosen: { borderColor: 'transparent' },
  invalid: { borderColor: colors.danger[500] },
});
