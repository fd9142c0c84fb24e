import { useConfigStore } from '@/core/session/configStore';
import { currentBranchId } from '@/data/currentBranch';
import { QUIET } from '@/data/restCalls';
import { fetchBill } from '../readBill';
import { isLineInState } from '../ticketTotals';
import type { TicketItem } from '../ticketTypes';
import { sendAddedLines } from '../writes/sendLines';
import { hasUnconfirmedWrite } from '../writes/unconfirmedWrites';
import { flushWrites } from '../writes/unconfirmedWritesStore';
import type { PendingSplit, QuantityChange } from '../writes/writeTypes';
import { findSplit, saveSplit } from './pendingSplits';
import { createTicketFrom, resolvePlacements } from './placeSplit';
import { sendQuantities } from './takeSplit';

/**
 * "settled": the lines never left their ticket. "found": a request without a response had stored them.
 * "reopened": their ticket was closed, so they are on a new one. "pending": try again later.
 */
export type RestoreOutcome = 'settled' | 'found' | 'returned' | 'reopened' | 'pending';

/** Returns unplaced split lines to their ticket. Safe to repeat after any failure; call it through `inSplitOrder`. */
export async function restoreSplit({ lines, ticketId, branchId }: PendingSplit): Promise<RestoreOutcome> {
  if (!(await resolvePlacements(lines))) return 'pending';
  if (!findSplit(lines)) return 'found';
  const { ticket, isRead, isListed } = await fetchBill(ticketId, QUIET);
  if (!isRead || isListed === undefined || branchId !== currentBranchId()) return 'pending';

  const stored = ticket?.products ?? [];
  const unresolved = findSplit(lines);
  if (unresolved?.changes) {
    const isApplied = areApplied(unresolved, stored);
    // The request may still arrive.
    if (ticket && !isApplied && (await hasUnconfirmedWrite(ticketId, 'change'))) return 'pending';
    saveSplit(afterChanges(unresolved, isApplied));
  }
  const split = findSplit(lines);
  if (!split) return unresolved?.changes?.some(isRaise) ? 'returned' : 'settled';

  if (!isListed) return (await reopen(split)) ? 'reopened' : 'pending';
  if (!(await raiseQuantities(split, stored))) return 'pending';
  const gone = findSplit(lines)?.lines;
  return !gone || (await sendAddedLines(ticketId, gone, stored)) ? 'returned' : 'pending';
}

/** The day of the split may have been ended since, and a ticket dated to it would miss both days' reports. */
function reopen({ lines, head }: PendingSplit) {
  const businessDate = useConfigStore.getState().configBusinessDate?.date || head.businessDate;
  return createTicketFrom(lines, { ...head, businessDate });
}

/** Skips the lines that are gone, or were gifted or cancelled in the meantime. */
async function raiseQuantities(split: PendingSplit, stored: TicketItem[]): Promise<boolean> {
  const changes = split.lines.flatMap(({ id, quantity }) => {
    const line = stored.find((each) => each.id === id && !isLineInState(each));
    return line?.id ? { lineId: line.id, from: line.quantity, to: line.quantity + quantity } : [];
  });
  if (!changes.length) return true;
  saveSplit({ ...split, changes });
  await flushWrites();
  const { success: isRaised } = await sendQuantities(split.ticketId, changes);
  if (isRaised) saveSplit(afterChanges({ ...split, changes }, true));
  return isRaised;
}

const isRaise = ({ from, to }: QuantityChange): boolean => to > from;

/** The request is atomic, so one line that still has its old quantity shows that it was not carried out. */
const areApplied = ({ changes = [], isSent }: PendingSplit, stored: TicketItem[]): boolean =>
  changes.every((change) => {
    const quantity = stored.find(({ id }) => id === change.lineId)?.quantity ?? 0;
    // Another till may have taken more units since, or in place of this one if the request was not sent.
    return isRaise(change)
      ? quantity >= change.to
      : quantity === change.to || (isSent && quantity < change.to);
  });

/** A line is on its ticket after an increase that was applied, and after a reduction that was not. */
function afterChanges({ changes = [], ...split }: PendingSplit, isApplied: boolean): PendingSplit {
  const onTicket = changes.filter((change) => isRaise(change) === isApplied).map(({ lineId }) => lineId);
  return { ...split, lines: split.lines.filter(({ id }) => !id || !onTicket.includes(id)) };
}
