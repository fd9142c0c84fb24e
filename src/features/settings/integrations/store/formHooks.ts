/*
 * Gives each settings dialog its own view of the integration settings store. The selectors spread
 * one modal field, so its members arrive under their own names, and add the matching actions under
 * short names such as `setLoading`. Components therefore do not depend on the long action names.
 * Actions come after the spread and would win over a state member of the same name. The selectors
 * build a new object on each run, so two results are never the same reference.
 */
import { facade } from '@/core/store/facade';
import { useIntegrationSettingsStore } from './integrationSettingsStore';

/**
 * Carries both `formTouched` and its setter, the pair that `useTouchedForm` asks for.
 */
export const useIletmenSettingsModal = facade(useIntegrationSettingsStore, (state) => ({
  ...state.intSIletmenModal,
  setLoading: state.setIntSettingsIletmenLoading,
  setSettings: state.setIntSettingsIletmenSettings,
  setFormTouched: state.setIntSettingsIletmenFormTouched,
  resetModal: state.resetIntSettingsIletmenModal,
}));

/**
 * This device list is a different member from the one in `usePavoSettingsModal`; setting one does
 * not update the other.
 */
export const usePavoDevicesModal = facade(useIntegrationSettingsStore, (state) => ({
  ...state.intSPavoDevicesModal,
  setAllPavoDevices: state.setIntSettingsPavoDevices,
  setSelectedDevice: state.setIntSettingsPavoSelectedDevice,
  setSettingsModalOpen: state.setIntSettingsPavoSettingsModalOpen,
}));

/**
 * `updatePavo` is the device being edited, kept apart from `allPavoDevices`, so the two have to be
 * set separately.
 */
export const usePavoSettingsModal = facade(useIntegrationSettingsStore, (state) => ({
  ...state.intSPavoSettingsModal,
  setLoading: state.setIntSettingsPavoSettingsLoading,
  setActiveIndex: state.setIntSettingsPavoSettingsActiveIndex,
  setAllPavoDevices: state.setIntSettingsPavoSettingsAllDevices,
  setUpdatePavo: state.setIntSettingsPavoSettingsUpdatePavo,
  setFormValid: state.setIntSettingsPavoSettingsFormValid,
  resetModal: state.resetIntSettingsPavoSettingsModal,
}));

/**
 * There is no reset here. Closing a dialog changes only its flag in `intSModals`, so the form
 * keeps its last values until they are set again or the session reset runs.
 */
export const useCustomerScreenSettingsModal = facade(useIntegrationSettingsStore, (state) => ({
  ...state.intSCustomerScreenModal,
  setSettings: state.setIntSettingsCustomerScreenSettings,
  setLoading: state.setIntSettingsCustomerScreenLoading,
}));

/**
 * Supplies the touched flag as the Iletmen dialog does, so a missing webhook address can stay
 * unmarked until the user edits the form.
 */
export const useCallerIdSettingsModal = facade(useIntegrationSettingsStore, (state) => ({
  ...state.intSCallerIdModal,
  setLoading: state.setIntSettingsCallerIdLoading,
  setSettings: state.setIntSettingsCallerIdSettings,
  setFormTouched: state.setIntSettingsCallerIdFormTouched,
  resetModal: state.resetIntSettingsCallerIdModal,
}));

/**
 * The step actions work on `settings.customFlowSteps`. Removing a step renumbers the rest, and
 * renaming an unknown id changes nothing.
 */
export const useKitchenScreenSettingsModal = facade(useIntegrationSettingsStore, (state) => ({
  ...state.intSKitchenScreenModal,
  setLoading: state.setIntSettingsKitchenScreenLoading,
  setSettings: state.setIntSettingsKitchenScreenSettings,
  addStep: state.addIntSettingsKitchenScreenStep,
  removeStep: state.removeIntSettingsKitchenScreenStep,
  updateStepName: state.updateIntSettingsKitchenScreenStepName,
  reorderSteps: state.reorderIntSettingsKitchenScreenSteps,
}));

export const useOrderScreenSettingsModal = facade(useIntegrationSettingsStore, (state) => ({
  ...state.intSOrderScreenModal,
  setLoading: state.setIntSettingsOrderScreenLoading,
  setSettings: state.setIntSettingsOrderScreenSettings,
}));

