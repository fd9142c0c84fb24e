/** @jest-environment node */
import { createDecipheriv } from 'node:crypto';
import * as direct from '@/core/http/sendDirect';
import {
  postMigrosGetMenuItems,
  postMigrosMenuByStoreGroupId,
  postMigrosUpdateProductStatusByStoreId,
} from '../outside/migros/menu/migrosMenuCalls';
import {
  buildMigrosGetStoresBody,
  buildMigrosGetStoreViewStatusBody,
  formatMigrosStoreViewOpeningTime,
  labelMigrosStoreViewStatus,
  postMigrosActivateStore,
  postMigrosDeActivateStore,
  postMigrosGetStores,
  postMigrosGetStoreViewStatus,
} from '../outside/migros/migrosStores';
import { getMigrosCancelReasons, postMigrosGetSummarizedOrder } from './migrosOrderCalls';
import { buildMigrosRijndaelAesEncryptedWirePayload } from './wirePayload';

/**
 * The spaces and extra slashes are deliberate: the URLs expected below hold only if both are
 * trimmed.
 */
const BASE = ' https://migros.test// ';
const getStores = (secretKey = 'secret') => postMigrosGetStores(BASE, 'key', { storeGroupId: 1 }, secretKey);
const getView = () => postMigrosGetStoreViewStatus(BASE, 'key', { storeId: 1, storeGroupId: 0 }, 'secret');
const getSummary = () => postMigrosGetSummarizedOrder(BASE, 'key', { orderId: 1, userId: 0 }, 'secret');

/**
 * Clears the calls and reply of earlier tests. The status is 200 throughout, so the refusals below
 * are recognised by the body alone.
 */
const replyWith = (data: unknown) =>
  jest
    .spyOn(direct, 'sendDirect')
    .mockReset()
    .mockResolvedValue({ ok: true, status: 200, statusText: '', data });

// The key is 32 bytes long. "short key" is trimmed to 9 bytes and filled with 23 zeros. The second
// secret is cut by bytes, not characters: 31 letters leave room for just 0xC5, the first of the
// two bytes of "ş".
test.each([
  [' short key ', Buffer.concat([Buffer.from('short key'), Buffer.alloc(23)])],
  [`${'k'.repeat(31)}şifre`, Buffer.concat([Buffer.from('k'.repeat(31)), Buffer.from([0xc5])])],
])("Node's cipher decrypts a request encrypted with the secret %j", (secretKey, key) => {
  const { value } = buildMigrosRijndaelAesEncryptedWirePayload({ name: 'Çiğ köfte', id: 7 }, secretKey);
  // ECB takes no initialisation vector, hence the null.
  const decipher = createDecipheriv('aes-256-ecb', key, null);
  // `final` returns the last block and throws if the padding is wrong, so the padding is checked
  // along with the text.
  expect(decipher.update(value, 'base64', 'utf8') + decipher.final('utf8')).toBe(
    '{"name":"Çiğ köfte","id":7}',
  );
});

// The secret is a single space, so a test for an empty string alone would let it through.
test('a blank secret fails the call before anything is sent', async () => {
  const send = replyWith({});
  await expect(getStores(' ')).rejects.toThrow('SecretKey ayarı boş');
  expect(send).not.toHaveBeenCalled();
});

test("calls go to the trimmed address with the restaurant's key, and an empty reply is a success", async () => {
  const send = replyWith('');
  expect(await postMigrosGetMenuItems(BASE, 'key', 5, 'secret')).toEqual([]);
  expect(await getMigrosCancelReasons(BASE, 'key')).toEqual([]);
  // The third call, left out of the comparison below, which takes the first two.
  expect(await getSummary()).toBeNull();
  // Each call has one argument, so `flat` turns the argument lists into a list of requests. The
  // body can be compared because ECB encrypts the same text to the same bytes each time.
  expect(send.mock.calls.slice(0, 2).flat()).toEqual([
    {
      method: 'POST',
      url: 'https://migros.test/Menu/GetMenuItems',
      headers: { 'Content-Type': 'application/json', XApiKey: 'key' },
      body: buildMigrosRijndaelAesEncryptedWirePayload({ menuId: 5 }, 'secret'),
      timeout: 60_000,
    },
    {
      method: 'GET',
      url: 'https://migros.test/Mapping/v2/GetCancelReasons',
      headers: { XApiKey: 'key', Accept: 'application/json' },
      timeout: 30_000,
    },
  ]);
});

