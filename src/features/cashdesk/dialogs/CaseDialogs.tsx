import { useCallback } from 'react';
import type { CaseController } from '../controller/useNativeCaseScreen';
import { CaseTransactionModalInner } from './booking/CaseTransactionModal';
import { CustomerAccountTransactionModalInner } from './booking/CustomerAccountTransactionModal';
import { CustomerPaymentModalInner } from './booking/CustomerPaymentModal';
import { CaseCustomersModalInner } from './search/CaseCustomersModal';
import { CustomerAccountsListModalInner } from './statement/CustomerAccountsListModal';

/** The dialogs stay mounted while hidden, so a request outlives the dialog that sent it. */
export function CaseDialogs({ caseData, modals, ...desk }: CaseController) {
  const { setShowIncomeModal, setShowExpenseModal, setShowCustomersModal } = modals;
  const hideIncome = useCallback(() => setShowIncomeModal(false), [setShowIncomeModal]);
  const hideExpense = useCallback(() => setShowExpenseModal(false), [setShowExpenseModal]);
  const hideCustomers = useCallback(() => setShowCustomersModal(false), [setShowCustomersModal]);

  const { paymentTypes, currencies, selectedCustomer: customer } = caseData;
  // Bookings belong to the business date, whichever day the list shows.
  const day = { paymentTypes, currencies, businessDate: caseData.businessDate ?? '' };
  const movement = { ...day, onSuccess: desk.handleModalSuccess, onOutcomeUnknown: desk.reloadDay };
  const account = {
    customer,
    onSuccess: desk.handleBorrowingSuccess,
    onOutcomeUnknown: desk.handleBorrowingSuccess,
  };
  return (
    <>
      <CaseTransactionModalInner
        {...movement}
        type="Income"
        visible={modals.showIncomeModal}
        onHide={hideIncome}
      />
      <CaseTransactionModalInner
        {...movement}
        type="Expense"
        visible={modals.showExpenseModal}
        onHide={hideExpense}
      />
      <CaseCustomersModalInner
        visible={modals.showCustomersModal}
        onHide={hideCustomers}
        onSelectCustomer={desk.handleSelectCustomer}
      />
      <CustomerAccountsListModalInner
        visible={modals.showCustomerAccountsListModal}
        onHide={desk.handleCloseAccountsList}
        customer={customer}
        accountsData={caseData.customerAccounts}
        onDebitAccount={desk.handleDebitAccount}
        onCreditAccount={desk.handleCreditAccount}
        onReceivePayment={desk.handleReceivePayment}
        onMakePayment={desk.handleMakePayment}
      />
      <CustomerAccountTransactionModalInner
        {...account}
        type="Borrowing"
        visible={modals.showCustomerAccountBorrowingModal}
        onHide={desk.handleCloseBorrowing}
      />
      <CustomerAccountTransactionModalInner
        {...account}
        type="Receivables"
        visible={modals.showCustomerAccountReceivablesModal}
        onHide={desk.handleCloseReceivables}
      />
      <CustomerPaymentModalInner
        {...account}
        {...day}
        type="GetPayment"
        visible={modals.showCustomerAccountGetPaymentModal}
        onHide={desk.handleCloseGetPayment}
      />
      <CustomerPaymentModalInner
        {...account}
        {...day}
        type="MakePayment"
        visible={modals.showCustomerAccountMakePaymentModal}
        onHide={desk.handleCloseMakePayment}
      />
    </>
  );
}
