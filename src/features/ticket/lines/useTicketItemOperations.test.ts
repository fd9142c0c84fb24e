/*
 * Runs the line actions of the ticket screen against the real ticket store, with only HTTP, alerts
 * and the screen's callbacks replaced. A test sets `answers`, puts a ticket in the store with
 * `open`, runs an action inside `act` and then checks the requests, the alerts and the edited
 * ticket. Many tests let the server's copy differ from the shown one, to prove that another till's
 * work is not overwritten and that a lost response is judged by what the server holds afterwards.
 */
import { answer, noAnswer, refusal } from '@dev/testing/answers';
import { hearAlerts } from '@dev/testing/hearAlerts';
import { makeLine, makeTicket } from '@dev/testing/tickets';
import { act, renderHook } from '@testing-library/react-native';
import { httpService } from '@/core/http/httpService';
import type { HttpResult } from '@/core/http/httpTypes';
import { queryClient } from '@/core/query/queryClient';
import { isReceiptDue } from '@/data/payments/ownPayments';
import { recomputeTicket } from '@/data/tickets/ticketTotals';
import type { Ticket, TicketItem } from '@/data/tickets/ticketTypes';
import { fetchTicket } from '@/data/tickets/writes/fetchTicket';
import { setKitchenState } from '@/data/tickets/writes/storedLines';
import { useUnconfirmedWritesStore } from '@/data/tickets/writes/unconfirmedWritesStore';
import { withTicketLock } from '../saleVisit';
import { takeNewLines } from '../sending/newLines';
import { reloadTicket } from '../sending/reloadTicket';
import { storeTicket } from '../sending/storeTicket';
import { useTicketProductSelectionStore } from '../ticketProductSelectionStore';
import type { LineActionOptions } from './lineAction';
import { useTicketItemOperations } from './useTicketItemOperations';

const till = useTicketProductSelectionStore.getState;
const edited = () => till().tktCurrentTicket as Ticket;

/** Responses by path fragment. Other reads return the edited ticket and other writes succeed. */
let answers: Record<string, HttpResult<never>> = {};
/**
 * The tests tell writes from reads by the body: `get` and `delete` are recorded without one. An
 * empty list after filtering by `body` therefore means that no post or patch with a body went out.
 */
let requests: { path: string; body?: Record<string, unknown> }[] = [];
const requestTo = (part: string) => requests.find(({ path }) => path.includes(part))?.body;

const isConfirmed = jest.fn(async (_message: string) => true);
const alerts = hearAlerts(isConfirmed);
const dialogs = jest.fn();
const onNavigate = jest.fn();
const canSplitItems = jest.fn(() => true);
const closePaidTicket = jest.fn(async () => undefined);

beforeAll(() => {
  const reply = async (url: string, body?: unknown) => {
    const path = url.split('/v1/')[1]!;
    // The request is recorded before `answers` is searched. `Object.entries` runs the getters in
    // `answers` on each request, so a getter that asks `requestTo` already sees the write that is
    // being answered. The first fragment found in the path wins.
    requests.push({ path, body: body as Record<string, unknown> });
    const [, result] = Object.entries(answers).find(([part]) => path.includes(part)) ?? [];
    return result ?? answer(path.includes('include') ? edited() : null);
  };
  jest.spyOn(httpService, 'post').mockImplementation(reply);
  jest.spyOn(httpService, 'patch').mockImplementation(reply);
  jest.spyOn(httpService, 'get').mockImplementation((url) => reply(url));
  jest.spyOn(httpService, 'delete').mockImplementation((url) => reply(url));
});
beforeEach(() => {
  useUnconfirmedWritesStore.setState({ writes: [], storedLines: [], splits: [], ownPayments: [] });
  answers = {};
  requests = [];
  // `alerts` is the array that `hearAlerts` fills, so it is emptied in place and not replaced.
  // `clearAllMocks` forgets the calls but keeps the implementations, which is why the HTTP spies
  // need to be set up only once.
  alerts.length = 0;
  queryClient.clear();
  jest.clearAllMocks();
});

const line = (fields: Partial<TicketItem> = {}) =>
  makeLine({ id: 'a', mainPrice: 50, isSendDb: true, ...fields });
const unsent = (fields: Partial<TicketItem> = {}) =>
  line({ id: undefined, transactionId: 'temp-1', isSendDb: false, ...fields });

