/*
 * Turns the products of a Getir order into ticket lines. Each product is looked up among the
 * branch's menu portions: a match gives a line on that portion with the options as properties, and
 * otherwise the line goes on the default product with the Getir name and options written as text.
 * Both kinds take quantity and unit price from the same helpers, so quantity times price gives
 * back the total with options. Nothing is stored here; the lines are returned to the caller.
 */
import { EMPTY_GUID, newGuid } from '@/core/utils/text';
import type { IntegrationMatch } from '@/data/integrations/integrationMatches';
import type { BranchMenuProduct } from '@/data/integrations/integrationTypes';
import type { TicketItem } from '@/data/tickets/ticketTypes';
import type { ProductSummary, VatTemplateSummary } from '@/features/platforms/connectorCallbacks';
import {
  FALLBACK_VAT_RATE,
  FALLBACK_VAT_TEMPLATE_ID,
  vatRateFromName,
} from '@/features/platforms/tickets/vatRate';
import { findMatchingProduct } from '../getirMenuMatchService';
import { optionsOf } from '../getirPackageFormat';
import type { GetirOrder, GetirOrderProduct } from '../getirTypes';

export type MatchTargets = readonly Partial<BranchMenuProduct>[];

/**
 * Flags spread into every line built here, so that the three builders cannot drift apart.
 */
const SENT = { isSendDb: true, isSend: true, isNew: true };

/**
 * Uses the same lookup as processGetirProductsWithDefault, so with equal targets and matches it
 * returns exactly the products that would land on the default product.
 */
export const findUnmatchedProducts = (
  products: readonly GetirOrderProduct[],
  targets: MatchTargets,
  matches: readonly IntegrationMatch[],
): GetirOrderProduct[] => products.filter(({ id }) => !findMatchingProduct(String(id), targets, matches));

/** One line per product: on its matched portion, else on the default product. */
export const processGetirProductsWithDefault = (
  products: readonly GetirOrderProduct[],
  defaultProduct: ProductSummary,
  order: GetirOrder,
  targets: MatchTargets,
  vatTemplates: readonly VatTemplateSummary[],
  matches: readonly IntegrationMatch[],
): TicketItem[] =>
  products.map((product, index) => {
    // Getir ids may be numbers, while the lookup takes text.
    const target = findMatchingProduct(String(product.id), targets, matches);
    return target
      ? toMatchedLine(product, target, order, index + 1)
      : createProcessedGetirProduct(product, defaultProduct, order, vatTemplates);
  });

/**
 * Builds the line for a product without a match. The default product gives the ids and VAT, while
 * the portion name carries the Getir title so that staff can see what was ordered. `properties`
 * stays empty, so the options are written into the note.
 */
export function createProcessedGetirProduct(
  product: GetirOrderProduct,
  defaultProduct: ProductSummary,
  order: GetirOrder,
  vatTemplates: readonly VatTemplateSummary[],
): TicketItem {
  const price = unitPriceOf(product);
  return {
    id: defaultProduct.id || newGuid(),
    ticketId: order.id,
    productId: defaultProduct.id,
    productName: defaultProduct.name,
    portionId: defaultProduct.portions?.[0]?.id ?? '',
    portionName: titleOf(product),
    quantity: quantityOf(product),
    price,
    mainPrice: price,
    changePrice: price,
    remainingQuantity: quantityOf(product),
    isSelected: false,
    isPaid: false,
    note: toOptionNote(product),
    properties: [],
    // A numeric id is sent as a number.
    transactionId: (product.id || newGuid()) as string,
    orderIndex: 1,
    ...vatOf(defaultProduct, vatTemplates),
    isComboMenu: false,
    ...SENT,
    waiterName: 'Getir',
    orderNumber: order.confirmationId ?? '',
  };
}

/** A shorter line for callers that have only the order number. */
export const createUnmatchedGetirProduct = (
  product: GetirOrderProduct,
  orderNumber: string,
  defaultProduct?: ProductSummary | null,
) => ({
  id: defaultProduct?.id || newGuid(),
  productId: defaultProduct?.id || null,
  productName: defaultProduct?.name || 'Eşleşmeyen Getir Ürünü',
  portionId: defaultProduct?.portions?.[0]?.id ?? null,
  portionName: titleOf(product),
  quantity: quantityOf(product),
  price: product.totalPriceWithOption / product.count,
  orderIndex: 1,
  state: 'None' as const,
  remainingQuantity: quantityOf(product),
  isPaid: false,
  note: toOptionNote(product),
  waiterName: 'Getir',
  orderNumber,
  isComboMenu: false,
  properties: [],
  ...SENT,
});

/**
 * Builds the line on the menu's own names and VAT. The note is the product's own note, since the
 * options are kept as properties. A VAT rate of 0 is kept, because `??` replaces just null and
 * undefined.
 */
const toMatchedLine = (
  product: GetirOrderProduct,
  target: MatchTargets[number],
  order: GetirOrder,
  orderIndex: number,
): TicketItem => ({
  id: target.productId || newGuid(),
  productId: target.productId ?? '',
  productName: target.name ?? '',
  portionId: target.portionId,
  portionName: target.portionName ?? '',
  quantity: quantityOf(product),
  price: unitPriceOf(product),
  orderIndex,
  state: 'None',
  remainingQuantity: quantityOf(product),
  isPaid: false,
  note: product.note ?? '',
  waiterName: 'Getir',
  orderNumber: order.confirmationId,
  vatTemplateId: target.vatTemplateId || FALLBACK_VAT_TEMPLATE_ID,
  vatRate: target.vatRate ?? FALLBACK_VAT_RATE,
  isComboMenu: false,
  // The line's price already holds the options.
  properties: optionsOf(product).map((option) => ({ ...option, quantity: 1, includeProductPrice: true })),
  ...SENT,
});

/**
 * A missing or zero count becomes 1, which also keeps unitPriceOf from dividing by zero.
 */
const quantityOf = ({ count }: GetirOrderProduct) => count || 1;

/**
 * The total covers all pieces with their options, so it is shared out: a total of 90 for 3 pieces
 * gives 30 each.
 */
const unitPriceOf = (product: GetirOrderProduct) =>
  (product.totalPriceWithOption ?? product.price ?? 0) / quantityOf(product);

const titleOf = ({ name }: GetirOrderProduct) => `Getir: ${name?.tr ?? ''}`;

/**
 * Writes the title, then a second line with the options if there are any. An option "Sos: Acı" at
 * 5 appears as "Sos: Acı (5 TL)", and at 0 as the name alone.
 */
function toOptionNote(product: GetirOrderProduct): string {
  const options = optionsOf(product).map(({ name, price }) => (price > 0 ? `${name} (${price} TL)` : name));
  return titleOf(product) + (options.length ? `\nÖzellikler: ${options.join(', ')}` : '');
}

/**
 * The first VAT template stands in when the default product carries EMPTY_GUID, and its rate is
 * read from the template's name. With no templates, EMPTY_GUID itself is kept as the id if it is
 * non-blank, beside the product's own rate or the fallback rate.
 */
function vatOf({ vatTemplateId, vatRate }: ProductSummary, [template]: readonly VatTemplateSummary[]) {
  return vatTemplateId === EMPTY_GUID && template
    ? { vatTemplateId: template.id, vatRate: vatRateFromName(template.name) }
    : { vatTemplateId: vatTemplateId || FALLBACK_VAT_TEMPLATE_ID, vatRate: vatRate ?? FALLBACK_VAT_RATE };
}
