import { discountService } from '@/data/tickets/discountService';
import { recomputeTicket } from '@/data/tickets/ticketTotals';
import type { Discount, Ticket } from '@/data/tickets/ticketTypes';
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

/** Cancels them one after the other and throws at the first failure. */
export async function cancelDiscounts(ticketId: string, discounts: Pick<Discount, 'id'>[]): Promise<void> {
  for (const { id } of discounts) {
    if (!id) continue;
    await discountService.cancelDiscount(ticketId, id);
    changeEditedTicket(ticketId, (ticket) => ({
      discounts: ticket.discounts?.filter((own) => own.id !== id),
    }));
  }
}
