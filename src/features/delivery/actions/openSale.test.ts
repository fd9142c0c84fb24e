/*
 * Checks how a listed order or a new sale reaches the sale screen: with which department and menu,
 * and when the terminal's options or a screen already left prevent it. setUp builds the context
 * and returns both ways in, along with the navigation mocks and the alerts. The selected
 * department and the held menu outlive a single setUp, so they are reset between tests.
 */
import { answer } from '@dev/testing/answers';
import { hearAlerts } from '@dev/testing/hearAlerts';
import { makeTicket } from '@dev/testing/tickets';
import { waitFor } from '@testing-library/react-native';
import { httpService } from '@/core/http/httpService';
import { type Branch, type Terminal, useBTMStore } from '@/core/session/btmStore';
import { departmentService } from '@/data/departments/saleDepartmentService';
import { ticketService } from '@/data/tickets/ticketService';
import type { Ticket } from '@/data/tickets/ticketTypes';
import { heldMenuOf, selectDepartment } from '@/features/ticket/departmentMenu';
import { type SaleDepartment, useDepartmentStore } from '@/features/ticket/departmentStore';
import { mapTicketToPackageOrder } from '../model/packageOrder';
import { executeOpenDetails, executeOpenTicketSale } from './openSale';

const HALL = { id: 'salon', name: 'Salon', type: 1 } as SaleDepartment;
const PACKAGE = { id: 'paket', name: 'Paket', type: 2 } as SaleDepartment;
const SECOND = { id: 'kurye', name: 'Kurye', type: 2 } as SaleDepartment;
const BOTH_OPTIONS = { useInIntegration: true, useInPackage: true };

function setUp(terminal: Partial<Terminal> = BOTH_OPTIONS, departments = [HALL, PACKAGE]) {
  // The hall's menu is put in place first, so a test can tell whether it is wrongly carried over
  // to the package department.
  useDepartmentStore
    .getState()
    .deptSetSalesCategories({ categories: [{ id: 'c', name: 'Salon' }], departmentId: 'salon' });
  const navigation = { navigate: jest.fn(), isFocused: jest.fn(() => true) };
  const context = {
    navigation,
    departments,
    selectedDepartment: null,
    getEffectiveTerminal: async () => terminal as Terminal,
    getEffectiveBranchId: () => 'b1',
  };
  return {
    ...navigation,
    alerts: hearAlerts(),
    newSale: () => executeOpenTicketSale(context),
    // The row is mapped from the same ticket that the mocked read returns, so the two agree in
    // every field.
    open: (fields: Partial<Ticket> = {}) => {
      const ticket = makeTicket({ id: 't1', ...fields });
      jest.spyOn(ticketService, 'getTicketWithId').mockResolvedValue(ticket);
      return executeOpenDetails(mapTicketToPackageOrder(ticket), context);
    },
  };
}

// Drops the selection that a test may leave behind, which would otherwise decide the department of
// a later new sale.
afterEach(() => {
  jest.restoreAllMocks();
  selectDepartment(null);
});

test("an order opens in the package department, without another department's menu", async () => {
  const { open, navigate } = setUp();
  await open();
  expect(navigate.mock.calls).toMatchObject([['SaleScreen', { ticketId: 't1', department: PACKAGE }]]);
  expect(heldMenuOf(PACKAGE.id)).toBeNull();
});

// PACKAGE comes first in the list, so SECOND can only come from the ticket's departmentId in the
// first opening and from the selection in the second.
test('an order and a new sale of a second package department get its menu and prices', async () => {
  const { open, newSale, navigate } = setUp(BOTH_OPTIONS, [HALL, PACKAGE, SECOND]);
  await open({ departmentId: SECOND.id });
  selectDepartment(SECOND);
  await newSale();
  expect(navigate.mock.calls).toMatchObject(Array(2).fill(['SaleScreen', { department: SECOND }]));
});

// Opening an order asks for both options, unlike a status change, where the one that fits the
// order is enough.
test.each([{ useInPackage: true }, { useInIntegration: true }])(
  'a terminal with only %j opens no order',
  async (terminal) => {
    const { open, navigate, alerts } = setUp(terminal);
    await open();
    expect(navigate).not.toHaveBeenCalled();
    expect(alerts).toEqual([expect.stringContaining('seçeneklerini aktif ediniz.')]);
  },
);

// The stored terminal starts without options and the mocked answer has both. The store is polled
// because the new read may end after open() does.
test("a refusal reads the terminal's options again, so that the next tap can succeed", async () => {
  const kasa = { id: 'kasa' } as Terminal;
  useBTMStore.setState({ selectedBranch: { id: 'b1' } as Branch, selectedTerminal: kasa });
  jest.spyOn(httpService, 'get').mockResolvedValue(answer([{ ...kasa, ...BOTH_OPTIONS }]));
  await setUp(kasa).open();
  await waitFor(() => expect(useBTMStore.getState().selectedTerminal).toMatchObject(BOTH_OPTIONS));
});

test('nothing opens once the screen is left', async () => {
  const { open, navigate, isFocused } = setUp();
  isFocused.mockReturnValue(false);
  await open();
  expect(navigate).not.toHaveBeenCalled();
});

// The numeric phone 5321 becomes a string, and PAY_WITH_CARD is added to the note as a payment
// line. In the last row the note already has such a line, so it stays as it is, although it names
// another payment.
test.each([
  ['', '[Ödeme: Kredi Kartı]'],
  ['Acısız', 'Acısız\n[Ödeme: Kredi Kartı]'],
  ['[Ödeme: Nakit]', '[Ödeme: Nakit]'],
])('a Trendyol ticket with the note %j gets the phone number and the note %j', async (note, expected) => {
  const { open, navigate } = setUp();
  const integrationOrderId = '{"address":{"phone":5321},"payment":{"paymentType":"PAY_WITH_CARD"}}';
  await open({ platformName: 'TrendyolYemek', integrationOrderId, note });
  expect(navigate.mock.calls[0][1].ticket).toMatchObject({ phoneNumber: '5321', note: expected });
});

// The context has no departments, so they are loaded, and the type 'Package' arrives as 2. A
// category's order 3 becomes sortOrder 3 with the department's id added, while an empty list
// leaves no menu held.
test.each([
  [[{ id: 'p', name: 'Paket', order: 3 }], [{ id: 'p', departmentId: 'paket', sortOrder: 3 }]],
  [[], null],
])('a new sale loads the departments and holds the menu %j', async (categories, held) => {
  const { newSale, navigate } = setUp(BOTH_OPTIONS, []);
  jest
    .spyOn(departmentService, 'getAllDepartments')
    .mockResolvedValue([HALL, { ...PACKAGE, type: 'Package' }]);
  jest.spyOn(departmentService, 'getSalesCategories').mockResolvedValue({ categories, products: [] });
  // Two taps at once must open a single sale, so one navigation is expected.
  await Promise.all([newSale(), newSale()]);
  expect(navigate.mock.calls).toMatchObject([['SaleScreen', { createNewTicket: true, department: PACKAGE }]]);
  expect(heldMenuOf(PACKAGE.id)).toEqual(held && [expect.objectContaining(held[0])]);
});
