import { log } from '@/core/log/logService';
import type { PrinterAdapterResult, PrintJob } from '@/core/ports/printerPlatform';
import { errorText } from '@/core/utils/errors';

/** Sends jobs to the local print service; throws when that fails. */
export type WebSocketCallback = (jobs: PrintJob[]) => Promise<void>;

export interface PrinterResult extends PrinterAdapterResult {
  printerName?: string;
}

export const failure = (error?: string): PrinterAdapterResult => ({ success: false, error });

export const SKIPPED_IN_DEMO: PrinterAdapterResult = {
  success: true,
  message: 'Sandbox modda yazdirma atlandi',
};

/** Turns an exception of a channel into a log entry and a failed result. */
export async function catchFailure(
  logMessage: string,
  send: () => PrinterAdapterResult | Promise<PrinterAdapterResult>,
): Promise<PrinterAdapterResult> {
  try {
    return await send();
  } catch (error) {
    log('Printer', 'error', logMessage, { error: errorText(error) });
    return failure(errorText(error));
  }
}
