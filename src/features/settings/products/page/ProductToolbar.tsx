/*
 * Supplies the action buttons and the menu picker of the product page. The buttons only raise
 * visibility flags in the settings UI store. The picker takes its open state from that same store,
 * but reads and writes the selected menu and category through the product settings state.
 */
import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import type { Menu } from '@/data/catalogue/catalogueTypes';
import { MenuPickerInner } from '@/features/settings/shared/MenuPicker';
import { useSettingsUI1Store } from '@/features/settings/store/ui1/settingsUI1Store';
import { AppPressable } from '@/ui/controls/AppPressable';
import { AppText } from '@/ui/controls/AppText';
import { Icon } from '@/ui/icons/Icon';
import type { IconName } from '@/ui/icons/iconNames';
import { radius } from '@/ui/theme/radius';
import { ns } from '@/ui/theme/themeIndex';
import { useThemeTokens } from '@/ui/theme/useThemeTokens';
import { useDeviceType } from '@/ui/useDeviceType';
import { useProductSettingsState } from '../useProductSettingsState';

/**
 * Each entry holds a label, an icon and the name of the store setter to call. `as const` keeps
 * those names as literal types, so indexing the store with them is type checked. The label doubles
 * as the React key and has to stay unique.
 */
const ACTIONS = [
  ['Ürün Ekle', 'Plus', 'setProductSettAddModalVisible'],
  ['Kombo Menü', 'Layers', 'setProductSettComboMenuModalVisible'],
  ['Toplu Ekle', 'Boxes', 'setProductSettListProductModalVisible'],
  ['Sırala', 'ListOrdered', 'setProductSettSortModalVisible'],
] as const;

/**
 * The setter is looked up at the moment of the press, so this row subscribes to no store.
 */
export const ActionButtons = memo(() => (
  <View style={styles.actions}>
    {ACTIONS.map(([label, icon, setVisible]) => (
      <ActionButtonInner
        key={label}
        label={label}
        icon={icon}
        onPress={() => useSettingsUI1Store.getState()[setVisible](true)}
      />
    ))}
  </View>
));

export const ProductMenuPicker = memo(({ menus }: { menus: Menu[] }) => {
  const { selectedMenu, setSelectedMenu, setSelectedCategory } = useProductSettingsState();
  const isOpen = useSettingsUI1Store((store) => store.su1Product.dropdownOpen);
  const setOpen = useSettingsUI1Store((store) => store.setProductSettDropdownOpen);
  const select = (menu: Menu) => {
    setSelectedMenu(menu);
    // The old category belongs to the menu being left. With null stored, `useProductSelection`
    // falls back to the first category of the new menu.
    setSelectedCategory(null);
    setOpen(false);
  };
  return (
    <MenuPickerInner
      menus={menus}
      selectedMenuId={selectedMenu?.id}
      onSelect={select}
      dropdownOpen={isOpen}
      onToggle={() => setOpen(!isOpen)}
      style={styles.picker}
    />
  );
});

/**
 * Off a tablet each button starts at 40% of the width and grows. Three would need 120%, so the
 * four buttons wrap into two rows of two.
 */
function ActionButtonInner({ label, icon, onPress }: { label: string; icon: IconName; onPress: () => void }) {
  const theme = useThemeTokens();
  const { isTablet } = useDeviceType();
  return (
    <AppPressable
      onPress={onPress}
      style={[styles.action, !isTablet && styles.half, ns.border, theme.bgPrimary50, theme.borderPrimary]}
    >
      <Icon name={icon} size={16} color={theme.textAccent.color} />
      <AppText variant="label" tone="accent" weight="semibold">
        {label}
      </AppText>
    </AppPressable>
  );
}

const styles = StyleSheet.create({
  actions: { flexDirection: 'row', flexWrap: 'wrap', gap: 8 },
  action: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: 6,
    minHeight: 44,
    paddingHorizontal: 14,
    borderRadius: radius.control,
  },
  half: { flexGrow: 1, flexBasis: '40%' },
  picker: { width: '30%' },
});
