/*
 * Keeps the state of two dialogs: on/off flags per pair of ids for one branch, and changed prices
 * per pair of ids for one price list. Each slice spreads its initial state beside its actions, so
 * opening fills the state, edits change single cells and closing returns it to the initial values.
 * Both maps take their keys from `pairKey`, so reads and writes must pass the two ids in the same
 * order. The close actions are also handed to `resetWithSession`.
 */
import { createZopStore, type StoreSet } from '@/core/store/createZopStore';
import { sliceTools } from '@/core/store/sliceTools';
import { resetWithSession } from '@/features/settings/store/resetWithSession';
import { NO_ID } from '@/features/settings/store/sharedFields';
import { type CellFlags, pairKey, toggleCell } from './pairKey';

/**
 * The state sits under one top-level key, and `excludedFields` is built from `Object.keys`, so a
 * field added inside is covered without a further change.
 */
const ACTIVATION = {
  priceTagActivation: { isOpen: false, branchId: NO_ID, activations: {} as CellFlags, saving: false },
};

export function createPriceTagActivationSlice(set: StoreSet<typeof ACTIVATION>) {
  const { setters, replace, reset, edit } = sliceTools(
    set,
    'priceTagActivation',
    ACTIVATION,
  )('priceTagActivation');
  return {
    ...ACTIVATION,
    ...setters({ setPriceTagActivationSaving: ['saving', 'setSaving'] }),
    openPriceTagActivation: replace('open', (branchId: string, activations: CellFlags) => ({
      isOpen: true,
      branchId,
      activations: { ...activations },
      saving: false,
    })),
    closePriceTagActivation: reset('close'),
    togglePriceTagActivation: edit('toggle', (dialog, firstId: string, secondId: string) =>
      toggleCell(dialog.activations, firstId, secondId),
    ),
    setPriceTagActivationBulk: edit('setBulk', (dialog, activations: CellFlags) => {
      // Replaces the map instead of merging: a cell that the new map lacks counts as false
      // afterwards, even if it was on.
      dialog.activations = { ...activations };
    }),
  };
}

/** The dialog that activates price lists for one branch. */
export const usePriceTagActivationStore = createZopStore(
  'PriceTagActivation',
  createPriceTagActivationSlice,
  { excludedFields: Object.keys(ACTIVATION) },
);

resetWithSession(usePriceTagActivationStore.getState().closePriceTagActivation);

const MATRIX = {
  priceTagMatrix: {
    isOpen: false,
    priceTagId: NO_ID,
    priceTagName: '',
    searchText: '',
    /** The changed prices. */
    dirtyCells: {} as Record<string, number>,
    saving: false,
  },
};

export function createPriceTagMatrixSlice(set: StoreSet<typeof MATRIX>) {
  const { setters, replace, reset, edit } = sliceTools(set, 'priceTagMatrix', MATRIX)('priceTagMatrix');
  // Opening spreads the initial matrix first, so search text and changed prices of the list opened
  // before do not carry over.
  return {
    ...MATRIX,
    ...setters({
      setPriceTagMatrixSearch: ['searchText', 'setSearch'],
      setPriceTagMatrixSaving: ['saving', 'setSaving'],
    }),
    openPriceTagMatrix: replace('open', (priceTagId: string, priceTagName: string) => ({
      ...MATRIX.priceTagMatrix,
      isOpen: true,
      priceTagId,
      priceTagName,
    })),
    closePriceTagMatrix: reset('close'),
    setPriceTagMatrixCell: edit('setCell', (matrix, firstId: string, secondId: string, value: number) => {
      // Ids `a` and `b` write the cell `a_b`; a second price for the same pair overwrites the
      // first.
      matrix.dirtyCells[pairKey(firstId, secondId)] = value;
    }),
    resetPriceTagMatrixCell: edit('resetCell', (matrix, firstId: string, secondId: string) => {
      // Deleting is not the same as storing 0: 0 would remain in `dirtyCells` as a changed price.
      delete matrix.dirtyCells[pairKey(firstId, secondId)];
    }),
    clearPriceTagMatrixDirty: reset('clearDirty', 'dirtyCells'),
  };
}

/** The editor of one price list's prices per branch. */
export const usePriceTagMatrixStore = createZopStore('PriceTagMatrix', createPriceTagMatrixSlice, {
  excludedFields: Object.keys(MATRIX),
});

resetWithSession(usePriceTagMatrixStore.getState().closePriceTagMatrix);
