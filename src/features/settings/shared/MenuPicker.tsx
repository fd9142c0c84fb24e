/*
 * Shows the chosen menu on a button and, while open, the menus as radio rows below it. The
 * component keeps no open or selected state itself: the button reports a press through `onToggle`
 * and a row through `onSelect`, and the picker changes only when the caller passes new
 * `dropdownOpen` or `selectedMenuId` props.
 */
import { memo, useMemo } from 'react';
import { Platform, ScrollView, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import type { Menu } from '@/data/catalogue/catalogueTypes';
import { AppPressable } from '@/ui/controls/AppPressable';
import { AppText } from '@/ui/controls/AppText';
import { Icon } from '@/ui/icons/Icon';
import { ListRow } from '@/ui/layout/ListRow';
import { radius } from '@/ui/theme/radius';
import { ns } from '@/ui/theme/themeIndex';
import { useThemeTokens } from '@/ui/theme/useThemeTokens';

interface MenuPickerProps {
  menus: readonly Menu[];
  /**
   * An id that none of the menus has leaves the placeholder on the button and no row selected.
   */
  selectedMenuId: string | null | undefined;
  /** The caller closes the list. */
  onSelect: (menu: Menu) => void;
  dropdownOpen: boolean;
  onToggle: () => void;
  style?: StyleProp<ViewStyle>;
}

/**
 * The open list covers what follows the picker. A row that wraps the picker needs a `zIndex` for that.
 * On Android it moves the rest down instead: a view outside its parent cannot scroll there, and a tap on it
 * also focuses a field underneath.
 */
export const MenuPickerInner = memo(function MenuPicker({
  menus,
  selectedMenuId,
  onSelect,
  dropdownOpen,
  onToggle,
  style,
}: MenuPickerProps) {
  const theme = useThemeTokens();
  // This is the object from `menus` itself, so the rows can compare by identity. If two menus
  // shared an id, only the first would be marked.
  const chosen = useMemo(() => menus.find(({ id }) => id === selectedMenuId), [menus, selectedMenuId]);
  // With `||`, a chosen menu whose name is empty shows the placeholder too.
  const text = chosen?.name || 'Menü Seçin';
  const surface = [styles.surface, theme.bgSurface, theme.borderMedium];
  return (
    <View style={[styles.picker, style]}>
      <AppPressable
        label={`Menü: ${text}`}
        isExpanded={dropdownOpen}
        onPress={onToggle}
        style={[surface, styles.button]}
      >
        <AppText lines={1} style={ns.flex1}>
          {text}
        </AppText>
        <Icon name="ChevronDown" size={18} color={theme.textSubtle.color} />
      </AppPressable>
      {dropdownOpen ? (
        <View
          style={[surface, styles.list, Platform.OS === 'web' && styles.covering]}
          role="radiogroup"
          aria-label="Menüler"
        >
          <ScrollView nestedScrollEnabled keyboardShouldPersistTaps="handled">
            {menus.map((menu) => (
              <ListRow
                key={menu.id}
                role="radio"
                title={menu.name}
                isSelected={menu === chosen}
                hasDivider={false}
                style={ns.px3}
                onPress={() => onSelect(menu)}
              />
            ))}
          </ScrollView>
        </View>
      ) : null}
    </View>
  );
});

/**
 * An absolute list adds no height to the picker, so `top: '100%'` puts it right below the button.
 * Beyond a height of 200 the rows scroll.
 */
const styles = StyleSheet.create({
  picker: { minWidth: 150, zIndex: 1 },
  surface: { borderWidth: 1, borderRadius: radius.control },
  button: { flexDirection: 'row', alignItems: 'center', gap: 8, minHeight: 48, paddingHorizontal: 12 },
  list: { maxHeight: 200, overflow: 'hidden' },
  covering: { position: 'absolute', top: '100%', left: 0, right: 0 },
});
