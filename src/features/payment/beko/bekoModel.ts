import type { BekoSection } from '@/data/integrations/providers/bekoTypes';

export enum BekoPaymentType {
  Cash = 1,
  CreditCard = 3,
  FoodCard = 7,
  Account = 17,
}

export enum BekoMessageType {
  PaymentResult = 3,
  BasketError = 9,
}

export enum BekoDocumentType {
  Normal = 0,
  Advance = 9000,
  InvoiceCollection = 9001,
  CurrentCollection = 9002,
  EInvoiceInfo = 9006,
}

export const DeviceModel = { X30TR: 'X30TR', TR300: '300TR' } as const;
export type DeviceModel = (typeof DeviceModel)[keyof typeof DeviceModel];

/** Stored as JSON text in the branch's "Beko" integration record. */
export interface BekoSettings {
  isEnable: boolean;
  isLogEnable: boolean;
  callbackUrl: string;
  isWiredEnabled: boolean;
  isCloudEnabled: boolean;
  companyName: string;
  deviceId: string;
  branchId: string;
  terminalId: string;
  /** The device asks for the payment as soon as it receives the basket. */
  sendInstantBasket: boolean;
  /** Keeps the device's basket of each sent ticket up to date. */
  autoSendBasket: boolean;
  tsmClientId?: string;
  tsmUsername: string;
  tsmApiUsername: string;
  tsmApiPassword: string;
  tsmConnectionUrl: string;
  tsmCashRegisters: { id: string | null; serialNumber: string }[];
}

export const DEFAULT_BEKO_SETTINGS: BekoSettings = {
  isEnable: false,
  isLogEnable: false,
  callbackUrl: '',
  isWiredEnabled: false,
  isCloudEnabled: false,
  companyName: 'ZuvORI',
  deviceId: '',
  branchId: '',
  terminalId: '',
  sendInstantBasket: false,
  autoSendBasket: false,
  tsmUsername: '',
  tsmApiUsername: '',
  tsmApiPassword: '',
  tsmConnectionUrl: '',
  tsmCashRegisters: [],
};

export interface BekoFiscalInfo {
  sections?: BekoSection[];
}

/** The customer of an e-invoice. */
export interface BekoInvoiceInfo {
  customerType: string;
  taxNumber: string;
  isVkn?: boolean;
  isTckn?: boolean;
  firstName?: string;
  lastName?: string;
  companyName?: string;
  taxOffice?: string;
  email?: string;
  phone?: string;
  country?: string;
  city?: string;
  district?: string;
  address?: string;
  postalCode?: string;
}

/** An entry of the list in a ticket's `entitySyncInfo`. */
export interface BekoSyncInfo {
  createDate: string;
  /** JSON text of the result; empty until there is one. */
  receiptInfo: string;
  userId: string;
  basketId: string;
  /** True if paid; null while the payment is open. */
  status: boolean | null;
  isSend: boolean;
}

/** Statuses of receipts, cloud sales and payment events. */
export const PAID = 0;
export const NOT_PAID = -1;

export interface BekoPaymentEvent {
  basketId: string;
  status: number;
  receiptNo?: number;
  message: string;
  raw: unknown;
}
