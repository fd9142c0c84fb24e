/*
 * Runs the platform hooks in a rendered component against a fake relay. The tests cover which
 * queries a success refreshes, which fields a request carries, how a refusal reaches the caller,
 * and how a new sale status is shown early and then kept or undone. They share one query client,
 * so it is emptied after each test, and each test gets a new relay.
 */
import { answer, refusal } from '@dev/testing/answers';
import { fakeRelay } from '@dev/testing/platforms/fakeRelay';
import { renderQuery } from '@dev/testing/renderQuery';
import { settle } from '@dev/testing/renderSettingsPage';
import type { QueryKey } from '@tanstack/react-query';
import * as direct from '@/core/http/sendDirect';
import * as logs from '@/core/log/logService';
import { queryClient } from '@/core/query/queryClient';
import {
  useGetirLoginMutation,
  useTrendyolSyncProductsMutation,
  useYemeksepetiUpdateMatchesMutation,
} from '@/data/integrations/outside/mutations/platformMutations';
import { useRavIvozCompaniesQuery, useRavIvozLoginMutation } from '@/data/integrations/outside/ownerHooks';
import * as kiraz from '@/features/platforms/outside/kiraz/kirazMutations';
import { useSettingsUI1Store } from '@/features/settings/store/ui1/settingsUI1Store';
import {
  useUpdateGetirProductSaleStatusMutation,
  useUpdateMigrosProductSaleStatusMutation,
  useUpdateTrendyolRestaurantProductSaleStatusMutation,
} from './saleStatusMutations';

/**
 * The parameter type `never` lets hooks with different variables share this type; `run` casts its
 * argument to match.
 */
type Hook = () => { mutateAsync: (variables: never) => Promise<unknown> };

/**
 * The settings and key that the Kiraz calls need. The rejection case below expects `restaurantKey`
 * to be sent as `restaurantAppKey`.
 */
const KIRAZ = { settings: { baseAddress: 'https://kiraz.test/', appKey: 'app' }, restaurantKey: 'key' };
let relay: ReturnType<typeof fakeRelay>;

/** Returns the mutation's result or its error. */
async function run(useHook: Hook, variables?: object) {
  const { result } = renderQuery(useHook);
  // A rejection is caught and becomes the outcome, so a failed call does not fail a test by
  // itself. A test that cares has to check what came back.
  let outcome: unknown;
  await settle(async () => {
    outcome = await result.current.mutateAsync(variables as never).catch((error) => error);
  });
  return outcome;
}

// Spies are restored before the new relay is made, so that the restore cannot undo anything the
// relay sets up.
beforeEach(() => {
  jest.restoreAllMocks();
  relay = fakeRelay();
});
// The client belongs to the whole module; without this, lists cached by one test would be found by
// the next.
afterEach(() => queryClient.clear());

// Each row holds the relay path, the hook, its variables, and the query keys that must be
// refreshed, in that order of calls.
test.each<[string, Hook, object | undefined, QueryKey[]]>([
  ['getir/login', useGetirLoginMutation, { key: 'k' }, [['integrations'], ['getir']]],
  [
    'trendyol/sync-products',
    useTrendyolSyncProductsMutation,
    undefined,
    [
      ['trendyol', 'categories'],
      ['trendyol', 'products'],
    ],
  ],
  ['yemeksepeti/update-matches', useYemeksepetiUpdateMatchesMutation, {}, [['yemeksepeti', 'matches']]],
  [
    'closeorderv2',
    kiraz.useCloseKirazOrderMutation,
    { ...KIRAZ, orderId: '1' },
    [['kirazOrders'], ['kirazTableOrders']],
  ],
])('%s refreshes its lists, but not after a refusal', async (path, useHook, variables, keys) => {
  // The spy watches both runs. The list of calls must hold each key exactly once, so a refresh
  // after the refused second run would make it too long.
  const invalidate = jest.spyOn(queryClient, 'invalidateQueries');
  await run(useHook, variables);
  relay.refuse(path, 'Hayır');
  expect(await run(useHook, variables)).toMatchObject({ message: 'Hayır' });
  expect(invalidate.mock.calls).toEqual(keys.map((queryKey) => [{ queryKey }]));
});

