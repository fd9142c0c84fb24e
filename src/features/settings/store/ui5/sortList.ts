/*
 * Keeps one working list of sortable rows and the numbering that goes with it. A step finds its
 * row by id, moves it and renumbers the draft in place. The bulk update instead takes a plain
 * array, copies only the rows whose order is wrong and reuses the others.
 */
import { type Direction, step } from '@/core/store/draftLists';
import type { SliceTools } from '@/core/store/sliceTools';

/** A row of a drag-to-sort dialog. Further members are carried along unchanged. */
export interface NativeSortItem {
  id: string;
  name: string;
  /** Starts at 1. */
  order: number;
  price?: number;
  image?: string;
}

/** The one list that all sort dialogs share. */
export const sortListActions = ({ replace, reset, edit }: SliceTools<NativeSortItem[]>) => ({
  setSu5NativeSortItems: replace('setNativeSortItems', (entries: NativeSortItem[]) => entries),
  updateSu5NativeSortItemsOrder: replace('updateNativeSortOrder', (entries: NativeSortItem[]) =>
    entries.map((entry, index) => (entry.order === index + 1 ? entry : { ...entry, order: index + 1 })),
  ),
  moveSu5NativeSortItemStep: edit(
    'moveNativeSortStep',
    (entries, change: { itemId: string; direction: Direction }) => {
      const index = entries.findIndex(({ id }) => id === change.itemId);
      if (step(entries, index, change.direction)) renumber(entries);
    },
  ),
  resetSu5NativeSortItems: reset('resetNativeSort'),
});

/**
 * Changes the rows themselves, so pass it a draft. Orders 2, 1, 3 become 1, 2, 3 by position.
 */
export function renumber(entries: NativeSortItem[]): void {
  for (const [index, entry] of entries.entries()) entry.order = index + 1;
}
