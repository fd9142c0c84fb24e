import { log } from '@/core/log/logService';
import { getAlertService } from '@/core/ports/alertService';
import { errorText } from '@/core/utils/errors';
import type { Ticket } from '@/data/tickets/ticketTypes';
import { withSharedTicketLock } from '@/features/ticket/saleVisit';
import { getCurrentCopy, withCloudCopy } from '@/features/ticket/sending/reloadTicket';
import { showFailure } from '@/ui/feedback/showFailure';
import { removeCustomer } from '../flow/customerDebt';
import { usePaymentCartStore } from '../flow/paymentCartStore';
import { cancelDiscounts, findEditedTicket } from './editedTicketChanges';

export interface TicketActionOptions {
  ticket: Ticket;
  onTicketUpdated?: (ticket: Ticket) => void;
}

const cart = usePaymentCartStore.getState;

export async function deleteDiscount(discountId: string | undefined, options: TicketActionOptions) {
  const { id } = options.ticket;
  if (!id || !discountId || cart().ppIsDeletingDiscount) return;
  const about = { ticketId: id, discountId };
  cart().setPpIsDeletingDiscount(true);
  // The lock keeps a quick payment of the old amount out if the dialog is closed meanwhile.
  await withSharedTicketLock(async () => {
    try {
      if (await cancelDiscounts({ ...options.ticket, id }, [{ id: discountId }]))
        log('Payment', 'info', 'Discount deleted successfully', about);
    } catch (error) {
      log('Payment', 'error', 'Discount deletion failed', { ...about, error: errorText(error) });
      showFailure(error, 'İskonto silinemedi');
    }
    // Also after a failure: the response may have been lost after the discount was deleted.
    await showStoredTicket(options);
  }).finally(() => cart().setPpIsDeletingDiscount(false));
}

export async function cancelCustomer(latest: () => TicketActionOptions): Promise<void> {
  if (cart().ppIsCancellingCustomer) return;
  const question = 'Cari iptal edilecektir. Onaylıyor musunuz?';
  if (!(await getAlertService().confirm(question, 'Uyarı', undefined, 'Vazgeç', { isDanger: true }))) return;

  const options = latest();
  const ticketId = options.ticket.id;
  cart().setPpIsCancellingCustomer(true);
  try {
    if (!(await removeCustomer(options.ticket))) return;
    log('Payment', 'info', 'Customer cancelled successfully', { ticketId });
    await showStoredTicket(options, { customerId: undefined, customerName: undefined });
  } catch (error) {
    log('Payment', 'error', 'Customer cancellation failed', { ticketId, error: errorText(error) });
    showFailure(error, 'Cari iptal edilemedi');
  } finally {
    cart().setPpIsCancellingCustomer(false);
  }
}

/**
 * Reads the ticket again and keeps its unsent lines. An unsaved or unreadable ticket gets `changes` instead.
 * Returns the new ticket, or null if another one is being edited by then.
 */
export async function showStoredTicket(
  { ticket, onTicketUpdated }: TicketActionOptions,
  changes?: Partial<Ticket>,
): Promise<Ticket | null> {
  const copy = ticket.id ? await getCurrentCopy(ticket.id).catch(() => null) : null;
  const edited = ticket.id ? findEditedTicket(ticket.id) : ticket;
  if (!edited) return null;
  const updated = copy ? withCloudCopy(edited, copy) : { ...edited, ...changes };
  onTicketUpdated?.(updated);
  return updated;
}
