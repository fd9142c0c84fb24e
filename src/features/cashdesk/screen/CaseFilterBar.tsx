/*
 * Draws the filter bar of the cash desk: a date button, a button that clears the filters, and a
 * scrolling line of chips for movement kinds and payment types. It holds no state. Selections and
 * the picker's visibility come in as props, and each press reports a complete new value that the
 * parent must store and pass back before the bar changes.
 */
import { memo } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { CASE_MOVEMENTS } from '@/core/constants/options';
import type { UsedPaymentType } from '@/core/types/branchSettings';
import { parseDateSafe } from '@/core/utils/dates';
import { AppPressable } from '@/ui/controls/AppPressable';
import { AppText } from '@/ui/controls/AppText';
import { CheckChip } from '@/ui/controls/choices/chips';
import { DatePicker } from '@/ui/dialogs/dates/DatePicker';
import { Icon } from '@/ui/icons/Icon';
import { radius } from '@/ui/theme/radius';
import { ns } from '@/ui/theme/themeIndex';
import { useThemeTokens } from '@/ui/theme/useThemeTokens';
import { formatDateDisplay } from '../caseTexts';
import { TintedButton } from './TintedButton';

/**
 * Selections are arrays of whole options, not of ids, and the change handlers receive the full new
 * array instead of the one option pressed.
 */
interface CaseFilterBarProps {
  selectedDate: string | null;
  businessDate: string | null;
  onDateChange: (date: Date) => void;
  selectedMovement: typeof CASE_MOVEMENTS;
  onMovementChange: (kinds: typeof CASE_MOVEMENTS) => void;
  selectedType: UsedPaymentType[];
  onTypeChange: (types: UsedPaymentType[]) => void;
  paymentTypes: UsedPaymentType[];
  onRemoveFilters: () => void;
  hasActiveFilters: boolean;
  datePickerVisible: boolean;
  onShowDatePicker: () => void;
  onHideDatePicker: () => void;
  isTablet: boolean;
}

/**
 * Memo helps only while the parent keeps its handlers and arrays the same between renders. The
 * whole props object stays together as bar, so the chips and the buttons read from one place.
 */
export const CaseFilterBarInner = memo((bar: CaseFilterBarProps) => {
  const theme = useThemeTokens();
  // A chosen date goes before the business day. With neither, the button asks for a date and the
  // picker opens on today, which is also its start when the day can't be parsed. The picker is
  // mounted only while visible, so each opening begins from the current value.
  const day = bar.selectedDate ?? bar.businessDate;
  return (
    <View style={[ns.py3, ns.gap2, bar.isTablet ? [ns.px4, ns.borderB, theme.borderDefault] : ns.px3]}>
      <View style={ns.rowBetween}>
        <AppPressable
          onPress={bar.onShowDatePicker}
          style={[styles.date, theme.bgSurface, theme.borderMedium]}
        >
          <Icon name="Calendar" size={18} color={theme.textAccentSecondary.color} />
          <AppText variant="label" tone="default">
            {day ? formatDateDisplay(day) : 'Tarih Seç'}
          </AppText>
        </AppPressable>
        <TintedButton
          tone="accent"
          icon="FilterX"
          text="Filtreleri Kaldır"
          hidesText={!bar.isTablet}
          disabled={!bar.hasActiveFilters}
          onPress={bar.onRemoveFilters}
        />
      </View>
      <View style={[ns.rowCenter, ns.gap2]}>
        <Icon name="SlidersHorizontal" size={16} color={theme.textSubtle.color} />
        <AppText variant="detail" weight="medium" lines={1} style={ns.shrink0}>
          Filtreler
        </AppText>
        <ScrollView
          horizontal
          showsHorizontalScrollIndicator={false}
          style={ns.flex1}
          contentContainerStyle={[ns.itemsCenter, ns.gap2]}
        >
          <FilterChips
            options={CASE_MOVEMENTS}
            idField="type"
            selected={bar.selectedMovement}
            onChange={bar.onMovementChange}
          />
          {bar.paymentTypes.length > 0 ? <View style={[styles.divider, theme.divider]} /> : null}
          <FilterChips
            options={bar.paymentTypes}
            idField="id"
            selected={bar.selectedType}
            onChange={bar.onTypeChange}
          />
        </ScrollView>
      </View>
      {bar.datePickerVisible ? (
        <DatePicker
          value={parseDateSafe(day) ?? new Date()}
          onPick={(date) => {
            // Hiding comes first, so the picker is already told to close when the date change sets
            // off its own work.
            bar.onHideDatePicker();
            // Passes on a Date, although the selected date comes back as a string; converting it
            // is up to the parent.
            bar.onDateChange(date);
          }}
          onDismiss={bar.onHideDatePicker}
        />
      ) : null}
    </View>
  );
});

/**
 * idField names the property that identifies an option: 'type' for movement kinds and 'id' for
 * payment types. Its values must differ within the options, as they also serve as React keys.
 */
interface FilterChipsProps<Option> {
  options: Option[];
  idField: keyof Option;
  selected: Option[];
  onChange: (selected: Option[]) => void;
}

/**
 * Generic, so both groups share the toggle logic and each handler still gets its own option type.
 * An empty options list draws nothing.
 */
function FilterChips<Option extends { name: string }>({
  options,
  idField,
  selected,
  onChange,
}: FilterChipsProps<Option>) {
  return options.map((option) => {
    // Compares by id and not by object, so a selection still matches after the options were loaded
    // again as new objects.
    const others = selected.filter((chosen) => chosen[idField] !== option[idField]);
    // Something was filtered out, so the option is selected. With [A, B] chosen, A leaves one of
    // two and a press reports [B]; C leaves both and a press reports [A, B, C].
    const isSelected = others.length < selected.length;
    return (
      <CheckChip
        key={String(option[idField])}
        text={option.name}
        isSelected={isSelected}
        onPress={() => onChange(isSelected ? others : [...selected, option])}
      />
    );
  });
}

/**
 * The divider stands between the two chip groups, and is drawn only when there are payment types
 * to separate.
 */
const styles = StyleSheet.create({
  date: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 8,
    minHeight: 44,
    paddingHorizontal: 12,
    borderWidth: 1,
    borderRadius: radius.control,
  },
  divider: { width: 1, height: 24 },
});
