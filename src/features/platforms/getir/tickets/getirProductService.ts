/*
 * Supplies the product that carries Getir order lines with no match in the menu.
 * ensureDefaultGetirProduct hands the shared ensureDefaultProduct two callbacks, one that adds a
 * product to the menu and one that creates it. Creation picks a VAT template and a category, posts
 * the product to the cloud, and falls back to a locally built stand-by when no usable answer comes
 * back. No product is held between calls, so callers pass in the current categories, products and
 * VAT templates.
 */
import { EMPTY_GUID, newGuid } from '@/core/utils/text';
import { DEFAULT_CURRENCY_ID } from '@/data/cashDesk/defaultCurrency';
import type { CategoryProduct, WrittenProduct } from '@/data/catalogue/catalogueTypes';
import { productService } from '@/data/catalogue/productService';
import { findPayload } from '@/data/integrations/relay';
import type {
  CategorySummary,
  ProductSummary,
  VatTemplateSummary,
} from '@/features/platforms/connectorCallbacks';
import { failureLogger } from '@/features/platforms/failureLogger';
import {
  DEFAULT_PRODUCT_PRICE,
  ensureDefaultProduct,
  findPlatformCategory,
  waitForProduct,
} from '@/features/platforms/tickets/defaultProduct';
import {
  FALLBACK_VAT_RATE,
  NO_VAT_TEMPLATE_TEXT,
  vatRateFromName,
} from '@/features/platforms/tickets/vatRate';
import type { GetirNotify } from '../getirTypes';
import { createProcessedGetirProduct, createUnmatchedGetirProduct } from './getirLines';

/**
 * The order is product, menu, category, and the resolved value is ignored.
 */
type AddToMenu = (productId: string, menuId: string, categoryId: string) => Promise<unknown>;

/**
 * The name is the product's identity: the lookup after a refresh searches for it, and
 * getirTicket.ts recognises unmatched lines by comparing with it. Changing it would leave products
 * already created under the old name unrecognised.
 */
export const DEFAULT_GETIR_PRODUCT = 'Varsayılan Getir Ürünü';

const orLog = failureLogger('Getir');

export const ensureDefaultGetirProduct = (
  categories: readonly CategorySummary[],
  products: readonly ProductSummary[],
  branchId: string,
  menuId: string,
  vatTemplates: readonly VatTemplateSummary[],
  notify?: GetirNotify,
  onAddToMenu?: AddToMenu,
): Promise<ProductSummary> =>
  ensureDefaultProduct({
    name: DEFAULT_GETIR_PRODUCT,
    categories,
    products,
    // autoCreateGetirOrder passes no onAddToMenu; the ids are then checked but no request is made.
    addToMenu: ({ id }) => addProductToMenu(id, categories, menuId, branchId, onAddToMenu),
    create: () => createDefaultGetirProduct(categories, branchId, menuId, vatTemplates, notify),
  });

/** If the cloud does not return the product, a local placeholder is used instead. */
async function createDefaultGetirProduct(
  categories: readonly CategorySummary[],
  branchId: string,
  menuId: string,
  vatTemplates: readonly VatTemplateSummary[],
  notify?: GetirNotify,
): Promise<ProductSummary> {
  // Made before the request so that the product sent to the cloud and the stand-by share one
  // portion id.
  const portionId = newGuid();
  const code = newCode();
  // The template id goes into the request, while the rate is kept aside for the result. A first
  // template named '%8' gives vatRate 8.
  const vat = chooseVat(vatTemplates, notify);
  const product = {
    name: DEFAULT_GETIR_PRODUCT,
    code,
    price: DEFAULT_PRODUCT_PRICE,
    color: '#ffffff',
    isComboMenu: false,
    isAutomaticSelection: false,
    isActive: true,
    order: 9999,
    vatTemplateId: vat.vatTemplateId,
    currencyId: DEFAULT_CURRENCY_ID,
    portions: [toPortion(portionId, code)],
    propertyGroups: [],
    comboMenuProducts: [],
  };
  // The first category wins, and the Getir category is consulted only when the first has no id.
  // With no categories at all the id is an empty string, and the request is still tried.
  const categoryId = categories[0]?.id || findGetirCategory(categories)?.id || '';
  // A failure arrives here as null and not as an exception, which is what leads to the stand-by.
  // When merging, fields of the response override those of vat.
  const created = await createProductInApi(product, branchId, menuId, categoryId);
  // The response has no VAT rate; without one the order's lines would get the fallback rate.
  return created ? { ...vat, ...created } : createManualProduct(portionId, categoryId, vatTemplates, notify);
}