// The detail goes before the title, but an empty detail leads to the call's own text, not to the
// title. A blank message gives way to the validation messages, which are joined with commas. The
// misspelt member is read for the store list alone, and there only if the correctly spelt one is
// missing: an empty list still blocks it. A number is accepted as a message.
test.each([
  [{ errorMessage: { errorDetail: 'Ayrıntı', errorTitle: 'Başlık' } }, getStores, 'Ayrıntı'],
  [{ errorMessage: { errorTitle: 'Başlık' } }, getView, 'Başlık'],
  [{ errorMessage: { errorDetail: '', errorTitle: 'Başlık' } }, getStores, 'mağaza listesi alınamadı'],
  [{ errorMessage: ' ', validationErrorMessages: ['a', 'b'] }, getStores, 'a, b'],
  [{ validationErrorMessages: [], validatonErrorMessages: 'Yanlış' }, getStores, 'mağaza listesi alınamadı'],
  [{ validatonErrorMessages: 'Yanlış' }, getStores, 'Yanlış'],
  [{ validatonErrorMessages: 'Yanlış' }, getView, 'mağaza durumu alınamadı'],
  [{ validatonErrorMessages: 'Yanlış' }, getSummary, 'sipariş özeti alınamadı'],
  [{ errorMessage: 404, validationErrorMessages: 'Yanlış' }, getSummary, '404'],
])('the refusal %j gives its text', async (refusal, call, text) => {
  replyWith({ success: false, ...refusal });
  // A text given to `toThrow` needs to be only part of the message, so the fallback texts are not
  // pinned in full.
  await expect(call()).rejects.toThrow(text);
});

test.each([
  ['/Store/ActivateStore', postMigrosActivateStore, 'satışa açılamadı'],
  ['/Store/DeActivateStore', postMigrosDeActivateStore, 'geçici kapatılamadı'],
  [
    '/Menu/UpdateProductStatusByStoreId',
    postMigrosUpdateProductStatusByStoreId,
    'urun durumu guncellenemedi',
  ],
])('a change goes to %s, and its refusal is thrown', async (path, call, text) => {
  const send = replyWith({ success: false });
  // One body serves all three calls; it holds the members of each.
  await expect(call(BASE, 'key', { storeId: 1, productId: 2, status: 'ACTIVE' }, 'secret')).rejects.toThrow(
    text,
  );
  expect(send.mock.calls[0]?.[0].url).toBe(`https://migros.test${path}`);
});

// One reply is read in two ways: as a menu its text id "5" becomes 5, as a product its price
// "12.5" becomes 12.5. Missing texts become empty and missing numbers 0.
test('menus and their products get defaults for missing members', async () => {
  replyWith({ data: [{ id: '5', productId: 9, defaultPrimaryPrice: '12.5' }] });
  expect(await postMigrosMenuByStoreGroupId(BASE, 'key', {}, 'secret')).toEqual([
    { id: 5, storeGroupId: 0, name: '' },
  ]);
  expect(await postMigrosGetMenuItems(BASE, 'key', 5, 'secret')).toMatchObject([
    { productId: 9, productName: '', defaultPrimaryPrice: 12.5, defaultPrimaryDiscountedPrice: 0 },
  ]);
});

test('store requests send ids of digits as numbers, and replies are normalised', async () => {
  // Surrounding spaces and leading zeros go, so " 012 " is sent as 12, and a blank group becomes
  // 0.
  expect(buildMigrosGetStoreViewStatusBody(' 012 ', ' ')).toEqual({ storeId: 12, storeGroupId: 0 });
  expect(buildMigrosGetStoreViewStatusBody('A1', 'G2')).toEqual({ storeId: 'A1', storeGroupId: 'G2' });
  // Without a store id there is no request to build, unlike a blank group.
  expect(buildMigrosGetStoreViewStatusBody(' ', 1)).toBeNull();
  // Here a group that is not a number becomes 0, while the status request above sends "G2" as it
  // is.
  expect(['23', 'G2'].map(buildMigrosGetStoresBody)).toEqual([{ storeGroupId: 23 }, { storeGroupId: 0 }]);

  // `cityId` is unreadable as a number and falls back to 0; `active` comes as 1 and must turn into
  // a boolean.
  replyWith({ data: [{ id: '12', cityId: 'x', active: 1 }] });
  expect(await getStores()).toMatchObject([{ id: 12, cityId: 0, storeName: '', active: true }]);
});

test('store statuses and opening times are written in Turkish', () => {
  // A text that is not recognised, here because of its leading space, is shown unchanged; a blank
  // one gets the text for an unknown state.
  expect(['open', ' OPEN', ' '].map(labelMigrosStoreViewStatus)).toEqual([
    'Restoran satışa açıktır.',
    ' OPEN',
    'Bilinmeyen durum',
  ]);
  // Months count from 0, so 2 is March. The time is built in local time, which keeps the expected
  // text the same in any time zone.
  const time = new Date(2026, 2, 5, 9, 30, 7).getTime();
  // The same moment is given in milliseconds and in seconds, and both must be read correctly.
  // Digits in a string are refused, and 1e17 lies beyond the 8.64e15 milliseconds a `Date` can
  // hold.
  expect([time, time / 1000, String(time), 1e17].map(formatMigrosStoreViewOpeningTime)).toEqual([
    '05.03.2026 09:30:07',
    '05.03.2026 09:30:07',
    null,
    null,
  ]);
});
