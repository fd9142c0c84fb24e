import { ONE_HOUR } from '@/core/query/queryClient';
import { createQuery } from '../createQuery';
import { queryKeys } from '../queryKeys';
import { readPrinterMaps } from './printerMapService';
import { readPrinters } from './printerService';
import { readTemplates } from './printerTemplateService';
import type { Printer, PrinterMap } from './printerTypes';

/** The branch argument only selects the cache entry; the request uses the current branch. */
const CACHE_OPTIONS = { staleTime: ONE_HOUR, fallback: [] };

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
  ...CACHE_OPTIONS,
});

export const usePrinterTemplatesQuery = createQuery({
  key: queryKeys.printerTemplates,
  read: (_branchId?: string) => readTemplates(),
  ...CACHE_OPTIONS,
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
  ...CACHE_OPTIONS,
});

/** Full printer records for the settings pages. */
export const usePrintersSettingsQuery = createQuery({
  key: queryKeys.printersSettings,
  ofBranch: true,
  read: () => readPrinters(),
  fallback: [],
});
