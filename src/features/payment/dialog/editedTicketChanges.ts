import { discountService } from '@/data/tickets/discountService';
import { recomputeTicket } from '@/data/tickets/ticketTotals';
import type { Discount, SavedTicket, Ticket } from '@/data/tickets/ticketTypes';
import { IF_OPEN, stopIfChanged } from '@/features/ticket/sending/sameBill';
import { useTicketProductSelectionStore } from '@/features/ticket/ticketProductSelectionStore';

const editing = useTicketProductSelectionStore.getState;

/** The ticket being edited, unless another one has been opened since. */
export function findEditedTicket(ticketId: string | undefined): Ticket | null {
  const ticket = editing().tktCurrentTicket;
  return ticket && ticket.id === ticketId ? ticket : null;
}

/** Applies a change that the server has accepted, so the amount to pay is right even if the reload fails. */
export function changeEditedTicket(ticketId: string, change: (ticket: Ticket) => Partial<Ticket>): void {
  const ticket = findEditedTicket(ticketId);
  if (ticket) editing().tktSetCurrentTicket(recomputeTicket({ ...ticket, ...change(ticket) }));
}

/**
 * Cancels them one after the other, and throws at the first failure. Returns the ticket without them, or null after
 * showing that another till has changed it.
 */
export async function cancelDiscounts(
  ticket: SavedTicket,
  discounts: Pick<Discount, 'id'>[],
  isOutdated = (shown: Ticket, copy: Ticket) => stopIfChanged(shown, copy, IF_OPEN),
): Promise<SavedTicket | null> {
  let shown = ticket;
  for (const { id } of discounts) {
    if (!id) continue;
    if (!(await discountService.cancelDiscount(ticket.id, id, (copy) => isOutdated(shown, copy))))
      return null;
    const withoutIt = (given: Ticket) => ({ discounts: given.discounts?.filter((own) => own.id !== id) });
    changeEditedTicket(ticket.id, withoutIt);
    shown = { ...recomputeTicket({ ...shown, ...withoutIt(shown) }), id: ticket.id };
  }
  return shown;
}
