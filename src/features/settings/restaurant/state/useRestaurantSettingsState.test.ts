/*
 * Runs the page's hook with the real store and query cache, while the HTTP methods are mocked. A
 * test sets the responses, opens the page on a tab, acts on it, and then compares the alerts, the
 * bodies sent by `put` and the state the hook returns. Store and cache outlive a single test, so
 * the store is reset before each one and the cache is emptied after it.
 */
import { answer, noAnswer, refusal } from '@dev/testing/answers';
import { hearAlerts } from '@dev/testing/hearAlerts';
import { renderQuery } from '@dev/testing/renderQuery';
import { act, waitFor } from '@testing-library/react-native';
import { httpService } from '@/core/http/httpService';
import { queryClient } from '@/core/query/queryClient';
import { type Branch, type Terminal, useBTMStore } from '@/core/session/btmStore';
import { watchSession } from '@/core/session/sessionEvents';
import { storageService } from '@/core/session/storageService';
import { queryKeys } from '@/data/queryKeys';
import { TAB } from '@/features/settings/store/restaurant/restaurantFields';
import { useRestaurantSettingsStore } from '@/features/settings/store/restaurant/restaurantSettingsStore';
import { fieldHandlers } from './fieldHandlers';
import { withChange } from './formOperations';
import { useRestaurantSettingsState } from './useRestaurantSettingsState';

const CASH = { id: 'cash', name: 'Nakit', order: 1 };
const CARD = { id: 'card', name: 'Kart', order: 2 };
const RECORD = {
  generalSettings: {
    restaurantName: 'Lokanta',
    openingTime: '09:00',
    closingTime: '23:00',
    socketAddress: 'false',
    initialTicketNumber: 0,
    initialDailyTicketNumber: 1,
  },
  usedPaymentTypes: [CASH],
  usedCurrencies: [{ id: 'tl', name: 'TL' }],
  usedVats: [{ id: 'ten', name: 'KDV', rate: 10 }],
};
const TILL = { id: 'till', name: 'Kasa', branchId: 'a', isUsed: true } as Terminal;
const BAR = { ...TILL, id: 'bar', name: 'Bar' };

/**
 * Keyed by a part of the request's path. The mock looks here when a request is made, so a test can
 * replace an entry midway to change what the next read gets.
 */
let responses: Record<string, ReturnType<typeof answer>>;
let alerts: string[];
let put: jest.SpyInstance;

const selectBranch = (id: string) => useBTMStore.setState({ selectedBranch: { id } as Branch });
/**
 * Takes the first object among the arguments of each call, so the tests do not depend on the
 * position of the body.
 */
const sentBodies = () => put.mock.calls.map((call) => call.find((part: unknown) => typeof part === 'object'));

beforeEach(() => {
  alerts = hearAlerts();
  responses = { 'branches/settings': answer({ settings: RECORD }), 'all-terminal': answer([TILL, BAR]) };
  jest.spyOn(httpService, 'get').mockImplementation(async (...args) => {
    // A path without an entry gets an empty list, so tests need to name just the responses that
    // matter to them.
    return Object.entries(responses).find(([path]) => args.join().includes(path))?.[1] ?? answer([]);
  });
  put = jest.spyOn(httpService, 'put').mockResolvedValue(answer({}));
  // The empty key is a prefix of every query key, so this default reaches all queries; a failed
  // read then ends at once instead of being repeated.
  queryClient.setQueryDefaults([], { retry: false });
  useRestaurantSettingsStore.getState().resetRestaurantSettingsState();
  selectBranch('a');
});
afterEach(() => {
  queryClient.clear();
  jest.restoreAllMocks();
});

/** Waits for the running reads and for the render that follows them. */
async function settle() {
  await waitFor(() => expect(queryClient.isFetching()).toBe(0));
  // The timer fires after the promise callbacks already waiting, and `act` applies the renders
  // they cause.
  await act(() => new Promise((resolve) => setTimeout(resolve)));
}

/**
 * The tab is set before the hook mounts, because a tab's list is read just while that tab is open.
 * The returned function gives the latest result; a result kept in a variable would go stale with
 * the next render.
 */
