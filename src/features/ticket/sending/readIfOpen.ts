import { QUICK_READ } from '@/data/restCalls';
import type { Ticket } from '@/data/tickets/ticketTypes';
import { fetchTicket } from '@/data/tickets/writes/fetchTicket';
import { useTicketProductSelectionStore } from '../ticketProductSelectionStore';
import { isMergedMeanwhile, reportChangedElsewhere } from './changedElsewhere';
import { withCloudCopy } from './reloadTicket';

/**
 * Returns the ticket with what other tills have ordered or taken off meanwhile, or null, after showing why, if one has
 * closed it. If it cannot be read, it stays as it is.
 */
export async function readIfOpen(shown: Ticket): Promise<Ticket | null> {
  const { ticket: copy } = shown.id ? await fetchTicket(shown.id, QUICK_READ) : { ticket: null };
  if (!copy) return shown;
  if ((!copy.isPaid || shown.isPaid) && !isMergedMeanwhile(shown, copy)) return withCloudCopy(shown, copy);
  reportChangedElsewhere(shown, copy);
  return null;
}

/** Also shows the ticket, because the guest pays what the bill says. */
export async function readForBill(shown: Ticket): Promise<Ticket | null> {
  const editing = useTicketProductSelectionStore.getState;
  const before = editing().tktCurrentTicket;
  const ticket = await readIfOpen(shown);
  // A payment taken during a slow read would be missing.
  const isUnchanged = before?.id === shown.id && editing().tktCurrentTicket === before;
  if (ticket && isUnchanged) editing().tktSetCurrentTicket(ticket);
  return ticket;
}
