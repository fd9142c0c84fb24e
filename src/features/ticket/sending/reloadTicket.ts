import { ticketService } from '@/data/tickets/ticketService';
import { recomputeTicket, sameLine } from '@/data/tickets/ticketTotals';
import type { Ticket } from '@/data/tickets/ticketTypes';
import { useTicketProductSelectionStore } from '../ticketProductSelectionStore';

/** Reads the ticket being edited again, after a change that the cloud computes. False when it could not be read. */
export async function reloadTicket(): Promise<boolean> {
  const ticketId = editing().tktCurrentTicket?.id;
  const copy = ticketId ? await ticketService.getTicketById(ticketId) : null;
  const { tktCurrentTicket: ticket, tktSetCurrentTicket } = editing();
  if (!copy || !ticket || ticket.id !== ticketId) return false;
  tktSetCurrentTicket(withCloudCopy(ticket, copy));
  return true;
}

const editing = useTicketProductSelectionStore.getState;

/**
 * The cloud's copy in place of the ticket, unless another has been opened since the copy was asked for.
 * What only the device knows stays: unsent lines, and which are still to print.
 */
export function withCloudCopy(ticket: Ticket, copy: Ticket): Ticket {
  if (ticket.id !== copy.id) return ticket;
  const stored = (copy.products ?? []).map((line) => {
    const own = ticket.products.find((each) => sameLine(each, line));
    if (!own) return line;
    const { transactionId = line.transactionId, isNew = false, isStateStatus } = own;
    return { ...line, transactionId, isNew, isStateStatus };
  });
  const unsent = ticket.products.filter(
    (line) => !line.isSendDb && !stored.some((each) => sameLine(each, line)),
  );
  return recomputeTicket({
    departmentName: ticket.departmentName,
    ...copy,
    products: stored.length ? [...unsent, ...stored] : ticket.products,
    cancelPayments: (copy.payments ?? []).filter((payment) => payment.id),
  });
}
