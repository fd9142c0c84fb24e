import { log } from '@/core/log/logService';
import { ceilToKurus } from '@/core/utils/amounts';
import { notifyPaymentBooked } from '@/data/payments/paymentEvents';
import { isTerminalType } from '@/data/payments/paymentKinds';
import { type SavePaymentRequest, toSavePaymentRequest } from '@/data/payments/paymentRequests';
import type { PaymentType, ProductPaymentRequest } from '@/data/payments/paymentTypes';
import { salePaymentService } from '@/data/payments/salePaymentService';
import { QUICK_READ } from '@/data/restCalls';
import { ticketService } from '@/data/tickets/ticketService';
import type { SavedTicket, Ticket, TicketItem } from '@/data/tickets/ticketTypes';
import { isAlreadyPaid } from '@/data/tickets/writes/payOnce';
import { joinRunning } from '@/data/tickets/writes/runningRequests';
import { keepSeparate } from '@/data/tickets/writes/unconfirmedWrites';
import { pavoService } from '@/features/payment/terminal/pavoService';
import { settleRefunds } from '@/features/payment/terminal/service/settleRefunds';
import { getDefaultCurrencyId } from '@/features/ticket/discounts/defaultCurrency';
import type { SaleVisit } from '@/features/ticket/saleVisit';
import { showCloudCopy } from '@/features/ticket/sending/reloadTicket';
import { withTable } from '@/features/ticket/sending/ticketOperation';
import { checkAmountDue } from './checkAmountDue';
import { PAYMENT_NOT_SAVED, REFUND_ON_BILL, stopPayment } from './paymentMessages';
import { fitLinesTo } from './rules/lineAmounts';
import { isCopyOf, withPaidCopy, withPayment } from './rules/ticketAfterPayment';
import { sendToCashRegister } from './sendToCashRegister';
import { bookingOn, storeForPayment } from './storeForPayment';
import { chargeOnTerminal } from './terminal/chargeOnTerminal';

/** One payment, as the user has asked for it. */
export interface PaymentOrder {
  /** As on the screen. Its new lines are stored first. */
  ticket: Ticket;
  businessDate?: string | null;
  /** Null if the guest chooses it on the terminal. */
  paymentType: PaymentType | null;
  isOtherPayment?: boolean;
  /** The whole rest, or a part. Only cash may be more. */
  amount: number;
  /** What the amount pays of the selected lines. */
  lines?: TicketItem[];
  /** Defaults to the branch's default currency. */
  currencyId?: string;
  /** What the guest may choose from on the terminal. */
  paymentTypes: PaymentType[];
  toLogEntry: (reason: string) => string;
  /** Shows the stored ticket. Returns false if it may not be paid yet. */
  onStored: (ticket: SavedTicket) => boolean | undefined;
  /** The terminal has taken it, and its overlay closes before the payment is booked. */
  onCharged?: () => void;
}

/** An order whose ticket is stored. */
export interface PreparedOrder<Payment = SavePaymentRequest | null> extends PaymentOrder {
  ticket: SavedTicket;
  payment: Payment;
}

export type PaymentResult =
  /** The ticket as the cloud has it now. Without `isNew`, an earlier payment turned out to be stored. */
  | { status: 'booked'; ticket: Ticket; isNew?: boolean }
  /** The terminal's payment is booked, and its listener has shown the ticket and closed it if it is paid. */
  | { status: 'shown' }
  /** Nothing was taken, and the user has seen why. */
  | { status: 'stopped' }
  /** Nothing was taken, because another till has been paid. The caller shows a message and leaves the ticket. */
  | { status: 'paidElsewhere' }
  /** The user chose a type that the terminal does not take. */
  | { status: 'notForTerminal'; ticket: SavedTicket };

/** The terminal's overlay then covers the screen until the guest has paid. */
export const isForTerminal = ({ paymentType, isOtherPayment }: PaymentOrder): boolean =>
  Boolean(paymentType && !isOtherPayment && isTerminalType(paymentType) && pavoService.canUsePavo());

