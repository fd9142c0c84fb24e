/*
 * Checks how the latest period is chosen, how an oversized response is cut into pages and which
 * page buttons are offered.
 */
import type { Cycle } from '@/data/workPeriods/workPeriodTypes';
import { findLatestCycle, toPageButtons, toShownPage } from './cycleRules';

/**
 * The end date is null, so a period made here counts as open unless its status is "Deleted".
 */
const cycle = (id: string, startDate: string, status = 'Active'): Cycle => ({
  id,
  startDate,
  status,
  businessDate: startDate,
  endDate: null,
});

test.each([
  ['skips a cancelled period', [cycle('a', '2026-01-03', 'Deleted'), cycle('b', '2026-01-02')], 'b'],
  ['goes by start time', [cycle('a', '2026-01-01'), cycle('b', '2026-01-02')], 'b'],
  ['is the first among equals', [cycle('a', '2026-01-02'), cycle('b', '2026-01-02')], 'a'],
])('the latest period %s', (_title, cycles, id) => {
  expect(findLatestCycle(cycles)?.id).toBe(id);
});

// Page 3 of 10 rows is slice(20, 30), which leaves rows 21 to 23. The count of 0 is ignored, and
// 23 / 10 rounds up to 3 pages.
test('a response with more rows than a page is paged locally', () => {
  const dataList = Array.from({ length: 23 }, (_, index) => cycle(String(index + 1), '2026-01-01'));
  const { cycles, ...totals } = toShownPage({ count: 0, dataList }, 3, 10);
  expect(cycles.map(({ id }) => id)).toEqual(['21', '22', '23']);
  expect(totals).toEqual({ totalCount: 23, totalPages: 3 });
});

// Near an end the window shifts instead of shrinking: page 9 of 10 would start at 7, but starts at
// 6 to keep five buttons.
test.each([
  [3, 3, [1, 2, 3]],
  [2, 10, [1, 2, 3, 4, 5]],
  [5, 10, [3, 4, 5, 6, 7]],
  [9, 10, [6, 7, 8, 9, 10]],
])('page %i of %i offers the pages %j', (page, total, buttons) => {
  expect(toPageButtons(page, total)).toEqual(buttons);
});
