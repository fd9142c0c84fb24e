/*
 * Drives both matching dialogs against a fake relay and checks the screen, the requests sent and
 * the state left in the stores. Tests that Getir and Trendyol share run once for each platform,
 * with its dialog, menu path and reply shape passed in; the later ones cover what is particular to
 * one platform. Held responses let a test decide in which order answers arrive. The relay and the
 * alerts are set up afresh before each test, and the query cache is cleared after it.
 */
import { answer } from '@dev/testing/answers';
import { hearAlerts } from '@dev/testing/hearAlerts';
import { fakeRelay } from '@dev/testing/platforms/fakeRelay';
import { pressText, settle } from '@dev/testing/renderSettingsPage';
import { QueryClientProvider } from '@tanstack/react-query';
import { fireEvent, render, screen } from '@testing-library/react-native';
import type { ComponentType } from 'react';
import type { HttpResult } from '@/core/http/httpTypes';
import { queryClient } from '@/core/query/queryClient';
import { useBTMStore } from '@/core/session/btmStore';
import { useOrderPackageStore } from '@/features/delivery/store/orderPackageStore';
import { matchState } from './frame/editorState';
import { GetirMenuMatchingModal } from './getir/GetirMenuMatchingModal';
import { TrendyolMenuMatchingModal } from './trendyol/TrendyolMenuMatchingModal';
import { toTrendyolRows } from './trendyol/trendyolMenu';

const PORTIONS = [
  { portionId: 'p1', fullName: 'Adana Porsiyon', name: 'Porsiyon' },
  { portionId: 'p2', name: 'Dürüm' },
];
/**
 * The store carries a supplierId of its own that differs from the seller's, so a request that used
 * the store's copy would show up in the address.
 */
const seller = (supplierId: string, storeId: string, restaurantName: string) => ({
  supplierId,
  apiKey: `key-${storeId}`,
  apiSecret: 'secret',
  stores: [{ storeId, restaurantName, supplierId: 'outdated' }],
});
const GETIR = {
  Dialog: GetirMenuMatchingModal,
  menuPath: '/restaurants/menu',
  // The first category has no products, so reading the menu must also cope with an empty entry.
  menuOf: (name: string) => ({
    productCategories: [{}, { products: [{ id: 7, name: { tr: name }, status: 100 }] }],
  }),
};
const TRENDYOL = {
  Dialog: TrendyolMenuMatchingModal,
  menuPath: '/products',
  menuOf: (name: string) => ({ content: [{ id: 7, name }] }),
};

let relay: ReturnType<typeof fakeRelay>;
let alerts: string[];
beforeEach(() => {
  useBTMStore.setState({ selectedBranch: { id: 'b1' } as never });
  alerts = hearAlerts();
  relay = fakeRelay();
  relay.reply('GetAllBranchMenuProduct', PORTIONS);
  relay.reply('all-integration-matches', []);
  // The login answers with the restaurant's own key as the token. The header of the menu request
  // that follows therefore tells which restaurant it was made for.
  relay.on('/auth/login', ({ data }) => answer({ data: { token: JSON.parse(data).restaurantSecretKey } }));
  // The third restaurant has no name; the test of products on sale finds it by the masked end of
  // its key. Having more than one restaurant also keeps the dialog from selecting one by itself.
  relay.storeSettings('GetirYemek', {
    apiKey: 'app',
    getirYemekRestaurants: [
      { name: 'A', restaurantApiKey: 'key-a' },
      { name: 'B', restaurantApiKey: 'key-b' },
      { restaurantApiKey: 'secret-1234' },
    ],
  });
  // The first seller's ids contain a slash and a question mark, which would break the path if they
  // were not encoded.
  relay.storeSettings('TrendyolYemek', {
    baseAddress: 'https://t.test',
    trendyolYemekRestaurants: [seller('12/34', '1?', 'A'), seller('107385', '2', 'B')],
  });
});
// The query client is shared by the whole module, so cached replies would otherwise reach the next
// test.
afterEach(() => queryClient.clear());

/**
 * Waits for the first load before returning. Closing renders the dialog again with visible set to
 * false, as a parent would, rather than unmounting the tree.
 */
