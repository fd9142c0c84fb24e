/*
 * Exercises the three owner stores together with device storage and the query cache. The tests
 * cover what is restored and written, what a logout clears, and how the customer lists and the
 * date picker change. They share the live stores and run in order, so later tests build on the
 * state that earlier ones leave behind.
 */
import { nativeStorageAdapter } from '@/core/native/nativeStorageAdapter';
import { initializeStorage } from '@/core/ports/storageAdapter';
import { queryClient } from '@/core/query/queryClient';
import { allStoresHydrated } from '@/core/store/persistState';
import { useRavIvozAuthStore } from './ravIvozAuthStore';
import { useRavIvozReportStore } from './ravIvozReportStore';
import { useRavIvozUIStore } from './ravIvozUIStore';

/**
 * These are the getters themselves; calling them again after an action gives the current state,
 * whereas a kept result would be outdated.
 */
const auth = useRavIvozAuthStore.getState;
const report = useRavIvozReportStore.getState;
const ui = useRavIvozUIStore.getState;
/**
 * Taken while the module loads, before a test changes anything, so it can stand for the starting
 * state in later comparisons.
 */
const initial = { auth: auth(), report: report(), ui: ui() };
const LOGIN = { loginInfo: { token: 'secret' }, selectedBranchId: 'b1', currentDate: {}, branchSettings: {} };
const KEY = 'zuvori-ravIvozAuth';

test('restores and stores only the preferences, never a password or the sign-in', async () => {
  // Mixes two preferences with a password and a sign-in flag, and the last two must be ignored on
  // restoring.
  const state = { email: 'a@b.co', isLoggedOut: true, password: 'secret', isAuthenticated: true };
  // Has to be stored before the storage is initialised and the stores are awaited, or there would
  // be nothing to restore.
  await nativeStorageAdapter.setItem(KEY, JSON.stringify({ state, version: 0 }));
  initializeStorage(nativeStorageAdapter);
  await allStoresHydrated();
  expect(auth()).toEqual({ ...initial.auth, email: 'a@b.co', isLoggedOut: true });

  auth().setPassword('secret');
  auth().setChangePasswordFormField({ newPassword: 'secret' });
  auth().setLoginBatch(LOGIN);
  // Waits for the write to finish before the stored text is read back.
  await useRavIvozAuthStore.persist.flush();
  expect(JSON.parse(String(await nativeStorageAdapter.getItem(KEY))).state).toEqual({
    rememberMe: false,
    email: 'a@b.co',
    isLoggedOut: false,
    selectedLocale: 'tr_TR',
    isDarkMode: false,
  });
});

test('logout clears the reports, the display state and the cache, and keeps preferences and tutorials', () => {
  const kept = { rememberMe: true, email: 'a@b.co', password: 'secret', isDarkMode: true };
  // The date type is not among the kept values, so the comparison after logout also proves that it
  // returns to its initial value.
  useRavIvozAuthStore.setState({ ...kept, selectedDateType: 'range' });
  auth().setLoginBatch(LOGIN);
  // Two partial updates in a row check that the second one keeps the field set by the first.
  auth().setChangePasswordFormField({ newPassword: 'one' });
  auth().setChangePasswordFormField({ confirmPassword: 'two' });
  expect(auth()).toMatchObject({
    isAuthenticated: true,
    changePasswordForm: { newPassword: 'one', confirmPassword: 'two' },
  });
  report().toggleBranchIdForReport('b1');
  ui().setTutorialShown(true);
  ui().setCustomerTransactions('c1', [{ amount: 5 }]);
  ui().openProductReasonDetail('Çay', 'Döküldü', 1, 15);
  queryClient.setQueryData(['departments'], []);

  auth().logout();
  expect(auth()).toEqual({ ...initial.auth, ...kept, isLoggedOut: true });
  expect(report()).toEqual(initial.report);
  // The tutorial flag survives the logout; `resetUI` further down clears it too, which leaves the
  // display state fresh for the next test.
  expect(ui()).toEqual({ ...initial.ui, tutorialShown: true });
  expect(queryClient.getQueryData(['departments'])).toBeUndefined();

  ui().resetUI();
  expect(ui()).toEqual(initial.ui);
});

test('a customer is listed as loading once, and clearing the transactions also collapses the rows', () => {
  // Adding c1 twice leaves c1 and c2 in the list. Removing c2 and the absent c3 then leaves c1.
  for (const id of ['c1', 'c2', 'c1']) ui().addLoadingCustomerId(id);
  for (const id of ['c2', 'c3']) ui().removeLoadingCustomerId(id);
  // The second toggle of c1 collapses it again, so c2 alone stays expanded.
  for (const id of ['c1', 'c2', 'c1']) ui().toggleCustomerExpand(id);
  expect(ui()).toMatchObject({ loadingCustomerIds: ['c1'], expandedCustomerIds: ['c2'] });

  ui().resetCustomerTransactionsMap();
  expect(ui()).toMatchObject({ loadingCustomerIds: [], expandedCustomerIds: [] });
});

test('the date picker keeps its days when closed and reopens on the start field', () => {
  // Opening sets both days and the active field. Closing leaves them as they were, so the return
  // to 'start' comes from the next opening.
  ui().openDatePickerModal('2025-03-01', '2025-03-05');
  ui().setDatePickerActiveField('end');
  ui().closeDatePickerModal();
  expect(ui()).toMatchObject({ datePickerTempEnd: '2025-03-05', datePickerActiveField: 'end' });

  ui().openDatePickerModal('2025-04-01', '2025-04-02');
  expect(ui()).toMatchObject({ datePickerTempEnd: '2025-04-02', datePickerActiveField: 'start' });
});
