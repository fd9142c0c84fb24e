import { queryClient } from '@/core/query/queryClient';
import { invalidatePrinters } from './invalidations';

test('invalidating printers also invalidates templates and maps, matching whole key elements only', () => {
  const keys = [['printers', 'b1'], ['printerTemplates'], ['printerMaps', 'b1', 'd1'], ['printersOfOldTill']];
  for (const key of keys) queryClient.setQueryData(key, []);
  invalidatePrinters();
  const outdated = keys.filter((key) => queryClient.getQueryState(key)?.isInvalidated);
  expect(outdated).toEqual(keys.slice(0, 3));
  queryClient.clear();
});
