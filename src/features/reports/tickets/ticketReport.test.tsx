/*
 * Runs the tablet's ticket report and the recall against replaced HTTP calls and navigation, while
 * the report store and the query client are the real ones. `serve` picks the replies, `open`
 * renders the page and waits for it, and `beforeEach` resets what the tests share. Most of the
 * checks look at the visible cards, the alerts, the requests sent and the navigation.
 */
import { answer, noAnswer, refusal } from '@dev/testing/answers';
import { hearAlerts } from '@dev/testing/hearAlerts';
import { makeLine } from '@dev/testing/tickets';
import { QueryClientProvider } from '@tanstack/react-query';
import { act, fireEvent, render, screen, waitFor } from '@testing-library/react-native';
import { httpService } from '@/core/http/httpService';
import { queryClient } from '@/core/query/queryClient';
import { type Branch, useBTMStore } from '@/core/session/btmStore';
import { allFlags, type RoleFlags } from '@/core/session/rights/permissions';
import { useRoleStore } from '@/core/session/rights/roleStore';
import type { ReportTicket } from '@/data/reports/reportRecords';
import { ReportPeriod } from '@/data/reports/reportTypes';
import type { Ticket } from '@/data/tickets/ticketTypes';
import { kitchenStateOf, setKitchenState } from '@/data/tickets/writes/storedLines';
import { useReportStore } from '../store/reportStore';
import { recallTicket } from './recallTicket';
import { TicketDetailReportPageInner } from './TicketDetailReportPage';

/**
 * Jest moves `jest.mock` above the imports and lets its factory refer to outer variables whose
 * names begin with `mock`. The object is read when the hook is called, by which time it exists.
 */
const mockNavigation = { navigate: jest.fn() };
jest.mock('@react-navigation/native', () => ({ useNavigation: () => mockNavigation }));

const get = jest.spyOn(httpService, 'get');
const patch = jest.spyOn(httpService, 'patch');
const NOT_RECALLED = 'Adisyon geri çağırılamadı. Lütfen tekrar deneyin.';
/**
 * One type is a name instead of a number, to show that a recall hands the sale screen 3 for it.
 */
const DEPARTMENTS = [
  { id: 'salon', name: 'Salon', type: 1 },
  { id: 'paket', name: 'Paket', type: 2 },
  { id: 'gelal', name: 'Gel-Al', type: 'Takeaway' },
];

const LINE = makeLine({ id: 'a', isSendDb: true });

/**
 * Paid unless `details` says otherwise, so a plain ticket can be recalled. The cast lets the
 * remaining fields stay undefined.
 */
const ticket = (number: number, details?: Partial<ReportTicket>) =>
  ({ id: `t${number}`, number, status: 'Ödenmiş', totalAmount: 10, ...details }) as ReportTicket;
const tickets = (count: number) => Array.from({ length: count }, (_, at) => ticket(at + 101));

/**
 * Rerendering with another period makes the page ask for a new list without being mounted again.
 */
const page = (Period: ReportPeriod = ReportPeriod.Today) => (
  <QueryClientProvider client={queryClient}>
    <TicketDetailReportPageInner
      filter={{ Period, FirstDate: null, LastDate: null }}
      isInitialized
      isTablet
    />
  </QueryClientProvider>
);
const cards = () => screen.queryAllByTestId('report-ticket');
/**
 * A text can occur more than once on the page, so the first match is pressed.
 */
const press = (text: string) => fireEvent.press(screen.getAllByText(text)[0]!);
const search = (text: string) => fireEvent.changeText(screen.getByPlaceholderText(/^Adisyon No/), text);
const state = () => useReportStore.getState().rptTicketDetail;

/**
 * Tells requests apart by address: the departments, the report list with its `Period=`, and
 * otherwise the single ticket that a recall loads.
 */
function serve(listed: ReportTicket[], departments = DEPARTMENTS) {
  get.mockImplementation(async (url) => {
    if (url.endsWith('/departments')) return answer(departments);
    return answer(url.includes('Period=') ? { tickets: listed } : { id: 't1', products: [LINE] });
  });
}

