import { PrintContent, type PrinterTemplateSettings, PrintTrigger } from '@/data/printers/templateTypes';
import type { Ticket, TicketItem } from '@/data/tickets/ticketTypes';

export interface PrintItemSets {
  allItems: TicketItem[];
  newItems: TicketItem[];
  /** Sent lines that were returned, or whose return was undone, since the last send. */
  voidedOrGiftedItems: TicketItem[];
}

export const preparePrintItems = (items: TicketItem[]): PrintItemSets => ({
  allItems: [...items],
  newItems: items.filter(({ isNew }) => isNew),
  voidedOrGiftedItems: items.filter(isChangedItem),
});

/** For an order that a delivery platform has sent: no till has marked its lines as new. */
export const withAllNew = (ticket: Ticket): Ticket => ({
  ...ticket,
  products: ticket.products.map((line) => ({
    ...line,
    isNew: !line.isCanceled && !line.isReturned,
    isStateStatus: line.isReturned,
  })),
});

export function getPrintItems(
  items: TicketItem[],
  printContent: number = PrintContent.AllProducts,
  printReturnedProduct = false,
): TicketItem[] {
  if (printContent === PrintContent.AllProducts) return [...items];
  const { newItems, voidedOrGiftedItems } = preparePrintItems(items);
  return printReturnedProduct ? [...newItems, ...voidedOrGiftedItems] : newItems;
}

/** Whether an automatic template prints now. */
export function autoPrintControl(
  settings: PrinterTemplateSettings | undefined,
  newItemsCount: number,
  isPaid: boolean | undefined,
  voidedOrGiftedCount: number,
  isOnlineOrder = false,
): boolean {
  if (isOnlineOrder) return Boolean(settings?.printOnlineTicket);
  const trigger = settings?.printTrigger;
  return (
    (trigger === PrintTrigger.NewLineAdded && newItemsCount > 0) ||
    (trigger === PrintTrigger.TicketPaid && Boolean(isPaid)) ||
    voidedOrGiftedCount > 0
  );
}

const isChangedItem = ({ isNew, isReturned, isStateStatus }: TicketItem): boolean =>
  !isNew && (isReturned == null ? isStateStatus === true : isStateStatus !== isReturned);
