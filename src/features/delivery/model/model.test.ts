import type { Ticket } from '@/data/tickets/ticketTypes';
import { filterAndGroupOrders } from './groupOrders';
import { toOrderRows } from './orderRows';
import { mapTicketToPackageOrder, type OrderStatus } from './packageOrder';
import { datesOfPeriod, formatOrderDate } from './periods';

afterEach(() => jest.useRealTimers());

test.each([
  [
    {},
    { orderNo: '', platform: 'Paket', platformName: '', status: 'New', isNew: false, paymentType: 'None' },
  ],
  [
    { ticketNumber: '', dailyTicketNumber: '005', orderStatus: 'New' },
    { orderNo: '005', isNew: true },
  ],
  [{ createdAt: 'first', lastOrderDate: 'last' }, { createdAt: 'last' }],
  [
    {
      platformName: 'TrendyolYemek',
      customerName: 'Trendyol',
      integrationOrderId: '{"customer":{"firstName":"Can","lastName":"Er"}}',
    },
    { customerName: 'Can Er' },
  ],
])('the ticket %j becomes the row %j', (ticket, row) => {
  expect(mapTicketToPackageOrder(ticket)).toMatchObject(row);
});

test('malformed tickets are skipped or read as text, and the others stay', () => {
  const tickets = [null, { id: 'a', phoneNumber: 5321, ticketNumber: 7 }] as unknown as Ticket[];
  expect(filterAndGroupOrders(toOrderRows(tickets, []), '532', [], []).new).toMatchObject([{ orderNo: '7' }]);
});

const ORDERS = [
  { id: 'a', orderStatus: 'New', address: 'Kaliteli Sokak, İstanbul', phoneNumber: '+90 (532) 111 22 33' },
  {
    id: 'b',
    orderStatus: 'Prepared',
    customerName: 'ALİ IŞIK',
    ticketNumber: '90417',
    dailyTicketNumber: '#T86',
    courier: { id: 'k1', name: 'Veli' },
  },
  { id: 'c', orderStatus: 'IsPaid', platformName: 'GetirYemek', courier: { id: 'k2', name: 'Can' } },
  { id: 'd', orderStatus: 'Cancelled', customerName: 'Ali' },
].map(mapTicketToPackageOrder);

test.each<[string, OrderStatus[], string[], string]>([
  ['', [], [], 'new:a prepared:b paid:c'],
  ['ali', [], [], 'new:a prepared:b'],
  ['istanbul', [], [], 'new:a'],
  ['ışık', [], [], 'prepared:b'],
  ['getir', [], [], 'paid:c'],
  ['0532 1112233', [], [], 'new:a'],
  ['0532 111 ', [], [], 'new:a'],
  ['t86', [], [], 'prepared:b'],
  [' ', [], [], 'new:a prepared:b'],
  ['', ['New', 'Cancelled'], [], 'new:a'],
  ['', [], ['k2', ''], 'paid:c'],
])('the search %j with statuses %j and couriers %j lists %s', (search, statuses, couriers, expected) => {
  const grouped = Object.entries(filterAndGroupOrders(ORDERS, search, statuses, couriers));
  expect(grouped.flatMap(([group, rows]) => rows.map(({ id }) => `${group}:${id}`)).join(' ')).toBe(expected);
});

test.each([
  ['yesterday', '2024-03-01T00:30', '2024-02-29', '2024-02-29'],
  ['today', '2024-02-10T05:59', '2024-02-09', '2024-02-10'],
  ['today', '2024-02-10T06:00', '2024-02-10', '2024-02-10'],
  ['thisWeek', '2024-01-03T00:30', '2023-12-31', '2024-01-06'],
  ['thisWeek', '2024-01-07T00:30', '2024-01-06', '2024-01-13'],
  ['thisMonth', '2024-02-10T00:30', '2024-02-01', '2024-02-29'],
])('%s at %s runs from %s to %s', (period, now, startDate, finishDate) => {
  jest.useFakeTimers({ now: new Date(now) });
  expect(datesOfPeriod(period)).toEqual({ startDate, finishDate });
});

test.each([
  ['2024-01-05T22:15:00Z', '06 01 2024 01:15'],
  [new Date(Date.UTC(2024, 0, 5, 10, 30)), '05 01 2024 13:30'],
  ['2024-01-05 10:30', '05 01 2024 03:00'],
  ['', ''],
])('the timestamp %j is shown as %j', (stamp, text) => expect(formatOrderDate(stamp)).toBe(text));
