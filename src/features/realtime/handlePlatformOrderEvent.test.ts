/*
 * Feeds hand-made events to handlePlatformOrderEvent and checks what follows: alert texts,
 * vibration, sound, cache invalidation, printing and acknowledgement. HTTP, vibration, the sound
 * adapter and the printer are mocks shared by the cases, so their recorded calls are cleared
 * before each one. The session and config stores are not reset: the branch selected at the start
 * stays selected for the whole run.
 */
import { answer } from '@dev/testing/answers';
import { hearAlerts } from '@dev/testing/hearAlerts';
import { Vibration } from 'react-native';
import { httpService } from '@/core/http/httpService';
import { setNotificationSoundAdapter } from '@/core/ports/notificationSound';
import { queryClient } from '@/core/query/queryClient';
import { type Branch, type Terminal, useBTMStore } from '@/core/session/btmStore';
import { toBranchSettings, useConfigStore } from '@/core/session/configStore';
import { registerNewOrderNotice } from '@/features/platforms/newOrderNotices';
import { handlePlatformOrderEvent } from './handlePlatformOrderEvent';

const post = jest.spyOn(httpService, 'post').mockResolvedValue(answer());
/**
 * An empty terminal list means that no till manages the integrations, so missed orders are printed
 * here unless a case queues its own list.
 */
const get = jest.spyOn(httpService, 'get').mockResolvedValue(answer([]));
const vibrate = jest.spyOn(Vibration, 'vibrate').mockImplementation();
const [play, print, notifyGetir] = [jest.fn(), jest.fn(), jest.fn()];
/**
 * The second order has no ticket to print, and the third has no match id, which is acknowledged as
 * null.
 */
const orders = [
  { ticketId: 't1', orderTicketMatchId: 'm1' },
  { orderTicketMatchId: 'm2' },
  { ticketId: 't3' },
];

beforeAll(() => {
  setNotificationSoundAdapter({ play });
  registerNewOrderNotice('GetirYemek', notifyGetir);
  useBTMStore.setState({ selectedBranch: { id: 'b1' } as Branch });
});
// This drops recorded calls but keeps the implementations, so the HTTP mocks go on resolving.
beforeEach(() => jest.clearAllMocks());
afterAll(() => queryClient.clear());

test.each([
  [{ type: 'new_order', integrationCompany: 7 }, ['1 yeni GetirYemek siparisi'], 1],
  [{ type: 'new_order', integrationCompany: 9, orderCount: 2, orders }, ['2 yeni entegrasyon siparisi'], 0],
  [{ type: 'missed_orders', integrationCompany: 7, orders: [] }, [], 0],
  [{ type: 'missed_orders', integrationCompany: 7 }, [], 0],
  [{ type: 'other', integrationCompany: 7, orders }, [], 0],
])('%j prints and acknowledges nothing', async (event, expected, notices) => {
  const alerts = hearAlerts();
  // Setting the data also resets the invalidated flag, so each row starts from false; without an
  // entry the state would be undefined.
  queryClient.setQueryData(['packageOrders'], []);
  await handlePlatformOrderEvent(event, print);
  expect(alerts).toEqual(expected);
  expect(queryClient.getQueryState(['packageOrders'])?.isInvalidated).toBe(expected.length > 0);
  expect(vibrate).toHaveBeenCalledTimes(expected.length);
  expect(play).toHaveBeenCalledTimes(expected.length);
  expect(notifyGetir).toHaveBeenCalledTimes(notices);
  expect(print).not.toHaveBeenCalled();
  expect(post).not.toHaveBeenCalled();
});

// Company 9 has no platform name, so nothing is printed for it, yet its orders are still
// acknowledged.
test.each([
  [3, 'TrendyolYemek', ['t1', 't3']],
  [9, 'entegrasyon', []],
])(
  'missed orders of company %i are acknowledged, and printed if it is known',
  async (integrationCompany, name, printed) => {
    const alerts = hearAlerts();
    await handlePlatformOrderEvent({ type: 'missed_orders', integrationCompany, orders }, print);
    expect(alerts).toEqual([`3 kacirilmis ${name} siparisi bildirildi`]);
    expect(print.mock.calls).toEqual(printed.map((ticketId) => [ticketId, name]));
    expect(post).toHaveBeenCalledWith(
      expect.stringMatching(/integrations\/notifications\/ack$/),
      { orderTicketMatchIds: ['m1', 'm2', null] },
      { showLoading: false, headers: { 'x-branch-key': 'b1' } },
    );
  },
);

const [own, other] = [{ id: 'own' }, { id: 'other', isUsed: true }];
test.each([
  {
    where: 'this till manages the integrations',
    list: [{ ...own, useInIntegration: true }, other],
    times: 1,
  },
  { where: 'another till does', list: [own, { ...other, useInIntegration: true }], times: 0 },
  {
    where: 'another till does that is not in use',
    list: [own, { ...other, useInIntegration: true, isUsed: false }],
    times: 1,
  },
  { where: 'no till does', list: [own, other], times: 1 },
])('where $where, $times missed order is printed', async ({ list, times }) => {
  hearAlerts();
  // As they were when the till was started.
  useBTMStore.setState({ selectedTerminal: own as Terminal, terminals: [own, other] as Terminal[] });
  // This list differs from the store, so the handler must fetch before it decides. In the second
  // case the stale terminals would lead to a print, while the fetched ones show another till in
  // charge.
  get.mockResolvedValueOnce(answer(list));
  const event = { type: 'missed_orders', integrationCompany: 7, orders: [{ ticketId: 't1' }] };
  await handlePlatformOrderEvent(event, print);
  expect([print.mock.calls.length, post.mock.calls.length]).toEqual([times, times]);
});

// General wins over an earlier sound, an empty address falls through to the next entry, and text
// that is not a list is used as it stands.
test.each([
  ['[]', '/assets/sounds/notification_1.wav'],
  ['[{"name":"Alarm","url":"/a.wav"},{"name":"General","url":"/b.wav"}]', '/b.wav'],
  ['[null,{"name":"General","url":""},{"url":"/c.wav"}]', '/c.wav'],
  ['/plain.wav', '/plain.wav'],
])('the sound setting %s plays %s', async (notificationSound, path) => {
  hearAlerts();
  const settings = { generalSettings: { notificationSound } };
  useConfigStore.setState({ configBranchSettings: toBranchSettings({ branchId: 'b1', settings }) });
  await handlePlatformOrderEvent({ type: 'new_order' }, print);
  expect(play).toHaveBeenCalledWith(path, 1);
});
