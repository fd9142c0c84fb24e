/*
 * Checks the stores behind the dialogs that share menus and price tags with branches: that opening
 * copies what it is given, that the starting selection is remembered, and that a reset cell leaves
 * the list of changes.
 */
import { useMenuMatrixStore, useMenuShareStore } from './menuStores';
import { usePriceTagMatrixStore } from './priceTagStores';

test('a matrix opens with its own copy of the cells, keyed by both ids in order', () => {
  const store = useMenuMatrixStore.getState;
  const assignments = { A_B: true };
  store().setMenuMatrixSearch('old');
  store().openMenuMatrix(assignments);
  // Changes the caller's object after opening. The store must still hold `true` for A_B, so that
  // the toggle turns it to `false`; B_A is a separate cell that starts out missing and becomes
  // `true`.
  assignments.A_B = false;
  store().toggleMenuMatrixCell('A', 'B');
  store().toggleMenuMatrixCell('B', 'A');
  expect(store().menuMatrix).toEqual({
    isOpen: true,
    assignments: { A_B: false, B_A: true },
    saving: false,
    searchText: '',
  });
});

test('sharing a menu remembers the branches it was opened with', () => {
  const store = useMenuShareStore.getState;
  store().openMenuShareModal('m', 'Menü', ['X', 'Y']);
  // X was selected and is removed, leaving Y; Z was not and is added. The initial list must not
  // follow along.
  for (const id of ['X', 'Z']) store().toggleMenuShareBranch(id);
  expect(store().menuShareModal).toMatchObject({
    selectedBranchIds: ['Y', 'Z'],
    initialBranchIds: ['X', 'Y'],
  });
});

test('a reset price cell no longer counts as changed', () => {
  const store = usePriceTagMatrixStore.getState;
  for (const branch of ['A', 'B']) store().setPriceTagMatrixCell('p', branch, 12);
  store().resetPriceTagMatrixCell('p', 'A');
  // `toStrictEqual` tells a missing key from one set to undefined, so the reset has to delete
  // `p_A` and not just blank it.
  expect(store().priceTagMatrix.dirtyCells).toStrictEqual({ p_B: 12 });
});
