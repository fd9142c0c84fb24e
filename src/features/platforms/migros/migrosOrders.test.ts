/*
 * Checks which requests the order functions send and which they hold back. Demo mode answers in
 * place of the platform, and a spy on `sendDirect` records the headers and the number of calls.
 * The remaining tests feed stored texts to the two id parsers.
 */
import { registerSandboxModeProvider } from '@/core/http/demoMode';
import * as direct from '@/core/http/sendDirect';
import {
  fetchMigrosCancelReasonsForOrder,
  handleMigrosYemekOrder,
  parseMigrosCancelUserId,
  parseMigrosPanelOrderId,
} from './migrosOrders';

/**
 * By default the row is usable: it has a store, and an absent `isActive` counts as in use.
 */
const restaurant = (
  XApiKey: string,
  DepartmentId: string,
  StoreId: number | string = 1,
  isActive?: boolean,
) => ({
  XApiKey,
  DepartmentId,
  StoreId,
  isActive,
});
/**
 * The first two rows share the department 'paket' but are unusable, so choosing by department
 * alone would send the wrong key. The spaces around 'second' must be trimmed before sending.
 */
const settings = {
  IsEnable: true,
  BaseAddress: 'https://migros.test',
  SecretKey: 'secret',
  MigrosYemekRestaurants: [
    restaurant('switched-off', 'paket', 1, false),
    restaurant('no-store', 'paket', 0),
    restaurant('first', 'salon'),
    restaurant(' second ', 'paket'),
  ],
};
const order = { status: 'New', departmentId: 'paket', integrationOrderId: '77' };

// In demo mode every platform call succeeds without data.
const send = jest.spyOn(direct, 'sendDirect');
// Clearing the spy keeps the calls of earlier tests out of the counts.
beforeEach(() => {
  registerSandboxModeProvider(() => true);
  send.mockClear();
});

test.each([
  ['paket', 'second'],
  ['bahçe', 'first'],
])(
  'an order of department %s is reported with the key of the %s usable restaurant',
  async (departmentId, key) => {
    await handleMigrosYemekOrder({ ...order, departmentId }, false, settings);
    // Two calls carry the key: the summary and the 'Approved' update that follows it.
    expect(send.mock.calls.map(([{ headers }]) => headers.XApiKey)).toEqual([key, key]);
  },
);

test.each([
  [{ IsEnable: false }, undefined],
  [{ BaseAddress: ' ' }, 'Migros Yemek BaseAddress ayarı boş.'],
  [{ MigrosYemekRestaurants: [] }, 'Migros Yemek restoran API anahtarı veya Store ID eksik.'],
  [
    { MigrosYemekRestaurants: [restaurant(' ', '')] },
    'Migros Yemek restoran API anahtarı veya Store ID eksik.',
  ],
])('nothing is sent with the settings %j', async (change, message) => {
  const changed = { ...settings, ...change };
  // A switched-off platform resolves to undefined without an error; for the other rows the caught
  // message is compared.
  expect(await handleMigrosYemekOrder(order, false, changed).catch((error) => error.message)).toBe(message);
  expect(await fetchMigrosCancelReasonsForOrder(changed, order)).toEqual([]);
  expect(send).not.toHaveBeenCalled();
});

test.each([
  [' 77 ', 77],
  ['{"orderId":null,"OrderId":78}', 78],
  ['{"orderId":"79"}', 12],
  ['{broken', 12],
])('the stored order %j has the id %d', (integrationOrderId, id) => {
  // The id 79 is a text inside the JSON, which the parser passes over; the digits of '#MY-012'
  // then give 12.
  expect(parseMigrosPanelOrderId({ integrationOrderId, orderNo: '#MY-012' })).toBe(id);
});

test('an order without any number is not reported', async () => {
  // '#MY' leaves no digits, and the error comes before the summary is requested.
  await expect(handleMigrosYemekOrder({ orderNo: '#MY' }, false, settings)).rejects.toThrow('çözümlenemedi');
  expect(send).not.toHaveBeenCalled();
});

// A text must consist of digits once trimmed, so '5a' gives 0 and not 5.
test.each([
  ['{"CustomerInfo":{"Id":" 55 "}}', 55],
  ['{"CustomerInfo":{"Id":"5a"}}', 0],
  ['{broken', 0],
])('the sync info %j has the customer id %d', (entitySyncInfo, id) => {
  expect(parseMigrosCancelUserId({ entitySyncInfo })).toBe(id);
});
