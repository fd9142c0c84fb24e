/*
 * Opens a cash drawer by the means that the current host offers. After the demo check and the
 * choice of printer, sendPulse uses the host's own drawer call where there is one and otherwise
 * sends the drawer command as a print job. The result is then given the printer's name.
 */
import { getPrinterPlatformAdapter, type PrinterAdapterResult } from '@/core/ports/printerPlatform';
import { DEFAULT_PORT } from '@/data/printers/printerRows';
import type { Printer } from '@/data/printers/printerTypes';
import { ESC_POS_COMMANDS } from '../job/escPos';
import { isActivePrinter } from '../routing/printerRouting';
import { isSandboxModeActive } from '../sandboxMode';
import {
  catchFailure,
  failure,
  type PrinterResult,
  SKIPPED_IN_DEMO,
  type WebSocketCallback,
} from './channel';
import { callFlutter, getHostPage, getPlatformType, printViaElectron } from './hostChannels';

/** Opens the drawer of the first active printer that has one. */
export async function openCashDrawer(
  printers: Printer[],
  webSocketCallback?: WebSocketCallback,
): Promise<PrinterResult> {
  // The check is needed here because these paths do not pass through sendPrintJob, which has its
  // own.
  if (isSandboxModeActive()) return SKIPPED_IN_DEMO;
  const printer = printers.find((candidate) => candidate.hasCashDrawer && isActivePrinter(candidate));
  if (!printer) return failure('Para çekmecesi olan yazıcı bulunamadı');
  const { name: printerName, ipAddress, port } = printer;
  // A port of zero or a missing port is replaced by the default.
  const { success, message, error } = await sendPulse(ipAddress, port || DEFAULT_PORT, webSocketCallback);
  return success
    ? { success, message: message || 'Para çekmecesi açıldı', printerName }
    : { success, error, printerName };
}

async function sendPulse(
  ipAddress: string,
  port: number,
  webSocketCallback?: WebSocketCallback,
): Promise<PrinterAdapterResult> {
  const jobs = [{ ipAddress, port, printObject: [ESC_POS_COMMANDS.reset, ESC_POS_COMMANDS.openDrawer] }];
  switch (getPlatformType()) {
    case 'native':
      return (
        getPrinterPlatformAdapter()?.openCashDrawer(ipAddress, port) ??
        failure('Native printer adapter not set')
      );
    case 'electron': {
      // A missing handler, an exception and a reported failure all end as an unsuccessful result,
      // which leads to the second attempt below.
      const result = await catchFailure(
        'openCashDrawer Electron handler failed, falling back to ESC/POS',
        async () => (await getHostPage()?.electronAPI?.openCashDrawerHandler?.(ipAddress, port)) ?? failure(),
      );
      // The second attempt sends the pulse as an ordinary job, and its result is the one the
      // caller sees.
      return result.success ? result : printViaElectron(jobs);
    }
    case 'flutter':
      return catchFailure('openCashDrawer Flutter failed', () =>
        callFlutter('openCashDrawer', { ipAddress, port }, 'Para çekmecesi Flutter üzerinden açıldı'),
      );
    case 'websocket':
      if (!webSocketCallback) return failure('WebSocket callback tanımlı değil');
      return catchFailure('openCashDrawer WebSocket failed', async () => {
        // The callback returns no value: resolving counts as success, and an exception becomes a
        // failed result.
        await webSocketCallback(jobs);
        return { success: true, message: 'Para çekmecesi WebSocket üzerinden açıldı' };
      });
    case 'unknown':
      return failure('Desteklenmeyen platform');
  }
}
