/*
 * Checks how tickets become orders, how a view filters, sorts and sums them, and how the cook's
 * actions behave when requests succeed or fail. The first tests call the plain functions on small
 * orders made by `orderOf` and `stepView`. The later ones render the hook through `open`, which
 * replaces only the HTTP methods, so the services, the actions and the store run together. The
 * store outlives a test, which is why `open` clears it before each use.
 */
import { answer, noAnswer } from '@dev/testing/answers';
import { act, renderHook } from '@testing-library/react-native';
import { httpService } from '@/core/http/httpService';
import { type Branch, useBTMStore } from '@/core/session/btmStore';
import type { KitchenProduct, KitchenTicket } from '@/data/kitchen/kitchenTypes';
import { useKitchenOrderDisplayStore } from '../kitchenOrderDisplayStore';
import { toKitchenTabs } from './flowSteps';
import { itemsOf, toKitchenOrders } from './kitchenOrder';
import { createViewChecks, filterOrders, type KitchenView, summarizeUnprepared } from './kitchenView';
import { useKitchenOperations } from './useKitchenOperations';

const DONE = { preparationStatus: 'Prepared' };
const STANDARD: KitchenView = {
  viewMode: 'standard',
  activeTab: 'ongoing',
  customTabs: [],
  customActiveTab: '',
};
const store = useKitchenOrderDisplayStore.getState;

/**
 * Converted with no previous orders, so a line without a named status starts as 'New'.
 */
const orderOf = (products: KitchenProduct[], fields?: KitchenTicket) =>
  toKitchenOrders([{ products, ...fields }], [])[0]!;
/**
 * Each character becomes one step whose id and name are the same: 'ABC' gives the steps A, B and C
 * with the orders 0, 1 and 2.
 */
const stepView = (steps: string, customActiveTab: string): KitchenView => ({
  ...STANDARD,
  viewMode: 'custom',
  customTabs: [...steps].map((id, order) => ({ id, name: id, order })),
  customActiveTab,
});

// Where the status is 'Prepared' or 9, the lines decide: one open line keeps the order ongoing.
// The 'OnDelivery' order is in neither tab, because its status keeps it out of the ongoing one and
// its open line out of the completed one.
test.each<[KitchenTicket, KitchenProduct[], string[]]>([
  [{ orderStatus: 0, status: '5' }, [DONE], ['ongoing']],
  [{ orderStatus: 'Prepared' }, [DONE, {}], ['ongoing']],
  [{ orderStatus: 6 }, [DONE], ['completed']],
  [{ orderStatus: 9 }, [DONE, {}], ['ongoing']],
  [{ orderStatus: 9 }, [DONE], ['completed']],
  [{ orderStatus: 'OnDelivery' }, [{}], []],
])('ticket %j with lines %j is in the tabs %j', (fields, products, expected) => {
  const orders = [orderOf(products, fields)];
  const tabs = ['ongoing', 'completed'] as const;
  expect(tabs.filter((activeTab) => filterOrders(orders, { ...STANDARD, activeTab }).length)).toEqual(
    expected,
  );
});

test('a line with a numeric status starts as new, and later keeps the status and note it had', () => {
  const pushed = [
    {
      id: 't',
      products: [
        { id: 'a', preparationStatus: 1 },
        { id: 'b', preparationStatus: 1 },
      ],
    },
  ];
  // Only line a was on the screen before. It keeps 'Prepared' and its note, while b has nothing to
  // fall back on and becomes 'New' with an empty note.
  const before = orderOf([{ id: 'a', ...DONE, freeTag: 'Acısız' }], { id: 't' });
  expect(toKitchenOrders(pushed, [before])[0]!.items).toMatchObject([
    { preparationStatus: 'Prepared', note: 'Acısız' },
    { preparationStatus: 'New', note: '' },
  ]);
});

test('sorts orders by their first send, and sums what is left by product and portion', () => {
  const soup = { productName: 'Çorba', portionName: 'Tam' };
  const orders = [
    orderOf(
      [
        { ...soup, quantity: 2 },
        { productName: 'Döner', quantity: 1 },
      ],
      { id: 'late', createdAt: '2026-01-01T12:00' },
    ),
    orderOf(
      [
        { ...soup, quantity: 3 },
        { ...soup, ...DONE, quantity: 9 },
        { productName: 'Çorba', quantity: 1 },
      ],
      {
        id: 'early',
        lastOrderDate: '2026-01-01T13:00',
        ticketOrders: [{ createdDate: '2026-01-01T11:00' }],
      },
    ),
  ];
  // The early order has the later `lastOrderDate`, 13:00, but its first send at 11:00 counts and
  // puts it ahead of the one created at 12:00.
  expect(filterOrders(orders, { ...STANDARD, activeTab: 'all' }).map(({ id }) => id)).toEqual([
    'early',
    'late',
  ]);
  // The portion 'Tam' sums to 2 + 3 = 5, as the 9 are already prepared. The same product without a
  // portion gets its own row, and the two rows of 1 are ordered by name.
  expect(summarizeUnprepared(orders, STANDARD)).toEqual([
    { ...soup, totalQuantity: 5 },
    { productName: 'Çorba', totalQuantity: 1 },
    { productName: 'Döner', totalQuantity: 1 },
  ]);
});

