import { ONE_HOUR } from '@/core/query/queryClient';
import { createQuery } from '../createQuery';
import { queryKeys } from '../queryKeys';
import { readPrinterMaps } from './printerMapService';
import { readPrinters } from './printerService';
import { readTemplates } from './printerTemplateService';
import type { Printer, PrinterMap } from './printerTypes';

/** In the first three the branch only selects the cache entry: the request goes out for the current one. */
const KEPT = { staleTime: ONE_HOUR, fallback: [] };

export const usePrintersQuery = createQuery({
  key: queryKeys.printers,
  read: (_branchId?: string) => readPrinters(),
  pick: (printers) =>
    printers.map(
      ({ id, name, ipAddress, port, isActive, nyxPrinter, hasCashDrawer }): Printer => ({
        id: id ?? '',
        name: name ?? '',
        ipAddress: ipAddress ?? '',
        port: port ?? 0,
        isActive,
        nyxPrinter,
        hasCashDrawer,
      }),
    ),
  ...KEPT,
});

export const usePrinterTemplatesQuery = createQuery({
  key: queryKeys.printerTemplates,
  read: (_branchId?: string) => readTemplates(),
  ...KEPT,
});

export const usePrinterMapsQuery = createQuery({
  key: queryKeys.printerMaps,
  read: (_branchId?: string) => readPrinterMaps(),
  pick: (maps) =>
    maps.map(
      ({ id, printerId, printerTemplateId, departmentId, menuCategoryId, menuProductId }): PrinterMap => ({
        id: id ?? '',
        printerId: printerId ?? '',
        printerTemplateId: printerTemplateId ?? '',
        departmentId,
        menuCategoryId,
        menuProductId,
      }),
    ),
  ...KEPT,
});

/** The printers with every field, for the pages that change them. */
export const usePrintersSettingsQuery = createQuery({
  key: queryKeys.printersSettings,
  ofBranch: true,
  read: () => readPrinters(),
  fallback: [],
});
