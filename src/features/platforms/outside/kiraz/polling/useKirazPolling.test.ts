import { answer } from '@dev/testing/answers';
import { fakeRelay } from '@dev/testing/platforms/fakeRelay';
import { act, renderHook } from '@testing-library/react-native';
import { DEFAULT_KIRAZ_SETTINGS, type KirazSettings } from '@/features/platforms/kiraz/kirazSettings';
import { type KirazPollingOptions, useKirazPolling } from './useKirazPolling';

const restaurant = (restaurantKey: string) => ({ restaurantKey, restaurantName: restaurantKey });
const ORDER = { id: 'o1', status: 1 };

let relay: ReturnType<typeof fakeRelay>;
beforeEach(() => {
  jest.useFakeTimers();
  relay = fakeRelay();
  relay.reply('pendingOrders', { orders: [ORDER] });
});
afterEach(() => jest.useRealTimers());

const wait = (seconds: number) => act(() => jest.advanceTimersByTimeAsync(seconds * 1000));
const sent = (path: string) => relay.lines().filter((line) => line.includes(path));

async function poll(settings: Partial<KirazSettings> = {}, options: KirazPollingOptions = {}) {
  const onNewOrdersFound = jest.fn();
  const initialProps = {
    isLoggedIn: true,
    useInIntegration: true,
    kirazSettings: {
      ...DEFAULT_KIRAZ_SETTINGS,
      isEnable: true,
      kirazRestaurants: [restaurant('r')],
      ...settings,
    },
    onNewOrdersFound,
    ...options,
  };
  const hook = await renderHook((props: KirazPollingOptions) => useKirazPolling(props), { initialProps });
  await wait(0);
  const update = async (change: KirazPollingOptions) => {
    await hook.rerender({ ...initialProps, ...change });
    await wait(0);
  };
  return { ...hook, update, onNewOrdersFound };
}

test.each([{ enabled: false }, { isLoggedIn: false }, { useInIntegration: false }, { kirazSettings: null }])(
  'does not poll with %j',
  async (options) => {
    const { result } = await poll({}, options);
    expect([relay.requests, result.current.isPolling]).toEqual([[], false]);
  },
);

test('accepts and reports a pending order once, and again after a reset', async () => {
  const { result, update, unmount, onNewOrdersFound } = await poll({
    automaticallyAcceptOrder: true,
    checkOrderTimeInSeconds: 20,
  });
  await act(async () => result.current.startPolling());
  await wait(40);
  expect(sent('pendingOrders')).toHaveLength(3);
  expect(sent('acceptorderv2')).toHaveLength(1);
  expect(sent('GetTableOrders')).toEqual([]);
  expect(onNewOrdersFound.mock.calls).toEqual([[[ORDER]]]);

  await update({ lifecycleKey: 'next' });
  expect(onNewOrdersFound).toHaveBeenCalledTimes(2);
  expect(result.current).toMatchObject({ isPolling: true, isInitialized: true });
  await unmount();
  await wait(60);
  expect(sent('pendingOrders')).toHaveLength(4);
});

test('an order waits for the staff unless acceptance is automatic', async () => {
  const { onNewOrdersFound } = await poll();
  expect(onNewOrdersFound).toHaveBeenCalledWith([ORDER]);
  expect(sent('acceptorderv2')).toEqual([]);
});

test('a failing restaurant or acceptance does not hide an order', async () => {
  const trace = jest.spyOn(console, 'error').mockImplementation();
  relay.refuse('restaurantAppKey=down');
  relay.refuse('acceptorderv2');
  const kirazRestaurants = [restaurant('down'), restaurant('r')];
  const { onNewOrdersFound } = await poll({ kirazRestaurants, automaticallyAcceptOrder: true });
  expect(onNewOrdersFound).toHaveBeenCalledWith([ORDER]);
  trace.mockRestore();
});

test('a failing callback shows as the last error until the next pass', async () => {
  const onNewOrdersFound = () => {
    throw new Error('Kayıt yok');
  };
  const { result } = await poll({}, { onNewOrdersFound });
  expect(result.current.lastError?.message).toBe('Kiraz polling hatasi: Kayıt yok');
  await wait(15);
  expect(result.current.lastError).toBeNull();
});

test('a slow read is not overlapped, and its orders stay new if polling stopped meanwhile', async () => {
  relay.on(
    'pendingOrders',
    () => new Promise((resolve) => setTimeout(resolve, 20_000, answer({ orders: [ORDER] }))),
  );
  const { update, onNewOrdersFound } = await poll({ automaticallyAcceptOrder: true });
  await wait(16);
  await update({ isLoggedIn: false });
  await wait(5);
  expect(relay.requests).toHaveLength(1);
  expect(onNewOrdersFound).not.toHaveBeenCalled();
  await update({ isLoggedIn: true });
  await wait(20);
  expect(onNewOrdersFound).toHaveBeenCalledWith([ORDER]);
});

test('announces recent table orders once and then reports them as updated', async () => {
  const hoursAgo = (hours: number) => new Date(Date.now() - hours * 3_600_000).toISOString();
  const paid = { departmentName: 'B3', totalAmount: 120.5, isPaid: true, note: 'Ödeme Tipi: -Nakit-' };
  const recent = [
    { transactionId: 't1', orderTime: hoursAgo(1), ...paid },
    { transactionId: 't2', orderTime: hoursAgo(3) },
  ];
  relay.reply('GetTableOrders', [
    ...recent,
    { transactionId: 'old', orderTime: hoursAgo(4) },
    { transactionId: 'x' },
  ]);
  const events: unknown[] = [];
  await poll(
    { isTableOrderModuleActive: true, isSoundNotificationEnable: true },
    {
      playNotificationSound: () => events.push('sound'),
      onNotification: (message) => events.push(message),
      onNewTableOrdersFound: (orders) => events.push(orders),
      onTableOrderUpdated: ({ transactionId }) => events.push(`updated ${transactionId}`),
    },
  );
  await wait(60);
  expect(events).toEqual([
    'sound',
    'Masadan siparis: B3 - Tutar: 120,50₺ Odemesi alindi (Nakit)',
    '2 yeni masa siparisi',
    recent,
    'updated t1',
    'updated t2',
  ]);
});
