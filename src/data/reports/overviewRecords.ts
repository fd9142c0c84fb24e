export interface DashboardData {
  generalReport: DashboardDayRow[];
  generalTotalAmount: number;
  generalTotalCount: number;
  generalDepartmentReport: DashboardDepartmentRow[];
  alaCarteAmount: number;
  packageAmount: number;
  takeawayAmount: number;
  startDate: string;
  finishDate: string;
}

export interface DashboardDayRow {
  /** "YYYY-MM-DD"; a time may follow. */
  day?: string;
  /** Applies when `day` is missing. */
  date?: string;
  totalAmount?: number;
  count?: number;
  avgTicketAmount?: number;
}

export interface DashboardDepartmentRow {
  /** The name of a department type, such as "AlaCarte". */
  departmentName: string;
  days?: DashboardDayRow[];
}

export interface BranchReport {
  branches?: BranchReportItem[];
  totalCashAmount?: number;
  totalCreditCardAmount?: number;
  totalFoodCardAmount?: number;
}

export interface BranchReportItem {
  branchId: string;
  branchName?: string;
  totalAmount?: number;
  totalTicketCount?: number;
  paidTicketCount?: number;
  unpaidTicketCount?: number;
  canceledTicketCount?: number;
  averageTicketAmount?: number;
  paymentBreakdown?: PaymentBreakdownItem[];
}

export interface PaymentBreakdownItem {
  /** The name of a `PaymentMethod`, such as "Cash". */
  paymentMethod: string;
  totalAmount?: number;
  subPayments?: SubPayment[];
}

export interface SubPayment {
  paymentTypeName: string;
  totalAmount?: number;
}
