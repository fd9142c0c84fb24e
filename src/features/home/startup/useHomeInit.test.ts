/*
 * Drives useHomeInit against the app's own stores and query client, with httpService.get replaced
 * by a table of answers. A test usually starts the hook, swaps entries of the table, causes
 * another read and then checks three places: the state the hook returns, the stores it fills and
 * the alerts it raises. The mock looks the table up at the time of a request, so a swap affects
 * later reads but not data already cached. Time is fake, so nothing that waits for a timer goes on
 * until a test advances the clock.
 */
import { answer, noAnswer } from '@dev/testing/answers';
import { hearAlerts } from '@dev/testing/hearAlerts';
import { renderQuery } from '@dev/testing/renderQuery';
import { act, cleanup, waitFor } from '@testing-library/react-native';
import { httpService } from '@/core/http/httpService';
import { queryClient } from '@/core/query/queryClient';
import { useAuthCoreStore } from '@/core/session/auth/authCoreStore';
import { type Branch, useBTMStore } from '@/core/session/btmStore';
import { useConfigStore } from '@/core/session/configStore';
import { useRoleStore } from '@/core/session/rights/roleStore';
import { useHomeStore } from '@/data/home/homeStore';
import { usePaymentCartStore } from '@/features/payment/flow/paymentCartStore';
import { useIntegrationCoreStore } from '@/features/platforms/integrationCoreStore';
import { useDepartmentStore } from '@/features/ticket/departmentStore';
import { useReleaseNotesStore } from '../store/releaseNotesStore';
import { useHomeInit } from './useHomeInit';

const branch = { id: 'b1', isMasterBranch: true } as Branch;
const salon = { id: 'salon', name: 'Salon', type: 'AlaCarte' };

/** Responses by the end of the path. */
const RESPONSES = {
  'current-date': answer({ businessDate: '2025-03-10T00:00:00', endDate: null }),
  integrations: answer([{ isActive: true, value: '{"isEnable":true}' }]),
  'payment-types': answer([{ id: 'cash' }]),
  currencies: answer([{ id: 'try', isDefault: true }]),
  departments: answer([salon]),
  'salon/menus/PosMenu': answer({ categories: [{ id: 'soups' }] }),
  'paket/menus/PosMenu': answer({ categories: [{ id: 'boxes' }] }),
  'role-users': answer([]),
  'role-id-actions': answer([{ actionName: 'Satış Ekranı', status: true }]),
  settings: answer({}),
  latest: answer({ version: '3.0.0' }),
};
/**
 * The mock reads this variable at each request, so a test may replace the whole table or assign
 * single entries between two reads.
 */
let responses: typeof RESPONSES;
let alerts: string[];

beforeEach(() => {
  jest.useFakeTimers();
  // The copy keeps entries that a test assigns out of RESPONSES. After `responses = RESPONSES` a
  // test must not assign entries any more, or the following tests would get them too.
  responses = { ...RESPONSES };
  alerts = hearAlerts();
  // The query string is cut off, and the first key that ends the path wins. A path ending in
  // 'salon/menus/PosMenu' gets the soups, one ending in 'paket/menus/PosMenu' the boxes, and a
  // path without an entry gets noAnswer.
  jest.spyOn(httpService, 'get').mockImplementation(async (url) => {
    const [path = ''] = url.split('?');
    return Object.entries(responses).find(([end]) => path.endsWith(end))?.[1] ?? noAnswer;
  });
  // The start-up effect returns early without a user id or a branch id, so both must be set before
  // the hook is rendered.
  useAuthCoreStore.setState({ authUser: { id: 'waiter', roleId: 'serves' } });
  useBTMStore.setState({ selectedBranch: branch, branches: [branch] });
  // The stores outlive a single test, so the page state and the departments left by the one before
  // are cleared.
  useHomeStore.getState().resetNativeHome();
  useDepartmentStore.getState().deptClearDepartments();
});

afterEach(() => {
  // Unmounting comes first, so that no mounted query is still watching the cache when it is
  // emptied. The real timers return last.
  cleanup();
  queryClient.clear();
  jest.useRealTimers();
});

/**
 * The async variant lets promise callbacks run between the timers, so chains of requests can
 * proceed, and act applies the resulting state updates.
 */
const settle = () => act(() => jest.advanceTimersByTimeAsync(10_000));

/**
 * Returns after a failed start-up too, because isLoading also ends when a page error is set. The
 * result is a holder: read `current` again after each step, since a copy of it would keep the old
 * render.
 */
async function start() {
  const { result } = renderQuery(useHomeInit);
  await waitFor(() => expect(result.current.isLoading).toBe(false), { timeout: 10_000 });
  await settle();
  return result;
}

const menu = () => useDepartmentStore.getState().deptSalesCategories;

