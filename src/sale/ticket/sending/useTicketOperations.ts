/*
 * Binds the ticket operations to one stay on the sale screen and gives them a common frame for
 * errors. The handlers check cheap preconditions first and then pass their work to run, while the
 * control functions answer at once from the latest ticket. Options are read through latest(), so
 * the handlers see the values of the moment they are called.
 */
import { log } from '../../../core/log/logService';
import { getAlertService } from '../../../core/ports/alertService';
import type { Ticket } from '../../../data/tickets/ticketTypes';
import { getSaleTerminal } from '../../../payment/terminal/saleTerminal';
import { textOf } from '../report';
import { joinTicket, type SaleVisit, takeTicket, useSaleVisit } from '../saleVisit';
import { useOperations } from '../useOperations';
import { cancelTicket } from './cancelTicket';
import { holdTicket } from './holdTicket';
import { sendTicket } from './sendTicket';
import { reportTicket, type TicketOperationOptions } from './ticketOperationTools';
import { unlockTicket } from './unlockTicket';

/** What the sale screen does with the whole ticket. */
export function useTicketOperations(options: TicketOperationOptions) {
  const visit = useSaleVisit();
  return useOperations(options, (latest) => createOperations(latest, visit));
}

function createOperations(latest: () => TicketOperationOptions, visit: SaleVisit) {
  // The id is read before the work starts, so a logged error names the ticket the operation began
  // with, even if another is open by then. Errors of the step are caught inside the guarded
  // function, so take gets a promise that does not reject because of them.
  const run = (operation: string, step: () => Promise<void>, take = takeTicket): Promise<void> => {
    const { id: ticketId } = latest().ticket;
    const guarded = () =>
      step().catch((error) => {
        const text = textOf(error);
        log('Ticket', 'error', `${operation}: Genel hata`, { ticketId, error: text || String(error) });
        getAlertService().toast(text || 'Bir hata oluştu.', 'error');
      });
    return take(guarded, visit);
  };

  return {
    /** `isStatus` marks the close that is a part of another operation, such as a print: it waits for nobody. */
    handleCloseTicket: (isStatus?: unknown, ticketOverride?: Ticket): Promise<void> => {
      // Only the literal true counts, so a press event passed in by a button reads as an ordinary
      // close.
      const isPartOfOther = isStatus === true;
      const ticket = ticketOverride ?? latest().ticket;
      // The ticket is fixed at the call, but the options are read when the send actually starts.
      const send = () => sendTicket(latest(), visit, ticket, isPartOfOther);
      return run('closeTicket', send, isPartOfOther ? joinTicket : takeTicket);
    },
    handleHoldTicket: async (): Promise<void> => {
      const options = latest();
      const { id: ticketId, products, isPaid } = options.ticket;
      // Refusals come before run, so they never take the ticket.
      if (!products.length) {
        const entry = 'holdTicket: Askiya alinacak urun yok';
        return reportTicket('warn', entry, 'Askıya alınacak ürün bulunmuyor.');
      }
      if (isPaid) {
        const entry = 'holdTicket: Odenmis adisyon askiya alinamaz';
        return reportTicket('warn', entry, 'Ödenmiş adisyon askıya alınamaz.', { ticketId });
      }
      await run('holdTicket', async () => {
        options.setIsHolding(true);
        // The flag is cleared on failure too, and the error still travels on to run.
        await holdTicket(options, visit).finally(() => options.setIsHolding(false));
      });
    },
    handleCancelTicket: async (): Promise<void> => {
      const options = latest();
      if (!options.ticket.products.length) {
        const entry = 'cancelTicket: Iptal edilecek adisyon yok';
        return reportTicket('warn', entry, 'İptal edilecek adisyon bulunmuyor.');
      }
      await run('cancelTicket', () => cancelTicket(options, visit));
    },
    handleUnlockTicket: async (): Promise<void> => {
      const options = latest();
      if (!options.ticket.id) {
        const entry = 'unlockTicket: Kilit kaldirilacak adisyon bulunamadi';
        return reportTicket('warn', entry, 'Kilit kaldırılacak adisyon bulunamadı.');
      }
      await run('unlockTicket', () => unlockTicket(options, visit));
    },
    // With ignoreEmpty an empty ticket passes, but a paid one, a discount or a payment still
    // blocks it.
    cancelTicketControl: (ignoreEmpty = false): boolean => isCancellable(latest().ticket, ignoreEmpty),
    sendProductControl: (): boolean => latest().ticket.products.some((line) => line.isSendDb),
    newProductControl: (): boolean => hasUnsentLines(latest().ticket),
    newLineControl: (): boolean => hasUnsentLines(latest().ticket),
  };
}

/**
 * A line whose isSendDb was never set counts as unsent; an empty ticket has none.
 */
const hasUnsentLines = ({ products }: Ticket): boolean => products.some((line) => !line.isSendDb);

/** Money on a ticket has to be given back first. */
const isCancellable = (ticket: Ticket, ignoreEmpty: boolean): boolean =>
  !ticket.isPaid &&
  !ticket.discounts?.length &&
  !ticket.payments?.length &&
  (ignoreEmpty || ticket.products.length > 0) &&
  !(getSaleTerminal().canUsePavo() && (ticket.cancelPayments?.length ?? 0) > 1);
