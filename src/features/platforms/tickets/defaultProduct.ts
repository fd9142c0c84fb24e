import { sleep } from '@/core/utils/timing';
import { currentBranchId } from '@/data/currentBranch';
import type {
  CategorySummary,
  ConnectorCallbacks,
  ProductDraft,
  ProductSummary,
} from '../connectorCallbacks';

// Order lines that match no menu portion go on one placeholder product for each platform.

export const DEFAULT_PRODUCT_PRICE = 50;
const LOOKUP_PAUSE_MS = 500;

interface DefaultProductSearch<Created> {
  name: string;
  categories: readonly CategorySummary[] | null | undefined;
  products: readonly ProductSummary[] | null | undefined;
  /** Called for a product that exists but is in no category. */
  addToMenu: (product: ProductSummary) => Promise<unknown>;
  create: () => Promise<Created>;
}

/** By branch and product name. */
const runningCreations = new Map<string, Promise<unknown>>();

/** Finds the product by its exact name or creates it. Callers that overlap share one creation. */
export async function ensureDefaultProduct<Created extends ProductSummary | null>({
  name,
  categories,
  products,
  addToMenu,
  create,
}: DefaultProductSearch<Created>): Promise<ProductSummary | Created> {
  const key = `${currentBranchId()}/${name}`;
  const running = runningCreations.get(key);
  if (running) return running as Promise<Created>;

  const inMenu = findByName(
    categories?.flatMap((category) => category.products ?? []),
    name,
  );
  if (inMenu) return inMenu;
  const outsideMenu = findByName(products, name);
  if (outsideMenu) {
    await addToMenu(outsideMenu);
    return outsideMenu;
  }
  const creation = create().finally(() => runningCreations.delete(key));
  runningCreations.set(key, creation);
  return creation;
}

interface ProductLookup {
  getProducts: () => readonly ProductSummary[] | null | undefined;
  /** Awaited before the last attempt. */
  reload?: () => Promise<unknown> | undefined;
  attempts?: number;
}

/** Waits for a product that was just created to appear in the host's list. */
export async function waitForProduct(
  name: string,
  { getProducts, reload, attempts = 3 }: ProductLookup,
): Promise<ProductSummary | undefined> {
  for (let attempt = 1; attempt <= attempts; attempt += 1) {
    const product = findByName(getProducts(), name);
    if (product) return product;
    await sleep(LOOKUP_PAUSE_MS);
    if (attempt === attempts - 1) await reload?.();
  }
  return undefined;
}

/** The first category named after the platform or "other", else the first one. */
export function findPlatformCategory<Category extends Omit<CategorySummary, 'products'>>(
  categories: readonly Category[] | null | undefined,
  platformWord: string,
): Category | undefined {
  const fits = ({ category, name }: Category) =>
    [platformWord, 'Diğer', 'Other'].some((word) => (category ? category.name : name)?.includes(word));
  return categories?.find(fits) ?? categories?.[0];
}

/** The host's category for a new default product. */
export const hostCategoryId = (host: ConnectorCallbacks, platformWord: string): string | undefined =>
  host.getFirstCategoryId?.() || findPlatformCategory(host.getAllCategoryList?.(), platformWord)?.id;

/** Does nothing unless the host has a menu and the category is known. */
export async function addToHostMenu(
  host: ConnectorCallbacks,
  productId: string,
  categoryId: string | null | undefined,
): Promise<void> {
  const menuId = host.getMenuId?.();
  if (menuId && categoryId) await host.addProductToMenu?.(productId, menuId, categoryId);
}

/** Creates the product through the host and puts it on the menu. Returns its id. */
export async function createThroughHost(
  host: ConnectorCallbacks,
  draft: ProductDraft,
): Promise<string | undefined> {
  const id = (await host.createProduct?.(draft))?.id;
  if (id) await addToHostMenu(host, id, draft.categoryId);
  return id;
}

const findByName = (products: readonly ProductSummary[] | null | undefined, name: string) =>
  products?.find((product) => product.name === name);
