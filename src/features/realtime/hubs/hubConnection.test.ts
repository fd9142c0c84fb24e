/** @jest-environment node */
import { startCloud } from '@dev/testing/startCloud';
import { waitFor } from '@testing-library/react-native';
import { AppState, type AppStateStatus } from 'react-native';
import { apiConfigService } from '@/core/config/apiConfigService';
import { useConfigStore } from '@/core/session/configStore';
import type { SalesRegion } from '@/data/tables/tableTypes';
import { CurrentTableSignalrService } from './currentTableSignalrService';
import { TableSignalrService } from './tableSignalrService';

// One call of eventually may take 10 seconds, which is already more than Jest's default limit for
// a test.
jest.setTimeout(30_000);

/** Shortens the waits between retries, which are random. */
const realSetTimeout = setTimeout;
/**
 * Waits below 10 seconds run 50 times faster, so a first retry comes within 80 ms instead of 4
 * seconds. Longer waits keep their length, which lets a test tell a long wait from a short one.
 */
const fasterTimeout = (run: () => void, delay = 0) =>
  realSetTimeout(run, delay < 10_000 ? delay / 50 : delay);
const pause = (ms: number) => new Promise((resolve) => realSetTimeout(resolve, ms));
const eventually = (check: () => unknown) => waitFor(async () => check(), { timeout: 10_000, interval: 10 });

class QuickTableHub extends TableSignalrService {
  protected override getDefaultReconnectDelays() {
    return [0, 20];
  }
}

class SlowHub extends CurrentTableSignalrService {
  /**
   * The first retry ignores this list and takes a random wait. The second takes half of 120
   * seconds times a factor from 1 to 2, so at least a minute, which is longer than a test may run.
   */
  protected override getDefaultReconnectDelays() {
    return [0, 120_000];
  }
}

let cloud: Awaited<ReturnType<typeof startCloud>>;
let hub: QuickTableHub;
let slowHub: SlowHub;
let world: string;
let statuses: boolean[];
let received: SalesRegion[][];
let testCount = 0;

const control = (command: string, body = {}) => cloud.control(command, { world, ...body });
const push = (id: string, message: unknown) => control('push', { hub: 'tableHub', id, message });
const areas = (name: string) => [{ id: name, name }];
/**
 * Called without names, it waits until the cloud has no connection left.
 */
const hasConnections = (...hubs: string[]) =>
  eventually(async () => expect((await control('hubs')).connected).toEqual(hubs));
/**
 * A disconnect clears the callbacks, so a test that switches branches has to call this again.
 */
const listen = () =>
  hub.setCallbacks({
    onConnectionStatus: (connected) => statuses.push(connected),
    onRegionsUpdate: (regions) => received.push(regions),
  });

async function connect(branchId = 'a') {
  // initialize also resolves after a failed start, so the cloud is asked whether the connection
  // exists.
  await hub.initialize(branchId);
  await hasConnections('tableHub');
}

/** Messages arrive in order, so this also shows that no earlier one was delivered. */
async function expectNextMessageOnce(branchId = 'a') {
  await hasConnections('tableHub');
  await push(branchId, areas('first'));
  await push(branchId, areas('second'));
  await eventually(() => expect(received).toEqual([areas('first'), areas('second')]));
}

function setAppState(state: AppStateStatus) {
  // Reaches only the listener that was registered last, which is that of the hub initialized last.
  jest.mocked(AppState.addEventListener).mock.lastCall?.[1](state);
}

beforeAll(async () => {
  cloud = await startCloud();
  globalThis.setTimeout = fasterTimeout as typeof setTimeout;
});
afterAll(() => cloud.stop());
beforeEach(() => {
  world = `hub-${++testCount}.test`;
  cloud.pointHubsAt(world);
  hub = new QuickTableHub();
  slowHub = new SlowHub();
  statuses = [];
  received = [];
  listen();
});
// Disconnecting also cancels pending retries, which could otherwise connect during a later test.
afterEach(() => Promise.all([hub.disconnect(), slowHub.disconnect()]));

test('a ticket created on the cloud arrives as an occupied table', async () => {
  const tableId = 'salon-2';
  const onSelectedTableUpdate = jest.fn();
  hub.setCallbacks({ onSelectedTableUpdate });
  hub.setSelectedTableId(tableId);
  await connect(`${world}:kadikoy`);

  await control('add-ticket', { tableId });
  await eventually(() =>
    expect(onSelectedTableUpdate).toHaveBeenCalledWith(
      expect.objectContaining({ id: tableId, isOpen: true }),
    ),
  );
});

test('overlapping and repeated starts share one connection', async () => {
  // Both calls find no connection, but the second sees the one that the first has created and does
  // not start it again.
  await Promise.all([hub.initialize('a'), hub.initialize('a')]);
  await hub.initialize('a');
  await expectNextMessageOnce();
  expect(statuses).toEqual([true]);
});

test('a branch switch drops the old callbacks and channel but keeps what is registered meanwhile', async () => {
  const oldCallback = jest.fn();
  hub.setCallbacks({ onSelectedTableUpdate: oldCallback });
  await connect('a');

  // Each call forgets the callbacks and the old id before its first wait. What is registered on
  // the next lines therefore belongs to branch c, and b never gets a channel.
  const switches = [hub.initialize('b'), hub.initialize('c')];
  listen();
  hub.setSelectedTableId('t1');
  await Promise.all(switches);
  await hasConnections('tableHub');
  await push('a', areas('old'));
  await push('b', areas('skipped'));
  await expectNextMessageOnce('c');
  expect(oldCallback).not.toHaveBeenCalled();
});

