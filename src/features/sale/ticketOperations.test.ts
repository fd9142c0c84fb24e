/*
 * Runs the sale screen's hooks without views against the demo data and checks what becomes of a
 * ticket when a request fails, its response is lost or another till changes the ticket.
 * `openScreen` puts a department and a ticket into the stores and renders `useScreen`; `press`
 * then runs one action on it. Results are read from the ticket store, from `demoState`, which
 * plays the cloud, and from the recorders for alerts, slips, requests and navigation. A fault hits
 * one request and clears itself, so a second press shows whether a retry repairs the state.
 * Another till is played by changing `demoState` directly, which the screen does not notice.
 */
import { noAnswer, refusal } from '@dev/testing/answers';
import { hearAlerts } from '@dev/testing/hearAlerts';
import { makeLine } from '@dev/testing/tickets';
import { act, renderHook } from '@testing-library/react-native';
import { registerDemoMode, registerSandboxModeProvider } from '@/core/http/demoMode';
import { httpService } from '@/core/http/httpService';
import { queryClient } from '@/core/query/queryClient';
import { useConfigStore } from '@/core/session/configStore';
import type { Product } from '@/data/menu/menuTypes';
import * as findOpenTickets from '@/data/tickets/findOpenTickets';
import { ticketService } from '@/data/tickets/ticketService';
import type { Ticket } from '@/data/tickets/ticketTypes';
import { setKitchenState } from '@/data/tickets/writes/storedLines';
import * as demoMode from '@/demo/demoMode';
import { demoState } from '@/demo/demoState';
import { demoDepartments, demoProducts } from '@/demo/fixtures/menu';
import { usePaymentCartStore } from '@/features/payment/flow/paymentCartStore';
import { useProductSelection } from '@/features/ticket/adding/useProductSelection';
import { type SaleDepartment, useDepartmentStore } from '@/features/ticket/departmentStore';
import { useDiscountNoteOperations } from '@/features/ticket/discounts/useDiscountNoteOperations';
import type { LineActionOptions } from '@/features/ticket/lines/lineAction';
import { useTicketItemOperations } from '@/features/ticket/lines/useTicketItemOperations';
import { useDepartmentOperations } from '@/features/ticket/moving/useDepartmentOperations';
import { useSaleNavigationActions } from '@/features/ticket/moving/useSaleNavigationActions';
import { withNewLines } from '@/features/ticket/sending/newLines';
import { takeOffHold } from '@/features/ticket/sending/takeOffHold';
import { emptyTicketOf } from '@/features/ticket/sending/ticketOperation';
import { useTicketOperations } from '@/features/ticket/sending/useTicketOperations';
import { useTicketProductSelectionStore } from '@/features/ticket/ticketProductSelectionStore';
import { useSaleScreenState } from './useSaleScreenState';

/**
 * The tests depend on the order of the fixtures: tables are used with the first department, and
 * orders of the third must be paid or held before they are left.
 */
const HALL = demoDepartments[0] as SaleDepartment;
const COUNTER = demoDepartments[2] as SaleDepartment;
const [SOUP, TEA, CAKE] = [demoProducts[0]!, demoProducts[1]!, demoProducts[2]!];

/**
 * `minQuantity: 1` with nothing chosen leaves a line of this product incomplete. It has an id of
 * its own because `useScreen` passes it in `allProducts`, where the required group can be looked
 * up.
 */
const WITH_REQUIRED_PROPERTY: Product = {
  ...SOUP,
  id: 'steak',
  propertyGroups: [{ id: 'doneness', name: 'Pişme', minQuantity: 1, properties: [] }],
};

/**
 * Reads the store at the moment of the call. A ticket kept in a variable would be outdated after
 * the next `press`.
 */
const edited = () => useTicketProductSelectionStore.getState().tktCurrentTicket as Ticket;
const alerts = hearAlerts();
/**
 * Receives navigation from two sources: paths from `onNavigate`, and short words such as 'tables'
 * from the callbacks of `useSaleNavigationActions`.
 */
const goTo = jest.fn();
/**
 * Stands in for the dialog setters and the selection warning alike, so tests look at its last
 * call.
 */
