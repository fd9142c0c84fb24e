/*
 * Checks the settings, match and relay mutations by running their hooks against a mocked
 * `httpService`. The tests compare the request sent, the queries invalidated and the outcome of
 * the call. They share one `queryClient`, which is emptied after each test together with restoring
 * the mocks.
 */
import { answer, refusal } from '@dev/testing/answers';
import { renderQuery } from '@dev/testing/renderQuery';
import { settle } from '@dev/testing/renderSettingsPage';
import { httpService } from '@/core/http/httpService';
import * as logging from '@/core/log/logService';
import { queryClient } from '@/core/query/queryClient';
import { MethodType, relayRequest } from '../relay';
import { usePostIntegrationProxyMutation, useSaveIntegrationMatchesMutation } from './matchMutations';
import * as saves from './settingsMutations';

type Hook = () => { mutateAsync: (variables: never) => Promise<unknown> };

/**
 * Resolves to the mutation's result or, if it rejects, to the error itself, so tests can inspect
 * both the same way. The variables are spread after the default branch "b" and can therefore
 * replace it.
 */
async function run(useHook: Hook, variables: object) {
  const { result } = renderQuery(useHook);
  let outcome: unknown;
  await settle(async () => {
    outcome = await result.current
      .mutateAsync({ branchId: 'b', ...variables } as never)
      .catch((error) => error);
  });
  return outcome;
}

/**
 * Frozen, so sorting the given array in place would throw; the mutation has to sort a copy.
 */
const steps = (...orders: number[]) => Object.freeze(orders.map((order) => ({ order })));

afterEach(() => {
  queryClient.clear();
  jest.restoreAllMocks();
});

// The columns are record type, hook, variables, stored value and active flag. Getir without
// `isEnable` is saved as inactive, while Pavo settings are saved as active even with `isEnable:
// false`. The steps 10, 1, 2 must come out as 1, 2, 10, which a comparison as text would not give.
test.each<[string, Hook, object, unknown, boolean]>([
  ['GetirYemek', saves.useUpdateGetirSettingsMutation, { settings: { key: 'k' } }, { key: 'k' }, false],
  [
    'KirazSoft',
    saves.useUpdateKirazSettingsMutation,
    { settings: { isEnable: true } },
    { isEnable: true },
    true,
  ],
  [
    'MigrosYemek',
    saves.useUpdateMigrosYemekSettingsMutation,
    { settings: { IsEnable: true } },
    { IsEnable: true },
    true,
  ],
  ['Pavo', saves.useUpdatePavoSettingsMutation, { settings: { isEnable: false } }, { isEnable: false }, true],
  ['Pavo', saves.useUpdatePavoDevicesMutation, { devices: {} }, [], false],
  ['Pavo', saves.useUpdatePavoDevicesMutation, { devices: { devices: [{}] } }, [{}], true],
  [
    'KitchenScreen',
    saves.useUpdateKitchenScreenSettingsMutation,
    { settings: { isEnable: true, customFlowSteps: steps(10, 1, 2) } },
    steps(1, 2, 10),
    true,
  ],
])('writes the %s record of the given branch (%#)', async (type, useHook, variables, value, isActive) => {
  const patch = jest.spyOn(httpService, 'patch').mockResolvedValue(answer(true));
  await run(useHook, variables);
  // The first argument, the address, is left out of the comparison.
  expect(patch.mock.calls[0]?.slice(1)).toEqual([
    { integrationCompanyType: type, value: JSON.stringify(value), isActive },
    { showLoading: true, headers: { 'x-branch-key': 'b' } },
  ]);
});

test('only a successful save refreshes the cache, and no log entry holds the settings', async () => {
  // The first save is refused and later ones succeed, so one test covers both outcomes.
  jest.spyOn(httpService, 'patch').mockResolvedValueOnce(refusal('')).mockResolvedValue(answer(true));
  const log = jest.spyOn(logging, 'log');
  const invalidate = jest.spyOn(queryClient, 'invalidateQueries');
  const save = () => run(saves.useUpdateGetirSettingsMutation, { settings: { appKey: 'gizli' } });

  expect(await save()).toMatchObject({ message: 'Getir ayarlari guncellenemedi' });
  expect(invalidate).not.toHaveBeenCalled();
  await save();
  // The order matters to this check: "integrations" comes first, then the mutation's own family.
  expect(invalidate.mock.calls).toEqual([[{ queryKey: ['integrations'] }], [{ queryKey: ['getir'] }]]);
  // One entry for the refused save and one for the successful save.
  expect(log).toHaveBeenCalledTimes(2);
  expect(JSON.stringify(log.mock.calls)).not.toContain('gizli');
});

test('a match save refreshes the Trendyol and Getir matches of every branch', async () => {
  jest.spyOn(httpService, 'post').mockResolvedValue(answer(true));
  const keys = ['trendyol', 'getir', 'migrosYemek'].map((platform) => [
    platform,
    'integration-matches',
    'other',
  ]);
  // The entries belong to the branch "other" while the save runs for "b", which shows that the
  // refresh reaches across branches. Migros Yemek is the control that must stay valid.
  for (const key of keys) queryClient.setQueryData(key, []);
  await run(useSaveIntegrationMatchesMutation, { matchData: { integrationMatches: [] } });
  expect(keys.map((key) => queryClient.getQueryState(key)?.isInvalidated)).toEqual([true, true, false]);
});

test('a relay request runs without the loading indicator and leaves the reply to its caller', async () => {
  const reply = { error: 'invalid key' };
  const post = jest
    .spyOn(httpService, 'post')
    .mockResolvedValueOnce(answer(reply))
    .mockResolvedValue(refusal(''));
  const request = relayRequest(MethodType.Get, 'https://platform.test/menu');

  // A reply that holds an error still resolves, since the request itself succeeded.
  expect(await run(usePostIntegrationProxyMutation, { request })).toEqual(reply);
  // The empty branch replaces the default "b", so the second expected call has no branch header.
  // The refusal makes the mutation reject.
  expect(await run(usePostIntegrationProxyMutation, { request, branchId: '' })).toBeInstanceOf(Error);
  const address = expect.stringMatching(/\/integrations\/post-integration$/);
  expect(post.mock.calls).toEqual([
    [address, request, { showLoading: false, headers: { 'x-branch-key': 'b' } }],
    [address, request, { showLoading: false }],
  ]);
});
