/*
 * Holds the state of the cash desk page: the transactions as read and as filtered, the status, the
 * filters, the sort order and the flags that open each modal. Most actions set one field. The
 * others change fields that must agree with each other, in a single update. The initial values
 * double as the field types, which is why nulls and empty arrays carry casts.
 */
import type { CASE_MOVEMENTS } from '@/core/constants/options';
import type { StoreSet } from '@/core/store/createZopStore';
import { fieldReset, fieldSetters } from '@/core/store/fieldSetters';
import type { UsedCurrency, UsedPaymentType } from '@/core/types/branchSettings';
import type {
  CaseAccountTransaction,
  CaseCustomer,
  CaseStatus,
  CaseTransaction,
  CaseTransactionsResult,
  CustomerAccountTransaction,
} from '@/data/cashDesk/caseTypes';

/**
 * The light logo is also the initial cpLogoSrc, matching an initial cpIsDarkMode of false.
 */
const LOGO = '/assets/icons/cloud_logo.svg';
const LOGO_ON_DARK = '/assets/icons/logo-light.png';

/**
 * Kept apart so that resetCpFilters and the page's initial state use the same values. Clearing the
 * filters thus leaves the sort order, the business date and the loaded transactions as they are.
 */
const NO_FILTERS = {
  /** Null while the business date is shown. */
  cpSelectedDate: null as string | null,
  cpSelectedMovement: [] as typeof CASE_MOVEMENTS,
  cpSelectedType: [] as UsedPaymentType[],
};

/**
 * cpLoading starts as true, so both a new page and one that was just reset count as loading until
 * setCpLoading(false) is called.
 */
export const CASE_PAGE = {
  ...NO_FILTERS,
  cpBusinessDate: null as string | null,
  cpTransactions: [] as CaseTransaction[],
  cpAccountTransactions: [] as CaseAccountTransaction[],
  cpFilteredTransactions: [] as CaseTransaction[],
  cpFilteredAccountTransactions: [] as CaseAccountTransaction[],
  cpCaseStatus: null as CaseStatus | null,
  cpPaymentTypes: [] as UsedPaymentType[],
  cpCurrencies: [] as UsedCurrency[],
  /** Empty while the list is unsorted. */
  cpSortColumn: '',
  cpIsDesc: false,
  cpLoading: true,
  cpNativeDatePickerVisible: false,
  cpSelectedCustomer: null as CaseCustomer | null,
  cpCustomerAccounts: [] as CustomerAccountTransaction[],
  cpIsDarkMode: false,
  cpLogoSrc: LOGO,
  cpShowIncomeModal: false,
  cpShowExpenseModal: false,
  cpShowCustomersModal: false,
  cpShowCustomerAccountsListModal: false,
  cpShowCustomerAccountBorrowingModal: false,
  cpShowCustomerAccountReceivablesModal: false,
  cpShowCustomerAccountGetPaymentModal: false,
  cpShowCustomerAccountMakePaymentModal: false,
};

/**
 * Some setter names are shorter than their fields: setCpShowBorrowingModal, for instance, writes
 * cpShowCustomerAccountBorrowingModal.
 */
export const casePageActions = (set: StoreSet<typeof CASE_PAGE>) => ({
  ...fieldSetters(set, 'cp', {
    setCpBusinessDate: 'cpBusinessDate',
    setCpSelectedDate: 'cpSelectedDate',
    setCpTransactions: 'cpTransactions',
    setCpAccountTransactions: 'cpAccountTransactions',
    setCpFilteredTransactions: 'cpFilteredTransactions',
    setCpFilteredAccountTransactions: 'cpFilteredAccountTransactions',
    setCpCaseStatus: 'cpCaseStatus',
    setCpPaymentTypes: 'cpPaymentTypes',
    setCpCurrencies: 'cpCurrencies',
    setCpSelectedMovement: 'cpSelectedMovement',
    setCpSelectedType: 'cpSelectedType',
    setCpSortColumn: 'cpSortColumn',
    setCpIsDesc: 'cpIsDesc',
    setCpLoading: 'cpLoading',
    setCpNativeDatePickerVisible: 'cpNativeDatePickerVisible',
    setCpSelectedCustomer: 'cpSelectedCustomer',
    setCpCustomerAccounts: 'cpCustomerAccounts',
    setCpShowIncomeModal: 'cpShowIncomeModal',
    setCpShowExpenseModal: 'cpShowExpenseModal',
    setCpShowCustomersModal: 'cpShowCustomersModal',
    setCpShowAccountsListModal: 'cpShowCustomerAccountsListModal',
    setCpShowBorrowingModal: 'cpShowCustomerAccountBorrowingModal',
    setCpShowReceivablesModal: 'cpShowCustomerAccountReceivablesModal',
    setCpShowGetPaymentModal: 'cpShowCustomerAccountGetPaymentModal',
    setCpShowMakePaymentModal: 'cpShowCustomerAccountMakePaymentModal',
  }),
  // Stores one result in one update, so no reader sees new transactions beside an old status. The
  // filtered lists are set to the full lists, while the chosen filters and sort order stay as they
  // were; the caller has to filter again afterwards for them to show in the list.
  setCpDataBulk: ({ transactions, accountTransactions, caseStatus }: CaseTransactionsResult) =>
    set(
      {
        cpTransactions: transactions,
        cpFilteredTransactions: transactions,
        cpAccountTransactions: accountTransactions,
        cpFilteredAccountTransactions: accountTransactions,
        cpCaseStatus: caseStatus,
      },
      false,
      'cp/setDataBulk',
    ),
  // Sets the flag and the logo together so that they cannot disagree. resetCpPageState returns
  // both to their light values, whatever theme was set before.
  setCpTheme: (isDark: boolean) =>
    set({ cpIsDarkMode: isDark, cpLogoSrc: isDark ? LOGO_ON_DARK : LOGO }, false, 'cp/setTheme'),
  resetCpFilters: fieldReset(set, 'cp/resetFilters', NO_FILTERS),
});
