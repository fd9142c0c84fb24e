/*
 * Gives each part of the cash desk its own hook over the one shared store, with names free of the
 * cp prefix. Every hook passes facade a function that picks fields and actions from the state. The
 * modal hooks spread their form object, so its members appear as plain fields beside their
 * setters. Nothing is stored here: two components that use the same hook work on the same data.
 */
import { facade } from '@/core/store/facade';
import { useCaseEndOfDayStore } from './caseEndOfDayStore';

/**
 * The two resets differ in reach. resetFilters clears the date, movement and type, while resetAll
 * restores the whole page and also empties every modal form of the cash desk. Neither touches the
 * end of day.
 */
export const useCasePageData = facade(useCaseEndOfDayStore, (desk) => ({
  businessDate: desk.cpBusinessDate,
  selectedDate: desk.cpSelectedDate,
  transactions: desk.cpTransactions,
  accountTransactions: desk.cpAccountTransactions,
  filteredTransactions: desk.cpFilteredTransactions,
  filteredAccountTransactions: desk.cpFilteredAccountTransactions,
  caseStatus: desk.cpCaseStatus,
  paymentTypes: desk.cpPaymentTypes,
  currencies: desk.cpCurrencies,
  selectedMovement: desk.cpSelectedMovement,
  selectedType: desk.cpSelectedType,
  sortColumn: desk.cpSortColumn,
  isDesc: desk.cpIsDesc,
  loading: desk.cpLoading,
  nativeDatePickerVisible: desk.cpNativeDatePickerVisible,
  selectedCustomer: desk.cpSelectedCustomer,
  customerAccounts: desk.cpCustomerAccounts,
  setBusinessDate: desk.setCpBusinessDate,
  setSelectedDate: desk.setCpSelectedDate,
  setTransactions: desk.setCpTransactions,
  setAccountTransactions: desk.setCpAccountTransactions,
  setFilteredTransactions: desk.setCpFilteredTransactions,
  setFilteredAccountTransactions: desk.setCpFilteredAccountTransactions,
  setCaseStatus: desk.setCpCaseStatus,
  setPaymentTypes: desk.setCpPaymentTypes,
  setCurrencies: desk.setCpCurrencies,
  setSelectedMovement: desk.setCpSelectedMovement,
  setSelectedType: desk.setCpSelectedType,
  setSortColumn: desk.setCpSortColumn,
  setIsDesc: desk.setCpIsDesc,
  setLoading: desk.setCpLoading,
  setNativeDatePickerVisible: desk.setCpNativeDatePickerVisible,
  setSelectedCustomer: desk.setCpSelectedCustomer,
  setCustomerAccounts: desk.setCpCustomerAccounts,
  setDataBulk: desk.setCpDataBulk,
  resetFilters: desk.resetCpFilters,
  resetAll: desk.resetCpPageState,
}));

/**
 * Covers just whether each modal is open. What was entered lives in the form objects behind the
 * hooks below, so setting a flag to false leaves the entries in place until that form's reset is
 * called. The customer account flags have longer names than their setters, such as
 * showCustomerAccountBorrowingModal and setShowBorrowingModal.
 */
export const useCaseModals = facade(useCaseEndOfDayStore, (desk) => ({
  showIncomeModal: desk.cpShowIncomeModal,
  showExpenseModal: desk.cpShowExpenseModal,
  showCustomersModal: desk.cpShowCustomersModal,
  showCustomerAccountsListModal: desk.cpShowCustomerAccountsListModal,
  showCustomerAccountBorrowingModal: desk.cpShowCustomerAccountBorrowingModal,
  showCustomerAccountReceivablesModal: desk.cpShowCustomerAccountReceivablesModal,
  showCustomerAccountGetPaymentModal: desk.cpShowCustomerAccountGetPaymentModal,
  showCustomerAccountMakePaymentModal: desk.cpShowCustomerAccountMakePaymentModal,
  setShowIncomeModal: desk.setCpShowIncomeModal,
  setShowExpenseModal: desk.setCpShowExpenseModal,
  setShowCustomersModal: desk.setCpShowCustomersModal,
  setShowAccountsListModal: desk.setCpShowAccountsListModal,
  setShowBorrowingModal: desk.setCpShowBorrowingModal,
  setShowReceivablesModal: desk.setCpShowReceivablesModal,
  setShowGetPaymentModal: desk.setCpShowGetPaymentModal,
  setShowMakePaymentModal: desk.setCpShowMakePaymentModal,
}));

/**
 * setTheme takes a boolean and updates both fields here, so a caller never sets the logo itself.
 */