/** Opens a ticket with these lines, the first `count` of them selected. */
function open(products: TicketItem[], count = 1, ticket: Partial<Ticket> = {}) {
  till().tktSetCurrentTicket(recomputeTicket(makeTicket({ id: 't1', products, ...ticket })));
  till().tktSetSelectedTicketItems(products.slice(0, count));
  // The hook reads the store like a screen does, but `open` returns the actions of the first
  // render. A test that calls two actions in a row therefore also checks that the handlers look up
  // the current ticket and selection themselves.
  const useActions = () => {
    const ticket = useTicketProductSelectionStore((state) => state.tktCurrentTicket) as Ticket;
    const selectedTicketItems = useTicketProductSelectionStore((state) => state.tktSelectedTicketItems);
    return useTicketItemOperations({
      ticket,
      selectedTicketItems,
      selectedDepartment: { id: 'hall', name: 'Salon', type: 1 },
      // As with a React state setter, the value can be an updater. It is given the ticket that is
      // in the store at that moment, so changes made during a request are not lost.
      setTicket: (next) => till().tktSetCurrentTicket(typeof next === 'function' ? next(edited()) : next),
      setSelectedTicketItems: (next) =>
        till().tktSetSelectedTicketItems(
          typeof next === 'function' ? next(till().tktSelectedTicketItems) : next,
        ),
      setShowGiftModal: dialogs,
      setShowWasteModal: dialogs,
      setShowProductActions: dialogs,
      canSplitItems,
      onNavigate,
      closePaidTicket,
    } as Partial<LineActionOptions> as LineActionOptions);
  };
  return renderHook(useActions).result.current;
}

test('a part of a line is wasted: the cloud splits it off, the rest stays', async () => {
  answers['by-quantity'] = answer({ id: 'b' });
  const actions = open([line({ quantity: 5, stateQuantity: 2, transactionId: 'temp-1' })]);
  await act(() => actions.handleWasteItem());
  expect(requestTo('by-quantity?state=Wasted')).toMatchObject({
    productId: 'a',
    quantity: 2,
    state: 'Wasted',
  });
  // Two of five units are wasted, which leaves 3 × 50 = 150 to pay. The wasted units become a line
  // of their own under the id from the response, with nothing remaining on it.
  expect(edited().products).toMatchObject([
    { id: 'a', quantity: 3, remainingQuantity: 3, totalAmount: 150 },
    { id: 'b', quantity: 2, remainingQuantity: 0, isWasted: true, isSendDb: true },
  ]);
  expect(edited().remainingAmount).toBe(150);
  expect(alerts).toEqual(['Kısmi zayi işlemi başarılı.']);
});

test.each(['id', 'productId'])(
  'a gifted part of an unprinted line, named by its %s, still prints',
  async (name) => {
    answers['by-quantity'] = answer({ [name]: 'b' });
    const unprinted = line({ quantity: 3, stateQuantity: 1 });
    setKitchenState('t1', [unprinted], 'due');
    const actions = open([unprinted]);
    await act(() => actions.handleGiftItem());
    // The server now holds 2 of the 3 units and the gifted one as line `b`. Reloading puts this
    // copy in place of the edited ticket, so the test fails if the pending print is remembered
    // only for line `a` or only on the shown lines.
    answers.include = onServer(2, {}, line({ id: 'b', state: 'Gifted' }));
    await act(reloadTicket);
    const due = await act(async () => takeNewLines(edited()));
    expect(due?.products).toMatchObject([
      { id: 'a', isNew: true },
      { id: 'b', isNew: true },
    ]);
  },
);

type Actions = ReturnType<typeof useTicketItemOperations>;
/**
 * Builds the server's copy of the ticket, with line `a` in the given quantity followed by other
 * lines. `ticket` is spread last, so a test can set payments, a lock or anything else on it.
 */
const onServer = (quantity: number, ticket: object = {}, ...others: TicketItem[]) =>
  answer({ id: 't1', products: [line({ quantity }), ...others], ...ticket });

test.each<[string, (actions: Actions) => unknown, Partial<TicketItem>]>([
  ['gifted', (actions) => actions.handleGiftItem(), {}],
  ['gifted in part', (actions) => actions.handleGiftItem(), { stateQuantity: 1 }],
  ['returned', (actions) => actions.handleVoidItem(), {}],
  ['wasted in part', (actions) => actions.handleWasteItem(), { stateQuantity: 2 }],
  ['cancelled', (actions) => actions.handleCancelItem(), {}],
  ['no longer gifted', (actions) => actions.handleGiftItem(), { isGifted: true }],
  ['split', (actions) => actions.handleSplitItem(), {}],
  ['given another price', (actions) => actions.handleSaveChangedPrice(60), {}],
  ['given another quantity', (actions) => actions.handleSaveChangedQuantity(4), {}],
  ['given an extra', (actions) => actions.handleExtraFeatureSave('Bol köpük', 5), {}],
])('a line that another till has changed is not %s, but shown as it is', async (_, change, fields) => {
  // The row that undoes a gift starts from a gifted line, so the server's copy has to be gifted
  // too. Otherwise the state would differ as well, and the test would not show that the quantity,
  // 3 here and 2 there, is enough to stop the change.
  const { isGifted = false } = fields;
  answers.include = answer({
    id: 't1',
    products: [line({ quantity: 2, state: isGifted ? 'Gifted' : 'None' })],
  });
  const actions = open([line({ quantity: 3, ...fields })]);
  await act(async () => change(actions));
  expect(requests.filter(({ body }) => body)).toEqual([]);
  expect(edited().products).toMatchObject([{ quantity: 2, isGifted }]);
  expect(alerts[0]).toBe('Adisyon başka bir cihazda değişmiş. Lütfen kontrol edip tekrar deneyin.');
  // The warning alone is not enough: a success text after it would tell the user that a change was
  // made which was never sent.
  expect(alerts.join()).not.toMatch(/başarılı|güncellendi|eklendi/);
});

