/*
 * Renders the guarded table plan in a real navigator over faked HTTP reads, and follows it through
 * loading, hub messages, failed reads, department changes and split mode. A test adjusts
 * `responses` where the defaults do not suit, calls `arrive` to mount the screen and wait for the
 * load, then presses texts or pushes regions as the hub would. Stores, alerts and the query cache
 * are shared by the tests, so the hooks around them reset what a test may have left.
 */
import { answer, noAnswer } from '@dev/testing/answers';
import { hearAlerts } from '@dev/testing/hearAlerts';
import { makeLine } from '@dev/testing/tickets';
import { createNavigationContainerRef, NavigationContainer, StackActions } from '@react-navigation/native';
import { createNativeStackNavigator } from '@react-navigation/native-stack';
import { QueryClientProvider } from '@tanstack/react-query';
import { act, fireEvent, render, screen, waitFor } from '@testing-library/react-native';
import { withFocusGuard } from '@/app/navigation/FocusGuard';
import { httpService } from '@/core/http/httpService';
import type { HttpResult } from '@/core/http/httpTypes';
import { queryClient } from '@/core/query/queryClient';
import { currentBranchId } from '@/data/currentBranch';
import type { MainRoutes } from '@/data/mainRoutes';
import type { SalesRegion } from '@/data/tables/tableTypes';
import { holdSplit, saveSplit } from '@/data/tickets/splits/pendingSplits';
import { usePavoStore } from '@/features/payment/terminal/pavoStore';
import { tableSignalrService } from '@/features/realtime/hubs/tableSignalrService';
import { chooseDepartment } from '@/features/ticket/departmentMenu';
import { useDepartmentStore } from '@/features/ticket/departmentStore';
import * as pressable from '@/ui/controls/AppPressable';
import { useUiStore } from '@/ui/store/uiStore';
import { useTableStore } from '../tableStore';
import { TableListScreen } from './TableListScreen';

const Stack = createNativeStackNavigator<MainRoutes>();
/**
 * Wrapped once at module level, since wrapping during a render would give a new component type and
 * remount the screen.
 */
const Plan = withFocusGuard(TableListScreen);
const Blank = () => null;
const navigation = createNavigationContainerRef<MainRoutes>();
const alerts = hearAlerts();
/**
 * A spy without a fake, so the real method still runs. The tests take the callbacks from its last
 * call in order to play the hub.
 */
const setCallbacks = jest.spyOn(tableSignalrService, 'setCallbacks');
const patch = jest.spyOn(httpService, 'patch').mockResolvedValue(answer(true));

/**
 * For example, area('Salon', 2) has the id Salon and the tables Salon-1 and Salon-2, shown as
 * "Salon 1" and "Salon 2".
 */
const area = (name: string, count: number): SalesRegion => ({
  id: name,
  name,
  tables: Array.from({ length: count }, (_, at) => ({ id: `${name}-${at + 1}`, name: `${name} ${at + 1}` })),
});

/**
 * Changes the table at index 0 and keeps the others as they are.
 */
function withFirstTable(region: SalesRegion, fields: object): SalesRegion {
  return { ...region, tables: region.tables?.map((table, at) => (at ? table : { ...table, ...fields })) };
}

/** Responses by path fragment; other reads return an empty list. */
let responses: Record<string, HttpResult<never>>;
// The first fragment contained in the URL wins, in the order the keys were added, so 'hall/menus'
// has to stand before '/menus'. The object is read on each request, so a test can change an answer
// halfway; assigning to an existing key keeps its place.
jest.spyOn(httpService, 'get').mockImplementation(async (url) => {
  return Object.entries(responses).find(([part]) => url.includes(part))?.[1] ?? answer([]);
});

beforeEach(() => {
  // The hall gives its type as a name and the bar as a number; the first test expects the hall to
  // end up in the store with type 1.
  responses = {
    'regions/tables': answer([area('Salon', 200), area('Bahçe', 2)]),
    'hall/menus': answer({ categories: [{ id: 'soups', name: 'Çorbalar', products: [{ id: 'soup' }] }] }),
    '/menus': answer({ categories: [] }),
    getbranchcounter: answer(41),
    'ticket-tag': answer([]),
    departments: answer([
      { id: 'hall', name: 'Restoran', type: 'AlaCarte' },
      { id: 'bar', name: 'Bar', type: 1 },
      { id: 'takeaway', name: 'Gel-Al', type: 'Takeaway' },
      { id: 'delivery', name: 'Paket', type: 'Package' },
    ]),
  };
  // Emptied in place, because the listener keeps writing to this same array.
  alerts.length = 0;
  useTableStore.getState().tblResetTableScreen();
  // The table store does not hold the chosen hall, so the reset above would leave a choice made by
  // an earlier test.
  chooseDepartment({ id: 'hall', name: 'Restoran', type: 1 });
  useDepartmentStore.getState().deptClearDepartments();
});
// Otherwise the next test could be served from cached answers.
afterEach(() => queryClient.clear());

