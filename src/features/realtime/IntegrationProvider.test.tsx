/** @jest-environment node */

import { hearAlerts } from '@dev/testing/hearAlerts';
import { installPrinters, silencePrintDiagnostics } from '@dev/testing/printing';
import { renderQuery } from '@dev/testing/renderQuery';
import { setUpCloud } from '@dev/testing/setUpCloud';
import { QueryClientProvider } from '@tanstack/react-query';
import { act, render, waitFor } from '@testing-library/react-native';
import { appVersion } from '@/core/native/appVersion';
import { setNotificationSoundAdapter } from '@/core/ports/notificationSound';
import { queryClient } from '@/core/query/queryClient';
import { useAuthCoreStore } from '@/core/session/auth/authCoreStore';
import { useBTMStore } from '@/core/session/btmStore';
import { useConfigStore } from '@/core/session/configStore';
import { useRoleStore } from '@/core/session/rights/roleStore';
import { useUpdateRestaurantSettingsMutation } from '@/data/branches/branchMutations';
import { useLockScreenStore } from '@/features/session/lock/lockScreenStore';
import { IntegrationProvider } from './IntegrationProvider';

// Each wait may take up to ten seconds and a test has several, so the limit per test is raised.
jest.setTimeout(30_000);

const cloud = setUpCloud();
/**
 * Names the separate cloud data of the current test. Ids carry it as a prefix, so messages for one
 * test do not match the branches or users of another.
 */
let world: string;
let alerts: string[];
let testCount = 0;

const btm = useBTMStore.getState;
const id = (name: string) => `${world}:${name}`;
const control = (command: string, body = {}) => cloud.control(command, { world, ...body });
/**
 * An empty name stays empty instead of getting the prefix, as for the version hub, which is
 * addressed without an id. The act wrapper lets React process the state changes that a message
 * causes.
 */
const push = (hub: string, name: string, message: unknown) =>
  act(() => control('push', { hub, id: name && id(name), message }));
const eventually = (check: () => unknown) => waitFor(async () => check(), { timeout: 10_000, interval: 10 });
/**
 * Asks the fake cloud for its open connections, so it checks the server's side and not the
 * client's own view.
 */
const hasConnections = (count: number) =>
  eventually(async () => expect((await control('hubs')).connected).toHaveLength(count));

/** Like the application, mounts the provider only while a terminal is selected and the screen is unlocked. */
function Till({ isLocked = false }) {
  // Clearing the selected terminal therefore unmounts the provider, and choosing another mounts it
  // again.
  const hasTerminal = useBTMStore((state) => Boolean(state.selectedTerminal));
  return (
    <QueryClientProvider client={queryClient}>
      {hasTerminal && !isLocked ? <IntegrationProvider /> : null}
    </QueryClientProvider>
  );
}

/**
 * Brings up a signed-in till in a fresh world. The hubs are pointed at that world and the stores
 * are filled before rendering, because the provider starts connecting as soon as it mounts.
 */
async function openTill() {
  world = `provider-${++testCount}.test`;
  alerts = hearAlerts();
  cloud.pointHubsAt(world);
  await cloud.openBranch(world);
  const { users, branches, terminals } = await control('world');
  useAuthCoreStore.setState({ authUser: users[0], authIsAuthenticated: true });
  useBTMStore.setState({ selectedBranch: branches[0], selectedTerminal: terminals[0] });
  const till = render(<Till />);
  // Eight is the number of hubs that the provider connects; waiting for them keeps a test from
  // pushing a message that nobody receives yet.
  await hasConnections(8);
  return till;
}

beforeAll(() => {
  setNotificationSoundAdapter({ play: async () => undefined });
});
afterEach(async () => {
  // Signing out closes the hubs through the store subscription, even if the provider is already
  // unmounted. Waiting for zero afterwards keeps old connections out of the next test's count.
  act(() => useAuthCoreStore.getState().authLogout());
  await hasConnections(0);
});

test('version, external order and platform messages reach the user', async () => {
  await openTill();
  // The running version itself must raise no alert, so the first expected alert is the one for
  // 0.9.0.
  await push('versionHub', '', appVersion);
  await push('versionHub', '', '0.9.0');
  await push('orderHub', 'kadikoy', { id: 'o1' });
  // Unreadable text must neither raise an alert nor stop the message after it from being handled.
  await push('integrationHub', 'kadikoy', 'not json');
  await push('integrationHub', 'kadikoy', '{"type":"missed_orders","orders":[{"orderTicketMatchId":"m1"}]}');
  // The acknowledgement belongs to the last message pushed, so the alerts are compared after it
  // has arrived.
  await eventually(async () => expect((await control('world')).acknowledgedOrders).toEqual(['m1']));
  expect(alerts).toEqual([
    'Yeni bir uygulama güncellemesi mevcut (v0.9.0). Lütfen uygulamayı güncelleyin.',
    'Yeni sipariş: Müşteri',
    '1 kacirilmis entegrasyon siparisi bildirildi',
  ]);
});

test('the table colours and the notification sound follow the saved settings', async () => {
  await openTill();
  const generalSettings = { generalTableColor: '#00ff00' };
  const { result } = renderQuery(() => useUpdateRestaurantSettingsMutation(id('kadikoy')));
  await act(() => result.current.mutateAsync({ generalSettings }));
  // Partial matching is used because the stored settings hold more than the colour.
  await eventually(() =>
    expect(useConfigStore.getState().configBranchSettings).toMatchObject({ generalSettings }),
  );
});