// A product at null counts as being at the first step. In the third row it is at B while tab A is
// open: it has left the tab, so it is ready there and can only go back. In the last row the single
// step has no next one, and that null equals the product's own null step, which makes it ready.
test.each([
  ['ABC', 'A', null, { inTab: true, ready: false, forward: true, back: false }],
  ['ABC', 'A', 'A', { inTab: true, ready: false, forward: true, back: false }],
  ['ABC', 'A', 'B', { inTab: false, ready: true, forward: false, back: true }],
  ['ABC', 'B', 'B', { inTab: true, ready: false, forward: true, back: false }],
  ['ABC', 'C', 'C', { inTab: true, ready: true, forward: false, back: true }],
  ['A', 'A', null, { inTab: true, ready: true, forward: false, back: false }],
])('with steps %s and tab %s open, a product at %s has %j', (steps, tab, step, expected) => {
  const [order, view] = [orderOf([{ step }]), stepView(steps, tab)];
  const [checks, item] = [createViewChecks(view), itemsOf(order)[0]!];
  expect({
    inTab: filterOrders([order], view).length > 0,
    ready: checks.isProductStepReady(item),
    forward: checks.canMoveStepForward(item),
    back: checks.canMoveStepBackward(item),
  }).toEqual(expected);
});

// The line that is behind decides: with lines at C and A the order goes on to B, the step after A.
// With each line at the last step there is nowhere to go.
test.each([
  ['ABC', ['C', 'A'], 'B'],
  ['ABC', ['C', 'C'], null],
  ['A', [null], null],
])('with steps %s, an order at %j goes on to %s', (steps, at, next) => {
  expect(createViewChecks(stepView(steps, 'A')).getNextStepName(orderOf(at.map((step) => ({ step }))))).toBe(
    next,
  );
});

test('a damaged flow setting empties the tabs, one that is not a list leaves them', () => {
  // '[{' is not valid JSON and gives an empty list. '{}' can be parsed but is not a list, so the
  // result is null and the caller keeps the tabs it has.
  const read = (value: string) => toKitchenTabs([{ integrationCompanyType: 'KitchenScreen', value }]);
  expect([read('[{'), read('{}')]).toEqual([[], null]);
});

