import type { CasePaymentLine } from '../cashDesk/caseTypes';

/** A work period: one business day of the branch. Times without a zone are device-local. */
export interface Cycle {
  id: string;
  /** An ISO date that may carry a time part. */
  businessDate: string;
  startDate: string;
  /** Null while the day is open. */
  endDate: string | null;
  /** "Deleted" marks a cancelled period. */
  status: string;
}

export interface CyclePage {
  /** The number of periods on all pages. */
  count: number;
  /** Newest first. */
  dataList: Cycle[];
}

/** The operation that a cancellation takes back. */
export const WorkPeriodType = { StartDay: 'StartDay', EndDay: 'EndDay' } as const;
export type WorkPeriodType = (typeof WorkPeriodType)[keyof typeof WorkPeriodType];

export interface StartDayRequest {
  businessDate: string;
  /** The description. */
  value: string | null;
  startDate: string;
  payments: CasePaymentLine[];
}

export interface EndDayRequest {
  id: string;
  /** The description. */
  value: string | null;
  endDate: string;
  payments: CasePaymentLine[];
}
