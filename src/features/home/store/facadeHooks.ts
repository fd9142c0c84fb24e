/*
 * Gives the parts of the home feature short names for the prefixed fields and setters of the home
 * store and the release notes store. Each hook pairs a store with a function that picks its
 * values, so a component depends on the names chosen here and a renamed store field is changed in
 * one place. The dialog functions and the form setters are created once, when the module loads,
 * and are handed on unchanged by the hooks that include them.
 */
import { facade } from '@/core/store/facade';
import { type NewTicketField, useHomeStore } from '@/data/home/homeStore';
import { useReleaseNotesStore } from './releaseNotesStore';

/**
 * A snapshot from the time the module loads. Take only actions from it: a data field read here
 * would keep its value of that moment.
 */
const actions = useHomeStore.getState();

export const useHomePageData = facade(useHomeStore, (home) => ({
  currentTime: home.homeCurrentTime,
  weather: home.homeWeather,
  pageLoading: home.homePageLoading,
  pageError: home.homePageError,
  pageInitialized: home.homePageInitialized,
  businessDate: home.homeBusinessDate,
  shouldShowYearlySummaryButton: home.homeShouldShowYearlySummaryButton,
  setCurrentTime: home.setHomeCurrentTime,
  setWeather: home.setHomeWeather,
  setPageLoading: home.setHomePageLoading,
  setPageError: home.setHomePageError,
  setPageInitialized: home.setHomePageInitialized,
  setBusinessDate: home.setHomeBusinessDate,
  setShouldShowYearlySummaryButton: home.setHomeShouldShowYearlySummaryButton,
  resetPageState: home.resetHomePageState,
}));

/**
 * These need no hook, so code outside a component can open or close a dialog too. The visible
 * flags themselves come from useHomeModals.
 */
export const homeDialogActions = {
  openYearlySummary: () => actions.setHomeYearlySummaryModalVisible(true),
  closeYearlySummary: () => actions.setHomeYearlySummaryModalVisible(false),
  openVersionNotes: () => actions.setHomeVersionNotesModalVisible(true),
  closeVersionNotes: () => actions.setHomeVersionNotesModalVisible(false),
  openHalkbank: () => actions.setHomeHalkbankModalVisible(true),
  closeHalkbank: () => actions.setHomeHalkbankModalVisible(false),
  openNotification: () => actions.setHomeNotificationModalVisible(true),
  closeNotification: () => actions.setHomeNotificationModalVisible(false),
  openSupportSidebar: () => actions.setHomeSupportSidebarVisible(true),
  closeSupportSidebar: () => actions.setHomeSupportSidebarVisible(false),
};

/**
 * The spread adds the same function objects at each selection, whereas arrows written in place
 * would be new ones each time.
 */
export const useHomeModals = facade(useHomeStore, (home) => ({
  yearlySummaryModalVisible: home.homeYearlySummaryModalVisible,
  versionNotesModalVisible: home.homeVersionNotesModalVisible,
  halkbankModalVisible: home.homeHalkbankModalVisible,
  notificationModalVisible: home.homeNotificationModalVisible,
  supportSidebarVisible: home.homeSupportSidebarVisible,
  ...homeDialogActions,
}));

/**
 * The spread passes on the fields of the summary state under their own names. The setters follow
 * it, so a setter would win over a field of the same name.
 */
export const useHomeYearlySummary = facade(useHomeStore, (home) => ({
  ...home.homeYearlySummary,
  setCurrentStep: home.setHomeYearlySummaryStep,
  setIsAnimating: home.setHomeYearlySummaryAnimating,
  setAnimationDirection: home.setHomeYearlySummaryDirection,
  setDownloadDropdownOpen: home.setHomeYearlySummaryDropdown,
  setIsDownloadingPNG: home.setHomeYearlySummaryDownloadingPNG,
  setIsDownloadingPDF: home.setHomeYearlySummaryDownloadingPDF,
  setSummaryData: home.setHomeYearlySummaryData,
  setIsLoading: home.setHomeYearlySummaryLoading,
  setHasLoaded: home.setHomeYearlySummaryHasLoaded,
  resetYearlySummary: home.resetHomeYearlySummary,
}));

export const useHomeSupportTicket = facade(useHomeStore, (home) => ({
  ...home.homeSupportTicket,
  setExpandedIds: home.setHomeSupportExpandedIds,
  toggleExpandedId: home.toggleHomeSupportExpandedId,
  setShowNewTicketDialog: home.setHomeSupportShowNewTicket,
  setActiveTabIndex: home.setHomeSupportActiveTab,
  resetSupportTicket: home.resetHomeSupportTicket,
}));

/**
 * The store action takes one object, while forms pass two arguments. Defined outside the hook, the
 * function keeps its identity between renders.
 */
const setFormField = (field: NewTicketField, value: string) =>
  actions.setHomeNewTicketFormField({ field, value });
const setTouchedField = (field: NewTicketField, value: boolean) =>
  actions.setHomeNewTicketTouchedField({ field, value });

export const useHomeNewTicket = facade(useHomeStore, (home) => ({
  ...home.homeNewTicket,
  setFormField,
  setTouchedField,
  setTouchedAll: home.setHomeNewTicketTouchedAll,
  addFile: home.addHomeNewTicketFile,
  removeFile: home.removeHomeNewTicketFile,
  setImageUploading: home.setHomeNewTicketImageUploading,
  setVideoUploading: home.setHomeNewTicketVideoUploading,
  setSubmitting: home.setHomeNewTicketSubmitting,
  resetNewTicket: home.resetHomeNewTicket,
}));

/**
 * Exposes the same two names as useHomeIletmenLogin, so a component that uses both hooks has to
 * rename one pair.
 */
export const useHomeHalkbank = facade(useHomeStore, (home) => ({
  isLoading: home.homeHalkbank.isLoading,
  setIsLoading: home.setHomeHalkbankLoading,
}));

export const useHomeIletmenLogin = facade(useHomeStore, (home) => ({
  isLoading: home.homeIletmenLogin.isLoading,
  setIsLoading: home.setHomeIletmenLoading,
}));

/**
 * Before a release is known, hasNewRelease is false and currentVersion is ''. Both describe the
 * latest release in the store: with version '3.0.0' there, currentVersion is '3.0.0', whatever
 * version is installed. No versions are compared.
 */
export const useReleaseNotes = facade(useReleaseNotesStore, (notes) => ({
  latestRelease: notes.latestRelease,
  releases: notes.releases,
  loading: notes.releaseNotesLoading,
  error: notes.releaseNotesError,
  hasNewRelease: notes.latestRelease?.isPublished ?? false,
  currentVersion: notes.latestRelease?.version ?? '',
}));