async function openPage(index: number = TAB.general) {
  useRestaurantSettingsStore.getState().setRestSettActiveTabIndex(index);
  const { result } = renderQuery(() => useRestaurantSettingsState());
  await settle();
  return () => result.current;
}

/**
 * `void` drops the operation's promise, so `act` does not wait for a request that is still open.
 */
async function run(operation: () => unknown) {
  await act(async () => void operation());
  await settle();
  // A save reads the record first, and goes on once that has been rendered.
  await settle();
}

// The cache holds a record, but the page's own read fails. The first save therefore sends nothing:
// it shows the alert and starts a new read, which gets the response with both payment types. The
// two saves started together afterwards lead to one body, since the expected list has one element.
test('a cached record is never saved; after a successful read the fresh one is, once per double tap', async () => {
  queryClient.setQueryData(queryKeys.restaurantSettings('a'), RECORD);
  responses['branches/settings'] = noAnswer;
  const page = await openPage();

  responses['branches/settings'] = answer({ settings: { ...RECORD, usedPaymentTypes: [CASH, CARD] } });
  await run(page().saveSettings);
  expect([alerts, sentBodies()]).toEqual([['Restaurant ayarlari yuklenemedi'], []]);

  await run(() => Promise.all([page().saveSettings(), page().saveSettings()]));
  expect(sentBodies()).toMatchObject([{ usedPaymentTypes: [CASH, CARD] }]);
});

// The empty answer still ends the loading state, so the save reaches the check of the fields
// instead of the alert about unloaded settings.
test('a response without settings counts as read, and a missing field is marked', async () => {
  responses['branches/settings'] = answer({});
  const page = await openPage();
  await run(page().saveSettings);
  expect(alerts).toEqual(['Restaurant adı boş bırakılamaz']);
  expect(page().emptyError.restaurantName).toBe(true);
  expect(put).not.toHaveBeenCalled();
});

test('settings without a payment type are not sent', async () => {
  const page = await openPage();
  // Cash is the one payment type in use, so switching it off empties the list.
  act(() => fieldHandlers.handlePaymentToggle(CASH, false));
  await run(page().saveSettings);
  expect([alerts, sentBodies()]).toEqual([['En az bir ödeme türü seçilmelidir'], []]);
});

test('edits survive a failed save, which keeps what another till has saved since', async () => {
  const page = await openPage();
  act(() => fieldHandlers.handleRestaurantNameChange('Yeni'));
  // Stands for a save made elsewhere after the page was opened. The save reads this record first:
  // the edited name stays, while the untouched payment types change from cash to card.
  responses['branches/settings'] = answer({ settings: { ...RECORD, usedPaymentTypes: [CARD] } });
  put.mockResolvedValue(refusal('Reddedildi'));
  await run(page().saveSettings);
  expect(alerts).toEqual(['Reddedildi']);
  expect(sentBodies()).toMatchObject([
    { generalSettings: { restaurantName: 'Yeni' }, usedPaymentTypes: [CARD] },
  ]);
  expect(page().generalSettings.restaurantName).toBe('Yeni');
});

test('another branch keeps the open tab and inherits nothing else', async () => {
  const stopWatching = watchSession();
  const automaticOperations = [{ type: 'AutomaticEndDay', isActive: true, endTime: '02:00' }];
  responses['branches/settings'] = answer({ settings: { ...RECORD, automaticOperations } });
  const page = await openPage(TAB.automatic);

  // This record has no `automaticOperations`, so its seed says nothing about them. An operation
  // left over from the first branch would therefore show up in the saved body.
  responses['branches/settings'] = answer({ settings: RECORD });
  await run(() => selectBranch('b'));
  await run(page().saveSettings);
  expect(sentBodies()).toMatchObject([{ automaticOperations: [] }]);
  expect(page().activeTabIndex).toBe(TAB.automatic);
  stopWatching();
});

// The definitions do arrive here, so the loading flag comes from the unread settings alone.
test('the payment types cannot be switched before the settings have been read', async () => {
  responses['payment-types'] = answer([CARD, CASH]);
  responses['branches/settings'] = noAnswer;
  const page = await openPage(TAB.payments);
  expect(page().isLoadingPaymentTypes).toBe(true);
});

