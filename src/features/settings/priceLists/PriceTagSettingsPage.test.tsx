/*
 * Runs the price list page through its screen, with GET requests answered from a table, and
 * compares the requests sent and the alerts raised. `openPage` sets the answers, renders the page
 * and waits until a list is visible; a test overrides single answers to make a read fail, wait or
 * return other rows. The small builders make products, stored entries and expected request
 * entries, with the product name doubling as portion id. Two tests hold a response back to check
 * that it cannot overwrite newer content.
 */
import { answer, noAnswer } from '@dev/testing/answers';
import { press, renderCataloguePage } from '@dev/testing/cataloguePage';
import { hearAlerts } from '@dev/testing/hearAlerts';
import { chooseCardAction } from '@dev/testing/renderSettingsPage';
import { act, fireEvent, screen, waitFor } from '@testing-library/react-native';
import { httpService } from '@/core/http/httpService';
import type { HttpResult } from '@/core/http/httpTypes';
import { queryClient } from '@/core/query/queryClient';
import { queryKeys } from '@/data/queryKeys';
import { PriceField } from '../shared/PriceField';
import PriceTagSettingsPage from './PriceTagSettingsPage';

// Wraps the real field in a mock function: it still renders as usual, and its recorded calls let
// the last test count renders.
jest.mock('../shared/PriceField', () => ({
  ...jest.requireActual('../shared/PriceField'),
  PriceField: jest.fn(jest.requireActual('../shared/PriceField').PriceField),
}));

/**
 * The name is also the portion id, so a second `Çay` product repeats a portion, which the grid
 * must show once.
 */
const product = (name: string, price: number) => ({
  product: { name },
  portions: [{ id: name, name: 'Tam', price }],
});
const entry = (portionId: string, price: number, useThisPrice: boolean) => ({
  portionId,
  price,
  isSalable: true,
  useThisPrice,
});
const NIGHT = { id: 'night', menuId: 'main', name: 'Gece', isActive: true };
const NOON = { id: 'noon', menuId: 'main', name: 'Öğle', isActive: false };
/**
 * Three cases: a price in use, a stored price that is not in use (1 against the menu's 360), and
 * an entry whose portion is in no menu.
 */
const ENTRIES = [entry('Çay', 30, true), entry('İskender', 1, false), entry('gone', 5, true)];

type Response = HttpResult<never> | Promise<HttpResult<never>>;

async function openPage(overrides: Record<string, Response> = {}) {
  const responses: Record<string, Response> = {
    menus: answer([
      { id: 'main', name: 'Ana' },
      { id: 'bar', name: 'Bar' },
    ]),
    'price-tags': answer({ dataList: [NIGHT, NOON] }),
    night: answer({ ...NIGHT, priceTagProducts: ENTRIES }),
    noon: answer(NOON),
    'main/products': answer([product('Çay', 25), product('İskender', 360), product('Çay', 26)]),
    'bar/products': answer([product('Kola', 65)]),
    ...overrides,
  };
  jest.spyOn(httpService, 'get').mockImplementation(async (url) => {
    // The query string is cut off and the first key that ends the path wins, so `main/products`
    // and `bar/products` stay apart. A new key must not also be the ending of another path.
    const path = Object.keys(responses).find((end) => url.split('?')[0]!.endsWith(end));
    return responses[path!]!;
  });
  // The properties are evaluated in order, so alerts are already being heard when the page
  // renders.
  const page = { alerts: hearAlerts(), sent: renderCataloguePage(PriceTagSettingsPage) };
  await screen.findByText('Gece');
  return page;
}

/**
 * The promise runs its callback at once, so `resolve` is set before `arrive` can be called. `act`
 * flushes the updates that the response causes before the test goes on.
 */
function lateResponse(data: unknown) {
  let resolve: (result: HttpResult<never>) => void;
  const response = new Promise<HttpResult<never>>((settle) => {
    resolve = settle;
  });
  return { response, arrive: () => act(async () => resolve(answer(data))) };
}

const typePrice = (name: string, text: string) =>
  fireEvent.changeText(screen.getByLabelText(`${name} Tam fiyatı`), text);
/**
 * The defaults describe a row at the menu's price that is switched off; `more` overrides single
 * fields.
 */