async function open(Dialog: ComponentType<{ visible: boolean; onClose: () => void; onSave: () => void }>) {
  const view = (visible: boolean) => (
    <QueryClientProvider client={queryClient}>
      <Dialog visible={visible} onClose={jest.fn()} onSave={jest.fn()} />
    </QueryClientProvider>
  );
  render(view(true));
  await settle();
  return { close: () => screen.rerender(view(false)) };
}

/** Holds back the responses to the matching requests; returns their resolvers in order. */
function hold(text: string) {
  // Each request adds its resolver, so pending[0] belongs to the first request however late it is
  // answered.
  const pending: ((result: HttpResult) => void)[] = [];
  relay.on(text, () => new Promise((resolve) => pending.push(resolve)));
  return pending;
}

const bodiesOf = (path: string) =>
  relay.cloudCalls.filter(({ line }) => line.endsWith(path)).map(({ body }) => body);

describe.each([
  ['Getir', GETIR],
  ['Trendyol', TRENDYOL],
])('%s', (_, { Dialog, menuPath, menuOf }) => {
  // Three presses start loads 0 and 1 for A and load 2 for B. They are answered in the order 0, 2,
  // 1, so one old answer comes before the newest and one after it.
  test('only the newest load writes rows and ends the loading, and none does after closing', async () => {
    const menus = hold(menuPath);
    const { close } = await open(Dialog);
    for (const restaurant of ['A', 'A', 'B']) await pressText(restaurant);
    await settle(() => menus[0]!(answer(menuOf('A ürünü'))));
    // Load 0 has ended, but it is no longer the newest, so it must not end the loading that
    // belongs to load 2.
    expect(screen.queryByTestId('menu-match-loading')).toBeTruthy();
    await settle(() => menus[2]!(answer(menuOf('B ürünü'))));
    await settle(() => menus[1]!(answer(menuOf('A ürünü'))));
    // The outer array holds the matching elements and the inner one an element's children, so this
    // also proves that there is exactly one row.
    expect(screen.getAllByText(/. ürünü$/).map(({ children }) => children)).toEqual([['B ürünü']]);

    // Load 3 is still pending when the dialog closes, and its answer must not refill the state
    // that closing has cleared.
    await pressText('A');
    close();
    await settle(() => menus[3]!(answer(menuOf('A ürünü'))));
    expect(useOrderPackageStore.getState().pkgGetirProductMatches).toEqual([]);
    expect(matchState().intMTrendyol).toMatchObject({ productMatches: [], stores: [], loading: false });
    expect(matchState().intMGetir).toMatchObject({ getirToken: null, loading: false });
  });

  // The first save is refused and the second accepted, so one test covers both the editor that
  // stays open and the guard against saving twice.
  test('a refused match keeps the editor open, and a double tap saves once', async () => {
    relay.reply(menuPath, menuOf('Adana'));
    relay.refuse('set-integration-matches', 'Yetki yok');
    await open(Dialog);
    for (const text of ['A', 'Ürün Seçilmedi', 'Dürüm', 'Eşleştir']) await pressText(text);
    expect(alerts).toEqual(['Yetki yok']);
    expect(screen.queryByText('Ürün Seçildi')).toBeNull();

    // From here on a save succeeds, and the stored matches become what was sent. The reload after
    // saving can then mark the row as matched.
    relay.on<{ integrationMatches: object[] }>('set-integration-matches', ({ integrationMatches }) => {
      relay.reply('all-integration-matches', integrationMatches);
      return answer(true);
    });
    const confirm = screen.getByText('Eşleştir');
    // Both presses happen before anything is awaited, so the second one comes while the first save
    // is still running.
    await settle(() => [fireEvent.press(confirm), fireEvent.press(confirm)]);
    await screen.findByText('Ürün Seçildi');
    // One call is the refused save and the other comes from the double tap; a third would mean
    // that both taps had saved.
    expect(bodiesOf('set-integration-matches')).toHaveLength(2);
    expect(screen.queryByText('Ürün Eşleştir')).toBeNull();
    // The editor has closed, so this text can no longer be its list of portions and must be the
    // matched portion on the row.
    expect(screen.queryByText('Dürüm')).toBeTruthy();
  });
});

