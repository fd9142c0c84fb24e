/*
 * Decides which ticket lines each printer gets for one template. The maps of a printer and
 * template are narrowed to the department, and a line is kept when at least one remaining map
 * covers both its category and its product. A printer left without lines yields no target, so a
 * printer without maps for the template drops out.
 */
import type { Printer, PrinterMap } from '@/data/printers/printerTypes';
import type { TicketItem } from '@/data/tickets/ticketTypes';

export interface PrinterJobTarget {
  printer: Printer;
  items: TicketItem[];
}

/**
 * A printer whose flag is undefined counts as active; an explicit false turns it off.
 */
export const isActivePrinter = (printer: Printer): boolean => printer.isActive !== false;

/** The printers that print something of this template, each with its lines. */
export function preparePrintJobsForPrinters(
  items: TicketItem[],
  printers: Printer[],
  printerMaps: PrinterMap[],
  templateId: string,
  departmentId?: string,
): PrinterJobTarget[] {
  return printers.flatMap((printer) => {
    const maps = printerMaps.filter(
      (map) => map.printerId === printer.id && map.printerTemplateId === templateId,
    );
    const routed = getItemsForPrinter(items, maps, departmentId);
    return routed.length ? [{ printer, items: routed }] : [];
  });
}

export const getItemsForPrinter = (
  items: TicketItem[],
  maps: PrinterMap[],
  departmentId?: string,
): TicketItem[] => (isGeneralTemplate(maps) ? items : filterItemsForPrinter(items, maps, departmentId));

/**
 * Two unrestricted maps do not count as general, but the filter then keeps the same lines.
 */
export const isGeneralTemplate = (maps: PrinterMap[]): boolean =>
  maps.length === 1 &&
  maps.every((map) => map.departmentId === null && map.menuCategoryId === null && map.menuProductId === null);

export function filterItemsForPrinter(
  items: TicketItem[],
  maps: PrinterMap[],
  departmentId?: string,
): TicketItem[] {
  const ofDepartment = filterPrinterMapsByDepartment(maps, departmentId);
  return items.filter((item) => shouldPrintItemOnPrinter(item, ofDepartment));
}

/**
 * Without a department id, a map bound to a department is dropped.
 */
export const filterPrinterMapsByDepartment = (maps: PrinterMap[], departmentId?: string): PrinterMap[] =>
  maps.filter((map) => isInScope(map.departmentId, departmentId));

/**
 * Category and product must fit within the same map.
 */
export const shouldPrintItemOnPrinter = (item: TicketItem, maps: PrinterMap[]): boolean =>
  maps.some(
    (map) => isInScope(map.menuCategoryId, item.categoryId) && isInScope(map.menuProductId, item.productId),
  );

/** A null scope means any. */
const isInScope = (scope: string | null | undefined, id?: string): boolean => scope === null || scope === id;
