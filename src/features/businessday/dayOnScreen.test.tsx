/** @jest-environment node */

import { answer, refusal } from '@dev/testing/answers';
import { hearAlerts } from '@dev/testing/hearAlerts';
import { setUpCloud } from '@dev/testing/setUpCloud';
import { QueryClientProvider } from '@tanstack/react-query';
import { act, fireEvent, render, screen, waitFor } from '@testing-library/react-native';
import { apiConfigService } from '@/core/config/apiConfigService';
import { httpService } from '@/core/http/httpService';
import { queryClient } from '@/core/query/queryClient';
import { type Branch, useBTMStore } from '@/core/session/btmStore';
import { useConfigStore } from '@/core/session/configStore';
import { DEFAULT_CURRENCY_ID } from '@/data/cashDesk/defaultCurrency';
import { invalidateBusinessDate } from '@/data/invalidations';
import { cyclesService } from '@/data/workPeriods/cyclesService';
import { reloadWorkPeriods } from '@/data/workPeriods/workPeriodQueries';
import { WorkPeriodType } from '@/data/workPeriods/workPeriodTypes';
import { formatDateForApi } from '@/features/cashdesk/caseTexts';
import { useCaseEndOfDayStore } from '@/features/cashdesk/store/caseEndOfDayStore';
import { UNREADABLE_AMOUNT } from '@/ui/controls/fields/AmountField';
import { submitEndDay } from './dialogs/submitEndDay';
import { submitStartDay } from './dialogs/submitStartDay';
import { EndOfDayScreen } from './screen/EndOfDayScreen';

// The screen is rendered without a navigation container, so the hook is replaced. The object is
// empty: a test that makes the screen navigate has to supply the method.
jest.mock('@react-navigation/native', () => ({ useNavigation: () => ({}) }));

/**
 * This is the name of the button on the screen and also of the one that submits the dialog.
 */
const START = 'Gün Başı Yap';
const END = 'Gün Sonu Yap';
const STARTED = 'Gün başı başarıyla oluşturuldu';
const ENDED = 'Gün sonu başarıyla yapıldı';
const MOVED = '1 adisyon yeni iş gününe aktarılacak.';
/**
 * The test cloud's name for the read of the period list. With "/current-date" after it, it names
 * the read of the business date.
 */
const LIST = 'GET transactions/v1/work-period';

const store = useCaseEndOfDayStore.getState;
/**
 * Taken before a test can change the store, which all tests in this module share.
 */
const initialState = store();
const cloud = setUpCloud();
let world: string;
let worldCount = 0;
let alerts: string[];

beforeEach(async () => {
  // A new world for each test ("day-1.test", "day-2.test") keeps the periods and tickets of one
  // test out of the next.
  world = `day-${++worldCount}.test`;
  alerts = hearAlerts();
  // A fault that the previous test set but did not use up would otherwise hit this one.
  await cloud.control('clear-faults');
  await cloud.openBranch(world);
  useBTMStore.setState({ selectedBranch: { id: `${world}:kadikoy` } as Branch });
  useCaseEndOfDayStore.setState(initialState);
});
afterEach(() => {
  // The query client is shared too; cached periods would show up on the next test's screen.
  queryClient.clear();
  jest.restoreAllMocks();
});

/**
 * Asks the test cloud directly, past the app's cache, so the tests check what was really stored.
 */
const periods = async () =>
  (await cloud.control('world', { world })).restaurants[`${world}:kadikoy`].workPeriods;
/** The last match, which is the dialog's button while a dialog is open. */
const button = (name: string) => screen.getAllByRole('button', { name }).reduce((_earlier, later) => later);
/**
 * Compares the whole list of alerts, so an extra, repeated or misplaced message fails as well.
 */
const hears = (...messages: string[]) => waitFor(() => expect(alerts).toEqual(messages));
const settles = () => waitFor(() => expect(queryClient.isFetching()).toBe(0));

