import { answer, refusal } from '@dev/testing/answers';
import { hearAlerts } from '@dev/testing/hearAlerts';
import { renderQuery } from '@dev/testing/renderQuery';
import { act, waitFor } from '@testing-library/react-native';
import { httpService } from '@/core/http/httpService';
import type { HttpResult } from '@/core/http/httpTypes';
import { log } from '@/core/log/logService';
import { queryClient } from '@/core/query/queryClient';
import {
  useAdminBranchesQuery,
  useAdminVersionReleaseByIdQuery,
  useAdminVersionReleasesQuery,
} from './adminQueries';
import { adminService } from './adminService';
import { useAddBranchMutation } from './companyMutations';
import { usePublishVersionReleaseMutation } from './supportReleaseMutations';

jest.mock('@/core/log/logService', () => ({ log: jest.fn() }));

const request = jest.fn();
const respond = (result: HttpResult) => request.mockResolvedValue(result);
const logged = () => jest.mocked(log).mock.calls.map(([, level, message]) => `${level}: ${message}`);

beforeEach(() => {
  jest.clearAllMocks();
  for (const verb of ['get', 'post', 'patch', 'delete'] as const) {
    jest.spyOn(httpService, verb).mockImplementation((...args: unknown[]) => request(verb, ...args));
  }
});
afterEach(() => queryClient.clear());

test.each([
  ['getAllCustomers', answer({ dataList: [] }), [], ['info: Tüm müşteriler getirildi']],
  ['getAllCustomers', answer(['a']), [], []],
  ['getVersionReleaseNotes', answer({ dataList: ['a'] }), [], []],
  ['getTerminalByIdAdmin', answer({ id: 'a' }), { id: 'a' }, []],
  ['getTerminalByIdAdmin', answer(''), [], []],
  ['getBranchIntegrations', answer({ data: ['a'], dataList: ['b'] }), ['a'], []],
  ['getAllSupportTicketsForAdmin', answer(['a']), ['a'], ['info: Destek talepleri getirildi']],
  ['getAllSupportTicketsForAdmin', answer({ dataList: ['a'] }), ['a'], []],
  ['getAllSupportTicketsForAdmin', answer({}), 'Destek talepleri beklenmeyen formatta döndü', []],
  ['getBranchRoles', refusal(), [], []],
  ['deleteBranch', refusal('Açık adisyon var'), 'Açık adisyon var', ['error: Şube silinemedi']],
  ['deleteVersionReleaseNote', refusal(''), 'Sürüm notu silinemedi', ['error: Sürüm notu silinemedi']],
] as const)('%s reads the response %j', async (operation, response, expected, entries) => {
  respond(response);
  expect(await adminService[operation]('id').catch((error) => error.message)).toEqual(expected);
  expect(logged()).toEqual(entries);
});

test('sends wrapped bodies, escaped ids, and a branch header only for a given branch', async () => {
  respond(answer());
  await adminService.deleteTerminal('t');
  await adminService.resendVerificationMail('../u');
  await adminService.createUserForBranch({ branchId: 'b' });
  await adminService.createUserForBranch({});
  expect(request.mock.calls).toEqual([
    ['delete', expect.stringMatching(/delete-terminal$/), { body: { id: 't' } }],
    ['post', expect.stringMatching(/users\/\.\.%2Fu\/resend-verification$/), {}, {}],
    ['post', expect.any(String), { branchId: 'b' }, { headers: { 'x-branch-key': 'b' } }],
    ['post', expect.any(String), {}, {}],
  ]);
});

test.each([
  ["attachment; filename=a.pdf; filename*=utf-8''d%C3%B6k%C3%BCm%201.pdf", 'döküm 1.pdf'],
  ['attachment; filename="fiş 2.png"; size=4', 'fiş 2.png'],
  ["attachment; filename*=UTF-8''..%2F..%2Ffatura.pdf", 'fatura.pdf'],
  ['attachment; filename="..\\fatura.pdf"', 'fatura.pdf'],
  ['attachment; filename=klasor/', 'attachment'],
  [undefined, 'attachment'],
])('a download with the header %s is named %s', async (header, fileName) => {
  const headers: Record<string, string> = header ? { 'content-disposition': header } : {};
  jest.spyOn(httpService, 'getBlob').mockResolvedValue({ blob: {} as Blob, headers });
  expect(await adminService.downloadAttachment('a')).toMatchObject({ fileName });
});

test.each([
  [answer({ id: 'b' }), 'Şube ekleme başarılı', ['info: Şube eklendi', 'info: Sube eklendi']],
  [answer(), 'Şube eklenemedi', ['error: Şube eklenemedi', 'error: Sube ekleme basarisiz']],
])(
  'a mutation reports the response %j once, and refreshes only on success',
  async (response, toast, entries) => {
    const alerts = hearAlerts();
    respond(response);
    queryClient.setQueryData(['admin-companies'], []);
    const { result } = await renderQuery(useAddBranchMutation);
    await act(() => result.current.mutate({ name: 'Moda' }));
    await waitFor(() => expect(result.current.status).toBe(response.data ? 'success' : 'error'));
    expect(alerts).toEqual([toast]);
    expect(logged()).toEqual(entries);
    expect(queryClient.getQueryState(['admin-companies'])?.isInvalidated).toBe(Boolean(response.data));
  },
);

test('publishing a release reads the list again, but no detail', async () => {
  hearAlerts();
  request.mockImplementation(async (verb, url) =>
    url.endsWith('branches') ? refusal() : answer(verb === 'get' ? [] : null),
  );
  const { result } = await renderQuery(() => ({
    statuses: [
      useAdminVersionReleasesQuery().status,
      useAdminVersionReleaseByIdQuery('r').status,
      useAdminVersionReleaseByIdQuery(null).status,
    ],
    branches: useAdminBranchesQuery().data,
    publish: usePublishVersionReleaseMutation(),
  }));
  await waitFor(() =>
    expect(result.current).toMatchObject({ statuses: ['success', 'success', 'pending'], branches: [] }),
  );
  request.mockClear();
  await act(() => result.current.publish.mutate({ id: 'r', dto: { isPublished: true } }));
  await waitFor(() => expect(result.current.publish.status).toBe('success'));
  expect(request.mock.calls).toEqual([
    ['patch', expect.stringMatching(/versionreleases\/r\/publish$/), { isPublished: true }, {}],
    ['get', expect.stringMatching(/versionreleases$/), {}],
  ]);
});
