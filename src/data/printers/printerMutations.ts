/*
 * Builds the write hooks for printers, printer templates and printer maps on top of
 * createMutation. Each hook pairs a service call with the query key prefixes that its success
 * makes stale and with its log texts. The three shared groups below add the refreshes and the
 * notifyPrintersChanged callback by spreading; assigning a template to branches uses none of them
 * and names its own refresh.
 */
import { createMutation, requireId } from '../createMutation';
import { queryKeys } from '../queryKeys';
import { notifyPrintersChanged } from './printerEvents';
import { printerMapService } from './printerMapService';
import { createPrinter, printerService } from './printerService';
import { printerTemplateService } from './printerTemplateService';
import type { Printer, PrinterMapSaveRequest } from './printerTypes';

/**
 * A printer write refreshes the maps as well as the printers. The one-element prefix ['printers']
 * covers both ['printers', 'default'] and ['printers', 'settings'].
 */
const PRINTERS = { refreshes: [['printers'], ['printerMaps']], afterwards: notifyPrintersChanged };
/**
 * This prefix also reaches the assigned-branches entries, whose keys start with 'printerTemplates'
 * too.
 */
const TEMPLATES = { refreshes: [['printerTemplates']], afterwards: notifyPrintersChanged };
const MAPS = { refreshes: [['printerMaps']], afterwards: notifyPrintersChanged };

export const useCreatePrinterMutation = createMutation({
  ...PRINTERS,
  // Calls createPrinter rather than printerService.create, which reduces the result to an id or
  // null and loses the difference between a refusal and an unknown outcome.
  write: async (printer: Omit<Printer, 'id'>) =>
    requireId(await createPrinter(printer), 'Yazici olusturulamadi'),
  log: ['Printer', 'Printer created', 'Printer create failed'],
});

export const useUpdatePrinterMutation = createMutation({
  ...PRINTERS,
  write: (printer: Printer) => printerService.update(printer),
  failureText: 'Yazici guncellenemedi',
  log: ['Printer', 'Printer updated', 'Printer update failed'],
});

export const useDeletePrinterMutation = createMutation({
  ...PRINTERS,
  write: printerService.delete,
  failureText: 'Yazici silinemedi',
  log: ['Printer', 'Printer deleted', 'Printer delete failed'],
});

export const useCreatePrinterTemplateMutation = createMutation({
  ...TEMPLATES,
  write: printerTemplateService.create,
  failureText: 'Yazici sablonu olusturulamadi',
  log: ['Printer', 'Printer template created', 'Printer template create failed'],
});

export const useUpdatePrinterTemplateMutation = createMutation({
  ...TEMPLATES,
  write: printerTemplateService.update,
  failureText: 'Yazici sablonu guncellenemedi',
  log: ['Printer', 'Printer template updated', 'Printer template update failed'],
});

export const useDeletePrinterTemplateMutation = createMutation({
  ...TEMPLATES,
  write: printerTemplateService.delete,
  failureText: 'Yazici sablonu silinemedi',
  log: ['Printer', 'Printer template deleted', 'Printer template delete failed'],
});

/** Fails with a `BranchAssignmentError` listing the branches that still use the template. */
export const useAssignPrinterTemplateToBranchesMutation = createMutation({
  write: printerTemplateService.assignToBranches,
  // Only the branch list of this one template becomes stale. There is no failureText here because
  // assignToBranches throws an error that carries its own message.
  refreshes: ({ templateId }) => [queryKeys.printerTemplateBranches(templateId)],
  log: ['Printer', 'Printer template assigned to branches', 'Printer template assign to branches failed'],
  ids: ({ templateId }) => ({ templateId }),
});

export const useDeletePrinterTemplateMapsMutation = createMutation({
  ...MAPS,
  write: printerTemplateService.deleteMapsByTemplate,
  failureText: 'Yazıcı şablonu yönlendirmeleri kaldırılamadı',
  log: ['Printer', 'Printer template maps deleted', 'Printer template maps delete failed'],
  // The input is the bare template id, so it is wrapped in an object to give it a name.
  ids: (templateId) => ({ templateId }),
});

interface WrittenMaps {
  printerId: string;
  /**
   * Must hold every map the printer is to keep, not just the new or changed one. If a printer has
   * maps A and B and the request holds only C, the printer ends up with C alone.
   */
  data: PrinterMapSaveRequest;
}

// The endpoint always replaces a printer's whole list of maps, so these three send the same request.

export const useCreatePrinterMapMutation = createMutation({
  ...MAPS,
  write: ({ printerId, data }: WrittenMaps) => printerMapService.create(printerId, data),
  failureText: 'Yazici yonlendirmesi kaydedilemedi',
  log: ['Printer', 'Printer map created', 'Printer map create failed'],
});

export const useUpdatePrinterMapMutation = createMutation({
  ...MAPS,
  write: ({ printerId, data }: WrittenMaps) => printerMapService.create(printerId, data),
  failureText: 'Yazici yonlendirmesi guncellenemedi',
  log: ['Printer', 'Printer map updated', 'Printer map update failed'],
});

export const useDeletePrinterMapMutation = createMutation({
  ...MAPS,
  // Deleting is saving the rest: to remove B from A, B and C, the caller passes A and C as
  // remainingMaps.
  write: (kept: { printerId: string; remainingMaps: PrinterMapSaveRequest }) =>
    printerMapService.create(kept.printerId, kept.remainingMaps),
  failureText: 'Yazici yonlendirmesi silinemedi',
  log: ['Printer', 'Printer map deleted', 'Printer map delete failed'],
});