/** The only way to take money for a ticket. Call it inside the ticket lock. */
export async function takePayment(order: PaymentOrder, visit: SaleVisit): Promise<PaymentResult> {
  // The cloud would close the bill with what the guest has got back.
  if (order.ticket.id && !(await settleRefunds(order.ticket.id)))
    return stopPayment(order.toLogEntry('refund not deleted'), REFUND_ON_BILL);
  const ticket = await storeForPayment(order.ticket, order.businessDate, order.toLogEntry, order.amount);
  if (!ticket || order.onStored(ticket) === false) return { status: 'stopped' };
  // A payment on its way would miss a bill that has been merged.
  keepSeparate(ticket.id);
  const { paymentType, amount, currencyId = getDefaultCurrencyId(), isOtherPayment = false } = order;
  if (!currencyId) return stopPayment(order.toLogEntry('no currency found'), 'Para birimi bulunamadı.');
  const payment = paymentType && toSavePaymentRequest(paymentType, { amount, currencyId, isOtherPayment });
  if (!payment || isForTerminal(order)) return chargeOnTerminal({ ...order, ticket, payment }, visit);
  const prepare = async (): Promise<PaymentResult | null> => {
    if (!(await pavoService.ruleOutEarlierCharge(ticket.id))) return { status: 'stopped' };
    const change = order.ticket.id ? await checkAmountDue(ticket, payment) : null;
    if (change) return change;
    const isSent = await sendToCashRegister({ ticket, paymentType, amount: payment.amount });
    return isSent ? null : { status: 'stopped' };
  };
  return joinRunning(bookingOn(ticket.id), () => saveOnCloud({ ...order, ticket, payment }, visit, prepare));
}

async function saveOnCloud(
  order: PreparedOrder<SavePaymentRequest>,
  visit: SaleVisit,
  prepare: () => Promise<PaymentResult | null>,
): Promise<PaymentResult> {
  const { ticket, payment, lines = [] } = order;
  const { amount, paymentTypeName } = payment;
  const about = { ticketId: ticket.id, amount, paymentTypeName };
  const change = amount - ceilToKurus(ticket.remainingAmount);
  const result = await salePaymentService.submitPayment(
    ticket.id,
    lines.length ? toProductPayment(ticket, payment, lines) : payment,
    change,
    prepare,
  );
  if (result.status === 'failed') {
    if (isAlreadyPaid(result.error)) return { status: 'paidElsewhere' };
    return stopPayment(order.toLogEntry('payment not saved'), withTable(ticket, PAYMENT_NOT_SAVED), about);
  }
  if (result.status !== 'saved') return result;
  log('Payment', 'info', 'Payment saved successfully', { ...about, paymentId: result.id });
  notifyPaymentBooked();
  const paid = await readPaid(order, { ...payment, id: result.id }, visit);
  const remainingAmount = paid.isPaid && change > 0 ? -change : paid.remainingAmount;
  return { status: 'booked', ticket: { ...paid, remainingAmount }, isNew: true };
}

/** Only the cloud knows what other tills have done meanwhile. Computes the ticket itself if it cannot be read. */
async function readPaid(
  { ticket, lines }: PreparedOrder,
  payment: SavePaymentRequest,
  visit: SaleVisit,
): Promise<Ticket> {
  const copy = await ticketService.getTicketById(ticket.id, QUICK_READ);
  const paid = copy ? withPaidCopy(ticket, copy) : withPayment(ticket, payment, lines);
  // The ticket may have been opened again before the payment arrived.
  if (visit.isOver) showCloudCopy(copy ?? paid);
  return paid;
}

/** The cloud books the sum of the lines' amounts, so they must add up to the amount on the screen. */
function toProductPayment(
  ticket: SavedTicket,
  payment: SavePaymentRequest,
  lines: TicketItem[],
): ProductPaymentRequest {
  const { paymentTypeId, currencyId, paymentTypeName: paymentName, processTime, mediator } = payment;
  const products = fitLinesTo(payment.amount, lines).map((selected) => {
    const stored =
      ticket.products.find((line) => isCopyOf(selected, line)) ??
      ticket.products.find(
        ({ productId, orderIndex }) => productId === selected.productId && orderIndex === selected.orderIndex,
      );
    return {
      ticketProductId: stored?.id || selected.id || '',
      quantity: selected.selectedQuantity || 1,
      amount: selected.paymentPagePrice ?? 0,
      orderIndex: selected.orderIndex ?? 0,
    };
  });
  return { paymentTypeId, currencyId, products, paymentName, processTime, mediator };
}
