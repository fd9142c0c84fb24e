/*
 * Holds what the user enters in the cash desk's modals, one nested object per modal, together with
 * the actions that change it. CASE_FORMS is both the initial state and the source of every reset.
 * caseFormActions gives each modal setters for its members and one action that restores the whole
 * object. Whether a modal is open is not kept here but among the page fields.
 */
import type { StoreSet } from '@/core/store/createZopStore';
import { fieldReset } from '@/core/store/fieldSetters';
import { memberSetters } from '@/core/store/memberSetters';
import type { UsedPaymentType } from '@/core/types/branchSettings';
import type { CaseCustomer, CustomerAccountTransaction } from '@/data/cashDesk/caseTypes';

/**
 * The three shapes build on each other: an amount with a description, then a payment type, then
 * the flags for an error and for loading. The casts widen the types, since a bare null would let
 * the setters accept nothing but null.
 */
const ACCOUNT_ENTRY = { amount: null as number | null, description: '' };
const PAYMENT = { ...ACCOUNT_ENTRY, selectedPaymentType: null as UsedPaymentType | null };
const DESK_ENTRY = { ...PAYMENT, emptyError: false, loading: false };

/**
 * Several modals start from the very same object, such as income and expense from DESK_ENTRY.
 * Updates must therefore never change these objects in place: an amount typed for an income would
 * turn up in the expense form, and a reset would restore the altered values.
 */
export const CASE_FORMS = {
  cpIncomeModal: DESK_ENTRY,
  cpExpenseModal: DESK_ENTRY,
  cpCustomersModal: {
    customerName: '',
    phone: '',
    address: '',
    selectedCustomer: null as CaseCustomer | null,
    debouncedSearchText: '',
    /** The customer whose movements are being read. */
    fetchTransactionsForId: undefined as string | undefined,
  },
  cpAccountsListModal: {
    accounts: [] as CustomerAccountTransaction[],
    selectedAccount: null as CustomerAccountTransaction | null,
    loading: false,
    showPrintModal: false,
    pdfGenerating: false,
  },
  cpBorrowingModal: ACCOUNT_ENTRY,
  cpReceivablesModal: ACCOUNT_ENTRY,
  cpGetPaymentModal: PAYMENT,
  cpMakePaymentModal: PAYMENT,
};

/**
 * In each group the left side is the public action name and the right side the member it writes,
 * so the two can differ. For example, setCpCustomerModalSelected writes selectedCustomer inside
 * cpCustomersModal, not the page's own cpSelectedCustomer.
 */
export function caseFormActions(set: StoreSet<typeof CASE_FORMS>) {
  // Builds the reset of one modal. For cpIncomeModal it labels the action cp/reset/cpIncomeModal
  // and puts back the complete initial object, so members added to a form later are covered
  // without a change here.
  const reset = (form: keyof typeof CASE_FORMS) =>
    fieldReset(set, `cp/reset/${form}`, { [form]: CASE_FORMS[form] });
  return {
    ...memberSetters(set, 'cp', 'cpIncomeModal', {
      setCpIncomeAmount: 'amount',
      setCpIncomePaymentType: 'selectedPaymentType',
      setCpIncomeDescription: 'description',
      setCpIncomeEmptyError: 'emptyError',
      setCpIncomeLoading: 'loading',
    }),
    resetCpIncomeModal: reset('cpIncomeModal'),
    ...memberSetters(set, 'cp', 'cpExpenseModal', {
      setCpExpenseAmount: 'amount',
      setCpExpensePaymentType: 'selectedPaymentType',
      setCpExpenseDescription: 'description',
      setCpExpenseEmptyError: 'emptyError',
      setCpExpenseLoading: 'loading',
    }),
    resetCpExpenseModal: reset('cpExpenseModal'),
    ...memberSetters(set, 'cp', 'cpCustomersModal', {
      setCpCustomerName: 'customerName',
      setCpCustomerPhone: 'phone',
      setCpCustomerAddress: 'address',
      setCpCustomerModalSelected: 'selectedCustomer',
      setCpCustomerDebouncedSearch: 'debouncedSearchText',
      setCpCustomerFetchTransactionsId: 'fetchTransactionsForId',
    }),
    resetCpCustomersModal: reset('cpCustomersModal'),
    ...memberSetters(set, 'cp', 'cpAccountsListModal', {
      setCpAccountsList: 'accounts',
      setCpAccountsListSelected: 'selectedAccount',
      setCpAccountsListLoading: 'loading',
      setCpAccountsListShowPrint: 'showPrintModal',
      setCpAccountsListPdfGenerating: 'pdfGenerating',
    }),
    resetCpAccountsListModal: reset('cpAccountsListModal'),
    ...memberSetters(set, 'cp', 'cpBorrowingModal', {
      setCpBorrowingAmount: 'amount',
      setCpBorrowingDescription: 'description',
    }),
    resetCpBorrowingModal: reset('cpBorrowingModal'),
    ...memberSetters(set, 'cp', 'cpReceivablesModal', {
      setCpReceivablesAmount: 'amount',
      setCpReceivablesDescription: 'description',
    }),
    resetCpReceivablesModal: reset('cpReceivablesModal'),
    ...memberSetters(set, 'cp', 'cpGetPaymentModal', {
      setCpGetPaymentType: 'selectedPaymentType',
      setCpGetPaymentAmount: 'amount',
      setCpGetPaymentDescription: 'description',
    }),
    resetCpGetPaymentModal: reset('cpGetPaymentModal'),
    ...memberSetters(set, 'cp', 'cpMakePaymentModal', {
      setCpMakePaymentType: 'selectedPaymentType',
      setCpMakePaymentAmount: 'amount',
      setCpMakePaymentDescription: 'description',
    }),
    resetCpMakePaymentModal: reset('cpMakePaymentModal'),
  };
}