test('a code typed into an unused payment type is kept when it is switched on', async () => {
  responses['payment-types'] = answer([CARD, CASH]);
  const page = await openPage(TAB.payments);
  act(() => fieldHandlers.handleNativePaymentCodeChange(CARD, '012a'));
  // Cash is in use and comes first in the merged list although the response starts with card, so
  // index 1 is card. That entry carries the typed code, read from "012a" as 12.
  act(() => fieldHandlers.handlePaymentToggle(page().allPaymentTypes[1]!, true));
  expect(page().usedPaymentTypes).toEqual([CASH, { ...CARD, code: 12, mediator: 0, type: 0 }]);
});

describe('terminals', () => {
  type Page = Awaited<ReturnType<typeof openPage>>;
  // Changes the text on the card without saving it; `handleTerminalNameChange` does the saving.
  const type = (page: Page, id: string, name: string) =>
    act(() => page().setTerminals((terminals) => withChange(terminals, id, { name })));

  // A blank name is rejected with its own message and the old name returns. " Kasa " differs from
  // the stored name just by spaces, and the absence of an alert shows that no write was attempted.
  // "Teras" is sent and refused, so the old name returns with the general message.
  test.each([
    ['  ', 'Kasa', ['Terminal adı boş olamaz']],
    [' Kasa ', ' Kasa ', []],
    ['Teras', 'Kasa', ['Terminal adı güncellenirken hata oluştu']],
  ])('while writes are refused, the name "%s" ends as "%s"', async (typed, shown, messages) => {
    put.mockResolvedValue(refusal());
    const page = await openPage(TAB.terminals);
    type(page, 'till', typed);
    await run(() => page().handleTerminalNameChange(page().terminals[0]!));
    expect([page().terminals[0]?.name, alerts]).toEqual([shown, messages]);
  });

  test('the refresh after a rename keeps the name being typed on another card', async () => {
    const page = await openPage(TAB.terminals);
    type(page, 'till', 'Teras');
    type(page, 'bar', 'Bah');
    // The refreshed list still has the old name "Bar", which must not overwrite the unfinished
    // "Bah".
    responses['all-terminal'] = answer([{ ...TILL, name: 'Teras' }, BAR]);
    await run(() => page().handleTerminalNameChange(page().terminals[0]!));
    expect(page().terminals.map(({ name }) => name)).toEqual(['Teras', 'Bah']);
  });

  test('a creation that fails after a change of branch does not reopen its dialog there', async () => {
    let refuse = () => {};
    // The response stays open until `refuse` is called, which puts the change of branch between
    // the request and its failure.
    const response = new Promise<ReturnType<typeof refusal>>((resolve) => {
      refuse = () => resolve(refusal());
    });
    jest.spyOn(httpService, 'post').mockReturnValue(response);
    const page = await openPage(TAB.terminals);
    await run(() => void page().handleTerminalCreated(BAR));
    await run(() => selectBranch('b'));
    await run(refuse);
    expect([page().addTerminalModalVisible, alerts]).toEqual([false, []]);
  });

  test("this device's terminal is forgotten once it is freed, but not because of a cached list", async () => {
    jest.spyOn(storageService, 'getSelectedTerminal').mockResolvedValue(TILL);
    const clear = jest.spyOn(storageService, 'clearSelectedTerminal');
    jest.spyOn(httpService, 'patch').mockResolvedValue(answer({}));
    const freed = [{ ...TILL, isUsed: false }];
    // The cached list says that the terminal is free, while the response set before each test says
    // it is in use. The stored terminal must survive until a fresh list reports it as free.
    queryClient.setQueryData(queryKeys.terminals('a'), freed);
    const page = await openPage(TAB.terminals);
    await waitFor(() => expect(page().savedTerminalId).toBe('till'));
    expect(clear).not.toHaveBeenCalled();

    responses['all-terminal'] = answer(freed);
    await run(() => page().handleResetTerminal('till'));
    await waitFor(() => expect(page().savedTerminalId).toBeNull());
    expect(clear).toHaveBeenCalledTimes(1);
  });
});
