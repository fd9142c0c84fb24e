/*
 * Joins the stored navigation state, the search results and the actions into the one object that
 * the layouts take. Actions write to the store, the store hook delivers the new state, and the
 * results are computed from its search text.
 */
import { useNavigation } from '@react-navigation/native';
import { useMemo } from 'react';
import { facade } from '@/core/store/facade';
import { useNativeSettingsStore } from '../store/nativeSettingsStore';
import { type SettingId, searchSettings } from './settingsMenu';

export type SettingsNavigation = ReturnType<typeof useSettingsScreen>;

/** Where the user is in the settings. Both layouts share this state. */
export function useSettingsScreen() {
  const navigation = useNavigation();
  const state = useNavigationState();
  const filteredItems = useMemo(() => searchSettings(state.searchText), [state.searchText]);
  // The actions read the store when they are called, so they need no state as a dependency and
  // keep their identity between renders. The memoized sidebar rows and the screen's effect rely on
  // that.
  const actions = useMemo(() => {
    const store = useNativeSettingsStore.getState;
    return {
      handleSelectSetting(id: SettingId) {
        store().setNativeSettSelectedSettingId(id);
        store().setNativeSettMobileSelectorVisible(false);
      },
      // Leaving clears the selection, the search and the open groups, so the next visit starts
      // afresh.
      handleBackPress() {
        store().resetNativeSettingsState();
        navigation.navigate('Home');
      },
      handleToggleProductManagement: () =>
        store().setNativeSettProductManagementOpen(!store().nativeSettProductManagementOpen),
      handleTogglePrinterManagement: () =>
        store().setNativeSettPrinterManagementOpen(!store().nativeSettPrinterManagementOpen),
      handleSearchChange: (text: string) => store().setNativeSettSearchText(text),
      handleMobileBackToList: () => store().setNativeSettMobileSelectorVisible(true),
      handleMobileShowPage: () => store().setNativeSettMobileSelectorVisible(false),
    };
  }, [navigation]);
  return { ...state, filteredItems, ...actions };
}

/**
 * The store types the id as a plain string; the cast narrows it for the lookups by id.
 */
const useNavigationState = facade(useNativeSettingsStore, (store) => ({
  selectedSettingId: store.nativeSettSelectedSettingId as SettingId,
  productManagementOpen: store.nativeSettProductManagementOpen,
  printerManagementOpen: store.nativeSettPrinterManagementOpen,
  searchText: store.nativeSettSearchText,
  mobileSelectorVisible: store.nativeSettMobileSelectorVisible,
}));
