/*
 * Drives the hook with requests that stay pending until a test answers them, so responses can
 * arrive late or in the wrong order. A `useState` beside the hook plays the owner of the groups,
 * and `hearAlerts` collects the messages shown. The tests cover the category list, adding and
 * removing groups and rows, choices within a row, and responses that come after the rows have
 * changed.
 */
import { answer } from '@dev/testing/answers';
import { hearAlerts } from '@dev/testing/hearAlerts';
import { act, renderHook } from '@testing-library/react-native';
import { useState } from 'react';
import { menuService } from '@/data/catalogue/menuService';
import { productService } from '@/data/catalogue/productService';
import type { ComboGroupDraft } from '@/features/settings/store/productForms';
import { EMPTY_ROW } from './comboRows';
import { useComboGroupOperations } from './useComboGroupOperations';

const product = (id: string, ...portionIds: string[]) => ({
  id,
  product: { name: id },
  portions: portionIds.map((portionId) => ({ id: portionId })),
});
/**
 * One product with a single portion, one with two, and a combo menu that must not be offered.
 */
const DRINKS = [product('su', 'tek'), product('kola', 'p1', 'p2'), { ...product('menu'), isComboMenu: true }];

/** Starts with one group "Kola" of two empty rows. A request is answered by `respond[menu or category id]`. */
function setUp() {
  const respond: Record<string, (data: unknown) => Promise<void>> = {};
  // Stores the resolver under the id and wraps it in `act`, so awaiting `respond[id]` also applies
  // the state updates that follow. A second request for the same id replaces the first resolver.
  const hold = (id: string) =>
    new Promise<never>((resolve) => {
      respond[id] = (data) => act(async () => resolve(answer(data) as never));
    });
  jest.spyOn(menuService, 'getMenuCategories').mockImplementation(hold);
  jest.spyOn(productService, 'getCategoryProducts').mockImplementation((_, categoryId) => hold(categoryId));
  // Both rows are the very same object, so a change has to find its row by position.
  const first = { id: 'g', groupName: 'Kola', order: 0, isExpanded: true, items: [EMPTY_ROW, EMPTY_ROW] };
  const { result, rerender } = renderHook(
    (menuId: string) => {
      const [comboGroups, onComboGroupsChange] = useState<ComboGroupDraft[]>([first]);
      return { comboGroups, ...useComboGroupOperations({ menuId, comboGroups, onComboGroupsChange }) };
    },
    { initialProps: 'a' },
  );
  // `void` drops the promise, which keeps `act` synchronous; the products are still pending
  // afterwards.
  const chooseCategory = (rowIndex: number, categoryId: string) =>
    act(() => void result.current.handleCategoryChange('g', rowIndex, categoryId));
  const rows = () => result.current.comboGroups[0]!.items;
  const offered = (rowIndex: number) =>
    result.current.getFilteredProducts(result.current.comboGroups[0]!, rowIndex).map(({ id }) => id);
  return { result, rerender, respond, chooseCategory, rows, offered, alerts: hearAlerts() };
}

test('the categories are flattened in order, and those of a previous menu are dropped', async () => {
  const { result, rerender, respond } = setUp();
  const entry = (id: string, order: number, parentCategoryId?: string) => ({
    id,
    order,
    parentCategoryId,
    category: { name: id },
  });
  // The menu changes while the request for "a" is open. That one is answered last and must not
  // replace the categories of "b".
  rerender('b');
  await respond.b!([
    entry('A', 2),
    entry('B', 1),
    entry('B1', 2, 'B'),
    entry('B2', 1, 'B'),
    entry('deep', 0, 'B1'),
  ]);
  await respond.a!([entry('late', 1)]);
  // "B" has order 1 and comes before "A"; its children stand in for it, sorted by their own order.
  // The third level, "deep", is not listed.
  expect(result.current.categories.map(({ category }) => category?.name)).toEqual(['B - B2', 'B - B1', 'A']);
  expect(result.current.categoriesLoading).toBe(false);
});

test('a group needs a new name and keeps its last row', async () => {
  const { result, rows, alerts } = setUp();
  // A blank name, a duplicate that differs only in case and spaces, and a valid name that gets
  // trimmed.
  for (const name of ['  ', ' KOLA ', ' Tatlı ']) {
    act(() => result.current.setNewGroupName(name));
    act(() => result.current.handleAddGroup());
  }
  expect(result.current.comboGroups[1]).toMatchObject({ groupName: 'Tatlı', order: 1, items: [EMPTY_ROW] });
  // Both removals run before a render. The second must already see one remaining row and be
  // refused.
  act(() => {
    result.current.handleRemoveItemFromGroup('g', 0);
    result.current.handleRemoveItemFromGroup('g', 0);
  });
  expect(rows()).toHaveLength(1);
  expect(alerts).toEqual([
    'Grup adi zorunludur',
    'Bu isimde bir grup zaten mevcut',
    'Grupta en az bir urun satiri olmalidir',
  ]);
  await act(() => result.current.handleRemoveGroup('g'));
  expect(result.current.comboGroups.map(({ groupName }) => groupName)).toEqual(['Tatlı']);
});

test('a product is offered once per group, and its portions keep their extra prices', async () => {
  const { result, respond, chooseCategory, rows, offered } = setUp();
  // Both rows ask for the same category, and only the second request is answered below. It fills
  // both rows, because products are assigned by category.
  for (const rowIndex of [0, 1]) chooseCategory(rowIndex, 'drinks');
  await respond.drinks!(DRINKS);
  act(() => result.current.handleProductChange('g', 0, 'su'));
  expect([offered(0), offered(1)]).toEqual([['su', 'kola'], ['kola']]);

  act(() => result.current.handleProductChange('g', 1, 'kola'));
  // "su" has a single portion, which is selected at once; "kola" has two, so none is.
  expect(rows().map((row) => row.selectedPortions)).toEqual([[{ id: 'tek', extraPrice: 0 }], []]);
  // Three changes without a render in between: each has to build on the one before, or the price
  // of 5 would be lost.
  act(() => {
    result.current.handlePortionChange('g', 1, ['p1']);
    result.current.handlePortionExtraPriceChange('g', 1, 'p1', 5);
    result.current.handlePortionChange('g', 1, ['p2', 'p1', 'unknown']);
  });
  expect(rows()[1]!.selectedPortions).toEqual([
    { id: 'p2', extraPrice: 0 },
    { id: 'p1', extraPrice: 5 },
  ]);
  chooseCategory(1, 'soups');
  expect(rows()[1]).toEqual({ ...EMPTY_ROW, categoryId: 'soups' });
});

// The row asks for soups, then drinks, and moves from index 1 to 0 before either answer. The
// drinks must still find it, and the late soups must not.
test('late products follow a row that has moved, and never reach one with another category', async () => {
  const { result, respond, chooseCategory, rows, offered } = setUp();
  chooseCategory(1, 'soups');
  chooseCategory(1, 'drinks');
  act(() => result.current.handleRemoveItemFromGroup('g', 0));
  await respond.drinks!(DRINKS);
  await respond.soups!([product('mercimek')]);
  expect(rows()).toHaveLength(1);
  expect(offered(0)).toEqual(['su', 'kola']);
});
