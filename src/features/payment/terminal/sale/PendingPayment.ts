import { isSandboxMode } from '@/core/http/demoMode';
import { log } from '@/core/log/logService';
import { hasStorageAdapter } from '@/core/ports/storageAdapter';
import { useBTMStore } from '@/core/session/btmStore';
import { ceilToKurus } from '@/core/utils/amounts';
import { QUIET } from '@/data/restCalls';
import { fetchTicket } from '@/data/tickets/writes/fetchTicket';
import { runInTurn } from '@/data/tickets/writes/runningRequests';
import { ErrorCode } from '../errors/pavoErrorCodes';
import { amountTaken, completedPayments, type PavoPaymentData, toPaymentData } from '../model/paymentData';
import { usePavoStore } from '../pavoStore';
import type { PavoPendingPayment, RefusedCharge } from '../pavoTypes';
import type { PavoReporter } from '../service/PavoReporter';
import { isKnownTerminal, type PavoSaleResultError, queryWithValidSequence } from './querySaleResult';
import { addRefusedCharge, findRefusedCharges, isExpired, removeRefusedCharge } from './refusedCharges';

/** What is known about a sale that was sent to the terminal. */
export type SaleOutcome =
  | { status: 'taken'; data: PavoPaymentData }
  | { status: 'notTaken' }
  | { status: 'unknown'; error?: PavoSaleResultError };

/** "notBooked" and "unknown" keep the pending payment. A refused one moves to the refused charges. */
export type Settlement =
  | { status: 'booked'; ticketId: string; data: PavoPaymentData }
  | { status: 'notBooked' | 'refused' }
  | Exclude<SaleOutcome, { status: 'taken' }>;

const TERMINAL_GONE = 'Son ödemeyi alan terminal artık tanımlı değil. Fişlerini adisyonlarla karşılaştırın.';
const NOT_TAKEN = { status: 'notTaken' } as const;

export const getPendingPayment = () => usePavoStore.getState().pavoPendingPayment;

/** The only writer of the pending payment: the record of a sale from before it is sent until it is booked. */
export class PendingPayment {
  private running: Promise<Settlement> | null = null;
  private readonly reporter: PavoReporter;

  constructor(reporter: PavoReporter) {
    this.reporter = reporter;
  }

  /** Resolves once the record is in storage, so a restart during the sale finds it. */
  async open(sale: Omit<PavoPendingPayment, 'timestamp'>): Promise<void> {
    usePavoStore.getState().setPavoPendingPayment({ ...sale, timestamp: new Date().toISOString() });
    if (hasStorageAdapter()) await usePavoStore.persist.flush();
  }

  /**
   * Books, clears or keeps the pending payment. Without a known outcome it asks the terminal.
   * A call during a query or a booking joins it, so a payment is never booked twice at once.
   */
  settle(known?: SaleOutcome): Promise<Settlement> {
    const pending = getPendingPayment();
    if (this.running) return this.running;
    if (!pending) return Promise.resolve(NOT_TAKEN);
    if (isSandboxMode()) return Promise.resolve({ status: 'unknown' });
    this.running = this.decide(pending, known).finally(() => {
      this.running = null;
    });
    return this.running;
  }

  /**
   * Tries again to book the refused charges of one ticket, or of all. Returns "notTaken" if none is left that its
   * ticket owes. Waits for an earlier call, so that a sale does not meet its queries on the terminal.
   */
  settleRefused = (ticketId?: string): Promise<Settlement> =>
    runInTurn('refused charges', () => this.retryRefused(ticketId));

  private async retryRefused(ticketId?: string): Promise<Settlement> {
    let result: Settlement = NOT_TAKEN;
    if (isSandboxMode()) return result;
    for (const charge of findRefusedCharges(ticketId)) {
      const settlement = (await isOwed(charge)) ? await this.decide(charge) : NOT_TAKEN;
      if (result.status !== 'booked' && settlement.status !== 'notTaken') result = settlement;
    }
    return result;
  }

  private async decide(sale: PavoPendingPayment, known?: SaleOutcome): Promise<Settlement> {
    const outcome = known ?? (await findOutcome(sale, this.reporter));
    if (outcome.status === 'unknown') return outcome;
    const settlement = outcome.status === 'taken' ? await this.book(sale, outcome.data) : outcome;
    if (settlement.status === 'notBooked') return settlement;
    if (settlement.status !== 'refused') removeRefusedCharge(sale.orderNo);
    else if (outcome.status === 'taken') {
      await addRefusedCharge({ ...sale, amount: amountTaken(outcome.data) });
    }
    if (getPendingPayment()?.orderNo === sale.orderNo) usePavoStore.getState().clearPavoPendingPayment();
    return settlement;
  }

  private async book(pending: PavoPendingPayment, taken: PavoPaymentData): Promise<Settlement> {
    const { orderNo, ticketId } = pending;
    const data = { ...taken, OrderNo: orderNo };
    try {
      // A demo may have started while the terminal was working; its bookings never reach the cloud.
      const outcome =
        !isSandboxMode() && (await this.reporter.callbacks.onPartialPaymentControl?.(data, pending));
      if (outcome === 'booked') return { status: 'booked', ticketId, data };
      if (outcome === 'refused') return { status: 'refused' };
    } catch (error) {
      log('Pavo', 'error', 'Terminal odemesi kaydedilemedi', { orderNo, ticketId, error });
    }
    return { status: 'notBooked' };
  }
}

/** Not after another payment has settled the ticket: the guest has then been charged twice. */
async function isOwed({ ticketId, branchId, amount }: RefusedCharge): Promise<boolean> {
  if (branchId !== useBTMStore.getState().selectedBranch?.id) return false;
  const { ticket } = await fetchTicket(ticketId, QUIET);
  return Boolean(ticket && !ticket.isPaid && ceilToKurus(ticket.remainingAmount) >= amount);
}

async function findOutcome(pending: PavoPendingPayment, reporter: PavoReporter): Promise<SaleOutcome> {
  if (!usePavoStore.getState().pavoInfo || isExpired(pending)) {
    log('Pavo', 'warn', 'Bekleyen odeme sorgulanmadan silindi', pending);
    return NOT_TAKEN;
  }
  const result = await queryWithValidSequence(pending.orderNo, pending.serialNumber);
  if (result.error) {
    if (result.isUnknown) return { status: 'unknown', error: result.error };
    if (!isKnownTerminal(pending.serialNumber)) reporter.error(ErrorCode.NoConnection, TERMINAL_GONE);
    return NOT_TAKEN;
  }
  const data = toPaymentData(result.response);
  return completedPayments(data).length ? { status: 'taken', data } : NOT_TAKEN;
}
