/*
 * Starts and stops the wired connection to the device and keeps beko's state in line with its
 * events. Starting subscribes to device state, fiscal information and serial messages, then
 * initializes the port and reads the model. Serial messages go on to handlePaymentResult. The
 * unsubscribe functions are kept in beko.portSubscriptions, so that a restart or cleanup can end
 * them.
 */
import { isRecord, parseJson } from '@/core/utils/json';
import type { BekoContext } from '../BekoContext';
import { DeviceModel } from '../bekoModel';
import type { BekoPlatformAdapter } from '../bekoPort';
import { handlePaymentResult } from './deviceMessages';

export async function initialize(beko: BekoContext): Promise<boolean> {
  const { port } = beko;
  if (!port) {
    beko.log('WARN', 'Platform adapter bulunamadi');
    return false;
  }
  // A driver that is already running also returns false, so false does not always mean that
  // starting failed.
  if (!beko.isOn('isWiredEnabled') || beko.initialized) {
    beko.log('INFO', 'Beko entegrasyonu baslatilmiyor. Etkin degil veya zaten baslatildi.');
    return false;
  }
  beko.initialized = await beko.guarded('Beko baslatma hatasi', () => start(beko, port));
  if (!beko.initialized) return false;
  beko.log('INFO', 'Beko entegrasyonu basariyla baslatildi');
  // Runs after the start has succeeded. A failure to read the model is only logged and does not
  // undo the start.
  await readDeviceModel(beko, port);
  return true;
}

/** Keeps the port, the settings, the fiscal information, the model, the user and the running syncs. */
export function cleanup(beko: BekoContext): void {
  endPortSubscriptions(beko);
  // Setting the length to zero empties the same array, so other holders of it see the change too.
  beko.paymentSubscribers.length = 0;
  beko.connectionSubscribers.length = 0;
  beko.connected = false;
  beko.initialized = false;
  beko.isBasketOpen = false;
  beko.pendingPayment = null;
  beko.currentTicket = null;
  beko.cloudBaskets.clear();
}

async function start(beko: BekoContext, port: BekoPlatformAdapter): Promise<boolean> {
  // An earlier start may have failed after subscribing. Ending its subscriptions first keeps
  // events from being handled twice.
  endPortSubscriptions(beko);
  beko.portSubscriptions.push(
    port.onDeviceState(({ isConnected, deviceId }) => {
      // Compared before the new state is stored, so subscribers hear only real changes and not
      // repeated reports.
      const hasChanged = beko.connected !== isConnected;
      beko.connected = isConnected;
      const state = isConnected ? 'CONNECTED' : 'DISCONNECTED';
      beko.log('INFO', `[BekoService] Device state: ${state}, ID: ${deviceId ?? ''}`);
      if (hasChanged) beko.notify(beko.connectionSubscribers, isConnected);
    }),
    port.onFiscalInfo((report) => storeFiscalInfo(beko, report)),
    port.onSerialIn((message) => {
      beko.log('INFO', '[BekoService] SerialIn event received:', message);
      if (message) handlePaymentResult(beko, message);
      else beko.log('WARN', '[BekoService] SerialIn verisi bos.');
    }),
  );
  // Comes after the subscriptions, so events raised during initialization already have their
  // handlers.
  const { success, error } = await port.initialize();
  if (!success) beko.log('ERROR', `Beko baslatma hatasi: ${error}`);
  return success;
}

function endPortSubscriptions(beko: BekoContext): void {
  // splice(0) empties the list as it hands over the functions, so a second call has nothing left
  // to end.
  for (const unsubscribe of beko.portSubscriptions.splice(0)) unsubscribe();
}

async function readDeviceModel(beko: BekoContext, port: BekoPlatformAdapter): Promise<void> {
  try {
    const { success, activeDeviceIndex } = await port.getActiveDevice();
    if (!success || typeof activeDeviceIndex !== 'number') return;
    // Index 0 selects X30TR and any other number TR300. If no number is reported, the previous
    // model stays.
    beko.deviceModel = activeDeviceIndex === 0 ? DeviceModel.X30TR : DeviceModel.TR300;
    beko.log('INFO', `Beko device index: ${activeDeviceIndex}, model: ${beko.deviceModel}`);
  } catch (error) {
    beko.log('WARN', 'Beko device index alinamadi', error);
  }
}

function storeFiscalInfo(beko: BekoContext, report: unknown): void {
  if (!report) {
    beko.log('WARN', '[BekoService] Gelen fiscal info bos.');
    return;
  }
  // Accepts the information either wrapped in a fiscalInfo field or bare, and either as an object
  // or as JSON text.
  const reported = (isRecord(report) && report.fiscalInfo) || report;
  const info = typeof reported === 'string' ? parseJson(reported) : reported;
  // Unusable content is dropped, and the information stored earlier stays in force.
  if (!isRecord(info)) return;
  beko.fiscalInfo = info;
  beko.log('INFO', '[BekoService] Fiscal info updated, sections:', beko.fiscalInfo.sections?.length ?? 0);
}
