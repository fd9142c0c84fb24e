/*
 * Puts one ticket through several templates, with one printTicket call for each template that
 * applies, and folds the outcomes into a single result. printConfiguration prints a given template
 * directly, or else drops the manual templates and hands the rest to otoPrint, which checks each
 * trigger against the ticket's lines and paid state. Each call is awaited before the next template
 * starts.
 */
import { PrintTrigger } from '@/data/printers/templateTypes';
import { type PrintResult, type PrintTicketRequest, printTicket } from '../printTicket';
import { autoPrintControl, preparePrintItems } from '../routing/printItems';

type Template = PrintTicketRequest['template'];
type SharedFields = Omit<PrintTicketRequest, 'template'>;

interface PrintRunResult {
  success: boolean;
  message: string;
  printedTemplateCount: number;
  results: PrintResult[];
}

/** Prints every automatic template whose trigger matches the ticket. */
export async function otoPrint({
  otoTemplates,
  ...request
}: SharedFields & { otoTemplates?: Template[] }): Promise<PrintRunResult> {
  if (!otoTemplates?.length) {
    return { success: true, message: 'Otomatik yazdırma şablonu yok', printedTemplateCount: 0, results: [] };
  }
  const { products, isPaid } = request.ticket;
  const { newItems, voidedOrGiftedItems } = preparePrintItems(products ?? []);
  const results: PrintResult[] = [];
  for (const template of otoTemplates) {
    const settings = template.object?.templateSettings;
    if (autoPrintControl(settings, newItems.length, isPaid, voidedOrGiftedItems.length)) {
      results.push(await printTicket({ ...request, template }));
    }
  }
  // Counts templates, not slips: a printedCount of 3 adds 1, and a printedCount of 0 adds nothing.
  const printedTemplateCount = results.filter((result) => result.printedCount).length;
  // No matching trigger is a success, as nothing had to print. If two templates ran and one
  // printed, that is a success too.
  return {
    success: printedTemplateCount > 0 || !results.length,
    message: `${printedTemplateCount} template yazdırıldı`,
    printedTemplateCount,
    results,
  };
}

/** Prints the given template, or without one the automatic templates among `templates`. */
export async function printConfiguration({
  template,
  templates = [],
  ...request
}: SharedFields & { template?: Template; templates?: Template[] }): Promise<PrintResult> {
  // Only an explicit false demands printers and templates here; undefined goes on.
  if (request.useBrowserPrint === false) {
    if (!request.printers.length) return { success: false, error: 'Yazıcı verisi yok' };
    if (!templates.length) return { success: false, error: 'Template verisi yok' };
  }
  if (template) {
    const { success, message, error, templateSettings } = await printTicket({ ...request, template });
    return { success, message, error, templateSettings };
  }
  // A template without settings has no trigger, so it is not Manual and stays in.
  const otoTemplates = templates.filter(
    ({ object }) => object?.templateSettings?.printTrigger !== PrintTrigger.Manual,
  );
  if (!otoTemplates.length) return { success: true, message: 'Otomatik yazdırma şablonu bulunamadı' };
  const { success, message, results } = await otoPrint({ ...request, otoTemplates });
  // The settings are those of the first template that succeeded, or undefined if none did.
  return { success, message, templateSettings: results.find((result) => result.success)?.templateSettings };
}
