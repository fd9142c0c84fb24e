/*
 * Holds the owner's sign-in, the chosen branch and period, and a few preferences. The keys of
 * `IN_MEMORY` are kept out of storage, those of `PERSISTED` are not. A login enters in one step
 * through `setLoginBatch`; `logout` empties the report store, the UI store and the query cache
 * before it puts `SIGNED_OUT` back here.
 */
import { queryClient } from '@/core/query/queryClient';
import { createZopStore, type StoreSet } from '@/core/store/createZopStore';
import { fieldMerger, fieldReset, fieldSetters } from '@/core/store/fieldSetters';
import { useRavIvozReportStore } from './ravIvozReportStore';
import { useRavIvozUIStore } from './ravIvozUIStore';

type ServerRecord = Record<string, unknown> | null;

const PERSISTED = {
  rememberMe: false,
  email: '',
  isLoggedOut: false,
  selectedLocale: 'tr_TR',
  isDarkMode: false,
};

/**
 * What `logout` puts back. The preferences and the email are not in here and so survive it. The
 * casts widen `null`, or the field's type would allow nothing else.
 */
const SIGNED_OUT = {
  loginInfo: null as ServerRecord,
  isAuthenticated: false,
  selectedBranchId: null as string | null,
  currentDate: null as ServerRecord,
  branchSettings: null as ServerRecord,
  selectedDateType: 'today',
  dateRange: { start: '', end: '' },
  changePasswordForm: { newPassword: '', confirmPassword: '' },
};

/**
 * Its keys are also the list of excluded fields, so a new field that must not reach storage
 * belongs here or in `SIGNED_OUT`.
 */
const IN_MEMORY = { ...SIGNED_OUT, password: '' };

type Fields = typeof PERSISTED & typeof IN_MEMORY;
type Login = Pick<Fields, 'loginInfo' | 'selectedBranchId' | 'currentDate' | 'branchSettings'>;

export const createRavIvozAuthSlice = (set: StoreSet<Fields>) => ({
  ...PERSISTED,
  ...IN_MEMORY,
  ...fieldSetters(set, 'ravIvozAuth', {
    setLoginInfo: 'loginInfo',
    setRememberMe: 'rememberMe',
    setEmail: 'email',
    setPassword: 'password',
    setIsLoggedOut: 'isLoggedOut',
    setSelectedBranch: 'selectedBranchId',
    setCurrentDate: 'currentDate',
    setBranchSettings: 'branchSettings',
    setDateType: 'selectedDateType',
    setDateRange: 'dateRange',
    setSelectedLocale: 'selectedLocale',
    setIsDarkMode: 'isDarkMode',
  }),
  setChangePasswordFormField: fieldMerger(
    set,
    'ravIvozAuth/setChangePasswordFormField',
    'changePasswordForm',
  ),
  resetChangePasswordForm: fieldReset(set, 'ravIvozAuth/resetChangePasswordForm', {
    changePasswordForm: SIGNED_OUT.changePasswordForm,
  }),
  // One `set` for all, so that no subscriber sees `isAuthenticated` true with the branch or
  // settings of before.
  setLoginBatch: ({ loginInfo, selectedBranchId, currentDate, branchSettings }: Login) =>
    set(
      { loginInfo, selectedBranchId, currentDate, branchSettings, isAuthenticated: true, isLoggedOut: false },
      false,
      'ravIvozAuth/setLoginBatch',
    ),
  logout: () => {
    useRavIvozReportStore.getState().resetAllReports();
    useRavIvozUIStore.getState().resetUiOnLogout();
    queryClient.clear();
    // Differs from a first start, where `isAuthenticated` and `isLoggedOut` are both false: now
    // the second is true.
    set({ ...SIGNED_OUT, isLoggedOut: true }, false, 'ravIvozAuth/logout');
  },
});

/** The owner's sign-in and preferences. Passwords and the sign-in response are never persisted. */
export const useRavIvozAuthStore = createZopStore('ravIvozAuth', createRavIvozAuthSlice, {
  excludedFields: Object.keys(IN_MEMORY),
});
