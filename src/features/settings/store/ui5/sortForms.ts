/*
 * Provides state and actions for five reorderable lists: payments, departments, products, regions
 * and tables. Each reorder calls move on the draft list, and the forms differ in what follows a
 * successful move. Payments get new order numbers, departments, regions and tables get an updated
 * draggedIndex, and products get nothing further.
 */
import { move } from '@/core/store/draftLists';
import type { SliceTools } from '@/core/store/sliceTools';
import { type NativeSortItem, renumber } from './sortList';

/**
 * All five lists start from this one array, so it must not be changed directly; a push here would
 * show up in each form.
 */
const NO_ENTRIES: NativeSortItem[] = [];
/**
 * The cast keeps number in the type. A bare null would leave the index fields unable to take a
 * number.
 */
const NO_INDEX = null as number | null;

export const SORT_FORMS = {
  su5SortPaymentForm: { items: NO_ENTRIES },
  su5SortDepartmentForm: { sortedDepartments: NO_ENTRIES, draggedIndex: NO_INDEX, saving: false },
  su5SortProductForm: {
    sortedProducts: NO_ENTRIES,
    saving: false,
    draggedItem: null as NativeSortItem | null,
    dragOverIndex: NO_INDEX,
  },
  su5SortRegionForm: { sortedRegions: NO_ENTRIES, draggedIndex: NO_INDEX },
  su5SortTableForm: { sortedTables: NO_ENTRIES, draggedIndex: NO_INDEX },
};

/**
 * Selects the tools of one form by its state key, so that a builder can name only the fields of
 * its own form.
 */
type Tools<Form extends keyof typeof SORT_FORMS> = SliceTools<(typeof SORT_FORMS)[Form]>;
type Drag = { fromIndex: number; toIndex: number };

export const sortPaymentActions = ({ setters, reset, edit }: Tools<'su5SortPaymentForm'>) => ({
  ...setters({ setSu5SortPaymentItems: ['items', 'setSortPayItems'] }),
  reorderSu5SortPaymentItems: edit(
    'reorderSortPayItems',
    ({ items }, drag: { oldIndex: number; newIndex: number }) => {
      // Moving one row shifts those between the two positions, so the whole list is renumbered.
      // Taking index 0 to 2 in rows 1, 2, 3 gives orders 2, 3, 1 until renumber makes them 1, 2, 3
      // again.
      if (move(items, drag.oldIndex, drag.newIndex)) renumber(items);
    },
  ),
  resetSu5SortPaymentForm: reset('resetSortPay'),
});

export const sortDepartmentActions = ({ setters, reset, edit }: Tools<'su5SortDepartmentForm'>) => ({
  ...setters({
    setSu5SortDeptItems: ['sortedDepartments', 'setSortDeptItems'],
    setSu5SortDeptDraggedIndex: ['draggedIndex', 'setSortDeptDrag'],
    setSu5SortDeptSaving: ['saving', 'setSortDeptSaving'],
  }),
  reorderSu5SortDeptItems: edit('reorderSortDeptItems', (form, drag: Drag) =>
    dragTo(form, form.sortedDepartments, drag),
  ),
  resetSu5SortDepartmentForm: reset('resetSortDept'),
});

/**
 * This form tracks the dragged item itself and the index it hovers over. A reorder updates
 * neither, so the caller has to set them, and the rows keep their old order values.
 */
export const sortProductActions = ({ setters, reset, edit }: Tools<'su5SortProductForm'>) => ({
  ...setters({
    setSu5SortProdItems: ['sortedProducts', 'setSortProdItems'],
    setSu5SortProdSaving: ['saving', 'setSortProdSaving'],
    setSu5SortProdDraggedItem: ['draggedItem', 'setSortProdDrag'],
    setSu5SortProdDragOverIndex: ['dragOverIndex', 'setSortProdDragOver'],
  }),
  reorderSu5SortProdItems: edit('reorderSortProdItems', (form, drag: Drag) =>
    move(form.sortedProducts, drag.fromIndex, drag.toIndex),
  ),
  resetSu5SortProductForm: reset('resetSortProd'),
});

export const sortRegionActions = ({ setters, reset, edit }: Tools<'su5SortRegionForm'>) => ({
  ...setters({
    setSu5SortRegionItems: ['sortedRegions', 'setSortRegionItems'],
    setSu5SortRegionDraggedIndex: ['draggedIndex', 'setSortRegionDrag'],
  }),
  reorderSu5SortRegionItems: edit('reorderSortRegionItems', (form, drag: Drag) =>
    dragTo(form, form.sortedRegions, drag),
  ),
  resetSu5SortRegionForm: reset('resetSortRegion'),
});

export const sortTableActions = ({ setters, reset, edit }: Tools<'su5SortTableForm'>) => ({
  ...setters({
    setSu5SortTableItems: ['sortedTables', 'setSortTableItems'],
    setSu5SortTableDraggedIndex: ['draggedIndex', 'setSortTableDrag'],
  }),
  reorderSu5SortTableItems: edit('reorderSortTableItems', (form, drag: Drag) =>
    dragTo(form, form.sortedTables, drag),
  ),
  resetSu5SortTableForm: reset('resetSortTable'),
});

/**
 * Moves a row and lets draggedIndex follow it, so that a caller can use it as the next fromIndex:
 * a move from 1 to 3 leaves it at 3. If move reports no change, the index stays as it was. The
 * list is passed separately because each form names it differently.
 */
function dragTo(
  form: { draggedIndex: number | null },
  entries: NativeSortItem[],
  { fromIndex, toIndex }: Drag,
): void {
  if (move(entries, fromIndex, toIndex)) form.draggedIndex = toIndex;
}
