/*
 * Turns a yearly report into the strings, percentages and tier that the summary pages draw. The
 * factory works out the tier, the table minutes and the list of ticket counts once, and the
 * returned functions close over them, so new data needs a new set of helpers. None of the
 * functions uses "this", so they can be destructured or passed to map.
 */
import { formatNumber } from '@/core/utils/amounts';
import { REVENUE_TIERS, type RevenueTier, type YearlySummary } from '@/data/reports/yearlySummary';

export type SummaryHelpers = ReturnType<typeof createSummaryHelpers>;

/** The formats and derived values that the pages draw. Bar heights are percentages. */
export function createSummaryHelpers(data: YearlySummary, currentYear: number) {
  const { totalRevenue, busiestHours, busiestDayAndHour: peak } = data;
  // The upper limit is exclusive: a revenue equal to maxRevenue has already achieved the tier.
  const getTierStatus = ({ minRevenue, maxRevenue }: RevenueTier) => {
    if (totalRevenue >= maxRevenue) return 'achieved';
    return totalRevenue >= minRevenue ? 'current' : 'locked';
  };
  const ticketCounts = busiestHours.map(({ ticketCount }) => ticketCount);
  return {
    // Moves the minus sign to the front, so -50 becomes -₺50 and not ₺-50.
    formatCurrency: (amount: number) => `₺${formatNumber(amount, 2)}`.replace('₺-', '-₺'),
    formatCurrencyShort,
    formatNumber: (value: number) => formatNumber(value),
    getProductInitials: ({ productName }: { productName: string }) => toInitials(productName),
    getLatestProductInitials: () => (data.latestProductName ? toInitials(data.latestProductName) : '??'),
    getCustomerInitials: toInitials,
    // Scales against the days the caller passes, unlike the hourly version, which uses the
    // report's own slots.
    getDailyBarHeight: (amount: number, days: { totalAmount: number }[]) =>
      toBarHeight(
        amount,
        days.map(({ totalAmount }) => totalAmount),
      ),
    getDepartmentPercentage: (amount: number) => (totalRevenue === 0 ? 0 : (amount / totalRevenue) * 100),
    getHourlyBarHeight: ({ ticketCount }: { ticketCount: number }) => toBarHeight(ticketCount, ticketCounts),
    currentTier: REVENUE_TIERS.find((tier) => getTierStatus(tier) === 'current') ?? TOP_TIER,
    getTierStatus,
    averageTableDuration: toMinutes(data.averageTableDuration),
    currentYear,
    getPeakHourInfo: () => (peak ? `${peak.dayName} ${peak.timeSlot}` : ''),
  };
}

/**
 * Stands in as the current tier when none matches, as when revenue has passed the last limit. The
 * cast relies on the tier list not being empty.
 */
const TOP_TIER = REVENUE_TIERS[REVENUE_TIERS.length - 1] as RevenueTier;
const MIN_BAR_HEIGHT = 15;

function formatCurrencyShort(amount: number): string {
  // Rounds to tenths of a million first: 1,150,000 gives 11.5, then 12, then 1.2.
  if (amount >= 1_000_000) return `₺${(Math.round(amount / 100_000) / 10).toFixed(1)}M`;
  return amount >= 1000 ? `₺${Math.round(amount / 1000)}K` : `₺${amount}`;
}

/**
 * Spreading a word splits it by code points, so a first character outside the basic range stays
 * whole. An empty word adds nothing.
 */
const toInitials = (name: string): string =>
  name
    .split(' ')
    .flatMap((word) => [...word].slice(0, 1))
    .slice(0, 2)
    .join('')
    .toUpperCase();

/**
 * The divisor is at least 1, so a list of zeros gives the minimum height instead of NaN.
 */
const toBarHeight = (value: number, all: number[]) =>
  all.length === 0 ? MIN_BAR_HEIGHT : Math.max(MIN_BAR_HEIGHT, (value / Math.max(1, ...all)) * 100);

/** Reads "d.hh:mm:ss" and ignores the days. Any other form gives 0. */
function toMinutes(duration: string): number {
  // "1.02:05:00" leaves "02:05:00" after the dot, which gives 2 * 60 + 5 = 125; seconds are
  // dropped.
  const [hours, minutes] = String(duration).split('.')[1]?.split(':') ?? [];
  if (hours === undefined || minutes === undefined) return 0;
  return (Number.parseInt(hours, 10) || 0) * 60 + (Number.parseInt(minutes, 10) || 0);
}
