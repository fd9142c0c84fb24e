/*
 * Sounds a printer's buzzer by sending a short command job through the ordinary print transport.
 * The target is chosen from the request first, and a request that matches no printer fails before
 * anything is sent. Demo mode and host differences are left to sendPrintJob.
 */
import type { Printer, PrinterMap } from '@/data/printers/printerTypes';
import { ESC_POS_COMMANDS } from '../job/escPos';
import { isActivePrinter } from '../routing/printerRouting';
import { failure, type PrinterResult, type WebSocketCallback } from './channel';
import { sendPrintJob } from './sendPrintJob';

interface BeepRequest {
  printerIp?: string;
  printerPort?: number;
  templateId?: string;
  printers: Printer[];
  printerMaps?: PrinterMap[];
  webSocketCallback?: WebSocketCallback;
}

const { reset, bell } = ESC_POS_COMMANDS;
const BEEP_JOB = [reset, bell, '\x1b\x1e', '\x1bB\x03\x02', '\x1d\x06\x01', '\x10\x05\x01'];

export async function sendBeepSound(request: BeepRequest): Promise<PrinterResult> {
  const printer = findPrinter(request);
  if (!printer) return failure('Hedef yazıcı bulunamadı');
  const { name: printerName, ipAddress, port } = printer;
  // The command list is copied, so the job does not share its array with the module constant.
  const job = { ipAddress, port, printObject: [...BEEP_JOB] };
  const { success, error } = await sendPrintJob([job], request.webSocketCallback);
  return success
    ? { success, message: `Beep sesi gönderildi: ${printerName}`, printerName }
    : { success, error, printerName };
}

/**
 * The first criterion that is given decides, without falling back to the next: an unknown address
 * or an unmapped template gives undefined even if an active printer exists.
 */
function findPrinter({ printerIp, printerPort, templateId, printers, printerMaps }: BeepRequest) {
  if (printerIp && printerPort) {
    return printers.find(({ ipAddress, port }) => ipAddress === printerIp && port === printerPort);
  }
  if (templateId && printerMaps) {
    const map = printerMaps.find(({ printerTemplateId }) => printerTemplateId === templateId);
    return map && printers.find(({ id }) => id === map.printerId);
  }
  return printers.find(isActivePrinter);
}
