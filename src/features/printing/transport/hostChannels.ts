/*
 * Finds out which host the application runs in and carries jobs to the desktop and web-view hosts.
 * Both hosts are recognised by objects they add to window, looked up afresh on each call. Missing
 * objects and exceptions end as failed results, so callers of the two print functions need no try
 * block.
 */
import {
  getPrinterPlatformAdapter,
  type PrinterAdapterResult,
  type PrintJob,
} from '@/core/ports/printerPlatform';
import { buildPrinterList } from '../job/buildPrintJob';
import { catchFailure, failure } from './channel';

export type PrintPlatformType = 'native' | 'electron' | 'flutter' | 'websocket' | 'unknown';

/** What the desktop host and the web-view host add to the page. */
interface HostPage {
  /**
   * The handlers are optional separately from the object itself, so each needs its own test before
   * use.
   */
  electronAPI?: {
    printHandler?(jobs: PrintJob[]): Promise<PrinterAdapterResult>;
    openCashDrawerHandler?(ipAddress: string, port: number): Promise<PrinterAdapterResult>;
  };
  flutter_inappwebview?: { callHandler(name: string, json: string): unknown };
}

const NO_PAGE = 'Window mevcut değil';

/**
 * The typeof test avoids a ReferenceError where no window global exists.
 */
export const getHostPage = (): HostPage | undefined =>
  typeof window === 'undefined' ? undefined : (window as HostPage);

/**
 * The order matters: an available native adapter wins even if a window exists, and a page with
 * neither host object is taken for a plain page that uses the socket.
 */
export function getPlatformType(): PrintPlatformType {
  if (getPrinterPlatformAdapter()?.isAvailable()) return 'native';
  const page = getHostPage();
  if (!page) return 'unknown';
  if (page.electronAPI) return 'electron';
  return page.flutter_inappwebview ? 'flutter' : 'websocket';
}

export const isElectronApp = (): boolean => getPlatformType() === 'electron';
export const isFlutterApp = (): boolean => getPlatformType() === 'flutter';

export const printViaElectron = (jobs: PrintJob[]): Promise<PrinterAdapterResult> =>
  catchFailure('printViaElectron failed', async () => {
    const page = getHostPage();
    if (!page) return failure(NO_PAGE);
    if (!page.electronAPI) return failure('Electron API mevcut değil');
    if (!page.electronAPI.printHandler) return failure('Electron printHandler mevcut değil');
    // The host's answer is reduced to the known fields; a failure keeps its error but loses any
    // message.
    const { success, message, error } = await page.electronAPI.printHandler(jobs);
    return success ? { success, message } : failure(error);
  });

export const printViaFlutter = (jobs: PrintJob[], isNyx = false): Promise<PrinterAdapterResult> =>
  catchFailure('printViaFlutter failed', () => {
    if (!getHostPage()) return failure(NO_PAGE);
    // One job may turn into several entries, which are sent together in a single call.
    const sent = jobs.flatMap((job) => buildPrinterList(job, isNyx));
    return callFlutter('printHandler', sent, 'Print command sent to Flutter');
  });

/** The web-view host sends no response, so handing the call over counts as success. */
export function callFlutter(handler: string, payload: object, message: string): PrinterAdapterResult {
  const bridge = getHostPage()?.flutter_inappwebview;
  if (!bridge) return failure('Flutter InAppWebView mevcut değil');
  // An exception thrown here is not caught in this function, so callers wrap it in catchFailure.
  bridge.callHandler(handler, JSON.stringify(payload));
  return { success: true, message };
}