test('a disconnect during a branch switch leaves no connection', async () => {
  await connect('a');
  // The disconnect empties the id while the start for b is still waiting, and that start then
  // gives up when it checks again.
  await Promise.all([hub.initialize('b'), hub.disconnect()]);
  await pause(300);
  await hasConnections();
});

test('a failed start is retried until the hub is reachable', async () => {
  await control('cut-hubs');
  await hub.initialize('a');
  // Each failed attempt reports false once, so two entries prove at least one retry.
  await eventually(() => expect(statuses.length).toBeGreaterThan(1));
  expect(statuses).not.toContain(true);
  await control('restore-hubs');
  await expectNextMessageOnce();
});

test('an outage that outlasts the automatic attempts ends connected again', async () => {
  await connect();
  await control('cut-hubs');
  // The first two entries are the connection and its loss; a third one means that a retry has
  // failed during the outage.
  await eventually(() => expect(statuses.length).toBeGreaterThan(2));
  await control('restore-hubs');
  await expectNextMessageOnce();
  expect(statuses.at(-1)).toBe(true);
});

test('a hub that drops each connection at once is left alone longer each time', async () => {
  slowHub.setCallbacks({ onConnectionStatus: (connected) => statuses.push(connected) });
  await slowHub.initialize('a');
  // The numbers are the status entries expected after each connection. Both drops come within 30
  // seconds, so the retry count is kept: the first retry is quick, the second waits at least a
  // minute.
  for (const changes of [1, 3]) {
    await eventually(() => expect(statuses).toHaveLength(changes));
    await hasConnections('currentTableHub');
    await control('close-hubs', { error: 'Overloaded' });
    await eventually(() => expect(statuses).toHaveLength(changes + 1));
  }
  // Another hub that connects does not shorten the wait either.
  await connect();
  await pause(300);
  await hasConnections('tableHub');
});

test('the first hub that connects again shortens the waits of the others', async () => {
  // With this value the slow hub's second wait is 60.6 seconds, far beyond the 10 seconds allowed
  // below. The test passes only if the other hub's return shortens it.
  const random = jest.spyOn(Math, 'random').mockReturnValue(0.01);
  await connect();
  await slowHub.initialize('a');
  await hasConnections('tableHub', 'currentTableHub');
  const minuteLater = Date.now() + 60_000;
  // Makes the connections look older than 30 seconds when they are cut. Otherwise they would count
  // as dropped at once, and the slow hub would refuse to shorten its wait.
  const clock = jest.spyOn(Date, 'now').mockImplementation(() => minuteLater);
  await control('cut-hubs');
  // Long enough for the first attempt of each.
  await pause(300);
  await control('restore-hubs');
  await eventually(() => expect([hub, slowHub].map((each) => each.getIsConnected())).toEqual([true, true]));
  random.mockRestore();
  clock.mockRestore();
});

test('a close with an error is retried', async () => {
  await connect();
  await control('close-hubs', { error: 'Restarting' });
  await eventually(() => expect(statuses).toEqual([true, false, true]));
  await expectNextMessageOnce();
});

test('after a clean close only a resume restarts, and only if the hub was up before the background', async () => {
  await connect();
  // The hub is still up at this point, and that is what the listener remembers for the resume.
  setAppState('background');
  await control('close-hubs');
  await pause(300);
  await eventually(() => expect(statuses).toEqual([true, false]));
  setAppState('active');
  await expectNextMessageOnce();

  await control('close-hubs');
  await eventually(() => expect(hub.getIsConnected()).toBe(false));
  // This time the hub was already down before the background, so the resume starts nothing.
  setAppState('background');
  setAppState('active');
  await pause(300);
  await hasConnections();
});

test('malformed messages and a failing callback are dropped, and a broken frame reconnects', async () => {
  await connect();
  for (const message of [null, 'text', {}, [null], [{ id: 'r', tables: 7 }]]) await push('a', message);
  // The last character ends a frame in SignalR's JSON protocol, so the client tries to parse the
  // incomplete text before it and closes with an error.
  await control('push-raw', { hub: 'tableHub', text: '{"type":\x1e' });
  await eventually(() => expect(statuses).toEqual([true, false, true]));
  hub.setSelectedTableId('t1');
  hub.setCallbacks({
    onSelectedTableUpdate: () => {
      throw new Error('Callback failed');
    },
  });
  await expectNextMessageOnce();
});

test('nothing connects in demo mode or without an address', async () => {
  useConfigStore.setState({ configSandboxMode: true });
  await hub.initialize('a');
  useConfigStore.setState({ configSandboxMode: false });
  apiConfigService.getConfig().SERVER_SIGNALRTRANSACTIONHUB = '';
  await hub.initialize('a');
  await pause(300);
  // The single false comes from demo mode; a missing address ends the start without a report.
  expect(statuses).toEqual([false]);
  await hasConnections();
});

test('the open table is reported again on a new connection and released on disconnect', async () => {
  const tableHub = new CurrentTableSignalrService();
  await tableHub.initialize('a');
  await tableHub.connectToTable('t1', 'a', 'kasa');
  await control('close-hubs');
  await eventually(() => expect(tableHub.getIsConnected()).toBe(false));
  await hasConnections();
  // The branch is the same and the close was clean, so the table is still remembered and is sent a
  // second time.
  await tableHub.initialize('a');
  await tableHub.disconnect();
  expect((await control('hubs')).invoked).toEqual([
    ['currentTableHub', 'Connect', 't1', 'a', 'kasa'],
    ['currentTableHub', 'Connect', 't1', 'a', 'kasa'],
    ['currentTableHub', 'DisconnectManually'],
  ]);
});
