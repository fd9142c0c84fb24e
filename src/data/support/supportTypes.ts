export const SupportStatus = {
  New: 0,
  InProgress: 1,
  Pending: 2,
  Resolved: 3,
  Rejected: 4,
  Closed: 5,
} as const;
export type SupportStatus = (typeof SupportStatus)[keyof typeof SupportStatus];

export const SupportPriority = { Low: 0, Medium: 1, High: 2, Urgent: 3 } as const;
export type SupportPriority = (typeof SupportPriority)[keyof typeof SupportPriority];