test('after a slow read the ticket is read again before a line changes', async () => {
  let time = 1_800_000_000_000;
  const clock = jest.spyOn(Date, 'now').mockImplementation(() => time);
  answers = {
    // The first read takes 4 seconds on the mocked clock and still shows 3 units, while later
    // reads show 2. An action that relied on the slow first copy would find no difference and send
    // the new price.
    get include() {
      const reads = requests.filter(({ path }) => path.includes('include')).length;
      if (reads === 1) time += 4000;
      return onServer(reads > 1 ? 2 : 3);
    },
  };
  const actions = open([line({ quantity: 3 })]);
  await act(() => actions.handleSaveChangedPrice(60));
  clock.mockRestore();
  expect(requests.filter(({ body }) => body)).toEqual([]);
  expect(alerts).toEqual([expect.stringMatching(/değişmiş/)]);
});

test('a line is not gifted if another till has left less to pay than it is worth', async () => {
  const payments = [{ id: 'p', amount: 30 }];
  const other = line({ id: 'b', isReturned: true });
  // Another till has returned line `b`, so of the remaining 50 for line `a` and the 30 paid, 20
  // are left to pay. Line `a` itself is unchanged, but gifting its 50 would bring the bill below
  // what has been paid.
  answers.include = onServer(1, { payments, remainingAmount: 20 }, other);
  const actions = open([line(), line({ id: 'b' })], 1, { payments });
  await act(() => actions.handleGiftItem());
  expect(requests.filter(({ body }) => body)).toEqual([]);
  expect(alerts).toEqual([expect.stringMatching(/değişmiş/)]);
});

test.each([
  ['paid', onServer(3, { isPaid: true, payments: [{ id: 'p', amount: 150 }] }), /ödenmiş/],
  ['partly paid', onServer(3, { payments: [{ id: 'p', amount: 50 }] }), /değişmiş/],
  ['merged', answer({ id: 't1', products: [] }), /birleştirilmiş/],
  ['cancelled', onServer(3), /iptal edilmiş/],
  ['locked', onServer(3, { isLocked: true, lockedBy: 'Derya' }), /kilitli/],
])('no line changes on a ticket that another till has %s', async (change, copy, warning) => {
  answers.include = copy;
  // A merged and a cancelled ticket are both missing from the list of open tickets. In these rows
  // they differ by their lines: the merged copy has none left, while the cancelled one still has
  // its 3 units.
  answers['get-all-open'] = answer(['merged', 'cancelled'].includes(change) ? [] : [{ id: 't1' }]);
  const actions = open([line({ quantity: 3 })], 1, { isListed: true });
  await act(() => actions.handleSaveChangedPrice(60));
  expect(requests.filter(({ body }) => body)).toEqual([]);
  expect(alerts).toEqual([expect.stringMatching(warning)]);
  // That till has printed the receipt.
  expect(closePaidTicket).not.toHaveBeenCalled();
});

const GIFT = line({ id: 'b', state: 'Gifted' });
const RETURN = line({ id: 'b', state: 'Returned' });
// Only the last row may report success: line `a` falls from 2 to 1 and a gifted line appears that
// was not there before. In the others one sign is missing: no gifted line, one that existed
// earlier, `a` still at 2, or a returned line instead. A refusal counts as a failure even if the
// copy looks right.
test.each<[string, HttpResult<never>, HttpResult<never>, string, TicketItem[]?]>([
  ['is refused while another till gifts one', refusal(), onServer(1, {}, GIFT), 'başarısız'],
  ['gets no response while another till splits one off', noAnswer, onServer(1), 'başarısız'],
  ['gets no response after an earlier gift', noAnswer, onServer(1, {}, GIFT), 'başarısız', [GIFT]],
  ['gets no response while another till adds a gift', noAnswer, onServer(2, {}, GIFT), 'başarısız'],
  ['gets no response while another till returns one', noAnswer, onServer(1, {}, RETURN), 'başarısız'],
  ['gets no response, but is carried out', noAnswer, onServer(1, {}, GIFT), 'başarılı'],
])('a gift of one of two that %s', async (_, result, after, outcome, others = []) => {
  answers = {
    'by-quantity': result,
    // Until the gift is sent, the read returns the ticket as it is shown, so the check before the
    // change passes. Afterwards it returns the state by which the lost response is judged.
    get include() {
      return requestTo('by-quantity') ? after : onServer(2, {}, ...others);
    },
  };
  const actions = open([line({ quantity: 2, stateQuantity: 1 }), ...others]);
  await act(() => actions.handleGiftItem());
  expect(alerts).toEqual([`Kısmi ikram işlemi ${outcome}.`]);
});

