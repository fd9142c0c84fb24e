/*
 * Checks which rights a user ends up with after loadPermissions, and how pages and buttons use
 * them. The stores are real; httpService.get is replaced, so each test decides what the cloud
 * answers and when. Most of the tests are about order: loads overlap, users or branches change,
 * and requests fail. The stores are shared by the tests, so the rights are cleared and a master
 * branch is set before each one.
 */
import { httpService } from '@/core/http/httpService';
import type { HttpResult } from '@/core/http/httpTypes';
import { useAuthCoreStore } from '../auth/authCoreStore';
import type { AuthUser } from '../auth/authTypes';
import { type Branch, useBTMStore } from '../btmStore';
import { loadPermissions } from './loadPermissions';
import { allFlags, ButtonRole, buttonRoleControl, Pages, pageRoleControl } from './permissions';
import type { RoleAction } from './roleAccessService';
import { useRoleStore } from './roleStore';

const token = { accessToken: 'a', refreshToken: 'r', expirationDate: '2099-01-01' };
/**
 * Has no roleId, so his rights come from the role 'admin' alone.
 */
const owner: AuthUser = { id: 'owner', role: 'admin' };
const waiter: AuthUser = { id: 'waiter', roleId: 'serves' };

const FAILED = { success: false, status: 0, error: 'Network Error' };
/**
 * "serves" must yield salesPage alone: the second entry for the same action takes the right back,
 * the text 'False' grants nothing, and the last action sets no flag. "cashier" comes wrapped in
 * data, a form that must be read as well.
 */
const ROLE_ACTIONS: Record<string, unknown> = {
  serves: [
    { actionName: 'Satış Ekranı', status: true },
    { actionName: 'Kasa Ekranı', status: true },
    { actionName: 'Kasa Ekranı', status: false },
    { actionName: 'Raporlar', status: 'False' },
    { actionName: 'masa/alan yönetimi', status: true },
  ],
  cashier: { data: [{ actionName: 'Kasa Ekranı', status: true }] },
};

/** The response to the role lookup; undefined simulates a network failure. */
function cloudWith(assignment: unknown) {
  return jest.spyOn(httpService, 'get').mockImplementation(async (url) => {
    // The part after "RoleId=" tells a request for a role's actions from the lookup of the
    // assignment, where it is undefined.
    const roleId = url.split('RoleId=')[1];
    if (roleId) return { success: true, status: 200, data: ROLE_ACTIONS[roleId] } as HttpResult<never>;
    if (url.includes('role-users') && assignment === undefined) return FAILED as HttpResult<never>;
    return { success: true, status: 200, data: assignment } as HttpResult<never>;
  });
}
/**
 * Keeps the order of the keys in the store, so comparisons with Object.keys(allFlags(true)) rely
 * on both having the same order.
 */
const granted = () =>
  Object.entries(useRoleStore.getState().roleUserRole)
    .filter(([, isGranted]) => isGranted)
    .map(([flag]) => flag);

beforeEach(() => {
  useRoleStore.getState().clearRole();
  // Its id is the branch key expected on requests for role actions.
  useBTMStore.setState({ branches: [{ id: 'main', isMasterBranch: true } as Branch] });
});

test.each([
  { rule: 'without an assignment the main role counts', assignment: [], rights: ['salesPage'] },
  { rule: 'an assignment replaces the main role', assignment: [{ roleId: 'cashier' }], rights: ['casePage'] },
  { rule: 'an assignment may come alone', assignment: { roleId: 'cashier' }, rights: ['casePage'] },
  {
    rule: "the role says who is an administrator, not the assignment's own mark",
    assignment: [{ roleId: 'cashier', isAdmin: true, role: { isAdmin: false } }],
    rights: ['casePage'],
  },
  {
    rule: 'an administrator may do everything',
    assignment: [{ roleId: 'cashier', role: { isAdmin: true } }],
    rights: Object.keys(allFlags(true)),
  },
  {
    rule: 'the text "False" makes no administrator',
    assignment: [{ roleId: 'cashier', isAdmin: 'False', role: { isAdmin: 'False' } }],
    rights: ['casePage'],
  },
  { rule: 'the main role applies when the lookup fails', assignment: undefined, rights: ['salesPage'] },
])('$rule', async ({ assignment, rights }) => {
  useAuthCoreStore.getState().setAuthCredentials(waiter, token);
  const get = cloudWith(assignment);
  await loadPermissions(waiter, 'b1');
  expect(granted()).toEqual(rights);
  // The load is for b1, yet the actions of a role must be requested with the key of the master
  // branch.
  for (const [url, options] of get.mock.calls) {
    if (url.includes('RoleId')) expect(options?.headers).toEqual({ 'x-branch-key': 'main' });
  }
});

