/** @jest-environment node */

import { answer, noAnswer } from '@dev/testing/answers';
import { hearAlerts } from '@dev/testing/hearAlerts';
import {
  installPrinters,
  makeMap,
  makePrinter,
  makeTemplate,
  silencePrintDiagnostics,
} from '@dev/testing/printing';
import { setUpCloud } from '@dev/testing/setUpCloud';
import { setSession } from '@dev/testing/startCloud';
import { createNavigationContainerRef, NavigationContainer } from '@react-navigation/native';
import { createNativeStackNavigator } from '@react-navigation/native-stack';
import { QueryClientProvider } from '@tanstack/react-query';
import { act, fireEvent, render, screen, waitFor } from '@testing-library/react-native';
import { BackHandler } from 'react-native';
import { sessionSource } from '@/core/http/sessionSource';
import { queryClient } from '@/core/query/queryClient';
import { useAuthCoreStore } from '@/core/session/auth/authCoreStore';
import { type Branch, useBTMStore } from '@/core/session/btmStore';
import { type BranchSettings, useConfigStore } from '@/core/session/configStore';
import { allFlags } from '@/core/session/rights/permissions';
import { useRoleStore } from '@/core/session/rights/roleStore';
import { DepartmentType } from '@/core/types/departmentType';
import { currentBranchId } from '@/data/currentBranch';
import * as saleDepartmentService from '@/data/departments/saleDepartmentService';
import { invalidatePriceTags } from '@/data/invalidations';
import type { MainRoutes } from '@/data/mainRoutes';
import type { Product } from '@/data/menu/menuTypes';
import { notifySaleMenuChanged } from '@/data/menu/saleMenuChanges';
import { rememberOwnPayment } from '@/data/payments/ownPayments';
import type { PaymentListRequest, SavePaymentRequest } from '@/data/payments/paymentRequests';
import { paymentService } from '@/data/payments/paymentService';
import { salePaymentService } from '@/data/payments/salePaymentService';
import { priceTagService } from '@/data/priceTags/priceTagService';
import { queryKeys } from '@/data/queryKeys';
import type { TicketTagGroup } from '@/data/tags/tagTypes';
import { openTicketService } from '@/data/tickets/openTicketService';
import { ticketService } from '@/data/tickets/ticketService';
import type { Ticket } from '@/data/tickets/ticketTypes';
import { moveOnce } from '@/data/tickets/writes/moveOnce';
import { recallOnce } from '@/data/tickets/writes/recallOnce';
import { applyHold } from '@/data/tickets/writes/storedLines';
import { getWritesState, setWritesState } from '@/data/tickets/writes/unconfirmedWritesStore';
import { cyclesService } from '@/data/workPeriods/cyclesService';
import { usePavoStore } from '@/features/payment/terminal/pavoStore';
import { usePrinterStore } from '@/features/printing/printerStore';
import { enqueuePrint } from '@/features/printing/printQueue';
import { useDepartmentStore } from '@/features/ticket/departmentStore';
import { useSaleStore } from '@/features/ticket/saleStore';
import { takeOffHold } from '@/features/ticket/sending/takeOffHold';
import { screenBoundaryLayout } from '@/ui/layout/ScreenBoundary';
import { useUiStore } from '@/ui/store/uiStore';
import { useSelectTicket } from '../dialogs/useSelectTicket';
import { printLeftLines } from '../printing/printLeftLines';
import { SlipRecovery } from '../printing/SlipRecovery';
import { type SaleActions, useSaleActions } from '../saleActions';
import { storeLookups } from '../startup/useNativeSaleScreenInit';
import { getSaleScreenState } from '../useSaleScreenState';
import { SaleScreen } from './SaleScreen';

// Answers true from the first render, so the screen does not wait for a navigation transition.
jest.mock('@/ui/useAfterTransition', () => ({ useAfterTransition: () => true }));
// Jest lifts this call above the imports and lets the factory refer only to outer variables whose
// names start with "mock". The arrow function puts off reading mockDialogHost until the first
// render, when the constant below has been assigned.
jest.mock('../dialogs/SaleScreenModals', () => ({ SaleScreenModals: () => mockDialogHost() }));

/**
 * Set again by each render of the dialog host below. Tests have to read a handler from here at the
 * moment they use it, because one kept from an earlier render may work with an older ticket.
 */
let actions: SaleActions;
let selectTicket: ReturnType<typeof useSelectTicket>;
const mockDialogHost = useDialogHostProbe;

/** Hands the operations to the tests. Its print dialog fails to render. */
function useDialogHostProbe() {
  actions = useSaleActions();
  selectTicket = useSelectTicket();
  if (useUiStore((ui) => ui.mdlShowPrintModal)) throw new Error('Broken dialog');
  return null;
}

const HALL = { id: 'salon', name: 'Salon', type: DepartmentType.AlaCarte };
const COUNTER = { id: 'gelal', name: 'Gel-Al', type: DepartmentType.Takeaway };
const PHONE = { id: 'paket', name: 'Paket', type: DepartmentType.Package };
const TABLE = { id: 'salon-1', name: 'Salon 1' };
/**
 * Has no currentTicketId, so a visit with it names no existing ticket.
 */
const AT_TABLE = { department: HALL, table: TABLE };

const Stack = createNativeStackNavigator<MainRoutes>();
const Blank = () => null;
const edited = () => getSaleScreenState().ticket;
/**
 * The cast hides a miss: an unknown id gives undefined. Waits that may run before the menu has
 * arrived therefore read productOf(id)?.price.
 */
const productOf = (id: string) => getSaleScreenState().products.find((own) => own.id === id) as Product;
/**
 * Awaits the action inside act, so that the state updates it causes are applied before the next
 * expectation. The action's result is dropped, which is why a test that needs it puts its expect
 * inside the action.
 */
const press = (action: () => unknown) => act(async () => void (await action()));
const pause = (time: number) => press(() => new Promise((resolve) => setTimeout(resolve, time)));
/**
 * Orders through the sale's own handler instead of the product list, so it works whichever tab is
 * shown.
 */
const tap = (productId: string) => press(() => actions.handleProductSelect(productOf(productId)));

const cloud = setUpCloud();
/**
 * Gives each till a company of its own, so tickets of earlier tests do not turn up in later ones.
 */
let companyCount = 0;
// Stores are not reset here; startTill resets those it depends on. Restoring the mocks also sets a
// fixed Date.now going again, and clearing the faults removes refusals that a test has not used
// up.
afterEach(async () => {
  queryClient.clear();
  jest.restoreAllMocks();
  await cloud.control('clear-faults');
});

/**
 * Names a branch of the company that startTill opened last. The counter has already moved on by
 * then: after the first till it is 1, and the company is sale0.test. Session and store change
 * together, as both carry the branch.
 */
function selectBranch(name: string) {
  const id = `sale${companyCount - 1}.test:${name}`;
  setSession(String(sessionSource.accessToken()), id);
  useBTMStore.setState({ selectedBranch: { id } as Branch });
}

/**
 * Signs in at a new company and renders a navigator that begins on an empty table list, so leaving
 * the sale has somewhere to go. The business date and the departments are cleared first, as their
 * stores outlive a test. What it returns drives this one till: entering, leaving, and reading
 * routes, alerts and slips.
 */
