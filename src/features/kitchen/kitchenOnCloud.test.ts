/** @jest-environment node */
import { startCloud } from '@dev/testing/startCloud';
import { act, renderHook, waitFor } from '@testing-library/react-native';
import { type Branch, useBTMStore } from '@/core/session/btmStore';
import { watchSession } from '@/core/session/sessionEvents';
import { restCalls } from '@/data/restCalls';
import { useIntegrationCoreStore } from '@/features/platforms/integrationCoreStore';
import { kitchenScreenSignalrService as signalrService } from '@/features/realtime/hubs/kitchenScreenSignalrService';
import { useOrderDisplayOperations } from './outside/orderDisplay/useOrderDisplayOperations';
import { itemsOf } from './outside/orders/kitchenOrder';
import { useKitchenOperations } from './outside/orders/useKitchenOperations';
import { useKitchenScreenSignalr } from './outside/orders/useKitchenScreenSignalr';

const world = 'kitchen.test';
const STEPS = [
  { id: 'pass', name: 'Servis', order: 4, isEnable: true },
  { id: 'prep', name: 'Hazırlık', order: 1, isEnable: true },
  { id: 'oven', name: 'Fırın', order: 2, isEnable: false },
  { id: 'cook', name: 'Pişirme', order: 3, isEnable: true },
];

/**
 * Assigned in beforeAll, so only code that runs inside a test or a later hook may use it.
 */
let cloud: Awaited<ReturnType<typeof startCloud>>;
beforeAll(async () => {
  cloud = await startCloud();
  cloud.pointHubsAt(world);
});
afterAll(async () => {
  await signalrService.disconnect();
  cloud.stop();
});

/**
 * The async wrapper lets a check either throw or reject, and waitFor retries both every 10 ms for
 * up to 10 seconds.
 */
const eventually = (check: () => unknown) => waitFor(async () => check(), { timeout: 10_000, interval: 10 });
/**
 * Only the id is filled in, hence the cast. The name "kadikoy" gives the id
 * "kitchen.test:kadikoy".
 */
const selectBranch = (name: string) =>
  useBTMStore.setState({ selectedBranch: { id: `${world}:${name}` } as Branch });

/**
 * Each name becomes a separate product line without a step, which the flow treats as being at the
 * first step.
 */
const placeOrder = (...names: string[]) =>
  restCalls('transactions', 'Test').call('post', 'department/gelal/ticketsv3', {
    businessDate: '2026-01-01',
    tags: [],
    products: names.map((productName) => ({
      productName,
      quantity: 1,
      price: 10,
      state: 'None',
      properties: [],
    })),
  });