test('a gift that gets no response while another till merges the ticket is not reported as done', async () => {
  answers = {
    'gift-products': noAnswer,
    get include() {
      // After the merge the ticket has no lines, so line `a` is simply gone. A missing line must
      // not be taken as proof that the gift was carried out.
      return requestTo('gift-products') ? answer({ id: 't1', products: [] }) : onServer(1);
    },
  };
  const actions = open([line()]);
  await act(() => actions.handleGiftItem());
  expect(alerts).toEqual(['İkram işlemi başarısız.']);
});

test('a gift on another till is not taken for the one that the guest gets here', async () => {
  // This copy looks just like the result of the gift that is about to be made: 1 unit left and a
  // gifted line. But it is read before anything was sent, so it is another till's gift, and the
  // guest here would go without.
  answers.include = onServer(1, {}, GIFT);
  const actions = open([line({ quantity: 2, stateQuantity: 1 })]);
  await act(() => actions.handleGiftItem());
  expect(alerts).toEqual([expect.stringMatching(/değişmiş/)]);
});

test('a part that was returned without a response is announced with the next slip', async () => {
  answers = {
    'by-quantity': noAnswer,
    get include() {
      // No response names the new line, so it has to be found in the copy that is read afterwards:
      // 3 units have become 2, plus the returned line `b`.
      return requestTo('by-quantity') ? onServer(2, {}, line({ id: 'b', state: 'Returned' })) : onServer(3);
    },
  };
  const actions = open([line({ quantity: 3, stateQuantity: 1 })]);
  await act(() => actions.handleVoidItem());
  expect(edited().products).toMatchObject([{}, { isReturned: true, isStateStatus: false }]);
});

test('an extra whose response was lost is not charged a second time', async () => {
  // At first the read after the write gets no answer either, so nobody can tell whether the extra
  // was added and the action reports a failure. Before the second attempt the server starts to
  // show the extra.
  let afterwards = noAnswer;
  answers = {
    'add-property': noAnswer,
    get include() {
      return requestTo('add-property') ? afterwards : onServer(1);
    },
  };
  const actions = open([line()]);
  const add = () => act(() => actions.handleExtraFeatureSave('Bol köpük', 5));
  await add();
  const properties = [{ propertyName: 'Bol köpük', price: 5 }];
  afterwards = answer({ id: 't1', products: [line({ properties })] });
  act(() => till().tktSetSelectedTicketItems([line()]));
  await add();
  // The second attempt finds the extra on the line and reports success without sending it again. A
  // second request would charge the guest another 5.
  expect(requests.filter(({ body }) => body)).toHaveLength(1);
  expect(alerts).toEqual(['Ekstra özellik eklenemedi.', 'Ekstra özellik eklendi.']);
});

const PAID = [{ id: 'p', amount: 50 }];
// The line costs 2 × 50 = 100, of which 50 are paid. Either change brings it down to exactly that:
// 2 × 25 for the price and 1 × 50 for the quantity.
test.each<[string, (actions: ReturnType<typeof open>) => Promise<void>]>([
  ['price', (actions) => actions.handleSaveChangedPrice(25)],
  ['quantity', (actions) => actions.handleSaveChangedQuantity(1)],
])('a lower %s that leaves exactly what has been paid closes the ticket', async (_, lower) => {
  answers = {
    get include() {
      return onServer(requestTo('change-quantities') ? 1 : 2, {
        payments: PAID,
        isPaid: Boolean(requestTo('change-')),
      });
    },
  };
  const actions = open([line({ quantity: 2 })], 1, { payments: PAID });
  await act(() => lower(actions));
  expect(closePaidTicket.mock.calls).toEqual([[expect.objectContaining({ id: 't1', isPaid: true })]]);
});

// Splitting one unit off 2 × 50 leaves a bill of 50. In the first row 50 are already paid, so the
// split itself settles the bill and this till owes the receipt. In the second only 20 are paid,
// and another till's payment of 30 settles it, so the receipt belongs there.
test.each([
  ['the till that splits off what is unpaid', 50, [], true],
  ['another till that takes the rest meanwhile', 20, [{ id: 'p2', amount: 30 }], false],
])('%s prints the receipt', async (_, amount, later, isOwn) => {
  const payments = [{ id: 'p', amount }];
  answers = {
    get include() {
      return requestTo('change-quantities')
        ? onServer(1, { payments: [...payments, ...later], isPaid: true })
        : onServer(2, { payments });
    },
  };
  const actions = open([line({ quantity: 2, stateQuantity: 1 })], 1, { payments });
  await act(() => actions.handleSplitItem());
  const { ticket } = await fetchTicket('t1');
  expect([ticket?.isPaid, ticket && isReceiptDue(ticket)]).toEqual([true, isOwn]);
});

