/*
 * Holds where the user is in the settings: the selected page, the open groups, the search and the
 * phone's view. The setters each write one field, and the reset writes them all.
 */
import { createZopStore, type StoreSet } from '@/core/store/createZopStore';
import { fieldSetters } from '@/core/store/fieldSetters';

/**
 * Serves as both the first state and the reset state, so a field added here is reset too and joins
 * excludedFields.
 */
const INITIAL = {
  nativeSettSelectedSettingId: 'menu-settings',
  nativeSettProductManagementOpen: true,
  nativeSettPrinterManagementOpen: false,
  nativeSettSearchText: '',
  /** On phones: the list of settings is shown instead of the chosen page. */
  nativeSettMobileSelectorVisible: true,
};

export const createNativeSettingsSlice = (set: StoreSet<typeof INITIAL>) => ({
  ...INITIAL,
  ...fieldSetters(set, null, {
    setNativeSettSelectedSettingId: 'nativeSettSelectedSettingId',
    setNativeSettProductManagementOpen: 'nativeSettProductManagementOpen',
    setNativeSettPrinterManagementOpen: 'nativeSettPrinterManagementOpen',
    setNativeSettSearchText: 'nativeSettSearchText',
    setNativeSettMobileSelectorVisible: 'nativeSettMobileSelectorVisible',
  }),
  resetNativeSettingsState: () => set(INITIAL),
});

/** Navigation state of the settings screen. */
export const useNativeSettingsStore = createZopStore('NativeSettings', createNativeSettingsSlice, {
  excludedFields: Object.keys(INITIAL),
});
