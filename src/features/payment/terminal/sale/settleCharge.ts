import { isSandboxMode } from '@/core/http/demoMode';
import { log } from '@/core/log/logService';
import { QUICK_READ } from '@/data/restCalls';
import { isMoreMoney } from '@/data/tickets/ticketTotals';
import { fetchTicket } from '@/data/tickets/writes/fetchTicket';
import { joinRunning, runInTurn } from '@/data/tickets/writes/runningRequests';
import { ErrorCode } from '../errors/pavoErrorCodes';
import { amountTaken, completedPayments, type PavoPaymentData, toPaymentData } from '../model/paymentData';
import type { PavoPendingPayment, PaymentRefusal } from '../pavoTypes';
import type { PavoReporter } from '../service/PavoReporter';
import { isPavoUsable } from '../usability';
import { closeCharge, replaceCharge } from './openCharges';
import { isKnownTerminal, type PavoSaleResultError, queryWithValidSequence } from './querySaleResult';

/** What is known about a sale that was sent to the terminal. */
export type SaleOutcome =
  | { status: 'taken'; data: PavoPaymentData }
  | { status: 'notTaken' }
  | { status: 'unknown'; error?: PavoSaleResultError };

/** After "notTaken" the ticket may be paid. */
export type Settlement =
  | { status: 'booked'; data: PavoPaymentData }
  | { status: 'notBooked' }
  /** The user knows. */
  | { status: 'refused'; refusal: PaymentRefusal }
  | Exclude<SaleOutcome, { status: 'taken' }>;

const TERMINAL_GONE = 'Son ödemeyi alan terminal artık tanımlı değil. Fişlerini adisyonlarla karşılaştırın.';
const LIFETIME = 24 * 60 * 60_000;

/**
 * Books, closes or keeps an open charge. Without a known outcome it asks the terminal. A call during a query or a booking
 * joins it, so a payment is never booked twice at once.
 */
export const settleCharge = (
  reporter: PavoReporter,
  charge: PavoPendingPayment,
  known?: SaleOutcome,
): Promise<Settlement> => joinRunning(`charge ${charge.orderNo}`, () => settle(reporter, charge, known));

/** Queries run one after the other, and a new sale waits for them: the terminal does one thing at a time. */
export const onTerminal = <Result>(request: () => Promise<Result>): Promise<Result> =>
  runInTurn('terminal', request);

async function settle(
  reporter: PavoReporter,
  charge: PavoPendingPayment,
  known?: SaleOutcome,
): Promise<Settlement> {
  if (isSandboxMode()) return { status: 'unknown' };
  if (!known && (!isPavoUsable() || isExpired(charge))) {
    log('Pavo', 'warn', 'Bekleyen odeme sorgulanmadan silindi', charge);
    closeCharge(charge);
    return { status: 'notTaken' };
  }
  if (charge.refusal === 'paidElsewhere') {
    const { ticket } = await fetchTicket(charge.ticketId, QUICK_READ);
    // It stays open: the ticket owes the amount again once the other payment is cancelled.
    if (ticket && isMoreMoney(charge.amount ?? 0, ticket.remainingAmount)) return { status: 'notTaken' };
  }
  const outcome = known ?? (await onTerminal(() => findOutcome(reporter, charge)));
  if (outcome.status === 'unknown') return outcome;
  const settlement = outcome.status === 'taken' ? await book(reporter, charge, outcome.data) : outcome;
  if (settlement.status === 'booked' || settlement.status === 'notTaken') closeCharge(charge);
  if (settlement.status === 'refused' && outcome.status === 'taken') {
    replaceCharge({ ...charge, amount: amountTaken(outcome.data), refusal: settlement.refusal });
  }
  return settlement;
}

const isExpired = ({ timestamp }: PavoPendingPayment): boolean =>
  Date.now() - Date.parse(timestamp) > LIFETIME;

async function findOutcome(reporter: PavoReporter, charge: PavoPendingPayment): Promise<SaleOutcome> {
  const result = await queryWithValidSequence(charge.orderNo, charge.serialNumber);
  if (result.error) {
    if (result.isUnknown) return { status: 'unknown', error: result.error };
    if (!isKnownTerminal(charge.serialNumber)) reporter.error(ErrorCode.NoConnection, TERMINAL_GONE);
    return { status: 'notTaken' };
  }
  const data = toPaymentData(result.response);
  return completedPayments(data).length ? { status: 'taken', data } : { status: 'notTaken' };
}

async function book(
  { callbacks }: PavoReporter,
  charge: PavoPendingPayment,
  taken: PavoPaymentData,
): Promise<Settlement> {
  const { orderNo, ticketId } = charge;
  const data = { ...taken, OrderNo: orderNo };
  // The user may have left the sale screen while the terminal was working, or started a demo, whose bookings never reach
  // the cloud.
  if (isSandboxMode() || !callbacks.onPartialPaymentControl) return { status: 'notBooked' };
  try {
    const outcome = await callbacks.onPartialPaymentControl(data, charge);
    if (outcome === 'booked') return { status: 'booked', data };
    if (outcome && outcome !== 'unknown') return { status: 'refused', refusal: outcome };
  } catch (error) {
    log('Pavo', 'error', 'Terminal odemesi kaydedilemedi', { orderNo, ticketId, error });
  }
  return { status: 'notBooked' };
}
