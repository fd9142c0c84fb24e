import { DepartmentType } from '@/core/types/departmentType';
import { currentBranchId } from '@/data/currentBranch';
import { isSettledHere } from '@/data/payments/ownPayments';
import { isTicketOpen } from '@/data/tickets/findOpenTickets';
import type { Ticket } from '@/data/tickets/ticketTypes';
import { joinRunning } from '@/data/tickets/writes/runningRequests';
import { resolveCreates } from '@/data/tickets/writes/sendLines';
import { SHORTEST_MEAL, setKitchenState } from '@/data/tickets/writes/storedLines';
import { getUnconfirmedWrites } from '@/data/tickets/writes/unconfirmedWrites';
import { getWritesState } from '@/data/tickets/writes/unconfirmedWritesStore';
import { isPrinterDataMissing, loadMissingPrinterData } from '@/features/printing/loadPrinterData';
import { useDepartmentStore } from '@/features/ticket/departmentStore';
import { isHeld } from '@/features/ticket/sending/newLines';
import { openTicket } from '@/features/ticket/sending/openTicket';
import { joinFirstBill } from '@/features/ticket/sending/placeNewLines';
import { printOffScreen } from '@/features/ticket/sending/printOffScreen';
import { useTicketProductSelectionStore } from '@/features/ticket/ticketProductSelectionStore';

/** After this time the order has probably been repeated, and a late slip would have it cooked twice. */
const LONGEST_DELAY = 30 * 60_000;

/**
 * Prints the lines that this till has stored, or been paid for, but not printed. Returns false if some could not be
 * looked up.
 */
export const printLeftLines = (): Promise<boolean> => joinRunning('left lines', printAll);

async function printAll(): Promise<boolean> {
  const isRecent = ({ time }: { time: number }) => Date.now() - time < LONGEST_DELAY;
  const writes = (await getUnconfirmedWrites()).filter(
    (write) => isRecent(write) && ('lines' in write || write.kind === 'payment'),
  );
  const unprinted = getWritesState().storedLines.filter((line) => line.kitchen === 'due' && isRecent(line));
  if (!unprinted.length && !writes.length) return true;

  const departments = useDepartmentStore.getState().deptDepartments;
  if (!departments.length || (isPrinterDataMissing() && !(await loadMissingPrinterData()))) return false;
  // In another branch the ticket is not found, and the write would be discarded.
  const created = await resolveCreates((write) => isRecent(write) && write.branchId === currentBranchId());
  const ticketIds = [
    ...(created ?? []).map(({ id }) => id),
    ...writes.flatMap(({ ticketId }) => ticketId ?? []),
    ...unprinted.map(({ ticketId }) => ticketId),
  ];
  let isDone = created !== null;
  for (const ticketId of new Set(ticketIds)) {
    const opened = await openTicket({ ticketId });
    if (opened.status === 'failed') isDone = false;
    if (opened.status !== 'opened') continue;
    const isJustOrdered = [...writes, ...unprinted].some(
      (entry) => (entry.ticketId ?? ticketId) === ticketId && Date.now() - entry.time < SHORTEST_MEAL,
    );
    await print(opened.ticket, isJustOrdered);
  }
  for (const ticket of created ?? []) if (!ticket.isAdditional) void joinFirstBill(ticket);
  return isDone;
}

/**
 * Skips tickets of other branches, and those that print later: the one on the screen, and a held one. It also skips what
 * another till has cancelled or, at a table, been paid for after the meal. Takeaway and delivery orders are often paid
 * before they are cooked.
 */
async function print(ticket: Ticket, isJustOrdered: boolean): Promise<void> {
  const { tktCurrentTicket: edited } = useTicketProductSelectionStore.getState();
  const { deptDepartments } = useDepartmentStore.getState();
  const selectedDepartment = deptDepartments.find(({ id }) => id === ticket.departmentId);
  if (!selectedDepartment || edited?.id === ticket.id) return;
  // The till died while it was putting the order on hold, or taking it off.
  if (isHeld(ticket) && !ticket.isPaid) return setKitchenState(String(ticket.id), ticket.products);
  const isPaidHere = isSettledHere(ticket);
  const { type } = selectedDepartment;
  if (!isPaidHere && type !== DepartmentType.Package) {
    const isOver = ticket.isPaid
      ? type !== DepartmentType.Takeaway && !isJustOrdered
      : (await isTicketOpen(String(ticket.id))) === false;
    if (isOver) return;
  }
  await printOffScreen(ticket);
}
