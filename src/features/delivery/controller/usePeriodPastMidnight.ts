import { useEffect } from 'react';
import { datesOfPeriod } from '../model/periods';
import { useOrderPackageStore } from '../store/orderPackageStore';

const CHECK_EVERY_MS = 30_000;

/**
 * Extends the current day, week or month when it ends while the screen is open, so that new orders still
 * appear. Orders from before midnight stay listed, because they may not be delivered yet.
 */
export function usePeriodPastMidnight(): void {
  useEffect(() => {
    const timer = setInterval(extendPeriod, CHECK_EVERY_MS);
    return () => clearInterval(timer);
  }, []);
}

function extendPeriod(): void {
  const { pkgSelectedPeriod: period, pkgFinishDate, pkgBatchSetInit } = useOrderPackageStore.getState();
  if (period === 'yesterday' || period === 'custom') return;
  const { finishDate } = datesOfPeriod(period);
  if (finishDate <= pkgFinishDate) return;
  // A till stays on this screen for days, so of the days before today only the last one is kept.
  pkgBatchSetInit({ finishDate, ...(period === 'today' && { startDate: pkgFinishDate }) });
}