test('a slow earlier lookup does not clear the rights that a later one loaded', async () => {
  useAuthCoreStore.getState().setAuthCredentials(waiter, token);
  let respond = () => {};
  // Holds back the first lookup; the second falls through to the empty answer of cloudWith.
  cloudWith([]).mockImplementationOnce(
    () =>
      new Promise((resolve) => {
        respond = () => resolve({ success: true, status: 200, data: [] });
      }),
  );
  const slow = loadPermissions(waiter, 'b1');
  await loadPermissions(waiter, 'b1');
  // Answers after the second load is done. The first one then sees that its number is no longer
  // the newest and stops.
  respond();
  await slow;
  expect(granted()).toEqual(['salesPage']);
});

test('a late response never gives a user the previous user’s rights', async () => {
  useAuthCoreStore.getState().setAuthCredentials(owner, token);
  cloudWith(undefined);
  // The lookup fails here, so these rights come from the account's role.
  await loadPermissions(owner, 'b1');
  expect(granted()).toEqual(Object.keys(allFlags(true)));

  cloudWith([{ roleId: 'any', role: { isAdmin: true } }]);
  // Started before the user changes, and not awaited until the waiter's load runs too.
  const lateForOwner = loadPermissions(owner, 'b1');
  cloudWith(undefined);
  useAuthCoreStore.getState().setAuthCredentials(waiter, token);
  await Promise.all([loadPermissions(waiter, 'b1'), lateForOwner]);
  expect(granted()).toEqual(['salesPage']);
});

// The late answer is an empty assignment, which would send the load on to the cashier's main role.
// Without the check after the lookup, the waiter would gain casePage.
test('a slow lookup for the previous user loads no rights for the next one', async () => {
  const cashier: AuthUser = { id: 'cashier', roleId: 'cashier' };
  useAuthCoreStore.getState().setAuthCredentials(cashier, token);
  let respond = () => {};
  const answered = new Promise<HttpResult<never>>((resolve) => {
    respond = () => resolve({ success: true, status: 200, data: [] as never });
  });
  // Applies to one call, so the waiter's own lookup is answered at once.
  cloudWith([]).mockReturnValueOnce(answered);
  const slow = loadPermissions(cashier, 'b1');
  useAuthCoreStore.getState().setAuthCredentials(waiter, token);
  await loadPermissions(waiter, 'b1');
  respond();
  await slow;
  expect(granted()).toEqual(['salesPage']);
});

test('the text "False" grants nothing to callers that ask for a right by its name', () => {
  // The cast is needed because the status is text here.
  const actions = [{ actionName: 'Raporlar', status: 'False' }] as unknown as RoleAction[];
  useAuthCoreStore.getState().setAuthRoleActions(actions);
  expect(useAuthCoreStore.getState().authUserPermissions).toEqual({ Raporlar: false });
});

test('a late response for the previous branch is ignored', async () => {
  useAuthCoreStore.getState().setAuthCredentials(waiter, token);
  cloudWith([{ roleId: 'any', role: { isAdmin: true } }]);
  const lateForOldBranch = loadPermissions(waiter, 'b1');
  useRoleStore.getState().clearRole();
  cloudWith(undefined);
  // Both loads are for the same user, so the check of the role's owner cannot tell them apart; the
  // load number does.
  await Promise.all([loadPermissions(waiter, 'b2'), lateForOldBranch]);
  expect(granted()).toEqual(['salesPage']);
});

