/*
 * Turns untyped lists into printer maps and cash drawer printers. Both converters copy named
 * fields one by one, so extras such as branchId are dropped.
 */
import { asList } from '@/core/utils/json';
import type { Printer, PrinterMap } from './printerTypes';

export const DEFAULT_PORT = 9100;

/** Printing compares an unrestricted scope with null, so undefined becomes null. */
export const convertToPrinterMaps = (rows: unknown): PrinterMap[] =>
  asList<PrinterMap>(rows).map((row) => ({
    id: row.id,
    printerId: row.printerId,
    printerTemplateId: row.printerTemplateId,
    departmentId: row.departmentId ?? null,
    menuCategoryId: row.menuCategoryId ?? null,
    menuProductId: row.menuProductId ?? null,
  }));

/**
 * An absent isActive counts as active, but hasCashDrawer must be exactly true. The port uses ||
 * because 0 also has to become 9100.
 */
export const filterCashDrawerPrinters = (printers: unknown): Printer[] =>
  asList<Printer>(printers)
    .filter(({ hasCashDrawer, isActive }) => hasCashDrawer === true && isActive !== false)
    .map(({ id, ipAddress, port, name, hasCashDrawer, isActive }) => ({
      id,
      ipAddress: ipAddress ?? '',
      port: port || DEFAULT_PORT,
      name,
      hasCashDrawer,
      isActive,
    }));
