/*
 * Runs the match service and the sale context against a fake relay that records cloud calls and
 * can be told to refuse them. The first group checks which of two rows with the same name is
 * changed, what sync text is sent and how refusals surface. The second checks how settings records
 * turn into credentials or a skip reason, first through the parser and then through the hook.
 */
import { fakeRelay } from '@dev/testing/platforms/fakeRelay';
import { renderQuery } from '@dev/testing/renderQuery';
import { waitFor } from '@testing-library/react-native';
import { queryClient } from '@/core/query/queryClient';
import { mergeMigrosEntitySyncWithPanelStatus, parseMigrosMatchEntitySync } from './matchSyncInfo';
import {
  confirmMigrosProductMatch,
  createEmptyMigrosIntegrationMatch,
  createInitialMigrosMenuMatchContext,
  persistMigrosMatchPanelSaleStatus,
  removeMigrosProductMatch,
} from './migrosMenuMatchService';
import {
  parseMigrosMarketplaceSaleCredentials,
  useMigrosMarketplaceSaleContextQuery,
} from './migrosSaleContext';

/**
 * Replaced before each test, because the tests compare the whole list of recorded calls or read
 * its first entry.
 */
let relay: ReturnType<typeof fakeRelay>;
beforeEach(() => {
  relay = fakeRelay();
});
// The query client is shared by the tests in this module, so results cached by one test must be
// dropped before the next.
afterEach(() => queryClient.clear());

describe('matches', () => {
  const portion = { portionId: 'p1', fullName: 'Çay - Büyük' };
  const link = {
    migrosProductName: 'Çay',
    cloudId: 'old',
    remoteCode: 'old',
    cloudName: 'Eski',
    isMatched: true,
  };
  const storedMatch = { ...createEmptyMigrosIntegrationMatch(), id: 'm2', integratorId: 'j2' };

  // Two rows share the name and differ in junction, with j2 selected. The row of j1 has product id
  // 1, so picking the wrong row would show up as 1 in the saved text.
  function twoTeas(entitySyncInfo: string | null = null, migrosProductId?: number) {
    const context = createInitialMigrosMenuMatchContext({
      selectedIntegrator: 'j2',
      productMatches: [
        { ...link, id: 'm1', migrosJunctionId: 'j1', migrosProductId: 1 },
        { ...link, id: 'm2', migrosJunctionId: 'j2', migrosProductId },
      ],
    });
    // The stored match has the selected integrator's id, so its sync text is the one that
    // confirming merges into.
    context.integrationMatches.getAll = [{ ...storedMatch, entitySyncInfo }];
    return context;
  }

  // The saved text is compared exactly, so member order counts. Broken text is treated as empty. A
  // product id of 0 is not known, so the stored "8" is kept as the number 8, and the nested member
  // b is dropped. In the last row the new id is appended after the stored status.
  test.each([
    [null, undefined, null],
    ['{broken', 9, '{"migrosProductId":9}'],
    ['{"migrosProductId":"8","a":true,"b":{}}', 0, '{"migrosProductId":8,"a":true}'],
    ['{"migrosPanelSaleStatus":"PASSIVE"}', 9, '{"migrosPanelSaleStatus":"PASSIVE","migrosProductId":9}'],
  ])('confirming over %s with product id %s saves %s', async (stored, productId, entitySyncInfo) => {
    const { productMatches } = await confirmMigrosProductMatch(
      'Çay',
      portion,
      'b1',
      twoTeas(stored, productId),
    );
    // The first row keeps its old cloud id although it has the same name.
    expect(productMatches.map(({ cloudId }) => cloudId)).toEqual(['old', 'p1']);
    expect(relay.cloudCalls).toMatchObject([
      {
        body: {
          integrationMatches: [{ integrationCompany: 'MigrosYemek', integratorId: 'j2', entitySyncInfo }],
        },
        options: { headers: { 'x-branch-key': 'b1' } },
      },
    ]);
  });

  test('removing deletes the link of the selected product, not of its namesake', async () => {
    // No row is called Kahve, so this returns without a cloud call. The single call expected below
    // therefore comes from the second removal.
    await removeMigrosProductMatch('Kahve', 'b1', twoTeas());
    const { productMatches } = await removeMigrosProductMatch('Çay', 'b1', twoTeas());
    expect(productMatches.map(({ isMatched }) => isMatched)).toEqual([true, false]);
    expect(relay.cloudCalls).toMatchObject([
      { body: { integrationCompany: 'MigrosYemek', matchIds: ['m2'] } },
    ]);
  });

  test("a refused save or delete throws the cloud's text and does not complete", async () => {
    // The service logs a failure before rethrowing it, and this keeps that output out of the test
    // run.
    jest.spyOn(console, 'error').mockImplementation();
    relay.refuse('integration-matches', 'Yetki yok');
    const onComplete = jest.fn();
    await expect(confirmMigrosProductMatch('Çay', portion, 'b1', twoTeas(), onComplete)).rejects.toThrow(
      'Yetki yok',
    );
    await expect(removeMigrosProductMatch('Çay', 'b1', twoTeas(), onComplete)).rejects.toThrow('Yetki yok');
    expect(onComplete).not.toHaveBeenCalled();
  });

  test('a sale status is stored in the match, and a refusal is thrown', async () => {
    relay.refuse('set-integration-matches', 'Yetki yok');
    await expect(persistMigrosMatchPanelSaleStatus('b1', storedMatch, 9, 'ACTIVE')).rejects.toThrow(
      'Yetki yok',
    );
    // The refused call is recorded too, so its body can be checked. Apart from the sync text the
    // match is sent as it was.
    expect(relay.cloudCalls[0]!.body).toEqual({
      integrationMatches: [
        { ...storedMatch, entitySyncInfo: '{"migrosProductId":9,"migrosPanelSaleStatus":"ACTIVE"}' },
      ],
    });
    // An id of 0 is not written, which leaves the status alone in the text.
    expect(mergeMigrosEntitySyncWithPanelStatus(null, 0, 'PASSIVE')).toBe(
      '{"migrosPanelSaleStatus":"PASSIVE"}',
    );
    // A negative id reads as null, and the status is trimmed and upper-cased before it is
    // compared.
    expect(parseMigrosMatchEntitySync('{"migrosProductId":-1,"migrosPanelSaleStatus":" active "}')).toEqual({
      migrosProductId: null,
      migrosPanelSaleStatus: 'ACTIVE',
    });
  });
});

