import type { SalesTable } from '@/data/tables/tableTypes';
import {
  DEFAULT_GRID_SIZE,
  DEFAULT_TABLE_SIZE,
  type TablePosition,
  TableShape,
} from '@/data/tables/tableViewTypes';
import type { CustomTable } from '@/features/tables/tablePlanTypes';

export interface Point {
  x: number;
  y: number;
}

const TABLES_PER_ROW = 5;

/** Tables without a saved position fill rows of five. A saved position may lack any member. */
export function layOutTables(tables: SalesTable[], positions: Partial<TablePosition>[] = []): CustomTable[] {
  const { width, height } = DEFAULT_TABLE_SIZE;
  return tables.map((table, index) => {
    const saved = positions.find(({ tableId }) => tableId === table.id);
    return {
      id: table.id,
      name: table.name,
      x: saved?.x ?? (index % TABLES_PER_ROW) * (width + DEFAULT_GRID_SIZE),
      y: saved?.y ?? Math.floor(index / TABLES_PER_ROW) * (height + DEFAULT_GRID_SIZE),
      width: saved?.width ?? width,
      height: saved?.height ?? height,
      rotation: saved?.rotation ?? 0,
      shape: saved?.shape ?? TableShape.RoundedRectangle,
      isCustomPositioned: Boolean(saved),
      isCustomSized: Boolean(saved?.width),
      isCustomShaped: Boolean(saved?.shape),
      originalTable: table,
    };
  });
}

export const toTablePositions = (tables: CustomTable[]): TablePosition[] =>
  tables.map(({ id, x, y, width, height, rotation, shape }) => ({
    tableId: id,
    x,
    y,
    width,
    height,
    rotation,
    shape,
  }));

/** Every table counts as its unrotated rectangle. Touching edges do not overlap. */
export const overlapsAnother = (table: CustomTable, tables: CustomTable[]): boolean =>
  tables.some(
    (other) =>
      other.id !== table.id &&
      table.x < other.x + other.width &&
      table.x + table.width > other.x &&
      table.y < other.y + other.height &&
      table.y + table.height > other.y,
  );

/** Keeps a point on the canvas and, with a step above 0, on the grid. */
export function toCanvasPlace({ x, y }: Point, step: number): Point {
  const snap = (value: number) =>
    step > 0 ? Math.round(Math.max(0, value) / step) * step : Math.max(0, value);
  return { x: snap(x), y: snap(y) };
}
