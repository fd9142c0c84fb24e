/*
 * Checks that `readSalesMenu` turns three response forms into the same menu, and how it treats
 * nulls, choice limits and categories that are not a list. The table's rows share the fixtures
 * below, which hold no nulls or limits that the reader would change in place.
 */
import { readSalesMenu } from './readSalesMenu';

const cola = { id: 'cola', name: 'Kola' };
const categories = [
  { id: 'food', name: 'Yemek', products: [{ id: 'soup', name: 'Çorba', categoryId: 'specials' }] },
  {
    id: 'drinks',
    name: 'İçecek',
    parentCategory: { id: 'all' },
    products: [{ id: 'tea', name: 'Çay' }],
    children: [{ id: 'cold', name: 'Soğuk', products: [cola] }],
  },
];

// `menuId` goes before `id`, hence "m2" in the first row; a bare list has neither.
test.each([
  { form: 'a record', response: { id: 'm1', menuId: 'm2', categories }, menuId: 'm2' },
  { form: 'a record inside data', response: { data: { id: 'm1', categories } }, menuId: 'm1' },
  { form: 'a bare list', response: categories, menuId: undefined },
])('reads the menu from $form', ({ response, menuId }) => {
  const menu = readSalesMenu(response);
  expect(menu.menuId).toBe(menuId);
  // The parent's id is copied onto the category itself, while its nested `children` stay as they
  // came.
  expect(menu.categories).toEqual([
    categories[0],
    { ...categories[1], parentCategoryId: 'all', parentId: 'all' },
  ]);
  // The soup keeps its own category although it is listed under "food". The others take the id of
  // the category that directly holds them, and a category's own products precede those of its
  // children.
  expect(menu.products.map(({ id, categoryId }) => [id, categoryId])).toEqual([
    ['soup', 'specials'],
    ['tea', 'drinks'],
    ['cola', 'cold'],
  ]);
});

test('what the server sends as null is absent, so that defaults apply', () => {
  const product = {
    id: 'tea',
    name: 'Çay',
    price: null,
    portions: [{ id: 'p', price: 25 }],
    productUnits: null,
  };
  const menu = readSalesMenu([{ id: 'drinks', name: 'İçecek', parentCategory: null, products: [product] }]);
  // Destructuring defaults replace undefined but not null, so an unrepaired product would give two
  // nulls here.
  const { productUnits = [], price = 0 } = menu.products[0]!;
  expect([productUnits, price]).toEqual([[], 0]);
});

test('a property group allows at least as many choices as it asks for', () => {
  const limits = [
    { minQuantity: 3, maxQuantity: 2 },
    { minQuantity: 3, maxQuantity: 0 },
    { minQuantity: null, maxQuantity: 1 },
  ];
  // A maximum of 2 is raised to the minimum of 3, 0 stays because it means no limit, and a null
  // minimum raises nothing.
  const product = { id: 'tea', name: 'Çay', propertyGroups: limits };
  const menu = readSalesMenu([{ id: 'drinks', name: 'İçecek', products: [product] }]);
  expect(menu.products[0]?.propertyGroups?.map(({ maxQuantity }) => maxQuantity)).toEqual([3, 0, 1]);
});

test('returns an empty menu with its id when the categories are not a list', () => {
  expect(readSalesMenu({ id: 'm1', categories: {} })).toEqual({ categories: [], products: [], menuId: 'm1' });
});
