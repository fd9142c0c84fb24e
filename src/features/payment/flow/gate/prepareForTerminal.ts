import { log } from '@/core/log/logService';
import { ceilToKurus } from '@/core/utils/amounts';
import type { PaymentType } from '@/data/payments/paymentTypes';
import { ticketService } from '@/data/tickets/ticketService';
import type { Ticket } from '@/data/tickets/ticketTypes';
import { pavoService } from '@/features/payment/terminal/pavoService';
import { GUEST_CHOOSES } from '@/features/payment/terminal/sale/buildSale';
import { textOf } from '@/features/ticket/report';
import { withSharedTicketLock } from '@/features/ticket/saleVisit';
import { reloadTicket, withCloudCopy } from '@/features/ticket/sending/reloadTicket';
import { isAlreadyPaidError } from '../execution/saveOnCloud';
import { isAmountOutdated } from '../isAmountOutdated';
import { failPayment } from '../paymentMessages';
import { buildQuickPayVatItems } from '../quick/quickPayItems';
import { type SavedTicket, storeForPayment } from '../storeForPayment';
import { payOnTerminal, type TerminalOutcome } from '../terminal/payOnTerminal';
import { formatPavoPaymentTypes } from '../terminal/prepareSale';
import type { PaymentGateOptions } from './gateTypes';
import { checkMandatoryTags } from './ticketChecks';

/**
 * Stores the ticket and returns it for the payment dialog. Returns null if the dialog must not open: after a
 * failure, or because the terminal has handled the whole payment.
 */
export async function prepareForTerminal(
  options: PaymentGateOptions,
  types: PaymentType[],
): Promise<Ticket | null> {
  let ready: Ticket | null = null;
  await withSharedTicketLock(async (visit) => {
    const toLogEntry = (reason: string) => `handlePayment failed: ${reason} (Pavo flow)`;
    const ticket = await storeForPayment(options.ticket, options.businessDate, toLogEntry);
    if (!ticket || visit.isOver) return;
    options.setTicket(ticket);
    if (pavoService.pavoPartialControl()) {
      if (!checkMandatoryTags({ ...options, ticket })) return;
      try {
        if (options.ticket.id && (await isAmountOutdated(ticket))) return;
        const outcome = visit.isOver ? null : await handOver(ticket, types);
        if (outcome?.status === 'notForTerminal') ready = ticket;
      } catch (error) {
        if (!isAlreadyPaidError(textOf(error))) throw error;
        const about = { ticketId: ticket.id };
        failPayment('handlePayment failed: ticket already paid', 'Bu adisyon zaten ödenmiş.', about);
        await reloadTicket();
      }
      return;
    }
    const copy = await ticketService.getTicketWithId(ticket.id, true);
    if (visit.isOver) return;
    ready = copy ? withCloudCopy(ticket, copy) : ticket;
    options.setTicket(ready);
  });
  return ready;
}

async function handOver(ticket: SavedTicket, paymentTypes: PaymentType[]): Promise<TerminalOutcome> {
  const items = ticket.payments?.length
    ? buildQuickPayVatItems(ticket, ceilToKurus(ticket.remainingAmount))
    : [];
  log('Payment', 'info', 'Pavo getPayment initiated (partial)', { ticketId: ticket.id });
  const outcome = await payOnTerminal({
    ticket,
    methodId: GUEST_CHOOSES,
    payment: null,
    items,
    options: formatPavoPaymentTypes(paymentTypes),
  });
  log('Payment', 'info', 'Pavo getPayment completed (partial)');
  return outcome;
}