// The services take these values by position, and most are of the same type.
test.each<[string, Hook, object, object]>([
  [
    'TableOrderChangeStatus',
    kiraz.useChangeKirazTableOrderStatusMutation,
    { orderId: 'o', status: 4, restaurantId: '7', cancelNote: 'Yok' },
    { orderTransactionId: 'o', orderStatus: 4, branchId: 7, cancelNote: 'Yok' },
  ],
  [
    'rejectOrderv2',
    kiraz.useCloseKirazOrderMutation,
    { orderId: 'o', restaurantId: '7', isTableOrder: false, isRejectStatus: true },
    { orderId: 'o', restaurantAppKey: 'key' },
  ],
  [
    'SavePOSPayment',
    kiraz.useSaveKirazPOSPaymentMutation,
    { memberId: 3, chargeAmount: 45.5, ticketTransactionId: 't' },
    { memberId: 3, chargeAmount: 45.5, ticketTransactionId: 't' },
  ],
])('the Kiraz request %s carries each value in its own field', async (path, useHook, variables, body) => {
  // The rows also cover conversion and choice of request: the restaurant id '7' must arrive as the
  // number 7 in `branchId`, and the hook that closes an order must use `rejectOrderv2` when
  // `isRejectStatus` is set.
  await run(useHook, { ...KIRAZ, ...variables });
  // The whole list is compared, so a second request, for example a close sent along with a
  // rejection, would fail the test.
  expect(relay.lines()).toEqual([expect.stringContaining(path)]);
  expect(JSON.parse(relay.requests[0]?.data ?? '')).toMatchObject(body);
});

// No answer is prepared here, so the relay's default reply plays the part of the reply without a
// menu.
test('a Kiraz reply without a menu is a success with null', async () => {
  expect(await run(kiraz.useGetKirazMenuMutation, KIRAZ)).toBeNull();
});

test('a refused owner login resolves, and is logged as a failure without the password', async () => {
  const log = jest.spyOn(logs, 'log');
  relay.refuse('login', 'Şifre yanlış');
  expect(await run(useRavIvozLoginMutation, { username: 'u', password: 'p' })).toMatchObject({
    success: false,
  });
  expect(relay.cloudCalls[0]?.options).toEqual({ showLoading: false, skipAuth: true });
  // `toEqual` compares the logged details in full, so a password or any other extra member in them
  // would fail the test.
  expect(log.mock.calls).toEqual([
    ['RavIvoz', 'error', 'RavIvoz giris basarisiz', { error: 'Şifre yanlış' }],
  ]);
});

test('a refused owner read is null, not an error', async () => {
  relay.refuse('companies');
  // The spread reads every field of the result while rendering. TanStack Query renders again just
  // for fields that were read, so without it the test could be left looking at the first,
  // unfinished result.
  const { result } = renderQuery(() => ({ ...useRavIvozCompaniesQuery() }));
  await settle();
  expect(result.current).toMatchObject({ data: null, isError: false });
});

