/*
 * Holds the one logger that the app shares and gives each terminal event a function with a fixed
 * category, level and wording. Those functions pass their values to the logger, which decides
 * whether the event is kept. In a development build, importing the module also puts the logger's
 * controls on the browser's window, so the import has a side effect.
 */
import { browserPage } from './browserPage';
import { PavoDebugLogger } from './PavoDebugLogger';

export const pavoDebug = new PavoDebugLogger();

/**
 * The methods can be taken off the instance because they are arrow functions bound to it; as
 * ordinary methods they would lose `this`. `error` is renamed since several functions below have a
 * parameter of that name.
 */
const { debug, info, warn, error: fail } = pavoDebug;

export const logPairingStart = (serialNumber: string) =>
  info('pairing', `Pairing başlatıldı: ${serialNumber}`);
export const logPairingSuccess = (serialNumber: string) =>
  info('pairing', `Pairing başarılı: ${serialNumber}`);
export const logPairingError = (serialNumber: string, error: unknown) =>
  fail('pairing', `Pairing hatası: ${serialNumber}`, { error });

export const logPaymentStart = (ticketId: string, amount: number) =>
  info('payment', 'Ödeme başlatıldı', { ticketId, amount });
export const logPaymentSuccess = (ticketId: string, reference: string) =>
  info('payment', 'Ödeme başarılı', { ticketId, reference });
export const logPaymentError = (ticketId: string, errorCode: number | string, message: string) =>
  fail('payment', 'Ödeme hatası', { ticketId, errorCode, message });
export const logPaymentCancelled = (ticketId: string) => warn('payment', 'Ödeme iptal edildi', { ticketId });

export const logCancelStart = (orderNo: string) => info('cancel', `İptal başlatıldı: ${orderNo}`);
export const logCancelSuccess = (orderNo: string) => info('cancel', `İptal başarılı: ${orderNo}`);
export const logCancelError = (orderNo: string, error: unknown) =>
  fail('cancel', `İptal hatası: ${orderNo}`, { error });

/**
 * Pings, requests, responses and store updates are logged as DEBUG, below the default level INFO,
 * so they appear only after `setLogLevel('DEBUG')`. Network errors pass without it.
 */
export const logNetworkPing = (address: string, success: boolean, responseTime?: number) =>
  debug('network', `Ping: ${address}`, { success, responseTime });
export const logNetworkRequest = (url: string, method: string) =>
  debug('network', `Request: ${method} ${url}`);
export const logNetworkResponse = (url: string, status: number, data?: unknown) =>
  debug('network', `Response: ${status} ${url}`, { data });
export const logNetworkError = (url: string, error: unknown) =>
  fail('network', `Network hatası: ${url}`, { error });

export const logStoreUpdate = (action: string, data?: unknown) =>
  debug('store', `Store güncellendi: ${action}`, data);

/** Makes the log available in the browser's console as `__PAVO_DEBUG__`. */
export function initPavoDevTools(): void {
  const { window } = browserPage();
  if (!window) return;
  const { getLogs, getFilteredLogs, clearLogs, downloadLogs, setEnabled, setLogLevel, getConfig, setConfig } =
    pavoDebug;
  window.__PAVO_DEBUG__ = {
    logger: pavoDebug,
    getLogs,
    clearLogs,
    downloadLogs,
    setEnabled,
    setLogLevel,
    getConfig,
    setConfig,
    // The shortcuts run the filter at the time of the call, so they show the entries present then.
    // The category names must equal those passed by the functions above.
    getErrors: () => getFilteredLogs({ level: 'ERROR' }),
    getPaymentLogs: () => getFilteredLogs({ category: 'payment' }),
    getPairingLogs: () => getFilteredLogs({ category: 'pairing' }),
    getNetworkLogs: () => getFilteredLogs({ category: 'network' }),
    help: () => undefined,
  };
}

if (__DEV__) initPavoDevTools();
