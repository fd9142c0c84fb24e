/*
 * Serves menus, their categories and their products, which are stored nested in each other. The
 * path's ids lead from the menu to the category to its products, and collection routes then work
 * on the list found there. Responses differ from the stored shape: nested lists are left out and
 * names move into a sub-object. The till reads a separate form, built by `saleMenu`.
 */
import { addRecord, type Collection, collectionRoutes, listed, removeWhere, withIds } from '../collection';
import { departmentOf, recordOf, restaurantOf } from '../restaurants';
import { type Context, get, route } from '../route';
import { productsOf, saleMenu, vatRateOf } from './saleMenu';
import type { Category, Menu, Product } from './types';

/**
 * `price` is required here because it becomes the portion's price when no portions are sent.
 * `productId` is taken out before storing.
 */
type SentProduct = Partial<Product> & { price: number; productId?: string };

const CATEGORIES = 'backoffice/v1/menus/:menuId/categories';

const catalogueOf = (context: Context) => restaurantOf(context).catalogue;
const menuOf = (context: Context) => recordOf(catalogueOf(context).menus, context.param('menuId'), 'Menü');
/**
 * Searches only inside the menu of the path, so a category id from another menu does not match.
 */
const categoryOf = (context: Context) =>
  recordOf(menuOf(context).categories, context.param('categoryId'), 'Kategori');

/**
 * Shared by the collection routes and `addProductList`, so products sent singly or as a list are
 * stored by the same rules.
 */
const products: Collection<Product, SentProduct> = {
  path: `${CATEGORIES}/:categoryId/products`,
  name: 'Ürün',
  records: (context) => categoryOf(context).products,
  // A product sent with price 50 and no portions gets one "Normal" portion at 50. On an update
  // that portion keeps the id of the stored first portion. Missing property groups become an empty
  // list.
  toStored: ({ productId, portions = [], propertyGroups = [], ...product }, stored) => {
    // The sale drops a product without portions, and price lists refer to the portion's id.
    const onlyPortion = {
      id: stored?.portions[0]?.id ?? '',
      name: 'Normal',
      portionCode: 'NORMAL',
      price: product.price,
      order: 1,
      isActive: true,
    };
    return { ...product, propertyGroups, portions: withIds(portions.length > 0 ? portions : [onlyPortion]) };
  },
  toResponse: (product, context) => toListedProduct(product, categoryOf(context)),
  idKey: 'productId',
  unpaged: true,
};

export const menuRoutes = [
  get('transactions/v1/departments/:id/menus/PosMenu', (context) =>
    saleMenu(catalogueOf(context), departmentOf(context, context.param('id')).posMenuId),
  ),
  get('integrations/v1/integrations/GetAllBranchMenuProduct', (context) =>
    productsOf(catalogueOf(context)).flatMap(toBranchMenuProducts),
  ),
  get('backoffice/v1/menus/categories', (context) => {
    // Without a `MenuId` in the query, the categories of all menus are returned, each with its own
    // menu's id.
    const menuId = context.query.get('MenuId');
    return catalogueOf(context)
      .menus.filter(({ id }) => !menuId || id === menuId)
      .flatMap((menu) =>
        listed(menu.categories, context).map((category) => toListedCategory(category, menu)),
      );
  }),
  get('backoffice/v1/menus/:menuId/products', (context) =>
    listed(menuOf(context).categories, context).flatMap((category) =>
      listed(category.products, context).map((product) => toListedProduct(product, category)),
    ),
  ),
  route<{ products: SentProduct[] }>('POST', `${CATEGORIES}/:categoryId/productList`, addProductList),
  ...collectionRoutes(products),
  ...collectionRoutes<Category, Partial<Category> & { categoryId?: string }>({
    path: CATEGORIES,
    name: 'Kategori',
    records: (context) => menuOf(context).categories,
    defaults: () => ({ products: [] }),
    // The id sent in the body is dropped, since the record has its own `id`.
    toStored: ({ categoryId, ...category }) => category,
    toResponse: (category, context) => toListedCategory(category, menuOf(context)),
    batchKey: 'categories',
    idKey: 'categoryId',
    // Products are nested in their category, but child categories stand beside it in the same list
    // and refer to it by id. The direct children are therefore removed as well.
    beforeDelete: ({ id }, context) =>
      removeWhere(menuOf(context).categories, ({ parentCategoryId }) => parentCategoryId === id),
  }),
  ...collectionRoutes<Menu>({
    path: 'backoffice/v1/menus',
    name: 'Menü',
    records: (context) => catalogueOf(context).menus,
    defaults: () => ({ categories: [] }),
    // The branch comes from the request's context, and the categories are left out of the answer.
    toResponse: ({ categories, ...menu }, { branchId }) => ({ ...menu, branchId }),
    unpaged: true,
  }),
];

/** Rejects the products whose name the category already has, and stores the others. */
function addProductList(context: Context<{ products: SentProduct[] }>) {
  const result = { successProducts: [] as SentProduct[], errorProducts: [] as SentProduct[] };
  for (const product of context.body.products) {
    // Read again for each product, so names added earlier in the same request count too: of two
    // products named "Çay", the first is stored and the second is rejected. The comparison is
    // exact, including case.
    const isTaken = categoryOf(context).products.some(({ name }) => name === product.name);
    if (!isTaken) addRecord(products, context, product);
    result[isTaken ? 'errorProducts' : 'successProducts'].push(product);
  }
  // Both lists hold the products as they were sent, without the portions added for storing.
  return result;
}

/**
 * The name moves into `category`, beside a copy of the id, and the nested products are left out.
 */
const toListedCategory = ({ name, products: _, ...category }: Category, menu: Menu) => ({
  ...category,
  menuId: menu.id,
  category: { id: category.id, name },
});

/**
 * The name moves into `product`. `category` carries the category's name, and combo groups are left
 * out.
 */
const toListedProduct = ({ name, comboMenuProducts, ...product }: Product, category: Category) => ({
  ...product,
  product: { id: product.id, name },
  categoryId: category.id,
  category: { name: category.name },
});

/**
 * Gives one row per portion, so a product with two portions appears twice with the same product
 * id. A portion "Normal" of "Çay" has the full name "Çay - Normal".
 */
const toBranchMenuProducts = (product: Product) =>
  product.portions.map((portion) => ({
    productId: product.id,
    productName: product.name,
    name: product.name,
    portionId: portion.id,
    portionName: portion.name,
    fullName: `${product.name} - ${portion.name}`,
    price: portion.price,
    vatTemplateId: product.vatTemplateId,
    vatRate: vatRateOf(product),
  }));
