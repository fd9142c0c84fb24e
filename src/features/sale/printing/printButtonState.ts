/*
 * Derives from the stores what the print button can offer for the edited ticket, and whether a
 * printer with a cash drawer exists. The list of offered templates combines the printer data with
 * the ticket, and the disabled state of the button builds on that same list.
 */
import { useShallow } from 'zustand/react/shallow';
import { filterCashDrawerPrinters } from '@/data/printers/printerRows';
import type { PrinterTemplate } from '@/data/printers/templateTypes';
import { findOfferedTemplates } from '@/features/printing/operations/offeredTemplates';
import { usePrinterStore } from '@/features/printing/printerStore';
import { useTicketProductSelectionStore } from '@/features/ticket/ticketProductSelectionStore';
import { useUiStore } from '@/ui/store/uiStore';

/** The templates that can print the ticket being edited. */
export function useOfferedTemplates(): PrinterTemplate[] {
  const printers = usePrinterStore();
  // The empty list is a new array on each call. With useShallow the former array is kept while its
  // templates are the same, which avoids needless renders.
  return useTicketProductSelectionStore(
    useShallow(({ tktCurrentTicket: ticket }) => (ticket ? findOfferedTemplates(printers, ticket) : [])),
  );
}

export function useIsPrintButtonDisabled(): boolean {
  // Reduced to a boolean, so adding a second line does not render the button again.
  const hasProducts = useTicketProductSelectionStore((state) =>
    Boolean(state.tktCurrentTicket?.products.length),
  );
  const isPrinting = useUiStore((ui) => ui.mdlIsPrinting);
  const templates = useOfferedTemplates();
  return !hasProducts || !templates.length || isPrinting;
}

export const useHasCashDrawer = (): boolean =>
  usePrinterStore((printers) => filterCashDrawerPrinters(printers.prtPrinters).length > 0);