/**
 * The periods must be set before rendering, as the screen reads them at once. The tests that pass
 * nothing start with an open day.
 */
async function showScreen(days: object = {}) {
  await cloud.control('work-periods', { world, ...days });
  render(
    <QueryClientProvider client={queryClient}>
      <EndOfDayScreen />
    </QueryClientProvider>,
  );
  // The start button is there even when it is disabled, so it shows that the screen is up. Waiting
  // for the reads then keeps them from using up a fault that is set next.
  await screen.findByRole('button', { name: START });
  await settles();
}

async function press(name: string) {
  // A press on a disabled button has no effect, so without the wait a press made too early would
  // be lost. The button is looked up again because a render may have replaced it.
  await waitFor(() => expect(button(name)).toBeEnabled());
  fireEvent.press(button(name));
}

async function openDialog(name: string) {
  await press(name);
  // The cash field is common to both dialogs, so it tells that either of them is ready.
  await screen.findByLabelText('Nakit');
  await settles();
}

/** The business date can still be read. */
function failListReads() {
  // Taken before the spy is in place; otherwise the requests that pass through would end in the
  // mock again.
  const get = httpService.get.bind(httpService);
  return jest
    .spyOn(httpService, 'get')
    .mockImplementation(async (url, options) =>
      url.includes('work-period?') ? refusal('Ulaşılamıyor') : get(url, options),
    );
}

/**
 * Goes to the branch selected at the time of the call, so call it before a test switches branches.
 */
const addOpenTicket = () =>
  httpService.post(`${apiConfigService.transactions}department/paket/ticketsv3`, {
    businessDate: '2026-01-05',
    tags: [],
    products: [{ productId: 'ayran', quantity: 1, price: 20, properties: [] }],
  });

test('starts the day with the typed cash amount and updates the business date', async () => {
  await showScreen({ isOpen: false });
  expect(useConfigStore.getState().configOnboardingStatus.createStatus).toBe(true);
  await openDialog(START);
  expect(screen.queryByLabelText('Kredi Kartı')).toBeNull();
  // Typed key by key, so the field also has to keep the unfinished "12," on the way to 12.5.
  for (const key of '12,5')
    fireEvent.changeText(screen.getByLabelText('Nakit'), screen.getByLabelText('Nakit').props.value + key);
  await press(START);

  await hears(STARTED);
  // The new business date has to reach the configuration store as well, not just the list on the
  // screen.
  await waitFor(() => expect(useConfigStore.getState().configBusinessDate?.isOpen).toBe(true));
  const payments = [{ paymentTypeId: 'nakit', amount: 12.5, currencyId: DEFAULT_CURRENCY_ID }];
  expect(await periods()).toMatchObject([{ opening: { value: null, payments } }]);
});

test('refuses to start the day once the date in the dialog has passed', async () => {
  await showScreen({ isOpen: false });
  await openDialog(START);
  // Stands for a dialog that was left open past midnight: the date it holds is no longer today.
  act(() => store().setEodStartDayField({ selectedDate: '2020-01-01' }));
  await press(START);
  expect(alerts).toEqual([expect.stringContaining('sadece bugünün tarihi')]);
});

// The last entry of each row submits directly, without a button, so a disabled button alone cannot
// make this test pass.
test.each([
  [START, 'createCycle', STARTED, () => submitStartDay(jest.fn())],
  [
    END,
    'updateEndDay',
    ENDED,
    () => submitEndDay({ cycleId: 'any', postpones: false, onSuccess: jest.fn() }),
  ],
] as const)(
  '"%s" is sent once, even from a reopened dialog',
  async (name, operation, success, submitAgain) => {
    await showScreen({ isOpen: name === END });
    const send = jest.spyOn(cyclesService, operation);
    await openDialog(name);
    await press(name);
    // Closes and reopens the dialog while the first request may still be running. These presses do
    // not wait for an enabled button, since a wait could last until the request is over.
    fireEvent.press(button('Kapat'));
    fireEvent.press(button(name));
    await act(submitAgain);
    await hears(success);
    expect(send).toHaveBeenCalledTimes(1);
  },
);

