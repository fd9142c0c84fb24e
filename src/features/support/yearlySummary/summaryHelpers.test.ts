/*
 * Checks the derived values of the summary helpers at their edges: rounding, tier limits, duration
 * forms, bar scaling and initials. Each test builds fresh helpers from the default data with at
 * most one field replaced.
 */
import { DEFAULT_DATA, REVENUE_TIERS, type YearlySummary } from '@/data/reports/yearlySummary';
import { createSummaryHelpers } from './summaryHelpers';

const helpersOf = (part: Partial<YearlySummary> = {}) =>
  createSummaryHelpers({ ...DEFAULT_DATA, ...part }, 2026);

// The unit is chosen before rounding, so 999,999 stays in thousands and becomes ₺1000K.
test.each([
  [999, '₺999', '₺999'],
  [2500.5, '₺2.500,5', '₺3K'],
  [999_999, '₺999.999', '₺1000K'],
  [1_150_000, '₺1.150.000', '₺1.2M'],
])('formats %d as %s and %s', (amount, full, short) => {
  const { formatCurrency, formatCurrencyShort } = helpersOf();
  expect([formatCurrency(amount), formatCurrencyShort(amount)]).toEqual([full, short]);
});

// In the second row no tier is current any more, so the champion comes from the fallback to the
// last tier.
test.each([
  [100_000, 'rising', 'achieved current locked locked'],
  [1_000_000, 'champion', 'achieved achieved achieved achieved'],
])('a revenue of %d earns the tier %s', (totalRevenue, id, statuses) => {
  const { currentTier, getTierStatus } = helpersOf({ totalRevenue });
  expect([currentTier.id, REVENUE_TIERS.map(getTierStatus).join(' ')]).toEqual([id, statuses]);
});

// Without a day part, the text after the dot is either missing or a fraction without colons, and
// both give 0.
test.each([
  ['1.02:05:00', 125],
  ['00:45:30', 0],
  ['00:45:30.1234', 0],
])('reads the table time %s as %d minutes', (averageTableDuration, minutes) =>
  expect(helpersOf({ averageTableDuration }).averageTableDuration).toBe(minutes),
);

// A count of 2 against 40 is 5%, which is raised to the minimum of 15.
test.each([
  { counts: [2, 40, 20], heights: [15, 100, 50] },
  { counts: [0, 0], heights: [15, 15] },
])('scales the counts $counts to the tallest bar', ({ counts, heights }) => {
  const busiestHours = counts.map((ticketCount) => ({ timeSlot: '', ticketCount }));
  expect(busiestHours.map(helpersOf({ busiestHours }).getHourlyBarHeight)).toEqual(heights);
});

// The double space yields an empty word, which must not use up one of the two places.
test('takes the initials of the first two words', () => {
  expect(helpersOf().getCustomerInitials('içli  köfte tabağı')).toBe('IK');
});
