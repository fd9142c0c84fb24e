/*
 * Lets the user search for a city and pick one for the company form. The search text, the
 * selection and the dialog's visibility all live in the company form in the store, so the dialog
 * takes no props. Choosing a city and dismissing the dialog both end in closeDialog, which also
 * clears the search.
 */
import { FlatList, StyleSheet, useWindowDimensions } from 'react-native';
import type { CITIES } from '@/core/constants/places';
import { SearchField } from '@/ui/controls/fields/SearchField';
import { DialogWindow } from '@/ui/dialogs/DialogWindow';
import { EmptyState } from '@/ui/feedback/EmptyState';
import { Icon } from '@/ui/icons/Icon';
import { ListRow } from '@/ui/layout/ListRow';
import { useThemeTokens } from '@/ui/theme/useThemeTokens';
import { findCities } from '../companyForm';
import { useOnboardingStore } from '../onboardingStore';

/**
 * Height taken off the dialog's share of the window before the list gets the rest.
 */
const HEADER_AND_SEARCH = 145;

export function CityDialog() {
  // Selecting single values rather than the whole form means edits to its other fields do not
  // render the dialog again.
  const search = useOnboardingStore((wizard) => wizard.onboardingCompanyInfosForm.citySearchText);
  const selected = useOnboardingStore((wizard) => wizard.onboardingCompanyInfosForm.selectedCity);
  const { setOnboardingCompanyInfosField } = useOnboardingStore.getState();
  // At most 300, less on short windows: a height of 800 gives 560 - 145 = 415, capped to 300,
  // while 500 gives 350 - 145 = 205.
  const height = Math.min(300, 0.7 * useWindowDimensions().height - HEADER_AND_SEARCH);
  return (
    <DialogWindow title="Şehir Seçin" maxWidth={400} scrolls={false} onClose={closeDialog}>
      <SearchField
        placeholder="Şehir ara..."
        value={search}
        onChangeText={(citySearchText) => setOnboardingCompanyInfosField({ citySearchText })}
        autoFocus
        style={styles.search}
      />
      <FlatList
        role="radiogroup"
        aria-label="Şehirler"
        data={findCities(search)}
        keyExtractor={({ code }) => code}
        renderItem={({ item }) => <CityRow {...item} isSelected={item.code === selected} />}
        ListEmptyComponent={<EmptyState icon="Search" title="Şehir bulunamadı" />}
        keyboardShouldPersistTaps="handled"
        // A fixed height keeps the dialog from moving while the search narrows the list.
        style={[styles.list, { height }]}
      />
    </DialogWindow>
  );
}

/**
 * Clears the search together with the visibility, so the dialog opens next time with the full
 * list.
 */
function closeDialog(): void {
  useOnboardingStore
    .getState()
    .setOnboardingCompanyInfosField({ cityModalVisible: false, citySearchText: '' });
}

/**
 * Stores the plate code, not the name; it becomes the company's plateCode when the form is
 * converted.
 */
function selectCity(code: string): void {
  useOnboardingStore.getState().setOnboardingCompanyInfosField({ selectedCity: code });
  closeDialog();
}

/**
 * Shows the code before the name, although the search looks at names only. The rows act as radio
 * buttons of the surrounding radiogroup, so one city is selected at a time.
 */
function CityRow({ code, name, isSelected }: (typeof CITIES)[number] & { isSelected: boolean }) {
  const theme = useThemeTokens();
  return (
    <ListRow
      title={`${code} - ${name}`}
      role="radio"
      isSelected={isSelected}
      hasDivider={false}
      onPress={() => selectCity(code)}
      trailing={isSelected && <Icon name="Check" size={20} color={theme.textAccent.color} />}
    />
  );
}

/**
 * Without flexGrow 0 the list could stretch past its computed height; flexShrink lets it give way
 * when the dialog has less room.
 */
const styles = StyleSheet.create({
  search: { padding: 16 },
  list: { flexGrow: 0, flexShrink: 1 },
});