// With dots alone the amount is refused; the comma in "1.234.567,5" makes it readable as
// 1234567.5.
test('an unreadable amount is not sent as an empty one', async () => {
  await showScreen();
  await openDialog(END);
  fireEvent.changeText(screen.getByLabelText('Nakit'), '1.234.567');
  await press(END);
  expect(alerts).toEqual([UNREADABLE_AMOUNT]);

  fireEvent.changeText(screen.getByLabelText('Nakit'), '1.234.567,5');
  await press(END);
  // The first alert is still in the list, and ENDED appears just once, after the corrected amount.
  await hears(UNREADABLE_AMOUNT, ENDED);
  expect(await periods()).toMatchObject([{ closing: { payments: [{ amount: 1234567.5 }] } }]);
});

test('a refused end of day keeps the entries for the next attempt', async () => {
  await showScreen();
  await openDialog(END);
  fireEvent.changeText(screen.getByLabelText('Nakit'), '0');
  fireEvent.changeText(screen.getByLabelText('Kredi Kartı'), '1.250,75');
  fireEvent.changeText(screen.getByLabelText('Açıklama'), 'Sayıldı');
  // The fault applies to one request, so the second press below gets through with the same
  // entries.
  await cloud.control('fault', { on: 'end-day', refuse: 'Yetkiniz yok', status: 403 });
  await press(END);
  await hears('Yetkiniz yok');

  await press(END);
  await hears('Yetkiniz yok', ENDED);
  // Arrays must match in length here, so the cash amount of 0 must not be among the stored
  // payments.
  expect(await periods()).toMatchObject([
    { closing: { value: 'Sayıldı', payments: [{ paymentTypeId: 'kart', amount: 1250.75 }] } },
  ]);
});

test.each([
  [END, START],
  [START, END],
])('after "%s" was refused because another till has done it, "%s" is offered', async (name, next) => {
  await showScreen({ isOpen: name === END });
  await openDialog(name);
  // Changes the periods behind the open dialog: for END the day is now closed, for START it is now
  // open. The screen has not read this yet.
  await cloud.control('work-periods', { world, isOpen: name === START, ended: 1 });
  await press(name);
  await waitFor(() => expect(alerts).toHaveLength(1));
  // The other button becoming enabled shows that the screen has taken over the cloud's state after
  // the refusal.
  fireEvent.press(button('Kapat'));
  await waitFor(() => expect(button(next)).toBeEnabled());
});

test('the day stays open when the open tickets cannot be read or one is open', async () => {
  await addOpenTicket();
  await showScreen();
  await openDialog(END);
  // A failed ticket read must not be taken for "no open tickets", which would let the day end.
  await cloud.control('fault', { on: 'get-all-open-tickets', refuse: 'Okunamadı' });
  await press(END);
  await hears('Okunamadı');

  // The answer to the question is no, so the day has to stay open and the button usable for
  // another attempt.
  const confirm = jest.fn(async () => false);
  hearAlerts(confirm);
  await press(END);
  await waitFor(() => expect(confirm).toHaveBeenCalled());
  expect(button(END)).toBeEnabled();
  expect(await periods()).toMatchObject([{ endDate: null }]);
});

test('open tickets do not move to the next day unasked if that discards the counted amounts', async () => {
  await addOpenTicket();
  const confirm = jest.fn(async () => false);
  hearAlerts(confirm);
  await showScreen({ postponeStartOfDayToTomorrow: true });
  await openDialog(END);
  fireEvent.changeText(screen.getByLabelText('Nakit'), '789,5');
  await press(END);
  await waitFor(() => expect(confirm).toHaveBeenCalled());
  // An end date of null means that the day is still open, so neither the tickets nor the day have
  // moved on.
  expect(await periods()).toMatchObject([{ endDate: null }]);
});

