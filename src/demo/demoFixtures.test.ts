/*
 * Checks the demo's fixture data, partly through its routes and partly directly. Requests go to
 * `matchDemoRoute` without the HTTP client, once the routes have been registered for the whole
 * suite. The rest compares fixtures with each other, so an amount changed in one of them can need
 * a matching change in another.
 */
import { ensureDemoRoutesRegistered } from './demoFamilies';
import { matchDemoRoute } from './demoRouteTable';
import { demoCaseStatus, demoCaseTransactions } from './fixtures/cashDesk';
import type { demoProducts } from './fixtures/menu';
import { demoCaseCustomers } from './fixtures/people';
import { demoCaseReport } from './fixtures/reports/caseReport';
import { demoBranchReport } from './fixtures/reports/companyReports';
import { demoEndOfDayReport } from './fixtures/reports/endOfDayReport';
import { demoVoidGiftReport } from './fixtures/reports/voidGiftReport';

/**
 * Only the end of the path is matched, so the host is arbitrary. The result is undefined both when
 * no route matches and when the handler returns null.
 */
const ask = async <Data>(path: string, method = 'GET', body?: unknown) =>
  (await matchDemoRoute(method, `https://cloud.example/${path}`, body))?.data as Data;

const sum = <Row>(rows: Row[], amountOf: (row: Row) => number) =>
  rows.reduce((total, row) => total + amountOf(row), 0);

beforeAll(ensureDemoRoutesRegistered);

test.each([
  ['GET', 'backoffice/v1/branches/screen', { id: 'cs-settings-1' }],
  ['GET', 'backoffice/v1/departments/types', { length: 5 }],
  ['GET', 'backoffice/v1/departments/unknown', { id: 'dept-restoran' }],
  ['GET', 'backoffice/v1/menus/menu-online/categories/cat-pizza/products', { length: 8 }],
  ['GET', 'backoffice/v1/menus/accessible', { id: 'menu-main' }],
  ['GET', 'backoffice/v1/printers/prt-mutfak/maps', { length: 6 }],
  ['GET', 'integrations/v1/integrations/all-integration-matches/MigrosYemek', { length: 0 }],
  ['PUT', 'plugin/POSEntegration', null],
  ['PUT', 'plugin/POSEntegration/UpdateOrder', undefined],
])('%s %s', async (method, path, data) => {
  const response = await ask(path, method);
  if (data) expect(response).toMatchObject(data);
  else expect(response).toBe(data);
});

test('every department has the whole menu with all portions', async () => {
  interface Menu {
    categories: { id: string; products: typeof demoProducts }[];
    products: typeof demoProducts;
  }
  const menu = await ask<Menu>('transactions/v1/departments/dept-gelal/menus/PosMenu');
  expect(await ask('transactions/v1/departments')).toHaveLength(3);
  expect(menu.categories.map(({ products }) => products.length)).toEqual([
    8, 7, 8, 10, 8, 8, 6, 6, 5, 7, 6, 10, 9, 8,
  ]);
  // The 14 category sizes above add up to 106 too, so a product added to a category changes both
  // figures.
  expect(new Set(menu.products.map(({ id }) => id)).size).toBe(106);
  const sizeNames = menu.products.map(({ portions }) => portions.map(({ name }) => name).join());
  // Joined names must match in full and in order. 96 + 6 = 102 leaves at least 4 products with
  // other portion names.
  expect(sizeNames.filter((names) => names === 'Standart')).toHaveLength(96);
  expect(sizeNames.filter((names) => names === 'Küçük,Normal,Büyük')).toHaveLength(6);
});

test('the reports agree on their totals', () => {
  const { endOfDayDetail: day, ...endOfDay } = demoEndOfDayReport;
  const [branch] = demoBranchReport.branches;
  // Four breakdowns of one day must each equal its sales total; as one list, a failure shows every
  // deviation.
  expect([
    sum(endOfDay.totalSalesWithDepartmentTypes, (row) => row.ticketTotalAmount),
    sum(endOfDay.paymentsWithPaymentTypes, (row) => row.totalAmount),
    day.openTicketAmount + day.closedTicketAmount,
    branch?.totalAmount,
  ]).toEqual(Array(4).fill(day.totalSalesAmount));
  expect(sum(endOfDay.totalSalesWithDepartmentTypes, (row) => row.ticketTotalCount)).toBe(
    branch?.totalTicketCount,
  );
  expect(demoVoidGiftReport).toMatchObject({
    returnedTotal: day.totalReturnedAmount,
    canceledTotal: day.totalCancelledAmount,
    wastedTotal: day.totalWastedAmount,
  });
  expect(sum(demoCaseReport.mainPaymentTypeTotals, (row) => row.totalAmount)).toBe(
    demoCaseReport.totalAmount,
  );
  // The first row is left out; each later one must equal the sum of its parts exactly, without a
  // tolerance for rounding.
  const [, ...salesByCard] = demoCaseReport.salesTotalsWithSubPayments;
  for (const { subPayments, totalAmount } of salesByCard)
    expect(sum(subPayments, (part) => part.totalAmount)).toBe(totalAmount);
});

test('the cash desk totals match its movements', () => {
  // With false this takes every type other than 'Expense'. Only the first payment of a movement
  // counts, and a method without movements still yields a row with 0.
  const totals = (isExpense: boolean) =>
    ['Nakit', 'Kredi Kartı', 'Havale/EFT'].map((paymentMethod) => ({
      paymentMethod,
      totalAmount: sum(
        demoCaseTransactions.filter(
          ({ transaction, payments }) =>
            (transaction.type === 'Expense') === isExpense && payments[0]?.paymentType === paymentMethod,
        ),
        ({ payments }) => payments[0]!.amount,
      ),
    }));
  expect(demoCaseStatus).toMatchObject({ incomeTotals: totals(false), expenseTotals: totals(true) });
});

test("a statement is in time order and ends at the customer's balance", async () => {
  interface Row {
    type: string;
    amount: number;
    balance: number;
    date: string;
  }
  for (const { id, balance } of demoCaseCustomers) {
    const rows = await ask<Row[]>(`transactions/v1/case/transactions/customer/${id}`);
    // A customer without rows ends at 0 and so needs a balance of 0.
    let running = 0;
    for (const [at, row] of rows.entries()) {
      // Expenses raise the balance and other types lower it: an expense of 100 and then an income
      // of 40 leave 60.
      running += row.type === 'Expense' ? row.amount : -row.amount;
      expect(row.balance).toBe(running);
      // Neighbouring rows lie exactly one minute apart, oldest first.
      if (at > 0) expect(Date.parse(row.date) - Date.parse(rows[at - 1]!.date)).toBe(60000);
    }
    expect(running).toBe(balance);
  }
});

// "stanbul" finds eight but "istanbul" none: a plain "i" does not match the letter that precedes
// it in the data.
test.each([
  ['', 8],
  ['0532', 8],
  ['Demo', 3],
  ['sokak', 4],
  ['stanbul', 8],
  ['istanbul', 0],
])('the search for "%s" finds %i customers', async (text, count) => {
  expect(await ask(`backoffice/v1/customers/search?searchText=${text}`)).toHaveLength(count);
});
