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

const RETURNED = 'Bölünen ürünler adisyona geri eklendi.';
const REOPENED = 'Adisyon kapandığı için bölünen ürünler yeni bir adisyona eklendi.';
const POSTPONED = 'Bölünen ürünler henüz bir adisyona eklenemedi. Otomatik olarak yeniden denenecek.';

/** Ends the choice of a table. Lines that were not placed go back to their ticket. */
export async function releaseSplit(lines: TicketItem[]): Promise<void> {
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
      if (!isMatch(split) || split.branchId !== currentBranchId() || isSplitHeld(split.lines)) continue;
      if (!(await returnSplit(split))) isDone = false;
    }
    return isDone;
  });

async function returnSplit(split: PendingSplit): Promise<boolean> {
  const { ticketId } = split;
  const outcome = await restoreSplit(split);
  if (outcome === 'reopened')
    report('warn', 'splitItem: Urunler yeni adisyona eklendi', REOPENED, { ticketId });
  if (outcome === 'returned') {
    report('info', 'splitItem: Urunler geri eklendi', RETURNED, { ticketId });
    if (useTicketProductSelectionStore.getState().tktCurrentTicket?.id === ticketId) await reloadTicket();
  }
  return outcome !== 'pending';
}
