/*
 * Runs the menu refresh against the real stores with the HTTP reads replaced. A test puts a
 * selection into the sale store, decides what the server answers, refreshes, and reads back the
 * selected category, sub-category and products. The stores are not emptied between tests, so what
 * one test leaves is there for the next.
 */
import { answer, noAnswer } from '@dev/testing/answers';
import { QueryClient } from '@tanstack/react-query';
import { httpService } from '@/core/http/httpService';
import type { SalesCategory } from '@/data/menu/menuTypes';
import { normalizeDepartments, useDepartmentStore } from '../departmentStore';
import { refreshSaleMenuAfterProductChange } from '../outside/menu/refreshSaleMenu';
import { useSaleStore } from '../saleStore';
import { processCategoriesForDisplay } from './menuDisplay';

/**
 * Derives the ids from the category, so `tea` holds product `p-tea` with portion `portion-tea`.
 * The parent is given only as an object, without a parent id.
 */
const makeCategory = (id: string, parent?: string): SalesCategory => ({
  id,
  name: id,
  ...(parent ? { parentCategory: { id: parent, name: parent } } : {}),
  products: [
    { id: `p-${id}`, name: id, price: 80, portions: [{ id: `portion-${id}`, name: 'Tam', price: 80 }] },
  ],
});
/**
 * `drinks` is not a category of its own here; it exists only as the parent of `tea` and `juice`
 * and disappears with them.
 */
const menu = [makeCategory('soups'), makeCategory('tea', 'drinks'), makeCategory('juice', 'drinks')];
/**
 * Lists the tea portion alone, so the other products stay at 80.
 */
const activeList = {
  id: 'happy',
  isActive: true,
  priceTagProducts: [{ portionId: 'portion-tea', price: 50, isSalable: true }],
};

/** No garbage collection timer: it would keep the test process alive. */
const makeCache = () => new QueryClient({ defaultOptions: { queries: { gcTime: Infinity } } });

/**
 * Passing null leaves each read without an answer. Otherwise the URL decides between the price
 * list and the categories.
 */
const cloudHas = (categories: SalesCategory[] | null) =>
  jest.spyOn(httpService, 'get').mockImplementation(async (url) => {
    if (!categories) return noAnswer;
    return answer(url.includes('price-tags') ? { dataList: [activeList] } : { categories });
  });

const shown = () => {
  const { saleSelectedCategory, saleSelectedSubCategory, saleFilteredProducts } = useSaleStore.getState();
  return {
    category: saleSelectedCategory?.id,
    sub: saleSelectedSubCategory?.id,
    products: saleFilteredProducts.map(({ id }) => id),
  };
};

/**
 * Sets the selection as if the user had made it. The sub-categories and filtered products stay
 * empty, so the products seen after a successful refresh cannot be leftovers from here.
 */
function showDisplay(selected: string, sub: string | null) {
  const { sortedCategories, sortedProducts, sortedParents } = processCategoriesForDisplay(menu, []);
  useSaleStore.getState().setSaleCategoryDisplayResult({
    categories: sortedCategories,
    products: sortedProducts,
    parentCategories: sortedParents,
    subCategories: [],
    selectedCategory: { id: selected, name: selected },
    selectedSubCategory: sub ? { id: sub, name: sub } : null,
    filteredProducts: [],
  });
}

beforeEach(() =>
  useDepartmentStore
    .getState()
    .deptSetDepartments(normalizeDepartments([{ id: 'hall', name: 'Salon', type: 1 }])),
);

// Two categories leave `tea`, whose parent keeps `drinks` alive, and the missing `juice` gives way
// to `tea`. With one category left `drinks` is gone too, so the first category, `soups`, is
// selected and has no sub-category.
test.each([
  { change: 'nothing is gone', categories: menu, category: 'drinks', sub: 'juice', products: ['p-juice'] },
  {
    change: 'the sub-category is gone',
    categories: menu.slice(0, 2),
    category: 'drinks',
    sub: 'tea',
    products: ['p-tea'],
  },
  {
    change: 'the category is gone',
    categories: menu.slice(0, 1),
    category: 'soups',
    sub: undefined,
    products: ['p-soups'],
  },
  { change: 'everything is gone', categories: [], category: undefined, sub: undefined, products: [] },
])('keeps the selected category where possible: $change', async ({ categories, category, sub, products }) => {
  showDisplay('drinks', 'juice');
  cloudHas(categories);
  await refreshSaleMenuAfterProductChange(makeCache());
  expect(shown()).toEqual({ category, sub, products });
});

test('applies the active price list to the displayed menu only', async () => {
  showDisplay('drinks', 'tea');
  cloudHas(menu);
  const cache = makeCache();
  await refreshSaleMenuAfterProductChange(cache);
  // The list price of 50 reaches only the sale store. The department store and the query cache
  // must keep the 80, or a list price would remain in the menu after its list is switched off.
  expect(useSaleStore.getState().saleFilteredProducts[0]?.price).toBe(50);
  expect(useDepartmentStore.getState().deptSalesCategories[1]?.products?.[0]?.price).toBe(80);
  expect(cache.getQueryData(['categories', 'hall'])).toMatchObject({ products: [{}, { price: 80 }, {}] });
});

test('a failed read keeps the current menu', async () => {
  // This test loads no menu itself; the selection and the three categories expected below are
  // those left by the tests before it.
  const before = shown();
  cloudHas(null);
  await refreshSaleMenuAfterProductChange(makeCache());
  expect(shown()).toEqual(before);
  expect(useDepartmentStore.getState().deptSalesCategories).toHaveLength(3);
});
