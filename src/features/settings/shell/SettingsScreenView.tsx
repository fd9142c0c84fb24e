/*
 * Arranges the sidebar and the selected page in two columns, with a title card over the page. It
 * owns no state: the settings object supplies the selected id, the open groups and the handlers,
 * and a press in the sidebar changes the shared store, which brings new props back here. The title
 * is looked up once and serves both the card and the content area.
 */
import { StyleSheet, View } from 'react-native';
import { AppText } from '@/ui/controls/AppText';
import { Icon } from '@/ui/icons/Icon';
import { Card } from '@/ui/layout/Card';
import { Screen } from '@/ui/layout/Screen';
import { ns } from '@/ui/theme/themeIndex';
import { useThemeTokens } from '@/ui/theme/useThemeTokens';
import { ContentAreaInner } from './ContentArea';
import { SettingsSidebarInner } from './SettingsSidebar';
import { getSettingTitle } from './settingsMenu';
import type { SettingsNavigation } from './useSettingsScreen';

/** The tablet layout: the menu beside the selected page. */
export function SettingsScreenViewInner(settings: SettingsNavigation) {
  const theme = useThemeTokens();
  // An id that is not in the menu gives the general title "Ayarlar", so the card is never blank.
  const settingTitle = getSettingTitle(settings.selectedSettingId);
  return (
    <Screen contentStyle={styles.columns}>
      <View style={styles.sidebar}>
        <SettingsSidebarInner
          selectedSettingId={settings.selectedSettingId}
          onSelectSetting={settings.handleSelectSetting}
          onBackPress={settings.handleBackPress}
          productManagementOpen={settings.productManagementOpen}
          printerManagementOpen={settings.printerManagementOpen}
          onToggleProductManagement={settings.handleToggleProductManagement}
          onTogglePrinterManagement={settings.handleTogglePrinterManagement}
        />
      </View>
      <View style={[ns.flex1, ns.gap2]}>
        <Card isPadded={false} style={styles.header}>
          <Icon name="Settings" size={20} color={theme.textAccentSecondary.color} />
          <AppText variant="title" weight="bold" isHeading lines={1}>
            {settingTitle}
          </AppText>
        </Card>
        <ContentAreaInner selectedSettingId={settings.selectedSettingId} settingTitle={settingTitle} />
      </View>
    </Screen>
  );
}

/**
 * The sidebar takes 26% of the width, and the flex of the other column gives it what is left after
 * the gap.
 */
const styles = StyleSheet.create({
  columns: { flexDirection: 'row', gap: 8, padding: 8 },
  sidebar: { width: '26%' },
  header: { flexDirection: 'row', alignItems: 'center', gap: 10, minHeight: 54, paddingHorizontal: 16 },
});
