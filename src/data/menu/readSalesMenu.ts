import type { PosMenu, Product, PropertyGroup, SalesCategory, SalesMenu } from './menuTypes';

/** Accepts a record with categories, the same wrapped in `data`, or a bare list. */
export function readSalesMenu(response: unknown): SalesMenu {
  repair(response);
  const menu = ((response as { data?: unknown }).data ?? response) as Partial<PosMenu> | SalesCategory[];
  const { categories, menuId } = Array.isArray(menu)
    ? { categories: menu, menuId: undefined }
    : { categories: menu.categories, menuId: menu.menuId || menu.id };
  if (!Array.isArray(categories)) return { categories: [], products: [], menuId };
  return { categories: categories.map(withParentIds), products: categories.flatMap(productsOf), menuId };
}

/**
 * Replaces null members by undefined, in place: default values apply only to these. A property group that asks for more
 * than it allows could not be sold, so its minimum is also its maximum.
 */
function repair(value: unknown): void {
  if (typeof value !== 'object' || value === null) return;
  const record = value as Record<string, unknown>;
  const { minQuantity = 0, maxQuantity } = value as Partial<PropertyGroup>;
  if (maxQuantity && minQuantity > maxQuantity) record.maxQuantity = minQuantity;
  for (const name of Object.keys(record)) {
    if (record[name] === null) record[name] = undefined;
    else repair(record[name]);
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
