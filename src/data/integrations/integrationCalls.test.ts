/*
 * Checks how integration calls treat replies, branches and the query cache. The HTTP service is
 * replaced by spies while the relay, match and query code runs for real, so the expectations cover
 * both the options sent and the lists read from differently shaped answers.
 */
import { answer, refusal } from '@dev/testing/answers';
import { renderQuery } from '@dev/testing/renderQuery';
import { waitFor } from '@testing-library/react-native';
import { httpService } from '@/core/http/httpService';
import { maskForLog } from '@/core/log/maskForLog';
import { queryClient } from '@/core/query/queryClient';
import { deleteIntegrationMatches, getAllIntegrationMatches } from './integrationMatches';
import {
  useGetirIntegrationMatchesQuery,
  useGetirProductsQuery,
  useIntegrationsQuery,
} from './integrationQueries';
import { Header, MethodType, postIntegration } from './relay';

const rows = [{ id: '1' }];
/**
 * The same marker word stands in a header value and in the body, so one search of the log text
 * covers both.
 */
const login = {
  url: 'https://platform.example/login',
  methodType: MethodType.Post,
  headers: [new Header('Authorization', 'Basic HIDDEN')],
  acceptHeaders: [],
  data: '{"login":"HIDDEN"}',
};

afterEach(() => {
  jest.restoreAllMocks();
  // Records left in the cache would change later tests, as an empty body is accepted only while no
  // records are known.
  queryClient.clear();
});

test('the relay returns even an empty reply and throws on a failure', async () => {
  // Answers are used up in order, one per call below: an empty reply, a refusal with a message and
  // a refusal without one. The last has to fall back to the relay's own text.
  const post = jest.spyOn(httpService, 'post');
  post.mockResolvedValueOnce(answer('')).mockResolvedValueOnce(refusal('Şifre yanlış'));
  post.mockResolvedValueOnce(refusal(''));
  await expect(postIntegration(login)).resolves.toBe('');
  await expect(postIntegration(login)).rejects.toThrow('Şifre yanlış');
  await expect(postIntegration(login)).rejects.toThrow('PostIntegration başarısız');
});

test('the body and header values of a relay request are left out of the log', () => {
  // The request is turned into a string first, so the masking has to work inside serialised JSON
  // and not just on object fields.
  const logged = JSON.stringify(maskForLog({ requestBody: JSON.stringify(login) }));
  expect(logged).toContain('platform.example/login');
  expect(logged).not.toContain('HIDDEN');
});

test('match calls use the given branch, else the current one, and delete only the listed matches', async () => {
  const get = jest.spyOn(httpService, 'get').mockResolvedValue(answer({ dataList: rows }));
  const remove = jest.spyOn(httpService, 'delete').mockResolvedValue(refusal());
  expect(await getAllIntegrationMatches('YemekSepeti', 'b2')).toEqual(rows);
  expect(get).toHaveBeenCalledWith(expect.stringMatching(/all-integration-matches\/YemekSepeti$/), {
    showLoading: false,
    headers: { 'x-branch-key': 'b2' },
  });
  // A refusal comes back as false and does not throw. No branch is passed here, and the expected
  // options hold no branch header.
  expect(await deleteIntegrationMatches(['m1'], 'Yemeksepeti')).toBe(false);
  expect(remove).toHaveBeenCalledWith(expect.stringMatching(/delete-integration-matches$/), {
    showLoading: false,
    body: { integrationCompany: 'Yemeksepeti', matchIds: ['m1'], deleteAllMatches: false },
  });
});

/**
 * Kept as functions so that each request starts inside its test, after the spy is in place.
 */
const reads = {
  records: () => useIntegrationsQuery.fetch('b1'),
  matches: () => useGetirIntegrationMatchesQuery.fetch('b1'),
  products: () => useGetirProductsQuery.fetch(),
};

// Each row gives the read, the response and the expected list. The same dataList is accepted for
// records but gives an empty list for matches, which are taken from data.
test.each([
  ['records', { data: null, dataList: rows }, rows],
  ['records', {}, []],
  ['matches', { data: rows }, rows],
  ['matches', { dataList: rows }, []],
  ['products', { count: 1, dataList: rows }, rows],
  ['products', null, []],
] as const)('%s are read from %j', async (name, response, list) => {
  jest.spyOn(httpService, 'get').mockResolvedValue(answer(response));
  expect(await reads[name]()).toEqual(list);
});

test.each(['', null])('the body %j means no records, but never replaces known ones', async (body) => {
  jest.spyOn(httpService, 'get').mockResolvedValue(answer(body));
  expect(await useIntegrationsQuery.read('b1')).toEqual([]);
  // The key has to equal the one the query uses. Otherwise the second read would find no known
  // records and return an empty list again.
  queryClient.setQueryData(['integrations', 'b1'], rows);
  await expect(useIntegrationsQuery.read('b1')).rejects.toThrow();
});

// Three readers are mounted: the one with an empty branch sends nothing, and the two for b1 share
// a request. The later fetch is served from the cache. Comparing the whole call list proves that
// exactly one request went out.
test('records are not requested without a branch, and once for all readers of a branch', async () => {
  const get = jest.spyOn(httpService, 'get').mockResolvedValue(answer(rows));
  const { result, unmount } = renderQuery(() => {
    useIntegrationsQuery('');
    useIntegrationsQuery('b1');
    return useIntegrationsQuery('b1').data;
  });
  await waitFor(() => expect(result.current).toEqual(rows));
  await useIntegrationsQuery.fetch('b1');
  expect(get.mock.calls).toEqual([
    [expect.anything(), { showLoading: false, headers: { 'x-branch-key': 'b1' } }],
  ]);
  unmount();
});
