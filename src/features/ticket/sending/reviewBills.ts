import { isRefusedForGood } from '@/core/http/isOutcomeUnknown';
import { finishBeforeSignOut } from '@/core/session/unfinishedWork';
import { QUIET } from '@/data/restCalls';
import { findTicketsOnTable, isTicketOpen } from '@/data/tickets/findOpenTickets';
import { fetchBill, isClosed, readBill } from '@/data/tickets/readBill';
import { patchGetBack, ticketService } from '@/data/tickets/ticketService';
import { isOpenWithoutDebt } from '@/data/tickets/ticketTotals';
import { moveOnce } from '@/data/tickets/writes/moveOnce';
import { recallOnce } from '@/data/tickets/writes/recallOnce';
import { runInTurn } from '@/data/tickets/writes/runningRequests';
import { isHeld } from '@/data/tickets/writes/storedLines';
import { findReviews, settleWrite } from '@/data/tickets/writes/unconfirmedWrites';
import { loadWrites, mayStillArrive } from '@/data/tickets/writes/unconfirmedWritesStore';
import type { BillReview } from '@/data/tickets/writes/writeTypes';
import { useTicketProductSelectionStore } from '../ticketProductSelectionStore';
import { reloadTicket } from './reloadTicket';
import { warnOfOtherTill } from './sameBill';

type Review<Kind> = Extract<BillReview, { kind: Kind }>;

/** Carries out the recorded checks of bills. Returns false if some are left. */
export const reviewBills = (): Promise<boolean> => finishBeforeSignOut(runInTurn('reviews', reviewAll));

async function reviewAll(): Promise<boolean> {
  await loadWrites();
  for (const review of findDue())
    if (!mayStillArrive(review) && (await carryOut(review))) settleWrite(review);
  return !findDue().length;
}

const findDue = () => findReviews(useTicketProductSelectionStore.getState().tktCurrentTicket?.id);

function carryOut(review: BillReview): Promise<boolean> {
  if (review.kind === 'debt') return reopenIfOwed(review);
  return review.kind === 'table' ? joinFirstBill(review) : takeOffHold(review);
}

/** Otherwise the next till that takes it off hold would print it again. */
async function takeOffHold({ ticketId }: Review<'hold'>): Promise<boolean> {
  const order = await readBill(ticketId, QUIET);
  if (!order || isClosed(order)) return order !== null;
  const recalled = await recallOnce(ticketId, order);
  return recalled !== null && !isHeld(recalled);
}

/** A bill that owes nothing can be closed while another till adds to it. Whichever of the two writes last sees it. */
async function reopenIfOwed({ ticketId, lineIds }: Review<'debt'>): Promise<boolean> {
  const { ticket: bill, isRead, isListed } = await fetchBill(ticketId, QUIET);
  if (!bill) return isRead;
  if (isListed || bill.isPaid || bill.remainingAmount <= 0) return true;
  if (isListed === undefined) return false;
  const products = bill.products.filter(({ id = '' }) => !lineIds?.includes(id));
  // One that owed something was not closed, but cancelled.
  if (!lineIds || isOpenWithoutDebt({ ...bill, products })) {
    const result = await patchGetBack(ticketId, QUIET);
    if (result.success) return true;
    // The other till may have been faster, which the next attempt sees.
    if (!isRefusedForGood(result) || (await isTicketOpen(ticketId, QUIET)) !== false) return false;
  }
  // After a merge the lines are on another bill.
  if ((!lineIds || products.length < bill.products.length) && isClosed(bill)) {
    const text = 'Son gönderilen ürünler hesapta olmayabilir, lütfen kontrol edin.';
    warnOfOtherTill(bill.tableName, `Adisyon başka bir cihazda kapatılmış. ${text}`);
  }
  return true;
}

/** The guests of a table get one bill, but two tills can open one at the same time. */
async function joinFirstBill({ ticketId: id, tableId, isMoved }: Review<'table'>): Promise<boolean> {
  const onTable = await findTicketsOnTable(tableId);
  if (!onTable?.includes(id)) return onTable !== null;
  const [hostId, second] = onTable;
  // A bill that comes from another table may be older than the one that was here first.
  const ticketId = hostId === id ? isMoved && second : id;
  if (!hostId || !ticketId) return true;
  const result = await moveOnce({ ticketId, tableId, hostId });
  if (result === 'moved') {
    const host = await ticketService.getTicketById(hostId, QUIET);
    const text = 'Başka bir cihazda da adisyon açılmış. Adisyonlar birleştirildi.';
    warnOfOtherTill(host?.tableName, text);
    // If the first bill is open on the screen, it lacks the lines that have just joined it.
    await reloadTicket();
  }
  return result !== 'failed';
}
