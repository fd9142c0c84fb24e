/*
 * Checks how hooks built by `createMutation` treat failed writes, a branch change during a write,
 * and `passThrough`. Each test renders a hook bound to a branch id, calls `mutate` and then reads
 * the invalidation flag of the cached customer lists. The lists live in the shared query client,
 * which is seeded before and emptied after each test.
 */
import { answer, refusal } from '@dev/testing/answers';
import { renderQuery } from '@dev/testing/renderQuery';
import { waitFor } from '@testing-library/react-native';
import type { HttpResult } from '@/core/http/httpTypes';
import * as logs from '@/core/log/logService';
import { queryClient } from '@/core/query/queryClient';
import { createMutation } from './createMutation';

/**
 * An entry that is not cached also gives false, so the seeding in `beforeEach` is what makes a
 * false result meaningful.
 */
const isOutdated = (branchId: string) =>
  queryClient.getQueryState(['customers', branchId])?.isInvalidated ?? false;

const log = jest.spyOn(logs, 'log');
beforeEach(() => {
  log.mockClear();
  for (const branchId of ['b1', 'b2']) queryClient.setQueryData(['customers', branchId], []);
});
afterEach(() => queryClient.clear());

const customerMutation = <Output, Through extends boolean = false>(
  write: () => Promise<Output>,
  passThrough?: Through,
) =>
  createMutation({
    write: (_name: string, _branchId: string) => write(),
    passThrough,
    refreshes: (_name, branchId) => [['customers', branchId]],
    failureText: 'Cari kaydedilemedi',
    log: ['Customer', 'saved', 'not saved'],
    ids: (_name, branchId) => ({ branchId }),
  });

// A refusal's own text wins over `failureText`. Null and false carry no text, so `unwrapOrThrow`
// uses `failureText` for them.
test.each([
  { written: refusal('Telefon kullanılıyor'), error: 'Telefon kullanılıyor' },
  { written: refusal(''), error: 'Cari kaydedilemedi' },
  { written: null, error: 'Cari kaydedilemedi' },
  { written: false, error: 'Cari kaydedilemedi' },
])('a write that returns $written fails and invalidates nothing', async ({ written, error }) => {
  const useSave = customerMutation(async () => written);
  const { result } = renderQuery(() => useSave('b1'));
  result.current.mutate('Ece');
  await waitFor(() => expect(result.current.error?.message).toBe(error));
  expect(isOutdated('b1')).toBe(false);
  expect(log).toHaveBeenCalledWith('Customer', 'error', 'not saved', { branchId: 'b1', error });
});

test('invalidates the branch that was written to, even if another is selected meanwhile', async () => {
  const resolvers: ((result: HttpResult<string>) => void)[] = [];
  const useSave = customerMutation(
    () => new Promise<HttpResult<string>>((resolve) => resolvers.push(resolve)),
  );
  let branchId = 'b1';
  const { result, rerender } = renderQuery(() => useSave(branchId));
  result.current.mutate('Ece');
  // The write must have started with b1 before the branch changes, otherwise the test would not
  // cover a switch in mid-request.
  await waitFor(() => expect(resolvers).toHaveLength(1));
  branchId = 'b2';
  rerender(null);
  resolvers[0]!(answer('c1'));
  await waitFor(() => expect(result.current.data).toBe('c1'));
  // `run` keeps the bound arguments it was started with, so b1 is invalidated although the hook
  // has since been rendered with b2.
  expect([isOutdated('b1'), isOutdated('b2')]).toEqual([true, false]);
  expect(log).toHaveBeenCalledWith('Customer', 'info', 'saved', { branchId: 'b1' });
});

test('passThrough returns a failed result instead of throwing', async () => {
  const useSave = customerMutation(async () => refusal('Dolu'), true);
  const { result } = renderQuery(() => useSave('b1'));
  result.current.mutate('Ece');
  await waitFor(() => expect(result.current.data).toEqual(refusal('Dolu')));
  // `passThrough` skips `unwrapOrThrow`, so the refusal counts as a completed write and the
  // refresh still runs.
  expect(isOutdated('b1')).toBe(true);
});
