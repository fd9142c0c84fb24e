import { fakeRelay } from '@dev/testing/platforms/fakeRelay';
import { renderQuery } from '@dev/testing/renderQuery';
import { waitFor } from '@testing-library/react-native';
import { queryClient } from '@/core/query/queryClient';
import { parseGetirMarketplaceCredentials, useGetirMarketplaceMenuQuery } from './getirMarketplaceMenu';
import {
  confirmGetirProductMatch,
  createInitialGetirMenuMatchContext,
  removeGetirProductMatch,
} from './getirMenuMatchService';

describe('matching', () => {
  const tea = (getirId: string) => ({
    getirId,
    getirName: 'Çay',
    price: 20,
    cloudId: 'old',
    cloudName: 'Eski',
    remoteCode: 'old',
    isMatched: true,
    id: `match-${getirId}`,
  });
  const context = createInitialGetirMenuMatchContext({
    productMatches: [tea('g1'), tea('g2')],
    selectedIntegrator: 'g2',
  });
  const portion = { portionId: 'p7', fullName: 'Çay Büyük' };

  test('of two products with one name, the selected one is linked and unlinked', async () => {
    const relay = fakeRelay();
    const linked = await confirmGetirProductMatch('Çay', portion, 'b1', context);
    expect(linked.productMatches).toMatchObject([tea('g1'), { cloudId: 'p7', cloudName: 'Çay Büyük' }]);

    const sheet = [{ Title_tr_TR: 'Çay', Remote_Code: 'old' }];
    const unlinked = await removeGetirProductMatch('Çay', 'b1', context, sheet);
    expect(unlinked.productMatches).toMatchObject([tea('g1'), { isMatched: false, cloudId: '' }]);
    expect(sheet[0]?.Remote_Code).toBe('');

    expect(relay.cloudCalls.map(({ body }) => JSON.stringify(body))).toEqual([
      '{"integrationMatches":[{"name":"Çay Büyük","objectId":"p7","integratorItemType":"Product","objectType":"MenuItems","integrationCompany":"GetirYemek","integratorId":"g2","object":null,"objectSetting":null,"entitySyncInfo":null,"transactionId":null}]}',
      '{"integrationCompany":"GetirYemek","matchIds":["match-g2"],"deleteAllMatches":false}',
    ]);
  });

  test("a refused save or delete throws the cloud's text and does not complete", async () => {
    fakeRelay().refuse('integration-matches', 'Yetkiniz yok');
    const onComplete = jest.fn();
    await expect(confirmGetirProductMatch('Çay', portion, 'b1', context, onComplete)).rejects.toThrow(
      'Yetkiniz yok',
    );
    await expect(removeGetirProductMatch('Çay', 'b1', context, [], onComplete)).rejects.toThrow(
      'Yetkiniz yok',
    );
    expect(onComplete).not.toHaveBeenCalled();
  });
});

describe('marketplace menu', () => {
  const settings = {
    baseAddress: 'https://getir.test',
    apiKey: 'app',
    getirYemekRestaurants: [{ restaurantApiKey: 'first' }],
  };
  const getir = (value: string) => [{ integrationCompanyType: 'GetirYemek', value }];

  beforeAll(() => queryClient.setQueryDefaults(['getir'], { retry: false }));
  afterEach(() => queryClient.clear());

  test.each([
    [undefined, null],
    [[{ code: 'GetirYemek', value: JSON.stringify(settings) }], 'no_integration'],
    [getir(''), 'no_integration'],
    [getir('{"api'), 'invalid_json'],
    [getir('null'), 'no_credentials'],
    [getir('{"apiKey":"app"}'), 'no_credentials'],
  ])('the records %j give the skip reason %s', (records, skipReason) => {
    expect(parseGetirMarketplaceCredentials(records)).toEqual({ creds: null, skipReason });
  });

  test.each([
    ['b1', false, null],
    [undefined, true, 'no_branch'],
  ])('branch %s with the switch %s sends nothing', (branchId, enabled, skipReason) => {
    const relay = fakeRelay();
    const { result, unmount } = renderQuery(() => useGetirMarketplaceMenuQuery(branchId, enabled));
    expect(result.current).toMatchObject({ skipReason, isLoading: false, marketplaceContext: null });
    expect(relay.cloudCalls).toEqual([]);
    unmount();
  });

  test('a login without a token is an error, and a refetch logs in again and lists the products', async () => {
    const relay = fakeRelay();
    relay.storeSettings('GetirYemek', settings);
    const { result, unmount } = renderQuery(() => useGetirMarketplaceMenuQuery('b1', true));
    expect(result.current.isLoading).toBe(true);
    await waitFor(() => expect(result.current.error?.message).toBe('Getir oturum anahtarı alınamadı'));
    expect(result.current.isLoading).toBe(false);

    relay.reply('/auth/login', { token: 'outer', data: { token: 'inner' } });
    const products = [
      { id: 'g1', name: { tr: 'Çay' }, price: 20, status: 100 },
      { id: 'g2', name: 'Su', price: 10, status: 200 },
    ];
    relay.reply('GET https://getir.test/restaurants/menu', { productCategories: [{}, { products }] });
    void result.current.refetch();
    await waitFor(() => expect(result.current.products?.map(({ name }) => name)).toEqual(['Çay', 'Su']));
    expect(result.current.marketplaceContext).toEqual({ token: 'inner', baseAddress: 'https://getir.test' });
    expect(relay.cloudCalls.at(-1)).toMatchObject({
      body: { headers: [{ headerKey: 'token', headerValue: 'inner' }] },
      options: { headers: { 'x-branch-key': 'b1' } },
    });
    unmount();
  });
});