test('fills the stores and replaces the previous user’s rights', async () => {
  // Another user's role with the admin flag is in the store beforehand. The single granted action
  // must then leave salesPage true and reportPage false.
  useRoleStore.getState().claimRole('manager');
  useRoleStore.getState().setRoleIsAdmin(true);
  const home = await start();

  expect(home.current).toMatchObject({
    isInitialized: true,
    createStatus: false,
    businessDateStr: '2025-03-10',
  });
  expect(usePaymentCartStore.getState()).toMatchObject({
    paymentTypes: [{ id: 'cash' }],
    paymentCurrencies: [{ id: 'try' }],
  });
  expect(useIntegrationCoreStore.getState().intHasActiveIntegration).toBe(true);
  expect(menu()).toMatchObject([{ id: 'soups', departmentId: 'salon' }]);
  expect(useRoleStore.getState().roleUserRole).toMatchObject({ salesPage: true, reportPage: false });
  expect(useReleaseNotesStore.getState().latestRelease?.version).toBe('3.0.0');
  expect(alerts).toEqual([]);
});

test('after a restart it waits for the rights of the user’s main role, which are cleared meanwhile', async () => {
  // The store already holds this same user's rights before the hook is rendered, so the test can
  // tell waiting for the new answer from being content with the old one.
  useRoleStore.getState().claimRole('waiter');
  await useRoleStore.getState().fetchRoleActions('serves');
  let respond = () => {};
  // The promise runs its callback at once, so `respond` is the real resolver before it is used.
  // The casts only make the pending promise fit the type of the table.
  const slow = new Promise<never>((resolve) => {
    respond = () => resolve(RESPONSES['role-id-actions'] as never);
  });
  Object.assign(responses, { 'role-id-actions': slow });
  const { result } = renderQuery(useHomeInit);
  // Ten seconds pass with this one request still open. The mock is async and returns the pending
  // promise, so the caller waits for it.
  await settle();
  expect(result.current.isInitialized).toBe(false);
  respond();
  await settle();
  expect(result.current.isInitialized).toBe(true);
  expect(useRoleStore.getState().roleUserRole.salesPage).toBe(true);
});

test('without a day or a department it still opens, and warns about the day only at start-up', async () => {
  // A null answer is a successful read that found no day, unlike noAnswer, which is a failed read
  // and would lead to the page error.
  responses['current-date'] = answer(null);
  responses.departments = answer([]);
  useConfigStore.getState().setConfigBusinessDate({ date: '2025-03-09', isOpen: true });
  const home = await start();
  expect(home.current).toMatchObject({ isInitialized: true, createStatus: true, isEmptyMenu: true });
  // Otherwise the home screen would ask to end a day that another till has ended.
  expect(useConfigStore.getState().configBusinessDate).toBeNull();

  await act(home.current.refreshAll);
  // The exact list matters: the first alert comes from the start-up, and the refresh adds only its
  // success message, not a second warning.
  expect(alerts).toEqual(['Lütfen Gün Başı Yapınız', 'Veriler güncellendi.']);
});

test('a retry shows the error again while the cloud is down, and rereads every failed list once it is back', async () => {
  // The two failures differ. The business date becomes a loading error and so the page error,
  // while the departments are cached as empty and stale, and refetchFailed finds them by isStale.
  Object.assign(responses, { 'current-date': noAnswer, departments: noAnswer });
  const home = await start();
  expect(home.current.pageError).toBe('Bağlantı yok');

  act(home.current.retryInit);
  // Checked before the clock moves: the retry must clear the error and show loading at once, not
  // when the first answer arrives.
  expect(home.current).toMatchObject({ pageError: null, isLoading: true });
  await settle();
  expect(home.current.pageError).toBe('Bağlantı yok');

  responses = RESPONSES;
  act(home.current.retryInit);
  // The menu query needs the id of the first department, so it can follow only after the
  // departments have been read again.
  await settle();
  await settle();
  expect(home.current).toMatchObject({
    pageError: null,
    isInitialized: true,
    createStatus: false,
    isEmptyMenu: false,
  });
});

test('reads that fail after the start-up leave the page open', async () => {
  const home = await start();
  Object.assign(responses, { 'current-date': noAnswer, integrations: noAnswer });
  act(() => void queryClient.refetchQueries());
  await settle();
  // Without this check the test could pass merely because the failing reads had not ended yet.
  expect(queryClient.isFetching()).toBe(0);
  expect(home.current).toMatchObject({ isInitialized: true, pageError: null });
});

test('a menu that could not be read does not block the sales', async () => {
  responses['salon/menus/PosMenu'] = noAnswer as never;
  expect((await start()).current).toMatchObject({ isInitialized: true, isEmptyMenu: false });
});

test('an empty menu blocks the sales, also if it cannot be read again, but not those of other departments', async () => {
  responses['salon/menus/PosMenu'] = answer({ categories: [] });
  const home = await start();
  responses['salon/menus/PosMenu'] = noAnswer as never;
  await act(home.current.refreshAll);
  expect(home.current.isEmptyMenu).toBe(true);
  // The menu of the salon still cannot be read and stays cached as empty. The second department
  // alone makes hasMenu true.
  responses.departments = answer([salon, { id: 'paket', type: 2 }]);
  await act(home.current.refreshAll);
  expect(home.current.isEmptyMenu).toBe(false);
});

