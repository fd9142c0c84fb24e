/*
 * Draws the tablet's settings menu: a fixed title, a scrolling list and a fixed back button. The
 * list mixes two collapsible groups with plain rows, in the order product group, general rows,
 * printer group, other rows. Which groups are open and which row is selected come in as props, and
 * presses go out through the callbacks, so the sidebar itself remembers nothing.
 */
import { memo } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { AppPressable } from '@/ui/controls/AppPressable';
import { AppText } from '@/ui/controls/AppText';
import { Button } from '@/ui/controls/Button';
import { Icon } from '@/ui/icons/Icon';
import type { IconName } from '@/ui/icons/iconNames';
import { Card } from '@/ui/layout/Card';
import { radius } from '@/ui/theme/radius';
import { ns } from '@/ui/theme/themeIndex';
import { useTones } from '@/ui/theme/tones';
import { useThemeTokens } from '@/ui/theme/useThemeTokens';
import {
  GENERAL_ITEMS,
  OTHER_ITEMS,
  PRINTER_MANAGEMENT_ITEMS,
  PRODUCT_MANAGEMENT_ITEMS,
  type SettingId,
  type SettingItem,
} from './settingsMenu';

interface SettingsSidebarProps {
  selectedSettingId: SettingId;
  onSelectSetting: (id: SettingId) => void;
  onBackPress: () => void;
  /**
   * The two flags are independent: opening one group does not close the other.
   */
  productManagementOpen: boolean;
  printerManagementOpen: boolean;
  onToggleProductManagement: () => void;
  onTogglePrinterManagement: () => void;
}

export function SettingsSidebarInner(sidebar: SettingsSidebarProps) {
  const theme = useThemeTokens();
  // Only members of a collapsible group carry a group, so its presence decides the indentation.
  // The general and other rows have none and stay flush with the headers.
  const toRow = ({ id, label, icon, group }: SettingItem) => (
    <SettingsMenuItemInner
      key={id}
      id={id}
      label={label}
      icon={icon}
      isActive={id === sidebar.selectedSettingId}
      onPress={sidebar.onSelectSetting}
      indented={group !== undefined}
    />
  );
  // A closed group renders no rows at all. If the selected page belongs to it, no row is
  // highlighted until the group is opened, though the selection itself stays.
  return (
    <Card isPadded={false} style={ns.flex1} testID="settings-menu">
      <View style={[styles.title, theme.borderDefault]}>
        <AppText variant="title" weight="bold" isHeading>
          Ayarlar
        </AppText>
      </View>
      <ScrollView
        style={ns.flex1}
        contentContainerStyle={styles.list}
        showsVerticalScrollIndicator={false}
        keyboardShouldPersistTaps="handled"
      >
        <AccordionHeaderInner
          label="Ürün Yönetimi"
          icon="Package"
          isOpen={sidebar.productManagementOpen}
          onToggle={sidebar.onToggleProductManagement}
        />
        {sidebar.productManagementOpen ? PRODUCT_MANAGEMENT_ITEMS.map(toRow) : null}
        {GENERAL_ITEMS.map(toRow)}
        <AccordionHeaderInner
          label="Yazıcı Yönetimi"
          icon="Printer"
          isOpen={sidebar.printerManagementOpen}
          onToggle={sidebar.onTogglePrinterManagement}
        />
        {sidebar.printerManagementOpen ? PRINTER_MANAGEMENT_ITEMS.map(toRow) : null}
        {OTHER_ITEMS.map(toRow)}
      </ScrollView>
      <View style={[styles.footer, theme.borderDefault]}>
        <Button kind="secondary" icon="ArrowLeft" text="Geri" onPress={sidebar.onBackPress} />
      </View>
    </Card>
  );
}

interface AccordionHeaderProps {
  label: string;
  icon: IconName;
  isOpen: boolean;
  onToggle: () => void;
}

/**
 * The header only reports the press. The chevron and the expanded state announced to accessibility
 * both follow isOpen, so they turn once the owner has changed the flag.
 */
function AccordionHeaderInner({ label, icon, isOpen, onToggle }: AccordionHeaderProps) {
  const theme = useThemeTokens();
  const tones = useTones();
  return (
    <AppPressable label={label} isExpanded={isOpen} onPress={onToggle} style={[styles.row, theme.bgScreen]}>
      <Icon name={icon} size={17} color={tones.default} />
      <AppText size={13} weight="bold" style={ns.flex1}>
        {label}
      </AppText>
      <Icon name={isOpen ? 'ChevronUp' : 'ChevronDown'} size={17} color={tones.subtle} />
    </AppPressable>
  );
}

interface MenuItemProps extends Pick<SettingItem, 'id' | 'label' | 'icon'> {
  isActive: boolean;
  /**
   * Takes the id, so that the same function can be passed to every row. A closure made per row in
   * the parent would be new on each render and defeat the memo below.
   */
  onPress: (id: SettingId) => void;
  indented?: boolean;
}

/**
 * With a stable onPress, a new selection redraws just the rows whose isActive flips. Going from
 * "menu-settings" to "table-settings" changes two of them, and the others are skipped.
 */
const SettingsMenuItemInner = memo(
  ({ id, label, icon, isActive, onPress, indented = false }: MenuItemProps) => {
    const theme = useThemeTokens();
    const tones = useTones();
    return (
      <AppPressable
        label={label}
        isSelected={isActive}
        onPress={() => onPress(id)}
        style={[styles.row, indented && styles.indented, isActive && theme.bgHighlight]}
      >
        <Icon name={icon} size={17} color={isActive ? tones.accent : tones.subtle} />
        <AppText
          size={13}
          tone={isActive ? 'accent' : 'default'}
          weight={isActive ? 'bold' : 'medium'}
          style={ns.flex1}
        >
          {label}
        </AppText>
      </AppPressable>
    );
  },
);

/**
 * The indented style comes after row in the style array, so its left padding of 28 replaces the
 * 14. Headers and rows share the same row style, which keeps their icons aligned.
 */
const styles = StyleSheet.create({
  title: { justifyContent: 'center', minHeight: 53, paddingHorizontal: 16, borderBottomWidth: 1 },
  list: { padding: 6, gap: 2 },
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 10,
    minHeight: 44,
    paddingLeft: 14,
    paddingRight: 10,
    borderRadius: radius.control,
  },
  indented: { paddingLeft: 28 },
  footer: { padding: 8, borderTopWidth: 1 },
});
