/*
 * Lets a user rearrange the tables of one area and hands the result to the caller's onSave as a
 * complete configuration. Effects copy the incoming tables and config into the table store, the
 * drag handlers and setters change them there, and saving reads them back from the store. The
 * async actions live outside the hook and take the area of the render that created them. Both
 * resets save first and touch the store after success, so a refused reset leaves the screen
 * unchanged.
 */
import { useCallback, useEffect, useState } from 'react';
import { log } from '@/core/log/logService';
import { facade } from '@/core/store/facade';
import type { SalesTable } from '@/data/tables/tableTypes';
import {
  DEFAULT_GRID_SIZE,
  DEFAULT_TABLE_VIEW_CONFIG,
  type TableShape,
  type TableViewConfig,
} from '@/data/tables/tableViewTypes';
import { useTableStore } from '@/features/tables/tableStore';
import { createTableDrag } from './tableDrag';
import { layOutTables, toTablePositions } from './tableLayout';

interface EditedArea {
  /**
   * Key of this area's entry in config.customizations.
   */
  regionId: string;
  /** A new list, like a new `config`, lays the tables out again and drops unsaved moves: keep its identity. */
  tables: SalesTable[];
  /** As parsed from the branch settings, so any member may be missing. */
  config: TableViewConfig;
  /**
   * Should resolve to false on failure: a rejection would end toggleCustomizationMode before it
   * switches the mode.
   */
  onSave: (config: TableViewConfig) => Promise<boolean>;
}

/**
 * Fetches the state at call time, so the async functions see current values and not those of a
 * past render.
 */
const editor = () => useTableStore.getState();

const changeTableShape = (tableId: string, shape: TableShape) =>
  editor().tblChangeCustomTableShape({ tableId, shape });
const updateTablePosition = (tableId: string, x: number, y: number) =>
  editor().tblUpdateCustomTablePosition({ tableId, x, y });

const useEditorState = facade(useTableStore, (state) => ({
  isCustomizing: state.tblIsCustomizing,
  showGrid: state.tblShowGrid,
  gridSize: state.tblGridSize,
  snapToGrid: state.tblSnapToGrid,
  customTables: state.tblCustomTables,
  selectedTable: state.tblSelectedCustomTable,
  isDragging: state.tblIsDragging,
  setShowGrid: state.tblSetShowGrid,
  setGridSize: state.tblSetGridSize,
  setSnapToGrid: state.tblSetSnapToGrid,
  setSelectedTable: state.tblSetSelectedCustomTable,
  changeTableShape,
  updateTablePosition,
}));

/** Edits the free layout of one area. Changes stay in the table store until they are saved. */
export function useTableCustomization(area: EditedArea) {
  const { regionId, tables, config } = area;
  // The initializer form keeps one drag object across renders, so a drag in progress survives the
  // re-renders that its own moves cause.
  const [drag] = useState(createTableDrag);
  const initializeCustomTables = useCallback(
    () =>
      editor().tblSetCustomTables(layOutTables(tables, config.customizations?.[regionId]?.positions ?? [])),
    [tables, config, regionId],
  );

  useEffect(() => {
    // An empty list leaves the store as it is; saveCustomization relies on the same length test
    // before it writes positions.
    if (tables.length > 0) initializeCustomTables();
  }, [tables, initializeCustomTables]);
  useEffect(() => {
    // The ?? operator lets a stored false or 0 through; a grid step of 0 is a valid choice that
    // turns snapping off.
    editor().tblSetShowGrid(config.showGrid ?? false);
    editor().tblSetGridSize(config.gridSize ?? DEFAULT_GRID_SIZE);
    editor().tblSetSnapToGrid(config.snapToGrid ?? true);
  }, [config]);

  return {
    ...useEditorState(),
    ...drag,
    initializeCustomTables,
    toggleCustomizationMode: () => toggleCustomizationMode(area),
    saveCustomization: () => saveCustomization(area),
    resetRegionLayout: () => resetRegionLayout(area),
    resetAllCustomizations: () => resetAllCustomizations(area),
  };
}

async function toggleCustomizationMode(area: EditedArea): Promise<void> {
  // Taken before the await, so the mode flips relative to the moment of the tap. The result of the
  // save is not checked: edit mode ends even when saving fails, and the moved tables remain in the
  // store.
  const wasEditing = editor().tblIsCustomizing;
  if (wasEditing) await saveCustomization(area);
  editor().tblSetIsCustomizing(!wasEditing);
  editor().tblSetSelectedCustomTable(null);
  log('Table', 'info', `Masa özelleştirme modu ${wasEditing ? 'kapatıldı' : 'açıldı'}`);
}

async function saveCustomization({ regionId, tables, config, onSave }: EditedArea): Promise<boolean> {
  const {
    tblCustomTables,
    tblShowGrid: showGrid,
    tblGridSize: gridSize,
    tblSnapToGrid: snapToGrid,
  } = editor();
  // A copy, because config belongs to the caller; spreading a missing customizations gives an
  // empty object.
  const customizations = { ...config.customizations };
  // Without tables, as after a failed read, the store holds nothing or another area: the saved layout stays.
  if (tables.length > 0) {
    const positions = toTablePositions(tblCustomTables);
    // Replaces this area's entry as a whole; the entries of other areas are carried over from
    // config.
    customizations[regionId] = {
      regionId,
      positions,
      gridSize,
      snapToGrid,
      lastModified: new Date().toISOString(),
    };
  }
  // The spread of config comes first, so mode and other members survive while the grid values from
  // the store win.
  const isSaved = await onSave({ ...config, showGrid, gridSize, snapToGrid, customizations });
  if (isSaved)
    log('Table', 'info', 'Masa özelleştirme kaydedildi', { regionId, tableCount: tblCustomTables.length });
  else log('Table', 'warn', 'Masa özelleştirme kaydedilemedi', { regionId });
  return isSaved;
}

async function resetRegionLayout({ regionId, tables, config, onSave }: EditedArea): Promise<boolean> {
  const customizations = { ...config.customizations };
  // Removes the key from the copy. With garden and hall saved, resetting hall sends garden alone.
  delete customizations[regionId];
  if (!(await onSave({ ...config, customizations }))) {
    log('Table', 'warn', 'Bölge düzeni sıfırlanamadı', { regionId });
    return false;
  }
  // Called without saved positions, so each table gets its default place in the rows.
  editor().tblSetCustomTables(layOutTables(tables));
  log('Table', 'info', 'Bölge düzeni sıfırlandı', { regionId });
  return true;
}

async function resetAllCustomizations({ config, onSave }: EditedArea): Promise<boolean> {
  // Starts from the defaults, so the layouts of all areas and the grid settings go; mode is the
  // one member kept.
  if (!(await onSave({ ...DEFAULT_TABLE_VIEW_CONFIG, mode: config.mode }))) {
    log('Table', 'warn', 'Tüm masa özelleştirmeleri sıfırlanamadı');
    return false;
  }
  // The list stays empty until a new config or table list reruns the layout effect, or
  // initializeCustomTables is called.
  editor().tblSetCustomTables([]);
  log('Table', 'info', 'Tüm masa özelleştirmeleri sıfırlandı');
  return true;
}
