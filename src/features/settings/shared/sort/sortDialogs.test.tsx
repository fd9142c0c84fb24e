/*
 * Tests the sort dialogs from the rows they are given to the positions they pass to `onSave`. The
 * grid is replaced by a plain one, and `dragToTop` calls its `onDragEnd` in place of a gesture.
 * Saving then shows whether the order was kept, renumbered or reset.
 */
import { settle } from '@dev/testing/renderSettingsPage';
import { act, fireEvent, render, screen } from '@testing-library/react-native';
import Sortable from 'react-native-sortables';
// Loaded up front: with a cold cache the lazy import outlasts the first query's timeout.
import '@/ui/dialogs/sort/DraggableRows';
import { SortDepartmentModalInner, SortProductModalInner, SortTableModalInner } from './sortDialogs';

// Gestures need a real layout, so the tests report the drop themselves.
jest.mock('react-native-sortables', () => {
  // Jest lifts this mock above the imports, so the factory has to load React itself.
  const { createElement, Fragment } = require('react');
  const Grid = ({ data, renderItem }: { data: unknown[]; renderItem: (cell: object) => unknown }) =>
    createElement(Fragment, null, ...data.map((item) => renderItem({ item })));
  return { __esModule: true, default: { Grid }, useItemContext: () => ({ isActive: { value: false } }) };
});

/**
 * It returns undefined, which is not true, so a save leaves the dialog open. Calls add up across
 * the tests, hence the checks of the last call only.
 */
const onSave = jest.fn();
const dialog = { onSave, onHide: jest.fn() };
const save = () => settle(() => fireEvent.press(screen.getByText('Kaydet')));

/**
 * Waits for the lazily loaded rows before it looks for the grid. With rows a, b, c and `fromIndex`
 * 2, the drop reports c, a, b.
 */
async function dragToTop(fromIndex: number) {
  await screen.findAllByTestId('sort-row');
  const { data, onDragEnd } = screen.UNSAFE_getByType(Sortable.Grid).props;
  const others = data.filter((_: unknown, at: number) => at !== fromIndex);
  act(() => onDragEnd({ data: [data[fromIndex], ...others], fromIndex, toIndex: 0 }));
}

test('products are sorted by their order and numbered from 1', async () => {
  const products = [
    { id: 'b', order: 20 },
    { id: 'a', order: 5, price: 12.5 },
  ];
  render(<SortProductModalInner {...dialog} visible products={products} />);
  // Product `b` has no price and is shown with 0.
  expect(await screen.findByText('0,00 TL')).toBeTruthy();
  await save();
  expect(onSave).toHaveBeenLastCalledWith([
    { productId: 'a', order: 1 },
    { productId: 'b', order: 2 },
  ]);
});

test('the dragged order survives a refetch and a hidden dialog, but not closing', async () => {
  const page = (visible: boolean) => (
    <>
      <SortDepartmentModalInner
        {...dialog}
        visible={visible}
        departments={[{ id: 'a' }, { id: 'b' }, { id: 'c' }]}
      />
      <SortTableModalInner {...dialog} visible={false} tables={[]} />
    </>
  );
  const positions = (...ids: string[]) => ids.map((departmentId, at) => ({ departmentId, order: at + 1 }));
  render(page(true));
  await dragToTop(2);
  // The departments are a new array with equal content, as after a refetch, so the drop must not
  // be overwritten.
  screen.rerender(page(true));
  await save();
  expect(onSave).toHaveBeenLastCalledWith(positions('c', 'a', 'b'));

  // Closing discards the drag, and the dialog opens again with the stored order.
  screen.rerender(page(false));
  screen.rerender(page(true));
  await save();
  expect(onSave).toHaveBeenLastCalledWith(positions('a', 'b', 'c'));
});

test('a drop keeps the rows that are not rendered yet', async () => {
  const tables = Array.from({ length: 200 }, (_, at) => ({ id: `table ${at}` }));
  render(<SortTableModalInner {...dialog} visible tables={tables} />);
  await dragToTop(1);
  await save();
  // The drop only swaps the first two rows, so the last table must still be there, at position
  // 200.
  expect(onSave.mock.lastCall[0].at(-1)).toEqual({ tableId: 'table 199', order: 200 });
});
