/*
 * Describes the filter that report requests are built from, and the ticket, customer balance and
 * cash records that come back. The balance response is a loose form of the receivable report,
 * which `toReceivableReport` completes. The cash types describe the same lists of totals twice,
 * once as received and once in a reduced form.
 */
import type { ReportDepartmentType, ReportPeriod, TicketProductState } from './reportTypes';

/** The member names are those of the query parameters. Dates are inclusive and sent as they are. */
export interface ReportFilter {
  Period: ReportPeriod;
  /**
   * Takes effect only together with `LastDate`; if either is null or empty, neither is sent.
   */
  FirstDate?: string | null;
  LastDate?: string | null;
  /**
   * Becomes one `BranchIds` parameter per id, in this order; an empty list adds none.
   */
  branchIds?: string[];
}

export interface ReportTicket {
  id: string;
  branchId?: string;
  number: string | number;
  dailyTicketNumber?: number;
  tableName?: string;
  ticketWaiter?: string;
  department?: { name: string; type: ReportDepartmentType };
  /** Usually "Açık", "Ödenmiş" or "İptal". */
  status?: string;
  createdDate?: string;
  closedDate?: string;
  businessDate?: string;
  totalAmount?: number;
  discountAmount?: number;
  serviceFreeAmount?: number;
  note?: string;
  paymentCount?: number;
  paymentTypes?: string[];
  payments?: { paymentType: string; amount: number }[];
  products?: ReportTicketLine[];
}

export interface TicketReport {
  tickets?: ReportTicket[];
  count?: number;
  totalAmount?: number;
}

export interface ReportTicketLine {
  quantity: number;
  productName: string;
  portionName?: string;
  unitName?: string;
  /** The line total. */
  amount: number;
  /**
   * Either the number or its name, so 1 and 'Returned' mean the same and a comparison must handle
   * both.
   */
  state?: TicketProductState | keyof typeof TicketProductState;
}

export interface CustomerTransactionReport {
  customerId: string;
  customerName?: string;
  phoneNumber1?: string;
  phoneNumber2?: string;
  /** Negative for a debt. */
  currentBalance?: number;
}

export interface CustomerReceivableReport {
  reports: CustomerTransactionReport[];
  /** May come with or without a minus sign. */
  totalDebtBalance: number;
  /**
   * Holds the sum of the balances from 0 upwards when the response brings no total.
   */
  totalReceivableBalance: number;
  totalBalance: number;
  debtCustomerCount: number;
  receivableCustomerCount: number;
}

/**
 * Members may be missing or null, and both cause the total to be computed; a 0 is kept as an
 * answer. The rows may come as `reports` or `customers`, and `reports` wins if it is an array.
 */
export type CustomerBalancesResponse = {
  [Member in keyof CustomerReceivableReport]?: CustomerReceivableReport[Member] | null;
} & { customers?: CustomerTransactionReport[] };

export interface SubPaymentTotal {
  name: string;
  totalAmount?: number;
}

export interface PaymentTypeTotal extends SubPaymentTotal {
  subPayments?: SubPaymentTotal[];
}

export interface CaseReport {
  salesTotalsWithSubPayments?: PaymentTypeTotal[];
  incomeTotalsWithSubPayments?: PaymentTypeTotal[];
  expenseTotalsWithSubPayments?: PaymentTypeTotal[];
  mainPaymentTypeTotals?: PaymentTypeTotal[];
  /** The balance. */
  totalAmount?: number;
  startDayCashAmount?: number;
}

export type CaseSection = 'sales' | 'income' | 'expense';

/** The three lists of totals in a cash report. */
export type CaseReportTotals = {
  /**
   * The key is built from the section: 'sales' becomes `salesTotalsWithSubPayments`, so the names
   * must stay in step with `CaseReport`.
   */
  [Section in CaseSection as `${Section}TotalsWithSubPayments`]?: {
    subPayments?: { name: string; totalAmount: number }[];
    showSubPayments?: boolean;
  }[];
};
