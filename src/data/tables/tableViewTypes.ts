/** Simple is a plain grid; Custom draws each table at its saved position. */
export const TableScreenMode = { Simple: 0, Sketch: 1, Custom: 2 } as const;
export type TableScreenMode = (typeof TableScreenMode)[keyof typeof TableScreenMode];

export const TableCustomizationMode = { View: 0, Edit: 1 } as const;
export type TableCustomizationMode = (typeof TableCustomizationMode)[keyof typeof TableCustomizationMode];

export const TableShape = {
  Rectangle: 'rectangle',
  Circle: 'circle',
  Oval: 'oval',
  RoundedRectangle: 'rounded-rectangle',
} as const;
export type TableShape = (typeof TableShape)[keyof typeof TableShape];

/** Positions and sizes are in points from the plan's top left corner. */
export interface TablePosition {
  tableId: string;
  x: number;
  y: number;
  width: number;
  height: number;
  rotation: number;
  shape: TableShape;
}

export interface RegionCustomization {
  regionId: string;
  positions: TablePosition[];
  gridSize: number;
  snapToGrid: boolean;
  lastModified: string;
}

export interface TableViewConfig {
  mode: TableScreenMode;
  customizationMode: TableCustomizationMode;
  showGrid: boolean;
  gridSize: number;
  snapToGrid: boolean;
  /** Keyed by area id. */
  customizations: Record<string, RegionCustomization>;
}

export const DEFAULT_TABLE_SIZE = { width: 150, height: 150 };
export const DEFAULT_GRID_SIZE = 20;

export const DEFAULT_TABLE_VIEW_CONFIG: TableViewConfig = {
  mode: TableScreenMode.Simple,
  customizationMode: TableCustomizationMode.View,
  showGrid: false,
  gridSize: DEFAULT_GRID_SIZE,
  snapToGrid: true,
  customizations: {},
};

/** Defaults for the branch settings of the same names. */
export const DEFAULT_TABLE_COLORS = {
  generalTableColor: '#ee403c',
  timeoutTableColor: '#ee403c',
  lockedTableColor: '#6b7280',
  /** Idle minutes until a table gets the timeout colour. */
  tableColorChangingTime: 30,
};