async function startTill() {
  silencePrintDiagnostics();
  const company = `sale${companyCount++}.test`;
  const { tickets } = await cloud.openBranch(company);
  useAuthCoreStore.setState({ authIsAuthenticated: true });
  useBTMStore.setState({ selectedBranch: { id: `${company}:kadikoy` } as Branch });
  useConfigStore.getState().setConfigBusinessDate(null);
  useDepartmentStore.getState().deptClearDepartments();
  const navigation = createNavigationContainerRef<MainRoutes>();
  render(
    <QueryClientProvider client={queryClient}>
      <NavigationContainer ref={navigation}>
        <Stack.Navigator screenLayout={screenBoundaryLayout} screenOptions={{ headerShown: false }}>
          <Stack.Screen name="TableListScreen" component={Blank} />
          <Stack.Screen name="SaleScreen" component={SaleScreen} />
          <Stack.Screen name="EndOfDayScreen" component={Blank} />
        </Stack.Navigator>
      </NavigationContainer>
    </QueryClientProvider>,
  );
  // The root state is undefined until the navigator is mounted, which counts as no routes.
  const routes = () => navigation.getRootState()?.routes.map(({ name }) => name) ?? [];
  const enter = (params: MainRoutes['SaleScreen']) => press(() => navigation.navigate('SaleScreen', params));
  const { printed } = installPrinters();
  return {
    company,
    tickets,
    routes,
    alerts: hearAlerts(),
    // Puts an empty job in the print queue and waits for it, counting on the queue to work in
    // order, so that slips queued earlier are included. Order slips and receipts both count if
    // they contain the text, which is why some tests expect two for one product.
    slipsWith: async (text: string) => {
      await act(() => enqueuePrint(async () => undefined));
      return printed.filter((slip) => slip.includes(text)).length;
    },
    enter,
    leave: () => press(() => navigation.goBack()),
    // Enters the sale and waits until it has settled: either loading is over, or the screen has
    // sent the user back and one route is left. Queries must be idle as well, so a test that holds
    // a read open has to use enter instead, or this would run into its timeout.
    open: async (params: MainRoutes['SaleScreen']) => {
      await enter(params);
      const isDone = () => !useSaleStore.getState().saleLoading || routes().length === 1;
      await waitFor(() => expect(isDone() && !queryClient.isFetching()).toBe(true), SLOW);
      // One more turn of the timers, for work that the last answer has just set off.
      await pause(0);
    },
  };
}

/**
 * Far above waitFor's usual second, as these waits span several requests.
 */
const SLOW = { timeout: 15_000 };

/** A till whose first table has a sent tea. */
async function startTillWithBill() {
  // The tea goes out through the normal send, so one slip with "Cay" exists before the test proper
  // begins. The returned params describe the table as a table list would once the ticket is known,
  // with its id in currentTicketId.
  const till = await startTill();
  await till.open(AT_TABLE);
  await tap('cay');
  await press(actions.handleCloseTicket);
  const [bill] = await till.tickets();
  return { ...till, occupied: { department: HALL, table: { ...TABLE, currentTicketId: bill?.id } } };
}