const show = jest.fn();
/** The product ids on each automatic print. */
const slips: string[][] = [];
/**
 * Counts automatic prints of a ticket that is passed as paid.
 */
let receipts = 0;

/** Applies to the next request whose URL contains `path`. */
type Fault = 'is refused' | 'never arrives' | 'succeeds, but its response is lost';
let fault: { path: string; kind: Fault } | null = null;
/**
 * Holds the URLs of POST and PATCH requests, including those that a fault swallows. Reads are not
 * recorded, so an empty list means that no write was tried.
 */
const requests: string[] = [];
/**
 * The answer of the mandatory tag check. It is read on each check, so a test can change it after
 * the screen has rendered.
 */
let hasMandatoryTags = true;

beforeAll(() => {
  // With the sandbox on, requests are answered from the demo data, so a send in a test shows up in
  // `demoState`.
  registerDemoMode(async () => demoMode);
  registerSandboxModeProvider(() => true);
  jest.spyOn(console, 'warn').mockImplementation(() => undefined);
  jest.spyOn(console, 'info').mockImplementation(() => undefined);
  for (const verb of ['post', 'patch'] as const) {
    // Kept before the spy replaces the method. Looked up inside the mock, it would be the mock
    // itself and call itself forever.
    const reachCloud = httpService[verb];
    jest.spyOn(httpService, verb).mockImplementation(async (url, ...request) => {
      requests.push(url);
      const kind = fault && url.includes(fault.path) ? fault.kind : null;
      if (!kind) return reachCloud(url, ...request);
      // Cleared before anything is awaited, so that a retry or a following request goes through.
      fault = null;
      // The cloud carries out the write, but the caller gets the same `noAnswer` as for a request
      // that never arrived. The till has to find out the difference by itself.
      if (kind === 'succeeds, but its response is lost') await reachCloud(url, ...request);
      return kind === 'is refused' ? refusal() : noAnswer;
    });
  }
});

// Cached queries hold clean-up timers, which could keep Jest from exiting.
afterAll(() => queryClient.clear());

beforeEach(() => {
  demoState.reset();
  // Clears the recorded calls but keeps the implementations, which the HTTP spies from `beforeAll`
  // need.
  jest.clearAllMocks();
  // Emptied in place, because the mocks and `hearAlerts` keep writing to these same arrays.
  for (const list of [alerts, slips, requests]) list.length = 0;
  receipts = 0;
  fault = null;
  hasMandatoryTags = true;
  // The same date as on the tickets that `openSaved` stores.
  useConfigStore.getState().setConfigBusinessDate({ date: '2026-01-05', isOpen: true });
  usePaymentCartStore.getState().setPaymentCurrencies([{ id: 'try', name: 'Lira', isDefault: true }]);
  useDepartmentStore.getState().deptSetDepartments(demoDepartments);
});

/** The sale screen's hooks, without the views. */
function useScreen() {
  const state = useSaleScreenState();
  // Taken out because `useTicketOperations` needs it to keep the number of held orders up to date.
  const { updatePendingTicketsCount, ...department } = useDepartmentOperations({
    ...state,
    setShowChangeDepartmentModal: show,
  });
  return {
    ...department,
    ...useTicketOperations({
      ...state,
      allProducts: [WITH_REQUIRED_PROPERTY],
      // A function and not a value, so that it follows `hasMandatoryTags` without a new render.
      forceTicketTagGroupControl: () => hasMandatoryTags,
      updatePendingTicketsCount,
      selfServiceTicketStatus: state.selectedDepartment?.type === COUNTER.type,
      onNavigate: goTo,
      onAutoPrint: async ({ products, isPaid }) => {
        // Lines that are not new are dropped, so a stored soup with a new tea gives just the tea.
        // Sorting makes the comparison independent of line order. A print without new lines would
        // still add an empty list, which the tests would notice.
        slips.push(products.flatMap((line) => (line.isNew ? line.productId : [])).sort());
        if (isPaid) receipts++;
      },
    }),
    ...useProductSelection({ ...state, isLocked: false, setShowSelectProductModal: show, onWarn: show }),
    ...useTicketItemOperations(state as Partial<LineActionOptions> as LineActionOptions),
    ...useDiscountNoteOperations({
      ...state,
      setShowAddTicketNoteModal: show,
      setShowCancelTransactionsModal: show,
      setShowDiscountModal: show,
    }),
    ...useSaleNavigationActions({
      ...state,
      callbacks: {
        navigateToPackageOrder: () => goTo('package'),
        navigateToTableList: () => goTo('tables'),
        navigateToTableListWithChangeMode: (params) => goTo('tables', params),
        navigateToHome: () => goTo('home'),
        goBack: () => goTo('back'),
      },
    }),
  };
}

