import type { PrinterPlatformAdapter } from '../ports/printerPlatform';

const UNAVAILABLE = {
  success: false,
  error: 'Tarayıcıdan yazıcıya bağlanılamaz. Yazdırmak için uygulamayı cihazda kullanın.',
};

/** A page cannot open a connection to a printer; printing takes one of its other ways here. */
export const nativePrinterAdapter: PrinterPlatformAdapter = {
  isAvailable: () => false,
  sendToPrinter: async () => UNAVAILABLE,
  openCashDrawer: async () => UNAVAILABLE,
  pingPrinter: async () => ({ ...UNAVAILABLE, responseTimeMs: 0 }),
};