describe('start-up', () => {
  test('a sent ticket prints once, and opens again from its table', async () => {
    const till = await startTillWithBill();
    expect(till.routes()).toEqual(['TableListScreen']);
    expect(edited().products).toEqual([]);

    await till.open(till.occupied);
    await tap('su');
    expect(edited()).toMatchObject({ tableId: TABLE.id, totalAmount: 45 });
    // The newest line comes first: the water has index 2 and stands above the tea. The total of 45
    // includes the tea's 25.
    expect(edited().products.map((line) => line.orderIndex)).toEqual([2, 1]);
    await till.leave();
    // The tea was printed when it was sent and must not print again on leaving. The water was
    // never stored, so it has no slip either.
    expect([await till.slipsWith('Cay'), await till.slipsWith('Su')]).toEqual([1, 0]);
  });

  test.each([
    ['an additional ticket on an occupied table', { createNewTicket: true }, TABLE.id],
    ['a ticket that the server does not know', { ticketId: 'gone' }, undefined],
  ])('%s starts empty', async (_, params, tableId) => {
    const till = await startTillWithBill();
    await till.open({ ...till.occupied, ...params });
    // Neither case may show the tea's bill. An additional ticket keeps the table, while an id that
    // leads nowhere leaves the ticket without one; the department stays in both.
    expect([edited().id, edited().tableId, edited().departmentId]).toEqual([undefined, tableId, HALL.id]);
  });

  test.each([
    ['GET transactions/v1/tickets/', 'Adisyon bilgisi yüklenemedi.'],
    ['menus/PosMenu', 'Menü verileri yüklenirken hata oluştu.'],
  ])('a failed read of %s returns to the table list', async (on, message) => {
    const till = await startTillWithBill();
    // With the held menu and the cached answers gone, the visit has to make both requests, so
    // whichever one the row refuses is met.
    useDepartmentStore.getState().deptClearDepartments();
    queryClient.clear();
    await cloud.control('fault', { on, refuse: 'Hata', times: 9 });
    await till.open(till.occupied);
    expect([till.routes(), till.alerts.at(-1)]).toEqual([['TableListScreen'], message]);
  });

  test.each(['free', 'occupied'])(
    'a create without a response is found on a table shown as %s',
    async (shown) => {
      const till = await startTill();
      await till.open(AT_TABLE);
      await tap('cay');
      // The ticket is created but its response never arrives, so the till reports a failure
      // although the table now has a bill.
      await cloud.control('fault', { on: 'ticketsv3', loseAnswer: true });
      await press(actions.handleCloseTicket);
      expect(till.alerts.at(-1)).toBe('Adisyon kaydedilemedi.');
      await till.leave();

      // The table plan may or may not have caught up. As free, the visit asks for a new ticket; as
      // occupied, it names the one that the lost request created.
      const currentTicketId = shown === 'free' ? null : (await till.tickets())[0]?.id;
      await till.open({
        department: HALL,
        table: { ...TABLE, currentTicketId },
        createNewTicket: !currentTicketId,
      });
      await press(actions.handleCloseTicket);
      // Sending again must find the stored ticket instead of creating a second one, and the slip
      // that was withheld the first time prints once.
      expect([(await till.tickets()).length, await till.slipsWith('Cay')]).toEqual([1, 1]);
    },
  );

  test("another department's menu is replaced, and stored without list prices", async () => {
    const till = await startTill();
    const list = { isActive: true, priceTagProducts: [{ portionId: 'cay-tam', price: 10, isSalable: true }] };
    // Slower than the menu, so the start-up has to wait for it.
    jest
      .spyOn(priceTagService, 'getAllPriceTags')
      .mockImplementation(() => new Promise((resolve) => setTimeout(resolve, 400, answer([list]))));
    const { deptSetDepartments, deptSetSalesCategories } = useDepartmentStore.getState();
    deptSetDepartments([HALL, COUNTER]);
    // A menu held for the hall, which the counter must not sell from.
    deptSetSalesCategories({ categories: [{ id: 'meze', name: 'Meze' }], departmentId: HALL.id });
    await till.open({ department: COUNTER });
    // The list price of 10 replaces the menu's 25, so the visit did not finish before the slower
    // price list was in.
    expect(productOf('cay').price).toBe(10);
    expect(useDepartmentStore.getState().deptSalesCategories[0]?.departmentId).toBe(COUNTER.id);
    await till.leave();

    // Now there is no price list. If the list price had been written into the stored menu, the tea
    // would still cost 10 here; 25 shows that the list is applied on top of the stored prices.
    queryClient.setQueryData(queryKeys.priceTags('All', useBTMStore.getState().selectedBranch?.id), []);
    await till.open({ department: COUNTER });
    expect(productOf('cay').price).toBe(25);
  });

  test('prices changed on this till reach the next sale, although the old ones are cached', async () => {
    const till = await startTill();
    await till.open(AT_TABLE);
    await till.leave();
    // Cuts the held menu down to its first category and then marks it as changed, so the next
    // visit has to replace it.
    const held = useDepartmentStore.getState().deptSalesCategories;
    await press(() => useDepartmentStore.getState().deptSetSalesCategories(held.slice(0, 1)));
    await press(notifySaleMenuChanged);
    const list = { isActive: true, priceTagProducts: [{ portionId: 'cay-tam', price: 10, isSalable: true }] };
    jest
      .spyOn(priceTagService, 'getAllPriceTags')
      .mockImplementation(() => new Promise((resolve) => setTimeout(resolve, 400, answer([list]))));
    invalidatePriceTags();

    await till.open(AT_TABLE);
    // The optional access covers the time before the new menu arrives, when the product may be
    // missing.
    await waitFor(() => expect(productOf('cay')?.price).toBe(10));
    expect(useDepartmentStore.getState().deptIsMenuOutdated).toBe(false);
  });

  test('a new price reaches a bill that stays on the screen, but not what is being ordered', async () => {
    const till = await startTillWithBill();
    await till.open(till.occupied);
    // On the first pass nothing is being ordered, so the tea goes from 25 to the list's 10, and is
    // then ordered. On the second pass the list says 15, but with that unsent tea on the ticket
    // the price stays at 10. Both passes therefore expect 10.
    for (const price of [10, 15]) {
      const list = { isActive: true, priceTagProducts: [{ portionId: 'cay-tam', price, isSalable: true }] };
      jest.spyOn(priceTagService, 'getAllPriceTags').mockResolvedValue(answer([list]) as never);
      await press(invalidatePriceTags);
      await pause(50);
      expect(productOf('cay').price).toBe(10);
      await tap('cay');
    }
  });

  test('a bill is shown while its menu is read again, and then has the new prices', async () => {
    const till = await startTillWithBill();
    const ticketId = till.occupied.table.currentTicketId;
    const key = queryKeys.categories(HALL.id);
    // Rewrites the cached menu so that tea costs 20, which tells a cached price from one just
    // read. The update time of 1 makes the entry ancient, so it is read again.
    const menu = JSON.stringify(queryClient.getQueryData(key)).replaceAll('"price":25', '"price":20');
    queryClient.setQueryData(key, JSON.parse(menu), { updatedAt: 1 });
    // Taken before the spy replaces it; calling it through the module inside the mock would call
    // the mock again.
    const { readMenu } = saleDepartmentService;
    let readOn = () => {};
    jest.spyOn(saleDepartmentService, 'readMenu').mockImplementation(async (departmentId) => {
      // Holds the read until the test calls readOn, which leaves time to look at the screen in
      // between.
      await new Promise<void>((resolve) => (readOn = resolve));
      return readMenu(departmentId);
    });
    // Uses enter, because open would wait for the very read that is being held.
    await till.enter({ ...till.occupied, ticketId });
    await waitFor(() => expect(edited().products).toHaveLength(1), SLOW);
    expect(productOf('cay').price).toBe(20);
    await press(readOn);
    await waitFor(() => expect(productOf('cay').price).toBe(25), SLOW);
    // Cached prices were on show for a while, but the read succeeded in the end, so there is
    // nothing to warn about.
    expect(till.alerts).not.toContainEqual(expect.stringContaining('Son bilinen fiyatlar'));
  });

  test('the active price list outlives its cache entry if it cannot be read again', async () => {
    const till = await startTill();
    const list = { isActive: true, priceTagProducts: [{ portionId: 'cay-tam', price: 10, isSalable: true }] };
    const read = jest.spyOn(priceTagService, 'getAllPriceTags').mockResolvedValue(answer([list]) as never);
    await till.open(AT_TABLE);
    await till.leave();
    // Removes the price list from the query cache, so that 10 can come only from a copy kept
    // elsewhere. Without one the tea would fall back to the menu's 25.
    queryClient.removeQueries({ queryKey: ['priceTags'] });
    read.mockResolvedValue(noAnswer);
    await till.open(AT_TABLE);
    expect(productOf('cay').price).toBe(10);
    expect(till.alerts).toEqual([expect.stringContaining('Son bilinen fiyatlar')]);
  });

  test.each([
    ['an unreadable menu', notifySaleMenuChanged],
    ['a stalled price list read', invalidatePriceTags],
  ])('after a change, %s opens the sale with the last prices and a warning', async (_, change) => {
    const till = await startTill();
    await till.open(AT_TABLE);
    await till.leave();
    await cloud.control('fault', { on: 'menus/PosMenu', refuse: 'Hata', times: 9 });
    // A promise that never settles: the sale has to give up waiting by itself. Both obstacles are
    // set up in both rows, and the change decides which read is needed again.
    jest.spyOn(priceTagService, 'getAllPriceTags').mockReturnValue(new Promise(() => {}));
    await press(change);
    // The stalled read keeps the client fetching, so open would never see it idle.
    await till.enter(AT_TABLE);
    await waitFor(() => expect(productOf('cay')?.price).toBe(25), SLOW);
    await pause(0);
    expect(till.alerts).toEqual([expect.stringContaining('Son bilinen fiyatlar')]);
    // The menu stays marked as outdated if it was the menu that could not be read, so a later
    // visit tries again. A change of price lists does not set the mark at all.
    expect(useDepartmentStore.getState().deptIsMenuOutdated).toBe(change === notifySaleMenuChanged);
  });

  test.each(['tags/price-tags', 'ticket-tag-groups'])(
    'a sale opens with a warning if %s could never be read',
    async (path) => {
      const till = await startTill();
      await cloud.control('fault', { on: path, refuse: 'Hata', times: 2 });
      await till.open(AT_TABLE);
      expect(productOf('cay').price).toBe(25);
      // With no earlier answer to fall back on, the menu's own price is used, and a single warning
      // covers the missing data.
      expect(till.alerts).toEqual([expect.stringContaining('etiketler alınamadı')]);
    },
  );

  test.each([
    ["the held menu is another department's", COUNTER, 500],
    ['the cloud refuses the read', HALL, 404],
  ])('an outdated menu is not used if %s', async (_, department, status) => {
    const till = await startTill();
    const { deptSetDepartments, deptSetSalesCategories } = useDepartmentStore.getState();
    deptSetDepartments([HALL, COUNTER]);
    deptSetSalesCategories({ categories: [{ id: 'meze', name: 'Meze' }], departmentId: HALL.id });
    notifySaleMenuChanged();
    // The first row has nothing to fall back on, as the held menu is the hall's. In the second the
    // department matches, but a 404 is the cloud's answer about this menu and not a passing
    // failure, so the held one is not used either.
    await cloud.control('fault', { on: 'menus/PosMenu', refuse: 'Hata', status, times: 9 });
    await till.open({ department });
    expect(till.routes()).toEqual(['TableListScreen']);
  });

  test("the counter opened from the home screen does not inherit the hall's tag groups", async () => {
    const till = await startTill();
    const { deptSetDepartments, deptSetSalesCategories, deptSetTicketTagGroups } =
      useDepartmentStore.getState();
    deptSetDepartments([COUNTER, HALL]);
    deptSetSalesCategories({ categories: [{ id: 'meze', name: 'Meze' }], departmentId: HALL.id });
    deptSetTicketTagGroups([{ id: 'guests', name: 'Kişi', forceValue: true } as TicketTagGroup]);
    // Without params the till has to pick the department itself, and its tag groups must come from
    // that choice and not from what the store still holds.
    await till.open(undefined);
    expect(edited().departmentId).toBe(COUNTER.id);
    expect(getSaleScreenState().ticketTagGroups).not.toContainEqual(
      expect.objectContaining({ id: 'guests' }),
    );
  });

  test("a counter's mandatory fee is asked for, also from the home screen and after a failed read", async () => {
    // Spied on before the till starts, so that the timers of the screen are recorded as it sets
    // them.
    const setInterval = jest.spyOn(globalThis, 'setInterval');
    const till = await startTill();
    await cloud.control('require-tag', { world: till.company, groupId: 'servis' });
    useDepartmentStore.getState().deptSetDepartments([COUNTER, HALL]);
    // Makes the first read of the counter's groups fail, so the sale opens without them.
    await cloud.control('fault', { on: `${COUNTER.id}/ticket-tag-groups`, refuse: 'Hata', times: 2 });
    await till.open(undefined);
    await tap('cay');
    // Runs the recorded ten-second timers by hand instead of waiting for them; timers with other
    // periods are left alone.
    for (const [tick, time] of setInterval.mock.calls) if (time === 10_000) await press(tick);
    await waitFor(() => expect(getSaleScreenState().ticketTagGroups).not.toEqual([]));
    await press(actions.handleCloseTicket);
    // The send stops at the dialog for the fee that was unknown when the sale opened.
    expect(getSaleScreenState().selectedTagGroup?.id).toBe('servis');

    const ofHall = [{ id: 'guests', name: 'Kişi', ticketTags: [{ id: 'two', name: '2' }] }];
    queryClient.setQueryData(queryKeys.ticketTagGroups(HALL.id), ofHall);
    // Moving the ticket to the hall has to switch the groups along with it. They are already
    // cached, so the change shows without a request.
    await press(() => actions.setTicket({ ...edited(), departmentId: HALL.id }));
    expect(getSaleScreenState().ticketTagGroups).toEqual(ofHall);
  });

  test('unreadable templates and redirections leave the stored ones in place', () => {
    const stored = { prtTemplates: [makeTemplate('slip')], prtPrinterMaps: [makeMap('kitchen', 'slip')] };
    usePrinterStore.setState(stored);
    // Neither templates nor redirections are passed, as when their reads fail. Undefined has to
    // mean "keep", or one failed read would leave the till without print settings.
    storeLookups({ printersData: [makePrinter('kitchen')] });
    expect(usePrinterStore.getState()).toMatchObject(stored);
  });

  test('a ticket that arrives after the user has left is dropped', async () => {
    const till = await startTillWithBill();
    await cloud.control('fault', { on: 'GET transactions/v1/tickets/', delay: 600 });
    // Uses enter, because open would wait for the ticket, and the point is to leave before it
    // arrives.
    await till.enter(till.occupied);
    await pause(100);
    await till.leave();
    await till.open({ department: HALL, table: { id: 'salon-2' } });
    // The ticket takes 600 ms. With the 100 ms before leaving, this pause lasts well past its
    // arrival, so a late answer would have overwritten the second table by now.
    await pause(700);
    expect([edited().id, edited().tableId]).toEqual([undefined, 'salon-2']);
  });
});

