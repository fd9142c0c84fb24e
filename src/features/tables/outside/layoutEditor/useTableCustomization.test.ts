/*
 * Runs the layout editor hook against the real table store, with a mocked onSave in place of the
 * settings backend. Each test renders area 'hall' through renderEditor, drives the returned
 * handlers inside act, then reads either the laid-out tables or the configuration that onSave
 * received. The cases cover how saved positions merge with default places, where a dragged table
 * ends up, and what a save or reset writes. They also fix what remains in the store when onSave
 * answers false.
 */
import { act, renderHook } from '@testing-library/react-native';
import type { SalesTable } from '@/data/tables/tableTypes';
import { DEFAULT_TABLE_VIEW_CONFIG, type TableViewConfig } from '@/data/tables/tableViewTypes';
import { useTableStore } from '@/features/tables/tableStore';
import { useTableCustomization } from './useTableCustomization';

const TABLES = [...'abcdefg'].map((id) => ({ id, name: id }) as SalesTable);
const CANVAS = { left: 100, top: 50 };
/**
 * Deliberately incomplete: the tests expect this area to pass through a save of 'hall' exactly as
 * it stands.
 */
const GARDEN = { regionId: 'garden', positions: [{ tableId: 'z', x: 5 }] };
/**
 * Table c lacks y and width, so it shows which values fill the gaps, while f brings its own width.
 */
const HALL = {
  regionId: 'hall',
  positions: [
    { tableId: 'c', x: 900 },
    { tableId: 'f', x: 1200, y: 0, width: 80 },
  ],
};
const CONFIG = { mode: 2, customizations: { garden: GARDEN, hall: HALL } } as unknown as TableViewConfig;

// The table store is a module singleton, so tables, edit mode and selection would otherwise leak
// into the next test.
beforeEach(() => useTableStore.getState().tblClearCustomizationState());

function renderEditor({ tables = TABLES, config = CONFIG } = {}) {
  const onSave = jest.fn(async (_: TableViewConfig) => true);
  const { result } = renderHook(() => useTableCustomization({ regionId: 'hall', tables, config, onSave }));
  // Reads result.current at call time, so it sees the latest render and not the one from
  // renderEditor.
  const tableOf = (id: string) => result.current.customTables.find((table) => table.id === id);
  /** Grabs the first table 10 points inside its corner and moves that corner along the path. */
  const dragFirst = (path: number[][]) =>
    act(() => {
      // Canvas offset plus the 10-point grab: corner (0, 400) becomes pointer (110, 460), that is
      // 100 + 0 + 10 and 50 + 400 + 10.
      const pointerAt = ([x = 0, y = 0]: number[]) => ({ clientX: x + 110, clientY: y + 60 });
      const press = { ...pointerAt([0, 0]), preventDefault() {}, stopPropagation() {} };
      const table = tableOf('a');
      if (table) result.current.handleMouseDown(press, table, CANVAS);
      for (const place of path) result.current.handleMouseMove(pointerAt(place), CANVAS);
      result.current.handleMouseUp();
    });
  return { result, onSave, tableOf, dragFirst };
}

test('uses the saved members of a position and rows of five for the rest', () => {
  const { tableOf } = renderEditor();
  expect(tableOf('c')).toMatchObject({
    x: 900,
    y: 0,
    width: 150,
    isCustomPositioned: true,
    isCustomSized: false,
  });
  expect(tableOf('f')).toMatchObject({ x: 1200, y: 0, width: 80, isCustomSized: true });
  // Table g has index 6, so in rows of five it takes the second column of the second row; with a
  // pitch of 170 that is (170, 170).
  expect(tableOf('g')).toMatchObject({ x: 170, y: 170, isCustomPositioned: false });
});

// Table a starts at (0, 0) and b covers x 170 to 320. At x 200 the two overlap, at x 320 their
// edges merely meet, and the place at 340 is free because c was saved at 900. With a step of 20,
// 29 rounds to 20 and 410 to 420.
test.each([
  { name: 'snaps to the grid', path: [[29, 410]], end: [20, 420] },
  { name: 'does not snap with a step of 0', gridSize: 0, path: [[29, 410]], end: [29, 410] },
  { name: 'stays on the canvas', path: [[-70, 400]], end: [0, 400] },
  { name: 'may touch a neighbour', path: [[320, 0]], end: [320, 0] },
  {
    name: 'returns from another table to the last free place',
    path: [
      [0, 400],
      [200, 0],
    ],
    end: [0, 400],
  },
  { name: 'returns to its start if it passed no free place', path: [[200, 0]], end: [0, 0] },
])('a dragged table $name', async ({ gridSize, path, end: [x, y] }) => {
  const { result, tableOf, dragFirst } = renderEditor({ config: { ...CONFIG, gridSize: gridSize ?? 20 } });
  await act(result.current.toggleCustomizationMode);
  dragFirst(path);
  expect(tableOf('a')).toMatchObject({ x, y });
  expect(result.current.isDragging).toBe(false);
});

test('drags only in edit mode, and leaving it saves this area beside the others', async () => {
  const { result, onSave, tableOf, dragFirst } = renderEditor();
  dragFirst([[0, 400]]);
  expect(tableOf('a')?.y).toBe(0);

  await act(result.current.toggleCustomizationMode);
  // The same drag as before, now in edit mode, so the mode alone explains the different result.
  dragFirst([[0, 400]]);
  act(() => result.current.changeTableShape('a', 'circle'));
  onSave.mockResolvedValue(false);
  await act(result.current.toggleCustomizationMode);

  // Entering edit mode saves nothing; the one call comes from leaving it.
  expect(onSave).toHaveBeenCalledTimes(1);
  const saved = onSave.mock.lastCall?.[0].customizations;
  expect(saved?.garden).toEqual(GARDEN);
  // Table a had no saved position, yet its whole record is written, including the default size and
  // rotation.
  expect(saved?.hall?.positions[0]).toEqual({
    tableId: 'a',
    x: 0,
    y: 400,
    width: 150,
    height: 150,
    rotation: 0,
    shape: 'circle',
  });
  // The save failed, so the edit is kept for another try.
  expect(tableOf('a')?.y).toBe(400);
  expect(result.current).toMatchObject({ isCustomizing: false, selectedTable: null });
});

test('keeps the saved layout of an area whose tables were not read', async () => {
  const { result, onSave } = renderEditor({ tables: [] });
  await act(result.current.saveCustomization);
  expect(onSave.mock.lastCall?.[0].customizations.hall).toEqual(HALL);
});

test('resets one area, or everything but the mode, once that is saved', async () => {
  const { result, onSave, tableOf } = renderEditor();
  // Refuses the first reset; later calls fall back to the mock's default answer of true.
  onSave.mockResolvedValueOnce(false);
  await act(result.current.resetRegionLayout);
  expect(tableOf('c')?.x).toBe(900);

  await act(result.current.resetRegionLayout);
  expect(onSave).toHaveBeenLastCalledWith({ mode: 2, customizations: { garden: GARDEN } });
  // Without its saved position c returns to the third column, 2 × 170 = 340.
  expect(tableOf('c')?.x).toBe(340);

  await act(result.current.resetAllCustomizations);
  expect(onSave).toHaveBeenLastCalledWith({ ...DEFAULT_TABLE_VIEW_CONFIG, mode: 2 });
  expect(result.current.customTables).toEqual([]);
});
