/*
 * Draws the report menu as pressable rows. It returns the rows without a container, so the parent
 * decides how they scroll and what surrounds them. The selection belongs to the parent as well: a
 * press only reports an index, and the highlight follows once selectedIndex changes.
 */
import { memo } from 'react';
import { StyleSheet } from 'react-native';
import { useRoleControl } from '@/features/session/useRoleControl';
import { AppPressable } from '@/ui/controls/AppPressable';
import { AppText } from '@/ui/controls/AppText';
import { Icon } from '@/ui/icons/Icon';
import { useIsDark } from '@/ui/theme/DarkSchemeContext';
import { radius } from '@/ui/theme/radius';
import { colors, ns } from '@/ui/theme/themeIndex';
import { useTones } from '@/ui/theme/tones';
import { useThemeTokens } from '@/ui/theme/useThemeTokens';
import type { ReportMenuItem } from './reportMenu';

interface ReportMenuListProps {
  items: ReportMenuItem[];
  /**
   * The entry's own index, not its place in items. If only the entries 0, 7 and 8 are shown,
   * pressing the third row reports 8, so a hidden entry does not shift the others.
   */
  selectedIndex: number;
  onSelect: (index: number) => void;
  hasDividers?: boolean;
}

/** The menu entries that the user's role may see. */
export const ReportMenuList = memo(({ items, selectedIndex, onSelect, hasDividers }: ReportMenuListProps) => {
  const { checkRole } = useRoleControl();
  const theme = useThemeTokens();
  const tones = useTones();
  const isDark = useIsDark();
  const shape = hasDividers ? [ns.borderB, theme.borderDefault] : styles.rounded;
  // This only hides entries. A report that is already selected can still lack its right, in which
  // case no row is highlighted, and ReportPageArea checks the right again before it shows the
  // page.
  return items
    .filter(({ buttonRole }) => checkRole(buttonRole))
    .map(({ index, label, icon }) => {
      const isSelected = index === selectedIndex;
      return (
        <AppPressable
          key={index}
          isSelected={isSelected}
          onPress={() => onSelect(index)}
          style={[styles.row, shape, isSelected && theme.bgHighlight]}
        >
          <Icon name={icon} size={20} color={isSelected ? colors.primary[500] : tones.subtle} />
          <AppText
            color={isSelected ? tones.accent : colors.gray[isDark ? 300 : 700]}
            weight={isSelected ? 'bold' : 'medium'}
            style={ns.flex1}
          >
            {label}
          </AppText>
        </AppPressable>
      );
    });
});

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 10,
    minHeight: 48,
    paddingVertical: 4,
    paddingHorizontal: 12,
  },
  rounded: { borderRadius: radius.control },
});
