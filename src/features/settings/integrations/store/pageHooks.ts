/*
 * Gives the page, its dialog flags and the terminal chooser separate views of the one integration
 * settings store, with short action names.
 */
import { facade } from '@/core/store/facade';
import { useIntegrationSettingsStore } from './integrationSettingsStore';

export const useIntegrationSettingsPage = facade(useIntegrationSettingsStore, (state) => ({
  allIntegrations: state.intSAllIntegrations,
  loading: state.intSLoading,
  terminalModal: state.intSTerminalModal,
  modals: state.intSModals,
  setAllIntegrations: state.setIntSettingsAllIntegrations,
  setLoading: state.setIntSettingsLoading,
}));

/**
 * The flags are spread, so a dialog reads its own by key, and `openModal` takes that same key.
 */
export const useIntegrationSettingsModals = facade(useIntegrationSettingsStore, (state) => ({
  ...state.intSModals,
  openModal: state.openIntSettingsModal,
  closeModal: state.closeIntSettingsModal,
}));

/**
 * `closeModal` resets the whole field, so the terminal list and screen type go too;
 * `setVisible(false)` would keep them.
 */
export const useIntegrationSettingsTerminalModal = facade(useIntegrationSettingsStore, (state) => ({
  ...state.intSTerminalModal,
  setVisible: state.setIntSettingsTerminalModalVisible,
  setTerminals: state.setIntSettingsTerminalModalTerminals,
  setCurrentTerminalName: state.setIntSettingsCurrentTerminalName,
  setSelectedScreenType: state.setIntSettingsSelectedScreenType,
  selectTerminal: state.selectIntSettingsTerminal,
  closeModal: state.closeIntSettingsTerminalModal,
}));
