import { useEffect, useState } from 'react';
import { finishBeforeSignOut } from '@/core/session/unfinishedWork';

/** The lifetime of one mounted sale screen. */
export interface SaleVisit {
  /** The number of running operations on the whole ticket, such as a send, hold or move. */
  running: number;
  /** True after the screen was left. Running operations must then not touch the ticket that is open now. */
  isOver: boolean;
}

type Operation = (visit: SaleVisit) => Promise<void>;

let current: SaleVisit = { running: 0, isOver: false };

/** Lines must not change while this is true, or the change would be lost. */
export const isTicketBusy = (): boolean => current.running > 0;

/** Runs an operation on the whole ticket, unless one is already running. */
export async function withTicketLock(operation: Operation, visit = current): Promise<void> {
  if (!visit.running) await withSharedTicketLock(operation, visit);
}

/** Holds the lock too, but runs even if it is taken. For a step inside another operation. */
export async function withSharedTicketLock(operation: Operation, visit = current): Promise<void> {
  visit.running++;
  try {
    await finishBeforeSignOut(operation(visit));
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
