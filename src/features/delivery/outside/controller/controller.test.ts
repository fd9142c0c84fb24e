/*
 * Runs the package order hook against a simulated cloud, an in-memory storage and a fake clock,
 * and checks what it reads, restores, filters and navigates to. Each test prepares storage,
 * replies and the route first, then opens the screen, since start-up consumes them. After that,
 * time moves only through `pass`, and the recorded requests show when the list was read. The
 * stores and the query cache are shared by the whole module, so the set-up before each test puts
 * them back to a known state.
 */
import { answer, noAnswer } from '@dev/testing/answers';
import { hearAlerts } from '@dev/testing/hearAlerts';
import { fakeRelay } from '@dev/testing/platforms/fakeRelay';
import { renderQuery } from '@dev/testing/renderQuery';
import { act } from '@testing-library/react-native';
import { AppState } from 'react-native';
import { initializeStorage } from '@/core/ports/storageAdapter';
import { queryClient } from '@/core/query/queryClient';
import { type Branch, type Terminal, useBTMStore } from '@/core/session/btmStore';
import type { Department } from '@/data/departments/departmentTypes';
import { salePaymentService } from '@/data/payments/salePaymentService';
import type { TicketTagGroup } from '@/data/tags/tagTypes';
import { useOrderPackageStore } from '@/features/delivery/store/orderPackageStore';
import { yemeksepetiFullService } from '@/features/platforms/yemeksepeti/yemeksepetiFullService';
import { chooseDepartment, holdMenu } from '@/features/ticket/departmentMenu';
import { useDepartmentStore } from '@/features/ticket/departmentStore';
import { useNativePackageOrder } from './useNativePackageOrder';

/**
 * Jest lifts `jest.mock` above the other statements and lets its factory use outer variables only
 * if their names begin with `mock`. The objects are read inside the inner functions, that is, when
 * a hook is called and the constants exist.
 */
const mockNavigation = { navigate: jest.fn(), replace: jest.fn(), isFocused: () => true };
const mockRoute = { params: {} };
jest.mock('@react-navigation/native', () => ({
  useNavigation: () => mockNavigation,
  useRoute: () => mockRoute,
}));

/**
 * The ids follow the position, 'd0' to 'd3'. PACKAGE ('d1') and SECOND ('d2') share type 2, so
 * both can be listed by this screen, while HALL and TAKEAWAY lead elsewhere.
 */
const [HALL, PACKAGE, SECOND, TAKEAWAY] = [1, 2, 2, 'Takeaway'].map(
  (type, index) => ({ id: `d${index}`, name: `Departman ${index}`, type }) as Department,
) as [Department, Department, Department, Department];
/**
 * A Wednesday, so the week expected for 'thisWeek' runs from Sunday the 7th to Saturday the 13th.
 */
const TODAY = '2024-01-10';
const OLD_DATES = { startDate: '2024-01-02', finishDate: '2024-01-03', dates: null };

const storage = new Map<string, unknown>();
/**
 * Takes the handler that was registered while the modules loaded. It has to be picked up here,
 * because `jest.clearAllMocks` before each test wipes the recorded calls.
 */
const setAppState = jest.mocked(AppState.addEventListener).mock.lastCall![1];
let cloud: ReturnType<typeof fakeRelay>;

/**
 * Moves the fake clock and lets pending promises settle, inside `act` so that the resulting state
 * updates are rendered.
 */
const pass = (milliseconds = 10) => act(() => jest.advanceTimersByTimeAsync(milliseconds));
const serve = (tickets: object[]) => cloud.reply('/tickets?', { dataList: tickets });
/**
 * The order list requests so far, oldest first; the length tells how often the list was read.
 */
const reads = () => cloud.cloudCalls.map(({ line }) => line).filter((line) => line.includes('/tickets?'));

/**
 * `screen` is a function because `result.current` is replaced on each render; a value kept from it
 * shows an older state. Two passes are made because reading the storage and then the orders takes
 * more than one round.
 */
async function openScreen() {
  const { result, unmount } = renderQuery(useNativePackageOrder);
  await pass();
  await pass();
  return { screen: () => result.current, leave: unmount };
}

