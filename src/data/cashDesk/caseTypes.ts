import type { Customer } from '../customers/customerTypes';

/** One amount of one payment type in one currency. */
export interface CasePaymentLine {
  paymentTypeId: string;
  currencyId: string;
  amount: number;
}

/** Other kinds may arrive too; every kind except "Expense" counts as income. */
export const CaseTransactionType = {
  Income: 'Income',
  Expense: 'Expense',
  /** The day's sales. */
  OperatingIncome: 'OperatingIncome',
  /** The day's opening amounts. */
  StartDay: 'StartDay',
} as const;
export type CaseTransactionType = (typeof CaseTransactionType)[keyof typeof CaseTransactionType];

/** A movement of the cash desk, with one payment per payment type used. */
export interface CaseTransaction {
  transaction: {
    id: string;
    businessDate: string;
    type: string;
    /** The description. */
    value: string;
    isActive: boolean;
  };
  payments: CaseTransactionPayment[];
}

/** `paymentType` and `currency` are names, not ids. */
export interface CaseTransactionPayment {
  paymentType: string;
  amount: number;
  currency: string;
}

/** A customer-account movement in the day's list. */
export interface CaseAccountTransaction {
  id: string;
  businessDate: string;
  type: 'Income' | 'Expense';
  name: string;
  amount: number;
}

export interface PaymentMethodTotal {
  /** A name such as "Nakit" or a code such as "Cash". */
  paymentMethod: string;
  totalAmount: number;
}

export interface CaseStatus {
  mainTotal?: PaymentMethodTotal[];
  incomeTotals?: PaymentMethodTotal[];
  expenseTotals?: PaymentMethodTotal[];
}

export interface CaseTransactionsResult {
  transactions: CaseTransaction[];
  accountTransactions: CaseAccountTransaction[];
  caseStatus: CaseStatus | null;
}

export interface CaseTransactionRequest {
  businessDate: string;
  /** The description. */
  value: string;
  payments: CasePaymentLine[];
}

export interface CustomerAccountEntryRequest {
  customerId: string;
  /** The description. */
  name: string;
  amount: number;
  /** "Expense" debits the account, "Income" credits it. */
  type: 'Income' | 'Expense';
}

export interface CustomerPaymentRequest extends CaseTransactionRequest {
  modifiedUserId: string;
  customerId: string;
  /** "Income" is received from the customer, "Expense" is paid to the customer. */
  type: 'Income' | 'Expense';
}

export interface CaseCustomer extends Customer {
  name: string;
  phone: string;
  balance: number;
}

/** A movement in one customer's account statement. */
export interface CustomerAccountTransaction {
  id: string;
  date: string | Date;
  /** Contains "#" if it refers to a ticket. */
  name: string;
  /** "Expense" is a debit, "Income" a credit. */
  type: 'Income' | 'Expense';
  amount: number;
  /** The running balance after this movement. */
  balance: number;
  isEdit?: boolean;
}
