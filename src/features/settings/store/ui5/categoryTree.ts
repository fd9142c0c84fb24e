/*
 * Holds a category tree and builds the actions that expand its nodes and move them one step among
 * their siblings. Each move first turns an id into an index, then passes the list and index to
 * step, which changes the draft list in place.
 */
import { type Direction, step } from '@/core/store/draftLists';
import type { SliceTools } from '@/core/store/sliceTools';
import type { CategoryTreeNode } from '@/data/catalogue/catalogueTypes';
import { indexOfCategory, toggleExpanded } from '../categoryNodes';

export const CATEGORY_TREE = { items: [] as CategoryTreeNode[] };

/** Moves leave the nodes' `order` alone: the page numbers them when it saves. */
export const categoryTreeActions = ({ setters, reset, edit }: SliceTools<typeof CATEGORY_TREE>) => ({
  ...setters({ setSu5CategorySortList: ['items', 'setCatSortList'] }),
  toggleSu5CategorySortExpanded: edit('toggleCatSortExp', ({ items }, id: string) =>
    toggleExpanded(items, id),
  ),
  moveSu5CategorySortItem: edit(
    'moveCatSortItem',
    ({ items }, change: { categoryId: string; direction: Direction }) =>
      step(items, indexOfCategory(items, change.categoryId), change.direction),
  ),
  moveSu5CategorySortSubItem: edit(
    'moveCatSortSubItem',
    ({ items }, change: { parentId: string; subId: string; direction: Direction }) => {
      // An unknown parent, or one without subCategories, yields an empty list, so the step has
      // nothing to move and no other parent's children are touched.
      const siblings = items[indexOfCategory(items, change.parentId)]?.subCategories ?? [];
      step(siblings, indexOfCategory(siblings, change.subId), change.direction);
    },
  ),
  resetSu5CategorySortList: reset('resetCatSort'),
});