/**
 * Fills the stores before rendering, so that the hooks see the right department and ticket from
 * their first render. Fields of `ticket` replace those of the empty one.
 */
function openScreen(department: SaleDepartment, ticket: Partial<Ticket> = {}) {
  useDepartmentStore.getState().deptSetSelectedDepartment(department);
  useTicketProductSelectionStore
    .getState()
    .tktResetTicketAndClearSelection({ ...emptyTicketOf(department), ...ticket });
  const { result, unmount } = renderHook(useScreen);
  type Screen = ReturnType<typeof useScreen>;
  return {
    unmount,
    // Takes `result.current` at the time of the press, so the action runs with the latest render,
    // and waits for the promise that the action returns. An action that returns nothing is not
    // waited for; tests use that to act while a request is still running.
    press: (action: (screen: Screen) => unknown) => act(async () => void (await action(result.current))),
  };
}
const TABLE = { tableId: 't-v-2', tableName: 'V2' };

/** Opens a saved ticket with one soup. */
async function openSaved(department: SaleDepartment, ticket?: Partial<Ticket>) {
  // The create goes through the spied `post`, so set a fault after this call. The price of 80
  // returns in a later check of the remaining amount.
  const saved = await ticketService.createTicket({
    ...emptyTicketOf(department),
    businessDate: '2026-01-05',
    products: [makeLine({ productId: SOUP.id, productName: SOUP.name, price: 80 })],
    ...ticket,
  });
  // Drops the create request, so that the test sees its own writes alone.
  requests.length = 0;
  return openScreen(department, saved ?? {});
}

/** Opens a takeaway order that was stored for a payment which was then refused. */
async function openUncooked() {
  const screen = await openSaved(COUNTER);
  // Marks the stored lines as still due in the kitchen. `withNewLines` then carries this over to
  // the ticket in the store, so that its soup appears on a slip once the order is printed.
  setKitchenState(String(edited().id), edited().products, 'due');
  await screen.press(() =>
    useTicketProductSelectionStore.getState().tktSetCurrentTicket(withNewLines(edited())),
  );
  return screen;
}

/** The product ids of each ticket that the test created on the server. */
const onCloud = () =>
  demoState
    .getOpenTickets()
    .filter(({ id }) => !id?.startsWith('tkt-demo'))
    .map(({ products }) => products.map((line) => line.productId).sort());
/**
 * Sorted like `onCloud` and `slips`, since `toEqual` compares the order too.
 */
const both = [SOUP.id, TEA.id].sort();

