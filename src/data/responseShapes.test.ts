/*
 * Checks how the data services turn differing response shapes into the values the app uses. Each
 * test replaces the HTTP layer with a canned response, calls a service and looks at the result.
 * The cases cover wrapped and bare data, missing members and damaged records.
 */
import { answer } from '@dev/testing/answers';
import { httpService } from '@/core/http/httpService';
import * as logs from '@/core/log/logService';
import { customerService } from './customers/customerService';
import { currencyService } from './payments/currencyService';
import { salePaymentService } from './payments/salePaymentService';
import { priceTagService } from './priceTags/priceTagService';
import { printerService } from './printers/printerService';
import { printerTemplateService } from './printers/printerTemplateService';
import { openTicketService } from './tickets/openTicketService';

/**
 * Answers both verbs with the same data, so a test need not know which one the service sends. The
 * answer stays in place until the next call of this function.
 */
const mockResponse = (data: unknown) => {
  jest.spyOn(httpService, 'get').mockResolvedValue(answer(data));
  jest.spyOn(httpService, 'post').mockResolvedValue(answer(data));
};
const rows = [{ id: '1' }];

// The time part is cut off, so '2024-01-31T08:00:00' becomes '2024-01-31'. A response without a
// date gives null.
test.each([
  ['a business day with its time', { businessDate: '2024-01-31T08:00:00' }, '2024-01-31'],
  ['a business day inside data', { data: { businessDate: '2024-01-31' } }, '2024-01-31'],
  ['no business day', {}, null],
])('%s', async (_form, data, date) => {
  mockResponse(data);
  expect(await currencyService.getCurrentDate()).toBe(date);
});

test.each([
  ['the id alone', 'p1', 'p1'],
  ['a record', { id: 'p1' }, 'p1'],
  ['no id', {}, null],
])('reads the payment id from a response with %s', async (_form, data, paymentId) => {
  mockResponse(data);
  expect(await salePaymentService.addPayment('t1', { amount: 10 })).toBe(paymentId);
});

test('paged endpoints require `dataList` and log any other shape as a failure', async () => {
  mockResponse({ data: { dataList: rows } });
  expect(await openTicketService.getDepartmentTickets('d1')).toEqual(rows);
  mockResponse({ dataList: rows });
  expect(await openTicketService.getPendingTickets('d1')).toEqual(rows);
  expect(await printerService.getAll()).toEqual(rows);
  // A bare array is not accepted here, although it holds the same rows: both services return an
  // empty list.
  mockResponse(rows);
  expect(await openTicketService.getPendingTickets('d1')).toEqual([]);
  const log = jest.spyOn(logs, 'log');
  expect(await printerService.getAll()).toEqual([]);
  expect(log).toHaveBeenCalledWith('Printer', 'error', 'Yazıcı listesi alınamadı', expect.anything());
});

test('searches customers by number or name and fills in name and phone', async () => {
  mockResponse({ dataList: [{ firstName: 'Ece', lastName: 'Ak', phoneNumber: '555' }, {}] });
  expect(await customerService.getCustomers('555')).toMatchObject([
    { name: 'Ece Ak', phone: '555' },
    { name: '', phone: '' },
  ]);
  await customerService.getCustomers('Ece & Ak');
  // Takes the last two requests, so earlier calls recorded on the same spy do not matter.
  const [byNumber, byName] = jest.mocked(httpService.get).mock.calls.slice(-2);
  expect(byNumber?.[0]).toMatch(/&Filter\.IsPhoneNumberFilter=true&Filter\.Value=555$/);
  // The ampersand must arrive as %26. Unencoded, it would end the value after "Ece " and start
  // another parameter.
  expect(byName?.[0]).toMatch(/&Filter\.IsNameFilter=true&Filter\.Value=Ece%20%26%20Ak$/);
});

test('a corrupt print template is left out', async () => {
  const settings = '{"templateSettings":{"printTrigger":2}}';
  // Four kinds of damage: JSON that is cut off, JSON null, JSON that is a plain string, and a
  // section list with a null entry.
  const damaged = ['{', 'null', '"text"', '{"topSection":[null]}'].map((text) => ({ settings: text }));
  mockResponse({ dataList: [...damaged, { id: '2', settings }, { id: '3' }] });
  // The damaged records come first, so reading two results from the front shows that all four were
  // dropped. The record without settings is kept and gets an object with four `topSection`
  // entries.
  const [kept, empty] = await printerTemplateService.getAll();
  expect(kept?.object).toEqual({ templateSettings: { printTrigger: 2 } });
  expect(empty?.object?.topSection).toHaveLength(4);
});

test("converts a menu's portions to price list rows", async () => {
  const portions = [{ id: 'full', name: 'Tam', price: 80 }, { id: 'half' }];
  // The second product has no portions and so yields no row. The two expected rows both come from
  // the first product, one for each portion.
  mockResponse([{ code: 'C1', product: { name: 'Çorba' }, portions }, { product: { name: 'Boş' } }]);
  const { data } = await priceTagService.getProductsByMenuId('m1');
  expect(data).toMatchObject([
    { portionId: 'full', name: 'Çorba', portionName: 'Tam', price: 80, categoryName: '', isDefault: true },
    { portionId: 'half', name: 'Çorba', portionName: '', price: 0 },
  ]);
});