const sentEntry = (priceTagId: string, portionId: string, price: number, more = {}) => ({
  id: '',
  priceTagId,
  portionId,
  price,
  isActivePortion: false,
  isSalable: false,
  useThisPrice: false,
  ...more,
});

test('a new list needs a name and readable prices, and sends every row whatever the search shows', async () => {
  const { sent, alerts } = await openPage();
  await press('Yeni Ekle');
  // Two dots make the amount unreadable, yet the row counts as changed. With İskender at 400 the
  // count is 2; typing 360 again returns that row to the menu's price.
  typePrice('Çay', '1.250.00');
  typePrice('İskender', '400');
  expect(screen.getByText('2 ürün değiştirildi')).toBeOnTheScreen();
  typePrice('İskender', '360');
  await press('Kaydet');
  fireEvent.changeText(screen.getByLabelText('Fiyat Tanımı Adı'), ' Bayram ');
  await press('Kaydet');
  typePrice('Çay', '-5');
  await press('Kaydet');
  // Three saves give three alerts. The first form lacks a name and also has an unreadable price,
  // but just the name is reported.
  expect(alerts).toEqual([
    'Fiyat tanımı adı zorunludur',
    expect.stringMatching(/^Çay: Tutar okunamadı/),
    'Çay: Fiyat 0 veya daha büyük olmalıdır',
  ]);

  // The comma is read as a decimal sign, giving 12.5. The search then hides Çay, which must still
  // be in the request.
  typePrice('Çay', '12,5');
  fireEvent.changeText(screen.getByPlaceholderText(/^Ürün adı/), 'iskender');
  expect(screen.getAllByLabelText(/fiyatı$/)).toEqual([screen.getByLabelText('İskender Tam fiyatı')]);
  await press('Kaydet');
  // Çay differs from the menu's 25, so its price is marked as used; İskender equals the menu's 360
  // and is not. The notice counts 1 because the changed row is switched off.
  const products = [sentEntry('', 'Çay', 12.5, { useThisPrice: true }), sentEntry('', 'İskender', 360)];
  expect(sent).toEqual([{ menuId: 'main', name: 'Bayram', products }]);
  expect(alerts.at(-1)).toContain('"Satış" kapalı olduğu için 1 fiyat uygulanmayacak.');
  expect(screen.queryByText('Kaydet')).toBeNull();
});

test('a new list whose response was lost shows on the page', async () => {
  await openPage();
  await press('Yeni Ekle');
  fireEvent.changeText(screen.getByLabelText('Fiyat Tanımı Adı'), 'Bayram');
  typePrice('Çay', '12,5');
  // The POST ends without an answer, while the following reads already contain the new name. The
  // card can therefore appear only if the page reads the lists again.
  jest.spyOn(httpService, 'post').mockResolvedValue(noAnswer);
  jest.mocked(httpService.get).mockResolvedValue(answer({ dataList: [NIGHT, { ...NOON, name: 'Bayram' }] }));
  await press('Kaydet');
  expect(await screen.findByLabelText('Bayram işlemleri')).toBeTruthy();
});

test("an edit keeps the list's own prices, drops unused and orphaned entries and reaches the sale", async () => {
  const { sent } = await openPage();
  // Another cache entry of the price lists, under a key that the page itself does not read. Saving
  // must mark it as outdated too.
  const saleLists = queryKeys.priceTags('All', 'branch');
  queryClient.setQueryData(saleLists, [NIGHT]);
  await chooseCardAction('Gece', 'Düzenle');
  await press('Kaydet');
  expect(queryClient.getQueryState(saleLists)?.isInvalidated).toBe(true);
  const own = { isSalable: true, useThisPrice: true };
  // Çay keeps its own 30 instead of the menu's 25. İskender's unused 1 gives way to 360, and the
  // entry without a product is gone.
  expect(sent).toEqual([
    { ...NIGHT, products: [sentEntry('night', 'Çay', 30, own), sentEntry('night', 'İskender', 360)] },
  ]);
});

