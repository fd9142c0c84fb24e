/*
 * Builds the detail view's ticket from a package row or a plugin order, and completes a ticket
 * with lines that found no place in the menu. For each product a linked portion supplies the
 * line's menu fields; without one, the line goes on the default product and is also kept on the
 * connector as a waiting line. `processYemeksepetiTicket` later fetches the waiting lines by
 * ticket id, so the ticket must carry the same id as the record that was shown.
 */
import { roundMoney } from '@/core/utils/amounts';
import { newGuid } from '@/core/utils/text';
import type { Ticket, TicketItem } from '@/data/tickets/ticketTypes';
import type { ProductSummary } from '@/features/platforms/connectorCallbacks';
import { type Connector, reportFailure } from '../connectorContext';
import { findLinkedPortion } from '../matching/linkedPortion';
import type { OrderItem } from '../orderTypes';
import { TicketStatus } from '../yemeksepetiStates';
import { branchVatOr, ensureDefaultYemeksepetiProduct } from './defaultProduct';
import { SENT_FLAGS, toLineBasics, toPrice, toWholeQuantity, unitPriceOf } from './orderLines';
import { toOrderInfo } from './orderText';
import { todayInUtc } from './orderTicket';
import { setWaitingLines, waitingLinesOf } from './waitingLines';

/** A package-list row or a plugin order. */
export interface OrderRecord
  extends Partial<
    Omit<
      Ticket,
      'id' | 'products' | 'tableName' | 'payments' | 'discounts' | 'tags' | 'courier' | 'entitySyncInfo'
    >
  > {
  id?: string | number;
  branchId?: string | number;
  lastPaymentDate?: string | null;
  orderInfo?: unknown;
  products?: OrderItem[];
}

/** The ticket that the detail view shows for an order. */
export async function prepareYemeksepetiOrderDetails(connector: Connector, record: OrderRecord) {
  // A failed reload is reported and the work goes on, matching against the menu that the connector
  // already holds.
  try {
    await connector.callbacks.getAllSalesCategories?.(connector.yemeksepetiSettings?.departmentId);
  } catch (error) {
    reportFailure(connector, 'prepareYemeksepetiOrderDetails:getAllSalesCategories', error);
  }

  // Turned into text because the lines carry it as `ticketId`. A record without an id gets a new
  // one, so its lines still share one ticket.
  const id = record.id?.toString() || newGuid();
  const products: TicketItem[] = [];
  // Products in `orderInfo` win over the record's own lines, even as an empty list. The loop
  // awaits each line in turn, which keeps the order's sequence.
  for (const item of toOrderInfo(record.orderInfo).products ?? record.products ?? []) {
    // In the line built below, later spreads win: the portion's fields replace the basics, and the
    // order's unit price replaces any price among the portion's fields.
    const linked = findLinkedPortion(connector, item.remoteCode);
    products.push(
      linked
        ? { ...toDetailLine(item, id), ...linked.lineFields, price: unitPriceOf(item) }
        : await processUnmatchedProductForDetails(connector, item, id),
    );
  }

  return {
    id,
    branchId: record.branchId ?? '',
    departmentId: record.departmentId || connector.yemeksepetiSettings?.departmentId || '',
    orderStatus: record.orderStatus || TicketStatus.New,
    tableName: '',
    tableId: '',
    customerName: record.customerName ?? '',
    phoneNumber: record.phoneNumber ?? '',
    address: record.address ?? '',
    ticketNumber: record.ticketNumber ?? '',
    dailyTicketNumber: record.dailyTicketNumber || record.ticketNumber || '',
    businessDate: record.businessDate || connector.config?.businessDate || '',
    lastOrderDate: record.lastOrderDate || new Date().toISOString(),
    lastPaymentDate: record.lastPaymentDate ?? null,
    platformName: record.platformName || 'Yemeksepeti',
    integrationCompanyType: record.integrationCompanyType || 'Yemeksepeti',
    integrationOrderId: record.integrationOrderId ?? '',
    products,
    paymenProducts: [],
    tempProducts: [],
    departmentType: 'Package',
    totalAmount: toPrice(record.totalAmount),
    remainingAmount: toPrice(record.remainingAmount),
    isPaid: record.isPaid ?? false,
    isReturned: false,
    note: record.note ?? '',
    payments: [],
    cancelPayments: [],
    discounts: [],
    ticketOrders: [],
    tags: [],
    tempTags: [],
    isLocked: false,
    serviceFreeAmount: 0,
    processTime: 0,
  };
}

