/**
 * Describes a year's sales figures for a branch and the revenue tiers that a total can fall into.
 * `DEFAULT_DATA` fills the whole `YearlySummary` shape with zeros, empty lists and nulls, so its
 * lists can be mapped without a check. Members typed `unknown` must be narrowed before they are
 * read.
 */
export interface YearlySummary {
  totalRevenue: number;
  totalOrderCount: number;
  totalGuestCount: number;
  totalDiscount: number;
  /** Formatted as d.hh:mm:ss, for example "0.01:15:00". */
  averageTableDuration: string;
  latestProductName: string;
  topSellingProducts: { productName: string; totalQuantity: number; totalAmount: number }[];
  topCustomers: unknown[];
  busiestMonth: unknown;
  busiestDayAndHour: { dayName: string; timeSlot: string } | null;
  busiestHours: { timeSlot: string; ticketCount: number }[];
  dailySalesTotals: { totalAmount: number }[];
  categorySalesPercentages: unknown[];
  departmentSalesTotals: unknown[];
}

export interface RevenueTier {
  id: string;
  title: string;
  description: string;
  /**
   * Inclusive lower bound: a revenue of exactly 100_000 belongs to 'rising', not to 'starter'.
   */
  minRevenue: number;
  /** Exclusive upper bound. */
  maxRevenue: number;
}

/**
 * Ordered from low to high without gaps: each `maxRevenue` equals the next `minRevenue`, so change
 * both together. A revenue of 1_000_000 or more lies in no tier.
 */
export const REVENUE_TIERS: RevenueTier[] = [
  {
    id: 'starter',
    title: 'Lezzet Elçisi',
    description: 'Markayı büyüten',
    minRevenue: 0,
    maxRevenue: 100_000,
  },
  {
    id: 'rising',
    title: 'Mutfak Patronu',
    description: 'Operasyonun sahibi',
    minRevenue: 100_000,
    maxRevenue: 250_000,
  },
  {
    id: 'established',
    title: 'Lezzet İmparatoru',
    description: 'Ciroyu yöneten güç',
    minRevenue: 250_000,
    maxRevenue: 500_000,
  },
  {
    id: 'champion',
    title: 'Zincir Efendisi',
    description: 'Sektörün lideri',
    minRevenue: 500_000,
    maxRevenue: 1_000_000,
  },
];

/** Shown until the summary has loaded. */
export const DEFAULT_DATA: YearlySummary = {
  totalRevenue: 0,
  totalOrderCount: 0,
  totalGuestCount: 0,
  totalDiscount: 0,
  averageTableDuration: '0',
  latestProductName: '',
  topSellingProducts: [],
  topCustomers: [],
  busiestMonth: null,
  busiestDayAndHour: null,
  busiestHours: [],
  dailySalesTotals: [],
  categorySalesPercentages: [],
  departmentSalesTotals: [],
};