// Both changes would bring the bill below the 50 that are paid: 3 × 16 = 48 and 0.5 × 50 = 25.
// They are refused from the shown ticket alone, before even a read is sent.
test.each<[string, (actions: Actions) => Promise<void>]>([
  ['price', (actions) => actions.handleSaveChangedPrice(16)],
  ['quantity', (actions) => actions.handleSaveChangedQuantity(0.5)],
])('no %s makes a bill cheaper than what has been paid', async (_, lower) => {
  const actions = open([line({ quantity: 3 })], 1, { payments: PAID });
  await act(() => lower(actions));
  expect([requests, alerts]).toEqual([[], [expect.stringContaining('Önce ödemesini iptal edin.')]]);
});

test('a lower price on a bill that has been paid prints no second receipt', async () => {
  const actions = open([line({ quantity: 2 })], 1, { payments: PAID, isPaid: true });
  // The bill falls to 2 × 25 = 50, which matches the payment exactly. It was marked as paid before
  // the change, though, so the change is sent without closing the ticket again.
  await act(() => actions.handleSaveChangedPrice(25));
  expect(requestTo('change-price')).toBeDefined();
  expect(closePaidTicket).not.toHaveBeenCalled();
});

test('a till that has lowered a price prints no receipt if another one settles the bill later', async () => {
  let isPaid = false;
  answers = {
    get include() {
      return onServer(2, { payments: PAID, isPaid });
    },
  };
  const actions = open([line({ quantity: 2 })], 1, { payments: PAID });
  // At 2 × 40 = 80 with 50 paid, 30 are still open, so this till's change does not settle the
  // bill. When the ticket turns up as paid later, no receipt may be due here.
  await act(() => actions.handleSaveChangedPrice(40));
  isPaid = true;
  const { ticket } = await fetchTicket('t1');
  expect(ticket && isReceiptDue(ticket)).toBe(false);
});

test.each<[string, (actions: Actions) => Promise<void>, Partial<TicketItem>, number]>([
  ['costs less', (actions) => actions.handleSaveChangedPrice(45), {}, 2],
  ['is gifted in part', (actions) => actions.handleGiftItem(), { stateQuantity: 1 }, 1],
])('units that are paid stay so when their line %s', async (_, change, fields, left) => {
  // One of the 3 units is paid and 2 remain. A new price leaves both remaining, while gifting one
  // unit takes it from the unpaid ones and leaves 1. The paid unit must not be counted as open
  // again.
  const products = [line({ quantity: 3, salesCount: 1, remainingQuantity: 2, ...fields })];
  const actions = open(products, 1, { payments: PAID });
  await act(() => change(actions));
  expect(edited().products[0]).toMatchObject({ salesCount: 1, remainingQuantity: left });
});

test.each<[string, Partial<TicketItem>, (actions: Actions) => Promise<void>, string]>([
  ['gifted after its return', { isReturned: true }, (a) => a.handleGiftItem(), 'İşlem görmüş'],
  ['wasted after its gift', { isGifted: true }, (a) => a.handleWasteItem(), 'İşlem görmüş'],
  ['split without units', { quantity: 0 }, (a) => a.handleSplitItem(), 'Bölünecek miktar geçersiz.'],
  ['split without the right', {}, (a) => a.handleSplitItem(), 'Böl işlemi yapılamaz.'],
])('a line is not %s', async (what, fields, change, warning) => {
  // The refusal is set for a single call, so the other tests still get the default, which allows a
  // split.
  if (what.endsWith('right')) canSplitItems.mockReturnValueOnce(false);
  const actions = open([line(fields)]);
  await act(() => change(actions));
  expect([requests, alerts]).toEqual([[], [expect.stringContaining(warning)]]);
});

test.each<[string, (actions: Actions) => Promise<void>]>([
  ['gifted', (actions) => actions.handleGiftItem()],
  ['wasted', (actions) => actions.handleWasteItem()],
  ['cancelled', (actions) => actions.handleCancelItem()],
  ['given another price', (actions) => actions.handleSaveChangedPrice(60)],
])('a line that is selected while another one is %s stays selected', async (_, change) => {
  const lines = [line(), line({ id: 'b' })];
  const actions = open(lines);
  await act(async () => {
    // The action is started but not awaited yet, so both lines are selected while it is still
    // running. When it finishes, it may only deselect line `a`, which it has changed, and has to
    // leave `b` alone.
    const changed = change(actions);
    till().tktSetSelectedTicketItems(lines);
    await changed;
  });
  expect(till().tktSelectedTicketItems.map(({ id }) => id)).toEqual(['b']);
});

