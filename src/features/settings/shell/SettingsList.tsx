/*
 * Draws the settings menu as a full screen with a search field above titled groups of rows. The
 * component keeps no state: typing goes out through handleSearchChange and comes back as
 * searchText and filteredItems, from which the groups are built. Pressing a row hands its id to
 * handleSelectSetting, which also makes the phone switch from this menu to the page.
 */
import { ScrollView, StyleSheet, View } from 'react-native';
import { AppText } from '@/ui/controls/AppText';
import { SearchField } from '@/ui/controls/fields/SearchField';
import { EmptyState } from '@/ui/feedback/EmptyState';
import { Icon } from '@/ui/icons/Icon';
import { ListRow } from '@/ui/layout/ListRow';
import { Screen } from '@/ui/layout/Screen';
import { ScreenHeader } from '@/ui/layout/ScreenHeader';
import { ns } from '@/ui/theme/themeIndex';
import { useThemeTokens } from '@/ui/theme/useThemeTokens';
import { SETTINGS_SECTIONS, type SettingItem } from './settingsMenu';
import type { SettingsNavigation } from './useSettingsScreen';

/** The phone's searchable menu. */
export function SettingsListInner({
  searchText,
  filteredItems,
  handleSelectSetting,
  handleBackPress,
  handleSearchChange,
}: SettingsNavigation) {
  const theme = useThemeTokens();
  // Trimmed, so that a search of blanks keeps the ordinary sections. With "rol" typed, the
  // sections give way to a single one that holds filteredItems.
  const sections = searchText.trim()
    ? [{ title: 'Arama Sonuçları', data: filteredItems }]
    : SETTINGS_SECTIONS;
  const toRow = ({ id, label, description, icon }: SettingItem) => (
    <ListRow
      key={id}
      title={label}
      detail={description}
      leading={
        <View style={[ns.wh40, ns.center, ns.rounded10, theme.bgHighlight]}>
          <Icon name={icon} size={20} color={theme.textAccent.color} />
        </View>
      }
      style={theme.bgSurface}
      onPress={() => handleSelectSetting(id)}
    />
  );
  // The emptiness check may look at filteredItems even when the sections are shown, because a
  // blank search finds every item. Taps are "handled" so that a row reacts to the first tap while
  // the keyboard is still open.
  return (
    <Screen header={<ScreenHeader title="Ayarlar" onBack={handleBackPress} />} testID="settings-menu">
      <SearchField
        placeholder="Ayarlarda ara..."
        value={searchText}
        onChangeText={handleSearchChange}
        style={styles.search}
      />
      {filteredItems.length === 0 ? (
        <EmptyState icon="Settings" title="Arama sonucu bulunamadı" />
      ) : (
        <ScrollView showsVerticalScrollIndicator={false} keyboardShouldPersistTaps="handled">
          {sections.map(({ title, data }) => (
            <View key={title}>
              {/* Not a text transform, whose result depends on the device's locale. */}
              <AppText variant="caption" weight="bold" isHeading style={styles.section}>
                {title.toUpperCase()}
              </AppText>
              {data.map(toRow)}
            </View>
          ))}
        </ScrollView>
      )}
    </Screen>
  );
}

/**
 * The section's side padding equals the search field's margin, so both start 16 from the edge.
 */
const styles = StyleSheet.create({
  search: { marginHorizontal: 16, marginTop: 12, marginBottom: 4 },
  section: { paddingHorizontal: 16, paddingTop: 14, paddingBottom: 8, letterSpacing: 0.5 },
});
