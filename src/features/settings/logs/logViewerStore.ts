/*
 * Holds the state of the log viewer: loaded entries, filters, the loading flag and the password
 * prompt. Most actions are plain setters made from a table, while opening, closing and resetting
 * write whole groups of fields at once.
 */
import type { LogEntry } from '@/core/log/logService';
import { createZopStore, type StoreSet } from '@/core/store/createZopStore';
import { fieldReset, fieldSetters } from '@/core/store/fieldSetters';

type PasswordAction = 'copyAll' | 'clearAll';

/**
 * Opening and closing both start from these values, so a typed password never carries over from
 * one prompt to the next.
 */
const CLOSED_PROMPT = {
  logPasswordModalOpen: false,
  logPasswordAction: null as PasswordAction | null,
  logPasswordValue: '',
  logPasswordVisible: false,
  logPasswordShake: false,
};

/**
 * The casts widen the types; a bare `null` or `[]` would not accept the later values.
 */
const INITIAL = {
  logEntries: [] as LogEntry[],
  logCategories: [] as string[],
  logSelectedCategory: null as string | null,
  logSelectedLevel: null as string | null,
  logSearchText: '',
  logLoading: false,
  ...CLOSED_PROMPT,
  logEnabled: false,
};
type Fields = typeof INITIAL;

const createActions = (set: StoreSet<Fields>) => ({
  ...fieldSetters(set, 'logViewer', {
    setLogEntries: ['logEntries', 'setEntries'],
    setLogCategories: ['logCategories', 'setCategories'],
    setLogSelectedCategory: ['logSelectedCategory', 'setSelectedCategory'],
    setLogSelectedLevel: ['logSelectedLevel', 'setSelectedLevel'],
    setLogSearchText: ['logSearchText', 'setSearchText'],
    setLogLoading: ['logLoading', 'setLoading'],
    setLogPasswordValue: ['logPasswordValue', 'setPasswordValue'],
    setLogPasswordShake: ['logPasswordShake', 'setPasswordShake'],
    setLogEnabled: 'logEnabled',
  }),
  openLogPasswordModal: (logPasswordAction: PasswordAction) =>
    set(
      { ...CLOSED_PROMPT, logPasswordModalOpen: true, logPasswordAction },
      false,
      'logViewer/openPasswordModal',
    ),
  closeLogPasswordModal: fieldReset(set, 'logViewer/closePasswordModal', CLOSED_PROMPT),
  toggleLogPasswordVisible: () =>
    set(
      (draft) => {
        draft.logPasswordVisible = !draft.logPasswordVisible;
      },
      false,
      'logViewer/togglePasswordVisible',
    ),
  resetLogViewer: fieldReset(set, 'logViewer/reset', INITIAL),
});

export const useLogViewerStore = createZopStore<Fields & ReturnType<typeof createActions>, Fields>(
  'LogViewer',
  (set) => ({ ...INITIAL, ...createActions(set) }),
  { excludedFields: Object.keys(INITIAL) },
);
