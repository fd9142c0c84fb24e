/*
 * Tests that settings are read and written for the branch that was asked for, and that exactly the
 * right cache entries become outdated. The HTTP service is mocked, while the query client is the
 * real shared one. The cache is therefore filled by hand before a mutation and compared by its
 * invalidated keys afterwards.
 */
import { answer } from '@dev/testing/answers';
import { renderQuery } from '@dev/testing/renderQuery';
import { waitFor } from '@testing-library/react-native';
import { httpService } from '@/core/http/httpService';
import { queryClient } from '@/core/query/queryClient';
import { useResetTerminalMutation } from '../terminals/terminalMutations';
import { useUpdateRestaurantSettingsMutation } from './branchMutations';
import { useAllPaymentTypesQuery, useRestaurantSettingsQuery } from './restaurantSettingsQueries';

const rows = [{ id: '1' }];
/**
 * The branch travels in this request header, which both reads and writes are checked for.
 */
const FOR_B2 = { headers: { 'x-branch-key': 'b2' } };

/**
 * Fills an entry for b1 and b2 in each family, so a test can tell a refresh of one branch from a
 * refresh of all.
 */
const cacheForTwoBranches = (...families: string[]) => {
  for (const family of families) for (const id of ['b1', 'b2']) queryClient.setQueryData([family, id], []);
};
/**
 * Gives each outdated entry as text, such as 'allVats b2'. The tests rely on the order in which
 * the entries were added.
 */
const invalidatedKeys = () =>
  queryClient
    .getQueryCache()
    .findAll({ predicate: ({ state }) => state.isInvalidated })
    .map(({ queryKey }) => queryKey.join(' '));

// The client outlives a test, so entries left in it would show up in the next one's results.
afterEach(() => {
  jest.restoreAllMocks();
  queryClient.clear();
});

// Each reader is tried with a full reply and with an empty object, which must give `null` for
// settings and an empty list for definitions.
test.each([
  ['settings', useRestaurantSettingsQuery, { settings: { usedVats: [] } }, { usedVats: [] }],
  ['settings', useRestaurantSettingsQuery, {}, null],
  ['payment types', useAllPaymentTypesQuery, { count: 1, dataList: rows }, rows],
  ['payment types', useAllPaymentTypesQuery, {}, []],
])("the given branch's %s are read, case %#", async (_name, query, response, value) => {
  const get = jest.spyOn(httpService, 'get').mockResolvedValue(answer(response));
  expect(await query.fetch('b2')).toEqual(value);
  // A partial match, as the request options may hold more than the header.
  expect(get.mock.lastCall?.[1]).toMatchObject(FOR_B2);
});

test("saving a branch's settings also refreshes what every branch sells with", async () => {
  cacheForTwoBranches('restaurantSettings', 'allVats', 'paymentTypes', 'branchConfig');
  const put = jest.spyOn(httpService, 'put').mockResolvedValue(answer());
  const { result } = renderQuery(() => useUpdateRestaurantSettingsMutation('b2'));
  result.current.mutate({ usedVats: [] });
  await waitFor(() => expect(result.current.isSuccess).toBe(true));
  expect(put).toHaveBeenCalledWith(expect.stringMatching(/branches\/settings$/), { usedVats: [] }, FOR_B2);
  // b1 keeps its own restaurant settings and VAT list, but what is used for selling is outdated
  // for both branches.
  expect(invalidatedKeys()).toEqual([
    'restaurantSettings b2',
    'allVats b2',
    'paymentTypes b1',
    'paymentTypes b2',
    'branchConfig b1',
    'branchConfig b2',
  ]);
});

test('resetting a terminal releases it in its own branch', async () => {
  cacheForTwoBranches('terminals');
  const patch = jest.spyOn(httpService, 'patch').mockResolvedValue(answer());
  const { result } = renderQuery(() => useResetTerminalMutation('b2'));
  result.current.mutate('t1');
  await waitFor(() => expect(result.current.isSuccess).toBe(true));
  // Drops the address and compares only the body and the options.
  expect(patch.mock.lastCall?.slice(1)).toEqual([{ id: 't1', useStatus: false }, FOR_B2]);
  // The terminals of b1 were cached as well and must stay untouched.
  expect(invalidatedKeys()).toEqual(['terminals b2']);
});
