/*
 * Builds the home screen's store by merging the default values with four groups of actions. Plain
 * setters are generated from tables that map an action name to a field or to a member of a nested
 * object; only updates that touch several fields or edit a list or form are written by hand. The
 * resets put back the objects from homeDefaults. Loading the module also subscribes to session and
 * branch events, which reset the start-up fields alone.
 */
import { onBranchChanged, onSessionEnded } from '@/core/session/sessionEvents';
import { createZopStore, type StoreSet } from '@/core/store/createZopStore';
import { fieldReset, fieldSetters } from '@/core/store/fieldSetters';
import { memberSetters } from '@/core/store/memberSetters';
import type { UploadedFile } from '@/ui/store/screenStateSlice';
import { type HomeFields, PAGE, START_UP } from './homeDefaults';

/**
 * Derived from the form's defaults, so it is 'title' or 'description' and follows when a form
 * field is added.
 */
export type NewTicketField = keyof HomeFields['homeNewTicket']['form'];

/**
 * The action groups further down are function declarations and therefore hoisted, so the slice can
 * be built while the module is still loading. As const arrow functions they would not be
 * initialised yet.
 */
export const createHomeSlice = (set: StoreSet<HomeFields>) => ({
  ...PAGE,
  ...START_UP,
  ...pageActions(set),
  ...yearlySummaryActions(set),
  ...supportActions(set),
  ...newTicketActions(set),
});

/** The home screen's start-up state and its dialogs. Nothing is persisted. */
export const useHomeStore = createZopStore('home', createHomeSlice, {
  excludedFields: Object.keys({ ...PAGE, ...START_UP }),
});

// Another branch or company has to go through the start-up before its home screen is shown.
const resetStartUp = () => useHomeStore.getState().resetNativeHome();
// Registered once, when the module loads. The action is looked up when the event arrives. Only the
// START_UP fields go back to their defaults; page fields such as homeWeather keep their values
// until resetHomePageState runs.
onSessionEnded(resetStartUp);
onBranchChanged(resetStartUp);

function pageActions(set: StoreSet<HomeFields>) {
  return {
    ...fieldSetters(set, 'home', {
      setHomeCurrentTime: 'homeCurrentTime',
      setHomeFormattedDate: 'homeFormattedDate',
      setHomeWeather: 'homeWeather',
      setHomePageLoading: 'homePageLoading',
      setHomePageError: 'homePageError',
      setHomePageInitialized: 'homePageInitialized',
      setHomeBusinessDate: 'homeBusinessDate',
      setHomeShouldShowYearlySummaryButton: 'homeShouldShowYearlySummaryButton',
      setHomeYearlySummaryModalVisible: 'homeYearlySummaryModalVisible',
      setHomeVersionNotesModalVisible: 'homeVersionNotesModalVisible',
      setHomeHalkbankModalVisible: 'homeHalkbankModalVisible',
      setHomeNotificationModalVisible: 'homeNotificationModalVisible',
      setHomeSupportSidebarVisible: 'homeSupportSidebarVisible',
      setHomeBranchSelectModalVisible: 'homeBranchSelectModalVisible',
    }),
    ...fieldSetters(set, 'nativeHome', {
      setNativeHomeInitialized: 'nativeHomeIsInitialized',
      setNativeHomePageError: 'nativeHomePageError',
      setNativeHomeBusinessDateStr: 'nativeHomeBusinessDateStr',
    }),
    ...memberSetters(set, 'home', 'homeHalkbank', { setHomeHalkbankLoading: 'isLoading' }),
    ...memberSetters(set, 'home', 'homeIletmenLogin', { setHomeIletmenLoading: 'isLoading' }),
    ...memberSetters(set, 'home', 'homeBranchSelect', {
      setHomeBranchSelectSearchText: 'searchText',
      setHomeBranchSelectPendingBranchId: 'pendingBranchId',
      setHomeBranchSelectIsChanging: 'isChanging',
    }),
    // Writes all three fields in one update, so no reader sees the new text with the old address.
    setHomeBannerButton: ({ url, text, visible }: { url: string; text: string; visible: boolean }) =>
      set(
        { homeBannerButtonUrl: url, homeBannerButtonText: text, homeBannerButtonVisible: visible },
        false,
        'home/setBannerButton',
      ),
    resetHomeBranchSelect: fieldReset(set, 'home/resetBranchSelect', {
      homeBranchSelect: PAGE.homeBranchSelect,
    }),
    resetNativeHome: fieldReset(set, 'nativeHome/reset', START_UP),
    resetHomePageState: fieldReset(set, 'home/resetPageState', PAGE),
  };
}

