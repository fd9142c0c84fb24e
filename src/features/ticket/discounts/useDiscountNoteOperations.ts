/*
 * Prepares the ticket on the sale screen and then opens one of three dialogs through setters that
 * the screen passes in. The note dialog opens at once, and the cancel dialog after the payments
 * have been copied. The discount dialog opens last in a chain under the ticket lock: check
 * currency, ticket id and typed number, store unsent lines, reload, hand over the number.
 */
import { log } from '@/core/log/logService';
import { getAlertService } from '@/core/ports/alertService';
import { deepClone } from '@/core/utils/objects';
import type { Ticket } from '@/data/tickets/ticketTypes';
import { type SaleVisit, withTicketLock } from '../saleVisit';
import { reloadTicket } from '../sending/reloadTicket';
import { storeTicket } from '../sending/storeTicket';
import { type OptionsSource, useOperations } from '../useOperations';
import { getDefaultCurrencyId } from './defaultCurrency';
import { NO_DISCOUNT_NUMBER } from './discountOptions';

type Show = (isShown: boolean) => void;

interface DiscountNoteOptions {
  ticket: Ticket;
  setTicket: (change: (current: Ticket) => Ticket) => void;
  setShowAddTicketNoteModal: Show;
  setShowDiscountModal: Show;
  setShowCancelTransactionsModal: Show;
  defaultCurrencyId?: string;
  /** The number typed on the sale screen's numpad, which the discounts are offered for. 0 if there is none. */
  numpadNumber?: number;
  setDiscountAmount?: (typed: number) => void;
  onNumpadClear?: () => void;
}

/** Opens the note, discount and cancel-transactions dialogs, preparing the ticket first. */
export const useDiscountNoteOperations = (options: OptionsSource<DiscountNoteOptions>) =>
  useOperations(options, (latest) => ({
    handleAddTicketNote: (): void => latest().setShowAddTicketNoteModal(true),
    // Options are read inside the lock callback, so they are those of the moment it runs, not of
    // the click.
    handleOpenDiscount: () => withTicketLock((visit) => openDiscount(latest(), visit)),
    handleCancelTransactions: (): void => {
      const { ticket, setTicket, setShowCancelTransactionsModal } = latest();
      // Payments without an id are left out. The deep copy keeps changes to `cancelPayments` from
      // reaching `payments`.
      setTicket((current) => ({
        ...current,
        cancelPayments: deepClone((current.payments ?? []).filter((payment) => payment.id)),
      }));
      log('Discount', 'info', 'Cancel transactions modal opened', { ticketId: ticket.id });
      setShowCancelTransactionsModal(true);
    },
  }));

/** The cloud computes discounts, so unsent lines are saved first. */
async function openDiscount(options: DiscountNoteOptions, visit: SaleVisit): Promise<void> {
  const { ticket, numpadNumber, setShowDiscountModal } = options;
  if (!(ticket.currencyId || options.defaultCurrencyId || getDefaultCurrencyId())) {
    const text = 'Para birimi bulunamadı. İndirim işlemi için para birimi zorunludur.';
    return getAlertService().error(text);
  }
  if (!ticket.id) return getAlertService().toast('Lütfen önce adisyon oluşturun.', 'warning');
  // Only an exact 0 stops here. Without a `numpadNumber` the dialog still opens, but no amount is
  // handed over below.
  if (numpadNumber === 0) return getAlertService().toast(NO_DISCOUNT_NUMBER, 'warning');
  if (ticket.products.some((line) => !line.isSendDb)) {
    // The dialog stays closed if storing fails, because the discount would be computed without
    // these lines.
    if (!(await storeTicket(ticket))) {
      return getAlertService().error('Ürünler gönderilemedi. İndirim uygulanamaz.');
    }
    await reloadTicket();
    // Storing and reloading take time, so a visit that ended meanwhile must not get a dialog.
    if (visit.isOver) return;
  }
  log('Discount', 'info', 'Discount modal opened', { ticketId: ticket.id });
  if (numpadNumber) {
    options.setDiscountAmount?.(numpadNumber);
    options.onNumpadClear?.();
  }
  setShowDiscountModal(true);
}
