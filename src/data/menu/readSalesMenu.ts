import type { PosMenu, Product, SalesCategory, SalesMenu } from './menuTypes';

/** Accepts a record with categories, the same wrapped in `data`, or a bare list. */
export function readSalesMenu(response: unknown): SalesMenu {
  clearNulls(response);
  const menu = ((response as { data?: unknown }).data ?? response) as Partial<PosMenu> | SalesCategory[];
  const { categories, menuId } = Array.isArray(menu)
    ? { categories: menu, menuId: undefined }
    : { categories: menu.categories, menuId: menu.menuId || menu.id };
  if (!Array.isArray(categories)) return { categories: [], products: [], menuId };
  return { categories: categories.map(withParentIds), products: categories.flatMap(productsOf), menuId };
}

/** Replaces null members by undefined, in place: default values apply only to these. */
function clearNulls(value: unknown): void {
  if (typeof value !== 'object' || value === null) return;
  const record = value as Record<string, unknown>;
  for (const name of Object.keys(record)) {
    if (record[name] === null) record[name] = undefined;
    else clearNulls(record[name]);
  }
}

function withParentIds(category: SalesCategory): SalesCategory {
  const parentId = category.parentCategory?.id;
  return parentId ? { ...category, parentCategoryId: parentId, parentId } : { ...category };
}

/** Includes the products of nested categories. */
function productsOf({ id, products, children }: SalesCategory): Product[] {
  return [
    ...toArray(products).map((product) => ({ ...product, categoryId: product.categoryId || id })),
    ...toArray(children).flatMap(productsOf),
  ];
}

const toArray = <Item>(value?: Item[] | null): Item[] => (Array.isArray(value) ? value : []);
