import type { BekoBasket, BekoPaymentItem, BekoSale } from '@/data/integrations/providers/bekoTypes';
import type { BekoFiscalInfo } from './bekoModel';

interface PortResult {
  success: boolean;
  error?: string;
}

type MessageLevel = 'warning' | 'error' | 'success';
type Subscribe<Event> = (handler: (event: Event) => void) => () => void;

export interface BekoDeviceMessage {
  messageType: number;
  /** A record or its JSON text. */
  data?: unknown;
}

/** The connection to a cash register on this machine. It also shows the driver's messages. */
export interface BekoPlatformAdapter {
  initialize(): Promise<PortResult>;
  getActiveDevice(): Promise<PortResult & { activeDeviceIndex?: number }>;
  getFiscalInfo(): Promise<PortResult & { fiscalInfo?: BekoFiscalInfo }>;
  sendBasket(basket: BekoBasket): Promise<PortResult>;
  sendPayment(payment: BekoPaymentItem | { isVoid: true }): Promise<PortResult>;
  readLogs(): Promise<string>;
  clearLogs(): Promise<boolean>;
  getLogPath(): Promise<string>;
  writeLog(line: string): Promise<void>;
  showAlert(message: string, level: MessageLevel): void;
  showToast(message: string, level: MessageLevel): void;
  showConfirm(question: string): Promise<boolean>;
  onDeviceState: Subscribe<{ isConnected: boolean; deviceId?: string }>;
  /** Reports the record, its JSON text, or either of them as the member `fiscalInfo`. */
  onFiscalInfo: Subscribe<unknown>;
  onSerialIn: Subscribe<BekoDeviceMessage | null | undefined>;
  /** Calls the handler exactly once, at the latest when the timeout ends. */
  onBekoPaymentResult?(
    basketId: string,
    handler: (result: { status: number; data?: BekoSale }) => void,
    timeout: number,
  ): void;
}

let installed: BekoPlatformAdapter | null = null;

export const setBekoPlatformAdapter = (port: BekoPlatformAdapter | null): void => {
  installed = port;
};

export const getBekoPlatformAdapter = (): BekoPlatformAdapter | null => installed;
