/*
 * Shows the status and courier filters as rows of chips that scroll sideways. The selections live
 * in the order store, not in the chips, so they outlast a closed panel. A tap writes the toggled
 * list back to the store, and that change renders the row again with the new selection.
 */
import { memo } from 'react';
import { ScrollView, View } from 'react-native';
import { toggled } from '@/core/utils/objects';
import { CheckChip } from '@/ui/controls/choices/chips';
import { Icon } from '@/ui/icons/Icon';
import { ns } from '@/ui/theme/themeIndex';
import { useTones } from '@/ui/theme/tones';
import { useThemeTokens } from '@/ui/theme/useThemeTokens';
import { STATUS_FILTER_OPTIONS } from '../model/packageOrder';
import { useOrderPackageStore } from '../store/orderPackageStore';

export const FilterPanel = memo(function FilterPanel() {
  const theme = useThemeTokens();
  const isOpen = useOrderPackageStore((pkg) => pkg.pkgShowFilterPanel);
  if (!isOpen) return null;
  return (
    <View style={[ns.gap1h, ns.py2, ns.borderB, theme.bgSurface, theme.borderDefault]}>
      <StatusFilterChips />
      <CourierFilterChips />
    </View>
  );
});

export const StatusFilterChips = memo(function StatusFilterChips() {
  const selected = useOrderPackageStore((pkg) => pkg.pkgSelectedFilters);
  return (
    <ChipRow
      options={STATUS_FILTER_OPTIONS}
      selected={selected}
      onToggle={(status) => {
        // Read at the moment of the tap instead of using the rendered `selected`, so two quick
        // taps build on each other and neither is lost.
        const { pkgSelectedFilters, pkgSetSelectedFilters } = useOrderPackageStore.getState();
        pkgSetSelectedFilters(toggled(pkgSelectedFilters, status));
      }}
    />
  );
});

export const CourierFilterChips = memo(function CourierFilterChips() {
  const tones = useTones();
  // A courier without an id or a name gets no chip: the id is the chip's value and key, the name
  // its text.
  const couriers = useOrderPackageStore((pkg) => pkg.pkgCouriers);
  const selected = useOrderPackageStore((pkg) => pkg.pkgSelectedCourierFilter);
  // Without couriers the icon goes too, not just the chips. This return has to stay below the
  // hooks, which must run in the same order at each render.
  if (couriers.length === 0) return null;
  return (
    <View style={[ns.rowCenter, ns.pl3]}>
      <Icon name="Truck" size={16} color={tones.subtle} />
      <ChipRow
        options={couriers.flatMap(({ id, name }) => (id && name ? [{ value: id, label: name }] : []))}
        selected={selected}
        onToggle={(id) => {
          const { pkgSelectedCourierFilter, pkgSetSelectedCourierFilter } = useOrderPackageStore.getState();
          pkgSetSelectedCourierFilter(toggled(pkgSelectedCourierFilter, id));
        }}
      />
    </View>
  );
});

interface ChipRowProps<Value> {
  options: readonly { label: string; value: Value }[];
  selected: readonly Value[];
  onToggle: (value: Value) => void;
}

/**
 * `value` doubles as the React key, so the options of a row must not repeat one. With "handled", a
 * tap on a chip works at once while the keyboard is open, instead of only closing it.
 */
const ChipRow = <Value extends string>({ options, selected, onToggle }: ChipRowProps<Value>) => (
  <ScrollView
    horizontal
    showsHorizontalScrollIndicator={false}
    keyboardShouldPersistTaps="handled"
    contentContainerStyle={[ns.gap2, ns.px3]}
  >
    {options.map(({ label, value }) => (
      <CheckChip
        key={value}
        text={label}
        isSelected={selected.includes(value)}
        onPress={() => onToggle(value)}
      />
    ))}
  </ScrollView>
);
