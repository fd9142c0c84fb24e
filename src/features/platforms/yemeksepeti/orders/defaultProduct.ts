/*
 * Finds or creates the platform's default product, which carries order lines that have no linked
 * menu portion. The shared helper receives the current lists and two callbacks, one to add a
 * product to the menu and one to create it. Creation goes through the host and then waits for the
 * product to appear in the reloaded list. If the host cannot create it or the list does not show
 * it, a product is built on the device alone.
 */
import { getAlertService } from '@/core/ports/alertService';
import { EMPTY_GUID, newGuid } from '@/core/utils/text';
import type { CategorySummary, ProductSummary } from '@/features/platforms/connectorCallbacks';
import {
  addToHostMenu,
  DEFAULT_PRODUCT_PRICE,
  ensureDefaultProduct,
  findPlatformCategory,
  hostCategoryId,
  waitForProduct,
} from '@/features/platforms/tickets/defaultProduct';
import {
  FALLBACK_VAT_RATE,
  NO_VAT_TEMPLATE_TEXT,
  vatRateFromName,
} from '@/features/platforms/tickets/vatRate';
import { type Connector, reportFailure } from '../connectorContext';

const NAME = 'Varsayılan Yemeksepeti Ürünü';

export const findYemeksepetiCategory = <Category extends CategorySummary>(categories: readonly Category[]) =>
  findPlatformCategory(categories, 'Yemeksepeti');

/** Always returns a product: at worst one that exists only on this device. */
export function ensureDefaultYemeksepetiProduct(connector: Connector): Promise<ProductSummary> {
  const { callbacks, salesPage } = connector;
  // The host's list wins even when it is empty, because `??` falls back only on null or undefined.
  const categories = callbacks.getCategories?.() ?? salesPage?.categories;
  return ensureDefaultProduct({
    name: NAME,
    categories,
    products: callbacks.getAllProducts?.() ?? salesPage?.allProducts,
    addToMenu: ({ id }) =>
      addToHostMenu(callbacks, id, categories?.[0]?.id || callbacks.getFirstCategoryId?.()),
    create: () => createDefaultYemeksepetiProduct(connector),
  });
}

export async function createDefaultYemeksepetiProduct(connector: Connector): Promise<ProductSummary> {
  const { callbacks, config } = connector;
  const code = `Yemeksepeti-${Date.now()}`;
  const template = callbacks.getVatTemplates?.()?.[0] ?? config?.branchVatTemplates?.[0];
  // The alert does not end the work: the product is then made with `EMPTY_GUID` as its template.
  if (!template) getAlertService().error(NO_VAT_TEMPLATE_TEXT);
  const vatTemplateId = template?.id ?? EMPTY_GUID;
  const categoryId = hostCategoryId(callbacks, 'Yemeksepeti');
  if (!categoryId || !callbacks.createProduct) return createManualProduct(newGuid(), code, vatTemplateId);

  // Declared outside the `try`, so an id received before `addToHostMenu` fails still reaches the
  // fallback product.
  let createdId: string | undefined;
  try {
    const draft = { name: NAME, code, price: DEFAULT_PRODUCT_PRICE, vatTemplateId, categoryId };
    createdId = (await callbacks.createProduct(draft))?.id;
    if (createdId) await addToHostMenu(callbacks, createdId, categoryId);
  } catch (error) {
    reportFailure(connector, 'createDefaultYemeksepetiProduct', error);
  }
  // Runs after a failure too, since the host may list the product despite the error.
  return retrieveCreatedProduct(connector, createdId, code, vatTemplateId);
}

export async function retrieveCreatedProduct(
  connector: Connector,
  createdId: string | null | undefined,
  code: string,
  vatTemplateId?: string,
): Promise<ProductSummary> {
  // Searches by name, not by id; `createdId` counts only when the list does not show the product.
  const listed = await waitForProduct(NAME, {
    getProducts: () => connector.callbacks.getAllProducts?.(),
    reload: () => connector.callbacks.getAllSalesCategories?.(connector.yemeksepetiSettings?.departmentId),
  });
  return listed ?? createManualProduct(createdId || newGuid(), code, vatTemplateId);
}

/**
 * The code becomes the name of the single portion, whose id is new on each call.
 */
export const createManualProduct = (id: string, code: string, vatTemplateId?: string): ProductSummary => ({
  id,
  name: NAME,
  vatTemplateId: vatTemplateId || EMPTY_GUID,
  vatRate: FALLBACK_VAT_RATE,
  portions: [{ id: newGuid(), name: code }],
});

/** The branch's first VAT template, else the product's. */
export function branchVatOr({ config }: Connector, product?: ProductSummary) {
  // A branch template replaces id and rate together, so the two cannot come from different
  // sources: 'KDV %8' gives its own id and rate 8.
  const template = config?.branchVatTemplates?.[0];
  return template
    ? { vatTemplateId: template.id, vatRate: vatRateFromName(template.name) }
    : { vatTemplateId: product?.vatTemplateId || EMPTY_GUID, vatRate: product?.vatRate ?? FALLBACK_VAT_RATE };
}
