import { useEffect, useState } from 'react';
import { finishBeforeSignOut } from '@/core/session/unfinishedWork';

/** The lifetime of one mounted sale screen. */
export interface SaleVisit {
  /** The number of running operations on the whole ticket, such as a send, hold or move. */
  running: number;
  /** Called in turn when the last of them has ended. */
  waiting: (() => void)[];
  /** True while a line action runs, which may change the amount due. */
  isChangingLines?: boolean;
  /** True after the screen was left. Running operations must then not touch the ticket that is open now. */
  isOver: boolean;
}

type Operation = (visit: SaleVisit) => Promise<void>;

export const newVisit = (): SaleVisit => ({ running: 0, waiting: [], isOver: false });

let current = newVisit();

/** Lines must not change while this is true, or the change would be lost. */
export const isTicketBusy = (): boolean => current.running > 0;

/** True if a payment or send tapped now would miss the next order's first dish or a change of the lines. */
export const isTicketAwaited = (): boolean => current.waiting.length > 0 || current.isChangingLines === true;

/** On a dead line an operation takes half a minute, and finds out later what has become of it. */
const LONGEST_WAIT = 5000;

/** For a tap that came too early. The operation may still be running then, or have left the screen. */
export async function waitForTicket(): Promise<SaleVisit> {
  const visit = current;
  if (visit.running)
    await new Promise<void>((resolve) => {
      visit.waiting.push(resolve);
      setTimeout(resolve, LONGEST_WAIT);
    });
  return visit;
}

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
    if (!visit.running) for (const resume of visit.waiting.splice(0)) resume();
  }
}

export function useSaleVisit(): SaleVisit {
  const [visit] = useState(newVisit);
  useEffect(() => {
    current = visit;
    visit.isOver = false;
    return () => {
      visit.isOver = true;
      if (current === visit) current = newVisit();
    };
  }, [visit]);
  return visit;
}
