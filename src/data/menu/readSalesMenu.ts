import type { PosMenu, Product, SalesCategory, SalesMenu } from './menuTypes';

/** Reads a department's menu: a record with its categories, the same inside `data`, or the bare list. */
export function readSalesMenu(answer: unknown): SalesMenu {
  const menu = ((answer as { data?: unknown }).data ?? answer) as Partial<PosMenu> | SalesCategory[];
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

/** The products of a category, then those of the categories inside it. */
function productsOf({ id, products, children }: SalesCategory): Product[] {
  return [
    ...toArray(products).map((product) => ({ ...product, categoryId: product.categoryId || id })),
    ...toArray(children).flatMap(productsOf),
  ];
}

const toArray = <Item>(value?: Item[] | null): Item[] => (Array.isArray(value) ? value : []);