test('a mandatory tag is asked for until it has a value, and blocks the send', async () => {
  const till = await startTill();
  const group = { forceValue: true, ticketTags: [{ id: 'two', name: '2' }] };
  // Two of the three mandatory groups must not be asked for: one is switched off for the till, and
  // the other offers no tag to choose. Asking for either would block the sale for good.
  queryClient.setQueryData(queryKeys.ticketTagGroups(HALL.id), [
    { ...group, id: 'off', name: 'Kapalı', posActive: false },
    { ...group, id: 'empty', name: 'Boş', ticketTags: [] },
    { ...group, id: 'guests', name: 'Kişi' },
  ]);
  // Gives false while the dialog is closed, and otherwise the id of the group it asks for.
  const asked = () =>
    useUiStore.getState().mdlShowTicketTagsModal && getSaleScreenState().selectedTagGroup?.id;
  const closeDialog = () => press(() => useUiStore.getState().mdlSetShowTicketTagsModal(false));
  await till.open(AT_TABLE);
  // Closing the dialog without an answer must bring it back, as the group still has no value.
  await closeDialog();
  expect(asked()).toBe('guests');
  await tap('cay');
  await press(actions.handleCloseTicket);
  expect(await till.tickets()).toEqual([]);

  // The ticket's tag refers to its group by name and not by id.
  await press(() => actions.setTicket({ ...edited(), tags: [{ tagGroupName: 'Kişi', tagName: '2' }] }));
  await closeDialog();
  expect(asked()).toBe(false);
});

test('an order at the counter belongs to the day that another till has begun meanwhile', async () => {
  const till = await startTill();
  await till.open({ department: COUNTER });
  // Goes straight to the service, as another till would, so the sale on the screen hears of the
  // new day only through the refetch below.
  await cyclesService.transferOpenTicketsToNextDay('2026-01-01T03:00:00');
  const today = await cyclesService.getCurrentDate();
  await press(() => queryClient.refetchQueries({ queryKey: ['businessDate'] }));

  await tap('cay');
  await press(actions.handleCloseTicket);
  // The ticket carries a plain date and the period a date with a time, so the first ten characters
  // are compared.
  expect(await till.tickets()).toMatchObject([{ businessDate: today?.businessDate.slice(0, 10) }]);
});

test('an order is not sent once the day has ended', async () => {
  const till = await startTill();
  await till.open({ department: COUNTER });
  // Ends the day while the sale is open; the product can still be added, but the send has to
  // refuse.
  await press(() => useConfigStore.getState().setConfigBusinessDate(null));
  await tap('cay');
  await press(actions.handleCloseTicket);
  expect(await till.tickets()).toEqual([]);
});

