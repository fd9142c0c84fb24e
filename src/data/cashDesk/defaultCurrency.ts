import type { UsedCurrency } from '@/core/types/branchSettings';

/** The Turkish lira. Opening and closing amounts always use it, whichever currencies the branch has. */
export const DEFAULT_CURRENCY_ID = '16e90cf0-5db0-48ea-b207-2baee38ca146';

/** Amounts are typed in lira, which is not always the first currency of the branch. */
export const findBookingCurrency = (currencies: UsedCurrency[]): UsedCurrency | undefined =>
  currencies.find(({ id }) => id === DEFAULT_CURRENCY_ID) ?? currencies[0];
