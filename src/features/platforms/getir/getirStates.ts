/** The action on an order: the last segment of the path. */
export const GetirStatus = {
  Accept: 'verify',
  Prepared: 'prepare',
  OnDelivery: 'deliver',
  Rejected: 'cancel',
} as const;
export type GetirStatus = (typeof GetirStatus)[keyof typeof GetirStatus];

/** The `orderStatus` of a Getir order's ticket. */
export const getirTicketStatus = {
  New: 'New',
  Prepared: 'Prepared',
  OnDelivery: 'OnDelivery',
  Completed: 'Completed',
  Rejected: 'Rejected',
} as const;
export type GetirTicketStatus = (typeof getirTicketStatus)[keyof typeof getirTicketStatus];