describe('sale context', () => {
  // The first restaurant lacks a key and the second belongs to the settings' department. The
  // spaces in the address and in ' 02 ' are there to show that both are normalised, the latter to
  // the number 2.
  const settings = {
    IsEnable: true,
    BaseAddress: 'https://migros.test ',
    SecretKey: 'secret',
    DepartmentId: 'paket',
    MigrosYemekRestaurants: [
      { XApiKey: '', StoreId: 1 },
      { XApiKey: 'key', StoreId: ' 02 ', DepartmentId: 'paket' },
    ],
  };

  // Each change replaces whole members of the settings. No restaurant names the department salon,
  // yet the expected reason is no_credentials: address and secret are present, so a restaurant was
  // still picked and failed on its empty key.
  test.each([
    [{ IsEnable: false }, 'not_enabled'],
    [{ SecretKey: ' ' }, 'no_credentials'],
    [{ MigrosYemekRestaurants: [{ XApiKey: 'key', StoreId: '' }] }, 'no_store_restaurant'],
    [{ DepartmentId: 'salon' }, 'no_credentials'],
  ])('%j is skipped as %s', (change, skipReason) => {
    const value = JSON.stringify({ ...settings, ...change });
    const records = [{ integrationCompanyType: 'MigrosYemek', isActive: true, value }];
    expect(parseMigrosMarketplaceSaleCredentials(records)).toEqual({ context: null, skipReason });
  });

  test("the hook returns the credentials of the settings' department", async () => {
    relay.storeSettings('MigrosYemek', settings);
    const { result } = await renderQuery(() => useMigrosMarketplaceSaleContextQuery('b1', true));
    // The records load asynchronously, so the context may be read only after the hook reports them
    // ready.
    await waitFor(() => expect(result.current.integrationsReady).toBe(true));
    expect(result.current.marketplaceContext).toEqual({
      baseAddress: 'https://migros.test',
      secretKey: 'secret',
      xApiKey: 'key',
      storeId: 2,
    });
  });
});
