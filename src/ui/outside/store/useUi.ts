import { facade } from '@/core/store/facade';
import { useUiStore } from '@/ui/store/uiStore';

/** The global loading indicator and the branch selection dialog. */
export const useUi = facade(useUiStore, (ui) => ({
  loading: ui.uiLoading,
  isLoading: ui.uiLoading,
  loadingCount: ui.uiLoadingCount,
  loadingMessage: ui.uiLoadingMessage,
  showBranchSelectionModal: ui.uiShowBranchSelectionModal,
  setLoading: ui.uiSetLoading,
  setShowBranchSelectionModal: ui.uiSetShowBranchSelectionModal,
  openBranchSelectionModal: ui.uiOpenBranchSelectionModal,
  closeBranchSelectionModal: ui.uiCloseBranchSelectionModal,
}));
