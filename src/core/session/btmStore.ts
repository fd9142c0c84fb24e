/*
 * Holds the branch, terminal and module this device works with, and loads or changes them through
 * the backoffice and transactions services. The request actions hand requestAction three steps:
 * send performs the call, read turns the body into a value or rejects it, and store returns the
 * fields to change. Lists and selections are matched by id, so a refreshed list also refreshes the
 * selected record. The state is persisted without its loading, error and in-progress fields, and
 * once it is hydrated the modules are matched with the built-in ones.
 */
import { apiConfigService } from '../config/apiConfigService';
import { httpService } from '../http/httpService';
import { requestAction, requireRecord } from '../http/requestAction';
import { registerHttpServiceStores, sessionSource } from '../http/sessionSource';
import { toList } from '../http/toList';
import { createZopStore, type StoreSet } from '../store/createZopStore';
import { fieldReset, fieldSetters } from '../store/fieldSetters';
import { registerCriticalStore } from '../store/hydration';
import { builtInModules, type ModuleInfo, withStoredFlags } from './rights/modules';
import { useSetupStore } from './setupStore';

/** A selected branch may carry its id alone: the cloud can move the user to one that was never listed here. */
export interface Branch {
  id: string;
  companyId: string;
  name: string;
  address?: string | null;
  phoneNumber?: string | null;
  email?: string | null;
  currencyId?: string | null;
  /** The branch works with the master branch's departments and menus. */
  useMasterDepartment?: boolean;
  branchKey: string;
  isMasterBranch: boolean;
  isActive: boolean;
}

export interface Terminal {
  id: string;
  name: string;
  branchId: string;
  /** Occupied by a device, perhaps this one. */
  isUsed: boolean;
  useInIntegration: boolean;
  useInPackage: boolean;
  isMain: boolean;
  isSelected: boolean;
}

export interface TerminalUseRequest {
  id: string;
  /** True takes the terminal for this device, false releases it. */
  useStatus: boolean;
}

interface BTMFields {
  branches: Branch[];
  /**
   * May be missing from the branches list, because a refreshed list without its id leaves the
   * selection as it was.
   */
  selectedBranch: Branch | null;
  /** Kept after a sign-out and a restart, to notice that the next selected branch is another one. */
  lastBranchId: string | null;
  /** The company of the last real sign-in; the demo has none. */
  lastCompanyId: string | null;
  /**
   * An empty list doesn't lock the user out: useBranch then offers the active branches without
   * restriction.
   */
  authorizedBranchIds: string[];
  branchLoading: boolean;
  branchError: string | null;
  terminals: Terminal[];
  selectedTerminal: Terminal | null;
  /**
   * Goes back one step only: the next selection overwrites it, while a release leaves it alone.
   */
  previousTerminal: Terminal | null;
  terminalLoading: boolean;
  terminalError: string | null;
  /** While one of these is true, the terminal is being released on purpose. */
  isChangingBranch: boolean;
  isLoggingOut: boolean;
  modules: ModuleInfo[];
  selectedModule: string | null;
}

/**
 * Doesn't contain lastBranchId and lastCompanyId, so the resets built on it keep both.
 */
const NO_BRANCHES: Pick<BTMFields, 'branches' | 'selectedBranch' | 'authorizedBranchIds' | 'branchError'> = {
  branches: [],
  selectedBranch: null,
  authorizedBranchIds: [],
  branchError: null,
};
const NO_TERMINALS: Pick<BTMFields, 'terminals' | 'selectedTerminal' | 'previousTerminal' | 'terminalError'> =
  {
    terminals: [],
    selectedTerminal: null,
    previousTerminal: null,
    terminalError: null,
  };

/**
 * Serves twice: as the text for a refused request and as the one for a successful response whose
 * body has no id.
 */
const BRANCH_REFUSED = 'Sube bilgisi alinamadi';
const TERMINAL_REFUSED = 'Terminal kullanima alinamadi';
const UNREACHABLE = 'Baglanti hatasi. Lutfen tekrar deneyin.';
/**
 * Names the fields that receive the loading flag and the error. Branches and terminals have a pair
 * each, so a failed terminal request doesn't overwrite a branch error.
 */
const BRANCH_REQUEST = { loading: 'branchLoading', error: 'branchError', unreachable: UNREACHABLE } as const;
const TERMINAL_REQUEST = {
  loading: 'terminalLoading',
  error: 'terminalError',
  unreachable: UNREACHABLE,
} as const;
const QUIET = { showLoading: false };

/**
 * The actions get no getter. They see the current state inside the callback of set or as the
 * second argument of a store step.
 */