test("a table's ticket chosen at the takeaway counter opens in its own department", async () => {
  const till = await startTillWithBill();
  useDepartmentStore.getState().deptSetDepartments([HALL, COUNTER]);
  await till.open({ department: COUNTER });
  await tap('su');
  await press(actions.onSaveTicket);
  // Puts the stored order on hold by hand, in the till's records and on the screen, and stays on
  // it, so the next step replaces a held ticket that is still displayed.
  const held = { ...edited(), orderStatus: 'Pending' };
  applyHold(held);
  await press(() => actions.setTicket(held));
  const id = till.occupied.table.currentTicketId;
  // Apart from id and department, the fields passed are those of the order on the screen. The
  // table can therefore only come from reading the chosen ticket.
  await press(() => selectTicket({ ...edited(), id, departmentId: HALL.id }));
  await waitFor(() => expect(edited().tableId).toBe(TABLE.id), SLOW);
  expect(useDepartmentStore.getState().deptSalesCategoriesDepartmentId).toBe(HALL.id);
  // The hold button belongs to the takeaway counter, so it has to go once the hall's ticket is
  // shown, on the same screen.
  expect([screen.queryByText('ASKIYA AL'), till.routes()]).toEqual([null, ['TableListScreen', 'SaleScreen']]);
  // The held order that was on the screen prints only with its payment.
  expect(await till.slipsWith('Su')).toBe(0);
});

test("a table's bill keeps the prices of its own hall, whichever hall the table plan shows", async () => {
  const till = await startTillWithBill();
  const terrace = { ...HALL, id: 'teras', name: 'Teras' };
  useDepartmentStore.getState().deptSetDepartments([terrace, HALL]);
  // Enters with the wrong hall on purpose: the department stored with the ticket decides about
  // menu and prices, not the one in the params.
  await till.open({ ...till.occupied, department: terrace });
  expect(getSaleScreenState().selectedDepartment?.id).toBe(HALL.id);
  expect(useDepartmentStore.getState().deptSalesCategoriesDepartmentId).toBe(HALL.id);
});

test("after another counter's order, the next one is sold at this till's own counter", async () => {
  const till = await startTill();
  const other = { ...COUNTER, id: 'paket', name: 'Büfe' };
  useDepartmentStore.getState().deptSetDepartments([COUNTER, other]);
  await till.open({ department: COUNTER });
  await tap('cay');
  // Switches the sale to the other counter, as opening one of its orders would. Once the order is
  // held, the empty ticket must return to the counter the screen was entered with.
  await press(() => getSaleScreenState().setSelectedDepartment(other));
  await press(actions.handleHoldTicket);
  expect(getSaleScreenState().selectedDepartment?.id).toBe(COUNTER.id);
});

test('a slow send shows on its button, which works again after a refusal', async () => {
  const till = await startTill();
  await till.open(AT_TABLE);
  await tap('cay');
  await press(() => useSaleStore.getState().setSaleMobileActiveTab('basket'));
  await cloud.control('fault', { on: 'ticketsv3', delay: 200, refuse: 'Hata', status: 400 });
  fireEvent.press(screen.getByText('GÖNDER'));
  // Checked without waiting, so the button has to be busy right after the press, before the
  // delayed refusal arrives.
  expect(screen.getByRole('button', { name: 'GÖNDER', busy: true })).toBeOnTheScreen();
  // Waits for the label to come back and presses again. The refusal hit the first attempt, so this
  // one goes through, and the single slip below belongs to it.
  fireEvent.press(await screen.findByText('GÖNDER', {}, SLOW));
  await waitFor(() => expect(till.routes()).toEqual(['TableListScreen']), SLOW);
  expect(await till.slipsWith('Cay')).toBe(1);
});

test('guests who order and pay while the last payment runs get a bill each', async () => {
  const till = await startTill();
  await till.open({ department: COUNTER });
  await press(() => useSaleStore.getState().setSaleMobileActiveTab('basket'));
  await tap('cay');
  await press(() => {
    useRoleStore.setState({ roleUserRole: allFlags(true) });
    const configBranchSettings = { generalSettings: { quickPayment: true } } as BranchSettings;
    useConfigStore.setState({ configBranchSettings });
  });
  await cloud.control('fault', { on: 'payments', delay: 300 });
  // All three sales happen within one action, without waiting for a payment. The later guests'
  // products must go to new bills, although the first payment is still delayed by 300 ms.
  await press(() => {
    const pay = screen.getByText('NAKİT');
    fireEvent.press(pay);
    for (const id of ['su', 'cay']) actions.handleProductSelect(productOf(id));
    fireEvent.press(pay);
    actions.handleProductSelect(productOf('su'));
    fireEvent.press(pay);
  });
  const bills = async () => (await till.tickets()).map(({ isPaid, products }) => [isPaid, products.length]);
  // One bill for each press, in order: a tea, then water and tea, then water, which makes 1, 2 and
  // 1 lines.
  await waitFor(
    async () =>
      expect(await bills()).toEqual([
        [true, 1],
        [true, 2],
        [true, 1],
      ]),
    SLOW,
  );
  // Water is on two of the bills, and each of them prints an order slip and a receipt, which makes
  // four.
  await waitFor(async () => expect(await till.slipsWith('Su')).toBe(4), SLOW);
});

test("the device's back key asks before it discards an order", async () => {
  const listen = jest.spyOn(BackHandler, 'addEventListener');
  const till = await startTill();
  await till.open(AT_TABLE);
  await tap('cay');
  // Takes the listener registered last, the one in force after the tea was ordered; an earlier one
  // might still see an empty ticket.
  const pressBack = listen.mock.lastCall?.[1] as () => boolean;
  hearAlerts(async () => false);
  // True tells Android that the key press has been handled, so it does not go back by itself while
  // the question is open.
  await press(() => expect(pressBack()).toBe(true));
  expect(edited().products).toHaveLength(1);
  hearAlerts(async () => true);
  await press(pressBack);
  expect(till.routes()).toEqual(['TableListScreen']);
});

test.each(['ticketsv3', 'add-product'])(
  'after a restart during a %s request, the order prints once although nobody opens its ticket',
  async (path) => {
    const till = await startTillWithBill();
    // The two requests need different starts: a free table makes the send create a ticket, while a
    // table with a bill makes it add to that ticket.
    await till.open(
      path === 'ticketsv3' ? { department: HALL, table: { id: 'salon-2', name: 'Salon 2' } } : till.occupied,
    );
    await tap('su');
    await cloud.control('fault', { on: path, loseAnswer: true });
    await press(actions.handleCloseTicket);
    await till.leave();
    // The response was lost, so the till does not know whether the order was stored, and leaving
    // must not print it on a guess.
    expect(await till.slipsWith('Su')).toBe(0);

    // The till first opens in another branch, whose tickets say nothing about this order.
    selectBranch('besiktas');
    await printLeftLines();
    selectBranch('kadikoy');
    expect(await till.slipsWith('Su')).toBe(0);
    // The second run has to find nothing left to do, so one slip for the water proves that the
    // first run settled its record. The tea keeps its one slip from the original send.
    for (const _ of [1, 2]) expect(await printLeftLines()).toBe(true);
    expect([await till.slipsWith('Su'), await till.slipsWith('Cay')]).toEqual([1, 1]);
  },
);

