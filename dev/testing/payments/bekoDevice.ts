/*
 * Simulates a cash register behind the Beko platform port, so that a test can play the device's
 * side. What the driver sends is recorded in `device`, and the test answers through `connect`,
 * `reportFiscalInfo` and `send`, which reach the handlers that the driver has registered.
 */
import type { BekoBasket } from '@/data/integrations/providers/bekoTypes';
import { type BekoSettings, DEFAULT_BEKO_SETTINGS } from '@/features/payment/beko/bekoModel';
import {
  type BekoDeviceMessage,
  type BekoPlatformAdapter,
  setBekoPlatformAdapter,
} from '@/features/payment/beko/bekoPort';
import { createBekoService } from '@/features/payment/beko/bekoService';

export const SECTIONS = [
  { sectionNo: 1, taxPercent: 1000 },
  { sectionNo: 2, taxPercent: 2000 },
];

/** Installs a scripted cash register and returns it with a new, enabled driver. */
export function startBeko(settings: Partial<BekoSettings>, overrides: Partial<BekoPlatformAdapter> = {}) {
  // Holds one handler for each channel: a second registration replaces the first, and removing
  // either one empties the channel.
  const handlers = new Map<string, (event: never) => void>();
  const channel = (name: string) => (handler: (event: never) => void) => {
    handlers.set(name, handler);
    return () => void handlers.delete(name);
  };
  // An event without a handler is dropped, not kept for later.
  const emit = (name: string, event: unknown) => handlers.get(name)?.(event as never);
  const device = {
    baskets: [] as BekoBasket[],
    payments: [] as unknown[],
    shown: [] as string[],
    log: [] as string[],
    connect: (isConnected = true) => emit('state', { isConnected }),
    reportFiscalInfo: (report: unknown) => emit('fiscal', report),
    /** Sends a message once the driver is waiting for one. */
    async send(message: BekoDeviceMessage) {
      // A timer runs after the promises that are already resolved, which gives the driver time to
      // start listening.
      await new Promise((resolve) => setTimeout(resolve));
      emit('serial', message);
    },
  };
  setBekoPlatformAdapter({
    initialize: async () => ({ success: true }),
    getActiveDevice: async () => ({ success: true, activeDeviceIndex: 0 }),
    getFiscalInfo: async () => ({ success: true, fiscalInfo: { sections: SECTIONS } }),
    // `push` returns the new length, so recording the basket also reports success.
    sendBasket: async (basket) => ({ success: device.baskets.push(basket) > 0 }),
    sendPayment: async (payment) => ({ success: device.payments.push(payment) > 0 }),
    readLogs: async () => device.log.join('\n'),
    clearLogs: async () => true,
    getLogPath: async () => 'beko.log',
    writeLog: async (line) => void device.log.push(line),
    showAlert: (text) => void device.shown.push(text),
    showToast: (text) => void device.shown.push(text),
    showConfirm: async () => true,
    onDeviceState: channel('state'),
    onFiscalInfo: channel('fiscal'),
    onSerialIn: channel('serial'),
    ...overrides,
  });
  const beko = createBekoService();
  // The caller's settings come last and can even switch the driver off.
  beko.setSettings({ ...DEFAULT_BEKO_SETTINGS, isEnable: true, ...settings });
  return { beko, device };
}
