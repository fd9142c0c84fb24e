/*
 * Holds the screen state for choosing a branch, module or terminal and for adding a terminal, with
 * one nested object per screen. Setters are generated from maps of action name to member name, so
 * each action changes one member of one screen's object. The reset actions are given the starting
 * objects again, for a single screen or for all of them together.
 */
import { createZopStore, type StoreSet } from '../store/createZopStore';
import { fieldReset } from '../store/fieldSetters';
import { memberSetters } from '../store/memberSetters';

/**
 * These objects are both the starting state and the values handed to the resets, so nothing may
 * change them in place. A reset also brings `initializing` back to true for the branch and module
 * screens. The casts on null widen the type; without them the ids could not hold a string.
 */
const EMPTY_SETUP = {
  setupSelectBranch: { searchText: '', initializing: true, isSelecting: false },
  setupSelectModule: { selectedModuleId: null as string | null, initializing: true },
  setupSelectTerminal: { selectedId: null as string | null, showAddModal: false },
  setupAddTerminal: {
    name: '',
    isCreating: false,
    useInIntegration: false,
    useInPackage: false,
    isMain: false,
    formValid: true,
  },
};

/** Screen state of the branch, module and terminal selection. */
export const createSetupSlice = (set: StoreSet<typeof EMPTY_SETUP>) => ({
  ...EMPTY_SETUP,

  ...memberSetters(set, 'setup', 'setupSelectBranch', {
    setSetupBranchSearchText: 'searchText',
    setSetupBranchInitializing: 'initializing',
    setSetupBranchIsSelecting: 'isSelecting',
  }),
  ...memberSetters(set, 'setup', 'setupSelectModule', {
    setSetupModuleSelectedId: 'selectedModuleId',
    setSetupModuleInitializing: 'initializing',
  }),
  ...memberSetters(set, 'setup', 'setupSelectTerminal', {
    setSetupTerminalSelectedId: 'selectedId',
    setSetupTerminalShowAddModal: 'showAddModal',
  }),
  ...memberSetters(set, 'setup', 'setupAddTerminal', {
    setSetupAddTerminalName: 'name',
    setSetupAddTerminalIsCreating: 'isCreating',
    setSetupAddTerminalUseInIntegration: 'useInIntegration',
    setSetupAddTerminalUseInPackage: 'useInPackage',
    setSetupAddTerminalIsMain: 'isMain',
    setSetupAddTerminalFormValid: 'formValid',
  }),

  resetSetupSelectBranch: fieldReset(set, 'setup/resetSelectBranch', {
    setupSelectBranch: EMPTY_SETUP.setupSelectBranch,
  }),
  resetSetupSelectModule: fieldReset(set, 'setup/resetSelectModule', {
    setupSelectModule: EMPTY_SETUP.setupSelectModule,
  }),
  resetSetupSelectTerminal: fieldReset(set, 'setup/resetSelectTerminal', {
    setupSelectTerminal: EMPTY_SETUP.setupSelectTerminal,
  }),
  resetSetupAddTerminal: fieldReset(set, 'setup/resetAddTerminal', {
    setupAddTerminal: EMPTY_SETUP.setupAddTerminal,
  }),
  resetSetupPageState: fieldReset(set, 'setup/resetPageState', EMPTY_SETUP),
});

/**
 * Taking the names from EMPTY_SETUP means that a screen added there is excluded as well, with no
 * second list to keep in step.
 */
export const useSetupStore = createZopStore('Setup', createSetupSlice, {
  excludedFields: Object.keys(EMPTY_SETUP),
});
