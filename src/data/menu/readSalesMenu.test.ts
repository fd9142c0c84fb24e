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

test.each([
  { form: 'a record', answer: { id: 'm1', menuId: 'm2', categories }, menuId: 'm2' },
  { form: 'a record inside data', answer: { data: { id: 'm1', categories } }, menuId: 'm1' },
  { form: 'a bare list', answer: categories, menuId: undefined },
])('reads the menu from $form', ({ answer, menuId }) => {
  const menu = readSalesMenu(answer);
  expect(menu.menuId).toBe(menuId);
  expect(menu.categories).toEqual([
    categories[0],
    { ...categories[1], parentCategoryId: 'all', parentId: 'all' },
  ]);
  expect(menu.products.map(({ id, categoryId }) => [id, categoryId])).toEqual([
    ['soup', 'specials'],
    ['tea', 'drinks'],
    ['cola', 'cold'],
  ]);
});

test('categories that are no list give an empty menu that keeps its id', () => {
  expect(readSalesMenu({ id: 'm1', categories: {} })).toEqual({ categories: [], products: [], menuId: 'm1' });
});
