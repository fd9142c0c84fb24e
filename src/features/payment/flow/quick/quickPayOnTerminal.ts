/*
 * Sends a quick payment to the card terminal. It works out whether the payment covers only a part
 * of the ticket, adds a VAT split in that case, and waits for the outcome. The ticket is shown
 * from here only if an earlier payment turns out to be saved.
 */
import { log } from '@/core/log/logService';
import { ceilToKurus } from '@/core/utils/amounts';
import type { PaymentType } from '@/data/payments/paymentTypes';
import { pavoService } from '@/features/payment/terminal/pavoService';
import { withPaidCopy } from '../rules/ticketAfterPayment';
import { payOnTerminal } from '../terminal/payOnTerminal';
import { formatPavoPaymentTypes } from '../terminal/prepareSale';
import { buildQuickPayVatItems } from './quickPayItems';
import { showTicket } from './quickPayOnCloud';
import type { QuickPayment } from './quickPayTypes';

const METHOD_IDS: Record<string, number> = { Cash: 1, CreditCard: 2 };

/** The terminal's listener shows the outcome, books the payment and closes the ticket. */
export async function quickPayOnTerminal(quick: QuickPayment): Promise<void> {
  const { ticket, paymentTypes, paymentType, payment } = quick;
  const { amount, method } = payment;
  // With partial control off, 60 on a ticket of 100 counts as reduced, while the full 100 does
  // not.
  const isReduced = !pavoService.pavoPartialControl() && amount < ceilToKurus(ticket.totalAmount);
  // After an earlier payment the rest is a part too, even if it settles the ticket.
  const isPart = isReduced || Boolean(ticket.payments?.length);

  const methodId = toMethodId(paymentType);
  // An empty list goes with a payment of the whole ticket.
  const items = isPart ? buildQuickPayVatItems(ticket, amount) : [];
  const about = { ticketId: ticket.id, paymentMethod: method.value, methodId, amount };
  log('Payment', 'info', 'Quick payment: Pavo getPayment initiated', about);
  const outcome = await payOnTerminal({
    ticket,
    methodId,
    payment,
    items,
    options: formatPavoPaymentTypes(paymentTypes),
  });
  log('Payment', 'info', 'Quick payment: Pavo getPayment completed');
  if (outcome.status === 'earlierSaved') await showTicket(quick, withPaidCopy(ticket, outcome.ticket));
}

/**
 * A numeric method value is used as it is and a name is looked up, so "CreditCard" gives 2. A
 * missing method or an unknown name gives 0.
 */
const toMethodId = ({ method }: PaymentType): number =>
  typeof method?.value === 'number' ? method.value : (method && METHOD_IDS[method.value]) || 0;
