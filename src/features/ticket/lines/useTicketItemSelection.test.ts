/*
 * Drives the selection hook against the real selection store, with the HTTP patch and get calls
 * replaced by spies. `open` puts a ticket into the store, renders the hook and taps the first
 * lines; the tests then press the keys and look at the store. A line is held twice, in the ticket
 * and in the selection, so many checks cover both copies. `onServer` links `open` to the default
 * answer of get, which returns the ticket as it was opened.
 */
import { answer, noAnswer, refusal } from '@dev/testing/answers';
import { hearAlerts } from '@dev/testing/hearAlerts';
import { makeLine, makeTicket } from '@dev/testing/tickets';
import { act, renderHook } from '@testing-library/react-native';
import { httpService } from '@/core/http/httpService';
import type { HttpResult } from '@/core/http/httpTypes';
import { recomputeTicket } from '@/data/tickets/ticketTotals';
import type { Ticket, TicketItem } from '@/data/tickets/ticketTypes';
import { useUnconfirmedWritesStore } from '@/data/tickets/writes/unconfirmedWritesStore';
import { withTicketLock } from '../saleVisit';
import { useTicketProductSelectionStore } from '../ticketProductSelectionStore';
import { useTicketItemSelection } from './useTicketItemSelection';

const till = useTicketProductSelectionStore.getState;
/**
 * Reads the store anew at each call, so it shows the ticket after the latest change.
 */
const edited = () => till().tktCurrentTicket as Ticket;
const alerts = hearAlerts();
const patch = jest.spyOn(httpService, 'patch');
const get = jest.spyOn(httpService, 'get');

beforeEach(() => {
  // The store outlives a single test, so writes left by one test would leak into the next.
  useUnconfirmedWritesStore.setState({ writes: [] });
  alerts.length = 0;
  patch.mockReset().mockResolvedValue(answer());
  // `onServer` is read when the request is made, because `open` assigns it only after this setup
  // has run.
  get.mockReset().mockImplementation(async () => answer(onServer));
});

const line = (fields: Partial<TicketItem> = {}) => makeLine({ id: 'a', isSendDb: true, ...fields });
/**
 * Spread over the defaults of `line`, the undefined id replaces 'a', which leaves the transaction
 * id to identify the line.
 */
const unsent = { id: undefined, transactionId: 'temp-1', isSendDb: false };
/**
 * Together with `isSendDb: true` from `line`, this gives a stored line whose quantity the keys
 * still change, by a patch.
 */
const unprinted = { quantity: 2, isNew: true };

/** The ticket as it was opened. */
let onServer: Ticket;

/** Opens a ticket and selects its first `count` lines. */
function open(products: TicketItem[], count = 1, ticket: Partial<Ticket> = {}, isLocked = false) {
  // Totals are computed from the given lines first, so the amounts expected later start from a
  // consistent ticket.
  onServer = recomputeTicket(makeTicket({ id: 't1', products, ...ticket }));
  till().tktSetCurrentTicket(onServer);
  till().tktSetSelectedTicketItems([]);
  const { result } = renderHook(() => {
    const store = useTicketProductSelectionStore();
    return useTicketItemSelection({
      isLocked,
      ticket: store.tktCurrentTicket as Ticket,
      selectedTicketItems: store.tktSelectedTicketItems,
      // Updater functions get the store's current value, not the rendered one, so several updates
      // in a row build on each other.
      setTicket: (next) => store.tktSetCurrentTicket(typeof next === 'function' ? next(edited()) : next),
      setSelectedTicketItems: (next) =>
        store.tktSetSelectedTicketItems(
          typeof next === 'function' ? next(till().tktSelectedTicketItems) : next,
        ),
      triggerTicketChange: () => {},
    });
  });
  // Each tap has its own `act`, so the hook has rendered the previous selection before the next
  // line is tapped.
  for (const each of products.slice(0, count)) act(() => result.current.handleTicketItemSelect(each));
  return result.current;
}

