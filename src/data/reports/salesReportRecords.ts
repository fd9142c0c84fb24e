/*
 * Describes the rows and totals of the sales reports: end of day, products, categories, product
 * states, employees and departments. Reports are nested from a summary down to rows, and their
 * outer members are mostly optional, so readers need defaults on the way down. Amounts typed
 * `ReportAmount` must be converted before adding, since '10' + 5 gives '105'.
 */
import type { ReportDepartmentType, ReportTicketTagGroupType } from './reportTypes';

/** Lira. Some reports send a decimal number as text. */
export type ReportAmount = number | string;

/**
 * The sections are independent and may be missing one by one; `endOfDayDetail` holds the overall
 * figures, the others hold breakdowns.
 */
export interface EndOfDayReport {
  endOfDayDetail?: EndOfDayDetail;
  ticketProductsWithCategories?: EndOfDayCategoryRow[];
  totalSalesWithDepartmentTypes?: EndOfDayDepartmentTypeRow[];
  paymentsWithPaymentTypes?: EndOfDayPaymentRow[];
  ticketTagGroupSummaries?: EndOfDayTagGroupSummary[];
}

export interface EndOfDayDetail {
  /**
   * The reference total: for the same filter, the product, category, employee, department, ticket
   * and branch reports are expected to add up to it.
   */
  totalSalesAmount?: ReportAmount;
  noVatSalesAmount?: ReportAmount;
  /**
   * Expected to equal `totalAmount` of the cash report for the same filter.
   */
  totalNetSalesAmount?: ReportAmount;
  /** Sales charged to customer accounts. */
  totalCollectionAmount?: ReportAmount;
  totalDiscountAmount?: ReportAmount;
  totalReturnedAmount?: ReportAmount;
  /**
   * Matches the total of `giftedProducts` in `VoidGiftReport` for the same filter.
   */
  totalGiftedAmount?: ReportAmount;
  totalCancelledAmount?: ReportAmount;
  totalWastedAmount?: ReportAmount;
  ticketAverageAmount?: ReportAmount;
  openTicketCount?: number;
  openTicketAmount?: ReportAmount;
  closedTicketCount?: number;
  closedTicketAmount?: ReportAmount;
  totalNoPaymentAmount?: ReportAmount;
  totalOnCreditAmount?: ReportAmount;
  /** The number of guests. */
  totalPaxCount?: number;
  totalSalesWithPax?: ReportAmount;
  ticketAverageWithPax?: ReportAmount;
}

export interface EndOfDayCategoryRow {
  categoryId?: string;
  productGroupName: string;
  totalCount: number;
  unitName?: string;
  totalAmount: ReportAmount;
}

export interface EndOfDayDepartmentTypeRow {
  departmentTypeCode?: string;
  departmentTypeName: string;
  ticketTotalCount: number;
  ticketTotalAmount: ReportAmount;
}

export interface EndOfDayPaymentRow {
  paymentTypeCode?: string;
  paymentName: string;
  totalAmount: ReportAmount;
}

export interface EndOfDayTagGroupSummary {
  tagGroupName: string;
  /**
   * Tells the groups apart by number, independent of the displayed `tagGroupName`; it may be
   * missing.
   */
  tagGroupType?: ReportTicketTagGroupType;
  tags?: EndOfDayTagRow[];
  totalCount?: number;
  totalAmount?: ReportAmount;
  averageAmount?: ReportAmount;
}

export interface EndOfDayTagRow {
  tagName: string;
  /**
   * May be text like the amounts, so convert it first: '3' + 1 would give '31'.
   */
  count: number | string;
  totalAmount: ReportAmount;
}

export interface ProductSalesRow {
  quantity: number;
  productName: string;
  portionName: string;
  price: number;
  /**
   * A plain number here, unlike the end-of-day amounts, so it can be added directly.
   */
  totalAmount: number;
}

export interface CategorySalesRow {
  quantity: number;
  categoryName: string;
  totalAmount: number;
}

/**
 * Has one group for each `TicketProductState` except `None`; a group may be missing.
 */
export interface VoidGiftReport {
  giftedProducts?: ProductStateGroup;
  returnedProducts?: ProductStateGroup;
  wastedProducts?: ProductStateGroup;
  canceledProducts?: ProductStateGroup;
}

export interface ProductStateGroup {
  products?: ProductStateRow[];
  /**
   * A 0 does not settle the quantity: readers go on to `count`, so the fallback needs `||` rather
   * than `??`.
   */
  totalQuantity?: number;
  /** Applies when `totalQuantity` is missing or 0. */
  count?: number;
  totalAmount?: number;
}

export interface ProductStateRow {
  quantity: number;
  productName: string;
  reason?: string;
  totalAmount: number;
}

export interface EmployeeReport {
  employees?: EmployeeSales[];
  generalTotals?: EmployeeSalesTotals;
  /** Applies when `generalTotals` is missing. */
  generalTotal?: EmployeeSalesTotals;
}

/**
 * Shared by single employees and the grand total, so both can be shown by the same code.
 */
export interface EmployeeSalesTotals {
  totalTicketCount?: number;
  totalProductCount?: number;
  totalAmount?: number;
  giftCount?: number;
  returnedCount?: number;
  wastedCount?: number;
  canceledCount?: number;
}

export interface EmployeeSales extends EmployeeSalesTotals {
  name: string;
  products?: EmployeeProductRow[];
}

export interface EmployeeProductRow {
  quantity: number;
  productName: string;
  portionName: string;
  totalAmount: number;
}

/**
 * Nested in three levels: department type, then its departments, then their products.
 */
export interface DepartmentSalesReport {
  departments?: DepartmentTypeSales[];
}

export interface DepartmentTypeSales {
  /** The number of the type or its name. */
  departmentType?: ReportDepartmentType | string;
  /**
   * A plain number at this level, while the departments and products below may send text.
   */
  totalAmount?: number;
  departmentNames?: DepartmentSales[];
}

export interface DepartmentSales {
  departmentName: string;
  /**
   * Can be missing as well as text, so it needs both a default and a conversion.
   */
  totalAmount?: ReportAmount;
  count?: number;
  products?: DepartmentProductRow[];
}

export interface DepartmentProductRow {
  quantity: number;
  productName: string;
  totalAmount: ReportAmount;
}
