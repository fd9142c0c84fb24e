import type { BekoBasket, BekoPaymentItem } from '@/data/integrations/providers/bekoTypes';
import type { PaymentType } from '@/data/payments/paymentTypes';
import type { Ticket } from '@/data/tickets/ticketTypes';
import { registerSaleTerminal } from '@/features/ticket/saleTerminal';
import { BekoContext, type BekoLogLevel, type SyncRequest, subscribe } from './BekoContext';
import { createBasket } from './basket/createBasket';
import { invoiceOperation } from './basket/invoiceOperation';
import { isTicketSentToBeko, removeBekoInfo, setBekoInfo } from './basket/syncRecords';
import {
  type BekoFiscalInfo,
  type BekoInvoiceInfo,
  type BekoPaymentEvent,
  type BekoSettings,
  type BekoSyncInfo,
  DeviceModel,
} from './bekoModel';
import { deleteCloudBasket, sendBasketOnly, updateCloudBasket } from './cloud/cloudBaskets';
import { sendCloudBasket } from './cloud/cloudPayment';
import { syncTicketAuto } from './cloud/syncTicketAuto';
import { registerBekoService } from './loadedDriver';
import { makeOpenAccountPayment } from './openAccountPayment';
import { cleanup, initialize } from './wired/connection';
import { sendPayment, sendVoidPayment, sendWiredBasket } from './wired/wiredPayment';

/** The driver of a Beko cash register. It is off until it is given settings, and its operations never throw. */
export function createBekoService() {
  const beko = new BekoContext();
  return {
    get isEnable() {
      return beko.isOn('isEnable');
    },
    get isCloudEnabled() {
      return beko.isOn('isCloudEnabled');
    },
    get isWiredEnabled() {
      return beko.isOn('isWiredEnabled');
    },
    get isInstantBasketEnabled() {
      return beko.isOn('sendInstantBasket');
    },
    get isAutoSendEnabled() {
      return beko.isAutoSendEnabled;
    },
    get connected() {
      return beko.connected;
    },
    get initialized() {
      return beko.initialized;
    },
    get deviceName() {
      return beko.deviceModel === DeviceModel.X30TR ? 'X30 Tr' : '300 TR';
    },
    setSettings(settings: BekoSettings | null) {
      beko.settings = settings;
    },
    setUserId(userId: string) {
      beko.userId = userId;
    },
    setFiscalInfo(info: BekoFiscalInfo | null) {
      beko.fiscalInfo = info;
    },
    getFiscalInfo: () => beko.fiscalInfo,
    log: (level: BekoLogLevel, message: string, ...extra: unknown[]) => beko.log(level, message, ...extra),
    onPaymentReceived: (handler: (event: BekoPaymentEvent) => void) =>
      subscribe(beko.paymentSubscribers, handler),
    onConnectionStateChanged: (handler: (isConnected: boolean) => void) =>
      subscribe(beko.connectionSubscribers, handler),

    initialize: () => initialize(beko),
    sendWiredBasket: (
      ticket: Ticket,
      paymentType?: PaymentType,
      amount?: number,
      invoiceInfo?: BekoInvoiceInfo | null,
    ) => sendWiredBasket(beko, ticket, { paymentType, amount }, invoiceInfo),
    sendPayment: (paymentItem: BekoPaymentItem) => sendPayment(beko, paymentItem),
    sendVoidPayment: () => sendVoidPayment(beko),
    getLogs: async () => (await beko.port?.readLogs().catch(() => '')) ?? '',
    clearLogs: async () => (await beko.port?.clearLogs().catch(() => false)) ?? false,
    getLogPath: async () => (await beko.port?.getLogPath().catch(() => '')) ?? '',

    sendCloudBasket: (ticket: Ticket, paymentType?: PaymentType, amount?: number, branchKey?: string) =>
      sendCloudBasket(beko, ticket, { paymentType, amount }, branchKey),
    sendBasketOnly: (ticket: Ticket, branchKey?: string) => sendBasketOnly(beko, ticket, branchKey),
    updateCloudBasket: (ticket: Ticket, branchKey?: string) => updateCloudBasket(beko, ticket, branchKey),
    syncTicketAuto: (
      ticket: Ticket,
      branchKey?: string,
      onEntitySyncUpdate?: SyncRequest['onEntitySyncUpdate'],
    ) => syncTicketAuto(beko, { ticket, branchKey, onEntitySyncUpdate }),
    deleteCloudBasket: (ticket: Ticket, branchKey?: string) => deleteCloudBasket(beko, ticket, branchKey),
    makeOpenAccountPayment: (
      vknTckn: string,
      name: string,
      documentNo: string,
      documentDate: Date,
      amount: number,
      branchKey?: string,
    ) => makeOpenAccountPayment(beko, { vknTckn, name, documentNo, documentDate, amount }, branchKey),

    invoiceOperation: (basket: BekoBasket, invoiceInfo?: BekoInvoiceInfo | null) =>
      invoiceOperation(beko, basket, invoiceInfo),
    isTicketSentToBeko: (ticket: Ticket) => isTicketSentToBeko(beko, ticket),
    setBekoInfo: (ticket: Ticket, syncInfo: BekoSyncInfo) => setBekoInfo(beko, ticket, syncInfo),
    removeBekoInfo: (ticket: Ticket, basketId: string) => removeBekoInfo(beko, ticket, basketId),
    createBasket: (ticket: Ticket, paymentType?: PaymentType, amount?: number) =>
      createBasket(beko, ticket, { paymentType, amount }),
    cleanup: () => cleanup(beko),
  };
}

export type BekoService = ReturnType<typeof createBekoService>;

export const bekoService = createBekoService();

const hasCloudBasket = (ticket: Ticket) =>
  bekoService.isCloudEnabled && bekoService.isTicketSentToBeko(ticket);

// The sale and the payment flow do not import the driver, so only code that switches it on loads it.
registerBekoService(bekoService);
registerSaleTerminal({
  syncBasket(ticket, onSynced) {
    // The driver writes its sync records into the ticket, which may belong to a store.
    if (bekoService.isAutoSendEnabled) void bekoService.syncTicketAuto({ ...ticket }, undefined, onSynced);
    else if (hasCloudBasket(ticket)) void bekoService.updateCloudBasket(ticket);
  },
  deleteBasket(ticket) {
    if (hasCloudBasket(ticket)) void bekoService.deleteCloudBasket(ticket);
  },
});
