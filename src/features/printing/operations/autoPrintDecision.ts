import {
  isOrderTemplate,
  type PrinterTemplate,
  type PrinterTemplateSettings,
  PrintTrigger,
} from '@/data/printers/templateTypes';
import { isOpenWithoutDebt } from '@/data/tickets/ticketTotals';
import type { Ticket } from '@/data/tickets/ticketTypes';
import { unitsToCook } from '@/data/tickets/writes/storedLines';
import { traceWarning } from '../diagnostics';
import { autoPrintControl, preparePrintItems } from '../routing/printItems';

export interface AutoPrintConditions {
  newItemsCount: number;
  isPaid: boolean;
  voidedOrGiftedCount: number;
  isOnlineOrder: boolean;
}

const PLATFORM_NAMES = ['Yemeksepeti', 'TrendyolYemek', 'GetirYemek'];

export const isPlatformOrder = ({ platformName }: Ticket): boolean =>
  PLATFORM_NAMES.some((name) => name === platformName);

export function toAutoPrintConditions(ticket: Ticket, templates: PrinterTemplate[]): AutoPrintConditions {
  const { id: ticketId, payments, products } = ticket;
  const { newItems, voidedOrGiftedItems } = preparePrintItems(products);
  const isServed = products.some((line) => unitsToCook(ticketId, line));
  // A kitchen without slips for new lines gets them on payment. A bill on the house has no payment, so its close counts as one.
  const isOnHouse =
    isServed &&
    ticket.isListed === false &&
    !payments?.length &&
    isOpenWithoutDebt(ticket) &&
    !templates.some(isOrderTemplate);
  return {
    newItemsCount: newItems.length,
    isPaid: ticket.isPaid || isOnHouse,
    voidedOrGiftedCount: voidedOrGiftedItems.length,
    isOnlineOrder: isPlatformOrder(ticket),
  };
}

/** Whether a template prints, with the reason for the print audit. */
export function decideAutoPrint(
  settings: PrinterTemplateSettings | undefined,
  conditions: AutoPrintConditions,
) {
  const { newItemsCount, isPaid, voidedOrGiftedCount, isOnlineOrder } = conditions;
  if (settings?.printTrigger === PrintTrigger.TicketPaid && !isPaid && !isOnlineOrder) {
    // A return makes every other template print, but an open ticket must not get its payment receipt.
    return { shouldPrint: false, reason: 'printTrigger=3 but ticket is not paid' };
  }
  const shouldPrint = autoPrintControl(settings, newItemsCount, isPaid, voidedOrGiftedCount, isOnlineOrder);
  const [isExplained, reason] = explain(settings, conditions);
  if (shouldPrint !== isExplained) {
    traceWarning('[PrintOps] auto print parity mismatch (explain vs control)', { reason, ...conditions });
  }
  return { shouldPrint, reason };
}

function explain(
  settings: PrinterTemplateSettings | undefined,
  { newItemsCount, isPaid, voidedOrGiftedCount, isOnlineOrder }: AutoPrintConditions,
): [prints: boolean, reason: string] {
  if (isOnlineOrder && !settings?.printOnlineTicket)
    return [false, 'printOnlineTicket=false and order is online'];
  if (voidedOrGiftedCount) return [true, `voidedOrGiftedCount>0 (${voidedOrGiftedCount})`];
  const trigger = settings?.printTrigger ?? PrintTrigger.Manual;
  if (trigger === PrintTrigger.NewLineAdded) {
    return newItemsCount
      ? [true, `printTrigger=2 and newItemsCount>0 (${newItemsCount})`]
      : [false, 'printTrigger=2 but newItemsCount=0'];
  }
  if (trigger === PrintTrigger.TicketPaid) {
    return [isPaid, isPaid ? 'printTrigger=3 and ticket is paid' : 'printTrigger=3 but ticket is not paid'];
  }
  return [false, `printTrigger=${trigger} is not auto-print trigger`];
}
