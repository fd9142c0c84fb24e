import {
  buildPrinterList,
  buildPrintJob,
  buildPrintJobFull,
  createEmptyPrintJob,
} from '../job/buildPrintJob';
import {
  COLUMN_WIDTH,
  ESC_POS_COMMANDS,
  FLUTTER_REGEX_LIST,
  getFontSizeCommand,
  NYX_COLUMN_WIDTH,
} from '../job/escPos';
import { replaceTurkishChars } from '../job/printText';
import { formatProductLines, getProductLinesForPrint } from '../job/productLines';
import { formatLine, getFormattedLines } from '../job/templateLines';
import { buildTemplateValues, getTemplateValue } from '../job/templateValues';
import { printTicket } from '../printTicket';
import {
  filterItemsForPrinter,
  filterPrinterMapsByDepartment,
  getItemsForPrinter,
  isGeneralTemplate,
  preparePrintJobsForPrinters,
  shouldPrintItemOnPrinter,
} from '../routing/printerRouting';
import { autoPrintControl, getPrintItems, preparePrintItems } from '../routing/printItems';
import { sendBeepSound } from '../transport/beep';
import { browserPrint, convertPrintJobToHtml } from '../transport/browserPrint';
import { openCashDrawer } from '../transport/cashDrawer';
import {
  getPlatformType,
  isElectronApp,
  isFlutterApp,
  printViaElectron,
  printViaFlutter,
} from '../transport/hostChannels';
import { sendPrintJob } from '../transport/sendPrintJob';
import { otoPrint, printConfiguration } from './printRuns';

/** The print core under one name, for external callers. */
export const printService = {
  COLUMN_WIDTH,
  NYX_COLUMN_WIDTH,
  ESC_POS_COMMANDS,
  FLUTTER_REGEX_LIST,
  getFontSizeCommand,
  replaceTurkishChars,
  buildTemplateValues,
  getTemplateValue,
  formatLine,
  formatProductLines,
  getFormattedLines,
  getProductLinesForPrint,
  buildPrintJob,
  buildPrintJobFull,
  createEmptyPrintJob,
  buildPrinterList,

  preparePrintItems,
  getPrintItems,
  autoPrintControl,
  preparePrintJobsForPrinters,
  filterPrinterMapsByDepartment,
  shouldPrintItemOnPrinter,
  filterItemsForPrinter,
  isGeneralTemplate,
  getItemsForPrinter,

  printTicket,
  otoPrint,
  printConfiguration,
  sendPrintJob,
  sendBeepSound,
  openCashDrawer,
  getPlatformType,
  isElectronApp,
  isFlutterApp,
  printViaElectron,
  printViaFlutter,
  browserPrint,
  convertPrintJobToHtml,
};
