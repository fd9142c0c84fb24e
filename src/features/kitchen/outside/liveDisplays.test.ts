/*
 * Tests the live side of the kitchen screen and the order display without a connection. A small
 * hub keeps the callbacks that a hook registers, and push calls them as a server message would.
 * The remaining tests feed failed answers to the HTTP service and check the sorting of tickets and
 * the count of cards through tables. Tests start with branch "one" selected, and real timers come
 * back after each.
 */
import { answer, noAnswer } from '@dev/testing/answers';
import { act, renderHook } from '@testing-library/react-native';
import { Dimensions } from 'react-native';
import { httpService } from '@/core/http/httpService';
import { type Branch, useBTMStore } from '@/core/session/btmStore';
import type { KitchenTicket } from '@/data/kitchen/kitchenTypes';
import { convertTicketsToDisplayOrders } from '@/data/kitchen/outside/orderDisplayService';
import { useOrderDisplayOperations } from './orderDisplay/useOrderDisplayOperations';
import { useOrderDisplaySignalr } from './orderDisplay/useOrderDisplaySignalr';
import { calculateVisibleCount, type OrderGrid } from './orderDisplay/visibleCount';
import { useKitchenScreenSignalr } from './orders/useKitchenScreenSignalr';
import type { KitchenHub } from './useKitchenHub';

/**
 * Undefined until a hook registers, so push works only while a hook that uses the hub is mounted.
 */
let callbacks: Parameters<KitchenHub['setCallbacks']>[0] | undefined;
const signalrService: KitchenHub = {
  // Drops the callbacks, so a hook has to register them after it initializes the hub; in the other
  // order the next push would throw.
  initialize: () => signalrService.clearCallbacks(),
  setCallbacks: (given) => {
    callbacks = given;
  },
  clearCallbacks: () => {
    callbacks = undefined;
  },
};
/**
 * All entries are the same ticket object, which is enough because the tests that use it look only
 * at the number.
 */
const push = (count: number) =>
  act(() => callbacks!.onKitchenScreenUpdate({ data: Array(count).fill({ orderStatus: 'New' }) }));
const selectBranch = (id: string) => act(() => useBTMStore.setState({ selectedBranch: { id } as Branch }));

beforeEach(() => selectBranch('one'));
afterEach(() => jest.useRealTimers());

test('the kitchen announces only growth since the last push that had tickets', async () => {
  const [playSoundFn, showToastFn] = [jest.fn(), jest.fn()];
  // Here initialize does nothing, so the callbacks survive the refresh below and the last push
  // still arrives.
  const hub = { ...signalrService, initialize: jest.fn() };
  const { result } = await renderHook(() =>
    useKitchenScreenSignalr({ signalrService: hub, playSoundFn, showToast: true, showToastFn }),
  );
  // 5 sets the base, 3 lowers it, 4 announces 1, 0 is skipped, and 6 is compared with 4 and
  // announces 2.
  for (const count of [5, 3, 4, 0, 6]) await push(count);
  await act(() => result.current.refresh());
  expect(result.current.loading).toBe(true);
  // Growth from 6 to 9 is not announced, since the first push after a refresh only sets a new
  // base. It also ends the loading.
  await push(9);
  expect(showToastFn.mock.calls.map(([text]) => Number.parseInt(text, 10))).toEqual([1, 2]);
  expect(playSoundFn).toHaveBeenCalledTimes(2);
  expect(result.current.loading).toBe(false);
});

test('the order display follows a change of branch, shows the cards that fit and ignores an empty push', async () => {
  jest.useFakeTimers();
  // The height of 100 less 40 for the title leaves 60, below the card size of (300 - 12) / 2 =
  // 144. That gives one row of two columns, so 2 of the 3 cards show.
  const grid = { width: 300, columnTemplate: '1fr 1fr', section: { height: 100 } };
  const { result } = await renderHook(() => {
    const display = useOrderDisplayOperations();
    const onNeedRecalculate = () => display.calculateVisibleOrders(grid, grid);
    return { ...display, live: useOrderDisplaySignalr({ signalrService, onNeedRecalculate }) };
  });
  // The pushes that follow must reach the callbacks registered for the new branch.
  await selectBranch('two');
  await push(3);
  await push(0);
  // 100 ms for the layout after a push plus 50 ms before the calculation runs.
  await act(() => jest.advanceTimersByTime(150));
  expect(result.current).toMatchObject({
    preparingOrders: { length: 3 },
    visiblePreparingOrders: { length: 2 },
    live: { loading: false },
  });
  await act(() => callbacks!.onConnectionStatus(false));
  expect(result.current.live.loading).toBe(true);
});

test.each([
  ['', answer([]), 'Şube seçilmedi'],
  ['one', noAnswer, 'Siparişler yüklenemedi'],
  ['one', answer({ data: null, isSuccessful: false, message: 'Kapalı' }), 'Kapalı'],
  ['one', answer([7]), 'Siparişler yüklenirken hata oluştu'],
])(
  'a failed load of the order display in branch "%s" is reported (%#)',
  async (branchId, response, error) => {
    await selectBranch(branchId);
    // In the first row the load ends before any request, so the answer is not used. In the last
    // one the number 7 is no ticket, and the conversion error leads to the general message.
    jest.spyOn(httpService, 'get').mockResolvedValue(response);
    const { result } = await renderHook(useOrderDisplayOperations);
    await act(() => result.current.loadOrders());
    expect(result.current).toMatchObject({ error, loading: false });
  },
);

test.each<[KitchenTicket, string[]]>([
  [{ orderStatus: 'Prepared' }, ['prepared']],
  [{ orderStatus: 6, products: [{ preparationStatus: 'Prepared' }, {}] }, ['preparing']],
  [{ orderStatus: 0, status: '5' }, ['preparing']],
  [{ orderStatus: 7, products: [{ preparationStatus: 1 }, { propertyStatus: '1' }] }, ['prepared']],
  [{ orderStatus: 'OnDelivery' }, []],
  [{ orderStatus: ' isPaid ', products: [{ preparationStatus: 1 }] }, []],
])('ticket %j is listed under %j', (ticket, expected) => {
  // Keeps the names of the lists that received the ticket; an empty result means that the display
  // does not show it.
  const lists = Object.entries(convertTicketsToDisplayOrders([ticket]));
  expect(lists.filter(([, orders]) => orders.length).map(([name]) => name)).toEqual(expected);
});

// First row: 560 of height, cards of 100 and gaps of 12 give 1 + floor(510 / 112) = 5 rows of 5
// default columns. Second row: the turned window offers 1080 by 930, a card is (1080 - 36) / 4 =
// 261, and 3 rows of 4 fit.
test.each<[Omit<OrderGrid, 'width'>, boolean, number]>([
  [{ section: { height: 600 }, firstCard: { width: 190, height: 100 } }, false, 25],
  [{ section: { height: 600, titleHeight: 24 }, columnTemplate: 'repeat(4, 1fr)' }, true, 12],
  [{ section: { height: 100 }, columnTemplate: 'minmax(0, 1fr) 1fr 80px' }, false, 3],
  [{ section: { height: 40 } }, false, 0],
  [{}, false, 99],
])('grid %j, rotated %s, fits %i of 99 cards', (grid, rotated, count) => {
  // The window size matters only to the rotated row; the others use the measured grid.
  jest.spyOn(Dimensions, 'get').mockReturnValue({ width: 1920, height: 1080, scale: 1, fontScale: 1 });
  expect(calculateVisibleCount({ width: 1000, ...grid }, 99, rotated)).toBe(count);
});
