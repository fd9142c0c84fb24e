/*
 * Builds the store actions for the delivery platform dialogs. For each platform, `memberSetters`
 * turns a table of action names into setters for one modal field, and `resetAction` restores that
 * field's defaults. Where a table entry is a pair, its first part is the member that is written.
 * Getir and Trendyol also track loading by row, which needs handwritten actions because the value
 * to change sits one level deeper.
 */
import { memberSetters } from '@/core/store/memberSetters';
import { resetAction, type SetIntegrationSettings } from './integrationSettingsFields';

/** The dialogs of the delivery platforms. */
export const platformFormActions = (set: SetIntegrationSettings) => ({
  ...memberSetters(set, ['intSettings/getir', 'IntSettingsGetir'], 'intSGetirModal', {
    setIntSettingsGetirLoading: 'loading',
    setIntSettingsGetirActiveIndex: 'activeIndex',
    setIntSettingsGetirFormValid: 'formValid',
    setIntSettingsGetirSettings: 'settings',
    setIntSettingsGetirSettingsLoaded: 'settingsLoaded',
  }),
  // Changes the flag of one row and leaves the others, so several restaurants can load at the same
  // time. Replacing the whole record instead could lose a flag set by another request.
  setIntSettingsGetirLoadingRestaurants: (row: number | string, isLoading: boolean) =>
    set(
      ({ intSGetirModal }) => {
        // Object keys are texts, so row 3 and row '3' are the same entry. A finished row stays in
        // the record as false, and a row never loaded reads as undefined.
        intSGetirModal.loadingRestaurants[row] = isLoading;
      },
      false,
      'intSettings/getir/setLoadingRestaurants',
    ),
  resetIntSettingsGetirModal: resetAction(set, 'getir/reset', 'intSGetirModal'),

  ...memberSetters(set, ['intSettings/ys', 'IntSettingsYemeksepeti'], 'intSYemeksepetiModal', {
    setIntSettingsYemeksepetiLoading: 'loading',
    setIntSettingsYemeksepetiActiveIndex: 'activeIndex',
    setIntSettingsYemeksepetiFormValid: 'formValid',
    setIntSettingsYemeksepetiSettings: 'settings',
  }),
  resetIntSettingsYemeksepetiModal: resetAction(set, 'ys/reset', 'intSYemeksepetiModal'),

  ...memberSetters(set, ['intSettings/kiraz', 'IntSettingsKiraz'], 'intSKirazModal', {
    setIntSettingsKirazLoading: 'loading',
    setIntSettingsKirazActiveIndex: 'activeIndex',
    setIntSettingsKirazFormValid: 'formValid',
    setIntSettingsKirazSettings: 'settings',
  }),
  resetIntSettingsKirazModal: resetAction(set, 'kiraz/reset', 'intSKirazModal'),

  ...memberSetters(set, ['intSettings/trendyol', 'IntSettingsTrendyol'], 'intSTrendyolModal', {
    setIntSettingsTrendyolLoading: 'loading',
    setIntSettingsTrendyolActiveIndex: 'activeIndex',
    setIntSettingsTrendyolFormValid: 'formValid',
    setIntSettingsTrendyolSettings: 'settings',
    setIntSettingsTrendyolSettingsLoaded: 'settingsLoaded',
    setIntSettingsTrendyolShowImportProgress: ['showImportProgress', 'setImportProgress'],
    setIntSettingsTrendyolPendingOrders: 'pendingOrders',
  }),
  // The counterpart for Trendyol sellers, with the same row keys. The flags live in the modal
  // field, so resetting the dialog clears them along with the settings.
  setIntSettingsTrendyolLoadingStores: (row: number | string, isLoading: boolean) =>
    set(
      ({ intSTrendyolModal }) => {
        intSTrendyolModal.loadingStores[row] = isLoading;
      },
      false,
      'intSettings/trendyol/setLoadingStores',
    ),
  resetIntSettingsTrendyolModal: resetAction(set, 'trendyol/reset', 'intSTrendyolModal'),

  ...memberSetters(set, ['intSettings/migrosYemek', 'IntSettingsMigrosYemek'], 'intSMigrosYemekModal', {
    setIntSettingsMigrosYemekLoading: 'loading',
    setIntSettingsMigrosYemekActiveIndex: 'activeIndex',
    setIntSettingsMigrosYemekFormValid: 'formValid',
    setIntSettingsMigrosYemekSettings: 'settings',
    setIntSettingsMigrosYemekSettingsLoaded: 'settingsLoaded',
  }),
  resetIntSettingsMigrosYemekModal: resetAction(set, 'migrosYemek/reset', 'intSMigrosYemekModal'),
});