test('a second press while the first one waits is refused', async () => {
  const actions = open([line({ quantity: 5, stateQuantity: 2 })]);
  await act(async () => {
    // The three calls start together. Only the first gets through, and cancelling is refused just
    // like a second return, because the actions on a ticket exclude one another whatever their
    // kind.
    await Promise.all([actions.handleVoidItem(), actions.handleVoidItem(), actions.handleCancelItem()]);
  });
  expect(requests.filter(({ path }) => path.includes('by-quantity'))).toHaveLength(1);
  expect(alerts.filter((text) => text.includes('sürüyor'))).toHaveLength(2);
});

test('a line cannot be changed while it is being sent', async () => {
  answers['add-product'] = answer(['n1']);
  const actions = open([unsent()]);
  await act(async () => {
    // Storing is started without waiting, so the lock is held while the next two actions are
    // tried. Cancelling now would find a line without an id, and an edit could be lost when the
    // stored line takes its place.
    const stored = withTicketLock(async () => void (await storeTicket(edited())));
    await actions.handleCancelItem();
    actions.handleEditProductSave({ quantity: 2, mainPrice: 60 });
    await stored;
  });
  expect(edited().products).toMatchObject([{ id: 'n1', price: 50, quantity: 1 }]);
  await act(() => actions.handleCancelItem());
  expect(requestTo('cancel-products')).toMatchObject({ ticketProductIds: ['n1'] });
});

test('if reasons exist, the reason dialog opens and the selection is kept', async () => {
  // One reason is enough for the dialog to open in place of the request. The dialog then applies
  // the state itself, so it needs the selection that is kept here.
  answers['Type=WastedReason'] = answer([{ id: 'r1', value: 'Döküldü' }]);
  const actions = open([line()]);
  await act(() => actions.handleWasteItem());
  expect(dialogs).toHaveBeenCalledWith(true);
  expect(till().tktSelectedTicketItems).toHaveLength(1);
});

test('cancelling resets states, drops unsent lines and cancels sent ones', async () => {
  const actions = open(
    [line({ isGifted: true, state: 'Gifted' }), unsent(), line({ id: 'b' }), line({ id: 'c' })],
    3,
  );
  await act(() => actions.handleCancelItem());
  expect(requestTo('products-state?state=0')).toMatchObject({
    ticketProductIds: ['a'],
    state: '0',
    status: false,
  });
  expect(requestTo('cancel-products')).toMatchObject({ ticketProductIds: ['b'] });
  expect(edited().products).toMatchObject([
    { id: 'a', isGifted: false },
    { id: 'b', isCanceled: true },
    { id: 'c' },
  ]);
  // Line `a` counts again after its reset and `c` was not selected, which makes 2 × 50 = 100. The
  // two equal alerts come from two steps, one for the dropped unsent line and one for the
  // cancelled line `b`.
  expect(edited().totalAmount).toBe(100);
  expect(alerts).toEqual(['Seçili ürünler iptal edildi.', 'Seçili ürünler iptal edildi.']);
});

test('undoing a return clears its reason and ignores lines split off the same line', async () => {
  // Both lines carry the same `transactionId`, as parts of one line do, and only the first is
  // selected. Matching by that value instead of the id would bring `b` back as well and make the
  // remaining amount 100 instead of 50.
  const returned = { transactionId: 'temp-1', isReturned: true, isVoided: true, state: 'Returned' } as const;
  const actions = open([
    line({ ...returned, voidReason: 'soğuk', reasonId: 'r1' }),
    line({ ...returned, id: 'b' }),
  ]);
  await act(() => actions.handleVoidItem());
  const products = [{ isReturned: false, isVoided: false }, { isReturned: true }];
  expect(edited()).toMatchObject({ remainingAmount: 50, products });
  expect(edited().products[0]).toMatchObject({ voidReason: undefined, reasonId: undefined });
});

