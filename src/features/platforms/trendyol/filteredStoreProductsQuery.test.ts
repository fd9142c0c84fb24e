/*
 * Checks how a branch's saved Trendyol settings turn into a store identity, how the relay's reply
 * turns into a product list, and how the hook joins the two. The parser cases call the pure
 * functions directly. The hook cases run against a fake relay, so both the requests sent and the
 * cache entry filled can be inspected. The query client is shared between the tests and is
 * therefore cleared after each one.
 */
import { fakeRelay } from '@dev/testing/platforms/fakeRelay';
import { renderQuery } from '@dev/testing/renderQuery';
import { waitFor } from '@testing-library/react-native';
import { queryClient } from '@/core/query/queryClient';
import {
  getTrendyolFilteredStoreProductsQueryKey,
  parseTrendyolFilteredStoreIdentity,
  parseTrendyolProxyProductsPayload,
  useTrendyolFilteredStoreProductsQuery,
} from './filteredStoreProductsQuery';

const ENTRY = { supplierId: 7, apiKey: 'k', apiSecret: 's', filteredStoreId: 42 };
const withEntries = (...trendyolYemekRestaurants: object[]) =>
  JSON.stringify({ baseAddress: 'https://ty.test', agentName: ' Ajan ', trendyolYemekRestaurants });

afterEach(() => queryClient.clear());

// In the third case the second entry is complete, yet the settings are still skipped, because only
// the first entry is read.
test.each([
  ['{', 'invalid_json'],
  ['{}', 'no_restaurant'],
  [withEntries({ ...ENTRY, filteredStoreId: 0 }, ENTRY), 'no_filtered_store'],
  [withEntries({ ...ENTRY, apiSecret: '' }), 'no_integration'],
])('the settings %s are skipped with %s', (value, skipReason) => {
  const records = [{ integrationCompanyType: 'TrendyolYemek', isActive: true, value }];
  expect(parseTrendyolFilteredStoreIdentity(records)).toEqual({ identity: null, skipReason });
});

// A list under `data` wins over an outer one, but a null there falls back to the outer list.
test.each([
  [{ data: { products: ['inner'] }, products: ['outer'] }, ['inner']],
  [{ data: { products: null }, products: ['outer'] }, ['outer']],
  [{ data: {} }, []],
])('the products of %j are %j', (reply, products) => {
  expect(parseTrendyolProxyProductsPayload(reply)).toEqual(products);
});

test.each([
  ['b1', false, null],
  [undefined, true, 'no_branch'],
])('with the branch %s and enabled %s nothing is requested', async (branchId, enabled, skipReason) => {
  const relay = fakeRelay();
  const { result } = await renderQuery(() => useTrendyolFilteredStoreProductsQuery(branchId, enabled));
  expect(result.current).toMatchObject({ skipReason, isLoading: false, filteredStoreIdentity: null });
  expect(relay.cloudCalls).toEqual([]);
});

test("reads the store's products into the entry of the shared key", async () => {
  const relay = fakeRelay();
  const products = [{ id: 1, status: 'ACTIVE' }];
  relay.storeSettings('TrendyolYemek', withEntries(ENTRY));
  relay.reply('GET https://ty.test/integrator/product/meal/suppliers/7/stores/42/products', { products });
  const { result } = await renderQuery(() => useTrendyolFilteredStoreProductsQuery('b1', true));
  await waitFor(() => expect(result.current.products).toEqual(products));

  expect(relay.requests[0]?.headers[1]).toEqual({ headerKey: 'User-Agent', headerValue: '7 - Ajan' });
  const key = getTrendyolFilteredStoreProductsQueryKey('b1', result.current.filteredStoreIdentity!);
  // The store id is text here although the settings hold the number 42, while the supplier id
  // stays a number.
  expect(key).toEqual(['trendyol', 'filtered-store-products', 'b1', 7, '42', 'https://ty.test']);
  expect(queryClient.getQueryData(key)).toEqual(products);
});
