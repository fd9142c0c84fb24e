/*
 * Runs the real branch and terminal store against stubbed HTTP methods and checks the state that
 * each kind of response leaves behind. Persistence is exercised by putting a record into
 * AsyncStorage before the store is hydrated, and the last tests read the store through the facade
 * hooks. The store is one module-level object that these tests don't reset, so a test sets the
 * fields it depends on and may inherit the others from the tests before it.
 */
import AsyncStorage from '@react-native-async-storage/async-storage';
import { renderHook, waitFor } from '@testing-library/react-native';
import { httpService } from '../http/httpService';
import type { HttpResult } from '../http/httpTypes';
import { nativeStorageAdapter } from '../native/nativeStorageAdapter';
import { initializeStorage } from '../ports/storageAdapter';
import { useAuthCoreStore } from './auth/authCoreStore';
import { type Branch, type Terminal, useBTMStore } from './btmStore';
import { useBranch, useTerminal } from './facadeHooks';

const branch = (id: string, isActive = true) => ({ id, name: id, isActive }) as Branch;
const terminal = (id: string, isUsed = false) => ({ id, isUsed }) as Terminal;
/**
 * The cast to never lets one stub stand in for get and patch, whatever body type the caller
 * expects.
 */
const respondWith = (data: unknown) => async () =>
  ({ success: true, status: 200, data }) as HttpResult<never>;
const ids = (records: { id: string }[]) => records.map(({ id }) => id);

test('only the enabled flag of a module is restored after a restart', async () => {
  // Three kinds of stored entry: a known module under an outdated name, an unknown id and a null.
  // Only the false flag of the first may show up in the result.
  const modules = [{ id: 'kitchen-screen', name: 'Old', isEnabled: false }, { id: 'gone' }, null];
  const record = JSON.stringify({ state: { modules }, version: 0 });
  // The record is already JSON text, so this stores it as a quoted JSON string, the form that
  // hydration reads back here. It has to be in place before the adapter is initialized.
  await AsyncStorage.setItem('zuvori-branchTerminalModule', JSON.stringify(record));
  initializeStorage(nativeStorageAdapter);
  await waitFor(() => expect(useBTMStore.persist.hasHydrated()).toBe(true));
  expect(useBTMStore.getState().modules.map(({ name, isEnabled }) => [name, isEnabled])).toEqual([
    ['POS', true],
    ['Müşteri Ekranı', true],
    ['Mutfak Ekranı', false],
    ['Sipariş Ekranı', true],
  ]);
});

test.each([[[branch('b1')]], [{ count: 1, dataList: [branch('b1')] }], [{ data: [branch('b1')] }]])(
  'the branch list is read from %j',
  async (data) => {
    jest.spyOn(httpService, 'get').mockImplementation(respondWith(data));
    expect(await useBTMStore.getState().fetchBranches()).toEqual([branch('b1')]);
    expect(ids(useBTMStore.getState().branches)).toEqual(['b1']);
  },
);

test('the selected branch takes its new name from the branch list', async () => {
  useBTMStore.setState({ selectedBranch: branch('b1') });
  jest.spyOn(httpService, 'get').mockImplementation(respondWith([{ ...branch('b1'), name: 'Merkez' }]));
  await useBTMStore.getState().fetchBranches();
  expect(useBTMStore.getState().selectedBranch?.name).toBe('Merkez');
  // The empty list has no b1, so the store falls back to the branch it already had instead of
  // dropping the selection.
  jest.spyOn(httpService, 'get').mockImplementation(respondWith([]));
  await useBTMStore.getState().fetchBranches();
  expect(useBTMStore.getState().selectedBranch?.id).toBe('b1');
});