/**
 * `branchKey` sits beside `settings`, not inside it, so it is no part of the form values that are
 * edited.
 */
export const useFinedineSettingsModal = facade(useIntegrationSettingsStore, (state) => ({
  ...state.intSFinedineModal,
  setLoading: state.setIntSettingsFinedineLoading,
  setSettings: state.setIntSettingsFinedineSettings,
  setBranchKey: state.setIntSettingsFinedineBranchKey,
}));

/**
 * `sendingProducts` is separate from `loading`, so sending products can be shown without marking
 * the whole form as loading.
 */
export const useZopCOSTSettingsModal = facade(useIntegrationSettingsStore, (state) => ({
  ...state.intSZopcostModal,
  setLoading: state.setIntSettingsZopCOSTLoading,
  setSendingProducts: state.setIntSettingsZopCOSTSendingProducts,
  setSettings: state.setIntSettingsZopCOSTSettings,
}));

/**
 * `setLoadingRestaurants` takes a row and a flag, unlike the single-value setters, because it
 * marks one restaurant at a time.
 */
export const useGetirSettingsModal = facade(useIntegrationSettingsStore, (state) => ({
  ...state.intSGetirModal,
  setLoading: state.setIntSettingsGetirLoading,
  setActiveIndex: state.setIntSettingsGetirActiveIndex,
  setFormValid: state.setIntSettingsGetirFormValid,
  setSettingsLoaded: state.setIntSettingsGetirSettingsLoaded,
  setLoadingRestaurants: state.setIntSettingsGetirLoadingRestaurants,
  setSettings: state.setIntSettingsGetirSettings,
  resetModal: state.resetIntSettingsGetirModal,
}));

export const useYemeksepetiSettingsModal = facade(useIntegrationSettingsStore, (state) => ({
  ...state.intSYemeksepetiModal,
  setLoading: state.setIntSettingsYemeksepetiLoading,
  setActiveIndex: state.setIntSettingsYemeksepetiActiveIndex,
  setFormValid: state.setIntSettingsYemeksepetiFormValid,
  setSettings: state.setIntSettingsYemeksepetiSettings,
  resetModal: state.resetIntSettingsYemeksepetiModal,
}));

export const useKirazSettingsModal = facade(useIntegrationSettingsStore, (state) => ({
  ...state.intSKirazModal,
  setLoading: state.setIntSettingsKirazLoading,
  setActiveIndex: state.setIntSettingsKirazActiveIndex,
  setFormValid: state.setIntSettingsKirazFormValid,
  setSettings: state.setIntSettingsKirazSettings,
  resetModal: state.resetIntSettingsKirazModal,
}));

/**
 * `setLoadingStores` works by row, like its Getir counterpart. The import progress and the pending
 * orders are readable through the spread.
 */
export const useTrendyolSettingsModal = facade(useIntegrationSettingsStore, (state) => ({
  ...state.intSTrendyolModal,
  setLoading: state.setIntSettingsTrendyolLoading,
  setActiveIndex: state.setIntSettingsTrendyolActiveIndex,
  setFormValid: state.setIntSettingsTrendyolFormValid,
  setSettingsLoaded: state.setIntSettingsTrendyolSettingsLoaded,
  setLoadingStores: state.setIntSettingsTrendyolLoadingStores,
  setSettings: state.setIntSettingsTrendyolSettings,
  resetModal: state.resetIntSettingsTrendyolModal,
}));

/**
 * The register actions take positions in `settings.tsmCashRegisters`. `resetModal` replaces the
 * whole field, so it also closes the log dialog and clears its text.
 */
export const useBekoSettingsModal = facade(useIntegrationSettingsStore, (state) => ({
  ...state.intSBekoModal,
  setLoading: state.setIntSettingsBekoLoading,
  setActiveIndex: state.setIntSettingsBekoActiveIndex,
  setSettings: state.setIntSettingsBekoSettings,
  addCashRegister: state.addIntSettingsBekoTsmCashRegister,
  removeCashRegister: state.removeIntSettingsBekoTsmCashRegister,
  updateCashRegisterSerial: state.updateIntSettingsBekoTsmCashRegisterSerial,
  resetModal: state.resetIntSettingsBekoModal,
}));
