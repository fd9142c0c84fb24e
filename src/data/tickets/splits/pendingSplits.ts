import type { TicketItem } from '../ticketTypes';
import { runInTurn } from '../writes/runningRequests';
import { getWritesState, setWritesState } from '../writes/unconfirmedWritesStore';
import type { PendingSplit } from '../writes/writeTypes';

/** Placing and returning run one after the other, so the same lines cannot go to two tickets. */
export const inSplitOrder = <Result>(step: () => Promise<Result>): Promise<Result> =>
  runInTurn('split', step);

/** Returns what is left of the split that these lines belong to. */
export const findSplit = (lines: TicketItem[]): PendingSplit | undefined =>
  getWritesState().splits.find((split) =>
    split.lines.some((own) => lines.some(({ transactionId }) => transactionId === own.transactionId)),
  );

/** Adds or replaces the split; one without lines is removed. */
export function saveSplit(split: PendingSplit): void {
  const others = getWritesState().splits.filter(({ id }) => id !== split.id);
  setWritesState('saveSplit', { splits: split.lines.length ? [...others, split] : others });
}

/** Keeps the lines from being returned, by default until the hold is dropped. Holds end with the application. */
export function holdSplit(lines: TicketItem[], duration = Number.POSITIVE_INFINITY): void {
  const split = findSplit(lines);
  if (split) setHold(split.id, Date.now() + duration);
}

export const dropHold = (lines: TicketItem[]): void => holdSplit(lines, 0);

export function isSplitHeld(lines: TicketItem[]): boolean {
  const split = findSplit(lines);
  return split !== undefined && (getWritesState().splitHolds[split.id] ?? 0) > Date.now();
}

export function setHold(splitId: string, until: number): void {
  const { splits, splitHolds } = getWritesState();
  const current = Object.entries(splitHolds).filter(([id]) => splits.some((split) => split.id === id));
  setWritesState('holdSplit', { splitHolds: { ...Object.fromEntries(current), [splitId]: until } });
}
