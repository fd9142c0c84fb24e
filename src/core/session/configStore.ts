/*
 * Keeps the business day, the settings and the onboarding state of the selected branch, next to
 * the demo flags, which clearConfig leaves alone. Both fetch actions go through requestAction: a
 * reader turns the loosely typed body into a complete record or throws, and the store step writes
 * it together with the matching onboarding flag. These steps are wrapped so that an answer for a
 * branch no longer selected changes neither. The HTTP layer learns the sandbox mode through a
 * provider registered here.
 */
import { apiConfigService } from '../config/apiConfigService';
import { registerSandboxModeProvider } from '../http/demoMode';
import { httpService } from '../http/httpService';
import { RejectedResponseError, requestAction, requireRecord } from '../http/requestAction';
import { createZopStore, type StoreSet } from '../store/createZopStore';
import { fieldMerger, fieldReset, fieldSetters } from '../store/fieldSetters';
import { registerCriticalStore } from '../store/hydration';
import { memberSetters } from '../store/memberSetters';
import type { GeneralSettings, UsedCurrency, UsedPaymentType, UsedVat } from '../types/branchSettings';
import { selectedBranchId } from './selectedBranch';

export interface BusinessDate {
  /** "YYYY-MM-DD" */
  date: string;
  /**
   * True also when the server sends no boolean.
   */
  isOpen: boolean;
  /**
   * Left out altogether, like closedAt, when the server sends something other than text.
   */
  openedAt?: string;
  closedAt?: string;
}

export interface BranchSettings {
  branchId: string;
  generalSettings: GeneralSettings;
  usedPaymentTypes: UsedPaymentType[];
  usedCurrencies: UsedCurrency[];
  usedVats: UsedVat[];
  tableSettings: Record<string, unknown>;
  /**
   * Not part of the response: toBranchSettings derives it from the closing time.
   */
  isOnboardingCompleted: boolean;
}

export interface OnboardingStatus {
  /** No business day is known: one has to be started before selling. */
  createStatus: boolean;
  isCompleted: boolean;
  currentStep?: unknown;
}

interface ConfigFields {
  configBusinessDate: BusinessDate | null;
  configBranchSettings: BranchSettings | null;
  configOnboardingStatus: OnboardingStatus;
  configDemoMode: boolean;
  /** While true every request is served from memory by the demo. */
  configSandboxMode: boolean;
  configLoading: boolean;
  configError: string | null;
}

/**
 * Holds what belongs to one branch. The two mode flags aren't in it, so the app stays in the demo
 * when clearConfig empties the rest.
 */
const NO_BRANCH: Pick<
  ConfigFields,
  'configBusinessDate' | 'configBranchSettings' | 'configOnboardingStatus' | 'configError'
> = {
  configBusinessDate: null,
  configBranchSettings: null,
  configOnboardingStatus: { createStatus: false, isCompleted: false, currentStep: undefined },
  configError: null,
};
const NO_BUSINESS_DATE = 'İş tarihi alınamadı';
const NO_BRANCH_SETTINGS = 'Şube ayarları alınamadı';
const REQUEST = { loading: 'configLoading', error: 'configError' } as const;

export const createConfigSlice = (set: StoreSet<ConfigFields>) => ({
  ...NO_BRANCH,
  configDemoMode: false,
  configSandboxMode: false,
  configLoading: false,

  ...fieldSetters(set, 'config', {
    setConfigBusinessDate: 'configBusinessDate',
    setConfigBranchSettings: 'configBranchSettings',
    setConfigDemoMode: 'configDemoMode',
    setConfigSandboxMode: 'configSandboxMode',
  }),
  setConfigOnboardingStatus: fieldMerger(set, 'config/setOnboardingStatus', 'configOnboardingStatus'),
  ...memberSetters(set, 'config', 'configOnboardingStatus', {
    setConfigCreateStatus: 'createStatus',
  }),
  // Writes both values in one update, so no subscriber sees the new day with the old flag. The
  // flag isn't derived from the day: the caller has to pass a matching pair, such as null with
  // true.
  setConfigInitBatch: (day: { businessDate: BusinessDate | null; createStatus: boolean }) =>
    set(
      (config) => {
        config.configBusinessDate = day.businessDate;
        config.configOnboardingStatus.createStatus = day.createStatus;
      },
      false,
      'config/setInitBatch',
    ),
  toggleConfigDemoMode: () =>
    set(
      (config) => {
        config.configDemoMode = !config.configDemoMode;
      },
      false,
      'config/toggleDemoMode',
    ),
  clearConfig: fieldReset(set, 'config/clear', NO_BRANCH),
  clearConfigError: fieldReset(set, 'config/clearError', { configError: null }),

  // Resolves to null when the request is refused or the body has no usable date. The failed step
  // changes only createStatus, to true, while a day that could be read sets it back to false.
  fetchConfigBusinessDate: (): Promise<BusinessDate | null> =>
    requestAction(set, {
      ...REQUEST,
      label: 'config/fetchBusinessDate',
      send: () =>
        httpService.get<WorkDayResponse | null>(`${apiConfigService.transactions}work-period/current-date`, {
          showLoading: false,
        }),
      refused: NO_BUSINESS_DATE,
      read: toBusinessDate,
      store: forThisBranch((businessDate: BusinessDate, { configOnboardingStatus }: ConfigFields) => ({
        configBusinessDate: businessDate,
        configOnboardingStatus: { ...configOnboardingStatus, createStatus: false },
      })),
      failed: forThisBranch(({ configOnboardingStatus }: ConfigFields) => ({
        configOnboardingStatus: { ...configOnboardingStatus, createStatus: true },
      })),
    }),

  // Replaces only isCompleted and copies the rest of the onboarding status from the state passed
  // to store, so a createStatus written by fetchConfigBusinessDate is kept.
  fetchConfigBranchSettings: (): Promise<BranchSettings | null> =>
    requestAction(set, {
      ...REQUEST,
      label: 'config/fetchBranchSettings',
      send: () =>
        httpService.get<BranchSettingsResponse | null>(
          `${apiConfigService.transactions}definitions/branch-settings`,
          { showLoading: false },
        ),
      refused: NO_BRANCH_SETTINGS,
      read: toBranchSettings,
      store: forThisBranch((settings: BranchSettings, { configOnboardingStatus }: ConfigFields) => ({
        configBranchSettings: settings,
        configOnboardingStatus: { ...configOnboardingStatus, isCompleted: settings.isOnboardingCompleted },
      })),
    }),
});

