/*
 * Moves a table across the editor's canvas: a press starts the drag, each move writes a new
 * position to the store, and the release settles the final place. The table being dragged lives in
 * this closure, while the dragging flag and the positions live in the store.
 */
import type { CustomTable } from '@/features/tables/tablePlanTypes';
import { useTableStore } from '@/features/tables/tableStore';
import { overlapsAnother, type Point, toCanvasPlace } from './tableLayout';

interface Pointer {
  clientX: number;
  clientY: number;
}

interface PointerPress extends Pointer {
  preventDefault(): void;
  stopPropagation(): void;
}

/** The canvas's top left corner in client coordinates. */
interface Canvas {
  left: number;
  top: number;
}

/** The pointer handlers of one editor. A table dropped onto another returns to the last free place it passed. */
export function createTableDrag() {
  let drag: { table: CustomTable; grab: Point; lastFree: Point } | null = null;

  return {
    handleMouseDown(event: PointerPress, table: CustomTable, canvas: Canvas): void {
      const editor = useTableStore.getState();
      // Outside the editing mode the event is left untouched for other handlers.
      if (!editor.tblIsCustomizing) return;
      event.preventDefault();
      event.stopPropagation();
      const { x, y } = table;
      // Remembers where the table was grabbed, so it does not jump to the pointer. With the canvas
      // at 100, the table at 120 and the pointer at 250, the grab is 30; a move to 300 then gives
      // 170.
      const grab = { x: event.clientX - canvas.left - x, y: event.clientY - canvas.top - y };
      drag = { table, grab, lastFree: { x, y } };
      editor.tblSetIsDragging(true);
      editor.tblSetSelectedCustomTable(table);
    },

    handleMouseMove({ clientX, clientY }: Pointer, canvas: Canvas): void {
      const editor = useTableStore.getState();
      if (!editor.tblIsDragging || !drag) return;
      const place = toCanvasPlace(
        { x: clientX - canvas.left - drag.grab.x, y: clientY - canvas.top - drag.grab.y },
        editor.tblSnapToGrid ? editor.tblGridSize : 0,
      );
      // An occupied place is not remembered, but the table still moves there, so it can be dragged
      // across others.
      if (!overlapsAnother({ ...drag.table, ...place }, editor.tblCustomTables)) drag.lastFree = place;
      editor.tblUpdateCustomTablePosition({ tableId: drag.table.id, ...place });
    },

    handleMouseUp(): void {
      const editor = useTableStore.getState();
      // Takes the position from the store, as the last move left it.
      const dropped = editor.tblCustomTables.find(({ id }) => id === drag?.table.id);
      if (drag && dropped && overlapsAnother(dropped, editor.tblCustomTables)) {
        editor.tblUpdateCustomTablePosition({ tableId: dropped.id, ...drag.lastFree });
      }
      drag = null;
      editor.tblSetIsDragging(false);
    },
  };
}
