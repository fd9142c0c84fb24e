export { DepartmentType as ReportDepartmentType } from '@/core/types/departmentType';

/**
 * A constant object paired with a type of the same name: the object supplies the values at run
 * time, the type admits only those values.
 */
export const PaymentMethod = {
  None: 0,
  Cash: 1,
  CreditCard: 2,
  FoodCard: 3,
  Credit: 4,
  NoPayment: 5,
  Current: 6,
} as const;
export type PaymentMethod = (typeof PaymentMethod)[keyof typeof PaymentMethod];

export const ReportOrderStatus = {
  None: 0,
  New: 1,
  Accepted: 2,
  Rejected: 3,
  Canceled: 4,
  Preparing: 5,
  Prepared: 6,
  OnDelivery: 7,
  Delivered: 8,
  IsPaid: 9,
  Pending: 10,
} as const;
export type ReportOrderStatus = (typeof ReportOrderStatus)[keyof typeof ReportOrderStatus];

/**
 * `None` is 0 and therefore falsy, so a truthiness check cannot tell it from a missing state.
 */
export const TicketProductState = { None: 0, Returned: 1, Gifted: 2, Wasted: 3, Canceled: 4 } as const;
export type TicketProductState = (typeof TicketProductState)[keyof typeof TicketProductState];

export const ReportTicketTagGroupType = {
  None: 0,
  Person: 1,
  Courier: 2,
  ServiceFree: 3,
  Discount: 4,
  Other: 5,
} as const;
export type ReportTicketTagGroupType =
  (typeof ReportTicketTagGroupType)[keyof typeof ReportTicketTagGroupType];

/**
 * These texts go into the `Period` query parameter unchanged, so editing one changes the request.
 */
export const ReportPeriod = {
  Yesterday: 'yesterday',
  Today: 'today',
  ThisWeek: 'this-week',
  ThisMonth: 'this-month',
  /** Requires a start and an end date. */
  Range: 'range',
} as const;
export type ReportPeriod = (typeof ReportPeriod)[keyof typeof ReportPeriod];

/** Display order of the periods. The work period has no `ReportPeriod`. */
export const PeriodIndex = {
  Yesterday: 0,
  Today: 1,
  ThisWeek: 2,
  ThisMonth: 3,
  WorkPeriod: 4,
  Range: 5,
} as const;
/**
 * The union of the positions 0 to 5, not of the period texts; a `ReportPeriod` cannot be assigned
 * to it.
 */
export type PeriodIndex = (typeof PeriodIndex)[keyof typeof PeriodIndex];

/**
 * The numbers are the keys by which `getReportByType` finds a report. `GeneralReport` is 0, so
 * compare with `undefined` rather than testing for truth.
 */
export const ReportType = {
  GeneralReport: 0,
  DepartmentReport: 1,
  ProductSalesReport: 2,
  CategorySalesReport: 3,
  EndOfDayReport: 4,
  CaseReport: 5,
  StaffSalesReport: 6,
  BranchReport: 7,
  VoidedGiftedReport: 8,
  TicketReport: 9,
} as const;
export type ReportType = (typeof ReportType)[keyof typeof ReportType];
