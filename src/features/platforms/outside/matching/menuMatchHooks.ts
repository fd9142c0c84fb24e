/*
 * Narrows one shared store to three platform views. Each hook spreads its platform's part of the
 * state and adds that platform's actions under short names, so callers can use setLoading or reset
 * without knowing the long store names. The hooks hold no state of their own: what one caller sets
 * through a hook is written to the shared store.
 */
import { facade } from '@/core/store/facade';
import { useIntegrationMenuMatchStore } from '@/features/platforms/matching/menuMatchStore';

/**
 * The actions come after the spread, so an action would replace a state member of the same name.
 */
export const useTrendyolMenuMatch = facade(useIntegrationMenuMatchStore, (state) => ({
  ...state.intMTrendyol,
  setLoading: state.setIntMatchTrendyolLoading,
  setStores: state.setIntMatchTrendyolStores,
  setSelectedStore: state.setIntMatchTrendyolSelectedStore,
  setProductMatches: state.setIntMatchTrendyolProductMatches,
  setBranchMenuProducts: state.setIntMatchTrendyolBranchMenuProducts,
  setIntegrationMatches: state.setIntMatchTrendyolIntegrationMatches,
  setTrendyolSettings: state.setIntMatchTrendyolSettings,
  setAddMatchingVisible: state.setIntMatchTrendyolAddMatchingVisible,
  setSelectedProduct: state.setIntMatchTrendyolSelectedProduct,
  setSelectedCloudProduct: state.setIntMatchTrendyolSelectedCloudProduct,
  setSearchQuery: state.setIntMatchTrendyolSearchQuery,
  reset: state.resetIntMatchTrendyol,
}));

/**
 * This view has a token setter but none for product matches or the selected product, so code
 * written for the other two hooks cannot be moved here unchanged.
 */
export const useGetirMenuMatch = facade(useIntegrationMenuMatchStore, (state) => ({
  ...state.intMGetir,
  setLoading: state.setIntMatchGetirLoading,
  setGetirToken: state.setIntMatchGetirToken,
  setAddMatchingVisible: state.setIntMatchGetirAddMatchingVisible,
  setSelectedCloudProduct: state.setIntMatchGetirSelectedCloudProduct,
  setSearchQuery: state.setIntMatchGetirSearchQuery,
  reset: state.resetIntMatchGetir,
}));

/**
 * The state part carries the full platform name but its actions say Ys, so a search for one
 * spelling misses the other. Besides the matching actions it exposes those for the step, progress
 * and file data.
 */
export const useYemeksepetiMenuMatch = facade(useIntegrationMenuMatchStore, (state) => ({
  ...state.intMYemeksepeti,
  setLoading: state.setIntMatchYsLoading,
  setCurrentStep: state.setIntMatchYsCurrentStep,
  setUploadProgress: state.setIntMatchYsUploadProgress,
  setRemainingTime: state.setIntMatchYsRemainingTime,
  setProductMatches: state.setIntMatchYsProductMatches,
  setOriginalExcelData: state.setIntMatchYsOriginalExcelData,
  setBranchMenuProducts: state.setIntMatchYsBranchMenuProducts,
  setIntegrationMatches: state.setIntMatchYsIntegrationMatches,
  setHasChanges: state.setIntMatchYsHasChanges,
  setAddMatchingVisible: state.setIntMatchYsAddMatchingVisible,
  setSelectedProduct: state.setIntMatchYsSelectedProduct,
  setSelectedCloudProduct: state.setIntMatchYsSelectedCloudProduct,
  setSearchQuery: state.setIntMatchYsSearchQuery,
  setFileMeta: state.setIntMatchYsFileMeta,
  updateProductMatch: state.updateIntMatchYsProductMatch,
  reset: state.resetIntMatchYs,
}));
