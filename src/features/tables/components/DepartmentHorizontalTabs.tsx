/*
 * Shows the department choices as a strip of tabs that scrolls beside a fixed back button. The
 * choices and the active mark come from useDepartmentChoices, and a press goes to the parent with
 * the whole department. The back button appears only when the parent passes a handler for it.
 */
import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import { IconButton } from '@/ui/controls/IconButton';
import { useThemeTokens } from '@/ui/theme/useThemeTokens';
import { Tab, TabStrip } from './TabStrip';
import { type DepartmentEntryProps, useDepartmentChoices } from './useDepartmentChoices';

/** The departments on a phone. */
export const DepartmentHorizontalTabs = memo(function DepartmentHorizontalTabs({
  onSelectDepartment,
  onGoBack,
}: Pick<DepartmentEntryProps, 'onSelectDepartment'> & { onGoBack?: () => void }) {
  const theme = useThemeTokens();
  const choices = useDepartmentChoices();
  return (
    <View style={[styles.bar, theme.bgSurface, theme.borderDefault]}>
      {onGoBack ? (
        <IconButton icon="ArrowLeft" label="Geri" tone="default" onPress={onGoBack} style={styles.back} />
      ) : null}
      <TabStrip label="Departmanlar">
        {choices.map((choice) => (
          <TabItem key={choice.department.id} {...choice} onSelectDepartment={onSelectDepartment} />
        ))}
      </TabStrip>
    </View>
  );
});

/**
 * Gets the parent's handler unchanged and binds the department itself. A new function for each tab
 * in the list above would defeat the memo.
 */
const TabItem = memo(function TabItemInner({
  department,
  isActive,
  onSelectDepartment,
}: DepartmentEntryProps) {
  return (
    <Tab
      label={department.name}
      isActive={isActive}
      onPress={() => onSelectDepartment(department)}
      textSize={12}
      style={styles.tab}
    />
  );
});

/**
 * A tab of 38, twice 8 of padding and the border of 1 make the bar's 55. The back button's left
 * margin of -12 cancels the padding at that side.
 */
const styles = StyleSheet.create({
  bar: {
    flexDirection: 'row',
    minHeight: 55,
    paddingVertical: 8,
    paddingHorizontal: 12,
    borderBottomWidth: 1,
  },
  back: { marginLeft: -12, marginVertical: -3 },
  tab: { minHeight: 38 },
});
