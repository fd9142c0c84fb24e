import { useEffect, useState } from 'react';

/** One stay on the sale screen, from arrival to departure. */
export interface SaleVisit {
  /** How many operations have the whole ticket in hand: a send, a hold, a cancellation. */
  running: number;
  /** The user has left. What is still under way must not touch the ticket that is open now. */
  isOver: boolean;
}

let current: SaleVisit | null = null;

/** While the ticket is on its way, lines must not change: they would neither go with it nor stay. */
export const isTicketBusy = (): boolean => (current?.running ?? 0) > 0;

export function useSaleVisit(): SaleVisit {
  const [visit] = useState<SaleVisit>(() => ({ running: 0, isOver: false }));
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
