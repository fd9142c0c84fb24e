/*
 * Exercises the menu functions with small fixtures: prices from an active list, extraction of
 * sellable products, the category layout and the product filter. The fixtures are shared between
 * the cases, so a function that changed its input would upset later ones. Several checks therefore
 * compare object identity or look at the original fixture again after the call.
 */
import type { Product, SalesCategory } from '@/data/menu/menuTypes';
import {
  applyActivePriceTagToMenu,
  extractProductsFromCategories,
  filterProductsByCategoryPure,
  processCategoriesForDisplay,
} from './menuDisplay';

const soup: Product = {
  id: 'soup',
  name: 'Çorba',
  price: 80,
  portions: [
    { id: 'full', name: 'Tam', price: 80 },
    { id: 'half', name: 'Yarım', price: 45 },
  ],
};
/**
 * The product price is 0 and only the glass has one, so a price of 15 in a result must come from
 * the first portion. The price list cases use it as the product that no list mentions.
 */
const tea: Product = {
  id: 'tea',
  name: 'Çay',
  price: 0,
  portions: [{ id: 'glass', name: 'Bardak', price: 15 }],
};
/**
 * Has a price but no portion, which is enough to keep it out of the sellable products.
 */
const bread: Product = { id: 'bread', name: 'Ekmek', price: 20, portions: [] };

const priceTag = (isActive: boolean, portionId: string, price: number, isSalable = true) => ({
  id: portionId,
  name: 'Mutlu Saatler',
  isActive,
  priceTagProducts: [{ portionId, price, isSalable }],
});

describe('the active price list', () => {
  const menu: SalesCategory[] = [{ id: 'starters', name: 'Başlangıç', products: [soup, tea] }];

  // In the third case the inactive list is skipped and the first active one sets `full` to 60. The
  // second active list is ignored, so `half` stays at 45 instead of becoming 1.
  test.each([
    { rule: 'changes its portions', tags: [priceTag(true, 'full', 50)], price: 50, portions: [50, 45] },
    {
      rule: 'takes the product price from the first portion',
      tags: [priceTag(true, 'half', 30)],
      price: 80,
      portions: [80, 30],
    },
    {
      rule: 'is the first active one',
      tags: [priceTag(false, 'full', 1), priceTag(true, 'full', 60), priceTag(true, 'half', 1)],
      price: 60,
      portions: [60, 45],
    },
    {
      rule: 'is one of this menu, though another department’s list is active too',
      tags: [priceTag(true, 'cocktail', 1), priceTag(true, 'full', 60)],
      price: 60,
      portions: [60, 45],
    },
  ])('$rule', ({ tags, price, portions }) => {
    const { updatedCategories, updatedProducts } = applyActivePriceTagToMenu(tags, menu, [soup, tea]);
    // Both results hold soup first and tea second, so one loop can check the flat list and the
    // products inside the category.
    for (const [changed, untouched] of [updatedProducts, updatedCategories[0]?.products ?? []]) {
      expect([changed?.price, ...(changed?.portions ?? []).map((portion) => portion.price)]).toEqual([
        price,
        ...portions,
      ]);
      // Demands the same object, not an equal copy: a product without a listed portion must keep
      // its identity.
      expect(untouched).toBe(tea);
    }
    // The new prices belong in copies; the soup passed in must still cost 80.
    expect(soup.price).toBe(80);
  });

  test('without a salable entry changes nothing', () => {
    const { updatedCategories } = applyActivePriceTagToMenu([priceTag(true, 'full', 50, false)], menu, []);
    expect(updatedCategories).toBe(menu);
  });
});

test('extracts only products with a portion and a price', () => {
  const products = extractProductsFromCategories([
    {
      id: 'drinks',
      name: 'İçecek',
      products: [tea, bread, { ...tea, id: 'water', portions: [{ id: 'w', name: '', price: 0 }] }],
    },
  ]);
  // Bread drops out for want of a portion, and the water because its own price and its portion's
  // price are both 0.
  expect(products).toEqual([{ ...tea, categoryId: 'drinks', price: 15 }]);
});

describe('category display', () => {
  const food = { id: 'food', name: 'Yiyecek', order: 2 };
  const under = (parent: SalesCategory) => ({
    parentCategory: parent,
    parentCategoryId: parent.id,
    parentId: parent.id,
  });
  const grill = { id: 'grill', name: 'Izgara', order: 5, products: [soup], ...under(food) };
  const stew = { id: 'stew', name: 'Tencere', order: 3, products: [soup], ...under(food) };
  // Its order would put it first among the sub-categories, but without products it is left out as
  // long as another category has some.
  const empty = { id: 'salad', name: 'Salata', order: 1, products: [], ...under(food) };
  const drinks = { id: 'drinks', name: 'İçecek', order: 4, products: [tea] };
  // A missing order counts as 0, so this one comes before the drinks with their 4.
  const extras = { id: 'extras', name: 'Ekstra', products: [tea] };
  const ids = (list: { id: string }[]) => list.map(({ id }) => id).join(' ');

  // In the first case `food` has no products and is filtered out, yet returns as the parent of
  // `stew` and `grill`. In the third no category has products, so none is dropped and the empty
  // salad is shown.
  test.each([
    { menu: [grill, food, drinks, empty, stew], parents: 'food drinks', subs: 'stew grill', filter: 'stew' },
    { menu: [drinks, extras], parents: 'extras drinks', subs: '', filter: 'extras' },
    { menu: [food, empty], parents: 'food', subs: 'salad', filter: 'salad' },
    { menu: [], parents: '', subs: '', filter: null },
  ])(
    'shows the top categories "$parents" and first the products of $filter',
    ({ menu, parents, subs, filter }) => {
      const display = processCategoriesForDisplay(menu, []);
      expect([ids(display.sortedParents), ids(display.initialSubs), display.initialFilterCategoryId]).toEqual(
        [parents, subs, filter],
      );
      // Without sub-categories the filter names the top category itself, and no sub-category may
      // be selected.
      expect(display.initialSelectedSubCategory?.id).toBe(subs ? (filter ?? undefined) : undefined);
    },
  );

  test('filters products by category id and falls back to the list of the category', () => {
    const later = { ...tea, categoryId: 'drinks', order: 2 };
    const first = { ...soup, categoryId: 'drinks' };
    expect(filterProductsByCategoryPure('drinks', [later, first], [])).toEqual([first, later]);
    const listed = [{ ...drinks, products: [tea, bread] }];
    // Bread is dropped here too. The tea keeps its price of 0, because this path fills in only
    // `categoryId`.
    expect(filterProductsByCategoryPure('drinks', [], listed)).toEqual([{ ...tea, categoryId: 'drinks' }]);
  });
});
