/*
 * Derives the figures that the cards, the totals and the chart have in common, so that names,
 * shares and colours agree between them. Amounts that are missing count as zero throughout.
 */
import { roundMoney } from '@/core/utils/amounts';
import type { BranchReportItem } from '@/data/reports/overviewRecords';

export const CHART_COLORS = [
  '#ee403c',
  '#36b9cc',
  '#f6c23e',
  '#1cc88a',
  '#858796',
  '#5a5c69',
  '#e74a3b',
  '#4e73df',
] as const;

const NAMED_SLICES = 5;

export interface BranchChart {
  chartData: { values: number[]; labels: string[]; chartColors: string[] };
  legendData: { name: string; amount: number; color: string }[];
}

/**
 * Colours repeat after the last one: place 8 gets the first colour again.
 */
export const chartColorAt = (place: number): string =>
  CHART_COLORS[place % CHART_COLORS.length] ?? CHART_COLORS[0];

/**
 * An empty name also falls back, so index 2 gives 'Şube 3'.
 */
export const branchNameOf = (branch: BranchReportItem, index: number): string =>
  branch.branchName || `Şube ${index + 1}`;

export const sumRevenue = (branches: Pick<BranchReportItem, 'totalAmount'>[]): number =>
  roundMoney(branches.reduce((sum, branch) => sum + (branch.totalAmount ?? 0), 0));

/** In whole percent. Above 100 if other branches have negative revenue. */
export const toShare = (amount: number, totalRevenue: number): number =>
  totalRevenue === 0 ? 0 : Math.round((amount * 100) / totalRevenue);

/** The five largest branches, and the other ones with revenue as one slice. */
export function toBranchChart(branches: BranchReportItem[]): BranchChart {
  // Names are given before filtering and sorting, while the index still is the place in the
  // report. The sort is stable, so equal amounts keep their order.
  const ranked = branches
    .map((branch, index) => ({ name: branchNameOf(branch, index), totalAmount: branch.totalAmount ?? 0 }))
    .filter(({ totalAmount }) => totalAmount > 0)
    .sort((first, second) => second.totalAmount - first.totalAmount);
  const slices = ranked.slice(0, NAMED_SLICES);
  // With 70, 50, 50, 40, 30, 20 and 10, the last two become one slice of 30.
  const rest = sumRevenue(ranked.slice(NAMED_SLICES));
  if (rest > 0) slices.push({ name: 'Diğer', totalAmount: rest });

  const legendData = slices.map(({ name, totalAmount }, place) => ({
    name,
    amount: totalAmount,
    color: chartColorAt(place),
  }));
  return {
    legendData,
    chartData: {
      values: legendData.map(({ amount }) => amount),
      labels: legendData.map(({ name }) => name),
      chartColors: legendData.map(({ color }) => color),
    },
  };
}