/** A line on the default product, which is also kept as the waiting line. Its price leaves the toppings out. */
export async function processUnmatchedProductForDetails(
  connector: Connector,
  item: OrderItem,
  ticketId: string,
): Promise<TicketItem> {
  const product = await ensureDefaultYemeksepetiProduct(connector);
  // The product's VAT counts only if it has both a template and a rate; `!= null` lets a rate of 0
  // through. Otherwise both values come from the branch.
  const { vatTemplateId, vatRate } =
    product.vatTemplateId && product.vatRate != null ? product : branchVatOr(connector);
  // The ordered name survives as `portionName`: "Baklava" at '90' becomes a line on the default
  // product with portion "Baklava" and price 90.
  const line = {
    ...toDetailLine(item, ticketId),
    productId: product.id,
    productName: product.name,
    portionId: product.portions?.[0]?.id ?? '',
    portionName: item.name,
    price: roundMoney(unitPriceOf(item)),
    vatTemplateId,
    vatRate,
  };
  setWaitingLines(connector, line);
  return line;
}

/** Adds the waiting lines to the ticket and marks all its lines as sent. False on failure. */
export async function processYemeksepetiTicket(connector: Connector, ticket: Ticket): Promise<boolean> {
  try {
    const product = await ensureDefaultYemeksepetiProduct(connector);
    // Lines are gathered in a copy and assigned after the loop, so a failure before that leaves
    // the ticket's lines untouched.
    const lines = [...(ticket.products ?? [])];
    for (const waiting of waitingLinesOf(connector, ticket.id)) {
      // Kept on the waiting line, so that a second call recognises it.
      waiting.id ||= newGuid();
      // Compared as text, so 5 and '5' are the same line. A line already on the ticket is kept and
      // not replaced by the waiting one.
      if (!lines.some(({ id }) => String(id) === String(waiting.id))) lines.push(onProduct(waiting, product));
    }
    // Makes new line objects; a reference to an earlier line no longer points into the ticket.
    ticket.products = lines.map((line) => ({ ...line, isSend: true, isSendDb: true }));
    ticket.businessDate = connector.config?.businessDate || todayInUtc();
    return true;
  } catch (error) {
    reportFailure(connector, 'processYemeksepetiTicket', error);
    return false;
  }
}

/**
 * `toLineBasics` is spread last, so a field it returns wins over the `id` and `ticketId` given
 * here.
 */
const toDetailLine = (item: OrderItem, ticketId: string) => ({
  id: item.id?.toString() || newGuid(),
  ticketId,
  ...toLineBasics(item),
});

/**
 * Spreads the item first so that the product's identity, VAT and sent flags win. The portion name
 * "Baklava" thus becomes the product's "Normal", and the ordered name remains in the note. A
 * remaining quantity that is missing or 0 falls back to the full quantity.
 */
function onProduct(
  item: OrderItem,
  { id, name, portions, vatTemplateId, vatRate }: ProductSummary,
): TicketItem {
  // Spreading undefined adds nothing, so a product without portions leaves the item's own portion
  // fields in place.
  const portion = portions?.[0];
  return {
    ...item,
    productId: id,
    productName: name,
    ...(portion && { portionId: portion.id, portionName: portion.name }),
    vatTemplateId,
    vatRate,
    isComboMenu: false,
    ...SENT_FLAGS,
    price: toPrice(item.price),
    quantity: toWholeQuantity(item.quantity),
    remainingQuantity: toWholeQuantity(item.remainingQuantity || item.quantity),
  };
}