// The first two faults leave the cloud unchanged; the third changes it without the till being
// told. `isCarriedOut` separates the expectations where the till can tell the two apart.
describe.each<Fault>(['is refused', 'never arrives', 'succeeds, but its response is lost'])(
  'when the request %s',
  (kind) => {
    const failAt = (path: string) => {
      fault = { path, kind };
    };
    const isCarriedOut = kind === 'succeeds, but its response is lost';

    test('a new ticket is sent once, and cooked once', async () => {
      const { press } = openScreen(HALL, TABLE);
      await press((screen) => screen.addProductToTicket(SOUP));
      await press((screen) => screen.addProductToTicket(TEA));
      failAt('ticketsv3');
      await press((screen) => screen.handleCloseTicket());
      // After the failed send both lines stay on the ticket and the screen is not left, whichever
      // fault it was.
      expect([alerts, edited().products.length, goTo.mock.calls]).toEqual([
        ['Adisyon kaydedilemedi.'],
        2,
        [],
      ]);
      await press((screen) => screen.handleCloseTicket());
      // One ticket with both products, not two. After a lost response it already exists before the
      // second press, which must find it and not create another. The single slip shows that the
      // retry did not cook twice.
      expect([onCloud(), slips]).toEqual([[both], [both]]);
      expect([alerts.at(-1), goTo.mock.calls]).toEqual(['Adisyon gönderildi.', [['/table-order']]]);
    });

    test('added lines are held once, and printed after the ticket is recalled', async () => {
      const { press } = await openUncooked();
      await press((screen) => screen.addProductToTicket(TEA));
      failAt('add-product');
      await press((screen) => screen.handleHoldTicket());
      expect([alerts, edited().products.length]).toEqual([['Ürünler kaydedilemedi.'], 2]);
      const id = String(edited().id);
      // The second press gets past the lines and fails at the status change, so both steps of
      // holding are tested. After a lost response the till finds the order held and reports
      // success, so no third press is needed.
      failAt('update-ticket-status');
      await press((screen) => screen.handleHoldTicket());
      if (!isCarriedOut) {
        expect([alerts.at(-1), edited().id]).toEqual(['Adisyon askıya alınamadı.', id]);
        await press((screen) => screen.handleHoldTicket());
      }
      expect([alerts.at(-1), edited()]).toEqual(['Adisyon askıya alındı.', emptyTicketOf(COUNTER)]);
      // Holding prints nothing. The slip stays due until the order is paid.
      expect([onCloud(), slips]).toEqual([[both], []]);

      const recalled = await ticketService.getTicketById(id);
      const paid = { ...(await takeOffHold(withNewLines(recalled as Ticket)))!, isPaid: true };
      // Closing the same paid ticket twice must give one slip. It has the soup from the first
      // store and the tea added later, although both were stored before the hold.
      await press((screen) => screen.handleCloseTicket(false, paid));
      await press((screen) => screen.handleCloseTicket(false, paid));
      expect(slips).toEqual([both]);
    });

    test('cancelling a saved ticket reports the failure and succeeds on retry', async () => {
      const { press } = await openSaved(HALL);
      failAt('cancel');
      await press((screen) => screen.handleCancelTicket());
      if (!isCarriedOut) {
        expect([alerts, goTo.mock.calls]).toEqual([['Adisyon iptal edilemedi.'], []]);
        await press((screen) => screen.handleCancelTicket());
      }
      expect([alerts.at(-1), onCloud()]).toEqual(['Adisyon iptal edildi.', []]);
      // After a lost response the first press already finds the ticket cancelled, so a second
      // request would be needless. The other faults take one failed and one successful request.
      expect(requests).toHaveLength(isCarriedOut ? 1 : 2);
    });

    test('unlocking succeeds on retry and reloads the ticket', async () => {
      const { press } = await openSaved(HALL, { ...TABLE, isLocked: true });
      // The note is stored on the cloud but not in the ticket on screen. Its appearance at the end
      // proves that unlocking reloads the ticket.
      await ticketService.addTicketNote(String(edited().id), 'Acele');
      failAt('ticket-locked');
      await press((screen) => screen.handleUnlockTicket());
      // Here even a lost response counts as a failure at first, and the ticket stays locked on
      // screen until the second press.
      expect([alerts, edited().isLocked]).toEqual([['Kilit kaldırılamadı.'], true]);
      await press((screen) => screen.handleUnlockTicket());
      expect(alerts.at(-1)).toBe('Adisyon kilidi kaldırıldı.');
      expect(edited()).toMatchObject({ isLocked: false, note: 'Acele' });
    });

    test('a ticket moves to another department', async () => {
      const { press } = await openSaved(HALL, TABLE);
      failAt('change-department');
      await press((screen) => screen.handleChangeDepartmentSave(COUNTER));
      expect(alerts).toEqual([isCarriedOut ? 'Departman değiştirildi.' : 'Departman değiştirilemedi.']);
      // There is no retry in this test. The screen must show the department that the cloud really
      // has: the new one if just the response was lost, otherwise the old one. The dialog closes
      // in both cases.
      expect(edited().departmentId).toBe(isCarriedOut ? COUNTER.id : HALL.id);
      expect(show).toHaveBeenLastCalledWith(false);
    });
  },
);