test('the counted amounts survive the way to the open tickets, but not the end of the day', async () => {
  await addOpenTicket();
  // Here the question is answered with yes, which leads to the list of open tickets instead of
  // ending the day.
  alerts = hearAlerts(async () => true);
  await showScreen();
  await openDialog(END);
  fireEvent.changeText(screen.getByLabelText('Nakit'), '789,5');
  await press(END);
  await screen.findByText('Açık Adisyonlar');
  // Closes the ticket list, as the user would on the way back to the dialog.
  act(() => store().setEodShowOpenTicketsSidebar(false));
  await openDialog(END);
  expect(alerts).toContainEqual(expect.stringContaining('daha önce sayıldı'));
  expect(screen.getByLabelText('Nakit').props.value).toBe('789,5');

  // Ends the day past the dialog and starts a new period at 23:00. The amounts counted for the old
  // day must not appear in the new one.
  await cyclesService.transferOpenTicketsToNextDay('2026-01-05T23:00:00');
  act(() => store().setEodShowEndDayModal(false));
  await act(reloadWorkPeriods);
  await screen.findAllByText('05 Ocak 2026 23:00');
  await openDialog(END);
  expect(screen.getByLabelText('Nakit').props.value).toBe('');
});

test('a branch change during the ticket check moves no tickets', async () => {
  await addOpenTicket();
  const transfer = jest.spyOn(cyclesService, 'transferOpenTicketsToNextDay');
  // Not awaited on purpose: the branch has to change while the ticket check is still running.
  const submission = submitEndDay({ cycleId: 'any', postpones: true, onSuccess: jest.fn() });
  useBTMStore.setState({ selectedBranch: { id: `${world}:besiktas` } as Branch });
  await submission;
  expect(transfer).not.toHaveBeenCalled();
});

// With null the start is sent straight away. With "start" an earlier write counts as unconfirmed,
// so the period is looked up first.
test.each([
  ['the request', null, 'Ulaşılamıyor'],
  ['the lookup before a retry', 'start', 'Şube değiştiği için işlem yapılmadı'],
])("after a branch change during %s, the other branch's day does not count", async (_step, key, message) => {
  store().setEodUnconfirmedWrite(key);
  store().setEodStartDayField({ selectedDate: formatDateForApi(new Date()) });
  await cloud.control('fault', { on: 'start-day', refuse: 'Ulaşılamıyor', status: 504 });
  const submission = submitStartDay(jest.fn());
  // The submission has already begun for the first branch when this line runs.
  useBTMStore.setState({ selectedBranch: { id: `${world}:besiktas` } as Branch });
  await submission;
  // Exactly one message and no success: a day found in the second branch must not pass for the one
  // that was to be started.
  expect(alerts).toEqual([message]);
});

test('without used payment types, the cash definitions get the opening amount fields', async () => {
  await httpService.put(`${apiConfigService.backoffice}branches/settings`, { usedPaymentTypes: [] });
  await showScreen({ isOpen: false });
  await openDialog(START);
  // The length of 1 also rules out the same cash field being shown twice.
  expect(await screen.findAllByLabelText('Nakit')).toHaveLength(1);
});