export const useCaseSidebar = facade(useCaseEndOfDayStore, (desk) => ({
  isDarkMode: desk.cpIsDarkMode,
  logoSrc: desk.cpLogoSrc,
  setTheme: desk.setCpTheme,
}));

/**
 * A member added to the form shows up here through the spread, but its setter has to be listed by
 * hand. The keys after the spread would replace a form member of the same name.
 */
export const useCaseIncomeModal = facade(useCaseEndOfDayStore, (desk) => ({
  ...desk.cpIncomeModal,
  setAmount: desk.setCpIncomeAmount,
  setSelectedPaymentType: desk.setCpIncomePaymentType,
  setDescription: desk.setCpIncomeDescription,
  setEmptyError: desk.setCpIncomeEmptyError,
  setLoading: desk.setCpIncomeLoading,
  reset: desk.resetCpIncomeModal,
}));

/**
 * Has the same shape as useCaseIncomeModal, so code written for one fits the other, but its
 * entries are separate: an amount set here does not appear in the income form.
 */
export const useCaseExpenseModal = facade(useCaseEndOfDayStore, (desk) => ({
  ...desk.cpExpenseModal,
  setAmount: desk.setCpExpenseAmount,
  setSelectedPaymentType: desk.setCpExpensePaymentType,
  setDescription: desk.setCpExpenseDescription,
  setEmptyError: desk.setCpExpenseEmptyError,
  setLoading: desk.setCpExpenseLoading,
  reset: desk.resetCpExpenseModal,
}));

/**
 * The selectedCustomer here belongs to the modal's form and is not the one from useCasePageData.
 * Setting or resetting either leaves the other unchanged.
 */
export const useCaseCustomersModal = facade(useCaseEndOfDayStore, (desk) => ({
  ...desk.cpCustomersModal,
  setCustomerName: desk.setCpCustomerName,
  setPhone: desk.setCpCustomerPhone,
  setAddress: desk.setCpCustomerAddress,
  setSelectedCustomer: desk.setCpCustomerModalSelected,
  setDebouncedSearchText: desk.setCpCustomerDebouncedSearch,
  setFetchTransactionsForId: desk.setCpCustomerFetchTransactionsId,
  reset: desk.resetCpCustomersModal,
}));

/**
 * Its accounts are a separate list from customerAccounts in useCasePageData. The flags for
 * printing and for the PDF are part of this form, so reset turns them off along with emptying the
 * list.
 */
export const useCaseAccountsListModal = facade(useCaseEndOfDayStore, (desk) => ({
  ...desk.cpAccountsListModal,
  setAccounts: desk.setCpAccountsList,
  setSelectedAccount: desk.setCpAccountsListSelected,
  setShowPrintModal: desk.setCpAccountsListShowPrint,
  setPdfGenerating: desk.setCpAccountsListPdfGenerating,
  reset: desk.resetCpAccountsListModal,
}));

/**
 * An entry on an account has no payment type, so this form holds just an amount and a description.
 */
export const useCaseBorrowingModal = facade(useCaseEndOfDayStore, (desk) => ({
  ...desk.cpBorrowingModal,
  setAmount: desk.setCpBorrowingAmount,
  setDescription: desk.setCpBorrowingDescription,
  reset: desk.resetCpBorrowingModal,
}));

/**
 * The same two members as for borrowing, but backed by their own form object, so the two can be
 * filled in and reset independently.
 */
export const useCaseReceivablesModal = facade(useCaseEndOfDayStore, (desk) => ({
  ...desk.cpReceivablesModal,
  setAmount: desk.setCpReceivablesAmount,
  setDescription: desk.setCpReceivablesDescription,
  reset: desk.resetCpReceivablesModal,
}));

/**
 * Adds a payment type to the amount and description. It is null until one is chosen, so callers
 * must handle that before they use it.
 */
export const useCaseGetPaymentModal = facade(useCaseEndOfDayStore, (desk) => ({
  ...desk.cpGetPaymentModal,
  setSelectedPaymentType: desk.setCpGetPaymentType,
  setAmount: desk.setCpGetPaymentAmount,
  setDescription: desk.setCpGetPaymentDescription,
  reset: desk.resetCpGetPaymentModal,
}));

/**
 * Mirrors useCaseGetPaymentModal with its own entries. Unlike the income and expense forms, these
 * two have no emptyError or loading member, so a component that needs such flags must keep them
 * elsewhere.
 */
export const useCaseMakePaymentModal = facade(useCaseEndOfDayStore, (desk) => ({
  ...desk.cpMakePaymentModal,
  setSelectedPaymentType: desk.setCpMakePaymentType,
  setAmount: desk.setCpMakePaymentAmount,
  setDescription: desk.setCpMakePaymentDescription,
  reset: desk.resetCpMakePaymentModal,
}));