export const createBranchTerminalModuleSlice = (set: StoreSet<BTMFields>) => ({
  ...NO_BRANCHES,
  ...NO_TERMINALS,
  lastBranchId: null as string | null,
  lastCompanyId: null as string | null,
  branchLoading: false,
  terminalLoading: false,
  isChangingBranch: false,
  isLoggingOut: false,
  modules: builtInModules(),
  selectedModule: null as string | null,

  ...fieldSetters(set, 'btm', {
    setSelectedBranch: 'selectedBranch',
    setAuthorizedBranchIds: 'authorizedBranchIds',
    setIsChangingBranch: 'isChangingBranch',
    setIsLoggingOut: 'isLoggingOut',
    setSelectedModule: 'selectedModule',
    updateModules: 'modules',
  }),
  // The void discards what Object.assign returns, so the callback only mutates the state it was
  // given, like the other callbacks here.
  updateTerminalsFromSignalR: (terminals: Terminal[]) =>
    set(
      (btm) => void Object.assign(btm, withTerminals(terminals, btm)),
      false,
      'btm/updateTerminalsFromSignalR',
    ),
  clearBranches: fieldReset(set, 'btm/clearBranches', NO_BRANCHES),
  clearBranchError: fieldReset(set, 'btm/clearBranchError', { branchError: null }),
  clearTerminals: fieldReset(set, 'btm/clearTerminals', NO_TERMINALS),
  clearTerminalError: fieldReset(set, 'btm/clearTerminalError', { terminalError: null }),
  clearModuleSelection: fieldReset(set, 'btm/clearModuleSelection', { selectedModule: null }),
  resetModules: () => set({ modules: builtInModules(), selectedModule: null }, false, 'btm/resetModules'),
  resetBranchTerminalOnLogin: fieldReset(set, 'btm/resetOnLogin', {
    ...NO_TERMINALS,
    selectedBranch: null,
    authorizedBranchIds: [],
  }),
  resetBranchTerminalOnLogout: fieldReset(set, 'btm/resetOnLogout', { ...NO_BRANCHES, ...NO_TERMINALS }),

  setSelectedTerminal: (terminal: Terminal | null) =>
    set(
      (btm) => {
        // Has to come before the next line, which overwrites the old selection. Selecting t1, t2
        // and then t2 again leaves t2 in both fields, and t1 is forgotten.
        btm.previousTerminal = btm.selectedTerminal;
        btm.selectedTerminal = terminal;
      },
      false,
      'btm/setSelectedTerminal',
    ),
  restorePreviousTerminal: () =>
    set(
      (btm) => {
        // With nothing remembered the current selection stays instead of being cleared. A restore
        // empties the memory, so a second call in a row changes nothing.
        if (!btm.previousTerminal) return;
        btm.selectedTerminal = btm.previousTerminal;
        btm.previousTerminal = null;
      },
      false,
      'btm/restorePreviousTerminal',
    ),
  setModuleEnabled: (moduleId: string, isEnabled: boolean) =>
    set(
      (btm) => {
        const module = btm.modules.find(({ id }) => id === moduleId);
        // An unknown id is ignored; no module is added for it.
        if (module) module.isEnabled = isEnabled;
      },
      false,
      'btm/setModuleEnabled',
    ),
  selectBranchAction: (branch: Branch) => {
    // Replaces the selection alone; this update touches neither the branch list nor the terminals.
    set({ selectedBranch: branch }, false, 'btm/selectBranchAction');
    useSetupStore.getState().setSetupBranchIsSelecting(true);
    // The session has its own copy of the branch id, authBranchId in the auth store, which has to
    // follow the selection.
    sessionSource.storeBranchId(branch.id);
  },

  fetchBranches: () =>
    requestAction(set, {
      ...BRANCH_REQUEST,
      label: 'btm/fetchBranches/',
      send: () => httpService.get(`${apiConfigService.backoffice}branches`, QUIET),
      refused: 'Sube listesi alinamadi',
      // The array may come bare or wrapped in data or dataList.
      read: (body) => toList<Branch>(body),
      // The selected branch may have been renamed.
      store: (branches, { selectedBranch }) => ({
        branches,
        selectedBranch: branches.find(({ id }) => id === selectedBranch?.id) ?? selectedBranch,
      }),
    }),
  // Also selects the fetched branch. A listed one is replaced in its place and an unlisted one is
  // appended: with b1 and b2 listed, fetching b2 keeps the order, and fetching b3 gives b1, b2,
  // b3.
  fetchBranchById: (branchId: string) =>
    requestAction(set, {
      ...BRANCH_REQUEST,
      label: 'btm/fetchBranchById/',
      send: () => httpService.get<Branch>(`${apiConfigService.backoffice}branches/${branchId}`, QUIET),
      refused: BRANCH_REFUSED,
      // Runs before store, so a body without an id can't become the selected branch.
      read: (branch) => readRecord(branch, BRANCH_REFUSED),
      store: (branch, { branches }) => ({
        selectedBranch: branch,
        branches: branches.some(({ id }) => id === branch.id)
          ? branches.map((other) => (other.id === branch.id ? branch : other))
          : [...branches, branch],
      }),
    }),
  fetchTerminals: (branchId: string) =>
    requestAction(set, {
      ...TERMINAL_REQUEST,
      label: 'btm/fetchTerminals/',
      send: () => httpService.get(`${apiConfigService.transactions}terminal/all-terminal/${branchId}`, QUIET),
      refused: 'Terminal listesi alinamadi',
      read: (body) => toList<Terminal>(body),
      store: withTerminals,
    }),

  /** Takes the terminal over, also from another device, which is notified through the terminal hub. */
  activateTerminal: ({ id, useStatus }: TerminalUseRequest) =>
    requestAction(set, {
      ...TERMINAL_REQUEST,
      label: 'btm/activateTerminal/',
      send: () => patchTerminalUse(id, useStatus),
      refused: TERMINAL_REFUSED,
      read: (terminal) => readRecord(terminal, TERMINAL_REFUSED),
      // The selection takes the server's record, while the list entry keeps its other fields and
      // is only marked as used. Taking t2 while t1 is selected gives previousTerminal t1 and
      // selectedTerminal t2, and the list entry of t1 stays as it is.
      store: (terminal, { selectedTerminal, terminals }) => ({
        previousTerminal: selectedTerminal,
        selectedTerminal: terminal,
        terminals: terminals.map((other) => (other.id === terminal.id ? { ...other, isUsed: true } : other)),
      }),
    }),
  // Resolves to false when the server refuses or can't be reached, since requestAction then yields
  // null. A caller has to check the result, as a failure doesn't throw.
  releaseTerminal: async (terminalId: string): Promise<boolean> => {
    const released = await requestAction(set, {
      ...TERMINAL_REQUEST,
      label: 'btm/releaseTerminal/',
      keepsError: true,
      // Always a fixed message: the server's text is of no use when releasing.
      send: async () => {
        const result = await patchTerminalUse(terminalId, false);
        // An empty error makes requestAction fall back to the refused text below; the status is
        // kept.
        return result.success ? result : { ...result, error: '' };
      },
      refused: 'Terminal birakilamadi',
      unreachable: 'Baglanti hatasi',
      // The body isn't looked at, so even null counts as released. The value only has to differ
      // from null, which stands for failure.
      read: () => true,
      // The released terminal isn't moved to previousTerminal, so restorePreviousTerminal can
      // still return to the one before it.
      store: () => ({ selectedTerminal: null }),
    });
    return released ?? false;
  },
});