describe('useKitchenOperations', () => {
  const selectBranch = (id: string) => useBTMStore.setState({ selectedBranch: { id } as Branch });
  // Line b counts as returned, which makes a the only open item and the one whose mark can finish
  // the order.
  const ticket = {
    id: 't',
    orderStatus: 'New',
    departmentId: 'd',
    products: [{ id: 'a' }, { id: 'b', state: 1 }],
  };

  async function open(tickets: KitchenTicket[]) {
    // Removes the spies of the previous test before new ones are set. By default each request then
    // succeeds, and a test overrides only the ones it needs.
    jest.restoreAllMocks();
    store().clearKtnScreen();
    selectBranch('one');
    const get = jest.spyOn(httpService, 'get').mockResolvedValue(answer(tickets));
    const patch = jest.spyOn(httpService, 'patch').mockResolvedValue(answer());
    const post = jest.spyOn(httpService, 'post').mockResolvedValue(answer());
    const { result } = await renderHook(() => useKitchenOperations());
    await act(() => result.current.loadPage());
    return { result, get, patch, post };
  }

  test('pages every tab but the ongoing one', async () => {
    const { result } = await open(Array.from({ length: 120 }, () => ticket));
    // The ongoing tab shows all 120 orders. The tab 'all' starts with 50, one more page makes 100,
    // and choosing the tab again goes back to 50.
    const shown = () => [result.current.displayedOrders.length, result.current.hasMoreOrders];
    expect(shown()).toEqual([120, false]);
    await act(() => result.current.setActiveTab('all'));
    await act(() => result.current.loadMoreOrders());
    expect(shown()).toEqual([100, true]);
    await act(() => result.current.setActiveTab('all'));
    expect(shown()).toEqual([50, true]);
  });

  // The response is the answer to the item request only, and the last column counts finish
  // requests. That count is 0 in the failing rows because sending stops at the first failure.
  test.each([
    ['finishes the order', 'd', answer(), 'Prepared', 1],
    ['does not finish an order without a department', '', answer(), 'New', 0],
    ['is undone when its request fails', 'd', noAnswer, 'New', 0],
    ['is undone when the response body refuses it', 'd', answer({ isSuccessful: false }), 'New', 0],
  ])('marking the last open item %s', async (_title, departmentId, response, orderStatus, posts) => {
    const { result, patch, post } = await open([{ ...ticket, departmentId }]);
    patch.mockResolvedValue(response);
    const order = result.current.orders[0]!;
    await act(() => result.current.markProductAsPrepared(order, itemsOf(order)[0]!));
    // True in the rows whose item request is accepted: there `success` is set and no body refuses
    // the change.
    expect(result.current.orders).toMatchObject([
      { orderStatus, items: [{ isPrepared: response.success && !response.data }, {}] },
    ]);
    expect(post).toHaveBeenCalledTimes(posts);
  });

  test('while offline, no action stays on the screen as if it had been saved', async () => {
    const { result, get, patch } = await open([{ ...ticket, products: [{ id: 'a' }] }]);
    // Without steps the two step actions would have no target and would return before changing
    // anything.
    await act(() => store().setKtnCustomTabs(stepView('ABC', 'A').customTabs));
    // The reload has to fail as well, or fresh tickets could hide an undo that did not work.
    for (const request of [get, patch]) request.mockResolvedValue(noAnswer);
    const before = result.current.orders;
    // Read anew for each tap, so that the second one gets the order as the first tap left it.
    const order = () => store().ktnOrders[0]!;
    const { markProductAsPrepared, markAllProductsAsPrepared, changeProductStep, sendAllProductsToNextStep } =
      result.current;
    for (const action of [
      markProductAsPrepared,
      markAllProductsAsPrepared,
      changeProductStep,
      sendAllProductsToNextStep,
    ]) {
      const tap = () => action(order(), itemsOf(order())[0]!);
      // Both taps start before either is answered. The undo of the second must not bring back what
      // the first one showed, so the lines are restored as they were received.
      await act(() => Promise.all([tap(), tap()]));
      expect(result.current.orders).toEqual(before);
    }
  });

  test('an order whose finish is not saved stays ongoing, and can be finished again', async () => {
    const { result, get, patch, post } = await open([ticket]);
    // Keeps the reload after the failed finish from replacing the orders, so what is seen comes
    // from the undo alone.
    get.mockResolvedValue(noAnswer);
    post.mockResolvedValueOnce(noAnswer);
    const finish = () => act(() => result.current.markAllProductsAsPrepared(result.current.orders[0]!));
    await finish();
    // The accepted line stays prepared while the order itself is back in the ongoing tab.
    expect(result.current.displayedOrders).toMatchObject([{ items: [{ isPrepared: true }, {}] }]);
    // No item is open now, so this sends the finish alone. That is why only one item request is
    // found below.
    await finish();
    expect(result.current.displayedOrders).toEqual([]);
    // The returned line is not sent.
    expect(patch.mock.calls.map(([, body]) => body)).toEqual([
      { ticketProductIds: ['a'], preparationStatus: 'Prepared' },
    ]);
  });

  test('an order stays open while it has another open item, and a returned item cannot be marked', async () => {
    const { result, patch, post } = await open([{ ...ticket, products: [...ticket.products, { id: 'c' }] }]);
    const order = result.current.orders[0]!;
    // These are a and the returned b. Line c stays open, so marking a sends one item request and
    // no finish, and b sends nothing.
    for (const item of itemsOf(order).slice(0, 2))
      await act(() => result.current.markProductAsPrepared(order, item));
    expect(patch).toHaveBeenCalledTimes(1);
    expect(post).not.toHaveBeenCalled();
  });

  test('marking the whole order leaves lines with a reason as they are', async () => {
    const { result } = await open([{ ...ticket, products: [{ id: 'a' }, { id: 'b', reasonId: 'r' }] }]);
    await act(() => result.current.markAllProductsAsPrepared(result.current.orders[0]!));
    // The order completes although line b stays unprepared on the screen.
    expect(result.current.orders).toMatchObject([
      { status: 'completed', items: [{ isPrepared: true }, { isPrepared: false }] },
    ]);
  });

  test('keeps the orders when a load fails, is malformed or belongs to the previous branch', async () => {
    const { result, get } = await open([ticket]);
    for (const response of [noAnswer, answer([null]), answer({ data: null, isSuccessful: false })]) {
      get.mockResolvedValueOnce(response);
      await act(() => result.current.refreshOrders());
    }
    // The branch changes while the request is under way. If this empty list were accepted, it
    // would clear the orders, and the loading state must still end.
    get.mockImplementationOnce(async () => {
      selectBranch('two');
      return answer([]);
    });
    await act(() => result.current.refreshOrders());
    expect(result.current).toMatchObject({ orders: [{ id: 't' }], loading: false });
  });
});
