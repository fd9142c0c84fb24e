/*
 * Tests the unit reads and writes with `httpService` mocked, from the exported query or service
 * down to the HTTP result.
 */
import { httpService } from '@/core/http/httpService';
import { queryClient } from '@/core/query/queryClient';
import { useUnitsQuery } from './unitQueries';
import { unitService } from './unitService';

const KILO = { id: 'kg', name: 'Kilogram', shortName: 'kg' };
const ok = (data: unknown) => ({ success: true as const, status: 200, data });
const FAILED = { success: false as const, status: 500, error: '' };

afterEach(() => {
  jest.restoreAllMocks();
  // The query client is shared by the tests, so a list cached in one would otherwise answer the
  // next.
  queryClient.clear();
});

test('a failed read is not cached as an empty list', async () => {
  const get = jest.spyOn(httpService, 'get').mockResolvedValue(FAILED);
  await expect(useUnitsQuery.fetch()).rejects.toThrow();
  // The second fetch can only return the unit if the failure before it left no list in the cache.
  get.mockResolvedValue(ok({ dataList: [KILO] }));
  expect(await useUnitsQuery.fetch()).toEqual([KILO]);
});

// The last row is a create that succeeds without an id, which must give null and not throw.
test.each([
  ['kg', 'kg'],
  [{ data: 'kg' }, 'kg'],
  [null, null],
])('the create response %j gives the id %s', async (data, id) => {
  jest.spyOn(httpService, 'post').mockResolvedValue(ok(data));
  expect(await unitService.createUnit(KILO)).toBe(id);
});

test('a refused write throws', async () => {
  jest.spyOn(httpService, 'delete').mockResolvedValue(FAILED);
  await expect(unitService.deleteUnitConversion('kg-g')).rejects.toThrow('Dönüşüm silinemedi');
});