function yearlySummaryActions(set: StoreSet<HomeFields>) {
  return {
    ...memberSetters(set, 'home', 'homeYearlySummary', {
      setHomeYearlySummaryStep: 'currentStep',
      setHomeYearlySummaryAnimating: 'isAnimating',
      setHomeYearlySummaryDirection: 'animationDirection',
      setHomeYearlySummaryDropdown: 'downloadDropdownOpen',
      setHomeYearlySummaryDownloadingPNG: 'isDownloadingPNG',
      setHomeYearlySummaryDownloadingPDF: 'isDownloadingPDF',
      setHomeYearlySummaryData: 'summaryData',
      setHomeYearlySummaryLoading: 'isLoading',
      setHomeYearlySummaryHasLoaded: 'hasLoaded',
    }),
    resetHomeYearlySummary: fieldReset(set, 'home/resetYearlySummary', {
      homeYearlySummary: PAGE.homeYearlySummary,
    }),
  };
}

function supportActions(set: StoreSet<HomeFields>) {
  return {
    ...memberSetters(set, 'home', 'homeSupportTicket', {
      setHomeSupportExpandedIds: 'expandedIds',
      setHomeSupportShowNewTicket: 'showNewTicketDialog',
      setHomeSupportActiveTab: 'activeTabIndex',
    }),
    // Opens a closed entry and closes an open one. With [a, b], toggling a gives [b], and toggling
    // c gives [a, b, c]. If an id is in the list twice, only its first occurrence is removed.
    toggleHomeSupportExpandedId: (id: string) =>
      set(
        ({ homeSupportTicket: { expandedIds } }) => {
          // An absent id gives -1, which has to be caught before splice: splice(-1, 1) would
          // remove the last entry.
          const at = expandedIds.indexOf(id);
          if (at < 0) expandedIds.push(id);
          else expandedIds.splice(at, 1);
        },
        false,
        'home/toggleSupportExpandedId',
      ),
    resetHomeSupportTicket: fieldReset(set, 'home/resetSupportTicket', {
      homeSupportTicket: PAGE.homeSupportTicket,
    }),
  };
}

function newTicketActions(set: StoreSet<HomeFields>) {
  // Narrows an update to the ticket and puts 'home/' before the label, so 'addNewTicketFile' is
  // reported as 'home/addNewTicketFile'. The change edits the ticket it receives in place.
  const edit = (label: string, change: (ticket: HomeFields['homeNewTicket']) => void) =>
    set((home) => change(home.homeNewTicket), false, `home/${label}`);
  return {
    ...memberSetters(set, 'home', 'homeNewTicket', {
      setHomeNewTicketTouchedAll: 'touched',
      setHomeNewTicketImageUploading: 'isImageUploading',
      setHomeNewTicketVideoUploading: 'isVideoUploading',
      setHomeNewTicketSubmitting: 'isSubmitting',
    }),
    // Changes one form field and leaves the other as it is. It does not mark the field as touched;
    // that takes a separate setHomeNewTicketTouchedField call.
    setHomeNewTicketFormField: ({ field, value }: { field: NewTicketField; value: string }) =>
      edit('setNewTicketFormField', ({ form }) => {
        form[field] = value;
      }),
    // Sets the flag of a single field, whereas setHomeNewTicketTouchedAll replaces the whole
    // touched object.
    setHomeNewTicketTouchedField: ({ field, value }: { field: NewTicketField; value: boolean }) =>
      edit('setNewTicketTouchedField', ({ touched }) => {
        touched[field] = value;
      }),
    addHomeNewTicketFile: (file: UploadedFile) =>
      edit('addNewTicketFile', ({ uploadedFiles }) => uploadedFiles.push(file)),
    // Takes a zero-based position, not a file name. Later files move up: after removing 1 from
    // three files, the former third file is at 1, so a position kept from before the removal is
    // out of date.
    removeHomeNewTicketFile: (position: number) =>
      edit('removeNewTicketFile', (ticket) => {
        // A position outside the list removes nothing, not even -1, which splice would count from
        // the end.
        ticket.uploadedFiles = ticket.uploadedFiles.filter((_, at) => at !== position);
      }),
    resetHomeNewTicket: fieldReset(set, 'home/resetNewTicket', { homeNewTicket: PAGE.homeNewTicket }),
  };
}
