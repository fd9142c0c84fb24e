/*
 * Checks how a branch is preselected, loaded, searched and switched, using the app's stores and
 * storage service with HTTP calls replaced by spies. The stores live at module level and are
 * shared by the tests, so the branch selection is reset before each one. The switch test records
 * every step with the branch selected at that moment, so a wrong order fails as well as a missing
 * step.
 */
import { answer } from '@dev/testing/answers';
import { httpService } from '@/core/http/httpService';
import { nativeStorageAdapter } from '@/core/native/nativeStorageAdapter';
import { initializeStorage } from '@/core/ports/storageAdapter';
import { useAuthCoreStore } from '@/core/session/auth/authCoreStore';
import type { AuthUser } from '@/core/session/auth/authTypes';
import { type Branch, type Terminal, useBTMStore } from '@/core/session/btmStore';
import { useRoleStore } from '@/core/session/rights/roleStore';
import { storageService } from '@/core/session/storageService';
import { applyInitialSelection, findBranches, loadBranches } from './branchSelection';
import { useBranchSwitch } from './useBranchSwitch';

const token = { accessToken: 'a', refreshToken: 'r', expirationDate: '2099-01-01' };
/**
 * The cast lets a test give only the fields it cares about. The name defaults to the id.
 */
const branch = (id: string, more: Partial<Branch> = {}) =>
  ({ id, name: id, isActive: true, ...more }) as Branch;
const signIn = (user: Partial<AuthUser>) =>
  useAuthCoreStore.getState().setAuthCredentials({ id: 'ayse', ...user }, token);

// Runs before the first beforeEach, which already needs the storage adapter.
beforeAll(() => initializeStorage(nativeStorageAdapter));
// Memory and storage are cleared separately; a branch left in either would change the next
// preselection.
beforeEach(async () => {
  useBTMStore.getState().resetBranchTerminalOnLogout();
  await storageService.clearAllSelections();
});

// selected is the id expected in the store, only the id expected as the return value. With b3
// stored but b1 and b2 authorised, b3 is not offered and the own branch b1 is taken; if b3 is also
// the own branch, nothing is left to select. A single branch is returned and not selected.
test.each([
  { case: 'the last used branch', stored: 'b2', own: 'b1', authorized: ['b1', 'b2'], selected: 'b2' },
  {
    case: 'the user’s own branch if the last one is no longer authorised',
    stored: 'b3',
    own: 'b1',
    authorized: ['b1', 'b2'],
    selected: 'b1',
  },
  { case: 'no unauthorised branch', stored: 'b3', own: 'b3', authorized: ['b1', 'b2'], selected: undefined },
  {
    case: 'nothing if there is only one branch',
    own: 'b1',
    authorized: ['b1'],
    selected: undefined,
    only: 'b1',
  },
])('preselects $case', async ({ stored, own, authorized, selected, only }) => {
  signIn({ branchId: own });
  // All three branches are known in each case, so only the authorised ids can keep one from being
  // offered.
  useBTMStore.setState({
    branches: [branch('b1'), branch('b2'), branch('b3')],
    authorizedBranchIds: authorized,
  });
  if (stored) await storageService.setSelectedBranch(branch(stored));
  expect((await applyInitialSelection())?.id).toBe(only);
  expect(useBTMStore.getState().selectedBranch?.id).toBe(selected);
});

test('the previous company’s branches are not offered when loading fails', async () => {
  // The listed branch belongs to c1 and the user to c2, so loadBranches clears the list before it
  // fetches, and the offline answer brings nothing to refill it.
  useBTMStore.setState({ branches: [branch('b1', { companyId: 'c1' })] });
  signIn({ companyId: 'c2' });
  jest.spyOn(httpService, 'get').mockResolvedValue({ success: false, status: 0, error: 'offline' });
  await loadBranches();
  expect(useBTMStore.getState().branches).toEqual([]);
});

// Covers dotted and dotless i in either case, a phone number, blank text that returns the whole
// list, and a leading blank that still matches the address "Moda Cad.".
test.each([
  ['istanbul', ['kadikoy', 'moda']],
  ['KADIKÖY', ['kadikoy']],
  ['0216', ['moda']],
  ['   ', ['kadikoy', 'moda']],
  [' cad', ['moda']],
])('searching "%s" finds %j', (text, found) => {
  const branches = [
    branch('kadikoy', { name: 'Kadıköy', address: 'İstanbul' }),
    branch('moda', { name: 'Moda', address: 'Moda Cad. İSTANBUL', phoneNumber: '0216 555' }),
  ];
  expect(findBranches(branches, text).map(({ id }) => id)).toEqual(found);
});

// In the second case only the onSuccess callback throws, after the branch, rights and terminals
// have been handled.
test.each([
  { how: 'succeeds', fails: false },
  { how: 'stays in the new branch when onSuccess throws', fails: true },
])('a branch switch $how', async ({ fails }) => {
  jest.spyOn(console, 'error').mockImplementation();
  signIn({ roleId: 'waiter' });
  useBTMStore.setState({ selectedBranch: branch('old'), selectedTerminal: { id: 't1' } as Terminal });
  // Rights of the old branch, set so that the last expectation can show they were dropped.
  useRoleStore.getState().setRoleIsAdmin(true);
  const steps: string[] = [];
  // Returns a function, so it can be passed as a callback. The branch is read when the step runs,
  // not when the callback is created.
  const note = (step: string) => () =>
    void steps.push(`${step} in ${useBTMStore.getState().selectedBranch?.id}`);
  // The release reports its failure as a result and does not throw, and the switch is expected to
  // carry on.
  jest.spyOn(httpService, 'patch').mockImplementation(async () => {
    note('terminal released')();
    return { success: false, status: 500, error: 'down' };
  });
  // Any address without "terminal" in it is noted as a read of rights.
  jest.spyOn(httpService, 'get').mockImplementation(async (url) => {
    note(url.includes('terminal') ? 'terminals read' : 'rights read')();
    return answer([]);
  });

  // The hook only returns a fixed object, so it can be called here outside a component.
  const switched = await useBranchSwitch().switchBranch(branch('new', { isMasterBranch: true }), {
    onBeforeRoleFetch: note('applied'),
    onSuccess: () => {
      note('success')();
      if (fails) throw new Error('dialog');
    },
    onError: note('error'),
    onFinally: note('end'),
  });
  expect(switched).toBe(!fails);
  // The terminal is released while the old branch is still selected, and each later step sees the
  // new one. An error is also noted in the new branch, because a failure is not rolled back.
  expect(steps).toEqual([
    'terminal released in old',
    'applied in new',
    'rights read in new',
    'rights read in new',
    'terminals read in new',
    'success in new',
    ...(fails ? ['error in new'] : []),
    'end in new',
  ]);
  // Holds in both cases: the changing flag is lowered in a finally block.
  expect(useBTMStore.getState()).toMatchObject({ selectedTerminal: null, isChangingBranch: false });
  expect(useRoleStore.getState().roleUserRole.isAdmin).toBe(false);
});