test('a role in another branch grants nothing where the role cannot be read', async () => {
  useAuthCoreStore.getState().setAuthCredentials(waiter, token);
  cloudWith([{ roleId: 'any', branchId: 'b1', role: { isAdmin: true } }]);
  await loadPermissions(waiter, 'b1');
  jest.spyOn(httpService, 'get').mockResolvedValue(FAILED as HttpResult<never>);
  // Same branch and same user: the failed requests leave the known rights in place.
  await loadPermissions(waiter, 'b1');
  expect(granted()).toEqual(Object.keys(allFlags(true)));
  // The stored role belongs to b1, so it is cleared before any request. The main role cannot be
  // read either, which leaves nothing.
  await loadPermissions(waiter, 'b2');
  expect(granted()).toEqual([]);
});

test.each([
  { was: 'administrator', before: { roleId: 'boss', role: { isAdmin: true } } },
  { was: 'cashier', before: { roleId: 'cashier' } },
])(
  'a former $was keeps no rights of that role when those of the new one cannot be read',
  async ({ before }) => {
    useAuthCoreStore.getState().setAuthCredentials(waiter, token);
    cloudWith([before]);
    await loadPermissions(waiter, 'b1');
    // Both former roles grant casePage, so an empty result below shows a real loss.
    expect(granted()).toContain('casePage');

    const get = cloudWith([{ roleId: 'serves' }]);
    // Fetched before it is replaced; looked up inside the new implementation, it would call
    // itself.
    const respond = get.getMockImplementation();
    // The lookup still names the new role, and just its actions fail. Unlike a failed lookup, this
    // proves that the old rights no longer apply.
    get.mockImplementation(async (url, options) =>
      url.includes('RoleId') ? (FAILED as HttpResult<never>) : (respond?.(url, options) as never),
    );
    await loadPermissions(waiter, 'b1');
    expect(granted()).toEqual([]);
  },
);

test('the master branch is requested once, and again after the rights were cleared', async () => {
  // With no branches in the store, the master branch has to be requested.
  useBTMStore.setState({ branches: [], selectedBranch: null });
  const get = jest.spyOn(httpService, 'get').mockImplementation(async (url) => {
    const data = url.endsWith('branches')
      ? { data: { dataList: [{ id: 'b1' }, { id: 'b2', isMainBranch: true }] } }
      : [];
    return { success: true, status: 200, data } as HttpResult<never>;
  });
  // Forgets calls recorded so far but keeps the implementation, so the counts below start at zero.
  get.mockClear();
  const { fetchRoleActions, clearRole } = useRoleStore.getState();
  // Started together, the two must share one request for the branches.
  await Promise.all([fetchRoleActions('serves'), fetchRoleActions('cashier')]);
  const branchKeys = get.mock.calls.map(([, options]) => options?.headers?.['x-branch-key']);
  // The request for the branches carries no key; both role requests wait for it and use b2, the
  // one marked as main.
  expect(branchKeys).toEqual([undefined, 'b2', 'b2']);
  clearRole();
  await fetchRoleActions('serves');
  // Three calls before, then the branches and the actions once more.
  expect(get).toHaveBeenCalledTimes(5);
});

// A settings page needs settingsPage and its own flag together; the administrator's flag opens a
// page by itself.
test.each([
  [Pages.Home, [], true],
  [Pages.RestaurantSettings, ['restaurantSettings'], false],
  [Pages.RestaurantSettings, ['settingsPage', 'restaurantSettings'], true],
  [Pages.CustomerScreenSettings, ['settingsPage'], false],
  [Pages.CustomerScreenSettings, ['settingsPage', 'customerScreenSettings'], true],
  [Pages.CaseReports, ['isAdmin'], true],
])('page %i with %j: %s', (page, flags, isOpen) => {
  // Turns ['settingsPage'] into { settingsPage: true }, laid over flags that are all false.
  const given = Object.fromEntries(flags.map((flag) => [flag, true]));
  expect(pageRoleControl(page, { ...allFlags(false), ...given })).toBe(isOpen);
});

test('a button needs its flag, and an unknown one an administrator', () => {
  const flags = { ...allFlags(false), settingsPage: true, addDiscount: true };
  // Cancel is refused because its flag is off. The unknown button has no flag that could allow it,
  // so other grants do not help.
  const allowed = [ButtonRole.Settings, ButtonRole.AddDiscount, ButtonRole.Cancel, 55 as ButtonRole].map(
    (button) => buttonRoleControl(button, flags),
  );
  expect(allowed).toEqual([true, true, false, false]);
  expect(buttonRoleControl(55 as ButtonRole, allFlags(true))).toBe(true);
});