/** The test navigator sends no transition end, as in the browser. */
async function arrive(params?: MainRoutes['TableListScreen']): Promise<void> {
  render(
    <QueryClientProvider client={queryClient}>
      <NavigationContainer ref={navigation}>
        <Stack.Navigator screenOptions={{ headerShown: false }}>
          <Stack.Screen name="TableListScreen" component={Plan} initialParams={params} />
          <Stack.Screen name="SaleScreen" component={Blank} />
          <Stack.Screen name="PackageOrderScreen" component={Blank} />
          <Stack.Screen name="MainTabs" component={Blank} />
        </Stack.Navigator>
      </NavigationContainer>
    </QueryClientProvider>,
  );
  await loaded();
}

/**
 * Waits for the outcome of the region read, a table or the retry button, and then for the end of
 * the whole load. The flag alone would not do, as it is also false before the visit begins. The
 * anchors in the pattern keep "Salon 10" from matching.
 */
async function loaded(): Promise<void> {
  await screen.findByText(/^Salon 1$|^Tekrar Dene$/, {}, { timeout: 10_000 });
  await waitFor(() => expect(useUiStore.getState().uiLoading).toBe(false), { timeout: 10_000 });
}
/**
 * The asynchronous act also lets promises started by the press settle before the test goes on.
 */
const press = (text: string) => act(async () => fireEvent.press(screen.getByText(text)));
/**
 * The callbacks are looked up at the time of the push, so a later registration is respected. If
 * there is none, nothing happens and the expectation that follows fails.
 */
const push = (regions: SalesRegion[]) =>
  act(async () => setCallbacks.mock.lastCall?.[0].onRegionsUpdate?.(regions));

test('arriving loads the plan, the first department with its menu, and the terminal counter', async () => {
  await arrive();
  expect(screen.getByText('Salon 1')).toBeOnTheScreen();
  expect(screen.getByText(/Boş Masa \(200\)/)).toBeOnTheScreen();
  expect(useDepartmentStore.getState()).toMatchObject({
    deptSelectedDepartment: { id: 'hall', type: 1 },
    deptSalesCategories: [{ id: 'soups', departmentId: 'hall' }],
  });
  // The branch counter answers 41, and the store holds the next number, 42.
  expect(usePavoStore.getState().pavoDevicePairingCount).toBe(42);
});

test('a hub message about one of 200 tables re-renders that card only', async () => {
  await arrive();
  const renders = jest.spyOn(pressable, 'AppPressable');
  // React compares component types, so the spy must be in place from the mount on.
  await press('Bahçe');
  await press('Salon');
  // Pushes the same plan once before the counting starts, so that the render counted below comes
  // from the changed table alone.
  await push([area('Salon', 200), area('Bahçe', 2)]);
  renders.mockClear();

  await push([
    withFirstTable(area('Salon', 200), { currentTicketId: 'a', totalAmount: 1245.5 }),
    area('Bahçe', 2),
  ]);
  expect(screen.getByText('1245,50')).toBeOnTheScreen();
  // One of the 200 cards has new fields, hence one call; a second call would mean that an
  // unchanged card was drawn again.
  expect(renders).toHaveBeenCalledTimes(1);
  renders.mockRestore();
});

test('a table that was occupied while the connection was down shows its amount once it is back', async () => {
  await arrive();
  const occupied = withFirstTable(area('Salon', 200), { currentTicketId: 'a', totalAmount: 1245.5 });
  responses['regions/tables'] = answer([occupied]);
  // No regions are pushed here, so the amount can only come from the new read that a restored
  // connection starts.
  await act(async () => setCallbacks.mock.lastCall?.[0].onConnectionStatus?.(true));
  expect(await screen.findByText('1245,50')).toBeOnTheScreen();
});

test('a second ticket on a table is offered although its card did not change', async () => {
  const ticket = { currentTicketId: 'a', tickets: { currentTicketNumber: '7' } };
  await arrive();
  await push([withFirstTable(area('Salon', 2), ticket)]);
  // Differs from the first push only by the additional ticket; the current ticket and its number
  // stay the same. The dialog must still offer number 8, which leads to ticket b.
  const tickets = { ...ticket.tickets, extrasTicket: [{ currentTicketId: 'b', ticketNumber: '8' }] };
  await push([withFirstTable(area('Salon', 2), { ...ticket, tickets })]);
  await press('Salon 1');
  await press('8');
  expect(navigation.getCurrentRoute()).toMatchObject({
    name: 'SaleScreen',
    params: { table: { id: 'Salon-1' }, ticketId: 'b', department: { id: 'hall' } },
  });
});

test('the selection follows the hub: all tables stay selected, a deleted area does not', async () => {
  await arrive();
  await press('Tümü');
  await push([area('Salon', 1), area('Bahçe', 3)]);
  // All tables were selected before the push, so the count is taken from the new areas: 1 + 3 = 4.
  expect(screen.getByText(/Boş Masa \(4\)/)).toBeOnTheScreen();
  await press('Bahçe');
  // The selected area is missing from this push, so its two or three old tables must not linger in
  // the grid.
  await push([area('Salon', 1)]);
  expect(screen.getByText('Bu bölgede masa bulunamadı.')).toBeOnTheScreen();
});