// The date text has no zone, so it means noon in local time, well away from midnight. PACKAGE is
// the last chosen department while the store has HALL selected, so a test that sees 'd1' proves
// that the choice was used and not the current selection. Clearing the query cache keeps orders of
// an earlier test from being served.
beforeEach(() => {
  jest.useFakeTimers({ now: new Date(`${TODAY}T12:00:00`) });
  jest.clearAllMocks();
  storage.clear();
  initializeStorage({
    getItem: async (key) => storage.get(key) ?? null,
    setItem: async (key, value) => void storage.set(key, value),
    removeItem: async () => undefined,
    clear: async () => undefined,
  });
  hearAlerts();
  cloud = fakeRelay();
  cloud.reply('branch-couriers', [{ id: 'k1', name: 'Veli' }]);
  serve([]);
  mockRoute.params = {};
  useBTMStore.setState({ selectedBranch: { id: 'b1' } as Branch, selectedTerminal: null });
  chooseDepartment(PACKAGE);
  useDepartmentStore
    .getState()
    .deptSetDepartmentInitBatch({ departments: [HALL, PACKAGE, SECOND, TAKEAWAY], selectedDepartment: HALL });
  useOrderPackageStore.getState().pkgClearFilters();
  queryClient.clear();
});

// Without an id, or with one that no department has, the last chosen package department is listed.
// The exact array also proves that there was a single read, with no earlier one for HALL or for
// other dates.
test.each([
  [{}, 'd1'],
  [{ departmentId: 'd2' }, 'd2'],
  [{ departmentId: 'gone' }, 'd1'],
])("the route %j lists today's orders of %s", async (params, id) => {
  mockRoute.params = params;
  const { screen } = await openScreen();
  expect(screen()).toMatchObject({ loading: false, selectedDepartment: { id } });
  expect(reads()).toEqual([
    expect.stringContaining(`${id}/tickets?OrderStatus=None&StartDate=${TODAY}&FinishDate=${TODAY}`),
  ]);
});

// A named period is worked out from the clock and ignores stored dates, so 'today' wins over the
// 2nd and 3rd. Stored dates count for 'custom', and also when no filters were saved. 'custom'
// without dates falls back to today, and a text in place of the filter list does not stop the rest
// from being restored.
test.each([
  [{ selectedPeriod: 'today' }, OLD_DATES, ['today', TODAY, TODAY]],
  [{ selectedPeriod: 'custom' }, OLD_DATES, ['custom', '2024-01-02', '2024-01-03']],
  [null, OLD_DATES, ['custom', '2024-01-02', '2024-01-03']],
  [{ selectedPeriod: 'thisWeek' }, null, ['thisWeek', '2024-01-07', '2024-01-13']],
  [{ selectedPeriod: 'custom', selectedFilters: 'damaged' }, null, ['custom', TODAY, TODAY]],
])('the saved filters %j and dates %j restore %j', async (filters, dates, expected) => {
  storage.set('package_filters', filters).set('package_range_dates', dates);
  const { screen } = await openScreen();
  expect([screen().selectedPeriod, screen().startDate, screen().finishDate]).toEqual(expected);
});

// 'other' is not among the couriers of this branch and is dropped, while 'k1' stays selected.
test("couriers that arrive late are offered, and another branch's courier no longer filters", async () => {
  storage.set('package_filters', { selectedCourierFilters: ['other', 'k1'] });
  const { screen } = await openScreen();
  expect(screen()).toMatchObject({ couriers: [{ id: 'k1' }], selectedCourierFilters: ['k1'] });
});

// The order has no courier, so a filter for 'other' would leave a count of 0 if it still applied.
test('a saved courier filter does not hide the orders of a branch without couriers', async () => {
  storage.set('package_filters', { selectedCourierFilters: ['other'] });
  cloud.reply('branch-couriers', []);
  serve([{ id: 'a' }]);
  expect((await openScreen()).screen().totalOrderCount).toBe(1);
});

// From 23:59 on the 10th, 120 seconds lead to 00:01 on the 11th. 'today' then keeps the 10th as
// its start and gains the 11th, so orders from before midnight stay listed. 'yesterday' and
// 'custom' keep the dates they had.
test.each([
  ['today', `${TODAY}&FinishDate=2024-01-11`],
  ['yesterday', '2024-01-09&FinishDate=2024-01-09'],
  ['custom', `${TODAY}&FinishDate=${TODAY}`],
])('after midnight, the open period %s is read from %s', async (selectedPeriod, dates) => {
  jest.setSystemTime(new Date(`${TODAY}T23:59:00`));
  storage.set('package_filters', { selectedPeriod });
  const { screen } = await openScreen();
  await pass(120_000);
  await pass();
  expect([screen().selectedPeriod, reads().at(-1)]).toEqual([selectedPeriod, expect.stringContaining(dates)]);
});

// Each round jumps to one minute before midnight and then crosses it. After the third midnight it
// is the 13th, and the range starts on the 12th: the start moves along instead of staying on the
// first day.
test('a screen that stays open for days lists yesterday and today', async () => {
  await openScreen();
  for (const day of [TODAY, '2024-01-11', '2024-01-12']) {
    jest.setSystemTime(new Date(`${day}T23:59:00`));
    await pass(120_000);
  }
  await pass();
  expect(reads().at(-1)).toContain('StartDate=2024-01-12&FinishDate=2024-01-13');
});

