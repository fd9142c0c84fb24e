/*
 * Holds the state of two dialogs, one that assigns menus to branches in a matrix and one that
 * shares a single menu. Each store keeps its dialog under one key: opening replaces that object as
 * a whole, edits work on it while the dialog is open, and closing resets it. Cells and branch
 * lists are copied when they are passed in, so the caller's objects stay independent of the store.
 * Both close actions are registered with `resetWithSession`.
 */
import { createZopStore, type StoreSet } from '@/core/store/createZopStore';
import { toggle } from '@/core/store/draftLists';
import { sliceTools } from '@/core/store/sliceTools';
import { resetWithSession } from '@/features/settings/store/resetWithSession';
import { NO_ID } from '@/features/settings/store/sharedFields';
import { type CellFlags, toggleCell } from './pairKey';

/**
 * Serves as the starting state, as the value given to `sliceTools`, and as the base for opening,
 * so a search text left from the last use does not carry over.
 */
const MATRIX = { menuMatrix: { isOpen: false, assignments: {} as CellFlags, saving: false, searchText: '' } };

export function createMenuMatrixSlice(set: StoreSet<typeof MATRIX>) {
  const { setters, replace, reset, edit } = sliceTools(set, 'menuMatrix', MATRIX)('menuMatrix');
  return {
    ...MATRIX,
    ...setters({
      setMenuMatrixSearch: ['searchText', 'setSearch'],
      setMenuMatrixSaving: ['saving', 'setSaving'],
    }),
    openMenuMatrix: replace('open', (assignments: CellFlags) => ({
      ...MATRIX.menuMatrix,
      isOpen: true,
      assignments: { ...assignments },
    })),
    closeMenuMatrix: reset('close'),
    toggleMenuMatrixCell: edit('toggleCell', (matrix, firstId: string, secondId: string) =>
      toggleCell(matrix.assignments, firstId, secondId),
    ),
    setMenuMatrixBulk: edit('setBulk', (matrix, assignments: CellFlags) => {
      // Replaces all the cells and does not merge: a cell that is missing from the new set is gone
      // from the matrix too.
      matrix.assignments = { ...assignments };
    }),
  };
}

/** The dialog that assigns menus to branches. */
export const useMenuMatrixStore = createZopStore('MenuMatrix', createMenuMatrixSlice, {
  excludedFields: Object.keys(MATRIX),
});

resetWithSession(useMenuMatrixStore.getState().closeMenuMatrix);

/**
 * `selectedBranchIds` follows the user's choices, while `initialBranchIds` keeps what the dialog
 * was opened with, so the two can be compared to find the branches added or removed.
 */
const SHARE = {
  menuShareModal: {
    isOpen: false,
    menuId: NO_ID,
    menuName: '',
    selectedBranchIds: [] as string[],
    initialBranchIds: [] as string[],
    saving: false,
  },
};

/**
 * Opening makes two separate copies of the branch ids. If both fields held the same list, the
 * starting selection would not be independent of the edited one.
 */
export function createMenuShareSlice(set: StoreSet<typeof SHARE>) {
  const { setters, replace, reset, edit } = sliceTools(set, 'menuShare', SHARE)('menuShareModal');
  return {
    ...SHARE,
    ...setters({ setMenuShareSaving: ['saving', 'setSaving'] }),
    openMenuShareModal: replace('open', (menuId: string, menuName: string, branchIds: string[]) => ({
      isOpen: true,
      menuId,
      menuName,
      selectedBranchIds: [...branchIds],
      initialBranchIds: [...branchIds],
      saving: false,
    })),
    closeMenuShareModal: reset('close'),
    toggleMenuShareBranch: edit('toggleBranch', (share, id: string) => toggle(share.selectedBranchIds, id)),
    setMenuShareBranchIds: edit('setBranchIds', (share, ids: string[]) => {
      // Replaces the selection alone; the initial ids stay as they were at opening.
      share.selectedBranchIds = [...ids];
    }),
  };
}

/** The dialog that shares one menu with branches. */
export const useMenuShareStore = createZopStore('MenuShare', createMenuShareSlice, {
  excludedFields: Object.keys(SHARE),
});

resetWithSession(useMenuShareStore.getState().closeMenuShareModal);