// Runs the real hooks, store and hub against one test cloud. The parts build on each other: the
// same first order passes through the custom steps, then the standard view, and the last part
// switches to another branch.
test('an order arrives, moves through its steps and back, and is finished', async () => {
  const branch = await cloud.openBranch(world);
  watchSession();
  selectBranch('kadikoy');
  const setting = { integrationCompanyType: 'KitchenScreen', value: JSON.stringify(STEPS) };
  await restCalls('integrations', 'Test').call('patch', 'integrations', setting);
  // Has to come before loadPage, which reads the steps from the integration store and does not
  // fetch them itself.
  await useIntegrationCoreStore.getState().fetchIntIntegrations();

  const showToastFn = jest.fn();
  // Counts the pushes handed to the screen; perform compares against it to know that a write has
  // come back.
  let pushes = 0;
  const { result } = await renderHook(() => {
    const kitchen = useKitchenOperations();
    const live = useKitchenScreenSignalr({
      signalrService,
      showToast: true,
      showToastFn,
      onKitchenScreenUpdate: (tickets) => {
        pushes++;
        kitchen.handleSignalRUpdate(tickets);
      },
    });
    return { ...kitchen, live, display: useOrderDisplayOperations() };
  });
  // These are functions because result.current is replaced on every render; a stored value would
  // go stale after the first action.
  const screen = () => result.current;
  const order = () => screen().orders[0]!;
  const soup = () => itemsOf(order())[0]!;
  const toDo = () => screen().unpreparedProductsSummary.map(({ productName }) => productName);
  // Reads the steps from the cloud and not from the store, so an edit that was only made locally
  // would not pass. A line that was never moved gives undefined.
  const storedSteps = async () => (await branch.tickets())[0]!.products.map((line) => Object(line).step);
  const isListening = async () => {
    expect(screen().live.isConnected).toBe(true);
    expect((await cloud.control('hubs', { world })).connected).toEqual(['kitchenScreenHub']);
  };
  /** Runs the action and waits for the push that each of its writes causes. */
  async function perform(action: () => Promise<unknown>, writes = 1) {
    // Taken before the action starts, because the push may arrive while the action is still being
    // awaited.
    const expected = pushes + writes;
    await act(async () => void (await action()));
    await eventually(() => expect(pushes).toBe(expected));
  }

  await act(() => screen().loadPage());
  // The first order must not be placed before the hub is connected, or its push could be missed
  // and perform would wait in vain.
  await eventually(isListening);
  await act(() => screen().setViewMode('custom'));
  await perform(() => placeOrder('Çorba', 'Köfte'));
  expect(screen().customTabs.map(({ id }) => id)).toEqual(['prep', 'cook', 'pass']);
  expect(toDo()).toEqual(['Çorba', 'Köfte']);

  // In the custom view this moves the soup to the next step. It has no step yet, so it goes from
  // the implied "prep" to "cook" and leaves the list of the active tab.
  await perform(() => screen().markProductAsPrepared(order(), soup()));
  expect(await storedSteps()).toEqual(['cook', undefined]);
  expect(toDo()).toEqual(['Köfte']);
  await perform(() => screen().changeProductStepBackward(order(), soup()));
  expect(await storedSteps()).toEqual(['prep', undefined]);
  expect(toDo()).toEqual(['Çorba', 'Köfte']);

  // The soup carries "prep" and the other line nothing, so the order stands at "prep" and both
  // lines go to "cook" in one request. The active tab is still "prep", which is now empty.
  await perform(() => screen().sendAllProductsToNextStep(order()));
  expect(screen().displayedOrders).toEqual([]);
  await cloud.control('fault', {
    on: 'update-step',
    refuse: 'Hayır',
  });
  // A refused write causes no push, hence 0. The store shows "pass" at first, and the reload
  // brings "cook" back before the action resolves.
  await perform(() => screen().sendAllProductsToNextStep(order()), 0);
  expect(soup().step).toBe('cook');
  await perform(() => screen().sendAllProductsToNextStep(order()));
  await act(() => screen().setCustomActiveTab('pass'));
  expect(screen().isOrderInLastStep(order())).toBe(true);

  await act(() => screen().setViewMode('standard'));
  // In the standard view the same call changes the preparation status and leaves the step alone.
  // The other line is still open, so the order is not finished and there is one write.
  await perform(() => screen().markProductAsPrepared(order(), soup()));
  expect(screen().getOrderStatusText(order())).toBe('Hazırlanıyor');
  // Two writes: the status of the remaining line, then the finishing of the order.
  await perform(() => screen().markAllProductsAsPrepared(order()), 2);
  expect(screen().getOrderStatusText(order())).toBe('Hazır');
  expect(screen().displayedOrders).toEqual([]);

  await perform(() => placeOrder('Ayran'));
  await act(() => screen().display.loadOrders());
  expect(screen().display).toMatchObject({
    preparedOrders: [{ id: order().id }],
    preparingOrders: [{ id: screen().displayedOrders[0]!.id }],
  });

  // The change of branch empties the screen at once; the orders of the old branch must not stay
  // visible while the new one connects.
  await act(() => selectBranch('anadolu'));
  expect(screen()).toMatchObject({ orders: [], loading: true });
  await eventually(isListening);
  const message = [{ id: 'a' }, { id: 'b' }, { id: 'c' }];
  await perform(() =>
    cloud.control('push', { world, hub: 'kitchenScreenHub', id: `${world}:anadolu`, message }),
  );
  expect(screen().orders).toMatchObject(message);
  // The first order sets the count to compare with, the second raises it from 1 to 2 and is
  // announced, and the three tickets of the new branch are a first push again.
  expect(showToastFn.mock.calls).toEqual([['1 yeni sipariş mutfak ekranına eklendi']]);
});
