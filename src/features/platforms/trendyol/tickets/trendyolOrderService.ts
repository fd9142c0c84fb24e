/*
 * Turns a Trendyol package into ticket lines and a ticket, reaching the host through `callbacks`.
 * The order's lines are first split into matched and unmatched ones; `processProductsWithDefault`
 * then joins both lists with the extras and needs a default product for this, which is found in
 * the host's menu or created there. Other methods print the ticket and check whether an order
 * already has one. Callbacks must be set first, since without them there is no menu to search and
 * no way to create the product.
 */
import { log } from '@/core/log/logService';
import { EMPTY_GUID, newGuid } from '@/core/utils/text';
import type { Ticket } from '@/data/tickets/ticketTypes';
import type {
  CategorySummary,
  ConnectorCallbacks,
  ProductSummary,
} from '@/features/platforms/connectorCallbacks';
import {
  addToHostMenu,
  createThroughHost,
  DEFAULT_PRODUCT_PRICE,
  ensureDefaultProduct,
  findPlatformCategory,
  hostCategoryId,
  waitForProduct,
} from '@/features/platforms/tickets/defaultProduct';
import { findTicketOfOrder } from '@/features/platforms/tickets/savedOrders';
import {
  FALLBACK_VAT_RATE,
  FALLBACK_VAT_TEMPLATE_ID,
  vatRateFromName,
} from '@/features/platforms/tickets/vatRate';
import { reportFailure } from '../operationResult';
import { isOrderInLast30Minutes } from '../orders/orderTimes';
import type { TrendyolModifier, TrendyolOrder, TrendyolOrderHolder } from '../orders/orderTypes';
import { buildTicket } from './buildTicket';
import { matchLines } from './matchLines';
import { printOnlineOrder } from './onlinePrint';
import {
  createTrendyolModifierProduct,
  createTrendyolProcessedProduct,
  type TrendyolPlaceholder,
  type TrendyolTicketLine,
} from './ticketLines';

const DEFAULT_PRODUCT_NAME = 'Varsayılan Trendyol Ürünü';
const CATEGORY_WORD = 'Trendyol';

export const findTrendyolCategory = <Category extends Omit<CategorySummary, 'products'>>(
  categories: readonly Category[],
): Category | undefined => findPlatformCategory(categories, CATEGORY_WORD);

/** Builds the ticket of a package. Unmatched lines and all extras go on one default product. */
export class TrendyolOrderServiceClass {
  callbacks: ConnectorCallbacks = {};

  setCallbacks(callbacks: ConnectorCallbacks): void {
    // Merged, so a later call can supply a few callbacks without dropping the others.
    this.callbacks = { ...this.callbacks, ...callbacks };
  }

  processTrendyolProducts = matchLines;

  /** Unmatched lines first, then the matched ones, then the extras. */
  processProductsWithDefault(
    unmatchedProducts: TrendyolPlaceholder[],
    matchedProducts: TrendyolTicketLine[],
    defaultProduct: ProductSummary,
    order: TrendyolOrder,
  ): TrendyolTicketLine[] {
    // Only the first VAT template counts. It applies to the lines booked on the default product;
    // matched lines keep the VAT that they already have.
    const vat = this.callbacks.getVatTemplates?.()?.[0] ?? { id: FALLBACK_VAT_TEMPLATE_ID, name: '18' };
    if (vat.name == null) throw new Error('KDV şablonunun adı yok');
    const vatRate = vatRateFromName(vat.name) || FALLBACK_VAT_RATE;
    // Matched lines are renumbered to follow the unmatched ones: with 2 unmatched and 3 matched
    // lines they get orderIndex 3, 4 and 5. Extras keep the orderIndex set by their factory.
    return [
      ...unmatchedProducts.map((placeholder) =>
        createTrendyolProcessedProduct(placeholder, defaultProduct, order, vat.id, vatRate),
      ),
      ...matchedProducts.map((line, at) => ({ ...line, orderIndex: unmatchedProducts.length + at + 1 })),
      ...(order.lines ?? [])
        .flatMap((line) => line.modifierProducts ?? [])
        .map((modifier) => this.createModifierProduct(modifier, defaultProduct, order, vat.id, vatRate)),
    ];
  }

