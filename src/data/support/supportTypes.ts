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

export interface SupportTicket {
  id: string;
  ticketNo: string | number;
  title?: string | null;
  description?: string | null;
  /** The name of a `SupportStatus`. */
  status?: string;
  /** The name of a `SupportPriority`, in any letter case. */
  priority?: string | null;
  createdAt: string;
  dueDate?: string | null;
}

export interface CreateSupportTicketRequest {
  title: string;
  description: string;
  branchId: string;
  phoneNumber: string;
  email: string;
  /** Omitted when there are no attachments. */
  attachmentIds?: string[];
}

export interface SupportAttachmentUpload {
  fileName: string;
  contentType: string;
  /** Base64. */
  fileContent: string;
}