describe('gifts', () => {
  test('a gift on an unsaved ticket keeps the tag discount', async () => {
    const tags = [{ ticketTagGroupType: 'Discount', note: '20' } as const];
    const actions = open([unsent(), unsent({ transactionId: 'temp-2', price: 100 })], 1, {
      id: undefined,
      tags,
    });
    await act(() => actions.handleGiftItem());
    // The gifted line of 50 drops out and leaves 100, which the tag lowers to 80. The ticket has
    // no id yet, so the gift is applied only on the device.
    expect(edited()).toMatchObject({ totalAmount: 100, remainingAmount: 80 });
    expect(requests.filter(({ body }) => body)).toEqual([]);
  });

  test.each([
    { rule: 'under its new id', reasons: [], gifted: ['n1'] },
    { rule: 'by the reason dialog, which is given the new id', reasons: [{ id: 'r1', value: 'Doğum günü' }] },
  ])('an unsent line of a saved ticket is stored first, then gifted $rule', async ({ reasons, gifted }) => {
    answers = { 'Type=GiftReason': answer(reasons), 'add-product': answer(['n1']) };
    const actions = open([unsent(), line({ id: 'b' })]);
    await act(() => actions.handleGiftItem());
    // In the row with reasons `gifted` is undefined, so this expects that no gift was sent. The
    // selection then has to hold `n1`, since the dialog could not gift a line that it knows only
    // without an id.
    expect(requestTo('gift-products')?.ticketProductIds).toEqual(gifted);
    expect(till().tktSelectedTicketItems.map(({ id }) => id)).toEqual(gifted ? [] : ['n1']);
    expect(edited().products[0]).toMatchObject({ id: 'n1', isSendDb: true });
  });

  const DISCOUNT = { id: 'd1', discountType: 'Amount', value: 100 } as const;

  test('a gift is shown with unchanged discounts when the reload fails', async () => {
    answers = {
      get include() {
        return requestTo('gift-products') ? refusal() : answer(edited() as never);
      },
    };
    const actions = open([line(), line({ id: 'b', price: 80 })], 1, { discounts: [DISCOUNT] });
    await act(() => actions.handleGiftItem());
    // The gift leaves 80, less than the fixed discount of 100, so the remaining amount stops at 0
    // instead of going to -20. The discount keeps its value, because the reload that could have
    // brought another one was refused.
    expect(edited()).toMatchObject({ totalAmount: 80, remainingAmount: 0, discounts: [DISCOUNT] });
    expect(edited().products).toMatchObject([{ isGifted: true }, {}]);
  });

  test('nothing is gifted when the unsent lines are refused', async () => {
    answers['add-product'] = refusal();
    const actions = open([unsent(), line({ id: 'b' })]);
    await act(() => actions.handleGiftItem());
    expect(alerts).toEqual(['Ürünler gönderilemedi.']);
    expect(requestTo('gift-products')).toBeUndefined();
    // The line stays selected, so the user can simply try again.
    expect(till().tktSelectedTicketItems).toHaveLength(1);
  });

  // Both rows end at the same amount. Either the other line of 80 is left, or 3 of 5 units at 40
  // are gifted and 2 × 40 = 80 remain, so that the gifted part alone must be taken off.
  test.each([
    ['other lines', [line(), line({ id: 'b', price: 80 })]],
    ['units that are not gifted', [line({ price: 40, quantity: 5, stateQuantity: 3 })]],
  ])('asks for confirmation when fixed discounts exceed the %s', async (_, lines) => {
    isConfirmed.mockResolvedValueOnce(false);
    const actions = open(lines, 1, { discounts: [DISCOUNT] });
    await act(() => actions.handleGiftItem());
    expect(isConfirmed.mock.calls[0]![0]).toContain('Aktif tutar: ₺80,00\nİndirim tutarı: ₺100,00');
    // The question comes before anything is stored or gifted, so declining it leaves no trace on
    // the server.
    expect(requests).toEqual([]);
  });

  test.each([
    { outcome: 'accepted', renewal: answer('d2'), text: 'İndirim orantılı olarak düzeltildi (80%)' },
    { outcome: 'refused', renewal: refusal(), text: 'İndirim backend senkronizasyonu başarısız' },
  ])('discounts are scaled down, then reloaded ($outcome)', async ({ renewal, text }) => {
    const products = [line({ state: 'Gifted' }), line({ id: 'b', price: 80 })];
    answers = {
      'discounts?': renewal,
      include: answer({ id: 't1', products, discounts: [{ ...DISCOUNT, id: 'd2', value: 80 }] }),
    };
    const actions = open([line({ isGifted: true }), line({ id: 'b', price: 80 })], 1, {
      discounts: [DISCOUNT],
    });
    await act(() => actions.updateDiscountAfterGift());
    expect(requestTo('discounts?')).toMatchObject({ value: 80 });
    expect(edited()).toMatchObject({ remainingAmount: 0, discounts: [{ id: 'd2', value: 80 }] });
    expect(alerts).toEqual([text]);
  });
});

test('splitting reduces the lines on the server and passes copies to the table list', async () => {
  const extra = { price: 5, quantity: 2 };
  const actions = open([line({ quantity: 5, stateQuantity: 2, properties: [extra] }), line({ id: 'b' })]);
  await act(() => actions.handleSplitItem());
  expect(requestTo('change-quantities')).toMatchObject({
    productQuantities: [{ ticketProductId: 'a', newQuantity: 3 }],
  });
  // Each unit costs 50 plus an extra of 2 × 5, so the copy of 2 units comes to 120. It keeps the
  // id of its source line, yet counts as unsent because it is meant for another ticket.
  const copy = {
    id: 'a',
    quantity: 2,
    remainingQuantity: 2,
    totalAmount: 120,
    isSendDb: false,
    state: 'None',
  };
  expect(onNavigate).toHaveBeenCalledWith(
    '/table-order',
    expect.objectContaining({
      originalTicketId: 't1',
      departmentId: 'hall',
      splitItems: [expect.objectContaining(copy)],
    }),
  );
});