describe('sale status', () => {
  test('a Getir change outlasts a read that started before it', async () => {
    // This has to equal the key that the hook builds from the branch and the base address, or the
    // mutation would change a different cache entry.
    const queryKey = ['getir', 'marketplace-menu', 'A', 'https://getir.test'];
    const menu = { token: 't', products: [{ id: 'ayran', name: 'Ayran', status: 100 }] };
    let finishRead = () => {};
    queryClient.setQueryData(queryKey, menu);
    void queryClient.prefetchQuery({
      queryKey,
      queryFn: () =>
        new Promise((resolve) => {
          // Keeps the read open until the test calls `finishRead`, which then delivers the old
          // menu with status 100.
          finishRead = () => resolve(menu);
        }),
    });
    await run(useUpdateGetirProductSaleStatusMutation, {
      branchId: 'A',
      baseAddress: 'https://getir.test',
      token: 't',
      productId: 'ayran',
      status: 200,
    });
    // The old menu arrives after the mutation is done. It must be dropped because the mutation
    // cancelled the read; otherwise status 100 would replace 200.
    await settle(finishRead);
    expect(queryClient.getQueryData(queryKey)).toEqual({
      token: 't',
      products: [{ id: 'ayran', name: 'Ayran', status: 200 }],
    });
  });

  test('an unlisted Trendyol product is shown at once and removed after a refusal', async () => {
    const queryKey = ['trendyol', 'filtered-store-products', 'A', '1', '2', 'https://trendyol.test'];
    let shown: unknown;
    // An empty list is still a cached list, so the hook has something to append product 5 to.
    queryClient.setQueryData(queryKey, []);
    // The cache is read while the request is being answered, which proves that the product was
    // shown before the refusal came back.
    relay.on('/status', () => {
      shown = queryClient.getQueryData(queryKey);
      return refusal();
    });
    const account = { baseAddress: 'https://trendyol.test', supplierId: '1', apiKey: 'k', apiSecret: 's' };
    const params = { ...account, storeId: '2', productId: 5, status: 'PASSIVE' };
    expect(
      await run(useUpdateTrendyolRestaurantProductSaleStatusMutation, { branchId: 'A', params }),
    ).toBeInstanceOf(Error);
    expect(shown).toMatchObject([{ id: 5, name: '', status: 'PASSIVE' }]);
    expect(queryClient.getQueryData(queryKey)).toEqual([]);
  });

  // Each row gives the relay's response, the flags left afterwards and the expected sync info.
  // After a success the flag is gone and the match holds the new status; after a refusal the
  // earlier flag `false` is back and the match is untouched.
  test.each([
    ['stored', answer({}), {}, expect.stringContaining('ACTIVE')],
    ['not stored', refusal(), { row: false }, '{}'],
  ])('a Migros change that is %s', async (_name, response, flagsAfter, entitySyncInfo) => {
    const flags = () => useSettingsUI1Store.getState().su1Product.marketplaceMigrosSaleActiveByKey;
    const queryKey = ['migrosYemek', 'integration-matches', 'A'];
    const match = {
      integrationCompany: 'MigrosYemek',
      objectId: 'o',
      integratorId: 'i',
      entitySyncInfo: '{}',
    };
    // Has the same two ids as the Migros match, so comparing ids without the company would wrongly
    // change it as well.
    const foreign = { ...match, integrationCompany: 'GetirYemek' };
    let pending: unknown;
    queryClient.setQueryData(queryKey, [match, foreign]);
    // Starting from `false` makes both steps visible: the hook must turn it to `true` while
    // pending, and must restore `false` after a refusal instead of removing the key.
    useSettingsUI1Store.getState().setProductSettMarketplaceMigrosSaleActive('row', false);
    // The call to the platform succeeds in both rows, so the failure in the second comes from
    // storing the match.
    jest
      .spyOn(direct, 'sendDirect')
      .mockResolvedValue({ ok: true, status: 200, statusText: '', data: { success: true } });
    relay.on('set-integration-matches', () => {
      pending = flags();
      return response;
    });
    await run(useUpdateMigrosProductSaleStatusMutation, {
      branchId: 'A',
      baseAddress: 'https://migros.test',
      xApiKey: 'x',
      storeId: 1,
      secretKey: 's'.repeat(32),
      productId: 5,
      status: 'ACTIVE',
      integrationMatch: match,
      saleStateKey: 'row',
    });
    expect(pending).toEqual({ row: true });
    expect(flags()).toEqual(flagsAfter);
    expect(queryClient.getQueryData(queryKey)).toEqual([{ ...match, entitySyncInfo }, foreign]);
  });
});