// The stored match points to the portion 'gone', which is not among PORTIONS. The row must still
// count as matched, or there would be no way to remove the match.
test('Getir lists products on sale and removes a match whose portion has left the menu', async () => {
  const products = [
    { id: 7, name: 'Adana', price: 12.5, status: 100 },
    { id: 8, name: 'Tükenen', status: 200 },
  ];
  relay.reply(GETIR.menuPath, { data: { productCategories: [{ products }] } });
  relay.reply('all-integration-matches', [{ id: 'm1', integratorId: '7', objectId: 'gone' }]);
  await open(GetirMenuMatchingModal);
  // Three restaurants are stored and none is selected yet, so neither a login nor a menu request
  // may have been sent.
  expect(relay.requests).toEqual([]);
  await pressText('••••1234');
  expect(screen.queryByText('12,50 TL')).toBeTruthy();
  expect(screen.queryByText('Tükenen')).toBeNull();

  await pressText('Ürün Seçildi');
  // The reply changes before the removal is confirmed, because the dialog reads the matches again
  // afterwards.
  relay.reply('all-integration-matches', []);
  await pressText('Kaldır');
  await screen.findByText('Ürün Seçilmedi');
  expect(bodiesOf('delete-integration-matches')).toEqual([
    { integrationCompany: 'GetirYemek', matchIds: ['m1'], deleteAllMatches: false },
  ]);
  // The first request is the login, which has no headers. The two menu requests, one on choosing
  // the restaurant and one after the removal, share its token, so there is no second login.
  expect(relay.requests.map(({ headers }) => headers[0]?.headerValue)).toEqual([
    undefined,
    'secret-1234',
    'secret-1234',
  ]);
});

// Restaurant A loads first and leaves a token behind. When the login for B is refused, that token
// must not be used to show A's menu under B.
test("a refused Getir login does not load the previous restaurant's menu", async () => {
  relay.reply(GETIR.menuPath, GETIR.menuOf('Adana'));
  await open(GetirMenuMatchingModal);
  await pressText('A');
  relay.refuse('/auth/login', 'Anahtarlar geçersiz');
  await pressText('B');
  expect(alerts).toEqual(['Anahtarlar geçersiz']);
  expect(screen.queryByText('Getir restoranında ürün bulunamadı.')).toBeTruthy();
});

test("Trendyol encodes the ids, signs with the store's seller and waits for the stored matches", async () => {
  // The stored matches are held back until the store has been pressed, so the products arrive
  // first and the rows have to wait for the matches.
  const matches = hold('all-integration-matches');
  const products = [
    { id: 7, name: 'Adana', status: 'active' },
    { id: 8, name: 'Tükenen', status: 'PASSIVE' },
  ];
  relay.reply('/products', products);
  await open(TrendyolMenuMatchingModal);
  await pressText('A');
  await settle(() => matches[0]!(answer([{ integratorId: '7', objectId: 'p1' }])));
  expect(relay.requests).toMatchObject([
    {
      url: 'https://t.test/integrator/product/meal/suppliers/12%2F34/stores/1%3F/products',
      headers: [{ headerKey: 'Authorization', headerValue: `Basic ${btoa('key-1?:secret')}` }],
    },
  ]);
  // The comparison needs an array of the same length, so it proves that the lower-case 'active' is
  // kept and 'PASSIVE' dropped. The linked name is the portion's fullName, not its shorter name.
  expect(matchState().intMTrendyol.productMatches).toMatchObject([
    { trendyolId: 7, cloudName: 'Adana Porsiyon' },
  ]);
});

// The product has no status, which counts as being on sale. The wrapped reply needs two steps,
// first into data and then into products.
test.each([
  ['bare', (products: object[]) => products],
  ['in `products`', (products: object[]) => ({ products })],
  ['in `content`', (products: object[]) => ({ content: products })],
  ['in a wrapped reply', (products: object[]) => ({ isSuccessful: true, data: { products } })],
])('Trendyol lists products that arrive %s', (_, toReply) => {
  expect(toTrendyolRows(toReply([{ id: 7, name: 'Adana' }]), [], [])).toMatchObject([{ trendyolId: 7 }]);
});
