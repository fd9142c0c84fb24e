/*
 * Gathers the temporary interface state of the app, from the busy indicator, alert and toasts to
 * uploads and the weather. The initial state doubles as the source for resets, which put back a
 * whole field at once. Most actions are generated from maps of action names to fields or members,
 * and the handwritten ones cover counting, lists and merging. Loading is counted, so overlapping
 * tasks share one indicator.
 */
import type { AlertLevel } from '@/core/ports/alertService';
import type { StoreSet } from '@/core/store/createZopStore';
import { fieldMerger, fieldReset, fieldSetters } from '@/core/store/fieldSetters';
import { memberSetters } from '@/core/store/memberSetters';

export interface UiAlertState {
  isOpen: boolean;
  type: AlertLevel;
  title: string;
  message: string;
  showCancelButton: boolean;
  confirmButtonText: string;
  cancelButtonText: string;
  showInput: boolean;
  inputType: string;
  inputValue: string;
  inputPlaceholder: string;
  timer: number | null;
  isLoading: boolean;
}

export interface UiToast {
  id: string;
  type?: AlertLevel;
  title?: string;
  message?: string;
}

export interface UploadedFile {
  name: string;
  /** In bytes. */
  size: number;
  type: 'image' | 'video';
  attachmentId: string;
  uri: string;
}

export interface WeatherInfo {
  cityName: string;
  temperature: number;
  weatherType: string;
}

/**
 * Both the first state of the alert and what hiding it restores, so texts, buttons and typed input
 * do not carry over to the next alert.
 */
const ALERT: UiAlertState = {
  isOpen: false,
  type: 'info',
  title: '',
  message: '',
  showCancelButton: false,
  confirmButtonText: 'Tamam',
  cancelButtonText: 'İptal',
  showInput: false,
  inputType: 'text',
  inputValue: '',
  inputPlaceholder: '',
  timer: null,
  isLoading: false,
};

/**
 * Where navigator or its onLine is missing, the app counts as online. The ?? operator replaces
 * only null and undefined, so a real false is kept.
 */
const isOnline = () => (globalThis.navigator as Partial<Navigator> | undefined)?.onLine ?? true;
/**
 * The typeof test comes first because reading an undeclared document would throw on platforms
 * without a DOM.
 */
const isFullscreen = () => typeof document !== 'undefined' && Boolean(document.fullscreenElement);

/**
 * Built once when the module loads. The online and fullscreen values are snapshots of that moment
 * and change later only through their setters.
 */
export const SCREEN_STATE = {
  uiLoading: false,
  uiLoadingCount: 0,
  uiLoadingMessage: null as string | null,
  uiRedirectTarget: {
    targetRoute: null as string | null,
    queryParams: null as Record<string, string> | null,
    isActive: false,
  },
  uiShowBranchSelectionModal: false,
  uiModalDynamicWidth: '60vw',
  uiIsOnline: isOnline(),
  uiIsFullscreen: isFullscreen(),
  uiAlert: ALERT,
  uiToasts: [] as UiToast[],
  uiBranchModal: { searchText: '', pendingBranchId: null as string | null },
  uiElectron: {
    isElectron: false,
    powerStatus: 'unknown',
    barcode: null as string | null,
    updateAvailable: false,
    updateDownloaded: false,
  },
  uiFileUpload: {
    uploadedFiles: [] as UploadedFile[],
    isImageUploading: false,
    isVideoUploading: false,
  },
  uiWeatherState: { weather: null as WeatherInfo | null, weatherLoading: false },
  uiYearlySummary: { data: null as unknown, isLoading: false, error: null as string | null },
  uiWebViewLoading: true,
};

type ScreenState = typeof SCREEN_STATE;

