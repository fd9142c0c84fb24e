import type { ReactElement } from 'react';
import { lateComponent } from '@/ui/layout/lateComponent';
import type { DragSortListProps } from './dragSortProps';

/** A list whose rows are dragged after a long press. Its libraries load when it is first shown. */
export const DragSortList = lateComponent(async () => (await import('./DraggableRows')).DraggableRows) as <
  Row extends { id: string },
>(
  props: DragSortListProps<Row>,
) => ReactElement;
