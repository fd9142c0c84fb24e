/*
 * Lays out the settings for the device at hand and connects the layout to the navigation state
 * from useSettingsScreen. On a phone, mobileSelectorVisible decides between the menu and the page;
 * on a tablet both are visible and the flag is only kept ready for a turn to the phone layout. The
 * hooks must stay above the early return, so that they run in the same order in both layouts.
 */
import { useIsFocused } from '@react-navigation/native';
import { useEffect } from 'react';
import { StyleSheet, View } from 'react-native';
import { Screen } from '@/ui/layout/Screen';
import { ScreenHeader } from '@/ui/layout/ScreenHeader';
import { ns } from '@/ui/theme/themeIndex';
import { useDeviceType } from '@/ui/useDeviceType';
import { useHardwareBack } from '@/ui/useHardwareBack';
import { ContentAreaInner } from './ContentArea';
import { SettingsListInner } from './SettingsList';
import { SettingsSidebarInner } from './SettingsSidebar';
import { SettingsTitleInner } from './SettingsTitle';
import { getSettingTitle } from './settingsMenu';
import { useSettingsScreen } from './useSettingsScreen';

/**
 * A tablet shows the menu beside the selected page; a phone shows one of them. The page keeps its place in both, so that
 * turning a small tablet loses nothing that was typed.
 */
export function SettingsScreen() {
  const { isTablet } = useDeviceType();
  const settings = useSettingsScreen();
  const { selectedSettingId, mobileSelectorVisible, handleMobileBackToList, handleMobileShowPage } = settings;
  const showsList = !isTablet && mobileSelectorVisible;
  // Only a phone's page takes over the hardware button, to go back to the menu. In the other cases
  // no handler is given.
  useHardwareBack(isTablet || showsList ? undefined : handleMobileBackToList);

  // Once turned, a tablet goes on with the page that it showed.
  const isPageOnTablet = useIsFocused() && isTablet;
  // The flag starts as true and leaving the screen sets it to true again, so it is cleared each
  // time a tablet shows this screen. Focus is part of the condition because a screen that stays
  // mounted would not run the effect again on return.
  useEffect(() => {
    if (isPageOnTablet) handleMobileShowPage();
  }, [isPageOnTablet, handleMobileShowPage]);

  if (showsList) return <SettingsListInner {...settings} />;
  const settingTitle = getSettingTitle(selectedSettingId);
  // Both layouts share this tree, and the sidebar leaves null in its place. The content area thus
  // keeps its position, and React keeps its state when isTablet changes.
  return (
    <Screen
      header={isTablet ? null : <ScreenHeader title={settingTitle} onBack={handleMobileBackToList} />}
      contentStyle={isTablet ? styles.columns : styles.page}
    >
      {isTablet ? (
        <View style={styles.sidebar}>
          <SettingsSidebarInner
            selectedSettingId={selectedSettingId}
            onSelectSetting={settings.handleSelectSetting}
            onBackPress={settings.handleBackPress}
            productManagementOpen={settings.productManagementOpen}
            printerManagementOpen={settings.printerManagementOpen}
            onToggleProductManagement={settings.handleToggleProductManagement}
            onTogglePrinterManagement={settings.handleTogglePrinterManagement}
          />
        </View>
      ) : null}
      <View style={[ns.flex1, ns.gap2]}>
        {isTablet ? <SettingsTitleInner title={settingTitle} /> : null}
        <ContentAreaInner selectedSettingId={selectedSettingId} settingTitle={settingTitle} />
      </View>
    </Screen>
  );
}

const styles = StyleSheet.create({
  columns: { flexDirection: 'row', gap: 8, padding: 8 },
  page: { padding: 6 },
  sidebar: { width: '26%' },
});
