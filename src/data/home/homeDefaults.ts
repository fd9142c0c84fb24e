/*
 * Holds the initial values of the home store, which double as the values its resets restore. They
 * are split in two so that the page can be reset without losing the start-up state, and the other
 * way round. The store's field type is derived from these objects, so a new field needs only a
 * default here.
 */
import type { BusinessDate } from '@/core/session/configStore';
import type { UploadedFile, WeatherInfo } from '@/ui/store/screenStateSlice';
import { DEFAULT_DATA } from '../reports/yearlySummary';

/** The state of the start-up. */
export const START_UP = {
  nativeHomeIsInitialized: false,
  nativeHomePageError: null as string | null,
  nativeHomeBusinessDateStr: null as string | null,
};

/**
 * Spread into PAGE, so a page reset also closes these dialogs.
 */
export const NO_DIALOGS = {
  homeYearlySummaryModalVisible: false,
  homeVersionNotesModalVisible: false,
  homeHalkbankModalVisible: false,
  homeNotificationModalVisible: false,
  homeSupportSidebarVisible: false,
  homeBranchSelectModalVisible: false,
};

/**
 * Loading starts as true. The casts matter: without them a field that starts as null or an empty
 * list would get too narrow a type in HomeFields.
 */
export const PAGE = {
  homeCurrentTime: '',
  homeFormattedDate: '',
  homeWeather: null as WeatherInfo | null,
  homePageLoading: true,
  homePageError: null as string | null,
  homePageInitialized: false,
  homeBusinessDate: null as BusinessDate | null,
  homeShouldShowYearlySummaryButton: false,
  ...NO_DIALOGS,
  homeBannerButtonUrl: '',
  homeBannerButtonText: 'Detayları gör',
  homeBannerButtonVisible: true,
  homeYearlySummary: {
    currentStep: 1,
    isAnimating: false,
    animationDirection: 'next' as 'next' | 'prev',
    downloadDropdownOpen: false,
    isDownloadingPNG: false,
    isDownloadingPDF: false,
    summaryData: DEFAULT_DATA,
    isLoading: false,
    hasLoaded: false,
  },
  homeHalkbank: { isLoading: true },
  homeSupportTicket: { expandedIds: [] as string[], showNewTicketDialog: false, activeTabIndex: 0 },
  homeNewTicket: {
    form: { title: '', description: '' },
    touched: { title: false, description: false },
    uploadedFiles: [] as UploadedFile[],
    isImageUploading: false,
    isVideoUploading: false,
    isSubmitting: false,
  },
  homeIletmenLogin: { isLoading: false },
  homeBranchSelect: { searchText: '', pendingBranchId: null as string | null, isChanging: false },
};

export type HomeFields = typeof START_UP & typeof PAGE;
