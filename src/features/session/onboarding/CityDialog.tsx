/*
 * Shows a searchable list of cities in a dialog for the company form. Search text, chosen city and
 * visibility are all fields of that form in the onboarding store, so the dialog has no state of
 * its own. Typing filters the list through `findCities`; pressing a row stores the city's code and
 * closes the dialog.
 */
import { FlatList, Pressable, StyleSheet, Text, useWindowDimensions } from 'react-native';
import type { CITIES } from '@/core/constants/places';
import { TextField } from '@/ui/controls/TextField';
import { DialogWindow } from '@/ui/dialogs/DialogWindow';
import { EmptyState } from '@/ui/feedback/EmptyState';
import { Icon } from '@/ui/icons/Icon';
import { ns } from '@/ui/theme/themeIndex';
import { useThemeTokens } from '@/ui/theme/useThemeTokens';
import { findCities } from './companyForm';
import { useOnboardingStore } from './onboardingStore';

/**
 * Subtracted from the dialog's share of the window to get the height left for the list.
 */
const HEADER_AND_SEARCH = 145;

export function CityDialog() {
  const search = useOnboardingStore((wizard) => wizard.onboardingCompanyInfosForm.citySearchText);
  const selected = useOnboardingStore((wizard) => wizard.onboardingCompanyInfosForm.selectedCity);
  const { setOnboardingCompanyInfosField } = useOnboardingStore.getState();
  // At most 300, less in a low window: a height of 800 gives 560 − 145 = 415 and so 300, while 600
  // gives 420 − 145 = 275.
  const height = Math.min(300, 0.7 * useWindowDimensions().height - HEADER_AND_SEARCH);
  // The dialog's own scrolling is off because the list scrolls itself. With `handled`, a tap on a
  // city counts at once even while the keyboard is open.
  return (
    <DialogWindow title="Şehir Seçin" maxWidth={400} scrolls={false} onClose={closeDialog}>
      <TextField
        placeholder="Şehir ara..."
        value={search}
        onChangeText={(citySearchText) => setOnboardingCompanyInfosField({ citySearchText })}
        icon="Search"
        autoFocus
        autoCorrect={false}
        style={styles.search}
      />
      <FlatList
        data={findCities(search)}
        keyExtractor={({ code }) => code}
        renderItem={({ item }) => <CityRow {...item} isSelected={item.code === selected} />}
        ListEmptyComponent={<EmptyState icon="Search" title="Şehir bulunamadı" />}
        keyboardShouldPersistTaps="handled"
        // The same for every search, so that the dialog stays where it is.
        style={[styles.list, { height }]}
      />
    </DialogWindow>
  );
}

/**
 * Also clears the search text, which lives in the store and would otherwise still be there at the
 * next opening.
 */
function closeDialog(): void {
  useOnboardingStore
    .getState()
    .setOnboardingCompanyInfosField({ cityModalVisible: false, citySearchText: '' });
}

/**
 * Only the code is stored; the row compares it with its own code to show the tick.
 */
function selectCity(code: string): void {
  useOnboardingStore.getState().setOnboardingCompanyInfosField({ selectedCity: code });
  closeDialog();
}

function CityRow({ code, name, isSelected }: (typeof CITIES)[number] & { isSelected: boolean }) {
  const theme = useThemeTokens();
  return (
    <Pressable
      onPress={() => selectCity(code)}
      style={[styles.row, isSelected && theme.bgPrimary50]}
      role="option"
      aria-selected={isSelected}
    >
      <Text
        style={[ns.flex1, ns.textBase, isSelected ? [ns.fontSemibold, theme.textAccent] : theme.textPrimary]}
      >
        {`${code} - ${name}`}
      </Text>
      {isSelected && <Icon name="Check" size={20} color={theme.textAccent.color} />}
    </Pressable>
  );
}

/**
 * `flexGrow: 0` keeps the list at the height calculated above, and `flexShrink: 1` lets it give
 * way when the dialog has less room.
 */
const styles = StyleSheet.create({
  search: { padding: 16 },
  list: { flexGrow: 0, flexShrink: 1 },
  row: { flexDirection: 'row', alignItems: 'center', minHeight: 48, paddingHorizontal: 20 },
});
