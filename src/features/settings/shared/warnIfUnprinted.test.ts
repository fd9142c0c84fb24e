/*
 * Checks when creating a department, category or product warns that its kitchen slips may not be
 * printed. Each case redirects the kitchen template for some scopes, serves that as printer data
 * and counts the alerts.
 */
import { hearAlerts } from '@dev/testing/hearAlerts';
import { makeMap, makeTemplate, servePrinterData } from '@dev/testing/printing';
import { queryClient } from '@/core/query/queryClient';
import type { PrinterMap } from '@/data/printers/printerTypes';
import { warnIfUnprinted } from './warnIfUnprinted';

afterEach(() => queryClient.clear());

const FOOD = { menuCategoryId: 'food' };
/**
 * Narrower than `FOOD`: it covers one product, so a new product of the same category is left out
 * and the warning is due.
 */
const SOUP = { ...FOOD, menuProductId: 'soup' };

test.each<[created: 'department' | 'category' | 'product', scopes: Partial<PrinterMap>[], warns: boolean]>([
  ['product', [FOOD], false],
  ['product', [SOUP], true],
  ['product', [{ menuProductId: 'soup' }], true],
  ['product', [SOUP, {}], false],
  // The kitchen gets nothing else of the product's category either.
  ['product', [{ menuCategoryId: 'drinks', menuProductId: 'tea' }], false],
  ['category', [FOOD], true],
  ['category', [{ menuProductId: 'soup' }], true],
  ['category', [{ departmentId: 'hall' }], false],
  ['department', [{ departmentId: 'hall' }], true],
  ['department', [SOUP], false],
  ['department', [], false],
])('a new %s, with slips redirected by %j', async (created, scopes, warns) => {
  const alerts = hearAlerts();
  const templates = [makeTemplate('kitchen', { printTrigger: 2 }), makeTemplate('bill', { printTrigger: 1 })];
  const maps = scopes.map((scope) => makeMap('bar', 'kitchen', scope));
  // The bill is redirected for the soup in each case, also in those that expect no warning, so
  // this map alone must not cause one.
  servePrinterData([], templates, [...maps, makeMap('bar', 'bill', SOUP)]);
  await warnIfUnprinted(created, created === 'product' ? 'food' : undefined);
  expect(alerts).toHaveLength(warns ? 1 : 0);
});
