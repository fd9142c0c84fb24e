import { nativeStorageAdapter } from '../native/nativeStorageAdapter';
import { initializeStorage } from '../ports/storageAdapter';
import { storageService } from './storageService';

const login = { username: 'ayse', password: 'p', autoLogin: true };

test('before there is a storage, reads answer their default and writes are dropped', async () => {
  await storageService.setSaleLayoutMode('grid');
  expect(await storageService.getSaleLayoutMode()).toBe('sidebar');
  expect(await storageService.getPackageState()).toEqual({ rangeDates: null, filters: null });
});

test('an empty preference counts as absent only where that means nothing', async () => {
  initializeStorage(nativeStorageAdapter);
  await storageService.setSaleLayoutMode('');
  await storageService.setCustomerScreenTerminal(false);
  expect(await storageService.getSaleLayoutMode()).toBe('sidebar');
  expect(await storageService.hasCustomerScreenTerminal()).toBe(true);
  const dates = { startDate: '2025-03-01', finishDate: '2025-03-02', dates: null };
  await storageService.setPackageRangeDates(dates);
  expect(await storageService.getPackageState()).toEqual({ rangeDates: dates, filters: null });
});

test('the remembered login is changed but never invented, and survives a cleared device on request', async () => {
  await storageService.updateAutoLogin(true);
  await storageService.setLastBranch('b1');
  expect(await storageService.getLoginData()).toBeNull();

  await storageService.setLoginData(login);
  await storageService.setNumpadPinned(true);
  await storageService.clearOnLogout();
  expect(await storageService.getNumpadPinned()).toBe(false);
  expect(await storageService.getLoginData()).toEqual({ ...login, autoLogin: false });
  await storageService.clearOnLogout(false);
  expect(await storageService.getLoginData()).toBeNull();
});
