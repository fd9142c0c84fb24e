/*
 * Connects the log service, the store and the page. On mount it loads entries and categories into
 * the store, and it derives the filtered list from there. Copying or deleting the whole log first
 * opens the password prompt; `confirmPassword` checks the input and then runs the action that was
 * remembered in the store. Results are reported as toasts, and a successful deletion loads the log
 * again.
 */
import { useEffect, useLayoutEffect, useMemo, useRef, useState } from 'react';
import { buildSettings } from '@/core/config/buildSettings';
import { type LogEntry, logService } from '@/core/log/logService';
import { getAlertService } from '@/core/ports/alertService';
import { runWithToast } from '../shared/runWithToast';
import { filterLogs } from './filterLogs';
import { formatLogForCopy } from './logFormats';
import { useLogViewerStore } from './logViewerStore';

type CopyText = (text: string) => Promise<void>;

/**
 * Longer than the 250 ms of the field's animation, so the error mark outlasts the movement.
 */
const SHAKE_MS = 500;
/**
 * Reads the state at the moment of the call. The operations are created once, so values captured
 * from a render would go stale.
 */
const store = useLogViewerStore.getState;

/** Loads the log on mount and resets the store on unmount. The operations keep their identity. */
export function useLogViewer(copyText: CopyText) {
  const latestCopy = useRef(copyText);
  // Runs after every render, which keeps the ref on the newest function without recreating the
  // operations.
  useLayoutEffect(() => {
    latestCopy.current = copyText;
  });
  const [operations] = useState(() => createOperations((text) => latestCopy.current(text)));

  useEffect(() => {
    void loadLogs();
    // The reset is returned as the cleanup, so it runs on unmount and clears the entries, the
    // filters and any typed password.
    return store().resetLogViewer;
  }, []);

  const entries = useLogViewerStore((state) => state.logEntries);
  const category = useLogViewerStore((state) => state.logSelectedCategory);
  const level = useLogViewerStore((state) => state.logSelectedLevel);
  const searchText = useLogViewerStore((state) => state.logSearchText);
  const filteredEntries = useMemo(
    () => filterLogs(entries, { category, level, searchText }),
    [entries, category, level, searchText],
  );
  return { filteredEntries, ...operations };
}

const createOperations = (copyText: CopyText) => ({
  loadLogs,
  handleCategorySelect: store().setLogSelectedCategory,
  handleLevelSelect: store().setLogSelectedLevel,
  handleSearchChange: store().setLogSearchText,
  handleRefresh: () => void loadLogs(),
  handleCopyEntry: (entry: LogEntry) => copyEntries([entry], copyText, 'Log kopyalandı'),
  handleCopyAllClick: () => store().openLogPasswordModal('copyAll'),
  handleClearLogsClick: () => store().openLogPasswordModal('clearAll'),
  handlePasswordClose: store().closeLogPasswordModal,
  // Keeps digits only: "01234-56789 " becomes "0123456789". A pasted password with separators
  // therefore works, and one containing letters could never match.
  handlePasswordInput: (text: string) => store().setLogPasswordValue(text.replace(/\D/g, '')),
  handlePasswordConfirm: () => confirmPassword(copyText),
  handleTogglePasswordVisible: store().toggleLogPasswordVisible,
  cleanupLogViewer: store().resetLogViewer,
});

async function loadLogs(): Promise<void> {
  store().setLogLoading(true);
  try {
    // Both must succeed before either is stored, so the entries and the category chips come from
    // the same load.
    const [entries, categories] = await Promise.all([logService.getAll(), logService.getCategories()]);
    store().setLogEntries(entries);
    store().setLogCategories(categories);
  } catch {
    // The lists of the previous load stay on screen.
  }
  // Placed after the `catch`, so the spinner also ends when loading fails.
  store().setLogLoading(false);
}

async function confirmPassword(copyText: CopyText): Promise<void> {
  // Read before the prompt closes, because closing sets the action back to `null` and empties the
  // password.
  const { logPasswordValue: typed, logPasswordAction: action } = store();
  // Checked first, so that a build without a password accepts nothing.
  if (!typed) return getAlertService().error('Lütfen şifre giriniz');
  if (typed !== buildSettings.logViewerPassword) {
    getAlertService().error('Hatalı şifre girdiniz');
    store().setLogPasswordValue('');
    store().setLogPasswordShake(true);
    // Lowers the flag again, since the field shakes only when it turns from false to true.
    setTimeout(() => store().setLogPasswordShake(false), SHAKE_MS);
    return;
  }
  // Closed before the action starts, so the prompt is not left open while sharing or deleting is
  // under way.
  store().closeLogPasswordModal();
  if (action === 'copyAll') await copyAll(copyText);
  if (action === 'clearAll') await clearAll();
}

/** Ignores the level filter: an error is of little use without the entries around it. */
async function copyAll(copyText: CopyText): Promise<void> {
  const { logEntries, logSelectedCategory: category, logSearchText: searchText } = store();
  // `level` is left out, which `filterLogs` treats as no level filter.
  const entries = filterLogs(logEntries, { category, searchText });
  if (entries.length === 0) return getAlertService().info('Kopyalanacak log bulunamadı');
  await copyEntries(entries, copyText, 'Tüm loglar kopyalandı');
}

async function copyEntries(entries: LogEntry[], copyText: CopyText, successText: string): Promise<void> {
  try {
    // A blank line separates the entries, since the data of one entry may itself span several
    // lines.
    await copyText(entries.map(formatLogForCopy).join('\n\n'));
    getAlertService().success(successText);
  } catch {
    getAlertService().error('Kopyalama başarısız');
  }
}

async function clearAll(): Promise<void> {
  const { logEntries, logSelectedCategory: category } = store();
  // Looks at all loaded entries, not just those of the chosen category.
  if (logEntries.length === 0) return getAlertService().info('Silinecek log bulunamadı');
  const isCleared = await runWithToast(
    () => (category ? logService.clearByCategory(category) : logService.clear()),
    {
      success: category ? `${category} logları silindi` : 'Tüm loglar silindi',
      failure: 'Loglar silinemedi',
    },
  );
  // After a failure the list is left as it is, as nothing is known to have changed.
  if (isCleared) await loadLogs();
}
