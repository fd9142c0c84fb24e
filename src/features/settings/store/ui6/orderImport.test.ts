/*
 * Takes one import through start, progress, failure and completion on the real store, then starts
 * another to show what is cleared.
 */
import { useSettingsUI6Store } from './settingsUI6Store';

const store = useSettingsUI6Store.getState;

test('an import keeps both its error and its result until the next one starts', () => {
  // Read before the first start, so the last check compares against untouched defaults.
  const idle = store().su6OrderImportProgress;
  store().startSu6OrderImport(3);
  store().updateSu6OrderImportProgress({ currentOrder: 2, progressPercentage: 66 });
  store().failSu6OrderImport('Bağlantı yok');
  store().completeSu6OrderImport({ successCount: 2, failedOrders: ['c'] });
  expect(store().su6OrderImportProgress).toMatchObject({
    isImporting: false,
    isComplete: true,
    hasError: true,
    currentOrder: 2,
    successCount: 2,
  });
  store().startSu6OrderImport(5);
  expect(store().su6OrderImportProgress).toEqual({ ...idle, isImporting: true, totalOrders: 5 });
});
