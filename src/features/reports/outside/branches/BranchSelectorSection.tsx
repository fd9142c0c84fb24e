/*
 * Shows the branches as a horizontally scrolling row of chips that can be ticked, with a button
 * above for selecting or clearing all of them. The selection belongs to the parent: presses go out
 * through callbacks and come back as new props. Branch ids may be numbers or strings on the way
 * in, but are compared and reported as strings.
 */
import { ScrollView, StyleSheet, View } from 'react-native';
import { AppPressable } from '@/ui/controls/AppPressable';
import { AppText } from '@/ui/controls/AppText';
import { Icon } from '@/ui/icons/Icon';
import { ns } from '@/ui/theme/atomicStyles';
import { useIsDark } from '@/ui/theme/DarkSchemeContext';
import { radius } from '@/ui/theme/radius';
import { colors } from '@/ui/theme/tokens';
import { useTones } from '@/ui/theme/tones';
import { useThemeTokens } from '@/ui/theme/useThemeTokens';

interface BranchSelectorProps {
  availableBranches: { id: string | number; name: string }[];
  /**
   * Must hold ids as strings: `includes` compares strictly, so a numeric 7 would not match the '7'
   * made from a branch id.
   */
  selectedBranchIds: string[];
  /**
   * Supplied by the parent and not worked out from the two lists, so it has to be kept in step
   * with them.
   */
  isAllSelected: boolean;
  /**
   * Called for both wordings of the button; the parent decides from its own state whether to
   * select or to clear.
   */
  onSelectAll: () => void;
  onBranchToggle: (id: string) => void;
}

export function BranchSelectorSection({
  availableBranches,
  selectedBranchIds,
  isAllSelected,
  onSelectAll,
  onBranchToggle,
}: BranchSelectorProps) {
  const tones = useTones();
  return (
    <View style={ns.gap1}>
      <View style={[ns.rowCenter, ns.gap2]}>
        <Icon name="Filter" size={16} color={tones.secondary} />
        <AppText variant="label" tone="default" isHeading style={ns.flex1}>
          Şube Seçimi
        </AppText>
        <AppPressable onPress={onSelectAll} style={ns.p3}>
          <AppText variant="label" tone="accent">
            {isAllSelected ? 'Tümünü Kaldır' : 'Tümünü Seç'}
          </AppText>
        </AppPressable>
      </View>
      <ScrollView horizontal showsHorizontalScrollIndicator={false} contentContainerStyle={ns.gap2}>
        {availableBranches.map(({ id, name }) => (
          <BranchChip
            key={id}
            id={String(id)}
            name={name}
            isSelected={selectedBranchIds.includes(String(id))}
            onToggle={onBranchToggle}
          />
        ))}
      </ScrollView>
    </View>
  );
}

interface BranchChipProps {
  id: string;
  name: string;
  isSelected: boolean;
  /**
   * Receives the chip's own id, so the section can pass one callback to all the chips.
   */
  onToggle: (id: string) => void;
}

export function BranchChip({ id, name, isSelected, onToggle }: BranchChipProps) {
  const theme = useThemeTokens();
  const isDark = useIsDark();
  const { primary, gray } = colors;
  // Text and background are picked as a pair to keep them readable together. An unselected chip
  // uses gray 300 on 800 in the dark theme and 600 on 100 in the light one; a selected chip keeps
  // the same text colour in both and changes its background.
  const { color, backgroundColor } = isSelected
    ? { color: primary[500], backgroundColor: isDark ? 'rgba(238, 64, 60, 0.12)' : primary[50] }
    : { color: gray[isDark ? 300 : 600], backgroundColor: gray[isDark ? 800 : 100] };
  // The selection shows in the icon, the border and the font weight too, so it does not depend on
  // colour alone.
  return (
    <AppPressable
      role="checkbox"
      isSelected={isSelected}
      onPress={() => onToggle(id)}
      style={[styles.chip, isSelected ? theme.borderPrimary : theme.borderDefault, { backgroundColor }]}
    >
      <Icon name={isSelected ? 'CheckSquare' : 'Square'} size={16} color={color} />
      <AppText variant="detail" color={color} weight={isSelected ? 'semibold' : 'medium'} lines={1}>
        {name}
      </AppText>
    </AppPressable>
  );
}

/**
 * A minimum height instead of a fixed one lets the chip grow with larger text.
 */
const styles = StyleSheet.create({
  chip: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 6,
    minHeight: 40,
    paddingHorizontal: 12,
    borderWidth: 1,
    borderRadius: radius.control,
  },
});
