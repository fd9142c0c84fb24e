import { currentBranchId } from '@/data/currentBranch';
import { lineRequests } from '../lineRequests';
import { flushWrites, loadWrites } from '../writes/unconfirmedWritesStore';
import type { PendingSplit, QuantityChange } from '../writes/writeTypes';
import { dropHold, holdSplit, saveSplit, setHold } from './pendingSplits';

/** How long the table list has to open and hold the lines itself. */
const HANDOVER_TIME = 15_000;

/**
 * Persists the split, then runs `send`, which lowers the quantities on the server. Unless the server has refused that,
 * the split stays after a failure, and `restoreSplit` finds out whether anything was taken.
 */
export async function takeSplit(
  taken: Omit<PendingSplit, 'id' | 'branchId'>,
  send: () => Promise<boolean | 'refused'>,
): Promise<boolean> {
  await loadWrites();
  const split = { ...taken, id: `${Date.now()}-${Math.random()}`, branchId: currentBranchId() };
  setHold(split.id, Number.POSITIVE_INFINITY);
  saveSplit(split);
  let isTaken = false;
  try {
    await flushWrites();
    const outcome = await send();
    isTaken = outcome === true;
    if (outcome === 'refused') saveSplit({ ...split, lines: [] });
  } finally {
    if (isTaken) {
      saveSplit({ ...split, changes: undefined });
      holdSplit(split.lines, HANDOVER_TIME);
    } else {
      dropHold(split.lines);
    }
  }
  return isTaken;
}

export const sendQuantities = (ticketId: string, changes: QuantityChange[]) =>
  lineRequests.changeQuantities(
    ticketId,
    changes.map(({ lineId, to }) => ({ ticketProductId: lineId, newQuantity: to })),
  );
