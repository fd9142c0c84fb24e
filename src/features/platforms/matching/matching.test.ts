/*
 * Checks linking and unlinking on plain match contexts, then the matching hooks through rendered
 * state. The first test chains each returned context into the next call, as a caller would. The
 * hook tests check that platforms stay apart and that an update by product id reaches duplicate
 * rows.
 */
import { act, renderHook } from '@testing-library/react-native';
import { deepClone } from '@/core/utils/objects';
import {
  useGetirMenuMatch,
  useTrendyolMenuMatch,
  useYemeksepetiMenuMatch,
} from '../outside/matching/menuMatchHooks';
import { createMatchContext, withMatch, withoutMatch } from './matchContext';
import type { YemeksepetiProductMatch } from './productMatchTypes';

const company = 'GetirYemek';
/**
 * A function, because rows are told apart by identity: one shared object used twice would be
 * linked in both places.
 */
const unlinked = () => ({ cloudId: '', remoteCode: '', cloudName: '', isMatched: false });

test('a product is linked, linked anew under the same id, and unlinked, always on a copy', () => {
  const start = createMatchContext({ productMatches: [unlinked(), unlinked()], selectedIntegrator: 'g2' });
  const untouched = deepClone(start);
  // The row is taken from the context passed in. Each operation copies the rows, so a row of an
  // older context would match none.
  const link = (context: typeof start, portionId: string) =>
    withMatch(context, { company, portion: { portionId, fullName: 'Çay' }, row: context.productMatches[1] });

  const first = link(start, 'small');
  const { id } = first.integrationMatches.getAll[0]!;
  const second = link(first, 'large');
  // The single element shows that the second link replaced the stored match instead of adding
  // another.
  expect(second.integrationMatches.getAll).toMatchObject([{ id, integratorId: 'g2', objectId: 'large' }]);
  // The id belongs to the `getAll` entry; the match to be saved goes out without it.
  expect(second.integrationMatches.set.integrationMatches[0]).not.toHaveProperty('id');
  expect(second.productMatches).toMatchObject([unlinked(), { id, cloudId: 'large', isMatched: true }]);

  expect(withoutMatch(second, { company, row: second.productMatches[1]! })).toMatchObject({
    integrationMatches: { getAll: [], remove: { matchIds: [id], deleteAllMatches: false } },
    productMatches: [unlinked(), unlinked()],
  });
  expect(start).toEqual(untouched);
});

test("one platform's page neither resets nor re-renders another's", () => {
  const [getir, trendyol] = [renderHook(useGetirMenuMatch).result, renderHook(useTrendyolMenuMatch).result];
  act(() => trendyol.current.setSearchQuery('çay'));
  // Taken after Trendyol's own change, so that a later difference can come only from Getir's
  // actions.
  const before = trendyol.current;
  act(() => getir.current.setSearchQuery('su'));
  act(getir.current.reset);
  expect(getir.current.searchQuery).toBe('');
  expect(trendyol.current).toBe(before);
});

test('a change reaches every sheet row of the product and no other', () => {
  const { result } = renderHook(useYemeksepetiMenuMatch);
  // The product "a" fills two rows, so an update that stopped at the first would fail.
  const rows = ['a', 'b', 'a'].map((integratorId) => ({ integratorId, remoteCode: '' }));
  act(() => result.current.setProductMatches(rows as YemeksepetiProductMatch[]));
  act(() => result.current.updateProductMatch('a', { remoteCode: 'p7' }));
  expect(result.current.productMatches.map(({ remoteCode }) => remoteCode)).toEqual(['p7', '', 'p7']);
});