// Each row gives the fault's name, the button, the service method that sends, the success message
// and the periods to begin with.
describe.each([
  ['start-day', START, 'createCycle', STARTED, { isOpen: false }],
  ['end-day', END, 'updateEndDay', ENDED, {}],
  ['transfer', END, 'transferOpenTicketsToNextDay', MOVED, { postponeStartOfDayToTomorrow: true }],
] as const)('after a lost response to %s', (on, name, operation, success, days) => {
  let send: jest.SpyInstance;
  // Runs after the outer setup, which creates the world. The ticket has to exist before the screen
  // opens, and the spy comes last so that it counts just the sends of the test itself.
  beforeEach(async () => {
    if (on === 'transfer') await addOpenTicket();
    await showScreen(days);
    await openDialog(name);
    send = jest.spyOn(cyclesService, operation);
  });

  test('a write that arrived is not repeated by a retry', async () => {
    // The cloud does the work and then answers with 502, so the app sees a failure although the
    // write arrived.
    await cloud.control('fault', { on, failAfterWork: 502 });
    // The transfer also reads the list before it.
    if (on === 'transfer') await cloud.control('fault', { on: LIST, delay: 0 });
    // With the list unreadable too, the app cannot find out that the write arrived, so the first
    // attempt ends in an error.
    await cloud.control('fault', { on: LIST, refuse: 'Ulaşılamıyor' });
    await press(name);
    await hears('Sunucu hatası');
    await press(name);
    await hears('Sunucu hatası', success);
    // The retry can read the list, finds the finished write there and reports success without
    // sending it again.
    expect(send).toHaveBeenCalledTimes(1);
  });

  test('a write that did not arrive is sent again, and found when its response is lost too', async () => {
    // Refused before any work is done, so this write has to be sent again.
    await cloud.control('fault', { on, refuse: 'Ulaşılamıyor', status: 504 });
    await press(name);
    await hears('Ulaşılamıyor');
    // Now the write arrives but its answer is lost; success can be reported because the period is
    // found afterwards.
    await cloud.control('fault', { on, loseAnswer: true });
    await press(name);
    await hears('Ulaşılamıyor', success);
    expect(send).toHaveBeenCalledTimes(2);
  });
});

test('an open dialog does not end a day that started after it was opened', async () => {
  await showScreen();
  await openDialog(END);
  // Ends the day that the dialog was opened for and starts another one at 23:00, as another till
  // could.
  await cyclesService.transferOpenTicketsToNextDay('2026-01-05T23:00:00');
  await act(reloadWorkPeriods);
  await screen.findAllByText('05 Ocak 2026 23:00');
  // The dialog still belongs to the earlier period, so the press must be refused instead of ending
  // the new day.
  await press(END);
  await hears('Aktif çalışma günü bulunamadı');
});

test('open tickets do not move on twice if another till has ended the day', async () => {
  await addOpenTicket();
  await showScreen({ postponeStartOfDayToTomorrow: true });
  await openDialog(END);
  // The screen is not reloaded after this, so it still takes the day for open when the button is
  // pressed.
  await cyclesService.transferOpenTicketsToNextDay('2026-01-05T23:00:00');
  await press(END);
  await hears('Gün sonu zaten yapılmış');
  // The ended period and its successor; a second move would have added a third.
  expect(await periods()).toHaveLength(2);
});

test('the list follows a day change made on another terminal, and offers no change while it reloads', async () => {
  await showScreen();
  await cyclesService.transferOpenTicketsToNextDay('2026-01-05T23:00:00');
  // The delay keeps the reads running long enough to see the buttons disabled.
  await cloud.control('fault', { on: LIST, delay: 500, times: 2 });
  // Not awaited, because the checks below look at the screen while the reload is still going on.
  act(() => void invalidateBusinessDate());
  await waitFor(() => expect(button(END)).toBeDisabled());
  expect(button('Gün başını iptal et')).toBeDisabled();
  await screen.findAllByText('05 Ocak 2026 23:00');
});

