import { useEffect } from 'react';
import { datesOfPeriod } from '../model/periods';
import { useOrderPackageStore } from '../store/orderPackageStore';

const CHECK_EVERY_MS = 30_000;

/** A till stays on this screen for days: the current day, week or month follows the clock. */
export function usePeriodPastMidnight(): void {
  useEffect(() => {
    const timer = setInterval(followClock, CHECK_EVERY_MS);
    return () => clearInterval(timer);
  }, []);
}

function followClock(): void {
  const { pkgSelectedPeriod: period, pkgBatchSetInit } = useOrderPackageStore.getState();
  if (period !== 'yesterday' && period !== 'custom') pkgBatchSetInit(datesOfPeriod(period));
}