test('a refused split leaves nothing to put back later', async () => {
  answers['change-quantities'] = refusal();
  const actions = open([line({ quantity: 2 })]);
  await act(() => actions.handleSplitItem());
  // The split is recorded while it is under way, and a refusal has to remove that record. If it
  // stayed, returning it later would add units that never left the line.
  expect([alerts, useUnconfirmedWritesStore.getState().splits]).toEqual([
    ['Ürün bölme işlemi başarısız oldu.'],
    [],
  ]);
});

test('an unprinted line still prints in full after a split whose response was lost', async () => {
  answers = {
    'change-quantities': noAnswer,
    get include() {
      // The split was carried out although its response was lost, so the server now holds 0 units
      // and the table list opens as usual. The kitchen has not been told about the line yet, so
      // the slip must still show the 2 units that were ordered.
      return answer({ id: 't1', products: [line({ quantity: requestTo('change-quantities') ? 0 : 2 })] });
    },
  };
  const unprinted = line({ quantity: 2, isNew: true });
  setKitchenState('t1', [unprinted], 'due');
  const actions = open([unprinted]);
  await act(() => actions.handleSplitItem());
  expect(onNavigate).toHaveBeenCalledTimes(1);
  const due = await act(async () => takeNewLines(edited()));
  expect(due?.products).toMatchObject([{ quantity: 2, isNew: true }]);
});

/**
 * The 5 are already part of the line's price. In the first row below, 2 units at 25 must therefore
 * cost 50, while adding the property again would make it 2 × 30 = 60.
 */
const INCLUDED = [{ price: 5, includeProductPrice: true }];

test.each<{
  rule: string;
  line?: Partial<TicketItem>;
  save: (actions: ReturnType<typeof useTicketItemOperations>) => Promise<void> | void;
  refused?: string;
  result: Partial<TicketItem>;
  sent?: string[];
  total: number;
}>([
  {
    rule: 'an included property is not counted twice',
    line: { properties: INCLUDED },
    save: (actions) => actions.handleSaveChangedPrice(25, 2),
    result: { price: 25, quantity: 2, totalAmount: 50 },
    sent: ['change-price', 'change-quantities'],
    total: 50,
  },
  {
    rule: 'a refused quantity leaves the old one at the new price',
    line: { quantity: 2 },
    // The price and the quantity are sent one after the other, price first. With only the quantity
    // refused, the new price stands and the total is 2 × 60 = 120.
    save: (actions) => actions.handleSaveChangedPrice(60, 3),
    refused: 'change-quantities',
    result: { price: 60, quantity: 2, totalAmount: 120 },
    total: 120,
  },
  {
    rule: 'a refused price changes nothing',
    // Once the price is refused, the quantity is not sent either, so the server and the shown line
    // both stay at 1 × 50.
    save: (actions) => actions.handleSaveChangedPrice(60, 3),
    refused: 'change-price',
    result: { price: 50, quantity: 1 },
    sent: ['change-price'],
    total: 50,
  },
  {
    rule: 'no quantity means one, paid units stay paid',
    line: { quantity: 7, salesCount: 1 },
    // A quantity of 0 is raised to 1. The one paid unit covers it, so 1 - 1 = 0 units remain to be
    // paid.
    save: (actions) => actions.handleSaveChangedQuantity(0),
    result: { quantity: 1, remainingQuantity: 0 },
    total: 50,
  },
  {
    rule: 'the quantity is capped',
    // Anything above 10000 is cut to that value, so the total is 10000 × 50 = 500000.
    save: (actions) => actions.handleSaveChangedQuantity(12000),
    result: { quantity: 10000 },
    total: 500000,
  },
  {
    rule: 'an extra property is paid for each unit',
    line: { quantity: 2 },
    // The extra is added to the price of each unit: 2 × (50 + 5) = 110.
    save: (actions) => actions.handleExtraFeatureSave('Bol köpük', 5),
    result: {
      totalAmount: 110,
      properties: [expect.objectContaining({ name: 'Bol köpük', isExtraProperty: true })],
    },
    sent: ['add-property'],
    total: 110,
  },
])('line dialogs: $rule', async ({ line: fields, save, refused, result, sent, total }) => {
  if (refused) answers[refused] = refusal();
  const actions = open([line(fields)]);
  await act(async () => save(actions));
  expect(edited().products[0]).toMatchObject(result);
  expect(edited().remainingAmount).toBe(total);
  // Only the last part of each path is compared, and the order counts. Rows without `sent` skip
  // this check.
  const changes = requests.filter(({ body }) => body).map(({ path }) => path.split('/').at(-1));
  if (sent) expect(changes).toEqual(sent);
  expect(alerts.some((text) => text.includes('güncellenemedi'))).toBe(Boolean(refused));
  // The selection is cleared even when the server has refused a part of the change.
  expect(till().tktSelectedTicketItems).toEqual([]);
});
