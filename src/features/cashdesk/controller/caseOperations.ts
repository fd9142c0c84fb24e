import { ButtonRole } from '@/core/session/rights/permissions';
import { requireRight } from '@/core/session/rights/requireRight';
import type { CaseCustomer, CustomerAccountTransaction } from '@/data/cashDesk/caseTypes';
import { filterCaseTransactions } from '../caseRows';
import { formatDateForApi } from '../caseTexts';
import { useCaseEndOfDayStore } from '../store/caseEndOfDayStore';
import type { CaseLoader } from './caseLoader';

const desk = () => useCaseEndOfDayStore.getState();

export const createCaseOperations = ({
  getData,
  refreshBusinessDate,
  reloadDay,
  reloadCustomer,
}: CaseLoader) => ({
  getData,
  /** Reads the shown day again and leaves the dialogs as they are. */
  reloadDay,

  filterTransactions() {
    const { filteredTransactions, filteredAccountTransactions } = filterCaseTransactions(
      desk().cpTransactions,
      desk().cpAccountTransactions,
      desk().cpSelectedMovement,
      desk().cpSelectedType,
    );
    desk().setCpFilteredTransactions(filteredTransactions);
    desk().setCpFilteredAccountTransactions(filteredAccountTransactions);
  },
  sortBy(column: string) {
    desk().setCpIsDesc(column === desk().cpSortColumn && !desk().cpIsDesc);
    desk().setCpSortColumn(column);
  },
  async onDateChange(date?: Date | null) {
    if (!date) return;
    const day = formatDateForApi(date);
    desk().setCpSelectedDate(day);
    await getData(day);
  },
  async removeFilters() {
    desk().resetCpFilters();
    if (desk().cpBusinessDate) await reloadDay();
  },
  hasActiveFilters() {
    const { cpSelectedDate, cpSelectedMovement, cpSelectedType } = desk();
    return Boolean(cpSelectedDate) || cpSelectedMovement.length > 0 || cpSelectedType.length > 0;
  },
  showDatePicker: () => desk().setCpNativeDatePickerVisible(true),
  hideDatePicker: () => desk().setCpNativeDatePickerVisible(false),

  openIncomeModal() {
    if (!requireRight(ButtonRole.AddIncomeTransaction)) return;
    void refreshBusinessDate();
    desk().setCpShowIncomeModal(true);
  },
  openExpenseModal() {
    if (!requireRight(ButtonRole.AddExpenseTransaction)) return;
    void refreshBusinessDate();
    desk().setCpShowExpenseModal(true);
  },
  async handleModalSuccess() {
    desk().setCpShowIncomeModal(false);
    desk().setCpShowExpenseModal(false);
    await reloadDay();
  },

  openCustomersModal: () => desk().setCpShowCustomersModal(true),
  handleSelectCustomer(customer: CaseCustomer, movements: CustomerAccountTransaction[]) {
    desk().setCpSelectedCustomer(customer);
    desk().setCpCustomerAccounts(movements);
    desk().setCpShowAccountsListModal(true);
  },
  handleCloseAccountsList() {
    desk().setCpShowAccountsListModal(false);
    desk().setCpSelectedCustomer(null);
    desk().setCpCustomerAccounts([]);
  },
  handleDebitAccount: () => desk().setCpShowBorrowingModal(true),
  handleCreditAccount: () => desk().setCpShowReceivablesModal(true),
  handleReceivePayment() {
    void refreshBusinessDate();
    desk().setCpShowGetPaymentModal(true);
  },
  handleMakePayment() {
    void refreshBusinessDate();
    desk().setCpShowMakePaymentModal(true);
  },
  handleCloseBorrowing: () => desk().setCpShowBorrowingModal(false),
  handleCloseReceivables: () => desk().setCpShowReceivablesModal(false),
  handleCloseGetPayment: () => desk().setCpShowGetPaymentModal(false),
  handleCloseMakePayment: () => desk().setCpShowMakePaymentModal(false),
  async handleBorrowingSuccess() {
    await reloadCustomer();
    await reloadDay();
  },
});