test('a day that another till has started cannot be started again, nor yesterday be reopened', async () => {
  await showScreen({ isOpen: false, ended: 1 });
  await waitFor(() => expect(button(START)).toBeEnabled());
  await cloud.control('work-periods', { world, ended: 1 });
  // From here on the list on the screen is out of date, but the business date can still be read
  // and shows that the day is open.
  const failure = failListReads();
  await act(reloadWorkPeriods);
  await waitFor(() => expect(button(START)).toBeDisabled());
  // The periods shown may have changed since, so cancelling one of them is not offered either.
  expect(screen.queryByRole('button', { name: /iptal et/ })).toBeNull();

  failure.mockRestore();
  // Nothing here asks for another read, so the screen has to recover by itself; the longer timeout
  // leaves room for that.
  await waitFor(() => expect(button(END)).toBeEnabled(), { timeout: 10_000 });
});

test('a day whose end another till has cancelled cannot be started again', async () => {
  await showScreen({ isOpen: false, ended: 1 });
  const [day] = await periods();
  // Cancelling the end makes the day open again, while the screen's list still shows it as ended.
  await cyclesService.cancelCycle(WorkPeriodType.EndDay, day.id);
  failListReads();
  await act(reloadWorkPeriods);
  // Without this wait, the button could be disabled merely because a read is still running.
  await settles();
  expect(button(START)).toBeDisabled();
});

test('a day can be started after a cancelled one that the cloud still names', async () => {
  await showScreen();
  const [day] = await periods();
  const get = httpService.get;
  // Keeps answering with the period as it was before its cancellation, while the list already
  // shows it as cancelled. The day must be startable all the same.
  jest
    .spyOn(httpService, 'get')
    .mockImplementation(async (url, options) =>
      url.endsWith('/current-date') ? answer(day) : get(url, options),
    );
  await cyclesService.cancelCycle(WorkPeriodType.StartDay, day.id);
  await act(reloadWorkPeriods);
  await waitFor(() => expect(button(START)).toBeEnabled());
});

test('the day buttons stay usable while the day is read again after a closed dialog', async () => {
  await showScreen();
  await openDialog(END);
  // Both reads are slowed down, so the checks below run while the day is being read again.
  for (const on of [LIST, `${LIST}/current-date`]) await cloud.control('fault', { on, delay: 500 });
  fireEvent.press(button('Kapat'));
  await waitFor(() => expect(queryClient.isFetching()).toBeGreaterThan(0));
  // Unlike after a change made on another terminal, a reload after closing the dialog does not
  // block the button.
  expect(button(END)).toBeEnabled();
  expect(button(START)).toBeDisabled();
});

test('on page 2 the open day still counts and no old period can be cancelled', async () => {
  // 14 ended periods and the open one make 15 rows. Page 2 holds rows 11 to 15, and the open
  // period is not among them.
  await showScreen({ ended: 14 });
  await press('Sayfa 2');
  await waitFor(() => expect(screen.getAllByText('Gün Başı Tarihi').length).toBe(5));
  expect(screen.getByText('11 - 15 / 15 kayıt')).toBeVisible();
  expect(button(START)).toBeDisabled();
  expect(button(END)).toBeEnabled();
  // The period that may be cancelled is the latest of all, not the latest on the page being shown.
  expect(screen.queryByRole('button', { name: /iptal et/ })).toBeNull();
});

test('a list that cannot be read is not shown as empty, nor an open day as startable', async () => {
  // Set before the screen is rendered, so even the first read fails and there are no earlier rows
  // to fall back on.
  const failure = failListReads();
  await showScreen();
  expect(screen.getByText('Ulaşılamıyor')).toBeVisible();
  expect(button(START)).toBeDisabled();

  failure.mockRestore();
  // The retry button belongs to the error display, so pressing it also proves that the error
  // offers a way out.
  await press('Tekrar Dene');
  await waitFor(() => expect(button(END)).toBeEnabled());

  // Rows that were read stay, whatever happens to a later read.
  failListReads();
  // This failure comes after a successful read, so the rows and the enabled button stay and no
  // error takes their place.
  await act(reloadWorkPeriods);
  await waitFor(() => expect(button(END)).toBeEnabled());
  expect(screen.queryByText('Ulaşılamıyor')).toBeNull();
});