test('a takeaway order whose payment was refused can be held, but not be left with the close button', async () => {
  const { press } = await openUncooked();
  const { id } = edited();
  await press((screen) => screen.handleCloseTicket());
  // The close is refused with a message. The same ticket stays on screen, nothing is cooked and
  // the screen is not left.
  expect([alerts, slips, edited().id, goTo.mock.calls]).toEqual([
    ['Bu sipariş için ödeme alınması veya askıya alınması gerekmektedir.'],
    [],
    id,
    [],
  ]);
});

test('cancelling a recalled order lowers the number of held ones', async () => {
  const held = () => useDepartmentStore.getState().deptPendingTicketsCount;
  const { press } = await openUncooked();
  // Kept because holding replaces the ticket on screen with an empty one. Putting it back below
  // plays the recall.
  const order = edited();
  await press((screen) => screen.handleHoldTicket());
  const before = held();
  await press(() => useTicketProductSelectionStore.getState().tktSetCurrentTicket(order));
  await press((screen) => screen.handleCancelTicket());
  // The count is 1 after the hold and 0 after the cancellation.
  expect([before, held()]).toEqual([1, 0]);
});

test('a new ticket whose create response was lost is cancelled on the server', async () => {
  const { press } = openScreen(HALL, TABLE);
  await press((screen) => screen.addProductToTicket(SOUP));
  fault = { path: 'ticketsv3', kind: 'succeeds, but its response is lost' };
  await press((screen) => screen.handleCloseTicket());
  // The till has seen a failure, yet the ticket exists. Cancelling must therefore look for it on
  // the cloud and not merely empty the screen.
  expect(onCloud()).toHaveLength(1);
  await press((screen) => screen.handleCancelTicket());
  expect([onCloud(), alerts.at(-1)]).toEqual([[], 'Adisyon iptal edildi.']);
});

/**
 * Shared by two tests below. The department also decides how the ticket is opened: an uncooked
 * order for the counter, a plain saved ticket for the hall.
 */
const OPERATIONS: [string, SaleDepartment, (screen: ReturnType<typeof useScreen>) => unknown][] = [
  ['cancelled', HALL, (screen) => screen.handleCancelTicket()],
  ['held', COUNTER, (screen) => screen.handleHoldTicket()],
  ['moved to another department', HALL, (screen) => screen.handleChangeDepartmentSave(COUNTER)],
  ['given a table', COUNTER, (screen) => screen.handleChangeTable()],
];

test.each(OPERATIONS)(
  'a ticket that another till has paid is not %s, but shown as paid',
  async (_, department, operation) => {
    const { press } = await (department === COUNTER ? openUncooked() : openSaved(department));
    demoState.updateTicket(edited().id!, { isPaid: true });
    await press(operation);
    // No write was tried, so the payment is noticed before the operation sends anything. The alert
    // comes once and the screen stays.
    expect([requests, goTo.mock.calls, alerts]).toEqual([[], [], ['Bu adisyon başka bir cihazda ödenmiş.']]);
    expect(edited().isPaid).toBe(true);
  },
);

test.each<
  [string, Partial<Ticket> | null, SaleDepartment, (screen: ReturnType<typeof useScreen>) => unknown, RegExp]
>([
  ['moved if it was merged', null, HALL, (s) => s.handleChangeDepartmentSave(COUNTER), /birleş/],
  [
    'held if it was taken to the hall',
    { departmentId: HALL.id, tableId: TABLE.tableId },
    COUNTER,
    (s) => s.handleHoldTicket(),
    /askıya alınmadı/,
  ],
])('a ticket is not %s on another till', async (_, change, department, operation, warning) => {
  const { press } = await openSaved(department);
  // Without a change the ticket is deleted, which is how a merge into another bill looks from
  // here.
  if (change) demoState.updateTicket(edited().id!, change);
  else demoState.deleteTicket(edited().id!);
  await press(operation);
  expect([requests, alerts]).toEqual([[], [expect.stringMatching(warning)]]);
});

test('an order that waits for its kitchen slip is printed, not held, once another till has given it a table', async () => {
  const { press } = await openUncooked();
  demoState.updateTicket(edited().id!, { departmentId: HALL.id, tableId: TABLE.tableId });
  await press((screen) => screen.handleHoldTicket());
  // A bill on a table can no longer be held, but its soup has not been cooked yet. The slip is
  // printed without any write to the cloud.
  expect([requests, slips]).toEqual([[], [[SOUP.id]]]);
});