/** Short-lived state that several screens share: busy flags, weather, attachments. */
export function createScreenStateSlice(set: StoreSet<ScreenState>) {
  // Restores one field to its initial value as a whole; for uiFileUpload that empties the file
  // list and clears both uploading flags.
  const reset = (label: string, field: keyof ScreenState) =>
    fieldReset(set, `ui/${label}`, { [field]: SCREEN_STATE[field] });

  return {
    ...SCREEN_STATE,

    // Pair each call with uiStopLoading. After two starts and one stop the count is 1 and the
    // indicator stays; the second stop clears it. A call without a message keeps the one already
    // shown.
    uiStartLoading: (message?: string) =>
      set(
        (ui) => {
          ui.uiLoadingCount += 1;
          ui.uiLoading = true;
          if (message) ui.uiLoadingMessage = message;
        },
        false,
        'ui/startLoading',
      ),
    uiStopLoading: () =>
      set(
        (ui) => {
          // The lower bound absorbs a surplus stop. At -1, the next start would only reach 0 and
          // its task would not be counted.
          ui.uiLoadingCount = Math.max(0, ui.uiLoadingCount - 1);
          // The message goes away with the last task, not with the one that set it.
          if (ui.uiLoadingCount === 0) Object.assign(ui, IDLE);
        },
        false,
        'ui/stopLoading',
      ),
    uiForceStopLoading: fieldReset(set, 'ui/forceStopLoading', IDLE),
    // Bypasses the count. True leaves it unchanged, so a later start and stop pair ends the
    // loading. False also sets the count to 0 and drops starts that are still waiting for their
    // stop.
    uiSetLoading: (isLoading: boolean) => set(isLoading ? { uiLoading: true } : IDLE, false, 'ui/setLoading'),

    ...fieldSetters(set, 'ui', {
      uiSetLoadingMessage: 'uiLoadingMessage',
      uiSetRedirectTarget: 'uiRedirectTarget',
      uiSetShowBranchSelectionModal: 'uiShowBranchSelectionModal',
      uiSetModalDynamicWidth: 'uiModalDynamicWidth',
      uiSetIsOnline: 'uiIsOnline',
      uiSetIsFullscreen: 'uiIsFullscreen',
      uiSetWebViewLoading: 'uiWebViewLoading',
    }),

    uiOpenBranchSelectionModal: fieldReset(set, 'ui/openBranchSelectionModal', {
      uiShowBranchSelectionModal: true,
    }),
    uiCloseBranchSelectionModal: fieldReset(set, 'ui/closeBranchSelectionModal', {
      uiShowBranchSelectionModal: false,
    }),
    ...memberSetters(set, 'ui', 'uiBranchModal', {
      uiSetBranchModalSearchText: 'searchText',
      uiSetBranchModalPendingBranchId: 'pendingBranchId',
    }),
    uiResetBranchModal: reset('resetBranchModal', 'uiBranchModal'),
    uiClearRedirectTarget: reset('clearRedirectTarget', 'uiRedirectTarget'),

    // Merges into the current alert, so omitted members keep their values. Showing a second alert
    // without hiding the first inherits, for example, its cancel button. The isOpen member is
    // applied last and wins over one in the argument.
    uiShowAlertModal: (alert: Partial<UiAlertState>) =>
      set((ui) => void Object.assign(ui.uiAlert, alert, { isOpen: true }), false, 'ui/showAlertModal'),
    uiHideAlertModal: reset('hideAlertModal', 'uiAlert'),
    ...memberSetters(set, 'ui', 'uiAlert', { uiSetAlertInputValue: 'inputValue' }),
    // The void operator discards the new length that push returns, so the updater changes the
    // state in place and returns nothing.
    uiAddToast: (toast: UiToast) => set((ui) => void ui.uiToasts.push(toast), false, 'ui/addToast'),
    // Removes every toast with this id; an unknown id leaves the list's content as it was.
    uiRemoveToast: (id: string) =>
      set(
        (ui) => {
          ui.uiToasts = ui.uiToasts.filter((toast) => toast.id !== id);
        },
        false,
        'ui/removeToast',
      ),

    uiSetElectronField: fieldMerger(set, 'ui/setElectronField', 'uiElectron'),
    // Empties just the barcode, whereas uiResetElectronState also puts back the power and update
    // members.
    uiClearElectronBarcode: () =>
      set((ui) => void Object.assign(ui.uiElectron, { barcode: null }), false, 'ui/clearElectronBarcode'),
    uiResetElectronState: reset('resetElectronState', 'uiElectron'),

    uiAddUploadedFile: (file: UploadedFile) =>
      set((ui) => void ui.uiFileUpload.uploadedFiles.push(file), false, 'ui/addUploadedFile'),
    // Takes the index in the list, not the attachment id. Later files move up: after removing 0 of
    // three, the former 1 is at 0, so positions must be read anew before the next removal. An
    // index out of range removes nothing.
    uiRemoveUploadedFile: (position: number) =>
      set(
        (ui) => {
          ui.uiFileUpload.uploadedFiles = ui.uiFileUpload.uploadedFiles.filter((_, at) => at !== position);
        },
        false,
        'ui/removeUploadedFile',
      ),
    ...memberSetters(set, 'ui', 'uiFileUpload', {
      uiSetIsImageUploading: 'isImageUploading',
      uiSetIsVideoUploading: 'isVideoUploading',
    }),
    uiResetUploadedFiles: reset('resetUploadedFiles', 'uiFileUpload'),

    ...memberSetters(set, 'ui', 'uiWeatherState', {
      uiSetWeather: 'weather',
      uiSetWeatherLoading: 'weatherLoading',
    }),
    uiResetWeatherState: reset('resetWeatherState', 'uiWeatherState'),
    ...memberSetters(set, 'ui', 'uiYearlySummary', {
      uiSetYearlySummaryData: 'data',
      uiSetYearlySummaryLoading: 'isLoading',
      uiSetYearlySummaryError: 'error',
    }),
    uiResetYearlySummary: reset('resetYearlySummary', 'uiYearlySummary'),
  };
}

/**
 * Flag, count and message are cleared together so that they cannot disagree. The slice reads this
 * constant while it is being created, so createScreenStateSlice may run only after this module has
 * finished loading.
 */
const IDLE = { uiLoading: false, uiLoadingCount: 0, uiLoadingMessage: null };
