import { fakeRelay } from '@dev/testing/platforms/fakeRelay';
import { getCustomerFromQr, savePOSOrder, savePOSPayment, savePOSStamp } from './kirazLoyalty';
import {
  changeKirazOrderStatus,
  changeKirazTableOrderStatus,
  closeKirazOrder,
  getKirazOrders,
  getKirazTableOrders,
  parseKioskPaymentTypeFromNote,
} from './kirazOrders';
import {
  changeKirazRestaurantStatus,
  checkKirazRestaurantStatus,
  getKirazMenu,
  sendKirazMenuItems,
} from './kirazRestaurant';
import { KirazRestaurantState, KirazTableOrderStatus, KirazOrderStatusType as Status } from './kirazStates';

const settings = { baseAddress: 'https://kiraz.test/', appKey: 'app' };
const loyalty = { apiAddress: 'https://kiraz.test', posCompanyKey: 'app', restaurantApiKey: 'r' };
const KEYS = '"posCompanyKey":"app","restaurantAppKey":"r"';
const ORDER = `${KEYS},"orderId":"o1"`;
const TABLE_STATUS = 'POST TableOrder/TableOrderChangeStatus';

const change = (status: Status) => () => changeKirazOrderStatus(settings, { orderId: 'o1', status }, 'r');

let relay: ReturnType<typeof fakeRelay>;
beforeEach(() => {
  relay = fakeRelay();
});

test.each<[string, string, () => Promise<unknown>]>([
  ['PUT posentegration/acceptorderv2', `{${ORDER}}`, change(Status.Accepted)],
  ['PUT posentegration/rejectOrderv2', `{${ORDER},"cancelNote":""}`, change(Status.Rejected)],
  ['PUT posentegration/ondeliveryorderv2', `{${ORDER}}`, change(Status.Preparing)],
  ['PUT posentegration/deliveredorderv2', `{${ORDER}}`, change(Status.Delivered)],
  [
    'PUT posentegration/closeorderv2',
    `{${ORDER}}`,
    () => closeKirazOrder(settings, 'o1', '17', 'r', false, false),
  ],
  [
    TABLE_STATUS,
    '{"branchId":17,"companyId":-1,"orderTransactionId":"o1","orderStatus":4,"cancelNote":""}',
    () => closeKirazOrder(settings, 'o1', '17', 'r', true, true),
  ],
  [
    TABLE_STATUS,
    '{"branchId":0,"companyId":-1,"orderTransactionId":"o1","orderStatus":2}',
    () => changeKirazTableOrderStatus(settings, 'o1', KirazTableOrderStatus.Accept, 'şube'),
  ],
  [
    'PUT posentegration/CloseRestaurantv2',
    `{${KEYS}}`,
    () => changeKirazRestaurantStatus(settings, 'r', KirazRestaurantState.Closed),
  ],
  [
    'POST Menus/CreateMenuAndCategoryAndProductV2',
    '{"RestaurantAppKey":"r","MenuItems":[{"id":1}]}',
    () => sendKirazMenuItems(settings, 'r', [{ id: 1 }]),
  ],
  [
    'GET posentegration/menu?poscompanykey=app&restaurantAppKey=a%26b%20c',
    '',
    () => getKirazMenu(settings, 'a&b c'),
  ],
  [
    'POST POSEntegration/GetCustomerFromQRV2',
    `{${KEYS},"qrCode":"q"}`,
    () => getCustomerFromQr(loyalty, 'q'),
  ],
  [
    'POST POSEntegration/SavePOSPayment',
    `{${KEYS},"memberId":5,"chargeAmount":12.5,"ticketTransactionId":"t1"}`,
    () => savePOSPayment(loyalty, 5, 12.5, 't1'),
  ],
])('%s sends %s and throws a refusal', async (line, body, call) => {
  await call();
  expect(relay.lines()).toEqual([line.replace(' ', ' https://kiraz.test/')]);
  expect(relay.requests[0]!.data).toBe(body);
  relay.refuse('kiraz.test', 'Restoran kapalı');
  await expect(call()).rejects.toThrow('Restoran kapalı');
});

test('a status that Kiraz has no call for is not sent', async () => {
  await expect(change(Status.Pending)()).rejects.toThrow('Desteklenmeyen siparis durumu: 1');
  expect(relay.requests).toEqual([]);
});

test.each([
  ['Siparis sadakat sistemine kaydedilemedi', () => savePOSOrder(loyalty, 5, {})],
  ['Stamp bilgisi kaydedilemedi', () => savePOSStamp(loyalty, 5, {})],
  ['Sadakat odemesi kaydedilemedi', () => savePOSPayment(loyalty, 5, 12.5, 't1')],
])('a save that the loyalty service declines throws "%s"', async (message, save) => {
  relay.reply('POSEntegration', { isSuccessful: false });
  await expect(save()).rejects.toThrow(message);
});

test("reads remove the relay's envelope and tolerate other shapes", async () => {
  const pending = { id: 'o1', status: Status.Pending };
  relay.reply('pendingOrders', { statusCode: 200, data: { orders: [pending, { id: 'o2', status: 2 }] } });
  expect(await getKirazOrders(settings, 'r')).toEqual([pending]);
  relay.reply('GetTableOrders', { data: [{ transactionId: 't1' }] });
  expect(await getKirazTableOrders(settings, 'r')).toEqual([]);
});

test.each([
  [{ ResponseMessageCodeInt: 0, branchStatus: 0 }, true],
  [{ branch: {}, branchStatus: 2 }, false],
  [{ responseMessageCodeInt: 3, branchStatus: 0 }, false],
])('the restaurant status %j counts as open: %s', async (reply, isOpen) => {
  relay.reply('GetRestaurantStatus', reply);
  expect(await checkKirazRestaurantStatus(settings, 'r')).toBe(isOpen);
});

test.each([
  ['Acısız. Ödeme Tipi:\n- Kredi Kartı - 12', 'Kredi Kartı'],
  ['Ödeme Tipi: -Nakit', null],
])('the note %j names the payment type %j', (note, type) => {
  expect(parseKioskPaymentTypeFromNote(note)).toBe(type);
});
