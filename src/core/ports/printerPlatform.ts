/** One job for one printer: ESC/POS sequences and printable lines, in order. */
export interface PrintJob {
  ipAddress?: string;
  port?: number;
  printObject: string[];
}

export interface PrinterAdapterResult {
  success: boolean;
  message?: string;
  error?: string;
  /** Set only by a ping. */
  responseTimeMs?: number;
}

/** Port to the printers on the local network. */
export interface PrinterPlatformAdapter {
  isAvailable(): boolean;
  sendToPrinter(jobs: PrintJob[]): Promise<PrinterAdapterResult>;
  openCashDrawer(ipAddress: string, port: number): Promise<PrinterAdapterResult>;
  pingPrinter(ipAddress: string, port: number): Promise<PrinterAdapterResult>;
}

let installed: PrinterPlatformAdapter | null = null;

export function setPrinterPlatformAdapter(adapter: PrinterPlatformAdapter): void {
  installed = adapter;
}

export const getPrinterPlatformAdapter = (): PrinterPlatformAdapter | null => installed;