/**
 * The loading flag and the error aren't persisted, because the request they describe doesn't
 * outlive a restart. The sandbox flag is, so a running demo continues.
 */
export const useConfigStore = createZopStore('Config', createConfigSlice, {
  persistKey: 'zuvori-config',
  excludedFields: ['configLoading', 'configError'],
  storedShapes: {
    configBusinessDate: { date: '' },
    configBranchSettings: { generalSettings: {}, usedPaymentTypes: [], usedCurrencies: [], usedVats: [] },
  },
});
registerCriticalStore(useConfigStore.persist, 'Config');
// A function rather than a value, so the mode is read each time it is asked for and not fixed when
// this module loads.
registerSandboxModeProvider(() => useConfigStore.getState().configSandboxMode);

/** Ignores a response that arrives after another branch has been selected. */
function forThisBranch<Args extends unknown[]>(change: (...args: Args) => Partial<ConfigFields>) {
  // Read while the action assembles its options, before the request is sent, and compared again
  // when the answer is there. If b1 was selected at the start and b2 is by then, the result is an
  // empty object, which leaves the fields as they are.
  const branchId = selectedBranchId();
  return (...args: Args) => (branchId === selectedBranchId() ? change(...args) : {});
}

/**
 * The values are unknown, so toBusinessDate has to check the type of each before using it.
 */
type WorkDayResponse = Partial<Record<'businessDate' | 'date' | 'isOpen' | 'openedAt' | 'closedAt', unknown>>;

function toBusinessDate(body: WorkDayResponse | null): BusinessDate {
  if (!body) throw new RejectedResponseError(NO_BUSINESS_DATE);
  // The first text wins, in this order: a businessDate of "2025-03-01T00:00:00" is taken before
  // date, but a numeric 20250301 is passed over and date is used.
  const date = [body.businessDate, body.date].find((text) => typeof text === 'string');
  if (date === undefined) throw new RejectedResponseError('İş tarihi formatı geçersiz', 'invalidFormat');
  const { isOpen, openedAt, closedAt } = body;
  // Cutting at the T turns "2025-03-01T00:00:00" into "2025-03-01" without going through a Date,
  // which could shift the day with the time zone. Optional times of the wrong type are dropped,
  // not treated as an error.
  return {
    date: date.replace(/T.*/, ''),
    isOpen: typeof isOpen === 'boolean' ? isOpen : true,
    ...(typeof openedAt === 'string' ? { openedAt } : {}),
    ...(typeof closedAt === 'string' ? { closedAt } : {}),
  };
}

interface BranchSettingsResponse {
  branchId: string;
  settings?: Partial<Omit<BranchSettings, 'branchId' | 'isOnboardingCompleted'>>;
}

export function toBranchSettings(body: BranchSettingsResponse | null): BranchSettings {
  // Rejects null and a body without a branchId, so the lines below can rely on both. A refusal
  // sent with status 200, such as a null data with a message, ends here, and its message becomes
  // the error.
  requireRecord(body, 'branchId', NO_BRANCH_SETTINGS);
  // A branch without settings goes through the same defaults as one with partial settings, so
  // readers of the result find lists and objects, even if empty. Its closing time is then
  // undefined, which differs from an empty text, so it counts as set up.
  const { generalSettings, usedPaymentTypes, usedCurrencies, usedVats, tableSettings } = body.settings ?? {};
  return {
    branchId: body.branchId,
    generalSettings: generalSettings ?? {},
    usedPaymentTypes: usedPaymentTypes ?? [],
    usedCurrencies: usedCurrencies ?? [],
    usedVats: usedVats ?? [],
    tableSettings: tableSettings ?? {},
    // The server keeps an empty closing time until the branch has been set up.
    isOnboardingCompleted: generalSettings?.closingTime !== '',
  };
}