test('a second tap is ignored until the list shows the new status', async () => {
  useBTMStore.setState({ selectedTerminal: { id: 'kasa', useInPackage: true } as Terminal });
  const update = jest.spyOn(salePaymentService, 'updateTicketOrderStatus').mockResolvedValue(true);
  serve([{ id: 'a' }]);
  const { screen } = await openScreen();
  // The handler is not awaited: the clock moves only through `pass`, so waiting here for something
  // that needs a timer would hang.
  const tap = () => {
    void screen().handleChangeStatus(screen().filteredOrders.new[0]!);
    return pass();
  };
  // The read fails and is retried a second later.
  cloud.on('/tickets?', () => noAnswer);
  // The second tap comes while the list is still waiting for its retry and sends no update. Five
  // seconds later a tap is accepted again, which makes two updates for three taps.
  await tap();
  await tap();
  expect(update).toHaveBeenCalledTimes(1);
  await pass(5000);
  await tap();
  await pass(5000);
  expect(update).toHaveBeenCalledTimes(2);
});

// Typing 'ali' 290 ms after 'x' restarts the pause. At 580 ms both orders are still listed,
// whereas a timer still running from 'x' would have left none. 300 ms later 'ali' applies and
// matches 'Ali' regardless of case. 'unsaved' is dropped because the screen is left before its
// pause ends.
test('the search applies after a pause and is restored, except for a change just before leaving', async () => {
  serve([{ id: 'a', customerName: 'Ali' }, { id: 'b' }]);
  const { screen, leave } = await openScreen();
  act(() => screen().setSearchText('x'));
  await pass(290);
  act(() => screen().setSearchText('ali'));
  await pass(290);
  expect(screen().totalOrderCount).toBe(2);
  await pass(300);
  expect(screen().totalOrderCount).toBe(1);

  act(() => screen().setSearchText('unsaved'));
  leave();
  await pass(1000);
  expect(useDepartmentStore.getState().deptIsPackSaleScreen).toBe(false);
  expect((await openScreen()).screen()).toMatchObject({ searchText: 'ali', totalOrderCount: 1 });
});

// Unmounting at once leaves the storage read unfinished. Its late result must not reach the shared
// store, where the next visit would find it.
test('a start-up that ends after the screen was left stores nothing', async () => {
  storage.set('package_filters', { searchText: 'ali' });
  renderQuery(useNativePackageOrder).unmount();
  await pass();
  expect(useOrderPackageStore.getState()).toMatchObject({ pkgInitLoading: true, pkgSearchText: '' });
});

// Each reply is built from new objects, so the identity checks prove that equal data keeps the old
// rows. 'newest' shifts every position by one, yet only it and 't7' are new, so rows are matched
// by id and not by index.
test('a refresh replaces only the rows that changed, and a failed one keeps them all', async () => {
  const tickets = () => Array.from({ length: 500 }, (_, index) => ({ id: `t${index}`, orderStatus: 'New' }));
  serve(tickets());
  const { screen } = await openScreen();
  const { filteredOrders: first, handleChangeStatus } = screen();

  serve(tickets());
  await pass(60_000);
  expect(screen().filteredOrders).toBe(first);

  const changed = tickets().map((ticket) =>
    ticket.id === 't7' ? { ...ticket, courier: { id: 'k1' } } : ticket,
  );
  serve([{ id: 'newest' }, ...changed]);
  await pass(60_000);
  const rows = screen().filteredOrders.new;
  expect(rows.filter((row) => !first.new.includes(row)).map(({ id }) => id)).toEqual(['newest', 't7']);
  expect(screen().handleChangeStatus).toBe(handleChangeStatus);

  // The 65 seconds cover the next read and its retry, which makes five: one on opening, two
  // refreshes and these two. The 501 orders stay listed, and `hasFailed` stays false because there
  // is still data to show.
  cloud.on('/tickets?', () => noAnswer);
  await pass(65_000);
  expect(reads()).toHaveLength(5);
  expect(screen()).toMatchObject({ totalOrderCount: 501, hasFailed: false });
});

// `entries()` yields the index first, so `returns` is 0 and then 1. Three minutes away would hold
// three refreshes, but the count stays at 1 until the return makes it 2. The short absence goes
// from 2 to 3, and the regular refresh a minute later gives 4.
test('the list is not read in the background, and is read at once on return', async () => {
  await openScreen();
  for (const [returns, away] of [180_000, 10_000].entries()) {
    setAppState('background');
    await pass(away);
    expect(reads()).toHaveLength(returns + 1);
    setAppState('active');
    await pass();
    expect(reads()).toHaveLength(returns + 2);
  }
  await pass(60_000);
  expect(reads()).toHaveLength(4);
});

