import type { PrinterMap } from '@/data/printers/printerTypes';
import type { PrinterTemplate } from '@/data/printers/templateTypes';
import { isOnlineTemplate } from '../printRequest';

interface StoredTemplates {
  prtManuelTemplates: PrinterTemplate[];
  prtOtoTemplates: PrinterTemplate[];
  prtPrinterMaps: PrinterMap[];
}

/** What the print button offers: manual and online templates with a redirection for the department. */
export function findOfferedTemplates(stored: StoredTemplates, departmentId?: string): PrinterTemplate[] {
  const manual = stored.prtManuelTemplates;
  const online = stored.prtOtoTemplates.filter(
    (template) => isOnlineTemplate(template) && !manual.some(({ id }) => id === template.id),
  );
  const maps = stored.prtPrinterMaps.filter(
    (map) => map.departmentId === null || map.departmentId === departmentId,
  );
  return [...manual, ...online].filter(({ id }) => maps.some((map) => map.printerTemplateId === id));
}
