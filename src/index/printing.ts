// Building, routing and sending print jobs.
import { printerWebSocketService } from '@/features/printing/transport/printSocket';

export { buildPrinterList, buildPrintJob } from '@/features/printing/job/buildPrintJob';
export {
  COLUMN_WIDTH,
  ESC_POS_COMMANDS,
  FLUTTER_REGEX_LIST,
  getFontSizeCommand,
  NYX_COLUMN_WIDTH,
} from '@/features/printing/job/escPos';
export { replaceTurkishChars } from '@/features/printing/job/printText';
export { formatProductLines } from '@/features/printing/job/productLines';
export { formatLine } from '@/features/printing/job/templateLines';
export { buildTemplateValues, getTemplateValue } from '@/features/printing/job/templateValues';
export { printService } from '@/features/printing/outside/printService';
export { addPrintAuditRecord, flushPrintAuditForTableOrder } from '@/features/printing/printAudit';
export { printTicket } from '@/features/printing/printTicket';
export {
  filterItemsForPrinter,
  filterPrinterMapsByDepartment,
  getItemsForPrinter,
  isGeneralTemplate,
  preparePrintJobsForPrinters,
  shouldPrintItemOnPrinter,
} from '@/features/printing/routing/printerRouting';
export { autoPrintControl, getPrintItems, preparePrintItems } from '@/features/printing/routing/printItems';
export { isSandboxModeActive } from '@/features/printing/sandboxMode';
export { sendBeepSound } from '@/features/printing/transport/beep';
export { browserPrint, convertPrintJobToHtml } from '@/features/printing/transport/browserPrint';
export { openCashDrawer } from '@/features/printing/transport/cashDrawer';
export {
  getPlatformType,
  isElectronApp,
  isFlutterApp,
  printViaElectron,
  printViaFlutter,
} from '@/features/printing/transport/hostChannels';
export { sendPrintJob } from '@/features/printing/transport/sendPrintJob';
/**
 * The service is imported at the top and exported here because an export with a from clause
 * creates no local binding, and the destructuring below needs one to read from.
 */
export { printerWebSocketService };
/**
 * These members are read once, when this module is first evaluated, so the service must be
 * initialised by then, and replacing a member on it later does not change these constants. Callers
 * invoke them without the service as receiver: printerWebSocketSendData(x) runs the function held
 * in sendData, but with no this from the service. A member listed here must therefore work without
 * relying on its call receiver, for instance as an arrow function or a bound one.
 */
export const {
  connect: printerWebSocketConnect,
  sendData: printerWebSocketSendData,
  close: printerWebSocketClose,
  getConnectionState: printerWebSocketGetConnectionState,
  webSocketPrintCallback,
} = printerWebSocketService;
export { fetchYearSummary } from '@/data/reports/yearSummaryQuery';
