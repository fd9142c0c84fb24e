import { ONE_HOUR } from '../../core/query/queryClient';
import { createQuery } from '../createQuery';
import { queryKeys } from '../queryKeys';
import { printerMapService } from './printerMapService';
import { printerService } from './printerService';
import { printerTemplateService } from './printerTemplateService';
import type { Printer, PrinterMap } from './printerTypes';

/** In the first three the branch only selects the cache entry: the request goes out for the current one. */
const KEPT = { staleTime: ONE_HOUR, emptyIsStale: true };

export const usePrintersQuery = createQuery({
  key: (branchId?: string) => queryKeys.printers(branchId),
  read: () => printerService.getAll(),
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
  key: (branchId?: string) => queryKeys.printerTemplates(branchId),
  read: () => printerTemplateService.getAll(),
  ...KEPT,
});

export const usePrinterMapsQuery = createQuery({
  key: (branchId?: string) => queryKeys.printerMaps(branchId),
  read: () => printerMapService.getAll(),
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
  read: () => printerService.getAll(),
});
