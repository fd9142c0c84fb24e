import { useEffect, useState } from 'react';

/** One stay on the sale screen, from arrival to departure. */
export interface SaleVisit {
  /** How many operations have the whole ticket in hand: a send, a hold, a move. */
  running: number;
  /** The user has left. What is still under way must not touch what is open now. */
  isOver: boolean;
}

type Operation = (visit: SaleVisit) => Promise<void>;

let current: SaleVisit = { running: 0, isOver: false };

/** While the ticket is on its way, lines must not change: they would neither go with it nor stay. */
export const isTicketBusy = (): boolean => current.running > 0;

/** Runs an operation on the whole ticket. Until it has ended, a second press or another operation does nothing. */
export async function withTicketLock(operation: Operation, visit = current): Promise<void> {
  if (!visit.running) await joinTicket(operation, visit);
}

/** The same for a step of another operation, which waits for nobody. */
export async function joinTicket(operation: Operation, visit = current): Promise<void> {
  visit.running++;
  try {
    await operation(visit);
  } finally {
    visit.running--;
  }
}

export function useSaleVisit(): SaleVisit {
  const [visit] = useState<SaleVisit>(() => ({ running: 0, isOver: false }));
  useEffect(() => {
    current = visit;
    visit.isOver = false;
    return () => {
      visit.isOver = true;
      if (current === visit) current = { running: 0, isOver: false };
    };
  }, [visit]);
  return visit;
}