test('a payment on another till is not taken for the cancellation that never arrived', async () => {
  const { press } = await openSaved(HALL);
  const { id = '' } = edited();
  // Replaces the spy for one PATCH. The payment thus falls between the till's check before the
  // cancellation and its look at the ticket after the missing response.
  jest.spyOn(httpService, 'patch').mockImplementationOnce(async () => {
    demoState.updateTicket(id, { isPaid: true });
    return noAnswer;
  });
  await press((screen) => screen.handleCancelTicket());
  // The ticket has changed, but not through this request, so success must not be reported.
  expect(alerts).toEqual(['Adisyon iptal edilemedi.']);
});

test('nothing is added to a paid order that cannot be put on hold', async () => {
  const { press } = await openSaved(COUNTER, { isPaid: true });
  await press((screen) => screen.addProductToTicket(TEA));
  await press((screen) => screen.handleHoldTicket());
  // The one alert comes from the hold. The tea was not sent to the paid order.
  expect([requests, alerts]).toEqual([[], ['Ödenmiş adisyon askıya alınamaz.']]);
});

test('an order can be held although a line of it was replaced after a lost response', async () => {
  const { press } = openScreen(COUNTER);
  await press((screen) => screen.addProductToTicket(SOUP));
  fault = { path: 'ticketsv3', kind: 'succeeds, but its response is lost' };
  await press((screen) => screen.handleHoldTicket());
  // The cloud has the order with the original quantity, while the screen now has 2. The second
  // hold has to cope with this difference.
  const products = edited().products.map((line) => ({ ...line, quantity: 2 }));
  await press(() => useTicketProductSelectionStore.getState().tktSetCurrentTicket({ ...edited(), products }));
  await press((screen) => screen.handleHoldTicket());
  expect([alerts.at(-1), slips]).toEqual(['Adisyon askıya alındı.', []]);
});

test('more for a phone order goes to its address after another till has been paid for it', async () => {
  const { press } = await openSaved(demoDepartments[1] as SaleDepartment);
  const { id = '' } = edited();
  demoState.updateTicket(id, { isPaid: true });
  await press((screen) => screen.addProductToTicket(TEA));
  await press((screen) => screen.handleCloseTicket());
  // The tea joins the paid order, which then has 2 lines, and no new order is started. Just the
  // tea is printed.
  expect([demoState.getTicketById(id)?.products.length, slips]).toEqual([2, [[TEA.id]]]);
});

test('lines added to an order that has been paid print no receipt', async () => {
  const { press } = await openSaved(COUNTER, { isPaid: true });
  demoState.updateTicket(edited().id!, { isPaid: true });
  await press((screen) => screen.addProductToTicket(TEA));
  await press((screen) => screen.handleCloseTicket());
  // The slip for the tea comes out, but the print is not passed as paid, so no second receipt is
  // counted.
  expect([slips, receipts]).toEqual([[[TEA.id]], 0]);
});

test('lines that another till has added are not cancelled unseen', async () => {
  const { press } = await openSaved(HALL);
  demoState.addProductsToTicket(edited().id!, [makeLine({ productId: TEA.id })]);
  await press((screen) => screen.handleCancelTicket());
  // The first press cancels nothing. It brings the other till's tea onto the screen, which now
  // shows 2 lines, so that the second press cancels what the user has seen.
  expect([onCloud(), edited().products.length]).toEqual([[both], 2]);
  await press((screen) => screen.handleCancelTicket());
  expect(onCloud()).toEqual([]);
});

test('lines go to their own ticket while nobody knows whether it is open', async () => {
  const { press } = await openSaved(HALL, TABLE);
  await press((screen) => screen.addProductToTicket(TEA));
  // Null means that the check gave no answer. It must not be read as "closed", or the tea would
  // start a second bill on the table.
  jest.spyOn(findOpenTickets, 'isTicketOpen').mockResolvedValueOnce(null);
  await press((screen) => screen.handleCloseTicket());
  expect(onCloud()).toEqual([both]);
});

