import { onBranchChanged, onSessionEnded } from '@/core/session/sessionEvents';
import { createZopStore, type StoreSet } from '@/core/store/createZopStore';
import { fieldReset, fieldSetters } from '@/core/store/fieldSetters';
import { onPrintersChanged } from '@/data/printers/printerEvents';
import type { Printer, PrinterMap } from '@/data/printers/printerTypes';
import { isManualTemplate, type PrinterTemplate } from '@/data/printers/templateTypes';

interface PrinterFields {
  prtPrinters: Printer[];
  prtTemplates: PrinterTemplate[];
  /** The templates split by trigger: manual, and all others. */
  prtManuelTemplates: PrinterTemplate[];
  prtOtoTemplates: PrinterTemplate[];
  prtPrinterMaps: PrinterMap[];
  prtIsLoaded: boolean;
}

interface PrinterData {
  printers: Printer[];
  templates: PrinterTemplate[];
  printerMaps: PrinterMap[];
}

const EMPTY: PrinterFields = {
  prtPrinters: [],
  prtTemplates: [],
  prtManuelTemplates: [],
  prtOtoTemplates: [],
  prtPrinterMaps: [],
  prtIsLoaded: false,
};

const byTrigger = (templates: PrinterTemplate[]) => ({
  prtTemplates: templates,
  prtManuelTemplates: templates.filter(isManualTemplate),
  prtOtoTemplates: templates.filter((template) => !isManualTemplate(template)),
});

const actions = (set: StoreSet<PrinterFields>) => ({
  ...fieldSetters(set, 'prt', {
    prtSetPrinters: 'prtPrinters',
    prtSetPrinterMaps: 'prtPrinterMaps',
    prtSetIsLoaded: 'prtIsLoaded',
  }),
  prtSetTemplates: (templates: PrinterTemplate[]) => set(byTrigger(templates), false, 'prt/setTemplates'),
  /** A list that is absent, after a failed read, stays as it is: without it the kitchen would get no slips. */
  prtSetPrinterData: ({ printers, templates, printerMaps }: Partial<PrinterData>) =>
    set(
      {
        ...(printers && { prtPrinters: printers }),
        ...(templates && byTrigger(templates)),
        ...(printerMaps && { prtPrinterMaps: printerMaps }),
        prtIsLoaded: true,
      },
      false,
      'prt/setPrinterData',
    ),
  prtClearPrinterData: fieldReset(set, 'prt/clearPrinterData', EMPTY),
});

/** The branch's printers, templates and redirections, copied from the queries for synchronous reads. */
export const usePrinterStore = createZopStore<PrinterFields & ReturnType<typeof actions>, PrinterFields>(
  'Printer',
  (set) => ({ ...EMPTY, ...actions(set) }),
  { excludedFields: Object.keys(EMPTY) },
);

const clear = () => usePrinterStore.getState().prtClearPrinterData();
onSessionEnded(clear);
onBranchChanged(clear);
// The next print then reads them again, also if no screen with the queries is opened before it.
onPrintersChanged(clear);
