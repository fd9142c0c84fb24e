/*
 * Shows the branch settings as two tabs and mounts only the list of the active one. Which tab is
 * active lives in the settings store: a press writes it there and the page renders again through
 * its subscription. The edit dialog sits beside the lists, and one hook call supplies both its
 * props and the `openDialog` that the branch list gets.
 */
import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import { AppPressable } from '@/ui/controls/AppPressable';
import { AppText } from '@/ui/controls/AppText';
import { ns } from '@/ui/theme/themeIndex';
import { useThemeTokens } from '@/ui/theme/useThemeTokens';
import type { BranchTab } from '../store/ui2/branches';
import { useSettingsUI2Store } from '../store/ui2/settingsUI2Store';
import { BranchList } from './BranchList';
import { EditBranchModalInner } from './EditBranchModal';
import { BranchGroupListInner } from './groups/BranchGroupList';
import { useBranchEditing } from './useBranchEditing';

export const BranchSettingsPageInner = memo(function BranchSettingsPage() {
  const activeTab = useSettingsUI2Store((store) => store.su2Branch.activeTab);
  const { openDialog, dialogProps } = useBranchEditing();
  return (
    <View style={[ns.flex1, ns.gap3]}>
      <View role="tablist" style={ns.row}>
        <Tab tab="branches" text="Şubeler" isActive={activeTab === 'branches'} />
        <Tab tab="groups" text="Şube Grupları" isActive={activeTab === 'groups'} />
      </View>
      {activeTab === 'groups' ? <BranchGroupListInner /> : <BranchList onEdit={openDialog} />}
      <EditBranchModalInner {...dialogProps} />
    </View>
  );
});

/**
 * The press fetches the setter through `getState()`, so a tab needs no store subscription of its
 * own.
 */
function Tab({ tab, text, isActive }: { tab: BranchTab; text: string; isActive: boolean }) {
  const theme = useThemeTokens();
  return (
    <AppPressable
      role="tab"
      isSelected={isActive}
      onPress={() => useSettingsUI2Store.getState().setBranchSettActiveTab(tab)}
      style={[styles.tab, isActive ? [styles.active, theme.borderPrimary] : theme.borderDefault]}
    >
      <AppText weight="semibold" tone={isActive ? 'accent' : 'secondary'}>
        {text}
      </AppText>
    </AppPressable>
  );
}

/**
 * The active tab's extra top padding balances its thicker border and keeps the text from jumping.
 * At the minimum height of 44, the content is centred at 43 / 2 = 21.5 when inactive and at 1 + 41
 * / 2 = 21.5 when active.
 */
const styles = StyleSheet.create({
  tab: { flex: 1, alignItems: 'center', justifyContent: 'center', minHeight: 44, borderBottomWidth: 1 },
  active: { borderBottomWidth: 2, paddingTop: 1 },
});