test('lines for a ticket that another till has cancelled start a new one on its table', async () => {
  const { press } = await openSaved(HALL, TABLE);
  await press((screen) => screen.addProductToTicket(TEA));
  await ticketService.cancelTicket(edited().id!);
  await press((screen) => screen.handleCloseTicket());
  // The new ticket holds the tea alone; the soup of the cancelled one is not billed again. The
  // first alert names the table, so that staff know which bill was closed.
  expect([onCloud(), slips]).toEqual([[[TEA.id]], [[TEA.id]]]);
  expect(alerts[0]).toMatch(/^V2: Adisyon başka bir cihazda kapatılmış/);
});

test.each([
  { missing: 'tag', product: SOUP },
  { missing: 'property', product: WITH_REQUIRED_PROPERTY },
])('nothing is sent or printed while a mandatory $missing is missing', async ({ missing, product }) => {
  // In the other row the tags are complete, so what stops the send is the property.
  hasMandatoryTags = missing !== 'tag';
  const { press } = openScreen(HALL, TABLE);
  await press((screen) => screen.addProductToTicket(product));
  await press((screen) => screen.handleCloseTicket());
  expect([edited().products.length, requests, slips, goTo.mock.calls]).toEqual([1, [], [], []]);
});

test.each<Fault>(['never arrives', 'succeeds, but its response is lost'])(
  'a line removed after a send that %s is neither billed nor cooked',
  async (kind) => {
    const { press } = await openSaved(HALL, TABLE);
    await press((screen) => screen.addProductToTicket(TEA));
    fault = { path: 'add-product', kind };
    await press((screen) => screen.handleCloseTicket());
    // New lines stand before stored ones, so the first line is the tea.
    await press(() =>
      useTicketProductSelectionStore.getState().tktSetSelectedTicketItems(edited().products.slice(0, 1)),
    );
    await press((screen) => screen.handleCancelItem());
    await press((screen) => screen.handleCloseTicket());
    // If the request never arrived, the cloud has no tea to cancel. If just the response was lost,
    // the tea is on the bill and must be cancelled there.
    expect(requests.some((url) => url.includes('cancel-products'))).toBe(kind !== 'never arrives');
    // The remaining 80 is the price of the soup.
    expect([edited().remainingAmount, slips]).toEqual([80, []]);
  },
);

test('while a ticket is being sent, other operations are refused and a product is for the next one', async () => {
  const { press } = openScreen(COUNTER);
  await press((screen) => screen.addProductToTicket(SOUP));
  // The calls follow each other without an await, so the later ones meet a send that is still
  // running.
  await press((screen) => {
    const sent = screen.handleCloseTicket();
    screen.handleProductSelect(TEA);
    // The tea is kept back, since it would otherwise end up on the ticket being sent or vanish
    // when that is replaced.
    expect(edited().products).toHaveLength(1);
    return Promise.all([sent, screen.handleCloseTicket(), screen.handleHoldTicket()]);
  });
  const early = expect.stringContaining('sürüyor');
  // The second close and the hold are refused at once, so their two messages come before that of
  // the finished send.
  expect([onCloud(), slips, alerts]).toEqual([
    [[SOUP.id]],
    [[SOUP.id]],
    [early, early, 'Adisyon gönderildi.'],
  ]);
  expect(edited().products).toMatchObject([{ productId: TEA.id }]);
});

test.each([
  ...OPERATIONS,
  [
    'sent to a new bill',
    HALL,
    (screen) => {
      // With the ticket gone from the cloud, the close has to start a new bill. This adds a case
      // in which the operation would put another ticket on screen.
      const { id = '', products } = edited();
      demoState.deleteTicket(id);
      return screen.handleCloseTicket(false, { ...edited(), products: [...products, makeLine()] });
    },
  ] satisfies (typeof OPERATIONS)[number],
])('leaving a ticket while it is %s does not touch the next one', async (_, department, operation) => {
  const { press, unmount } = await (department === COUNTER ? openUncooked() : openSaved(department));
  const next = { ...emptyTicketOf(HALL), ...TABLE, products: [makeLine()] };
  let done: unknown;
  // Returns nothing, so `press` does not wait. The screen is left and the next ticket set while
  // the operation still runs; `done` keeps its promise to be awaited afterwards.
  await press((screen) => {
    done = operation(screen);
    unmount();
    useTicketProductSelectionStore.getState().tktSetCurrentTicket(next);
  });
  await act(async () => void (await done));
  // The late result neither replaces the next ticket nor navigates away from it.
  expect([edited(), goTo.mock.calls]).toEqual([next, []]);
});

