/*
 * Builds the read hooks for printers, templates and maps on top of createQuery. The hooks that
 * spread CACHE_OPTIONS keep their data for five minutes and take an optional branch for the key,
 * while the settings hooks rely on ofBranch. Most reads return a full HttpResult; the two template
 * hooks at the end get plain data from the service and wrap it with succeeded.
 */
import { FIVE_MINUTES } from '@/core/query/queryClient';
import { createQuery, succeeded } from '../createQuery';
import { queryKeys } from '../queryKeys';
import { readMapsOfPrinter, readPrinterMaps } from './printerMapService';
import { readPrinters } from './printerService';
import { printerTemplateService, readTemplates } from './printerTemplateService';
import type { Printer, PrinterMap } from './printerTypes';

/** The branch argument only selects the cache entry; the request uses the current branch. */
const CACHE_OPTIONS = { staleTime: FIVE_MINUTES, fallback: [] };

export const usePrintersQuery = createQuery({
  key: queryKeys.printers,
  read: (_branchId?: string) => readPrinters(),
  // Fills absent fields so that consumers get strings and a number. A port of 0 stands for "not
  // set", and isActive stays undefined when absent, which counts as active.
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
  // Damaged templates stay in this list with an undefined object, whereas
  // printerTemplateService.getAll drops them.
  read: (_branchId?: string) => readTemplates(),
  ...CACHE_OPTIONS,
});

export const usePrinterMapsQuery = createQuery({
  key: queryKeys.printerMaps,
  read: (_branchId?: string) => readPrinterMaps(),
  // The scope fields pass through unchanged, so an absent one is still undefined here;
  // convertToPrinterMaps is what turns it into null.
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

export const usePrinterMapsSettingsQuery = createQuery({
  key: queryKeys.printerMapsSettings,
  ofBranch: true,
  read: () => readPrinterMaps(),
  fallback: [],
});

export const usePrinterMapDetailQuery = createQuery({
  key: queryKeys.printerMapDetail,
  ofBranch: true,
  read: (printerId = '') => readMapsOfPrinter(printerId),
  when: Boolean,
  fallback: [],
});

export const usePrinterTemplatesSettingsQuery = createQuery({
  key: queryKeys.printerTemplatesSettings,
  ofBranch: true,
  read: () => readTemplates(),
  fallback: [],
});

/**
 * Needs both a template id and the flag: ('t1') gives true, while ('t1', false) and (undefined,
 * true) give false.
 */
const hasTemplate = (templateId?: string, enabled = true) => enabled && Boolean(templateId);

export const usePrinterTemplateAssignedBranchesQuery = createQuery({
  // The enabled flag stays out of the key, so switching it does not create a second cache entry
  // for the same template.
  key: (templateId?: string, _enabled?: boolean) => queryKeys.printerTemplateBranches(templateId),
  read: async (templateId?: string, _enabled?: boolean) =>
    succeeded(templateId ? await printerTemplateService.getAssignedBranches(templateId) : []),
  when: hasTemplate,
});

export const usePrinterTemplateEditPermissionQuery = createQuery({
  key: (templateId?: string, _enabled?: boolean) => queryKeys.printerTemplateEditPermission(templateId),
  // A null result means that there was no template id or that the response had no data.
  read: async (templateId?: string, _enabled?: boolean) =>
    succeeded(templateId ? await printerTemplateService.getEditPermission(templateId) : null),
  when: hasTemplate,
});
