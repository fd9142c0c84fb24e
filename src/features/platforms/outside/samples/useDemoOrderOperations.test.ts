/*
 * Runs the demo order hook against the demo's own services and checks what the user sees and which
 * ticket results. Alerts, loading flags and refreshes land in one shared array, so the expected
 * lists check their order as well as their content. Random numbers and timers are faked before
 * each test, which fixes the drawn customer, product and count.
 */
import { hearAlerts } from '@dev/testing/hearAlerts';
import { renderHook } from '@testing-library/react-native';
import { registerDemoMode, registerSandboxModeProvider } from '@/core/http/demoMode';
import { httpService } from '@/core/http/httpService';
import { useBTMStore } from '@/core/session/btmStore';
import { departmentService } from '@/data/departments/departmentService';
import { demoTerminal } from '@/demo/demoIdentity';
import * as demoMode from '@/demo/demoMode';
import { demoState } from '@/demo/demoState';
import { saleScreenService } from '@/features/ticket/outside/saleScreenService';
import { type DemoOrderOptions, useDemoOrderOperations } from './useDemoOrderOperations';

// The last sample product costs 18, and Getir and Yemeksepeti order three of it.
const PLATFORMS = [
  ['TrendyolYemek', 'Trendyol', 18],
  ['GetirYemek', 'Getir', 54],
  ['Yemeksepeti', 'Yemeksepeti', 54],
] as const;

beforeEach(() => {
  // Comes first, because it would also undo the spies that the lines below set up.
  jest.restoreAllMocks();
  // Lets `create` get past the connectors' waiting time by moving the clock 5000 ms instead of
  // really waiting.
  jest.useFakeTimers();
  for (const level of ['info', 'debug', 'warn'] as const) jest.spyOn(console, level).mockImplementation();
  // Makes every draw take the last entry: floor(0.99 × 5) = 4 is Emre Şahin and Lahmacun, and the
  // count is 1 + floor(0.99 × 3) = 3.
  jest.spyOn(Math, 'random').mockReturnValue(0.99);
  registerDemoMode(async () => demoMode);
  registerSandboxModeProvider(() => true);
  // A ticket left over from an earlier test would also belong to Emre Şahin and break the check
  // for exactly one.
  demoState.reset();
  useBTMStore.setState({ selectedTerminal: demoTerminal });
});

/** Returns the alerts, the loading flags and the refreshes in the order in which they happened. */
async function create(platformKey: string, options?: Partial<DemoOrderOptions>) {
  // The array that collects the alert texts also takes the flags and refreshes pushed below, which
  // keeps everything in one sequence.
  const events: unknown[] = hearAlerts();
  const { result } = await renderHook(() =>
    useDemoOrderOperations({
      refreshOrders: async () => events.push('refresh'),
      setLoading: (isLoading) => events.push(isLoading),
      ...options,
    }),
  );
  // The demo's menu never shows a created default product, so the connectors wait for it in vain.
  await Promise.all([
    result.current.handleCreateDummyOrder(platformKey),
    jest.advanceTimersByTimeAsync(5000),
  ]);
  return events;
}

test.each(PLATFORMS)(
  'a %s sample becomes a package ticket of the demo',
  async (platformName, name, total) => {
    // The list is refreshed before the success alert, and the loading flag falls last because it
    // is cleared in `finally`.
    expect(await create(platformName)).toEqual([
      true,
      'refresh',
      `${name} siparisi basariyla olusturuldu!`,
      false,
    ]);
    const tickets = await saleScreenService.getDepartmentTickets('dept-paket');
    // The name picks the new ticket out of the department's others. `toMatchObject` also compares
    // array lengths, so exactly one ticket must remain.
    expect(tickets.filter(({ customerName }) => customerName === 'Emre Şahin')).toMatchObject([
      { totalAmount: total, phoneNumber: '+905550000005' },
    ]);
  },
);

test.each(PLATFORMS)('a %s sample that is not saved is reported as a failure', async (platformName, name) => {
  // Kept before the spy replaces the method, so that requests other than the ticket save still go
  // through. Calling `httpService.post` inside the mock would call the mock again.
  const post = httpService.post.bind(httpService);
  jest
    .spyOn(httpService, 'post')
    .mockImplementation(async (url, ...rest) =>
      url.endsWith('/ticketsv3') ? { success: false, status: 400, error: 'Gün kapalı' } : post(url, ...rest),
    );
  // No refresh appears, since the failed save ends the attempt first, and the alert shows the
  // general text instead of the server's.
  expect(await create(platformName)).toEqual([true, `${name} siparisi olusturulurken hata olustu`, false]);
});

test('a terminal without integrations gets no order but still gets a call', async () => {
  useBTMStore.setState({ selectedTerminal: { ...demoTerminal, useInIntegration: false } });
  // The terminal is checked before loading starts, so neither true nor false is in the list.
  expect(await create('GetirYemek')).toEqual([expect.stringContaining('Terminal entegrasyon icin')]);

  const callerIdCallbacks = { getRandomDemoPhone: () => '05550000000', simulateIncomingCall: jest.fn() };
  // A simulated call uses no loading flag and gives no alert when it succeeds.
  expect(await create('CallerId', { callerIdCallbacks })).toEqual([]);
  expect(callerIdCallbacks.simulateIncomingCall).toHaveBeenCalledWith('05550000000');
});

// Only the first key gets as far as the department lookup, hence its loading flags. The lower-case
// `yemeksepeti` is refused because keys are matched with their case.
test.each([
  ['TrendyolYemek', [true, 'Paket departmani bulunamadi.', false]],
  ['yemeksepeti', ['yemeksepeti demo siparisi henuz desteklenmiyor']],
  ['CallerId', ['CallerID bu platformda desteklenmiyor']],
])('%s without departments or caller ID', async (platformKey, events) => {
  // An empty list leaves neither a package department nor a first one to fall back on.
  jest
    .spyOn(departmentService, 'getAllDepartments')
    .mockResolvedValue({ success: true, status: 200, data: [] });
  expect(await create(platformKey)).toEqual(events);
});
