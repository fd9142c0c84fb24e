/*
 * Gives sample orders the menu data and callbacks that a platform connector works with, built on
 * the catalogue, VAT and sale screen services. A department's menu is loaded first, and the
 * callbacks then read that shared copy until a refresh replaces it. The other helpers find VAT
 * templates and the active menu and create products, cutting service records down to the summary
 * shapes.
 */
import { toList } from '@/core/http/toList';
import type { CategoryProduct, WrittenProduct } from '@/data/catalogue/catalogueTypes';
import { menuService } from '@/data/catalogue/menuService';
import { productService } from '@/data/catalogue/productService';
import type { Product, SalesCategory } from '@/data/menu/menuTypes';
import { vatTemplateService } from '@/data/vats/vatTemplateService';
import type {
  ConnectorCallbacks,
  ProductSummary,
  VatTemplateSummary,
} from '@/features/platforms/connectorCallbacks';
import { saleScreenService } from '@/features/ticket/outside/saleScreenService';

/**
 * A template without `isActive` counts as active; only an explicit false drops it.
 */
export async function getActiveVatTemplates(): Promise<VatTemplateSummary[]> {
  const { data } = await vatTemplateService.getAllVatTemplates();
  return toList<VatTemplateSummary & { isActive?: boolean }>(data).filter(
    ({ isActive }) => isActive !== false,
  );
}

export const toVatViews = (templates: VatTemplateSummary[]) =>
  templates.map(({ id, name }) => ({ id, name: name ?? '' }));

/** Empty if there is no active menu. */
export async function getActiveMenuId(): Promise<string> {
  // If several menus come back, the first one wins.
  return toList<{ id?: string }>((await menuService.getAllMenus('IsActive')).data)[0]?.id ?? '';
}

/** Reads the department's menu and returns it with the callbacks that serve it and save tickets. */
export async function loadMenuHost(departmentId: string) {
  // Held in a variable that the callbacks close over: `getAllSalesCategories` reassigns it, and
  // later reads then see the new menu.
  let menu = await saleScreenService.getSalesCategories(departmentId);
  const callbacks = {
    getAllProducts: () => menu.products.map(toProductView),
    getCategories: () =>
      menu.categories.map((category) => ({
        ...toCategoryItem(category),
        products: (category.products ?? []).map(toProductView),
      })),
    getFirstCategoryId: () => menu.categories[0]?.id ?? null,
    getAllCategoryList: () => menu.categories.map(toCategoryItem),
    // An empty or missing id reloads the original department. Another id switches the product and
    // category callbacks to that department's menu.
    getAllSalesCategories: async (id?: string) => {
      menu = await saleScreenService.getSalesCategories(id || departmentId);
    },
    // `departmentId` comes after the spread, so the given id replaces one that the ticket already
    // carries. Null means that no ticket id came back.
    saveTicket: async (ticket, id) =>
      (await saleScreenService.createTicket({ ...ticket, departmentId: id }))?.id ?? null,
  } satisfies ConnectorCallbacks;
  // `menu` stays the object of the first load; after a refresh only the callbacks give the newer
  // one.
  return { menu, callbacks };
}

/** Null without a menu or if the cloud refuses. `portionName` names the portion to assume if none comes back. */
export async function createMenuProduct(
  menuId: string,
  categoryId: string,
  product: WrittenProduct,
  portionName?: string,
): Promise<ProductSummary | null> {
  if (!menuId) return null;
  const { success, data } = await productService.createProduct(menuId, categoryId, product);
  if (!success || !data) return null;
  const created = data as Partial<CategoryProduct>;
  // Used only if the reply has no portion list; an empty list in the reply is kept. It borrows the
  // id of the created record, not that of the nested product.
  const assumed = portionName === undefined ? [] : [{ id: created.id ?? '', name: portionName }];
  // The product may be nested in the reply, so its fields are tried first, then the record's own.
  // `||` also passes over empty strings, and the name finally falls back to the one requested.
  return {
    id: created.product?.id || created.id || '',
    name: created.product?.name || created.name || product.name,
    portions: created.portions?.map(({ id, name }) => ({ id, name })) ?? assumed,
  };
}

const toCategoryItem = ({ id, name }: SalesCategory) => ({ id, category: { name } });

const toProductView = ({ id, name, vatTemplateId, vatRate, portions }: Product): ProductSummary => ({
  id,
  name,
  vatTemplateId,
  vatRate,
  portions: (portions ?? []).map((portion) => ({ id: portion.id, name: portion.name })),
});