/** The selected terminal may have been renamed or given other options. */
const withTerminals = (terminals: Terminal[], { selectedTerminal }: BTMFields) => ({
  terminals,
  selectedTerminal: terminals.find(({ id }) => id === selectedTerminal?.id) ?? selectedTerminal,
});

/**
 * Returns the body it has checked, so that a read step can validate and deliver in one expression.
 * If the rejected body carries a message, that becomes the error, as with "Terminal dolu".
 */
function readRecord<Body extends { id: string }>(body: Body, refused: string): Body {
  requireRecord(body, 'id', refused);
  return body;
}

/**
 * Taking and releasing use the same endpoint and differ only in useStatus.
 */
const patchTerminalUse = (id: string, useStatus: boolean) =>
  httpService.patch<Terminal>(
    `${apiConfigService.transactions}terminal/use-terminal`,
    { id, useStatus } satisfies TerminalUseRequest,
    QUIET,
  );

/** The selected branch, terminal and module (BTM). */
export const useBTMStore = createZopStore('BranchTerminalModule', createBranchTerminalModuleSlice, {
  persistKey: 'zuvori-branchTerminalModule',
  excludedFields: [
    'branchLoading',
    'branchError',
    'terminalLoading',
    'terminalError',
    'isChangingBranch',
    'isLoggingOut',
  ],
  storedShapes: {
    branches: [{ id: '' }],
    selectedBranch: { id: '' },
    lastBranchId: '',
    lastCompanyId: '',
    authorizedBranchIds: [''],
    terminals: [{ id: '' }],
    selectedTerminal: { id: '' },
    previousTerminal: { id: '' },
    selectedModule: '',
  },
});
registerCriticalStore(useBTMStore.persist, 'BTM');
// Stored modules may be outdated, so names and the set of modules come from the code and only the
// enabled flags from storage. A stored entry with an unknown id disappears here. This has to wait
// for hydration, which would otherwise replace the corrected list with the stored one.
useBTMStore.persist.onFinishHydration(() => {
  const { modules, updateModules } = useBTMStore.getState();
  updateModules(withStoredFlags(modules));
});
// The HTTP layer receives the store by registration: this module imports httpService, so an import
// in the other direction would form a cycle.
registerHttpServiceStores({ btmStore: useBTMStore });
