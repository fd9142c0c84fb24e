/*
 * Supplies complete starting values, so that other code can fill in only what it knows. The two
 * constants are single shared objects and must be copied before they are changed, while the create
 * functions build a new object on each call.
 */
import {
  defaultPingStatus,
  type IntegrationLog,
  type PartialPaymentItem,
  type PavoSettings,
  type PavoSyncInfo,
  type PingStatus,
} from '../pavoTypes';
import { LogType, PavoIntegrationCompanyType } from './pavoEnums';
import type { PavoSale } from './saleTypes';

/**
 * A device built from these values is disabled and has no address or serial number until they are
 * set.
 */
export const defaultPavoSettings: PavoSettings = {
  IsEnabled: false,
  IsWebEnable: false,
  IsTerminalEnable: false,
  IpAddress: '',
  SerialNumber: '',
  SendETicket: false,
  ShowCreditCardMenu: true,
  CardReadTimeout: 30,
  SkipAmountCash: false,
  AskCustomer: false,
  TryAgainOnPaymentFailure: false,
  IsPartial: false,
  PackageName: '',
  DeviceId: '',
};

/**
 * A spread copies only the top level. The item, payment and printable arrays would still be the
 * shared ones, so give a sale its own arrays instead of pushing into these.
 */
export const defaultPavoSale: PavoSale = {
  AdisyonName: '',
  AdisyonTableName: '',
  AdisyonStaffName: '',
  AdisyonOpenTime: new Date().toISOString(),
  RefererApp: 'ZuvORI',
  RefererAppVersion: '1.0.0',
  OrderNo: '',
  MainDocumentType: 1,
  GrossPrice: 0,
  TotalPrice: 0,
  CurrencyCode: 'TRY',
  ExchangeRate: 0,
  PriceEffect: null,
  SendPhoneNotification: false,
  SendEMailNotification: false,
  NotificationPhone: '',
  NotificationEMail: '',
  ShowCreditCardMenu: true,
  CardReadTimeout: 30,
  SkipAmountCash: false,
  CancelPaymentLater: false,
  AskCustomer: false,
  TryAgainOnPaymentFailure: false,
  SendResponseBeforePrint: false,
  AddedSaleItems: [],
  PaymentInformations: [],
  ReceiptInformation: null,
  AdditionalInfo: null,
  BottomPrintableItems: [],
  ExternalPayments: null,
};

/** `branchId` stays empty: the cloud takes the branch from the request header. */
export const createIntegrationLog = (
  _branchId?: string,
  terminalId = '',
  integrationCompanyType: number = PavoIntegrationCompanyType.Pavo,
): IntegrationLog => ({
  branchId: '',
  terminalId,
  integrationLogId: '',
  counter: 0,
  status: 0,
  date: new Date().toISOString(),
  request: null,
  response: null,
  integrationCompanyType,
  logType: LogType.Added,
  manuelCounter: false,
  processType: 0,
  url: '',
  jwtToken: null,
});

/**
 * Null and undefined both fall back to the default: { quantity: 2, vatRate: null } gives quantity
 * 2, rate 0 and empty ids.
 */
export const createPartialPaymentItem = (
  part: { [Member in keyof PartialPaymentItem]?: PartialPaymentItem[Member] | null } = {},
): PartialPaymentItem => ({
  vatTemplateId: part.vatTemplateId ?? '',
  vatTemplateName: part.vatTemplateName ?? '',
  vatRate: part.vatRate ?? 0,
  productId: part.productId ?? '',
  quantity: part.quantity ?? 0,
  amount: part.amount ?? 0,
});

export const createPavoSyncInfo = (
  ticketId: string | null = null,
  number: string | null = null,
): PavoSyncInfo => ({ ticketId, number });

/**
 * The spread also copies a member that is explicitly undefined, which then replaces its default.
 * Leave such members out.
 */
export const createPingStatus = (part?: Partial<PingStatus>): PingStatus => ({
  ...defaultPingStatus,
  ...part,
});
