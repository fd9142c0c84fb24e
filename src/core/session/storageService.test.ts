/*
 * Exercises storageService through the native storage adapter, covering defaults, dropped writes,
 * the remembered login and the clearing of the log. The order of the tests matters: the first
 * needs storage that is not yet initialised, and the second initialises it for itself and those
 * that follow.
 */
import { log, logService } from '../log/logService';
import { nativeStorageAdapter } from '../native/nativeStorageAdapter';
import { initializeStorage } from '../ports/storageAdapter';
import { storageService } from './storageService';

const login = { username: 'ayse', password: 'p', autoLogin: true };

test('before storage is initialised, reads return their default and writes are dropped', async () => {
  await storageService.setSaleLayoutMode('grid');
  expect(await storageService.getSaleLayoutMode()).toBe('sidebar');
  expect(await storageService.getPackageState()).toEqual({ rangeDates: null, filters: null });
});

test('an empty layout mode falls back to the default, but a stored false is kept', async () => {
  initializeStorage(nativeStorageAdapter);
  await storageService.setSaleLayoutMode('');
  await storageService.setCustomerScreenTerminal(false);
  expect(await storageService.getSaleLayoutMode()).toBe('sidebar');
  expect(await storageService.hasCustomerScreenTerminal()).toBe(true);
  const dates = { startDate: '2025-03-01', finishDate: '2025-03-02', dates: null };
  await storageService.setPackageRangeDates(dates);
  expect(await storageService.getPackageState()).toEqual({ rangeDates: dates, filters: null });
});

test('updates never create a remembered login, and clearOnLogout keeps it by default', async () => {
  await storageService.updateAutoLogin(true);
  await storageService.setLastBranch('b1');
  // Both updates found no stored login to merge into, so they wrote nothing.
  expect(await storageService.getLoginData()).toBeNull();

  await storageService.setLoginData(login);
  await storageService.setNumpadPinned(true);
  await storageService.clearOnLogout();
  // The pinned numpad is an ordinary preference, so the logout wiped it and the read falls back to
  // false.
  expect(await storageService.getNumpadPinned()).toBe(false);
  expect(await storageService.getLoginData()).toEqual({ ...login, autoLogin: false });
  await storageService.clearOnLogout(false);
  expect(await storageService.getLoginData()).toBeNull();
});

test('clearing the storage also clears the log, which is kept in memory', async () => {
  await logService.setEnabled(true);
  log('Auth', 'info', 'written');
  // This writes the first entry out, so the clearing below meets one entry already stored and one
  // still waiting in memory.
  await logService.flush();
  log('Auth', 'info', 'waiting');
  await storageService.clearAllData();
  // Flushing an entry made after the clearing would also bring back whatever had stayed in memory.
  log('Auth', 'info', 'new');
  await logService.flush();
  expect((await logService.getAll()).map(({ message }) => message)).toEqual(['new']);
});
