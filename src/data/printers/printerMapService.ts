/*
 * Reads and replaces printer redirections and arranges them for display. Those of one printer are
 * read and written through the back office, while the list across printers comes from the
 * transactions service. The grouping and filtering methods work on lists that the caller has
 * already loaded and send nothing.
 */
import type { HttpResult } from '@/core/http/httpTypes';
import { findList } from '@/core/http/toList';
import { withList } from '../lists';
import { logged, restCalls, uri, withCount } from '../restCalls';
import type { Printer, PrinterMap, PrinterMapSaveRequest, PrinterRedirectionGroup } from './printerTypes';
import type { PrinterTemplate } from './templateTypes';

const backoffice = restCalls('backoffice', 'Printer');
const transactions = restCalls('transactions', 'Printer');

export const printerMapService = {
  // A failure looks like a printer without redirections here. Before saving an edited list with
  // `create`, which replaces everything, use `readMapsOfPrinter` to tell the two apart.
  getByPrinterId: async (printerId: string): Promise<PrinterMap[]> =>
    (await readMapsOfPrinter(printerId)).data ?? [],
  getAll: async (): Promise<PrinterMap[]> => (await readPrinterMaps()).data ?? [],
  /** Replaces all redirections of the printer; an empty list removes them. */
  create: (printerId: string, request: PrinterMapSaveRequest) =>
    backoffice.done(
      'post',
      uri`printers/${printerId}/maps`,
      request,
      logged('Yazıcı yönlendirmesi oluşturuldu', 'Yazıcı yönlendirmesi oluşturulamadı', {
        logData: { printerId, mapCount: request.maps.length },
      }),
    ),
  groupByPrinterAndTemplate,
  // A redirection without a template counts as "other" too, because its missing id differs from
  // `templateId`.
  getOtherTemplateRedirections: (maps: PrinterMap[], printerId: string, templateId: string) =>
    maps.filter((map) => map.printerId === printerId && map.printerTemplateId !== templateId),
  // Several redirections may share a template, so the set removes repeats and keeps the order of
  // first appearance.
  getUsedTemplateIds: (maps: PrinterMap[], printerId: string) => [
    ...new Set(
      maps
        .filter((map) => map.printerId === printerId && map.printerTemplateId)
        .map((map) => map.printerTemplateId),
    ),
  ],
};

/** Returns the full result, so callers can distinguish a failure from an empty list. */
export async function readPrinterMaps(): Promise<HttpResult<PrinterMap[]>> {
  const texts = logged('Tüm yazıcı yönlendirmeleri getirildi', 'Tüm yazıcı yönlendirmeleri alınamadı', {
    successData: withCount(),
    expects: findList,
  });
  return withList(await transactions.call('get', 'printers/maps', undefined, texts));
}

export async function readMapsOfPrinter(printerId: string): Promise<HttpResult<PrinterMap[]>> {
  const texts = logged('Yazıcı yönlendirmeleri getirildi', 'Yazıcı yönlendirmeleri alınamadı', {
    logData: { printerId },
    successData: withCount({ printerId }),
    expects: findList,
  });
  return withList(await backoffice.call('get', uri`printers/${printerId}/maps`, undefined, texts));
}

/**
 * Makes one group per pair of printer and template, in the order in which the pairs first appear.
 * Three redirections of one printer with the templates T1, T2 and T1 give two groups, with counts
 * of 2 and 1.
 */
function groupByPrinterAndTemplate(
  maps: PrinterMap[],
  printers: Printer[],
  templates: PrinterTemplate[],
): PrinterRedirectionGroup[] {
  const groups = new Map<string, PrinterRedirectionGroup>();
  for (const map of maps) {
    // A missing id becomes the text "undefined" in the key, so the redirections of a printer that
    // lack a template id share one group.
    const key = `${map.printerId}-${map.printerTemplateId}`;
    // The names are looked up only when a pair first appears. An id that matches no loaded printer
    // or template gets a placeholder name, so its redirections still show up.
    const group = groups.get(key) ?? {
      printerId: map.printerId || '',
      printerName: printers.find(({ id }) => id === map.printerId)?.name || 'Bilinmeyen Yazıcı',
      printerTemplateId: map.printerTemplateId || '',
      templateName: templates.find(({ id }) => id === map.printerTemplateId)?.name || 'Bilinmeyen Şablon',
      redirectionCount: 0,
      rawData: [],
      otherTemplateRedirections: [],
    };
    // The list and the count grow together, so `redirectionCount` equals the length of `rawData`.
    group.rawData.push(map);
    group.redirectionCount += 1;
    groups.set(key, group);
  }
  return [...groups.values()];
}
