/*
 * Runs the two checks a user can start for a printer, a ping and a test page. Both stop at a
 * missing address, use `DEFAULT_PORT` for a missing port, leave out the network in sandbox mode
 * and let `runWithToast` report what is thrown. The ping also stores its result in the cached
 * lists, from which the card takes its state.
 */
import { nativePrinterAdapter } from '@/core/native/nativePrinterAdapter';
import { getAlertService } from '@/core/ports/alertService';
import type { PrinterAdapterResult } from '@/core/ports/printerPlatform';
import { queryClient } from '@/core/query/queryClient';
import { DEFAULT_PORT } from '@/data/printers/printerRows';
import type { Printer } from '@/data/printers/printerTypes';
import { queryKeys } from '@/data/queryKeys';
import { isSandboxModeActive } from '@/features/printing/sandboxMode';
import { sendBeepSound } from '@/features/printing/transport/beep';
import { runWithToast } from '../shared/runWithToast';
import { buildTestPage } from './testPage';

export interface ListedPrinter extends Printer {
  /** The result of the last ping. It exists only in the cache, until the list is read again. */
  isReachable?: boolean;
}

const NO_ADDRESS = 'Yazıcı IP adresi tanımlı değil.';
const NOT_SENT = 'Sınama sayfası gönderilemedi.';

export async function pingPrinter({ id, name, ipAddress, port }: Printer): Promise<void> {
  const alerts = getAlertService();
  if (!ipAddress) return alerts.error(NO_ADDRESS);
  // Only a missing port is replaced; a stored 0 is used as it is.
  const usedPort = port ?? DEFAULT_PORT;
  // An unreachable printer is an ordinary result with its own message. The general failure text is
  // left for thrown errors.
  const ping = async () => {
    const result = isSandboxModeActive()
      ? { success: true, responseTimeMs: 0 }
      : throwIfUnsupported(await nativePrinterAdapter.pingPrinter(ipAddress, usedPort));
    if (result.success) alerts.success(`${name} yazıcısı aktif! Yanıt: ${result.responseTimeMs ?? 0}ms`);
    else alerts.error(`${name} yazıcısına ulaşılamadı! IP: ${ipAddress}:${usedPort}`);
    // Only the printer with this id is copied; the others keep their identity, so their memoised
    // cards can be skipped. For a query without data the updater returns undefined, which leaves
    // it unchanged.
    queryClient.setQueriesData<ListedPrinter[]>({ queryKey: queryKeys.printersSettings() }, (printers) =>
      printers?.map((printer) => (printer.id === id ? { ...printer, isReachable: result.success } : printer)),
    );
  };
  alerts.info(`${name} yazıcısına ping atılıyor...`);
  await runWithToast(ping, { failure: 'Ping işlemi sırasında bir hata oluştu.' });
}

export async function sendTestPage({
  id,
  name,
  ipAddress,
  port: storedPort,
  isActive,
}: Printer): Promise<void> {
  if (!ipAddress) return getAlertService().error(NO_ADDRESS);
  const port = storedPort ?? DEFAULT_PORT;
  const send = async () => {
    // An early return counts as success, so the sandbox shows the success message.
    if (isSandboxModeActive()) return;
    const job = { ipAddress, port, printObject: buildTestPage(name ?? '', ipAddress, port) };
    // An unsuccessful result has to be thrown, since a normal return would be reported as success.
    if (!throwIfUnsupported(await nativePrinterAdapter.sendToPrinter([job])).success)
      throw new Error(NOT_SENT);
    // Reached only after the page was sent. The beep is awaited within `send`, so an error from it
    // would also count as a failed test page.
    const printers = [{ id: id ?? '', name, ipAddress, port, isActive }];
    await sendBeepSound({ printerIp: ipAddress, printerPort: port, printers });
  };
  await runWithToast(send, { success: 'Sınama sayfası yazıcıya gönderildi!', failure: NOT_SENT });
}

/** A browser cannot open a connection at all, which says nothing about the printer. */
function throwIfUnsupported<Result extends PrinterAdapterResult>(result: Result): Result {
  // Throwing here skips the message about an unreachable printer and the cache update, so the card
  // keeps its state.
  if (!nativePrinterAdapter.isAvailable()) throw new Error(result.error);
  return result;
}
