import type { PrinterPlatformAdapter } from '../ports/printerPlatform';

const UNAVAILABLE = {
  success: false,
  error: 'Tarayıcıdan yazıcıya bağlanılamaz. Yazdırmak için uygulamayı cihazda kullanın.',
};

/** A browser cannot open a TCP connection; it prints through the print service or the print dialog. */
export const nativePrinterAdapter: PrinterPlatformAdapter = {
  isAvailable: () => false,
  sendToPrinter: async () => UNAVAILABLE,
  openCashDrawer: async () => UNAVAILABLE,
  pingPrinter: async () => ({ ...UNAVAILABLE, responseTimeMs: 0 }),
};