test('an edit keeps the prices that another till has saved while the dialog was open, also of a new product', async () => {
  const { sent } = await openPage();
  await chooseCardAction('Gece', 'Düzenle');
  typePrice('İskender', '400');
  // Kept before the mock is replaced, so other addresses still get their first answers. Calling
  // `httpService.get` inside the new mock would call itself without end.
  const read = jest.mocked(httpService.get).getMockImplementation()!;
  jest.mocked(httpService.get).mockImplementation(async (...request) => {
    if (request[0].includes('main/products'))
      return answer([product('Çay', 25), product('Kazandibi', 120), product('İskender', 360)]);
    if (!request[0].endsWith('night')) return read(...request);
    const priceTagProducts = [entry('Çay', 35, true), entry('Kazandibi', 99, true)];
    return answer({ ...NIGHT, priceTagProducts });
  });
  await press('Kaydet');
  // The untouched Çay takes the newly stored 35, Kazandibi takes its entry's 99 over the menu's
  // 120, and the typed 400 survives the second read.
  const products = [{ price: 35 }, { price: 99, useThisPrice: true }, { price: 400, useThisPrice: true }];
  expect(sent).toMatchObject([{ products }]);
});

// Either read alone is enough to block the save: without the menu rows or the list's entries the
// grid stays empty.
test.each(['main/products', 'night'])('a list cannot be saved after a failed read of %s', async (path) => {
  const { sent } = await openPage({ [path]: noAnswer });
  await chooseCardAction('Gece', 'Düzenle');
  await press('Kaydet');
  expect(await screen.findByText('Ürün bulunamadı')).toBeOnTheScreen();
  expect(sent).toEqual([]);
});

test('the switch sends the entries as read, and nothing if they cannot be read', async () => {
  const { sent, alerts } = await openPage({ noon: noAnswer });
  await press('Öğle aktif');
  await press('Gece aktif');
  // Unlike an edit, the switch keeps the unused price and the entry without a product, adding just
  // the empty id and the list's id.
  const products = ENTRIES.map((read) => ({ ...read, id: '', priceTagId: 'night' }));
  expect(sent).toEqual([{ ...NIGHT, isActive: false, products }]);
  expect(alerts).toEqual(['Durum güncellenirken bir hata oluştu']);
});

test('late rows of another menu are dropped', async () => {
  const main = lateResponse([product('Çay', 25)]);
  await openPage({ 'main/products': main.response });
  await press('Yeni Ekle');
  // The menu is changed while the rows of `main` are still on their way; they arrive after those
  // of `bar`.
  await press('Menü: Ana');
  await act(async () => fireEvent.press(screen.getByText('Bar')));
  await main.arrive();
  // `getByLabelText` throws on more than one match, so this also proves that no row of the first
  // menu was added.
  expect(screen.getByLabelText(/fiyatı$/)).toHaveAccessibleName('Kola Tam fiyatı');
});

test('a late read of another price list is dropped', async () => {
  const night = lateResponse({ ...NIGHT, priceTagProducts: ENTRIES });
  await openPage({ night: night.response });
  await chooseCardAction('Gece', 'Düzenle');
  await chooseCardAction('Öğle', 'Düzenle');
  await night.arrive();
  expect(screen.getByLabelText('Fiyat Tanımı Adı')).toHaveDisplayValue('Öğle');
  // 25 is the menu's price; 30 would mean that the late entries of `Gece` had reached the form of
  // `Öğle`.
  expect(screen.getByLabelText('Çay Tam fiyatı')).toHaveDisplayValue('25');
});

test('a key in a grid of 500 rows re-renders one row', async () => {
  await openPage({ 'main/products': answer(Array.from({ length: 500 }, (_, at) => product(`Ü${at}`, 10))) });
  await press('Yeni Ekle');
  // More than two fields prove that a needless render of other rows would be noticed; the missing
  // last row proves that the list draws just a part.
  expect(screen.getAllByLabelText(/fiyatı$/).length).toBeGreaterThan(2);
  expect(screen.queryByText('Ü499')).toBeNull();
  let price = 104;
  // The list may still be adding rows.
  await waitFor(() => {
    // Each attempt clears the calls and types a new price, 105 first, because repeating the same
    // text might change nothing. Exactly one call with that price means that one row rendered.
    jest.mocked(PriceField).mockClear();
    typePrice('Ü1', String(++price));
    expect(jest.mocked(PriceField).mock.calls.map(([field]) => field.price)).toEqual([price]);
  });
});