test('a refresh reads the menu of a new first department', async () => {
  const home = await start();
  // The first id changes from 'salon' to 'paket' during the refresh. The menu query of the last
  // render still belongs to the salon, so refetchAll has to fetch the other menu itself.
  responses.departments = answer([{ id: 'paket', type: 2 }, salon]);
  await act(home.current.refreshAll);
  expect(menu()).toMatchObject([{ id: 'boxes', departmentId: 'paket' }]);
});

test('a refresh with a failed read keeps the known data and reports no success', async () => {
  const home = await start();
  // Two reads fail, yet one alert is expected, and the values from the start-up must survive in
  // both stores.
  Object.assign(responses, { 'payment-types': noAnswer, latest: noAnswer });
  act(() => void home.current.refreshAll());
  await settle();
  expect(alerts).toEqual(['Bağlantı yok']);
  expect(home.current.isInitialized).toBe(true);
  expect(usePaymentCartStore.getState().paymentTypes).toHaveLength(1);
  expect(useReleaseNotesStore.getState().latestRelease?.version).toBe('3.0.0');
});

test('a refresh that ends after a branch switch stores nothing', async () => {
  const home = await start();
  await act(async () => {
    // Not awaited here, so that the branch changes while the reads are under way. Their answers
    // belong to the old branch and must not refill the cleared departments.
    const refresh = home.current.refreshAll();
    useBTMStore.setState({ selectedBranch: { id: 'b2' } as Branch });
    useDepartmentStore.getState().deptClearDepartments();
    await refresh;
  });
  expect(useDepartmentStore.getState().deptDepartments).toEqual([]);
});

test('a day started later replaces the date of the start-up, and the menu and the rights are read again', async () => {
  const home = await start();
  expect(useDepartmentStore.getState().deptIsMenuOutdated).toBe(false);
  responses['role-id-actions'] = answer([]);
  // The store subscription runs during this call, so the date and the outdated flag can be checked
  // at once. The rights need a request and are checked after settle.
  act(() => useConfigStore.getState().setConfigBusinessDate({ date: '2025-03-11', isOpen: true }));
  expect(home.current.businessDateStr).toBe('2025-03-11');
  expect(useDepartmentStore.getState().deptIsMenuOutdated).toBe(true);
  await settle();
  expect(useRoleStore.getState().roleUserRole.salesPage).toBe(false);
});

test('sales open and close with the day that later reads find', async () => {
  const noDay = { ...RESPONSES, 'current-date': answer(null) };
  responses = noDay;
  const home = await start();
  // Starting without a day, createStatus goes from true to false when a day is found, and back to
  // true with a null date when it is gone.
  for (const [later, createStatus, businessDateStr] of [
    [RESPONSES, false, '2025-03-10'],
    [noDay, true, null],
  ] as const) {
    expect(home.current.createStatus).toBe(!createStatus);
    responses = later;
    act(() => void queryClient.invalidateQueries({ queryKey: ['businessDate'] }));
    await settle();
    expect(home.current).toMatchObject({ createStatus, businessDateStr });
  }
});

test('a day that another till starts opens the sales within a minute', async () => {
  responses = { ...RESPONSES, 'current-date': answer(null) };
  const home = await start();
  responses = RESPONSES;
  // Nothing is invalidated here: the business date query has to repeat by itself within these 60
  // seconds.
  await act(() => jest.advanceTimersByTimeAsync(60_000));
  expect(home.current.createStatus).toBe(false);
});

test('departments that could not be read at first are read again', async () => {
  Object.assign(responses, { departments: noAnswer, 'salon/menus/PosMenu': noAnswer });
  const home = await start();
  expect(home.current.isEmptyMenu).toBe(true);
  // Only the departments recover. The menu of the salon still fails, so isEmptyMenu turns false
  // because an unread menu does not count as empty.
  responses.departments = RESPONSES.departments;
  await act(() => jest.advanceTimersByTimeAsync(60_000));
  expect(home.current.isEmptyMenu).toBe(false);
});

test('what the settings pages change after the start-up takes effect at once', async () => {
  Object.assign(responses, { departments: answer([]), integrations: answer([]) });
  await start();
  expect(useDepartmentStore.getState()).toMatchObject({ deptDepartments: [], deptIsEmptyMenu: true });

  responses = RESPONSES;
  // Invalidating marks the cached reads as stale and repeats the mounted ones; useLaterChanges
  // then copies the new data into the stores.
  act(() => void queryClient.invalidateQueries());
  await settle();
  expect(useDepartmentStore.getState()).toMatchObject({
    deptDepartments: [{ id: 'salon' }],
    deptIsEmptyMenu: false,
  });
  expect(useIntegrationCoreStore.getState().intHasActiveIntegration).toBe(true);
});
