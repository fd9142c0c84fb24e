import { isOutcomeUnknown } from '@/core/http/isOutcomeUnknown';
import { currentBranchId } from '@/data/currentBranch';
import { lineRequests } from '../lineRequests';
import type { Ticket } from '../ticketTypes';
import { changeOnce } from '../writes/changeOnce';
import { findStoredLine } from '../writes/storedLines';
import { loadWrites } from '../writes/unconfirmedWritesStore';
import type { PendingSplit, QuantityChange } from '../writes/writeTypes';
import { dropHold, holdSplit, saveSplit, setHold } from './pendingSplits';

/** How long the table list has to open and hold the lines itself. */
const HANDOVER_TIME = 15_000;

/**
 * Persists the split, then lowers the quantities on the server. After "failed" the split may stay, and `restoreSplit` finds
 * out whether anything was taken.
 */
export async function takeSplit(
  taken: Omit<PendingSplit, 'id' | 'branchId'> & { changes: QuantityChange[] },
  isOutdated?: (ticket: Ticket) => boolean,
): Promise<'taken' | 'outdated' | 'failed'> {
  await loadWrites();
  const { ticketId, lines, changes } = taken;
  const split = {
    ...taken,
    // What prints after this has only the rest.
    lines: lines.map((line) => ({ ...line, slips: findStoredLine('', line)?.slips })),
    id: `${Date.now()}-${Math.random()}`,
    branchId: currentBranchId(),
  };
  setHold(split.id, Number.POSITIVE_INFINITY);
  saveSplit(split);
  try {
    // The split is persisted together with this change, before the request.
    const { status, response } = await changeOnce(ticketId, {
      isOutdated,
      send: () => {
        // Not awaited, because storing it would delay the request.
        saveSplit({ ...split, isSent: true });
        return sendQuantities(ticketId, changes);
      },
      isApplied: ({ products }) =>
        changes.every(({ lineId, to }) => products.find(({ id }) => id === lineId)?.quantity === to),
      settles: ticketId,
    });
    const isTaken = response !== undefined && status !== 'failed';
    if (isTaken) saveSplit({ ...split, changes: undefined });
    else if (!response || !isOutcomeUnknown(response)) saveSplit({ ...split, lines: [] });
    holdSplit(lines, isTaken ? HANDOVER_TIME : 0);
    return isTaken ? 'taken' : status === 'outdated' ? status : 'failed';
  } catch (error) {
    dropHold(lines);
    throw error;
  }
}

export const sendQuantities = (ticketId: string, changes: QuantityChange[]) =>
  lineRequests.changeQuantities(
    ticketId,
    changes.map(({ lineId, to }) => ({ ticketProductId: lineId, newQuantity: to })),
  );