test.each(['ticketsv3', 'add-product'])(
  'after a %s request without a response, the order prints once the waiter has left it',
  async (path) => {
    const till = await startTillWithBill();
    // A second tree next to the till, which stays mounted, so recovery runs while the sale is
    // open.
    render(<SlipRecovery />);
    await till.open(
      path === 'ticketsv3' ? { department: HALL, table: { id: 'salon-2', name: 'Salon 2' } } : till.occupied,
    );
    await tap('su');
    await cloud.control('fault', { on: path, loseAnswer: true });
    // Refuses the reads with which the till could find out at once what became of the order.
    await cloud.control('fault', { on: 'GET transactions/v1/', refuse: 'Hata', times: 2 });
    await press(actions.handleCloseTicket);
    await pause(300);
    // The waiter is still at the ticket and may send again, so recovery has to leave it alone
    // until the screen is left.
    expect([till.routes().at(-1), await till.slipsWith('Su')]).toEqual(['SaleScreen', 0]);
    await cloud.control('clear-faults');
    await till.leave();
    await waitFor(async () => expect(await till.slipsWith('Su')).toBe(1), SLOW);
  },
);

test('an order whose response is lost after the waiter has left prints', async () => {
  const till = await startTillWithBill();
  render(<SlipRecovery />);
  await till.open(till.occupied);
  await tap('su');
  await cloud.control('fault', { on: 'add-product', delay: 500, loseAnswer: true });
  // Not awaited: the screen is left after 300 ms, while the request still has 200 ms to go. Its
  // loss is noticed when there is no sale screen any more to deal with it.
  const sent = actions.handleCloseTicket();
  await pause(300);
  await till.leave();
  await sent;
  await waitFor(async () => expect(await till.slipsWith('Su')).toBe(1), SLOW);
});

test('an order without a response does not print half an hour later, unlike a newer one', async () => {
  const till = await startTillWithBill();
  await till.open({ department: HALL, table: { id: 'salon-2', name: 'Salon 2' } });
  await tap('su');
  await cloud.control('fault', { on: 'ticketsv3', loseAnswer: true });
  await cloud.control('fault', { on: 'GET transactions/v1/', refuse: 'Hata', times: 9 });
  await press(actions.handleCloseTicket);
  await till.leave();
  await cloud.control('clear-faults');
  // The argument is worked out while the spy still passes calls on to the real clock. From then on
  // Date.now stands still 30 minutes ahead, so the water's record is old and anything stored later
  // is new.
  jest.spyOn(Date, 'now').mockReturnValue(Date.now() + 1_800_000);
  await till.open(till.occupied);
  await tap('ayran');
  await press(actions.onSaveTicket);
  // Signed out, leaving prints nothing, so the ayran is also left for the recovery run and both
  // records are judged there.
  useAuthCoreStore.setState({ authIsAuthenticated: false });
  await till.leave();
  useAuthCoreStore.setState({ authIsAuthenticated: true });
  await printLeftLines();
  expect([await till.slipsWith('Su'), await till.slipsWith('Ayran')]).toEqual([0, 1]);
});

/**
 * Pays the tea's full price of 25 through the sale's own payment service, which keeps a record of
 * payments left open.
 */
const pay = (ticketId: string) =>
  salePaymentService.submitPayment(
    ticketId,
    { paymentTypeId: 'nakit', amount: 25, processTime: Date.now() },
    0,
  );

test('a payment without a response gets its receipt once the waiter has left the bill', async () => {
  const till = await startTillWithBill();
  render(<SlipRecovery />);
  await till.open(till.occupied);
  await cloud.control('fault', { on: 'payments', loseAnswer: true });
  // With the reads refused too, the till cannot check whether the payment was booked, so the
  // receipt has to wait.
  await cloud.control('fault', { on: 'GET transactions/v1/tickets/', refuse: 'Hata', times: 9 });
  await press(() => pay(String(edited().id)));
  await cloud.control('clear-faults');
  await pause(300);
  // The one slip is the order's own. The receipt is the second, and follows after the bill has
  // been left.
  expect(await till.slipsWith('Cay')).toBe(1);
  await till.leave();
  await waitFor(async () => expect(await till.slipsWith('Cay')).toBe(2), SLOW);
});

