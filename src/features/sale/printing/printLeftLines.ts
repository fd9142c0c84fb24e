import { finishBeforeSignOut } from '@/core/session/unfinishedWork';
import { DepartmentType } from '@/core/types/departmentType';
import { currentBranchId } from '@/data/currentBranch';
import { integrationService } from '@/data/integrations/integrationService';
import { isReceiptDue, isSettledHere } from '@/data/payments/ownPayments';
import { isClosed, isMerged } from '@/data/tickets/readBill';
import { isOpenWithoutDebt } from '@/data/tickets/ticketTotals';
import type { Ticket, TicketItem } from '@/data/tickets/ticketTypes';
import { findMovedLines } from '@/data/tickets/writes/findMovedLines';
import { runInTurn } from '@/data/tickets/writes/runningRequests';
import { resolveLines } from '@/data/tickets/writes/sendLines';
import { isJustOrdered } from '@/data/tickets/writes/storedLines';
import { findLeftPrints, findReviews, getUnconfirmedWrites } from '@/data/tickets/writes/unconfirmedWrites';
import { getWritesState, loadWrites, mayStillArrive } from '@/data/tickets/writes/unconfirmedWritesStore';
import { isPrinterDataMissing, loadMissingPrinterData } from '@/features/printing/loadPrinterData';
import type { PrintedTicket } from '@/features/printing/operations/printContext';
import { repeatMissedSlips } from '@/features/printing/operations/repeatMissedSlips';
import { findAskedLines } from '@/features/printing/routing/missedLines';
import { type SaleDepartment, useDepartmentStore } from '@/features/ticket/departmentStore';
import { openTicket } from '@/features/ticket/sending/openTicket';
import { printOffScreen } from '@/features/ticket/sending/printTaken';
import { useTicketProductSelectionStore } from '@/features/ticket/ticketProductSelectionStore';

/** After this time the order has probably been repeated, and a late slip would have it cooked twice. */
const LONGEST_DELAY = 30 * 60_000;

/**
 * Prints the lines that this till has stored, or been paid for, but not printed. Returns false if some could not be
 * looked up. A running attempt may have missed the latest ones, so the next one follows it.
 */
export const printLeftLines = (): Promise<boolean> => finishBeforeSignOut(runInTurn('left lines', printAll));

/** Asks whether to print again what has failed. Returns false if the question has to come later. */
export const askForMissedSlips = (): Promise<boolean> =>
  runInTurn('missed slips', () => repeatMissedSlips(readMissed));

async function readMissed(): Promise<PrintedTicket[] | null> {
  await loadWrites();
  if (!(await isReady())) return null;
  const missed = findAskedLines(getWritesState().storedLines).filter(isRecent);
  const found: PrintedTicket[] = [];
  const isRead = await visitTickets(missed, async (ticket) => {
    const selectedDepartment = departmentOf(ticket);
    if (selectedDepartment && !isOver(ticket, selectedDepartment.type))
      found.push({ ticket, selectedDepartment });
    return true;
  });
  return isRead ? found : null;
}

/** False for a moment after the start. */
const isReady = async (): Promise<boolean> =>
  useDepartmentStore.getState().deptDepartments.length > 0 &&
  (!isPrinterDataMissing() || loadMissingPrinterData());

const isRecent = ({ time }: { time: number }): boolean => Date.now() - time < LONGEST_DELAY;

/** Reads the tickets on which the lines are now. Returns false if one could not be read, or a visit does. */
async function visitTickets(
  left: { ticketId?: string | null; lineId?: string }[],
  visit: (ticket: Ticket) => Promise<boolean>,
): Promise<boolean> {
  const ticketIds = new Set(left.flatMap(({ ticketId }) => ticketId || []));
  const isLeft = ({ id }: TicketItem) => left.some(({ lineId }) => lineId !== undefined && lineId === id);
  let isDone = true;
  for (const ticketId of ticketIds) {
    const opened = await openTicket({ ticketId });
    if (opened.status === 'failed' || (opened.status === 'opened' && !(await visit(opened.ticket))))
      isDone = false;
    // The lines of a merged ticket are on another one.
    if (opened.status !== 'opened' || !isMerged(opened.ticket)) continue;
    const hosts = await findMovedLines(Date.now() - LONGEST_DELAY, isLeft);
    if (!hosts) isDone = false;
    for (const hostId of hosts ?? []) ticketIds.add(hostId);
  }
  return isDone;
}

async function printAll(): Promise<boolean> {
  await loadWrites();
  const left = findLeftPrints(editedId()).filter(isRecent);
  if (!left.length) return true;

  if (!(await isReady())) return false;
  // In another branch the ticket is not found, and the write would be discarded.
  const found = await resolveLines((write) => isRecent(write) && write.branchId === currentBranchId());
  const tickets = (found ?? []).map(({ id }) => ({ ticketId: id }));
  const isDone = await visitTickets([...tickets, ...left], print);
  return found !== null && isDone && !(await getUnconfirmedWrites()).some(mayStillArrive);
}

/**
 * Skips tickets of other branches, and the one on the screen, which prints later. Returns false if the ticket may be opened
 * again.
 */
async function print(ticket: Ticket): Promise<boolean> {
  const department = departmentOf(ticket);
  if (!department || editedId() === ticket.id) return true;
  // Whether it is on hold is not known yet.
  if ((await getUnconfirmedWrites()).some((write) => write.ticketId === ticket.id && 'orderStatus' in write))
    return false;
  // The order may have reached a bill that was closed because it owed nothing.
  if (isOver(ticket, department.type)) return !findReviews().some(({ ticketId }) => ticketId === ticket.id);
  if (ticket.id && isReceiptDue(ticket)) void integrationService.sendTicketToZopCost(ticket.id);
  await printOffScreen(ticket);
  return true;
}

const departmentOf = ({ departmentId }: Ticket): SaleDepartment | undefined =>
  useDepartmentStore.getState().deptDepartments.find(({ id }) => id === departmentId);

const editedId = () => useTicketProductSelectionStore.getState().tktCurrentTicket?.id;

/**
 * True for what another till has cancelled or, at a table, closed after the meal. Takeaway and delivery orders are often
 * paid before they are cooked.
 */
function isOver(ticket: Ticket, type: SaleDepartment['type']): boolean {
  const { id: ticketId = '', isPaid, products } = ticket;
  if (type === DepartmentType.Package || isSettledHere(ticket)) return false;
  if (!isClosed(ticket, { isListed: true })) return false;
  // A closed bill may have been on the house. One that still owes something has been cancelled.
  if (!isPaid && !isOpenWithoutDebt(ticket)) return true;
  return type !== DepartmentType.Takeaway && !products.some((line) => isJustOrdered(ticketId, line));
}
