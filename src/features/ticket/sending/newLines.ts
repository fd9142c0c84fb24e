import { DepartmentType } from '@/core/types/departmentType';
import type { Ticket, TicketItem } from '@/data/tickets/ticketTypes';
import { isKnownLine, isPrinted, isUnprinted, markPrinted } from '@/data/tickets/writes/storedLines';
import type { SaleDepartment } from '../departmentStore';
import { useTicketProductSelectionStore } from '../ticketProductSelectionStore';

/** Sets `isNew` on the lines of a server ticket that this device has stored but not printed. */
export function withNewLines(ticket: Ticket): Ticket {
  const { id: ticketId } = ticket;
  const products = (ticket.products ?? []).map((line) =>
    ticketId && !line.isCanceled && isUnprinted(ticketId, line) ? { ...line, isNew: true } : line,
  );
  return { ...ticket, products };
}

export const isHeld = ({ orderStatus }: Ticket): boolean => orderStatus === 'Pending';

/**
 * Sets `isNew` on the lines of a held takeaway ticket that another till has stored. A hold prints nothing, so they
 * print when the ticket is paid or leaves the department, on any till. The lines of a reopened ticket were printed with
 * its first payment.
 */
export function withLinesHeldElsewhere(ticket: Ticket, department?: SaleDepartment | null): Ticket {
  const { id: ticketId, returnTicket } = ticket;
  const isWaiting = department?.type === DepartmentType.Takeaway && isHeld(ticket) && !returnTicket;
  if (!ticketId || !isWaiting) return ticket;
  const products = ticket.products.map((line) =>
    isKnownLine(ticketId, line) ? line : { ...line, isNew: true },
  );
  return { ...ticket, products };
}

/**
 * Returns the ticket for the automatic print, with `isNew` on the lines to print, or null if there are none.
 * The lines count as printed from here on, also in older copies of the ticket.
 */
export function takeNewLines(ticket: Ticket): Ticket | null {
  const { id: ticketId } = ticket;
  if (!ticketId) return null;
  const products = ticket.products.map((line) => {
    const { isReturned = false, isStateStatus = isReturned } = line;
    return { ...line, isNew: needsPrint(ticketId, line), isReturned, isStateStatus, isSendDb: true };
  });
  const newLines = products.filter((line) => line.isNew);
  if (!newLines.length) return null;
  markPrinted(ticketId, newLines, { isHeld: isHeld(ticket) && !ticket.isPaid });
  clearPrintedFlags(ticketId);
  return { ...ticket, products };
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
