import type { PosMenu, Product, SalesCategory, SalesMenu } from './menuTypes';

/** Accepts a record with categories, the same wrapped in `data`, or a bare list. */
export function readSalesMenu(response: unknown): SalesMenu {
  const menu = ((response as { data?: unknown }).data ?? response) as Partial<PosMenu> | SalesCategory[];
  const { categories, menuId } = Array.isArray(menu)
    ? { categories: menu, menuId: undefined }
    : { categories: menu.categories, menuId: menu.menuId || menu.id };
  if (!Array.isArray(categories)) return { categories: [], products: [], menuId };
  return { categories: categories.map(withParentIds), products: categories.flatMap(productsOf), menuId };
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