  createModifierProduct(
    modifier: TrendyolModifier,
    defaultProduct: ProductSummary,
    order: TrendyolOrder,
    vatTemplateId: string,
    vatRate: number,
  ): TrendyolTicketLine {
    // The factory fills in the VAT of the product itself, so the given template and rate must come
    // after the spread to replace it.
    return { ...createTrendyolModifierProduct(modifier, defaultProduct, order), vatTemplateId, vatRate };
  }

  /** The host's current menu is searched, whatever the department. */
  async ensureDefaultTrendyolProduct(_departmentId?: string): Promise<ProductSummary | null> {
    const host = this.callbacks;
    const categories = host.getCategories?.();
    return ensureDefaultProduct({
      name: DEFAULT_PRODUCT_NAME,
      categories,
      products: host.getAllProducts?.(),
      // The category is the first of the list read above; the host is asked for one only if that
      // list yields no id.
      addToMenu: ({ id }) => addToHostMenu(host, id, categories?.[0]?.id || host.getFirstCategoryId?.()),
      create: () => this.createDefaultTrendyolProduct(),
    });
  }

  async createDefaultTrendyolProduct(): Promise<ProductSummary | null> {
    const host = this.callbacks;
    try {
      const categoryId = hostCategoryId(host, CATEGORY_WORD);
      // Without a category or a create callback nothing can be created. This returns null without
      // reporting a failure, unlike an error thrown further on.
      if (!categoryId || !host.createProduct) return null;
      const createdId = await createThroughHost(host, {
        name: DEFAULT_PRODUCT_NAME,
        code: newProductCode(),
        price: DEFAULT_PRODUCT_PRICE,
        vatTemplateId: this.getDefaultVatTemplateId(),
        categoryId,
      });
      // The await keeps a rejected lookup inside this try; a bare return would hand the rejection
      // to the caller.
      return await this.retrieveCreatedProduct(createdId);
    } catch (error) {
      reportFailure(host, 'createDefaultTrendyolProduct', 'Varsayilan urun olusturulamadi', error);
      return null;
    }
  }

  /**
   * Looks for the new product by its name, with a way to reload the menu. If it is not found, the
   * id returned on creation is enough for a manual product; without an id the result is null.
   */
  async retrieveCreatedProduct(createdId?: string): Promise<ProductSummary | null> {
    const product = await waitForProduct(DEFAULT_PRODUCT_NAME, {
      getProducts: () => this.callbacks.getAllProducts?.(),
      reload: () => this.callbacks.getAllSalesCategories?.(),
    });
    return product ?? (createdId ? this.createManualProduct(createdId) : null);
  }

  /** Replaces a product that was created but has not appeared in the menu. */
  createManualProduct(id: string): ProductSummary {
    // The portion id is made up here because the ticket lines take theirs from the product's first
    // portion, and would get an empty one if there were none.
    return {
      id,
      name: DEFAULT_PRODUCT_NAME,
      vatTemplateId: this.getDefaultVatTemplateId(),
      vatRate: FALLBACK_VAT_RATE,
      portions: [{ id: newGuid(), name: newProductCode() }],
    };
  }

  /**
   * The fallback here is the empty GUID, whereas processProductsWithDefault falls back to
   * FALLBACK_VAT_TEMPLATE_ID.
   */
  getDefaultVatTemplateId(): string {
    return this.callbacks.getVatTemplates?.()?.[0]?.id || EMPTY_GUID;
  }

  createTrendyolTicket(order: TrendyolOrder, lines: TrendyolTicketLine[], departmentId: string) {
    return buildTicket(order, lines, departmentId, this.callbacks);
  }

  checkAndTriggerOnlinePrint(ticket: Ticket): Promise<void> {
    return printOnlineOrder(this.callbacks, ticket);
  }

  checkExistingOrder(order: TrendyolOrder, tickets: readonly TrendyolOrderHolder[] | null): boolean {
    // A null list means that no ticket is known, so the order counts as new.
    if (!Array.isArray(tickets)) return false;
    const logUnreadable = ({ id }: TrendyolOrderHolder) =>
      log('Trendyol', 'warn', 'checkExistingOrder: integrationOrderId JSON parse basarisiz', { orderId: id });
    return findTicketOfOrder(tickets, order?.id, logUnreadable) !== undefined;
  }

  isOrderInLast30Minutes = isOrderInLast30Minutes;
}

export const trendyolOrderService = new TrendyolOrderServiceClass();

/**
 * A const is not hoisted, and the instance above is constructed before this line runs, so the
 * constructor and the field initializers must not call it.
 */
const newProductCode = () => `Trendyol-${Date.now()}`;
