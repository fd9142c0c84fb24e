/** A row of the branch's open tickets. */
export interface OpenTicketSummary {
  id: string;
  ticketNumber?: string;
  tableName?: string;
  departmentId?: string;
  departmentName?: string;
  businessDate?: string;
  note?: string;
  remainingAmount?: number;
  totalAmount?: number;
}
