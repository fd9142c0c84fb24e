import { fakeRelay } from '@dev/testing/platforms/fakeRelay';
import type { ProductSummary } from '../connectorCallbacks';
import { ensureDefaultIntegrationProduct } from '../outside/tickets/ensureDefaultIntegrationProduct';
import { ensureDefaultProduct, findPlatformCategory, waitForProduct } from './defaultProduct';
import { vatRateFromName } from './vatRate';

const name = 'Varsayılan Getir Ürünü';
const product = { id: 'p1', name };

afterEach(() => jest.useRealTimers());

test.each([
  ['in a category', [{ id: 'c1' }, { id: 'c2', products: [product] }], [product], 0, 0],
  ['outside the menu', [], [product], 1, 0],
  ['only in another letter case', null, [{ id: 'p2', name: name.toLowerCase() }], 0, 1],
])('a default product that exists %s', async (_, categories, products, additions, creations) => {
  const [addToMenu, create] = [jest.fn(), jest.fn(async () => product)];
  expect(await ensureDefaultProduct({ name, categories, products, addToMenu, create })).toBe(product);
  expect([addToMenu.mock.calls.length, create.mock.calls.length]).toEqual([additions, creations]);
});

test('overlapping callers share one creation, and a failed one can be repeated', async () => {
  const create = jest.fn().mockRejectedValueOnce(new Error('offline')).mockResolvedValue(product);
  const ensure = () =>
    ensureDefaultProduct({ name, categories: [], products: [], addToMenu: jest.fn(), create });
  await expect(ensure()).rejects.toThrow('offline');
  expect(await Promise.all([ensure(), ensure()])).toEqual([product, product]);
  expect(create).toHaveBeenCalledTimes(2);
});

test('a created product that is listed only after the reload is found on the third lookup', async () => {
  jest.useFakeTimers();
  const products: ProductSummary[] = [];
  const found = waitForProduct(name, {
    getProducts: () => products,
    reload: async () => products.push(product),
  });
  await jest.advanceTimersByTimeAsync(999);
  expect(products).toEqual([]);
  await jest.advanceTimersByTimeAsync(1);
  expect(await found).toBe(product);
});

test.each([
  [['Tatlılar', 'Diğer Ürünler', 'Getir Menü'], 'Diğer Ürünler'],
  [['Tatlılar', 'getir'], 'Tatlılar'],
])('of the categories %j it goes into %s', (names, id) => {
  const categories = names.map((each) => ({ id: each, category: { name: each } }));
  expect(findPlatformCategory(categories, 'Getir')?.id).toBe(id);
});

test.each([
  ['KDV %8', 8],
  ['%0', 0],
  ['KDV', 18],
  [undefined, 18],
])('the VAT template %j has the rate %i', (templateName, rate) => {
  expect(vatRateFromName(templateName)).toBe(rate);
});

test('a named placeholder is created with the first active VAT template, unless the menu has it', async () => {
  const relay = fakeRelay();
  relay.reply('GET', { menuId: 'm1', categories: [{ id: 'c1' }, { id: 'c2', products: [product] }] });
  relay.reply('definitions/vats', { dataList: [{ id: 'old', isActive: false }, { id: 'v1' }] });
  expect(await ensureDefaultIntegrationProduct('paket', name)).toBe(false);
  expect(await ensureDefaultIntegrationProduct('paket', 'Yeni')).toBe(true);
  expect(relay.cloudCalls.filter(({ line }) => line.startsWith('POST'))).toMatchObject([
    {
      line: expect.stringMatching(/menus\/m1\/categories\/c1\/products$/),
      body: { name: 'Yeni', vatTemplateId: 'v1' },
    },
  ]);
});
