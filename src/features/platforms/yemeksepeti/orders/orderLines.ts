/*
 * Builds ticket lines from the platform's order items and holds the number parsing that they
 * share. An item becomes either a full line on a menu product or an unmatched line without one;
 * the latter can later be fed back in as an item to become a full line. Price, quantity and note
 * therefore have to survive that second pass unchanged. The small helpers at the end turn missing
 * or unreadable values into defaults instead of throwing.
 */
import { roundMoney } from '@/core/utils/amounts';
import { EMPTY_GUID, newGuid } from '@/core/utils/text';
import { type TicketItem, type TicketItemProperty, TicketItemState } from '@/data/tickets/ticketTypes';
import type { ProductSummary } from '@/features/platforms/connectorCallbacks';
import type { OrderItem, YemeksepetiTopping } from '../orderTypes';

/** Starts the note of every line that came from the platform. */
export const LINE_NOTE_MARK = 'Yemeksepeti:';
export const SENT_FLAGS = { isSendDb: true, isSend: true, isNew: true } as const;

/**
 * Copied to a line when the item has them set to exactly true; otherwise the line lacks the member
 * instead of holding false.
 */
const STATE_FLAGS = ['isGifted', 'isReturned', 'isWasted', 'isCanceled'] as const;

export type UnmatchedLine = ReturnType<typeof createUnmatchedProduct>;

/** A line on `menuProduct`. Its price includes the toppings, which its properties list. */
export function createProcessedProduct(
  item: OrderItem,
  menuProduct: ProductSummary,
  ticket: { id?: string | number },
  vatTemplateId: string,
  vatRate: number,
): TicketItem {
  // An unmatched line already carries a marked note, which is kept so that the mark is not put in
  // front twice.
  const note = item.note || toLineNote(item.name || 'Yemeksepeti Ürünü');
  const quantity = Number(item.quantity) || 1;
  // With a unit price of 100 and two toppings at 5, the price is 110. An unmatched line arrives
  // with price 110, no unitPrice and no toppings, so it gives 110 + 0 and the toppings are not
  // charged again.
  const price = roundMoney(unitPriceOf(item)) + calculateSelectedToppingsTotal(item.selectedToppings);
  return {
    id: newGuid(),
    ticketId: ticket.id?.toString(),
    productId: menuProduct.id,
    productName: menuProduct.name,
    portionId: menuProduct.portions?.[0]?.id ?? '',
    portionName: note,
    quantity,
    price,
    mainPrice: price,
    changePrice: price,
    remainingQuantity: quantity,
    isSelected: false,
    note,
    properties: toppingList(item.selectedToppings).map(toProperty),
    transactionId: newGuid(),
    orderIndex: item.orderIndex || 1,
    vatTemplateId,
    vatRate,
    isComboMenu: false,
    ...SENT_FLAGS,
    remoteCode: item.remoteCode ?? '',
    ...Object.fromEntries(STATE_FLAGS.filter((flag) => item[flag] === true).map((flag) => [flag, true])),
  };
}

/** A line without a menu product. The toppings count only in its price. */
export const createUnmatchedProduct = (item: OrderItem, index: number, ticketId?: string) => ({
  id: item.id || newGuid(),
  ticketId: ticketId || item.ticketId,
  productId: null,
  productName: item.name || `Eşleşmeyen Ürün ${index + 1}`,
  portionId: null,
  portionName: item.name ?? '',
  price: priceWithToppings(item),
  ...toLineBasics(item),
});

/** The members that unmatched lines and the lines of the detail view share. */
export function toLineBasics(item: OrderItem) {
  // Quantity and remaining quantity start equal, as nothing of the line is settled yet.
  const quantity = toWholeQuantity(item.quantity);
  return {
    quantity,
    remainingQuantity: quantity,
    remoteCode: item.remoteCode ?? '',
    orderIndex: Number(item.orderIndex) || 0,
    state: item.state || TicketItemState.None,
    isPaid: item.isPaid ?? false,
    note: toLineNote(item.name),
    waiterName: item.waiterName || 'Yemeksepeti',
    orderNumber: item.orderNumber ?? '',
    isComboMenu: false,
    properties: [] as TicketItemProperty[],
    ...SENT_FLAGS,
  };
}

/**
 * A topping without a usable quantity counts once, and one without a readable price adds 0.
 */
export const calculateSelectedToppingsTotal = (toppings: YemeksepetiTopping[] | null | undefined): number =>
  toppingList(toppings).reduce(
    (sum, { price, quantity }) => sum + toPrice(price) * (Number(quantity) || 1),
    0,
  );

/**
 * Reads unitPrice alone, so it is meant for items as the platform sends them, not for lines whose
 * price already includes toppings.
 */
export const priceWithToppings = (item: OrderItem): number =>
  toPrice(item.unitPrice) + calculateSelectedToppingsTotal(item.selectedToppings);

/**
 * A unitPrice of 0 is kept; price steps in when unitPrice is null or undefined.
 */
export const unitPriceOf = (item: OrderItem): number => toPrice(item.unitPrice ?? item.price);

/**
 * Reads the leading number: "12.50 TL" gives 12.5, while null or plain words give 0.
 */
export const toPrice = (value: unknown): number => Number.parseFloat(String(value)) || 0;

/**
 * Cuts off fractions, so "2.7" gives 2. Zero and unreadable text give 1.
 */
export const toWholeQuantity = (value: unknown): number => Number.parseInt(String(value), 10) || 1;

/**
 * The text after the mark and its space must stay the plain product name, because
 * getSelectedToppings strips the prefix and compares the rest with the names in the order.
 */
export const toLineNote = (name: string | undefined): string => `${LINE_NOTE_MARK} ${name ?? ''}`;

const toppingList = (toppings: YemeksepetiTopping[] | null | undefined) =>
  Array.isArray(toppings) ? toppings : [];

const toProperty = ({ name, price, quantity }: YemeksepetiTopping): TicketItemProperty => ({
  // The cloud expects null here, which the type of a menu property's id does not allow.
  id: null as never,
  propertyName: name,
  price: toPrice(price),
  quantity: Number(quantity) || 1,
  propertyGroupId: EMPTY_GUID,
  propertyId: EMPTY_GUID,
  selected: false,
  isExtraProperty: true,
  includeProductPrice: true,
});
