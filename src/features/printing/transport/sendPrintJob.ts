/*
 * Single entry point for printing: it selects the transport and returns its outcome as a result
 * object. Demo mode is checked first, then the explicit wish for the browser dialog, and only then
 * the detected host.
 */
import {
  getPrinterPlatformAdapter,
  type PrinterAdapterResult,
  type PrintJob,
} from '@/core/ports/printerPlatform';
import { isSandboxModeActive } from '../sandboxMode';
import { browserPrint, convertPrintJobToHtml } from './browserPrint';
import { catchFailure, failure, SKIPPED_IN_DEMO, type WebSocketCallback } from './channel';
import { getPlatformType, printViaElectron, printViaFlutter } from './hostChannels';

/** Hands jobs to the transport of the host that the application runs on. */
export async function sendPrintJob(
  jobs: PrintJob[],
  webSocketCallback?: WebSocketCallback,
  useBrowserPrint = false,
): Promise<PrinterAdapterResult> {
  if (isSandboxModeActive()) return SKIPPED_IN_DEMO;
  // The browser dialog takes precedence over the host, even on desktop or native.
  if (useBrowserPrint) return browserPrint(convertPrintJobToHtml(jobs));
  switch (getPlatformType()) {
    case 'native':
      return getPrinterPlatformAdapter()?.sendToPrinter(jobs) ?? failure('Native printer adapter not set');
    case 'electron':
      return printViaElectron(jobs);
    case 'flutter':
      return printViaFlutter(jobs);
    case 'websocket':
      // A plain page cannot print without a callback from the caller, so its absence is a failure
      // and not a silent skip.
      if (!webSocketCallback) return failure('WebSocket print method not available');
      return catchFailure('sendPrintJob WebSocket callback failed', async () => {
        await webSocketCallback(jobs);
        return { success: true, message: 'Print sent via WebSocket' };
      });
    // Reached when there is neither an available native adapter nor a window.
    case 'unknown':
      return failure('Bu platform için yazdırma desteği bulunmuyor');
  }
}
