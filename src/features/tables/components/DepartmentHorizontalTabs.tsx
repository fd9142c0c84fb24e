import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import { useThemeTokens } from '@/ui/theme/useThemeTokens';
import { Tab, TabStrip } from './TabStrip';
import { type DepartmentEntryProps, useDepartmentChoices } from './useDepartmentChoices';

/** The departments on a phone. */
export const DepartmentHorizontalTabs = memo(function DepartmentHorizontalTabs({
  onSelectDepartment,
}: Pick<DepartmentEntryProps, 'onSelectDepartment'>) {
  const theme = useThemeTokens();
  const choices = useDepartmentChoices();
  return (
    <View style={[styles.bar, theme.bgSurface, theme.borderDefault]}>
      <TabStrip label="Departmanlar">
        {choices.map((choice) => (
          <TabItem key={choice.department.id} {...choice} onSelectDepartment={onSelectDepartment} />
        ))}
      </TabStrip>
    </View>
  );
});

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

const styles = StyleSheet.create({
  bar: {
    flexDirection: 'row',
    minHeight: 55,
    paddingVertical: 8,
    paddingHorizontal: 12,
    borderBottomWidth: 1,
  },
  tab: { minHeight: 38 },
});