// SECOND has the type of this screen and is listed in place, without navigation. The exact call
// lists prove that TAKEAWAY alone opens a sale and HALL alone replaces the screen.
test('a department is listed, replaces the screen or starts a sale, depending on its type', async () => {
  const { screen } = await openScreen();
  act(() => screen().handleSelectDepartment(SECOND));
  await pass();
  expect(reads().at(-1)).toContain('d2/tickets');

  act(() => screen().handleSelectDepartment(TAKEAWAY));
  act(() => screen().handleSelectDepartment(HALL));
  expect(mockNavigation.navigate.mock.calls).toMatchObject([
    ['SaleScreen', { department: { id: 'd3' }, selfServiceTicket: true, createNewTicket: true }],
  ]);
  expect(mockNavigation.replace.mock.calls).toEqual([['TableListScreen']]);
});

// The first day of 1970 as the end date means that no end was picked. The end then becomes the day
// after the start, here across a month boundary: January 31 gives February 1.
test('a range without an end lasts until the next day', async () => {
  const { screen } = await openScreen();
  act(() => screen().handleDateRangeSelect(new Date(2024, 0, 31), new Date(1970, 0, 1)));
  expect(screen()).toMatchObject({
    selectedPeriod: 'custom',
    startDate: '2024-01-31',
    finishDate: '2024-02-01',
  });
});

// Removing 'Kurye' the first time reads nothing, as the ticket has no such tag yet. Once a courier
// tag has been added, adding and removing it cost one read each, so the count goes from 1 to 3.
test('a tag replaces the one of its group, and only a courier tag reloads the list', async () => {
  serve([{ id: 'a' }]);
  const { screen } = await openScreen();
  act(() => screen().handleOpenTicketTags(screen().filteredOrders.new[0]!, { id: 'g' } as TicketTagGroup));
  act(() => screen().handleTagAdded({ tagGroupName: 'Kişi', tagName: '2' }));
  act(() => screen().handleTagAdded({ tagGroupName: 'Kişi', tagName: '3' }));
  act(() => screen().handleTagRemoved('Kurye'));
  await pass();
  expect([screen().ticketForTags?.tags, reads().length]).toEqual([
    [{ tagGroupName: 'Kişi', tagName: '3' }],
    1,
  ]);

  act(() => screen().handleTagAdded({ tagGroupName: 'Kurye', ticketTagGroupType: 'Courier' }));
  await pass();
  act(() => screen().handleTagRemoved('Kurye'));
  await pass();
  expect(reads()).toHaveLength(3);
});

// The expected id comes from the availability reply, whose `vendorId` 'r1' matches the
// `restaurantRemoteId` in the settings. Without an id, `id && 'box'` is undefined too, so neither
// the menu nor the restaurant may be set. The first case also shows that `IsEnabled` is accepted
// as a spelling of the flag.
test.each([
  [true, { IsEnabled: true }, 'ys-1'],
  [true, { isEnable: false }, undefined],
  [false, { isEnable: true }, undefined],
])(
  'with useInIntegration %s and the settings %j, Yemeksepeti orders belong to %s',
  async (useInIntegration, flags, id) => {
    // The service outlives each case, so its results are emptied first; otherwise the menu of the
    // first case would still be there in the later ones.
    yemeksepetiFullService.updateState({ yemeksepetiSettings: null, salesPage: null });
    useBTMStore.setState({ selectedTerminal: { id: 'kasa', useInIntegration } as Terminal });
    cloud.storeSettings('YemekSepeti', '{broken');
    cloud.storeSettings('YemekSepeti', {
      ...flags,
      middlewareAddress: 'https://ys.test',
      username: 'u',
      password: 'p',
      deliveryHeroRestaurants: [{ restaurantRemoteId: 'r1', restaurantChainCode: 'c' }],
    });
    cloud.on('/login', () => answer({ access_token: 'token' }));
    cloud.reply('/availability', [{ vendorId: 'r1', platformRestaurantId: 'ys-1' }]);
    cloud.reply('d1/menus', { categories: [{ id: 'boxes', products: [{ id: 'box' }] }] });
    // HALL holds another menu with 'soup', so finding 'box' proves that the products come from the
    // package department 'd1'.
    holdMenu(HALL.id, [{ id: 'meze', name: 'Meze', products: [{ id: 'soup', name: 'Çorba' }] }]);
    await openScreen();
    // Whatever was sold last.
    expect(yemeksepetiFullService.salesPage?.allProducts?.[0]?.id).toBe(id && 'box');
    expect(yemeksepetiFullService.yemeksepetiSettings?.deliveryHeroRestaurants?.[0]?.restaurantId).toBe(id);
  },
);
