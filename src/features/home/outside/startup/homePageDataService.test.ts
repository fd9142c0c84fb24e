/*
 * Checks the start-up reads against a stubbed HTTP client, by their results and by the paths they
 * request.
 */
import { answer, refusal } from '@dev/testing/answers';
import { httpService } from '@/core/http/httpService';
import service from './homePageDataService';

const get = jest.spyOn(httpService, 'get');
/**
 * Cuts each URL down to what follows "v1/", so the expectations don't depend on the server
 * address.
 */
const paths = () => get.mock.calls.map(([url]) => url.replace(/.*v1\//, ''));
afterEach(() => get.mockReset());

test.each([
  [answer([{ id: 'c1' }]), { success: true, data: [{ id: 'c1' }] }],
  [answer({ categories: [{ id: 'c1' }] }), { success: true, data: [{ id: 'c1' }] }],
  [answer({}), { success: true, data: [] }],
  [refusal(), { success: false, data: [], error: 'Hayır' }],
])('reads the first department’s categories from %j', async (menu, categories) => {
  // Two departments are answered, yet the menu of d1 alone may be requested.
  get.mockResolvedValueOnce(answer([{ id: 'd1' }, { id: 'd2' }])).mockResolvedValueOnce(menu);
  expect(await service.fetchDepartmentAndCategories()).toMatchObject({ categories });
  expect(paths()).toEqual(['departments', 'departments/d1/menus/PosMenu']);
});

test('skips the second request without a department or a branch', async () => {
  // Each request gets an empty list, so there is no first item to continue with and the dependent
  // result is null, not an empty list.
  get.mockResolvedValue(answer([]));
  expect((await service.fetchDepartmentAndCategories()).categories).toBeNull();
  expect((await service.fetchBranchAndRole('u1')).roleUser).toBeNull();
  expect(paths()).toEqual(['departments', 'branches']);
});