async function open(listed: ReportTicket[], departments = DEPARTMENTS) {
  serve(listed, departments);
  render(page());
  await screen.findByText('Toplam Adisyon');
}

beforeEach(() => {
  // Forgets the recorded calls but keeps the implementations, so `patch` gets its successful
  // answer back below.
  jest.clearAllMocks();
  useReportStore.getState().rptResetAllReportState();
  queryClient.clear();
  patch.mockResolvedValue(answer());
  // Tickets of branch "a" belong to this till. Tests that need other rights replace the role after
  // this.
  useBTMStore.setState({ selectedBranch: { id: 'a' } as Branch });
  useRoleStore.setState({ roleUserRole: { ...allFlags(false), returnTicket: true } });
});
afterAll(() => queryClient.clear());

// 41 tickets of 10 lira sum to 410 and fill pages of 20, 20 and 1. The store still holds page 3
// when the 20 tickets of the other period arrive, so `toPage` has to lower it to 1, and the
// pagination bar goes.
test('pages by twenty, sums all pages, and shows the last page of a list that got shorter', async () => {
  await open(tickets(41));
  expect(cards()).toHaveLength(20);
  expect(screen.getByText('₺410,00')).toBeTruthy();
  fireEvent.press(screen.getByLabelText('Son sayfa'));
  expect(cards()).toHaveLength(1);

  serve(tickets(20));
  screen.rerender(page(ReportPeriod.Yesterday));
  await waitFor(() => expect(cards()).toHaveLength(20));
  expect(screen.queryByLabelText('Son sayfa')).toBeNull();
});

test('a search keeps the selection, and a status filter clears both', async () => {
  await open([
    ticket(1, { tableName: 'İskele 4', totalAmount: 25 }),
    ticket(2, { status: 'Açık', ticketWaiter: 'Işıl' }),
    ticket(3, { status: 'Closed' }),
  ]);
  // Ticket 2 is open, so selecting it offers no recall.
  press('Işıl');
  expect(screen.queryByText('Adisyonu Geri Çağır')).toBeNull();
  // Finds "İskele 4" despite the outer spaces, the small letters and the dotted capital.
  search(' iskele ');
  expect(cards()).toHaveLength(1);
  // Once on the remaining card and once as the sum of the list. The selected ticket 2 is no longer
  // listed and has an amount of 10.
  expect(screen.getAllByText('₺25,00')).toHaveLength(2);
  expect(state().selectedTicket?.id).toBe('t2');

  // Leaves ticket 1, since the status "Closed" of ticket 3 is not the one this filter compares
  // with.
  press('Kapalı');
  expect(cards()).toHaveLength(1);
  expect(state()).toMatchObject({ searchTerm: '', selectedTicket: null });
  press('İptal');
  expect(screen.getByText('Arama veya filtreleme sonucunda adisyon bulunamadı.')).toBeTruthy();
});

