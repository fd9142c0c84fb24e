/*
 * Answers department, menu, category, product and price requests from two sets of fixtures. The
 * transactions paths serve the menu used for selling, put together per department by saleMenu,
 * while the backoffice menu and category paths serve the settings fixtures. The bulk price list is
 * an exception: it sits under a backoffice path but is taken from demoProducts. That list and
 * departmentTypes are computed once when the module loads, so they would not follow a later change
 * to their sources.
 */
import { DepartmentType } from '@/core/types/departmentType';
import { echo, noopMutation, ok, okById, okList } from '../demoResponses';
import { type DemoRoute, del, get, patch, post, put } from '../demoRouteTable';
import {
  demoCategories,
  demoDepartments,
  demoProducts,
  getDemoCategoriesForDepartment,
} from '../fixtures/menu';
import {
  DEMO_MENU_MAIN_ID,
  demoSettingsCategories,
  demoSettingsMenus,
  demoSettingsProducts,
  getDemoSettingsProducts,
} from '../fixtures/settingsMenu';

/**
 * Object.entries yields pairs of member name and member value, and the names given to them here
 * put the member's name in `value` and its value in `key`. A numeric TypeScript enum would also
 * list its reverse mappings, giving extra entries.
 */
const departmentTypes = Object.entries(DepartmentType).map(([value, key]) => ({
  key,
  value,
  selected: false,
}));

/** The name is duplicated because the price page reads `productName`. */
const bulkPrices = demoProducts.map(({ id, name, price }) => ({ id, name, productName: name, price }));

/**
 * The menuId is set after the spread, so it is DEMO_MENU_MAIN_ID for each department, whatever the
 * fixture holds.
 */
const saleMenu = (departmentId: string) =>
  ok({ ...getDemoCategoriesForDepartment(departmentId), menuId: DEMO_MENU_MAIN_ID });

/**
 * Literal paths such as departments/types and menus/categories are listed ahead of departments/:id
 * and menus/:id, whose patterns would fit them too. The menuType in a department path is not read,
 * and menus/:menuId/products and menus/:menuId/categories give the same lists for each menu, while
 * the products of one category are looked up by both menuId and categoryId.
 */
export const menuRoutes: DemoRoute[] = [
  get('backoffice/v1/departments/types', () => ok(departmentTypes)),
  get('backoffice/v1/departments', () => okList(demoDepartments, true)),
  get('backoffice/v1/departments/:id', ({ params }) => okById(demoDepartments, params.id)),
  post('backoffice/v1/departments', echo),
  put('backoffice/v1/departments', echo),
  del('backoffice/v1/departments', noopMutation),
  put('backoffice/v1/departments/orders', noopMutation),
  put('backoffice/v1/departments/:id', echo),

  get('transactions/v1/departments', () => ok(demoDepartments)),
  get('transactions/v1/departments/:departmentId/menus/:menuType', ({ params }) =>
    saleMenu(params.departmentId),
  ),
  get('transactions/v1/department/:departmentId', ({ params }) => saleMenu(params.departmentId)),
  get('transactions/v1/departments/:departmentId', ({ params }) => saleMenu(params.departmentId)),

  get('backoffice/v1/menus/property-groups', () => okList([], true)),
  post('backoffice/v1/menus/property-groups', echo),
  put('backoffice/v1/menus/property-groups', echo),
  del('backoffice/v1/menus/property-groups', noopMutation),

  get('backoffice/v1/menus/:menuId/categories/:categoryId/products', ({ params }) =>
    ok(getDemoSettingsProducts(params.menuId, params.categoryId)),
  ),
  post('backoffice/v1/menus/:menuId/categories/:categoryId/products', echo),
  put('backoffice/v1/menus/:menuId/categories/:categoryId/products', echo),
  patch('backoffice/v1/menus/:menuId/categories/:categoryId/products', echo),
  del('backoffice/v1/menus/:menuId/categories/:categoryId/products/:productId', noopMutation),

  get('backoffice/v1/menus/categories', () => ok(demoSettingsCategories)),
  post('backoffice/v1/menus/categories', echo),
  put('backoffice/v1/menus/categories', echo),
  del('backoffice/v1/menus/categories', noopMutation),
  patch('backoffice/v1/menus/:menuId/categories/orders', noopMutation),
  get('backoffice/v1/menus/:menuId/categories', () => ok(demoSettingsCategories)),
  post('backoffice/v1/menus/:menuId/categories', echo),
  put('backoffice/v1/menus/:menuId/categories', echo),
  del('backoffice/v1/menus/:menuId/categories/:categoryId', noopMutation),
  get('transactions/v1/menus/categories', () => ok(demoCategories)),

  get('backoffice/v1/menus/products', () => ok(demoSettingsProducts)),
  post('backoffice/v1/menus/products', echo),
  put('backoffice/v1/menus/products', echo),
  del('backoffice/v1/menus/products', noopMutation),
  get('backoffice/v1/menus/:menuId/products', () => ok(demoSettingsProducts)),
  get('backoffice/v1/menus/:menuId/bulk-price-list', () => okList(bulkPrices, true)),
  put('backoffice/v1/menus/:menuId/bulk-prices', noopMutation),
  get('backoffice/v1/menus/getmenuproductwithcombomenuproductdetail/:id', ({ params }) =>
    okById(demoSettingsProducts, params.id),
  ),

  get('backoffice/v1/menus', () => ok(demoSettingsMenus)),
  post('backoffice/v1/menus', echo),
  put('backoffice/v1/menus', echo),
  del('backoffice/v1/menus', noopMutation),
  get('backoffice/v1/menus/:id', ({ params }) => okById(demoSettingsMenus, params.id)),
];
