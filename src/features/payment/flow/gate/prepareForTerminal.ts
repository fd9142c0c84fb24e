/*
 * Gets a ticket ready before the dialog opens on a device with a terminal, holding the shared
 * ticket lock throughout. Depending on the terminal's mode, the ticket is either stored and
 * compared with its cloud copy, or handed to the terminal for the whole payment. The returned
 * ticket is the one that the dialog should show; null keeps it closed.
 */
import { ceilToKurus } from '@/core/utils/amounts';
import type { PaymentType } from '@/data/payments/paymentTypes';
import { QUICK_READ } from '@/data/restCalls';
import { ticketService } from '@/data/tickets/ticketService';
import type { Ticket } from '@/data/tickets/ticketTypes';
import { pavoService } from '@/features/payment/terminal/pavoService';
import { type SaleVisit, withSharedTicketLock } from '@/features/ticket/saleVisit';
import { reloadTicket, withCloudCopy } from '@/features/ticket/sending/reloadTicket';
import { failPayment } from '../paymentMessages';
import { storeForPayment } from '../storeForPayment';
import { takePayment } from '../takePayment';
import type { PaymentGateOptions } from './gateTypes';
import { checkMandatoryTags } from './ticketChecks';

const toLogEntry = (reason: string) => `handlePayment failed: ${reason} (Pavo flow)`;

/**
 * Stores the ticket and returns it for the payment dialog. Returns null if the dialog must not open: after a
 * failure, or because the terminal has handled the whole payment.
 */
export async function prepareForTerminal(
  options: PaymentGateOptions,
  types: PaymentType[],
): Promise<Ticket | null> {
  // Filled from inside the lock's callback, and stays null if that ends without a ticket.
  let ready: Ticket | null = null;
  await withSharedTicketLock(async (visit) => {
    ready = await (pavoService.pavoPartialControl()
      ? handOver(options, types, visit)
      : store(options, visit));
  });
  return ready;
}

async function store(options: PaymentGateOptions, visit: SaleVisit): Promise<Ticket | null> {
  const ticket = await storeForPayment(options.ticket, options.businessDate, toLogEntry);
  if (!ticket || visit.isOver) return null;
  options.setTicket(ticket);
  // Runs after the stored ticket is on the screen, so that the user sees the stored state even if
  // an earlier charge keeps the dialog closed.
  if (!(await pavoService.ruleOutEarlierCharge(ticket.id))) return null;
  const copy = await ticketService.getTicketById(ticket.id, QUICK_READ);
  // Checked again because the user may have left during the two waits above; setting the ticket
  // then would overwrite what the screen shows next.
  if (visit.isOver) return null;
  // If the cloud gives no copy, the ticket as just stored is used.
  const ready = copy ? withCloudCopy(ticket, copy) : ticket;
  options.setTicket(ready);
  return ready;
}

/** The guest splits the bill on the terminal. The dialog opens only if the user chooses a type that it does not take. */
async function handOver(
  options: PaymentGateOptions,
  paymentTypes: PaymentType[],
  visit: SaleVisit,
): Promise<Ticket | null> {
  const { ticket, businessDate, setTicket } = options;
  const order = {
    ticket,
    businessDate,
    paymentType: null,
    amount: ceilToKurus(ticket.remainingAmount),
    paymentTypes,
    toLogEntry,
    // Runs on the stored ticket, so the tags are checked on that copy and not on the one passed
    // in. The result is false if the screen was left or a mandatory tag is missing.
    onStored: (stored: Ticket) => {
      if (visit.isOver) return false;
      setTicket(stored);
      return checkMandatoryTags({ ...options, ticket: stored });
    },
  };
  const result = await takePayment(order, visit);
  if (result.status === 'booked') setTicket(result.ticket);
  // The local ticket no longer matches the cloud, so it is loaded again after the message.
  if (result.status === 'paidElsewhere') {
    failPayment(toLogEntry('ticket already paid'), 'Bu adisyon zaten ödenmiş.', { ticketId: ticket.id });
    await reloadTicket();
  }
  // A booked payment also returns null, since the terminal has done the work and the dialog is not
  // needed.
  return result.status === 'notForTerminal' ? result.ticket : null;
}
