/** One payment terminal. Member names follow the payment application's. */
export interface PavoSettings {
  IsEnabled: boolean;
  IsWebEnable: boolean;
  IsTerminalEnable: boolean;
  IpAddress: string;
  SerialNumber: string;
  /** Issues an e-invoice with each sale. */
  SendETicket: boolean;
  ShowCreditCardMenu: boolean;
  /** In seconds. */
  CardReadTimeout: number;
  SkipAmountCash: boolean;
  AskCustomer: boolean;
  TryAgainOnPaymentFailure: boolean;
  /** Allows partial payments on the terminal. */
  IsPartial: boolean;
  /** The Android package of the payment application. */
  PackageName: string;
  DeviceId: string;
}

/** The cloud's log entry for one terminal request. */
export interface IntegrationLog {
  branchId: string;
  terminalId: string;
  integrationLogId: string;
  counter: number;
  status: number;
  date: string;
  request: string | null;
  response: string | null;
  integrationCompanyType: number;
  logType: number;
  /** The terminal's counter was reset manually. */
  manuelCounter: boolean;
  processType: number;
  url: string;
  jwtToken: string | null;
}

/** A part of a ticket paid on the terminal, with its VAT. */
export interface PartialPaymentItem {
  vatTemplateId: string;
  vatTemplateName: string;
  vatRate: number;
  productId: string;
  quantity: number;
  amount: number;
}

/** The ticket and terminal transaction number last sent to the cloud. */
export interface PavoSyncInfo {
  ticketId: string | null;
  number: string | null;
}

export const defaultPavoSyncInfo: PavoSyncInfo = { ticketId: null, number: null };

type MessageType = 'success' | 'warning' | 'error';

/** Times are in milliseconds. */
export interface PingStatus {
  ipAddress: string;
  isReachable: boolean;
  responseTime: number;
  lastPingTime: string;
  message: string;
  messageType: MessageType;
  avgResponseTime: number;
  pingCount: number;
  lostCount: number;
  showModal: boolean;
}

export const defaultPingStatus: PingStatus = {
  ipAddress: '',
  isReachable: false,
  responseTime: 0,
  lastPingTime: new Date().toISOString(),
  message: '',
  messageType: 'error',
  avgResponseTime: 0,
  pingCount: 0,
  lostCount: 0,
  showModal: false,
};

/** The connection status shown during a payment. */
export type PavoPingStatusUI = Pick<
  PingStatus,
  'showModal' | 'isReachable' | 'responseTime' | 'message' | 'messageType'
>;

/** A payment type in the terminal's format. The combined cash and card option uses strings instead of numbers. */
export interface PavoPaymentOption {
  id: string;
  name: string;
  method: { value: number | string };
  code?: number | string;
  mediator: number | string;
  type: number | string;
  brand?: number;
  isCombined?: boolean;
  combinedTypes?: string;
}

export interface PavoPaymentTypeSelection {
  isVisible: boolean;
  paymentTypes: PavoPaymentOption[];
  ticketId: string;
  methodId: number;
}

/** The wait overlay's texts, one line per key. */
export interface PavoLoadingInfo {
  title: string;
  keys: { name: string }[];
}

/** "paidElsewhere": another payment has taken its place, so the guest is to get it back. */
export type PaymentRefusal = 'paidElsewhere' | 'notAccepted' | 'otherBranch';

/** A sale sent to the terminal that is not settled yet. */
export interface PavoPendingPayment {
  orderNo: string;
  ticketId: string;
  timestamp: string;
  /** The type that the cashier chose. Absent if the guest chose on the terminal. */
  paymentTypeId?: string;
  /** The branch that has the ticket. */
  branchId?: string;
  tableName?: string;
  ticketNumber?: string;
  /** The terminal that got the sale. */
  serialNumber?: string;
  /** What the guest was asked for, and later what was taken. */
  amount?: number;
  /** Why it could not be booked, which the user knows. */
  refusal?: PaymentRefusal;
  /** The sales before it that are not settled either, latest first. */
  earlier?: PavoPendingPayment[];
}
