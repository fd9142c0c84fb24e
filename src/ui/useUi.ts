/*
 * Offers the UI store's loading and branch selection state under shorter names, together with
 * actions that call the same store.
 */
import { facade } from '../core/store/facade';
import { useUiStore } from './uiStore';

/**
 * Created once at module load, so each function keeps its identity between renders; `getState()`
 * runs at call time.
 */
const actions = {
  setLoading: (isLoading: boolean) => useUiStore.getState().uiSetLoading(isLoading),
  setShowBranchSelectionModal: (isShown: boolean) =>
    useUiStore.getState().uiSetShowBranchSelectionModal(isShown),
  openBranchSelectionModal: () => useUiStore.getState().uiOpenBranchSelectionModal(),
  closeBranchSelectionModal: () => useUiStore.getState().uiCloseBranchSelectionModal(),
};

/**
 * The selector builds a new object on each run.
 */
export const useUi = facade(useUiStore, (ui) => ({
  loading: ui.uiLoading,
  isLoading: ui.uiLoading,
  loadingCount: ui.uiLoadingCount,
  loadingMessage: ui.uiLoadingMessage,
  showBranchSelectionModal: ui.uiShowBranchSelectionModal,
  ...actions,
}));
