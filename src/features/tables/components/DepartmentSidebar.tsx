/*
 * Shows the department choices as a narrow column of buttons, each with an icon above its name.
 * The choices come from useDepartmentChoices, and a press hands the whole department to the
 * parent. The list scrolls, while the back button sits below it in a footer and stays in reach
 * however many departments there are.
 */
import { memo } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { DepartmentType } from '@/core/types/departmentType';
import { AppPressable } from '@/ui/controls/AppPressable';
import { AppText } from '@/ui/controls/AppText';
import { Icon } from '@/ui/icons/Icon';
import type { IconName } from '@/ui/icons/iconNames';
import { BackButton } from '@/ui/layout/ScreenHeader';
import { primaryFill } from '@/ui/theme/primaryFill';
import { radius } from '@/ui/theme/radius';
import { useTones } from '@/ui/theme/tones';
import { useThemeTokens } from '@/ui/theme/useThemeTokens';
import { type DepartmentEntryProps, useDepartmentChoices } from './useDepartmentChoices';

interface DepartmentSidebarProps extends Pick<DepartmentEntryProps, 'onSelectDepartment'> {
  /**
   * Without this handler the whole footer is left out, including its border.
   */
  onGoBack?: () => void;
}

/**
 * Partial on purpose: a type that is not listed gets the general grid icon where the button is
 * drawn.
 */
const ICONS: Partial<Record<DepartmentType, IconName>> = {
  [DepartmentType.Package]: 'Package',
  [DepartmentType.Takeaway]: 'ShoppingBag',
  [DepartmentType.OnlineSystem]: 'Globe',
};

/** The departments on a tablet. */
export const DepartmentSidebar = memo(function DepartmentSidebar({
  onSelectDepartment,
  onGoBack,
}: DepartmentSidebarProps) {
  const theme = useThemeTokens();
  const choices = useDepartmentChoices();
  return (
    <View style={[styles.sidebar, theme.bgSurface, theme.borderDefault]}>
      <ScrollView showsVerticalScrollIndicator={false}>
        <View role="tablist" aria-label="Departmanlar" style={styles.list}>
          {choices.map((choice) => (
            <DepartmentButton
              key={choice.department.id}
              {...choice}
              onSelectDepartment={onSelectDepartment}
            />
          ))}
        </View>
      </ScrollView>
      {onGoBack && (
        <View style={[styles.footer, theme.borderDefault]}>
          <BackButton onPress={onGoBack} />
        </View>
      )}
    </View>
  );
});

/**
 * Memoized like its parent. It receives onSelectDepartment as it is and adds the department on
 * press, so a change of the active department need not redraw buttons whose props stay the same.
 */
const DepartmentButton = memo(function DepartmentButtonInner({
  department,
  isActive,
  onSelectDepartment,
}: DepartmentEntryProps) {
  // One tone serves both the text and the icon, so they change together when the button gets the
  // primary fill.
  const tone = isActive ? 'inverse' : 'secondary';
  // The icon takes a colour and not a tone, so the tone is looked up here.
  const color = useTones()[tone];
  return (
    <AppPressable
      role="tab"
      isSelected={isActive}
      onPress={() => onSelectDepartment(department)}
      style={[styles.button, isActive && primaryFill]}
    >
      <Icon name={ICONS[department.type] ?? 'LayoutGrid'} size={18} color={color} />
      <AppText size={10} weight={isActive ? 'semibold' : 'medium'} tone={tone} align="center" lines={2}>
        {department.name}
      </AppText>
    </AppPressable>
  );
});

/**
 * Of the width of 80, the border takes 1 and the list's padding 12, which leaves 67 for a button.
 * Its own padding leaves 59 for the name, hence the small text and the limit of two lines.
 */
const styles = StyleSheet.create({
  sidebar: { width: 80, borderRightWidth: 1 },
  list: { gap: 6, padding: 6 },
  button: {
    alignItems: 'center',
    justifyContent: 'center',
    gap: 4,
    minHeight: 60,
    padding: 4,
    borderRadius: radius.control,
  },
  footer: { alignItems: 'center', paddingVertical: 8, borderTopWidth: 1 },
});