test('a failed read keeps the branches and stores the error', async () => {
  useBTMStore.setState({ branches: [branch('b1')] });
  const { fetchBranches } = useBTMStore.getState();
  for (const [error, message] of [
    ['Yetkiniz yok', 'Yetkiniz yok'],
    ['', 'Sube listesi alinamadi'],
  ] as const) {
    jest.spyOn(httpService, 'get').mockResolvedValue({ success: false, status: 403, error });
    expect(await fetchBranches()).toBeNull();
    expect(useBTMStore.getState()).toMatchObject({ branchError: message, branchLoading: false });
  }
  // A rejected call takes the third path, the fixed connection message. The branch set at the
  // start is still listed after all three failures.
  jest.spyOn(httpService, 'get').mockRejectedValue(new Error('x'));
  await fetchBranches();
  expect(useBTMStore.getState().branchError).toBe('Baglanti hatasi. Lutfen tekrar deneyin.');
  expect(ids(useBTMStore.getState().branches)).toEqual(['b1']);
});

test('a terminal is taken over, remembered and released', async () => {
  useBTMStore.setState({ terminals: [terminal('t1'), terminal('t2')], selectedTerminal: terminal('t1') });
  const { activateTerminal, releaseTerminal, restorePreviousTerminal } = useBTMStore.getState();
  jest.spyOn(httpService, 'patch').mockImplementation(respondWith(terminal('t2', true)));
  await activateTerminal({ id: 't2', useStatus: true });
  expect(useBTMStore.getState()).toMatchObject({
    selectedTerminal: { id: 't2' },
    previousTerminal: { id: 't1' },
    terminals: [
      { id: 't1', isUsed: false },
      { id: 't2', isUsed: true },
    ],
  });

  // A status 200 whose body has no terminal id counts as a refusal: its message becomes the error
  // and t2 stays selected.
  jest.spyOn(httpService, 'patch').mockImplementation(respondWith({ data: null, message: 'Terminal dolu' }));
  expect(await activateTerminal({ id: 't1', useStatus: true })).toBeNull();
  expect(useBTMStore.getState()).toMatchObject({
    selectedTerminal: { id: 't2' },
    terminalError: 'Terminal dolu',
  });

  jest.spyOn(httpService, 'patch').mockResolvedValue({ success: false, status: 500, error: 'SQL' });
  expect(await releaseTerminal('t2')).toBe(false);
  expect(useBTMStore.getState()).toMatchObject({
    terminalError: 'Terminal birakilamadi',
    terminalLoading: false,
  });
  // A release succeeds even on a null body. It clears the selection alone, so t1 is still
  // remembered and can be restored.
  jest.spyOn(httpService, 'patch').mockImplementation(respondWith(null));
  expect(await releaseTerminal('t2')).toBe(true);
  restorePreviousTerminal();
  expect(useBTMStore.getState().selectedTerminal?.id).toBe('t1');
});

test('selecting a branch updates the session’s branch id', () => {
  useBTMStore.getState().selectBranchAction(branch('b7'));
  expect(useAuthCoreStore.getState().authBranchId).toBe('b7');
});

// The branch b3 is inactive. No authorized ids means no restriction, b2 and b3 leave only b2, and
// b3 and b9 match no active branch, so the active ones are offered as if nothing were restricted.
test.each([
  { authorized: [], offered: ['b1', 'b2'] },
  { authorized: ['b2', 'b3'], offered: ['b2'] },
  { authorized: ['b3', 'b9'], offered: ['b1', 'b2'] },
])('a user of $authorized is offered $offered', ({ authorized, offered }) => {
  useBTMStore.setState({
    branches: [branch('b1'), branch('b2'), branch('b3', false)],
    authorizedBranchIds: authorized,
  });
  const { result, rerender } = renderHook(useBranch);
  const first = result.current;
  expect(ids(first.authorizedBranches)).toEqual(offered);
  // Without a store change the hook has to return the identical object, or components that depend
  // on it would see a new value on each render.
  rerender({});
  expect(result.current).toBe(first);
});

test('the own terminal counts as available although it is in use', () => {
  useBTMStore.setState({
    terminals: [terminal('free'), terminal('own', true), terminal('taken', true)],
    selectedTerminal: terminal('own'),
  });
  // The flag isUsed can't decide alone: own and taken both have it, and only the selection tells
  // them apart.
  const { availableTerminals, usedTerminals } = renderHook(useTerminal).result.current;
  expect([ids(availableTerminals), ids(usedTerminals)]).toEqual([['free', 'own'], ['taken']]);
});
