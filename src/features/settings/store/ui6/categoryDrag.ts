/*
 * Holds a category tree together with the state of a drag. Starting a drag sets the id, the node
 * and the sub-category flag in one action, while ending it resets only the id and the node.
 * Parents are reordered by index, sub-categories by the ids of the dragged node and its target.
 */
import { move } from '@/core/store/draftLists';
import type { SliceTools } from '@/core/store/sliceTools';
import type { CategoryTreeNode } from '@/data/catalogue/catalogueTypes';
import { indexOfCategory, toggleExpanded } from '../categoryNodes';
import { NO_ID } from '../sharedFields';

export const CATEGORY_DRAG = {
  categories: [] as CategoryTreeNode[],
  activeId: NO_ID,
  activeDragItem: null as CategoryTreeNode | null,
  isDraggingSubCategory: false,
};

export const categoryDragActions = ({ setters, setAll, reset, edit }: SliceTools<typeof CATEGORY_DRAG>) => ({
  ...setters({
    setSu6CatDndCategories: ['categories', 'setCatDndCats'],
    setSu6CatDndActiveId: ['activeId', 'setCatDndActiveId'],
    setSu6CatDndActiveDragItem: ['activeDragItem', 'setCatDndDragItem'],
    setSu6CatDndIsDraggingSubCategory: ['isDraggingSubCategory', 'setCatDndIsDragSub'],
  }),
  setSu6CatDndDragStart: setAll('setCatDndDragStart', 'activeId', 'activeDragItem', 'isDraggingSubCategory'),
  setSu6CatDndDragEnd: reset('setCatDndDragEnd', 'activeId', 'activeDragItem'),
  reorderSu6CatDndParents: edit(
    'reorderCatDndParents',
    ({ categories }, drag: { oldIndex: number; newIndex: number }) =>
      move(categories, drag.oldIndex, drag.newIndex),
  ),
  reorderSu6CatDndSubCategories: edit('reorderCatDndSubs', moveWithinParent),
  toggleSu6CatDndExpanded: edit('toggleCatDndExp', ({ categories }, id: string) =>
    toggleExpanded(categories, id),
  ),
  resetSu6CategoryDnd: reset('resetCatDnd'),
});

/**
 * The caller does not name the parent, so each parent's list is searched in turn until one move
 * succeeds.
 */
function moveWithinParent(
  { categories }: typeof CATEGORY_DRAG,
  drag: { activeId: string; overId: string },
): void {
  for (const { subCategories } of categories) {
    const to = indexOfCategory(subCategories, drag.overId);
    // Both indexes come from the same list, which keeps a node among its siblings. With children
    // x, y, z, dragging x over z asks for a move from 0 to 2.
    if (to >= 0 && move(subCategories, indexOfCategory(subCategories, drag.activeId), to)) return;
  }
}
