import {
  isForKitchen,
  type PrinterTemplate,
  type PrinterTemplateSettings,
  PrintTrigger,
} from '@/data/printers/templateTypes';
import { isOpenWithoutDebt } from '@/data/tickets/ticketTotals';
import type { Ticket } from '@/data/tickets/ticketTypes';
import { printedAt, unitsToCook } from '@/data/tickets/writes/storedLines';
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

export function toAutoPrintConditions(ticket: Ticket): AutoPrintConditions {
  const { id, isPaid = false, orderStatus, products } = ticket;
  const { newItems, voidedOrGiftedItems } = preparePrintItems(products);
  const isOnlineOrder = isPlatformOrder(ticket);
  // The kitchen has no slip of a new order that has not been printed.
  const isUnseen = isOnlineOrder && orderStatus === 'New' && !products.some((line) => printedAt(id, line));
  const newItemsCount = isUnseen ? products.length : newItems.length;
  return { newItemsCount, isPaid, voidedOrGiftedCount: voidedOrGiftedItems.length, isOnlineOrder };
}

/**
 * Whether a slip that prints on payment is due. A bill on the house has no payment, so its kitchen slips print when it is
 * closed. What is added to a bill that was called back prints at once, because its earlier slips may be from another till.
 */
export function isPaidFor(template: PrinterTemplate, ticket: Ticket, templates: PrinterTemplate[]): boolean {
  if (ticket.isPaid || (ticket.returnTicket && isForKitchen(template))) return true;
  const { id, isListed, payments, products } = ticket;
  const isOnHouse = isListed === false && !payments?.length && isOpenWithoutDebt(ticket);
  // A slip with prices is a receipt, unless the kitchen has no other.
  const isReceipt =
    !isForKitchen(template) && template.object?.middleSection?.details?.price && templates.some(isForKitchen);
  return isOnHouse && !isReceipt && products.some((line) => unitsToCook(id, line));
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
  const [isExplained, reason] = explain(settings, conditions);
  // The payment of a delivery platform's order must not bring its order slip again.
  if (settings?.printTrigger === PrintTrigger.NewLineAdded) return { shouldPrint: isExplained, reason };
  const shouldPrint = autoPrintControl(settings, newItemsCount, isPaid, voidedOrGiftedCount, isOnlineOrder);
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
