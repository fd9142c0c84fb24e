import type { ReactNode } from 'react';

export interface DragSortListProps<Row> {
  rows: Row[];
  /** The content of a row, after its grip. */
  renderRow: (row: Row) => ReactNode;
  /** Called on a drop, with all rows in their new order. */
  onReorder: (rows: Row[]) => void;
}