test('a failed read offers a retry, and later keeps the plan on screen', async () => {
  responses['regions/tables'] = noAnswer;
  await arrive();
  responses['regions/tables'] = answer([area('Salon', 1)]);
  await press('Tekrar Dene');
  await press('Salon 1');

  // Going back mounts the screen anew and reads again. This time the read fails with a plan
  // already in the store, which should stay visible.
  responses['regions/tables'] = noAnswer;
  act(() => navigation.goBack());
  await loaded();
  expect(screen.getByText('Salon 1')).toBeOnTheScreen();
  // Two failed loads give two alerts; the successful retry in between adds none.
  expect(alerts).toEqual(['Masa listesi yüklenemedi', 'Masa listesi yüklenemedi']);
});

test('a department with an empty menu blocks the tables, also when that menu is cached', async () => {
  await arrive();
  // The second visit to the bar finds its menu in the cache, and the hall in between has lowered
  // the flag, so the flag has to be raised again without a new answer.
  for (const department of ['Bar', 'Restoran', 'Bar']) {
    await press(department);
    await waitFor(() => expect(useDepartmentStore.getState().deptIsEmptyMenu).toBe(department === 'Bar'));
  }
  // The home screen would refuse every sale.
  act(() => navigation.navigate('MainTabs', undefined));
  // The bar is still selected here; the flag falls because the effect in `useTableScreenData`
  // cleans up when the plan goes.
  expect(useDepartmentStore.getState().deptIsEmptyMenu).toBe(false);
});

test('a menu that could not be read does not block the tables', async () => {
  // A failed read must not be taken for a menu without categories, or the press on the table would
  // be refused.
  responses['hall/menus'] = noAnswer;
  await arrive();
  await press('Salon 1');
  expect(navigation.getCurrentRoute()?.name).toBe('SaleScreen');
});

// Both departments leave the plan for another screen and stay selected in the store. On return the
// plan has to select a hall again, or the table would be sold under the wrong department.
test.each(['Paket', 'Gel-Al'])(
  'after a visit to %s, the tables are sold in the hall again',
  async (department) => {
    await arrive();
    await press(department);
    expect(screen.queryByText('Salon 1')).toBeNull();
    act(() => navigation.goBack());
    await loaded();
    await press('Salon 1');
    expect(navigation.getCurrentRoute()?.params).toMatchObject({ department: { id: 'hall' } });
  },
);

test('the plan stays in the hall that was chosen there, but a bill is moved in its own', async () => {
  const { deptSetSelectedDepartment } = useDepartmentStore.getState();
  const findHall = () => useDepartmentStore.getState().deptSelectedDepartment?.id;
  await arrive();
  await press('Bar');
  // As a bill of the other hall does, or the home screen.
  act(() => navigation.navigate('SaleScreen', undefined));
  // Written straight into the store, past `chooseDepartment`, so the bar remains the hall chosen
  // on the plan and wins on return.
  act(() => deptSetSelectedDepartment({ id: 'hall', name: 'Restoran', type: 1 }));
  act(() => navigation.goBack());
  await loaded();
  expect(findHall()).toBe('bar');

  act(() => deptSetSelectedDepartment({ id: 'hall', name: 'Restoran', type: 1 }));
  // The `departmentId` of the bill takes precedence over the bar, which is still the chosen hall.
  const params = { changeTableMode: true, originalTicketId: 'a', departmentId: 'hall' };
  act(() => navigation.dispatch(StackActions.replace('TableListScreen', params)));
  await loaded();
  expect(findHall()).toBe('hall');
});

test('leaving split mode returns the lines, and coming back does not offer them again', async () => {
  const splitItems = [makeLine({ id: 'beer', transactionId: 'temp-copy', quantity: 2 })];
  saveSplit({ id: 'split', branchId: currentBranchId(), ticketId: 'first', head: {}, lines: splitItems });
  // The lines must be held before the screen mounts; otherwise the mode would take the split for
  // finished and show no banner.
  holdSplit(splitItems);
  responses['get-all-open-tickets'] = answer([{ id: 'first' }]);
  responses['tickets/first'] = answer({ id: 'first', products: [makeLine({ id: 'beer', quantity: 3 })] });
  await arrive({ splitMode: true, splitItems });
  // The banner counts lines, not pieces: one line with a quantity of 2 is shown as 1.
  expect(screen.getByText(/^1 ürün bölünecek/)).toBeOnTheScreen();

  await press('Gel-Al');
  expect(navigation.getCurrentRoute()?.params).toMatchObject({
    selfServiceTicket: true,
    createNewTicket: true,
  });
  await waitFor(() => expect(patch).toHaveBeenCalledTimes(1));
  // The first ticket still has 3 of the product and gets the 2 split ones back, so the new
  // quantity is 5.
  expect(patch.mock.lastCall?.[1]).toMatchObject({
    productQuantities: [{ ticketProductId: 'beer', newQuantity: 5 }],
  });

  act(() => navigation.goBack());
  await loaded();
  // The route still carries `splitMode` and the lines, but they are no longer held, so the
  // remounted screen starts without split mode.
  expect(screen.queryByText(/ürün bölünecek/)).toBeNull();
});