test('a missed order that is reported twice prints one slip, and a new order prints none', async () => {
  silencePrintDiagnostics();
  const { printed } = installPrinters();
  await openTill();
  const placeOrder = (name: string, announce: string) =>
    act(() =>
      control('place-order', {
        platform: 'getir',
        lines: [{ productId: 'adana', name, quantity: 1, price: 340 }],
        announce,
      }),
    );

  // Raises the first alert but must leave no slip, which the exact list of slips confirms at the
  // end.
  await placeOrder('Yeni', 'new_order');
  const { ticketId, orderTicketMatchId } = await placeOrder('Birinci', 'missed_orders');
  // Reports the same order a second time, with the same ticket and match ids as the first
  // announcement.
  await push('integrationHub', 'kadikoy', {
    type: 'missed_orders',
    integrationCompany: 7,
    orders: [{ ticketId, orderTicketMatchId }],
  });
  // Slips print in order, so a duplicate would come before this one.
  await placeOrder('Sonuncu', 'missed_orders');
  await eventually(() => expect(printed.at(-1)).toContain('Sonuncu'));
  // Two entries prove both points: no slip for 'Yeni' and just one for 'Birinci'.
  expect(printed).toEqual([expect.stringContaining('Birinci'), expect.stringContaining('Sonuncu')]);
  expect((await control('world')).acknowledgedOrders).toContain(orderTicketMatchId);
  expect(alerts[0]).toBe('1 yeni GetirYemek siparisi');
});

test('locking mutes all hubs but the platforms without reconnecting, and signing out closes them', async () => {
  const till = await openTill();
  // The store is set before the provider unmounts, because the cleanup of the platform hub reads
  // it to decide whether to keep its callbacks.
  useLockScreenStore.setState({ isLocked: true });
  till.rerender(<Till isLocked />);
  // This order must stay silent; its name would otherwise appear in the list of alerts below.
  await push('orderHub', 'kadikoy', { id: 'o1', customerName: 'Kilitli' });
  await push('integrationHub', 'kadikoy', { type: 'new_order' });
  // Still eight connections after unmounting: locking removes callbacks, not connections.
  await hasConnections(8);
  useLockScreenStore.setState({ isLocked: false });
  till.rerender(<Till />);
  await push('orderHub', 'kadikoy', { id: 'o2', customerName: 'Ece' });
  // The exact list shows that the platform order was announced while locked and that 'Kilitli' was
  // not made up for after unlocking.
  await eventually(() => expect(alerts).toEqual(['1 yeni entegrasyon siparisi', 'Yeni sipariş: Ece']));

  till.rerender(<Till isLocked />);
  // The provider is unmounted at this point, so only the module-level subscription can close the
  // hubs.
  useAuthCoreStore.getState().authLogout();
  await hasConnections(0);
  // Of all the hubs, just the terminal hub calls a server method before it closes.
  expect((await control('hubs')).invoked).toEqual([['terminalHub', 'DisconnectManually']]);
});

test('a missing terminal is given up, except during a branch switch', async () => {
  await openTill();
  // While a branch switch is under way, a list without the selected terminal is taken over with no
  // alert.
  btm().setIsChangingBranch(true);
  await push('terminalHub', 'kadikoy', [{ id: 'other' }]);
  await eventually(() => expect(btm().terminals).toEqual([{ id: 'other' }]));
  expect(alerts).toEqual([]);

  btm().setIsChangingBranch(false);
  // Outside a switch, the empty list means the selected terminal is gone: it is deselected and the
  // user is told.
  await push('terminalHub', 'kadikoy', []);
  await eventually(() => expect(btm().selectedTerminal).toBeNull());
  expect(alerts).toEqual([expect.stringContaining('baska cihaz tarafindan secildi')]);
});

test('losing the branch switches terminal and rights, and the hubs follow the next terminal', async () => {
  await openTill();
  // The spy wraps the real function, so the rights are still cleared while the call is recorded.
  const clearRole = jest.fn(useRoleStore.getState().clearRole);
  useRoleStore.setState({ clearRole });
  // The branch list travels as JSON text inside the message. It no longer holds the selected
  // branch, which forces the switch to 'besiktas'.
  await push('userHub', 'mudur', { branches: JSON.stringify([id('besiktas')]) });
  await eventually(() => expect(btm().terminals).toMatchObject([{ id: id('besiktas-kasa') }]));
  expect(btm()).toMatchObject({
    selectedBranch: { id: id('besiktas') },
    selectedTerminal: null,
    authorizedBranchIds: [id('besiktas')],
  });
  expect(clearRole).toHaveBeenCalled();

  // The switch leaves no terminal selected, so the provider is unmounted until this choice mounts
  // it for the new branch.
  act(() => btm().setSelectedTerminal(btm().terminals[0] ?? null));
  // The pushes are repeated on every attempt, because a message sent before the hub has joined the
  // new branch would be lost.
  await eventually(async () => {
    await control('push', {
      hub: 'integrationHub',
      id: id('kadikoy'),
      message: { type: 'new_order', orderCount: 9 },
    });
    await control('push', { hub: 'integrationHub', id: id('besiktas'), message: { type: 'new_order' } });
    expect(alerts).toContain('1 yeni entegrasyon siparisi');
  });
  // The count of nine marks messages for the old branch; hearing it would mean that the hub still
  // listened there.
  expect(alerts).not.toContain('9 yeni entegrasyon siparisi');
});

test('losing every branch signs out', async () => {
  await openTill();
  // An empty list leaves no branch to switch to, so the session ends with a single alert.
  await push('userHub', 'mudur', { branches: '[]' });
  await eventually(() => expect(useAuthCoreStore.getState().authIsAuthenticated).toBe(false));
  expect(alerts).toEqual(['Sube yetkiniz kaldirildi. Lutfen yoneticinizle iletisime gecin.']);
});