describe('recall', () => {
  async function recall(details?: Partial<ReportTicket>, departments = DEPARTMENTS) {
    await open([ticket(1, details)], departments);
    fireEvent.press(cards()[0]!);
    const button = screen.getByText('Adisyonu Geri Çağır');
    // Both presses come before the first recall has ended, so the second must be ignored.
    await act(async () => {
      fireEvent.press(button);
      fireEvent.press(button);
    });
    await screen.findByText('Toplam Adisyon');
  }

  // The name wins over the type: "Gel-Al" is found although "Paket" has the type 2. A renamed
  // department is found by its type, and without a department the first one is taken.
  test.each([
    [{ name: 'Gel-Al', type: 2 }, 'gelal', 3],
    [{ name: 'Eski Paket', type: 2 }, 'paket', 2],
    [undefined, 'salon', 1],
  ] as const)('reopens a ticket of %j once, in department %s', async (department, id, type) => {
    hearAlerts();
    await recall({ department, branchId: 'a' });
    expect(patch.mock.calls.map(([url]) => url)).toEqual([expect.stringContaining('tickets/t1/get-back')]);
    expect(mockNavigation.navigate.mock.calls).toMatchObject([
      ['SaleScreen', { ticketId: 't1', ticket: { id: 't1' }, department: { id, type } }],
    ]);
  });

  test.each([
    ['Ödenmiş', true, undefined],
    ['İptal', false, undefined],
    ['İptal', true, 'due'],
  ])('of a ticket with status %s, cooked again: %s', async (status, isYes, expected) => {
    setKitchenState('t1', [LINE]);
    // The second row confirms the recall but declines the kitchen question, which is recognised by
    // its wording. A paid ticket gets no such question.
    hearAlerts(async (text) => isYes || !text.includes('hazırlansın'));
    await recall({ status });
    expect(kitchenStateOf({ id: 't1' } as Ticket, LINE)).toBe(expected);
  });

  test('of a ticket that is not opened once the till has been locked during the question', async () => {
    serve([]);
    setKitchenState('t1', [LINE]);
    const isShown = jest.fn(() => true);
    // `mockReturnValue` returns the mock itself, so both questions are answered with yes. The
    // kitchen question also turns `isShown` to false, which leaves the last check before
    // `openSale` to stop the recall.
    hearAlerts(async (text) => Boolean(isShown.mockReturnValue(!text.includes('hazırlansın'))));
    const openSale = jest.fn();
    await recallTicket(ticket(1, { status: 'İptal' }), { isShown, openSale });
    expect(patch).toHaveBeenCalled();
    expect(openSale).not.toHaveBeenCalled();
  });

  // The last column counts the confirmations: a missing right or a foreign branch ends the recall
  // before the question. An administrator needs no `returnTicket`.
  test.each<[string, Partial<RoleFlags>, string, string[], number]>([
    ['without the right', { returnTicket: false }, 'a', ['Bu işlem için yetkiniz bulunmamaktadır.'], 0],
    ["for another branch's ticket", { isAdmin: true }, 'b', [NOT_RECALLED], 0],
    ['when declined', { isAdmin: true }, 'a', [], 1],
  ])('sends nothing %s', async (_, rights, branchId, expected, questions) => {
    const confirm = jest.fn(async () => false);
    const messages = hearAlerts(confirm);
    useRoleStore.setState({ roleUserRole: { ...allFlags(false), ticketReport: true, ...rights } });
    await recall({ branchId });
    // Compared as sets, so a message heard twice because of the double press makes no difference.
    expect(new Set(messages)).toEqual(new Set(expected));
    expect(confirm).toHaveBeenCalledTimes(questions);
    expect(patch).not.toHaveBeenCalled();
  });

  // One read is the opening of the page. A clear refusal adds none, while a success or an unknown
  // outcome may have changed the ticket and loads the list again. In the last row the ticket is
  // reopened, but there is no department to open it in.
  test.each([
    ['is refused', refusal(), NOT_RECALLED, 1],
    ['gets no response', noAnswer, NOT_RECALLED, 2],
    ['finds no department', answer(), 'Departman bilgisi alınamadı. Lütfen tekrar deneyin.', 2],
  ])('stays when it %s, and reads a list that may have changed again', async (_, result, message, reads) => {
    const messages = hearAlerts();
    patch.mockResolvedValue(result);
    await recall({}, []);
    expect(messages).toEqual([message]);
    expect(mockNavigation.navigate).not.toHaveBeenCalled();
    expect(get.mock.calls.filter(([url]) => url.includes('Period='))).toHaveLength(reads);
  });

  test('does not open the sale screen once the report has been left', async () => {
    let respond = () => {};
    hearAlerts();
    // The request stays unanswered until `respond` is called, which leaves time to unmount the
    // page in between.
    patch.mockReturnValue(new Promise((resolve) => (respond = () => resolve(answer()))));
    await recall();
    screen.unmount();
    await act(async () => respond());
    // The ticket and the departments are still fetched, but no mounted page is left to reload the
    // list.
    expect(get.mock.lastCall?.[0]).not.toContain('Period=');
    expect(mockNavigation.navigate).not.toHaveBeenCalled();
  });
});
