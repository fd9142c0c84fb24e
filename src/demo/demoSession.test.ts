/*
 * Runs the demo end to end: loaded through `loadDemoMode`, asked through the HTTP client, and
 * looked up directly in the route table. The stores, the demo state and the table outlive a single
 * test. Later tests therefore find the routes already registered.
 */
import { loadDemoMode, registerDemoMode } from '@/core/http/demoMode';
import { httpService } from '@/core/http/httpService';
import { useBTMStore } from '@/core/session/btmStore';
import { useConfigStore } from '@/core/session/configStore';
import { demoRouteCount, matchDemoRoute } from './demoRouteTable';

registerDemoMode(async () => require('./demoMode'));

const OPEN_TICKETS = 'https://cloud.example/transactions/v1/department/dept-restoran/tickets';
const countOpenTickets = async () => (await httpService.get<{ count: number }>(OPEN_TICKETS)).data?.count;

test('a demo session serves requests from memory and resets on each start', async () => {
  const demo = await loadDemoMode();
  demo.startDemoSession();
  expect(useConfigStore.getState().configSandboxMode).toBe(true);
  expect(useBTMStore.getState()).toMatchObject({
    selectedBranch: { name: 'Demo Şube' },
    selectedTerminal: { name: 'Demo Terminal 1' },
    terminals: [{ name: 'Demo Terminal 1' }],
  });

  await httpService.delete('https://cloud.example/transactions/v1/tickets/tkt-demo-1');
  // One of the five open tickets has just been deleted.
  expect(await countOpenTickets()).toBe(4);
  // An address without a route still succeeds.
  expect(await httpService.get('https://cloud.example/unknown')).toMatchObject({
    success: true,
    status: 200,
  });

  demo.endDemoSession();
  expect(useConfigStore.getState().configSandboxMode).toBe(false);
  demo.startDemoSession();
  // Back to five: the restart has restored the deleted ticket.
  expect(await countOpenTickets()).toBe(5);
});

test('registers each route family once', async () => {
  const demo = await loadDemoMode();
  demo.ensureDemoRoutesRegistered();
  // Read after a first call and compared with itself, because a fixed number would change with
  // each new route.
  const count = demoRouteCount();
  demo.ensureDemoRoutesRegistered();
  expect(demoRouteCount()).toBe(count);
});

// Pins which route answers, since reordering the families or their lists can hand a path to
// another handler. The PUT rows expect the sent body back.
test.each([
  ['GET', 'backoffice/v1/branches/settings', { id: 'bo-settings-1' }],
  ['GET', 'credentials/v1/permissions/roles/role-waiter', { name: 'Garson' }],
  ['GET', 'transactions/v1/work-period/current-date', { isOpen: true }],
  ['GET', 'transactions/v1/work-period/start-day', { totalTickets: 683 }],
  ['PUT', 'transactions/v1/tickets/ticket-tag', { note: 'as sent' }],
  ['PUT', 'backoffice/v1/departments/salon', { note: 'as sent' }],
])('%s %s is handled by the first matching route', async (method, path, data) => {
  const response = await matchDemoRoute(method, `https://cloud.example/${path}`, { note: 'as sent' });
  expect(response?.data).toMatchObject(data);
});
