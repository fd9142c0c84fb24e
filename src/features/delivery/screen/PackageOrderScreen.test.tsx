/*
 * Mounts the real delivery screen inside a navigator and a query client, replacing only the HTTP
 * reads, the date picker and the alerts. A test chooses the order reply, lets the screen arrive,
 * and then changes the reply to see what a refresh does. Row renders are counted through a spied
 * hook, and the status groups are read from the headings.
 */
import { answer, noAnswer } from '@dev/testing/answers';
import { hearAlerts } from '@dev/testing/hearAlerts';
import { NavigationContainer } from '@react-navigation/native';
import { createNativeStackNavigator } from '@react-navigation/native-stack';
import { QueryClientProvider } from '@tanstack/react-query';
import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { httpService } from '@/core/http/httpService';
import type { HttpResult } from '@/core/http/httpTypes';
import { queryClient } from '@/core/query/queryClient';
import { DepartmentType } from '@/core/types/departmentType';
import { invalidatePackageOrders } from '@/data/invalidations';
import { chooseDepartment, selectDepartment } from '@/features/ticket/departmentMenu';
import { type SaleDepartment, useDepartmentStore } from '@/features/ticket/departmentStore';
import * as orderItem from '../list/orderItem';
import { useOrderPackageStore } from '../store/orderPackageStore';
import { PackageOrderScreen } from './PackageOrderScreen';

// A string as the component renders as a plain host element of that name, so no native picker is
// needed.
jest.mock('@react-native-community/datetimepicker', () => 'DateTimePicker');

const Stack = createNativeStackNavigator();
/**
 * The spy calls through and records the order of each row that renders. It is the measure for the
 * first test, so it must be in place before the screen mounts.
 */
const rendered = jest.spyOn(orderItem, 'useOrderDisplay');
const renderedIds = () => rendered.mock.calls.map(([order]) => order.id);
hearAlerts();

/**
 * The mock reads this variable at request time, so assigning it between two reads changes what the
 * next one returns. Other addresses get an empty list.
 */
let orders: HttpResult<never>;
jest
  .spyOn(httpService, 'get')
  .mockImplementation(async (url) => (url.includes('/tickets?') ? orders : answer([])));

const ticket = (id: number, orderStatus = 'New') => ({
  id: `t${id}`,
  customerName: `Müşteri ${id}`,
  orderStatus,
});
const listOf = (dataList: object[]) => answer({ dataList });
/**
 * The set removes repeated headings and keeps the order in which they first appear.
 */
const headings = () => [...new Set(screen.queryAllByRole('heading').map(({ props }) => props.children))];
const press = (role: string, name: string | RegExp) => fireEvent.press(screen.getByRole(role, { name }));

const PACKAGE: SaleDepartment = { id: 'paket', name: 'Paket', type: DepartmentType.Package };

/**
 * The reply and the departments are set before rendering, because the screen uses both as soon as
 * it mounts.
 */
function arrive(response: HttpResult<never>, departments = [PACKAGE]) {
  orders = response;
  useDepartmentStore.getState().deptSetDepartments(departments);
  render(
    <QueryClientProvider client={queryClient}>
      <NavigationContainer>
        <Stack.Navigator screenOptions={{ headerShown: false }}>
          <Stack.Screen name="PackageOrderScreen" component={PackageOrderScreen} />
        </Stack.Navigator>
      </NavigationContainer>
    </QueryClientProvider>,
  );
}

// The client is shared by the tests; cached orders would otherwise show up in the next one and
// hide a failed first read.
afterEach(() => queryClient.clear());

test('with 500 orders, a refresh that changes one order renders one row, and typing renders none', async () => {
  const tickets = () => Array.from({ length: 500 }, (_, id) => ticket(id));
  arrive(listOf(tickets()));
  await screen.findByText('Müşteri 3');
  expect(screen.getAllByTestId('package-order').length).toBeLessThan(30);

  // The list may still be mounting rows below the fold; only the mounted ones can render again.
  const mounted = new Set(renderedIds());
  // Forgets the renders of the first mount, so that those recorded from here on come from the
  // refresh and the typing. All tickets are built anew but just 't2' differs, so one render proves
  // that equal orders keep their rows.
  rendered.mockClear();
  orders = listOf(tickets().map((old) => (old.id === 't2' ? { ...old, totalAmount: 90 } : old)));
  await act(async () => invalidatePackageOrders());
  await screen.findByText('₺ 90,00');
  fireEvent.changeText(screen.getByPlaceholderText('Sipariş Ara'), 'Mü');
  expect(renderedIds().filter((id) => mounted.has(id))).toEqual(['t2']);
});

// The headings follow a fixed order of groups and not that of the reply, where the paid order
// comes first. The cancelled one gets no heading.
test('orders are grouped by status, and the chips narrow the groups', async () => {
  arrive(listOf([ticket(1, 'IsPaid'), ticket(2), ticket(3, 'Cancelled'), ticket(4, 'Delivered'), ticket(5)]));
  await screen.findByText('Müşteri 2');
  expect(headings()).toEqual(['Yeni Sipariş (2)', 'Teslim Edilenler (1)', 'Ödemesi Alınanlar (1)']);

  act(() => useOrderPackageStore.getState().pkgSetCouriers([{ id: 'murat', name: 'Murat' }]));
  press('button', 'Filtreler');
  press('checkbox', /Yeni Sipariş/);
  press('checkbox', /Ödeme Alındı/);
  // The second press switches the chip off again, which leaves the paid group as the only status
  // filter.
  press('checkbox', /Yeni Sipariş/);
  expect(headings()).toEqual(['Ödemesi Alınanlar (1)']);

  // The badge counts both filters, one status and one courier. No ticket has a courier, so nothing
  // is left and the empty text appears.
  press('checkbox', /Murat/);
  expect(screen.getByLabelText('Filtreler (2)')).toBeTruthy();
  expect(screen.getByText('Bu tarihe ait veri bulunamadı.')).toBeTruthy();
});

test('a failed first read offers a retry instead of an empty day', async () => {
  arrive(noAnswer);
  await screen.findByText('Siparişler yüklenemedi');
  orders = listOf([ticket(1)]);
  press('button', 'Tekrar Dene');
  await screen.findByText('Müşteri 1');
});

// `selectDepartment(null)` clears the selection but not the remembered choice. PACKAGE stands
// first in the list, so simply taking the first package department would fail here.
test('the orders are those of the package department that was last chosen', async () => {
  const second = { ...PACKAGE, id: 'gece', name: 'Gece' };
  chooseDepartment(second);
  selectDepartment(null);
  arrive(listOf([ticket(1)]), [PACKAGE, second]);
  await screen.findByText('Müşteri 1');
  expect(useDepartmentStore.getState().deptSelectedDepartment?.id).toBe(second.id);
});