test('leaving during a send still prints, and does not touch the next ticket', async () => {
  const first = openScreen(COUNTER);
  await first.press((screen) => screen.addProductToTicket(SOUP));
  let sent: Promise<void> | undefined;
  await first.press((screen) => {
    sent = screen.handleCloseTicket();
    first.unmount();
    useTicketProductSelectionStore.getState().tktSetCurrentTicket(emptyTicketOf(HALL));
  });
  const next = openScreen(HALL, TABLE);
  await next.press((screen) => screen.addProductToTicket(TEA));
  await act(async () => sent);
  // The next ticket keeps its one line and gets no id from the earlier send. The soup is still
  // printed, although its screen is gone.
  expect([edited().products.length, edited().id, goTo.mock.calls, slips]).toEqual([
    1,
    undefined,
    [],
    [[SOUP.id]],
  ]);
});

test('while an order that was left has no response, the next one can be changed and sent', async () => {
  const first = openScreen(HALL, TABLE);
  await first.press((screen) => screen.addProductToTicket(SOUP));
  let answer = (_response: typeof noAnswer) => {};
  // Holds the next POST open until `answer` is called. The request does not reach the demo data.
  jest.mocked(httpService.post).mockReturnValueOnce(new Promise((resolve) => (answer = resolve)));
  await first.press((screen) => void screen.handleCloseTicket());
  first.unmount();

  const { press } = openScreen(HALL, { tableId: 't-v-3' });
  await press((screen) => screen.addProductToTicket(TEA));
  await press(() => useTicketProductSelectionStore.getState().tktSetSelectedTicketItems(edited().products));
  await press((screen) => screen.handleSaveChangedQuantity(2));
  await press((screen) => void screen.handleCloseTicket());
  // Awaiting the second send directly would hang the test if it were blocked by the first. A short
  // wait followed by a look at the cloud makes the test fail instead.
  await act(() => new Promise((resolve) => setTimeout(resolve, 100)));
  const sent = demoState.getOpenTickets().filter(({ tableId }) => tableId === 't-v-3');
  // Comes after `sent` was read, so the result cannot depend on the first response. It also ends
  // the open request before the next test.
  await act(async () => answer(noAnswer));
  expect(sent).toMatchObject([{ products: [{ productId: TEA.id, quantity: 2 }] }]);
});

test('a ticket paid after its screen was left is closed although the next ticket lacks a mandatory tag', async () => {
  const first = await openSaved(HALL, TABLE);
  const paid = { ...edited(), isPaid: true };
  first.unmount();
  openScreen(HALL);
  hasMandatoryTags = false;
  // Uses the hooks of the screen that was left and passes the ticket explicitly, because the store
  // already holds the next one. The missing tag belongs to that next ticket and must not stop this
  // close.
  await first.press((screen) => screen.handleCloseTicket(true, paid));
  // The message names the table, as the ticket is no longer on screen, and there is no navigation.
  expect([alerts, goTo.mock.calls]).toEqual([['V2: Adisyon kapatıldı.'], []]);
});

test('lines stored for a discount are cooked when the ticket is left, not when a print closes it', async () => {
  const { press } = await openSaved(HALL);
  await press((screen) => screen.addProductToTicket(CAKE));
  await press((screen) => screen.handleOpenDiscount());
  // Opening the discount has stored the cake, which stands first as the new line, and has opened
  // the dialog.
  expect([show.mock.calls.at(-1), edited().products[0]?.isSendDb]).toEqual([[true], true]);
  await press((screen) => screen.handleCloseTicket(true));
  expect(slips).toEqual([]);
  await press((screen) => screen.handleCloseTicket());
  // Both closes report success, but the cake is printed by the second one alone. Being stored
  // already must not count as being cooked.
  expect([slips, alerts]).toEqual([[[CAKE.id]], ['Adisyon kapatıldı.', 'Adisyon kapatıldı.']]);
});
