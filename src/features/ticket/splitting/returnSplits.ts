/*
 * Puts split lines that are on no ticket back on a bill and tells the cashier how that ended. Two
 * narrower entry points pass a filter to returnSplits, which walks the stored splits inside
 * inSplitOrder and hands the eligible ones to returnSplit. That step turns the outcome of
 * restoreSplit into a message and a pending or done result.
 */
import { currentBranchId } from '@/data/currentBranch';
import { dropHold, findSplit, inSplitOrder, isSplitHeld } from '@/data/tickets/splits/pendingSplits';
import { restoreSplit } from '@/data/tickets/splits/restoreSplit';
import type { TicketItem } from '@/data/tickets/ticketTypes';
import { getWritesState, loadWrites } from '@/data/tickets/writes/unconfirmedWritesStore';
import type { PendingSplit } from '@/data/tickets/writes/writeTypes';
import { reportTo } from '../report';
import { reloadTicket } from '../sending/reloadTicket';
import { useTicketProductSelectionStore } from '../ticketProductSelectionStore';

const report = reportTo('TicketItem');

const OUTCOMES = {
  found: ['info', 'Urunler adisyonda bulundu', 'Bölünen ürünlerin bir adisyona eklendiği doğrulandı.'],
  returned: ['info', 'Urunler geri eklendi', 'Bölünen ürünler adisyona geri eklendi.'],
  reopened: [
    'warn',
    'Urunler yeni adisyona eklendi',
    'Adisyon kapandığı için bölünen ürünler yeni bir adisyona eklendi.',
  ],
} as const;
const POSTPONED = 'Bölünen ürünler henüz bir adisyona eklenemedi. Otomatik olarak yeniden denenecek.';

/** Ends the choice of a table. Lines that were not placed go back to their ticket. */
export async function releaseSplit(lines: TicketItem[]): Promise<void> {
  // Must come before the return: returnSplits skips held lines without counting them as pending,
  // so nothing would go back and no warning would appear.
  dropHold(lines);
  const splitId = findSplit(lines)?.id;
  if (splitId && !(await returnSplits(({ id }) => id === splitId))) {
    report('warn', 'splitItem: Geri ekleme ertelendi', POSTPONED);
  }
}

export const returnSplitsOf = (ticketId: string): Promise<boolean> =>
  returnSplits((split) => split.ticketId === ticketId);

/** Returns the branch's split lines that no screen is placing. Resolves to false if some are still pending. */
export const returnSplits = (isMatch: (split: PendingSplit) => boolean = () => true): Promise<boolean> =>
  inSplitOrder(async () => {
    await loadWrites();
    let isDone = true;
    for (const split of getWritesState().splits) {
      // Skipped splits leave the result true; it speaks only for the splits that were tried.
      if (!isMatch(split) || split.branchId !== currentBranchId() || isSplitHeld(split.lines)) continue;
      // One pending split does not stop the loop, so later ones still get their attempt.
      if (!(await returnSplit(split))) isDone = false;
    }
    return isDone;
  });

async function returnSplit(split: PendingSplit): Promise<boolean> {
  const { ticketId, head } = split;
  const outcome = await restoreSplit(split);
  if (outcome === 'pending') return false;
  // Counts as done, but there is nothing to tell the cashier.
  if (outcome === 'settled') return true;
  const [level, entry, text] = OUTCOMES[outcome];
  // This may be long after the split, so the message names the table to check.
  report(level, `splitItem: ${entry}`, head.tableName ? `${head.tableName}: ${text}` : text, { ticketId });
  const isOnScreen = useTicketProductSelectionStore.getState().tktCurrentTicket?.id === ticketId;
  // Lines were added to the ticket on screen, which would otherwise still show the quantities from
  // before.
  if (outcome === 'returned' && isOnScreen) await reloadTicket();
  return true;
}
