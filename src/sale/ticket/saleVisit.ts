import { useEffect, useState } from 'react';

/** One stay on the sale screen, from arrival to departure. */
export interface SaleVisit {
  /** The whole ticket is being sent, held, cancelled or unlocked. */
  isBusy: boolean;
  /** The user has left. What is still under way must not touch the ticket that is open now. */
  isOver: boolean;
}

let current: SaleVisit | null = null;

/** While the ticket is on its way, lines must not change: they would neither go with it nor stay. */
export const isTicketBusy = (): boolean => current?.isBusy ?? false;

export function useSaleVisit(): SaleVisit {
  const [visit] = useState<SaleVisit>(() => ({ isBusy: false, isOver: false }));
  useEffect(() => {
    current = visit;
    visit.isOver = false;
    return () => {
      visit.isOver = true;
      if (current === visit) current = null;
    };
  }, [visit]);
  return visit;
}
