/*
 * Warns when a new category would reach no kitchen printer. It loads templates and printer maps,
 * keeps the maps of kitchen templates and asks the routing rule about a sample line.
 */
import { getAlertService } from '@/core/ports/alertService';
import {
  usePrinterMapsSettingsQuery,
  usePrinterTemplatesSettingsQuery,
} from '@/data/printers/printerQueries';
import { PrintTrigger } from '@/data/printers/templateTypes';
import type { TicketItem } from '@/data/tickets/ticketTypes';
import { shouldPrintItemOnPrinter } from '@/features/printing/routing/printerRouting';

/**
 * Carries only a category id that no map is expected to name, so just the maps open to all
 * categories can take it.
 */
const NEW_LINE = { categoryId: 'new' } as TicketItem;

/** A branch that redirects its kitchen slips by category prints nothing of a new one until that is redirected too. */
export async function warnOfUnprintedCategory(): Promise<void> {
  const [templates, maps] = await Promise.all([
    usePrinterTemplatesSettingsQuery.fetch(),
    usePrinterMapsSettingsQuery.fetch(),
  ]);
  const kitchenIds = templates
    .filter(({ object }) => object?.templateSettings?.printTrigger === PrintTrigger.NewLineAdded)
    .map(({ id }) => id);
  const kitchenMaps = maps.filter(({ printerTemplateId }) => kitchenIds.includes(printerTemplateId));
  // Without any kitchen map there is no redirection by category to complete, so no warning is
  // given.
  if (kitchenMaps.length === 0 || shouldPrintItemOnPrinter(NEW_LINE, kitchenMaps)) return;
  getAlertService().warning(
    'Yeni kategorinin ürünleri henüz hiçbir mutfak yazıcısına gitmiyor. Kategori için bir yazıcı yönlendirmesi ekleyin.',
  );
}
