/*
 * Tests the reordering actions of the two sort stores: flat lists, payment types, tables and the
 * category tree. Each test loads its own list first, since the stores keep their state between
 * tests. Results are turned into short strings, so the expected order, numbers and expansion can
 * be read in one line.
 */
import type { CategoryTreeNode } from '@/data/catalogue/catalogueTypes';
import { useSettingsUI5Store } from './ui5/settingsUI5Store';
import type { NativeSortItem } from './ui5/sortList';
import { useSettingsUI6Store } from './ui6/settingsUI6Store';

const ui5 = useSettingsUI5Store.getState;
const ui6 = useSettingsUI6Store.getState;

/**
 * The orders differ from the places 1 and 2 for A and B, while C already has the 3 that its place
 * calls for.
 */
const ENTRIES = [
  { id: 'A', name: '', order: 4 },
  { id: 'B', name: '', order: 9 },
  { id: 'C', name: '', order: 3 },
];
/**
 * Joins id and order, so the untouched list reads "A4 B9 C3".
 */
const describeEntries = (entries: NativeSortItem[]) => entries.map(({ id, order }) => id + order).join(' ');

/**
 * Makes one child per character of subIds; "xy" gives the sub-categories x and y.
 */
const node = (id: string, subIds = ''): CategoryTreeNode => ({
  id,
  category: { id, name: id },
  parentCategoryId: null,
  isActive: true,
  subCategories: [...subIds].map((subId) => node(subId)),
});
const TREE = [node('X', 'xy'), node('Y', 'abcd')];
/**
 * Writes parents before their children and a plus after an expanded node. TREE reads "XxyYabcd".
 */
const describeTree = (nodes: CategoryTreeNode[]): string =>
  nodes
    .map(({ id, expanded, subCategories }) => id + (expanded ? '+' : '') + describeTree(subCategories))
    .join('');

test('a drag renumbers the list and copies only the entries whose place changed', () => {
  ui5().updateSu5NativeSortItemsOrder(ENTRIES);
  expect(describeEntries(ui5().su5NativeSortItems)).toBe('A1 B2 C3');
  // C needs no new number, so it must remain the same object.
  expect(ui5().su5NativeSortItems[2]).toBe(ENTRIES[2]);
  expect(describeEntries(ENTRIES)).toBe('A4 B9 C3');
});

// A step that moves something renumbers the whole list. A step past either end, or with an unknown
// id, leaves even the old numbers 4, 9 and 3.
test.each([
  ['B', 'down', 'A1 C2 B3'],
  ['B', 'up', 'B1 A2 C3'],
  ['A', 'up', 'A4 B9 C3'],
  ['C', 'down', 'A4 B9 C3'],
  ['unknown', 'down', 'A4 B9 C3'],
] as const)('stepping %s %s gives %s', (itemId, direction, expected) => {
  ui5().setSu5NativeSortItems(ENTRIES);
  ui5().moveSu5NativeSortItemStep({ itemId, direction });
  expect(describeEntries(ui5().su5NativeSortItems)).toBe(expected);
});

test('a move renumbers payment types but not tables', () => {
  ui5().setSu5SortPaymentItems(ENTRIES);
  // A goes from place 0 to 2. Payment types are numbered anew, while the tables below keep 9, 3
  // and 4 and show the move by position alone.
  ui5().reorderSu5SortPaymentItems({ oldIndex: 0, newIndex: 2 });
  expect(describeEntries(ui5().su5SortPaymentForm.items)).toBe('B1 C2 A3');
  ui5().setSu5SortTableItems(ENTRIES);
  ui5().reorderSu5SortTableItems({ fromIndex: 0, toIndex: 2 });
  expect(describeEntries(ui5().su5SortTableForm.sortedTables)).toBe('B9 C3 A4');
  expect(ui5().su5SortTableForm.draggedIndex).toBe(2);
});

// Y moves before X, a steps behind b within Y, and X is expanded. The calls for a under X and for
// expanding a must change nothing.
test('categories step within their own level, and only top categories expand', () => {
  ui5().setSu5CategorySortList(TREE);
  ui5().moveSu5CategorySortItem({ categoryId: 'Y', direction: 'up' });
  for (const parentId of ['X', 'Y'])
    ui5().moveSu5CategorySortSubItem({ parentId, subId: 'a', direction: 'down' });
  for (const id of ['X', 'a']) ui5().toggleSu5CategorySortExpanded(id);
  expect(describeTree(ui5().su5CategorySortList.items)).toBe('YbacdX+xy');
});

// The dragged item takes the place of the one it is dropped on: a over c turns abcd into bcad. In
// the last row x belongs to another parent, so the order stays.
test.each([
  ['a', 'c', 'XxyYbcad'],
  ['d', 'b', 'XxyYadbc'],
  ['a', 'x', 'XxyYabcd'],
])('dragging sub-category %s over %s gives %s', (activeId, overId, expected) => {
  ui6().setSu6CatDndCategories(TREE);
  ui6().reorderSu6CatDndSubCategories({ activeId, overId });
  expect(describeTree(ui6().su6CategoryDnd.categories)).toBe(expected);
});
