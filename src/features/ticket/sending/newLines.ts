import { DepartmentType } from '@/core/types/departmentType';
import type { Ticket, TicketItem } from '@/data/tickets/ticketTypes';
import {
  isKnownLine,
  isPrinted,
  isReleased,
  isUnprinted,
  markPrinted,
  unitsToCook,
} from '@/data/tickets/writes/storedLines';
import { flushWrites } from '@/data/tickets/writes/unconfirmedWritesStore';
import { useDepartmentStore } from '../departmentStore';
import { useTicketProductSelectionStore } from '../ticketProductSelectionStore';

export const isHeld = ({ orderStatus }: Ticket): boolean => orderStatus === 'Pending';

function isAtCounter({ departmentId }: Ticket): boolean {
  const { deptDepartments, deptSelectedDepartment: selected } = useDepartmentStore.getState();
  const isSelected = !departmentId || departmentId === selected?.id;
  const department = isSelected ? selected : deptDepartments.find(({ id }) => id === departmentId);
  return department?.type === DepartmentType.Takeaway;
}

/**
 * A held takeaway order is cooked once it is sent, paid or moved to another department, on any till. The lines of a
 * reopened ticket were printed with its first payment.
 */
const isWaiting = (ticket: Ticket): boolean => isAtCounter(ticket) && isHeld(ticket) && !ticket.returnTicket;

/** Sets `isNew` on the lines of a server ticket that the kitchen has not got yet. */
export function withNewLines(ticket: Ticket): Ticket {
  const { id: ticketId } = ticket;
  const isDue = (id: string, line: TicketItem) =>
    isKnownLine(id, line)
      ? !isPrinted(id, line) && (isAtCounter(ticket) || !isReleased(id, line))
      : isWaiting(ticket);
  const products = (ticket.products ?? []).map((line) =>
    ticketId && !line.isCanceled && isDue(ticketId, line) ? { ...line, isNew: true } : line,
  );
  return { ...ticket, products };
}

/**
 * Returns the ticket for the automatic print, with `isNew` on the lines to print, or null if there are none.
 * The lines count as printed from here on, also in older copies of the ticket.
 */
export function takeNewLines(ticket: Ticket, { isLeaving = false } = {}): Ticket | null {
  const { id: ticketId } = ticket;
  // A held order that was paid is printed by the till that took the payment.
  if (!ticketId || (isLeaving && (isWaiting(ticket) || (isHeld(ticket) && ticket.isPaid)))) return null;
  const products = ticket.products.map((line) => {
    const { isReturned = false, isStateStatus = isReturned } = line;
    return { ...line, isNew: needsPrint(ticketId, line), isReturned, isStateStatus, isSendDb: true };
  });
  const newLines = products.filter((line) => line.isNew);
  if (!newLines.length) return null;
  markPrinted(ticketId, newLines, { isHeld: isHeld(ticket) && !ticket.isPaid });
  clearPrintedFlags(ticketId);
  return {
    ...ticket,
    products: products.map((line) => ({ ...line, isNew: line.isNew && unitsToCook(ticketId, line) > 0 })),
  };
}

/**
 * Remembers what the kitchen still lacks, for a request whose response may be lost. Returns the lines that any till
 * might have printed so far: `releaseNewLines` undoes it.
 */
export async function keepNewLines({ id: ticketId, products }: Ticket): Promise<TicketItem[]> {
  const due = products.filter((line) => line.isSendDb && line.isNew);
  if (!ticketId || !due.length) return [];
  const shared = due.filter((line) => !isUnprinted(ticketId, line) || isReleased(ticketId, line));
  markPrinted(ticketId, due, { isPrinted: false });
  await flushWrites();
  return shared;
}

/** For an order that is put on hold. Returns the lines that only this till would print so far: `keepNewLines` undoes it. */
export function releaseNewLines({ id: ticketId = '', products }: Ticket): TicketItem[] {
  const due = products.filter((line) => isUnprinted(ticketId, line) && !isReleased(ticketId, line));
  markPrinted(ticketId, due, { isPrinted: false, isReleased: true });
  return due;
}

/** Undoes `takeNewLines` for a print that could not start, so that the lines print with the next one. */
export function restoreNewLines({ id: ticketId, products }: Ticket): void {
  if (!ticketId) return;
  markPrinted(
    ticketId,
    products.filter((line) => line.isNew),
    { isPrinted: false },
  );
  const { tktCurrentTicket: edited, tktSetCurrentTicket } = useTicketProductSelectionStore.getState();
  if (edited?.id === ticketId) tktSetCurrentTicket(withNewLines(edited));
}

function clearPrintedFlags(ticketId: string): void {
  const { tktCurrentTicket: edited, tktSetCurrentTicket } = useTicketProductSelectionStore.getState();
  if (edited?.id !== ticketId) return;
  const products = edited.products.map((line) =>
    line.isSendDb ? { ...line, isNew: needsPrint(ticketId, line), isStateStatus: line.isReturned } : line,
  );
  tktSetCurrentTicket({ ...edited, products });
}

const needsPrint = (ticketId: string, line: TicketItem): boolean =>
  Boolean(line.isSendDb && line.isNew && !line.isCanceled) && !isPrinted(ticketId, line);
