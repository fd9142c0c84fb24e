/** One payment terminal of the branch. Its members are named as the payment application names them. */
export interface PavoSettings {
  IsEnabled: boolean;
  IsWebEnable: boolean;
  IsTerminalEnable: boolean;
  IpAddress: string;
  SerialNumber: string;
  /** Sales go out with an e-invoice. */
  SendETicket: boolean;
  ShowCreditCardMenu: boolean;
  /** Seconds. */
  CardReadTimeout: number;
  SkipAmountCash: boolean;
  AskCustomer: boolean;
  TryAgainOnPaymentFailure: boolean;
  /** The guests may pay in parts on the terminal. */
  IsPartial: boolean;
  /** Of the payment application on Android. */
  PackageName: string;
  DeviceId: string;
}

/** What the cloud keeps of one request to a terminal. */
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
  /** The terminal's counter was restarted by hand. */
  manuelCounter: boolean;
  processType: number;
  url: string;
  jwtToken: string | null;
}

/** A part of a ticket that is paid on the terminal, with the VAT it falls under. */
export interface PartialPaymentItem {
  vatTemplateId: string;
  vatTemplateName: string;
  vatRate: number;
  productId: string;
  quantity: number;
  amount: number;
}

/** The ticket and the terminal's transaction number that the cloud was last told. */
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

/** What the guest sees of the connection while paying. */
export type PavoPingStatusUI = Pick<
  PingStatus,
  'showModal' | 'isReachable' | 'responseTime' | 'message' | 'messageType'
>;

/** A payment type as the terminal takes it. Cash and card together are one option, with texts for numbers. */
export interface PavoPaymentOption {
  id: string;
  name: string;
  method: { value: number | string };
  code: number | string;
  mediator: number | string;
  type: number | string;
  isCombined?: boolean;
  combinedTypes?: string;
}

export interface PavoPaymentTypeSelection {
  isVisible: boolean;
  paymentTypes: PavoPaymentOption[];
  ticketId: string;
  methodId: number;
}

/** The texts of the wait overlay, one line for each key. */
export interface PavoLoadingInfo {
  title: string;
  keys: { name: string }[];
}

/** A sale that went to the terminal and is not settled yet. */
export interface PavoPendingPayment {
  orderNo: string;
  ticketId: string;
  timestamp: string;
}