test('a tap selects a line, a second tap deselects it', () => {
  const lines = [line({ quantity: 3 }), line({ id: 'b' })];
  const { handleTicketItemSelect, handleIncreaseQuantity, clearTicketItemSelection } = open(lines);
  // The line is already sent, so plus leaves its quantity at 3 and chooses one unit: 0 + 1 = 1.
  act(() => void handleIncreaseQuantity());
  expect(till().tktSelectedTicketItems).toMatchObject([{ id: 'a', stateQuantity: 1 }]);
  act(() => handleTicketItemSelect(lines[1]!));
  expect(till().tktSelectedTicketItems).toMatchObject([{ id: 'a', stateQuantity: 0 }, { id: 'b' }]);
  act(() => handleTicketItemSelect(lines[0]!));
  expect(edited().products.map((each) => each.isSelected)).toEqual([false, true]);
  act(clearTicketItemSelection);
  expect(edited().products.map((each) => each.isSelected)).toEqual([false, false]);
});

test.each([
  { after: 'the line was deselected and selected again', taps: ['a', 'a'] },
  { after: 'a second line was selected', taps: ['b'] },
])('the chosen units are reset after $after', ({ taps }) => {
  const lines = [line({ quantity: 5 }), line({ id: 'b' })];
  const { handleTicketItemSelect, handleIncreaseQuantity } = open(lines);
  act(() => void handleIncreaseQuantity());
  expect(edited().products[0]?.stateQuantity).toBe(1);
  // The tapped line is a new object that shares only its id with the one in the ticket, so
  // matching must not depend on object identity.
  for (const id of taps) act(() => handleTicketItemSelect(line({ id })));
  expect(till().tktSelectedTicketItems[0]).toMatchObject({ id: 'a', stateQuantity: 0 });
  expect(edited().products[0]?.stateQuantity).toBe(0);
});

test('lines of a locked ticket cannot be selected', () => {
  open([line()], 1, {}, true);
  expect(till().tktSelectedTicketItems).toEqual([]);
});

// The keys are pressed from left to right. On a sent line of 3, '++++' stops at 3 chosen units and
// '+--' goes 1, 0, 0. The new line goes from 1 to 5; with 2 already counted in `salesCount`, 3
// remain, and 5 × 50 gives 250. Half a portion less would be -0.5 and is raised to 1, while a
// weighed line keeps its 0.35. The property adds 5 × 2 to the price of 20, so two units cost 60.
test.each<[string, Partial<TicketItem>, string, Partial<TicketItem>]>([
  ['units of a sent line', { quantity: 3 }, '++++', { quantity: 3, stateQuantity: 3 }],
  ['and none of them', { quantity: 3 }, '+--', { quantity: 3, stateQuantity: 0 }],
  ['a single sent one', {}, '+', { quantity: 1, stateQuantity: 0 }],
  ['a gifted one', { quantity: 3, isGifted: true }, '+', { stateQuantity: 0 }],
  ['a combo menu', { ...unsent, isComboMenu: true }, '+', { quantity: 1 }],
  [
    'a new line',
    { ...unsent, salesCount: 2 },
    '++++',
    { quantity: 5, remainingQuantity: 3, totalAmount: 250 },
  ],
  ['half a portion more', { ...unsent, quantity: 0.5 }, '+', { quantity: 1.5 }],
  ['half a portion less', { ...unsent, quantity: 0.5 }, '-', { quantity: 1 }],
  ['a weighed line', { ...unsent, quantity: 0.35, unitId: 'kg' }, '-', { quantity: 0.35 }],
  [
    'a property that costs extra',
    { ...unsent, price: 20, properties: [{ price: 5, quantity: 2 }] },
    '+',
    { totalAmount: 60 },
  ],
])('%s: %j after %s', async (_case, fields, keys, expected) => {
  const { handleIncreaseQuantity, handleDecreaseQuantity } = open([line(fields)]);
  // Waiting for each key lets the next one start from the updated quantity.
  for (const key of keys) await act(key === '+' ? handleIncreaseQuantity : handleDecreaseQuantity);
  const [selected] = till().tktSelectedTicketItems;
  expect(selected).toMatchObject(expected);
  expect(edited().products[0]?.totalAmount).toBe(selected?.totalAmount);
  // Choosing units of a sent line and changing an unsent line both stay on the device.
  expect(patch).not.toHaveBeenCalled();
});

