import type { Ticket } from '@/data/tickets/ticketTypes';
import {
  type BekoFiscalInfo,
  type BekoPaymentEvent,
  type BekoSettings,
  DeviceModel,
  PAID,
} from './bekoModel';
import { getBekoPlatformAdapter } from './bekoPort';

export type BekoLogLevel = 'INFO' | 'WARN' | 'ERROR';

export interface SyncRequest {
  ticket: Ticket;
  branchKey?: string;
  onEntitySyncUpdate?: (entitySyncInfo: string) => void;
}

/** The driver's state, log and payment events, shared by the wired and the cloud operations. */
export class BekoContext {
  settings: BekoSettings | null = null;
  fiscalInfo: BekoFiscalInfo | null = null;
  userId = '';
  deviceModel: DeviceModel = DeviceModel.X30TR;
  connected = false;
  initialized = false;
  /** A wired basket was sent and is not paid yet. */
  isBasketOpen = false;
  pendingPayment: { amount: number; paymentTypeName: string } | null = null;
  /** The ticket of the last wired basket; receipts are written into it. */
  currentTicket: Ticket | null = null;
  /** Basket ids by ticket id. */
  readonly cloudBaskets = new Map<string, string>();
  /** By ticket id: the request queued behind the running sync, if any. */
  readonly syncsInFlight = new Map<string, SyncRequest | null>();
  readonly paymentSubscribers: ((event: BekoPaymentEvent) => void)[] = [];
  readonly connectionSubscribers: ((isConnected: boolean) => void)[] = [];
  readonly portSubscriptions: (() => void)[] = [];

  get port() {
    return getBekoPlatformAdapter();
  }

  /** True if the master switch and the given switch are both set. */
  isOn(flag: keyof BekoSettings): boolean {
    return Boolean(this.settings?.isEnable && this.settings[flag]);
  }

  get isAutoSendEnabled(): boolean {
    return this.isOn('isCloudEnabled') && this.isOn('autoSendBasket');
  }

  log(level: BekoLogLevel, message: string, ...extra: unknown[]): void {
    if (!this.settings?.isLogEnable) return;
    const line = `[${new Date().toISOString()}] [BEKO-${level}] ${message}${toLoggedText(extra)}`;
    console[CONSOLE_METHODS[level]](line);
    const write = async () => this.port?.writeLog(line);
    write().catch(() => undefined);
  }

  /** Logs an unexpected error and returns false in its place. */
  async guarded(failureText: string, run: () => Promise<boolean>): Promise<boolean> {
    try {
      return await run();
    } catch (error) {
      this.log('ERROR', failureText, error);
      return false;
    }
  }

  emitPaymentEvent(event: BekoPaymentEvent): void {
    const { basketId, status, receiptNo, message } = event;
    const ticketId = this.currentTicket?.id;
    this.log('INFO', '[emitPaymentEvent] Beko odeme event fire', {
      basketId,
      status,
      receiptNo,
      message,
      ticketId,
      isSameId: ticketId === basketId,
      basketTicketId: [...this.cloudBaskets].find(([, id]) => id === basketId)?.[0],
      subscriberCount: this.paymentSubscribers.length,
    });
    this.notify(this.paymentSubscribers, event);
  }

  /** Resolves with the next payment event, whichever basket it names. True if it reports a payment. */
  nextPaymentSucceeds(): Promise<boolean> {
    return new Promise((resolve) => {
      const unsubscribe = subscribe(this.paymentSubscribers, ({ status }) => {
        unsubscribe();
        resolve(status === PAID);
      });
    });
  }

  /** A subscriber that throws or unsubscribes must not keep the event from a waiting payment. */
  notify<Event>(subscribers: ((event: Event) => void)[], event: Event): void {
    for (const subscriber of [...subscribers]) {
      try {
        subscriber(event);
      } catch (error) {
        this.log('ERROR', '[BekoService] subscriber error', error);
      }
    }
  }
}

export function subscribe<Event>(subscribers: ((event: Event) => void)[], handler: (event: Event) => void) {
  subscribers.push(handler);
  return (): void => {
    const at = subscribers.indexOf(handler);
    if (at >= 0) subscribers.splice(at, 1);
  };
}

const CONSOLE_METHODS = { INFO: 'log', WARN: 'warn', ERROR: 'error' } as const;

function toLoggedText(extra: unknown[]): string {
  if (!extra.length) return '';
  try {
    return ` ${JSON.stringify(extra, (_key, value) => (value instanceof Error ? { message: value.message, stack: value.stack } : value))}`;
  } catch {
    return '';
  }
}
