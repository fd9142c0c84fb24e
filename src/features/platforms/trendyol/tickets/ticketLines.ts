/*
 * Builds the ticket lines of a Trendyol order. A matched line is complete at once; an unmatched
 * one starts as a placeholder without product or portion and becomes a full line when it is put on
 * a menu product; a modifier becomes a line of its own. The factories share small helpers for the
 * VAT, order and sending fields and spread them into the result, so a later spread wins over an
 * earlier member of the same name.
 */
import { newGuid } from '@/core/utils/text';
import type { TicketItem } from '@/data/tickets/ticketTypes';
import type { ProductSummary } from '@/features/platforms/connectorCallbacks';
import { FALLBACK_VAT_TEMPLATE_ID } from '@/features/platforms/tickets/vatRate';
import {
  isPaidOnDelivery,
  pieceCountOf,
  type TrendyolModifier,
  type TrendyolOrder,
  type TrendyolOrderLine,
} from '../orders/orderTypes';

/** A line as the cloud receives it: members without a value are null where the device leaves them out. */
export interface TrendyolTicketLine
  extends Omit<TicketItem, 'reasonId' | 'additionalReason' | 'comboMenuProducts'> {
  reasonId?: string | null;
  additionalReason?: string | null;
  comboMenuProducts?: TicketItem['comboMenuProducts'] | null;
}

/** A line that has no menu product yet. */
export interface TrendyolPlaceholder extends Partial<Omit<TicketItem, 'productId' | 'portionId'>> {
  productId?: null;
  portionId?: null;
  name?: string;
}

/**
 * The menu portion that a line is linked to. The VAT members may be missing; `vatOf` then fills
 * them in.
 */
export interface TrendyolPortionMatch {
  productId: string;
  name: string;
  portionId: string;
  portionName: string;
  vatTemplateId?: string;
  vatRate?: number;
}

const DEFAULT_VAT_RATE = 20;
const NO_STATE = { state: 'None', reasonId: null, additionalReason: null, comboMenuProducts: null } as const;

/**
 * The menu supplies the product and portion names, while the price and the note come from the
 * order. `id` and `transactionId` are the same piece id if the line has one, and two different
 * GUIDs if it has none.
 */
export function createTrendyolMatchedProduct(
  line: TrendyolOrderLine,
  match: TrendyolPortionMatch,
  order: TrendyolOrder,
): TrendyolTicketLine {
  return {
    id: firstPieceIdOf(line),
    productId: match.productId,
    productName: match.name,
    portionId: match.portionId,
    portionName: match.portionName,
    price: line.price ?? 0,
    orderIndex: 1,
    note: `Trendyol: ${line.name ?? ''}`,
    transactionId: firstPieceIdOf(line),
    ...vatOf(match),
    ...NO_STATE,
    ...orderFields(order),
    ...sentFields(pieceCountOf(line)),
  };
}

/** `index` is the line's position in the package, from 0. */
export function createTrendyolUnmatchedProduct(line: TrendyolOrderLine, index: number): TrendyolPlaceholder {
  // A nameless line at index 2 is shown as 'Eşleşmeyen Ürün 3'. `isPaid` and `orderNumber` are
  // neutral values here; createTrendyolProcessedProduct later takes them from the order.
  return {
    id: firstPieceIdOf(line),
    productId: null,
    productName: line.name || `Eşleşmeyen Ürün ${index + 1}`,
    portionId: null,
    portionName: line.name ?? '',
    price: line.price ?? 0,
    orderIndex: 1,
    state: 'None',
    isPaid: false,
    note: `Trendyol: ${line.name ?? ''}`,
    orderNumber: '',
    ...sentFields(pieceCountOf(line)),
  };
}

/** Puts a placeholder on a menu product. The portion name and the note keep what the guest ordered. */
export function createTrendyolProcessedProduct(
  placeholder: TrendyolPlaceholder,
  product: ProductSummary,
  order: TrendyolOrder,
  vatTemplateId: string,
  vatRate: number,
): TrendyolTicketLine {
  const label = `Trendyol: ${placeholder.productName || placeholder.name || ''}`;
  const price = placeholder.price ?? 0;
  // The placeholder is not spread, so only the members read in this function survive. `properties`
  // must stay after `sentFields`, which would otherwise reset it to an empty list.
  return {
    id: placeholder.id || newGuid(),
    productId: product.id,
    productName: product.name,
    portionId: firstPortionIdOf(product),
    portionName: label,
    price,
    mainPrice: price,
    changePrice: price,
    orderIndex: placeholder.orderIndex || 1,
    isSelected: false,
    note: label,
    transactionId: placeholder.id || newGuid(),
    vatTemplateId,
    vatRate,
    ...orderFields(order),
    ...sentFields(placeholder.quantity || 1),
    properties: placeholder.properties ?? [],
  };
}

/**
 * An extra is booked on the given product with quantity 1, and its own name survives in the
 * portion name and the note. A modifier id of 5 gives the transactionId '5'; without an id a new
 * GUID is used.
 */
export function createTrendyolModifierProduct(
  modifier: TrendyolModifier,
  product: ProductSummary,
  order: TrendyolOrder,
): TrendyolTicketLine {
  const label = `Trendyol Ek: ${modifier.name ?? ''}`;
  return {
    id: newGuid(),
    remoteOrderId: ticketIdOf(order),
    productId: product.id,
    productName: `${product.name} - Ek Ürün`,
    portionId: firstPortionIdOf(product),
    portionName: label,
    price: modifier.price ?? 0,
    orderIndex: 2,
    note: label,
    transactionId: String(modifier.id ?? '') || newGuid(),
    ...vatOf(product),
    ...NO_STATE,
    ...orderFields(order),
    ...sentFields(1),
  };
}

/**
 * The id of the first piece stands for the whole line. Without one, each call makes a new GUID, so
 * two calls for the same line differ.
 */
const firstPieceIdOf = (line: TrendyolOrderLine) => line.items?.[0]?.lineItemId || newGuid();

const firstPortionIdOf = (product: ProductSummary) => product.portions?.[0]?.id ?? '';

/** Passed on as Trendyol sent it, also when that is a number. */
const ticketIdOf = (order: TrendyolOrder) => order.id as string;

/**
 * The two fallbacks differ: an empty template id is replaced, but a rate of 0 is kept, because
 * `??` replaces only null and undefined.
 */
const vatOf = ({ vatTemplateId, vatRate }: { vatTemplateId?: string; vatRate?: number }) => ({
  vatTemplateId: vatTemplateId || FALLBACK_VAT_TEMPLATE_ID,
  vatRate: vatRate ?? DEFAULT_VAT_RATE,
});

/**
 * An order that is not paid on delivery counts as already paid, with the current time as its
 * payment date. A missing or zero creation date also becomes the current time.
 */
function orderFields(order: TrendyolOrder) {
  const isPaid = !isPaidOnDelivery(order);
  return {
    ticketId: ticketIdOf(order),
    isPaid,
    lastPaymentDate: isPaid ? new Date().toISOString() : null,
    orderNumber: order.orderNumber ?? '',
    createdDate: new Date(order.packageCreationDate || Date.now()).toISOString(),
  };
}

/**
 * A function and not a constant, so that each line gets its own `properties` array. Nothing is
 * used up yet: a quantity of 3 also gives a remaining quantity of 3.
 */
const sentFields = (quantity: number) => ({
  quantity,
  remainingQuantity: quantity,
  waiterName: 'Trendyol',
  isComboMenu: false,
  properties: [],
  isSend: true,
  isSendDb: true,
  isNew: true,
});