test('the ticket keeps its service fee', async () => {
  const tags = [
    { ticketTagGroupType: 'ServiceFree', ticketTagGroupServiceFreeType: 'Round', note: '10' } as const,
  ];
  const lines = [line(unsent), line({ id: 'b' })];
  await act(open(lines, 1, { tags }).handleIncreaseQuantity);
  // The lines come to 2 × 50 + 50 = 150, and the ten percent fee adds 15.
  expect(edited()).toMatchObject({ totalAmount: 165, remainingAmount: 165 });
});

/**
 * The quantities of the patch requests, in the order they were made.
 */
const quantitiesSent = () =>
  patch.mock.calls.map(
    ([, body]) => (body as { productQuantities: [{ newQuantity: number }] }).productQuantities[0].newQuantity,
  );

// A missing `onCloud` means that the later reads get no answer either, so the old quantity of 2 is
// shown again. In the last case the reply is lost but the cloud already has 3, so the step stands
// and no message appears.
test.each([
  { fault: 'is refused', result: refusal(), onCloud: 2, shown: 2, toasts: ['Miktar güncellenemedi.'] },
  {
    fault: 'gets no response and cannot be checked',
    result: noAnswer,
    shown: 2,
    toasts: ['Miktar güncellenemedi.'],
  },
  { fault: 'succeeds without a response', result: noAnswer, onCloud: 3, shown: 3, toasts: [] },
])(
  'a step on a stored line that $fault shows what the cloud has',
  async ({ result, onCloud, shown, toasts }) => {
    patch.mockResolvedValue(result);
    const read = (quantity: number) => answer({ id: 't1', products: [line({ quantity })] });
    // The first three are the open tickets, the table plan and the ticket.
    get.mockResolvedValueOnce(read(2)).mockResolvedValueOnce(read(2)).mockResolvedValueOnce(read(2));
    // Answers the reads that follow the three queued ones, and so decides what the check after the
    // failed patch finds.
    get.mockResolvedValue(onCloud ? read(onCloud) : noAnswer);
    await act(open([line(unprinted)]).handleIncreaseQuantity);
    expect(quantitiesSent()).toEqual([3]);
    expect(edited()).toMatchObject({ remainingAmount: shown * 50, products: [{ quantity: shown }] });
    expect(till().tktSelectedTicketItems).toMatchObject([{ quantity: shown }]);
    expect(alerts).toEqual(toasts);
  },
);

test('the quantity stays as it is while the ticket is being sent', async () => {
  const { handleIncreaseQuantity } = open([line({ ...unsent, quantity: 2 })]);
  // The key is pressed while the lock is held, so the step ends before it changes anything.
  await act(() => withTicketLock(handleIncreaseQuantity));
  expect(edited().products).toMatchObject([{ quantity: 2 }]);
});

test('a step is refused with a message while the line selected before is still being changed', async () => {
  // Two lines are selected, which alone would end the step silently. The message appears because
  // the busy check comes first.
  const { handleIncreaseQuantity } = open([line({ quantity: 5 }), line({ id: 'b' })], 2);
  await act(() => withTicketLock(handleIncreaseQuantity));
  expect(alerts).toEqual([expect.stringContaining('sürüyor')]);
});

test('quick taps are sent in order, skipping intermediate quantities', async () => {
  // Replaced at once when the promise below is created, so the test can hold back the first patch
  // until all taps are made.
  let reply = (_result: HttpResult<never>) => {};
  patch.mockReturnValueOnce(
    new Promise((resolve) => {
      reply = resolve;
    }),
  );
  const { handleIncreaseQuantity } = open([line(unprinted)]);
  // Falls back to the opening quantity of 2 until a patch has been made, then follows the last one
  // sent.
  const stored = () => line({ quantity: quantitiesSent().at(-1) ?? unprinted.quantity });
  get.mockImplementation(async () => answer({ id: 't1', products: [stored()] }));
  // `void` keeps `act` from waiting for the step, which could not finish while the first reply is
  // held back.
  for (let tap = 0; tap < 3; tap++) await act(async () => void handleIncreaseQuantity());
  await act(async () => reply(answer()));
  // The first tap sends 3. The taps to 4 and 5 wait for its reply, after which only the last
  // quantity is sent.
  expect(quantitiesSent()).toEqual([3, 5]);
  expect(edited().products[0]?.quantity).toBe(5);
});
