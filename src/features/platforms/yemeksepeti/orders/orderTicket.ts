/*
 * Turns the products of an order into ticket lines and these into a ticket. First the products
 * without a linked menu portion are found, or taken from the lines that the detail view left
 * waiting. Then each line is built on the default product, and a linked portion overwrites the
 * fields it knows better. The ticket finally sums the lines and stores the whole order as text,
 * from which later steps can read it back. The link lookup by remoteCode decides at each stage
 * which group a product belongs to.
 */
import { roundMoney } from '@/core/utils/amounts';
import { deepClone } from '@/core/utils/objects';
import type { TicketItem } from '@/data/tickets/ticketTypes';
import type { ProductSummary } from '@/features/platforms/connectorCallbacks';
import type { Connector } from '../connectorContext';
import { findLinkedPortion } from '../matching/linkedPortion';
import type { OrderItem, YemeksepetiOrder, YemeksepetiOrderInfo } from '../orderTypes';
import { TicketStatus } from '../yemeksepetiStates';
import { branchVatOr } from './defaultProduct';
import {
  calculateSelectedToppingsTotal,
  createProcessedProduct,
  createUnmatchedProduct,
  type UnmatchedLine,
} from './orderLines';
import { waitingLinesOf } from './waitingLines';

/** In milliseconds, unlike the ticks of other tickets. */
export const getProcessTime = (): number => Date.now();

/**
 * Near midnight this can differ from the local day: at 01:00 in a UTC+3 zone it still gives the
 * day before. The ticket uses it when neither the settings nor ticketOperations supply a date.
 */
export const todayInUtc = (): string => new Date().toISOString().slice(0, 10);

export async function processYemeksepetiProducts(
  connector: Connector,
  info: YemeksepetiOrderInfo,
  order: YemeksepetiOrder,
): Promise<{ unmatchedProducts: OrderItem[]; allYemeksepetiProducts: OrderItem[] }> {
  // The order's own products are used when info has none at all; an empty list in info counts as
  // present.
  const products = info.products ?? order.products ?? [];
  // A copy, so that changes to these lines do not reach the order, which is later stored as text.
  const allYemeksepetiProducts = deepClone(products);
  const waiting = waitingLinesOf(connector, order.id);
  // Waiting lines replace a fresh search when they account for the unlinked products in full.
  if (waiting.length && coversUnmatched(connector, waiting, products)) {
    return { unmatchedProducts: waiting, allYemeksepetiProducts };
  }

  const departmentId = connector.yemeksepetiSettings?.departmentId;
  if (departmentId) await connector.callbacks.getAllSalesCategories?.(departmentId);
  return { unmatchedProducts: await findUnmatchedProducts(connector, products), allYemeksepetiProducts };
}

/**
 * Numbering starts after the filter: if the second and fourth products are unlinked and nameless,
 * they are called 1 and 2.
 */
export const findUnmatchedProducts = async (
  connector: Connector,
  products: OrderItem[],
): Promise<UnmatchedLine[]> =>
  products
    .filter(({ remoteCode }) => !findLinkedPortion(connector, remoteCode))
    .map((product, index) => createUnmatchedProduct(product, index));

/** The ticket's lines: the unmatched ones on the default product, then the matched ones. */
export async function processProductsWithDefault(
  connector: Connector,
  unmatched: OrderItem[],
  allProducts: OrderItem[],
  defaultProduct: ProductSummary,
  order: YemeksepetiOrder,
): Promise<TicketItem[]> {
  const { vatTemplateId, vatRate } = branchVatOr(connector, defaultProduct);
  const portionOf = (item: OrderItem) => findLinkedPortion(connector, item.remoteCode);
  // Filtering for linked products keeps the unmatched ones from appearing twice. With three
  // products, one of them unlinked, this gives 1 + 2 lines. Without unmatched lines the full list
  // is used.
  const items = unmatched.length ? [...unmatched, ...allProducts.filter(portionOf)] : allProducts;
  // The order of the spreads matters: lineFields come last to replace the default product's
  // values. An unlinked item spreads undefined, which adds nothing and leaves it on the default
  // product.
  return items.map((item) => ({
    ...createProcessedProduct(item, defaultProduct, order, vatTemplateId, vatRate),
    ...portionOf(item)?.lineFields,
  }));
}

export async function createYemeksepetiTicket(
  { config, ticketOperations, yemeksepetiSettings }: Connector,
  order: YemeksepetiOrder,
  lines: TicketItem[] | null | undefined,
) {
  const ownLines = (order.products ?? []) as TicketItem[];
  // An empty result falls back to the order's own products, so the ticket is not left without
  // lines when the order has some.
  const products = (lines?.length ? lines : ownLines).map((line) => ({ ...line, isSend: true }));
  // Each line is rounded before it is added, so the total equals the sum of the line amounts: 110
  // × 2 and 45.50 × 1 give 265.50.
  const totalAmount = roundMoney(
    products.reduce((sum, { price, quantity }) => sum + roundMoney((price ?? 0) * (quantity ?? 1)), 0),
  );
  // The id is the order's until the host returns one on saving. The whole total is still open, and
  // products and tempProducts are the same array.
  return {
    id: String(order.id),
    products,
    totalAmount,
    note: order.customerNote ?? '',
    businessDate: config?.businessDate || ticketOperations?.currentDate || todayInUtc(),
    remainingAmount: totalAmount,
    isPaid: false,
    isReturned: false,
    departmentId: yemeksepetiSettings?.departmentId,
    platformName: 'Yemeksepeti',
    branchId: order.branchId ?? '',
    orderStatus: TicketStatus.Prepared,
    customerName: order.customerName ?? '',
    phoneNumber: order.customerPhone || order.phoneNumber || '',
    address: order.customerAddress || order.address || '',
    departmentType: 'Package',
    serviceFreeAmount: 0,
    lastOrderDate: new Date().toISOString(),
    lastPaymentDate: null,
    paymenProducts: [],
    tempProducts: products,
    tags: [],
    tempTags: [],
    isLocked: false,
    processTime: getProcessTime(),
    integrationCompanyType: 'Yemeksepeti',
    integrationOrderId: JSON.stringify(order),
  };
}

/**
 * The detail view keeps only its last line and leaves the toppings out, which would shorten the bill. A product
 * that was linked since then would be charged twice.
 */
function coversUnmatched(connector: Connector, waiting: OrderItem[], products: OrderItem[]): boolean {
  // Compares counts, not identities: two unlinked products against one waiting line fail the test.
  // Toppings that cost nothing do not matter, since the bill stays the same without them.
  const unmatched = products.filter(({ remoteCode }) => !findLinkedPortion(connector, remoteCode));
  return (
    unmatched.length === waiting.length &&
    !unmatched.some(({ selectedToppings }) => calculateSelectedToppingsTotal(selectedToppings))
  );
}
