/*
 * Collects what the redirection page shows. The printer id in the settings store steers the query
 * for the maps; these are narrowed to that printer and built into a tree with names from the other
 * queries. Choosing a printer only writes the id to the store, and the rest follows from it.
 */
import { useEffect, useMemo } from 'react';
import {
  useBranchCategoriesSettingsQuery,
  useBranchMenuProductsSettingsQuery,
} from '@/data/catalogue/catalogueQueries';
import { useDepartmentSettingsDepartmentsQuery } from '@/data/departments/departmentQueries';
import {
  usePrinterMapDetailQuery,
  usePrintersSettingsQuery,
  usePrinterTemplatesSettingsQuery,
} from '@/data/printers/printerQueries';
import { useSettingsUI1Store } from '../store/ui1/settingsUI1Store';
import { buildRedirectionTree } from './redirectionTree';

/** The printers, the chosen one (the first, until the user picks another) and its redirection tree. */
export function useRedirections() {
  const printerId = useSettingsUI1Store((store) => store.su1PrinterRedirection.selectedFilterPrinterId);
  const choosePrinter = useSettingsUI1Store((store) => store.setPrtRedirSettFilterPrinterId);
  // The order must match the destructuring below. As a constant tuple, each entry keeps the type
  // of its own data, and the same list serves the loading check at the end.
  const queries = [
    usePrintersSettingsQuery(),
    usePrinterTemplatesSettingsQuery(),
    useDepartmentSettingsDepartmentsQuery(),
    useBranchCategoriesSettingsQuery('All'),
    useBranchMenuProductsSettingsQuery(),
    usePrinterMapDetailQuery(printerId ?? undefined),
  ] as const;
  const [
    { data: printers },
    { data: templates },
    { data: departments },
    { data: categories },
    { data: products },
    { data: maps },
  ] = queries;

  const firstId = printers?.[0]?.id;
  // Waits for the first printer's id and acts only while none is chosen, so it does not override
  // the user. Clearing the choice brings the first printer back.
  useEffect(() => {
    if (!printerId && firstId) choosePrinter(firstId);
  }, [printerId, firstId, choosePrinter]);

  const printer = printers?.find(({ id }) => id === printerId);
  // The tree keeps its identity until one of its sources changes, which lets the memoised cards
  // skip renders.
  const tree = useMemo(() => {
    // While no printer matches the stored id, the maps pass unfiltered and appear under their own
    // printers.
    const shown = (maps ?? []).filter((map) => !printer || map.printerId === printer.id);
    return buildRedirectionTree(shown, { printers, templates, departments, categories, products });
  }, [maps, printer, printers, templates, departments, categories, products]);

  return {
    printers: printers ?? [],
    printer,
    choosePrinter,
    tree,
    isLoading: queries.some((query) => query.isLoading),
  };
}