describe('stored lines that have not been printed', () => {
  // Saves the tea without sending it: the cloud has the line, the ticket stays on the screen, and
  // no slip is out. The tests below start from this state and ask when that slip may or must
  // print.
  async function startTillWithStoredTea(params: MainRoutes['SaleScreen'] = AT_TABLE) {
    const till = await startTill();
    await till.open(params);
    await tap('cay');
    await press(async () => expect(await actions.onSaveTicket()).toBe((await till.tickets())[0]?.id));
    expect([edited().products.length, await till.slipsWith('Cay')]).toEqual([1, 0]);
    return till;
  }

  test('print when the screen is taken down, as by the lock of the till', async () => {
    const till = await startTillWithStoredTea();
    // Replaces the whole tree, navigator included, so the screen is unmounted without any
    // navigation.
    screen.rerender(<Blank />);
    expect(await till.slipsWith('Cay')).toBe(1);
  });

  test.each([
    ['at once, although the printers could not be read before', true],
    ['with the next visit after a logout', false],
  ])('print %s', async (_, isSignedIn) => {
    const till = await startTillWithStoredTea();
    const ticketId = edited().id;
    // Empties the printer data, so a slip can print on leaving only if the printers are read again
    // first.
    await press(usePrinterStore.getState().prtClearPrinterData);
    useAuthCoreStore.setState({ authIsAuthenticated: isSignedIn });
    await till.leave();
    await pause(300);
    expect(await till.slipsWith('Cay')).toBe(isSignedIn ? 1 : 0);
    useAuthCoreStore.setState({ authIsAuthenticated: true });
    await till.open({ department: HALL, ticketId });
    await till.leave();
    // One slip in both rows: the visit prints what the logout held back, but repeats nothing that
    // is already out.
    expect(await till.slipsWith('Cay')).toBe(1);
  });

  test.each([
    { isPaid: true, next: 'SaleScreen' },
    { isPaid: false, next: 'SaleScreen' },
    { isPaid: true, next: 'EndOfDayScreen', returnsTo: 'EndOfDayScreen' as const },
  ])('print at the end of a takeaway payment (%j)', async ({ isPaid, next, returnsTo }) => {
    const till = await startTillWithStoredTea({ department: COUNTER, returnsTo });
    // The value of next serves twice, as the route expected at the end and as the payment's id.
    // The same id is passed on completion, which marks the payment as this till's own.
    rememberOwnPayment(String(edited().id), next);
    await press(() => actions.onPaymentComplete({ ...edited(), isPaid, payments: [{ id: next }] }));
    expect([edited().products, till.routes().at(-1)]).toEqual([[], next]);
    // A paid ticket also gets its receipt.
    expect(await till.slipsWith('Cay')).toBe(isPaid ? 2 : 1);
  });

  /** Signed out, the screen prints nothing when it is left. */
  async function restart(till: Awaited<ReturnType<typeof startTill>>) {
    // Signing out has to come before leaving, or leaving would print the lines that the test wants
    // to find still due.
    useAuthCoreStore.setState({ authIsAuthenticated: false });
    await till.leave();
    useAuthCoreStore.setState({ authIsAuthenticated: true });
    expect(await till.slipsWith('Cay')).toBe(0);
  }

  test('print without a visit after a restart, once the departments are known', async () => {
    const till = await startTillWithStoredTea();
    await restart(till);
    const { deptDepartments, deptClearDepartments, deptSetDepartments } = useDepartmentStore.getState();
    deptClearDepartments();
    render(<SlipRecovery />);
    // Lets recovery run while no departments are known, so the slip has to come from their arrival
    // and not from the first attempt.
    await pause(300);
    deptSetDepartments(deptDepartments);
    await waitFor(async () => expect(await till.slipsWith('Cay')).toBe(1), SLOW);
  });

  test('print also if they become due while the slips of another ticket are looked up', async () => {
    const till = await startTillWithStoredTea();
    await restart(till);
    const { storedLines } = getWritesState();
    // Files the line under another ticket, so the first run is busy for 200 ms with a lookup that
    // has nothing to do with the tea.
    setWritesState('test', { storedLines: storedLines.map((line) => ({ ...line, ticketId: 'other' })) });
    await cloud.control('fault', { on: 'tickets/other', delay: 200 });
    const first = printLeftLines();
    await pause(50);
    // Puts the real line back in the middle of that run. The second call must not be content with
    // joining the first, which began without this line.
    setWritesState('test', { storedLines });
    expect(await Promise.all([first, printLeftLines()])).toEqual([true, true]);
    expect(await till.slipsWith('Cay')).toBe(1);
  });

  test('print after the visit if their ticket is opened while they are looked up', async () => {
    const till = await startTillWithStoredTea();
    const ticketId = String(edited().id);
    await restart(till);
    await cloud.control('fault', { on: `tickets/${ticketId}`, delay: 1000 });
    const printing = printLeftLines();
    await pause(100);
    // The lookup takes a second and the ticket is opened after a tenth of it. When the answer
    // comes, the lines belong to the open sale, which prints them on leaving; printing here as
    // well would give two slips.
    await till.open({ department: HALL, ticketId });
    await printing;
    expect(await till.slipsWith('Cay')).toBe(0);
    await till.leave();
    expect(await till.slipsWith('Cay')).toBe(1);
  });

  test('do not print while the request that takes their order off hold can still be refused', async () => {
    const till = await startTillWithStoredTea({ department: COUNTER });
    const ticketId = String(edited().id);
    await press(actions.handleHoldTicket);
    await till.leave();
    const order = (await ticketService.getTicketById(ticketId)) as Ticket;
    await cloud.control('fault', { on: 'recall', delay: 1000, refuse: 'Kapalı', status: 400 });
    // Starts taking the order off hold, which is refused after a second. The recovery run at about
    // half that time meets a request still under way and must not treat the order as released,
    // since a held order prints with its payment.
    const recall = recallOnce(ticketId, order);
    await pause(500);
    await printLeftLines();
    await recall;
    expect(await till.slipsWith('Cay')).toBe(0);
  });

  test('print after a restart that interrupted a merge', async () => {
    const till = await startTillWithBill();
    await till.open({ department: HALL, table: { id: 'salon-2', name: 'Salon 2' } });
    await tap('su');
    await press(actions.onSaveTicket);
    const ticketId = String(edited().id);
    const hostId = till.occupied.table.currentTicketId;
    await cloud.control('fault', { on: 'change-table', delay: 500, loseAnswer: true });
    const merge = moveOnce({ ticketId, tableId: TABLE.id, hostId });
    await pause(300);
    // Refusing the reads begins once the move is on its way, so it stops the till from checking
    // the result and not from starting.
    await cloud.control('fault', { on: 'GET transactions/v1/tickets/', refuse: 'Hata', times: 9 });
    await merge;
    await cloud.control('clear-faults');
    useAuthCoreStore.setState({ authIsAuthenticated: false });
    await till.leave();
    useAuthCoreStore.setState({ authIsAuthenticated: true });
    // Only the read of the merged ticket shows where the line is.
    await printLeftLines();
    await printLeftLines();
    expect(await till.slipsWith('Su')).toBe(1);
  });

  test('print after a restart also if the order was on hold before it got its table', async () => {
    const till = await startTillWithStoredTea();
    // Held through the service, so the till's own records still have the tea as an ordinary table
    // order while the cloud has the ticket on hold. The hold must not keep a table's order from
    // the kitchen.
    await ticketService.holdTicket(String(edited().id), COUNTER.id);
    await restart(till);
    await printLeftLines();
    expect(await till.slipsWith('Cay')).toBe(1);
  });

  test('print after a restart that interrupted the move of an order that another till has held', async () => {
    const till = await startTillWithStoredTea({ department: COUNTER });
    const ticketId = edited().id;
    await press(actions.handleHoldTicket);
    // Wipes the till's record of the line, as if another till had taken and held the order. What
    // prints later must then be learned from the ticket itself.
    setWritesState('test', { storedLines: [] });
    await till.leave();
    await till.open({ department: COUNTER, ticketId });
    act(() => useDepartmentStore.getState().deptSetDepartments([HALL, COUNTER]));
    // The move succeeds in the cloud, but the till does not hear of it before the restart. In the
    // hall the order is due at once, so recovery has to print it.
    await cloud.control('fault', { on: 'change-department', loseAnswer: true });
    await press(() => actions.handleChangeDepartmentSave(HALL));
    await restart(till);
    await printLeftLines();
    expect(await till.slipsWith('Cay')).toBe(1);
  });

  test.each([
    ['an order at a table', AT_TABLE],
    ['a takeaway order', { department: COUNTER }],
    ['a held order', { department: COUNTER }],
    ['an order that another till has held', { department: COUNTER }],
  ])('print after a restart that interrupted the payment of %s', async (order, params) => {
    const till = await startTillWithStoredTea(params);
    const ticketId = String(edited().id);
    // Matches both held rows. The last one also loses the stored lines, so that this till knows
    // the order only from the cloud.
    if (order.includes('held')) await press(actions.handleHoldTicket);
    if (order.includes('another till')) setWritesState('test', { storedLines: [] });
    await cloud.control('fault', { on: 'payments', loseAnswer: true });
    await cloud.control('fault', { on: 'GET transactions/v1/tickets/', refuse: 'Hata', times: 9 });
    await pay(ticketId);
    await cloud.control('clear-faults');
    await restart(till);
    // The payment did arrive, although neither its response nor a read could tell the till so.
    expect((await till.tickets())[0]?.isPaid).toBe(true);
    render(<SlipRecovery />);
    // A receipt may add to the count, so the test only asks for the tea to be on some slip.
    await waitFor(async () => expect(await till.slipsWith('Cay')).toBeGreaterThan(0), SLOW);
  });

  test.each([
    ['an order at a table', AT_TABLE],
    ['a held order', { department: COUNTER }],
  ])('print after a restart that came between the payment of %s and its slips', async (order, params) => {
    const till = await startTillWithStoredTea(params);
    const ticketId = String(edited().id);
    if (order.includes('held')) {
      await press(actions.handleHoldTicket);
      await till.leave();
      await till.open({ ...params, ticketId });
      // The order comes off hold before it is paid, so its slip is already due when the restart
      // gets in between.
      await press(() => takeOffHold(edited()));
    }
    await pay(ticketId);
    await restart(till);
    await printLeftLines();
    expect(await till.slipsWith('Cay')).toBeGreaterThan(0);
  });

  // Calls the plain payment service and so leaves no record of an own payment, just as if another
  // till had taken the money.
  const payElsewhere = (ticketId: string) =>
    paymentService.savePayment(ticketId, { paymentTypeId: 'nakit', amount: 25 } as SavePaymentRequest);

  test.each<[string, MainRoutes['SaleScreen'], (ticketId: string) => Promise<unknown>]>([
    ['if another till has cancelled their ticket', AT_TABLE, ticketService.cancelTicket],
    ['if another till has cancelled a takeaway order', { department: COUNTER }, ticketService.cancelTicket],
    [
      'if the guests have eaten and paid',
      AT_TABLE,
      async (ticketId) => {
        await payElsewhere(ticketId);
        // Fifteen minutes after the order the bill is paid: by then the guests have been served,
        // and a slip would have the kitchen prepare the tea again.
        jest.spyOn(Date, 'now').mockReturnValue(Date.now() + 900_000);
      },
    ],
    [
      'that took half an hour',
      AT_TABLE,
      async () => jest.spyOn(Date, 'now').mockReturnValue(Date.now() + 1_800_000),
    ],
  ])('do not print after a restart %s', async (_, params, change) => {
    const till = await startTillWithStoredTea(params);
    const ticketId = String(edited().id);
    await restart(till);
    // Runs after the restart, so the till has no part in the change and learns of it when it looks
    // the ticket up.
    await change(ticketId);
    await printLeftLines();
    expect(await till.slipsWith('Cay')).toBe(0);
  });

  test.each([
    ['at once', AT_TABLE, 0],
    ['before the delivery', { department: PHONE }, 900_000],
  ])('print after a restart, without a receipt, if another till was paid %s', async (_, params, later) => {
    const till = await startTillWithStoredTea(params);
    const ticketId = String(edited().id);
    await restart(till);
    await payElsewhere(ticketId);
    // The same fifteen minutes that silence a table's paid order do not count here, as a phone
    // order may be paid long before it is prepared.
    if (later) jest.spyOn(Date, 'now').mockReturnValue(Date.now() + later);
    await printLeftLines();
    // One slip means the order alone; the receipt is left to the till that took the payment.
    expect(await till.slipsWith('Cay')).toBe(1);
  });

  test('print after a restart without the receipt, which follows once their card payment is settled', async () => {
    const till = await startTillWithStoredTea();
    const ticketId = String(edited().id);
    await restart(till);
    const payments = [{ paymentTypeId: 'kart', amount: 25 }];
    const booking = { ticketIds: [ticketId], currencyId: 'tl', orderId: 'sale', payments };
    // Books the card payment under the order number "sale", and the pending entry below carries
    // the same number. The ticket is thus paid in the cloud while the till still counts the
    // payment as open.
    await paymentService.savePaymentList(booking as PaymentListRequest, currentBranchId());
    const { setPavoPendingPayment } = usePavoStore.getState();
    setPavoPendingPayment({ orderNo: 'sale', ticketId, timestamp: new Date().toISOString() });
    await printLeftLines();
    // Cleared before the expectations, so a failing one does not hand the pending payment on to
    // the next test.
    setPavoPendingPayment(null);
    expect((await till.tickets())[0]?.isPaid).toBe(true);
    expect(await till.slipsWith('Cay')).toBe(1);
  });

  test('do not print once their ticket is cancelled', async () => {
    const till = await startTillWithStoredTea();
    await press(actions.handleCancelTicket);
    expect(await till.tickets()).toMatchObject([{ isCanceled: true }]);
    expect(till.routes()).toEqual(['TableListScreen']);
    // The lines were stored and never printed, yet leaving the sale after the cancel must not send
    // them to the kitchen.
    expect(await till.slipsWith('Cay')).toBe(0);
  });

  test('do not print when the screen is left after a hold whose response was lost', async () => {
    const till = await startTillWithStoredTea({ department: COUNTER });
    // The hold takes effect but its response is lost. The screen is emptied all the same, and
    // leaving must treat the order as held and not as one that is due.
    await cloud.control('fault', { on: 'update-ticket-status', loseAnswer: true });
    await press(actions.handleHoldTicket);
    expect(edited().products).toEqual([]);
    await till.leave();
    expect(await till.slipsWith('Cay')).toBe(0);
  });

  test('do not print at the table to which another till has moved a held order', async () => {
    const till = await startTillWithStoredTea({ department: COUNTER });
    await press(() => useDepartmentStore.getState().deptSetDepartments([HALL, COUNTER]));
    const ticketId = String(edited().id);
    await press(actions.handleHoldTicket);
    // Moves the order as another till would, and that till prints it. This till still has the line
    // in its records, so the visit to the table must not print it a second time.
    await openTicketService.changeDepartment(ticketId, HALL.id, TABLE.id);
    await till.leave();
    await till.open({ ...AT_TABLE, ticketId });
    await till.leave();
    expect(await till.slipsWith('Cay')).toBe(0);
  });

  test('do not print on a till that cannot hold an order because another one has moved it to a table', async () => {
    const till = await startTillWithStoredTea({ department: COUNTER });
    await press(() => useDepartmentStore.getState().deptSetDepartments([HALL, COUNTER]));
    const ticketId = String(edited().id);
    await press(actions.handleHoldTicket);
    // Without its own record this till knows the order only as it was when opened, which is out of
    // date after the move below.
    setWritesState('test', { storedLines: [] });
    await till.leave();
    await till.open({ department: COUNTER, ticketId });
    await openTicketService.changeDepartment(ticketId, HALL.id, TABLE.id);
    await press(actions.handleHoldTicket);
    await till.leave();
    // The hold is turned down with a message that the ticket has changed, and the order, now at a
    // table, is left to the till that moved it.
    expect([till.alerts.at(-1), await till.slipsWith('Cay')]).toEqual([
      expect.stringContaining('değişmiş'),
      0,
    ]);
  });

  test('print when a takeaway order that another till has held moves to the hall', async () => {
    const till = await startTillWithStoredTea({ department: COUNTER });
    await press(() => useDepartmentStore.getState().deptSetDepartments([HALL, COUNTER]));
    const ticketId = edited().id;
    await press(actions.handleHoldTicket);
    await till.leave();
    setWritesState('test', { storedLines: [] });
    await till.open({ department: COUNTER, ticketId });
    // The move happens on this till, so this till has to print, even though it has no record of
    // having stored the tea.
    await press(() => actions.handleChangeDepartmentSave(HALL));
    await till.leave();
    expect([till.routes(), await till.slipsWith('Cay')]).toEqual([['TableListScreen'], 1]);
  });

  test('survive a render error, with the unsent lines', async () => {
    const till = await startTillWithStoredTea();
    await tap('su');
    // React logs the error that the boundary catches; silencing it keeps the expected failure out
    // of the test output.
    jest.spyOn(console, 'error').mockImplementation(() => undefined);
    // Makes the dialog host throw, so the error boundary takes the sale off the screen with the
    // tea unprinted and the water unsent.
    await press(() => useUiStore.getState().mdlSetShowPrintModal(true));
    await press(() => fireEvent.press(screen.getByText('Tekrar Dene')));
    // Being replaced by the error message is not the same as leaving the sale, so the tea must not
    // have printed.
    expect(await till.slipsWith('Cay')).toBe(0);
    await press(actions.handleCloseTicket);
    // Both lines reach the ticket, so the unsent water outlived the error, and the tea's slip
    // comes with this send.
    expect((await till.tickets())[0]?.products).toHaveLength(2);
    expect(await till.slipsWith('Cay')).toBe(1);
  });
});