/** Checks the ids and leaves the request to the host. */
async function addProductToMenu(
  productId: string,
  categories: readonly CategorySummary[] | null | undefined,
  menuId: string,
  branchId: string,
  onAddToMenu?: AddToMenu,
): Promise<void> {
  // Only the first category counts here; there is no search for a Getir category as there is on
  // creation.
  const categoryId = categories?.[0]?.id;
  // A missing id is logged and ends the call normally, so callers get no rejection to handle.
  if (!categoryId) return console.error('[GetirProductService] Menüye eklemek için kategori bulunamadı');
  if (!menuId) return console.error('[GetirProductService] Menü ID bulunamadı');
  if (!productId) return console.error('[GetirProductService] Ürün ID bulunamadı');
  console.debug('[GetirProductService] Ürün menüye ekleniyor:', { productId, categoryId, menuId, branchId });
  // The async wrapper turns a synchronous throw of the host's callback into a rejection, which
  // orLog then logs.
  const add = async () => onAddToMenu?.(productId, menuId, categoryId);
  await orLog('addProductToMenu: Urun menuye eklenemedi', undefined, add, { productId });
}

const findGetirCategory = (categories: readonly CategorySummary[] | null | undefined) =>
  findPlatformCategory(categories, 'Getir') ?? null;

/** `refresh` must add the new product to the very list in `products`. */
async function retrieveCreatedProduct(
  allowStandBy: boolean,
  products: readonly ProductSummary[],
  vatTemplates: readonly VatTemplateSummary[],
  categoryId: string,
  portionId: string,
  refresh?: () => Promise<unknown>,
  notify?: GetirNotify,
  attempts = 3,
): Promise<ProductSummary | null> {
  // getProducts hands back the same array on each call, so a refresh that builds a new list would
  // go unnoticed.
  const lookup = { getProducts: () => products, reload: refresh, attempts };
  const product = await waitForProduct(DEFAULT_GETIR_PRODUCT, lookup);
  // With allowStandBy false the result can be null, and the caller has to handle that.
  return product ?? (allowStandBy ? createManualProduct(portionId, categoryId, vatTemplates, notify) : null);
}

export const getirProductService = {
  ensureDefaultGetirProduct,
  createDefaultGetirProduct,
  createUnmatchedGetirProduct,
  createProcessedGetirProduct,
  // The product is looked up for each order and never cached.
  getDefaultGetirProduct: (): ProductSummary | null => null,
  // Discards its argument, so the getter still returns null afterwards.
  setDefaultGetirProduct: (_product: ProductSummary | null): void => undefined,
  addProductToMenu,
  findGetirCategory,
  retrieveCreatedProduct,
};

/**
 * Resolves to null both when the request fails and when the response holds no object with an id.
 * As a const arrow it is usable only once the module has loaded, which holds because it is called
 * from function bodies.
 */
const createProductInApi = (product: WrittenProduct, branchId: string, menuId: string, categoryId: string) =>
  orLog('createProductInApi: Urun olusturulamadi', null, async () => {
    const { data } = await productService.createProduct(menuId, categoryId, product, branchId);
    // The product may sit at the top level of the response or under data; both shapes are
    // accepted.
    const created = findPayload<CategoryProduct>(data, 'id', { prefer: 'data' });
    if (!created) return null;
    // The response is the menu entry, whose id may differ from that of its product.
    return { ...created, id: created.product?.id || created.id, name: product.name } as ProductSummary;
  });

/**
 * Builds the stand-by. Its id is generated locally, so the cloud does not know it; the portion id
 * is the one the caller already chose.
 */
function createManualProduct(
  portionId: string,
  categoryId: string,
  vatTemplates: readonly VatTemplateSummary[],
  notify?: GetirNotify,
) {
  const code = newCode();
  return {
    id: newGuid(),
    name: DEFAULT_GETIR_PRODUCT,
    code,
    price: DEFAULT_PRODUCT_PRICE,
    categoryId: categoryId || '0',
    isComboMenu: false,
    portions: [{ ...toPortion(portionId, code), selected: true, isDefaultRecord: true }],
    propertyGroups: [],
    ...chooseVat(vatTemplates, notify),
  };
}

/**
 * Only the first template is looked at. Without one, the user is notified if notify was given, and
 * the fallback rate is used.
 */
function chooseVat([template]: readonly VatTemplateSummary[], notify?: GetirNotify) {
  if (template) return { vatRate: vatRateFromName(template.name), vatTemplateId: template.id };
  console.warn('[GetirProductService] KDV Şablonu Bulunamadı! Varsayılan değer kullanılacak.');
  notify?.('error', 'KDV Şablonu Bulunamadı', NO_VAT_TEMPLATE_TEXT);
  return { vatRate: FALLBACK_VAT_RATE, vatTemplateId: EMPTY_GUID };
}

const newCode = () => `Getir-${Date.now()}`;

/**
 * The portion takes the product's code as both its name and its portionCode.
 */
const toPortion = (id: string, code: string) => ({
  id,
  name: code,
  portionCode: code,
  price: DEFAULT_PRODUCT_PRICE,
});
