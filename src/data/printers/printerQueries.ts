import { toList } from '../../core/http/toList';
import { ONE_HOUR } from '../../core/query/queryClient';
import { createQuery } from '../createQuery';
import { pagedList } from '../lists';
import { queryKeys } from '../queryKeys';
import { readPrinterMaps } from './printerMapService';
import { readPrinters } from './printerService';
import { readTemplates } from './printerTemplateService';
import type { Printer, PrinterMap } from './printerTypes';

/** In the first three the branch only selects the cache entry: the request goes out for the current one. */
const KEPT = { staleTime: ONE_HOUR, untilRead: [] };

export const usePrintersQuery = createQuery({
  key: (branchId?: string) => queryKeys.printers(branchId),
  read: () => readPrinters(),
  pick: (answer) =>
    pagedList<Printer>(answer).map(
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
  read: readTemplates,
  ...KEPT,
});

export const usePrinterMapsQuery = createQuery({
  key: (branchId?: string) => queryKeys.printerMaps(branchId),
  read: readPrinterMaps,
  pick: (answer) =>
    toList<PrinterMap>(answer).map(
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
  pick: (answer) => pagedList<Printer>(answer),
  untilRead: [],
});
