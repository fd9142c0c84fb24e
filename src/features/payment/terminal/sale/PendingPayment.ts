import { isSandboxMode } from '@/core/http/demoMode';
import { log } from '@/core/log/logService';
import { hasStorageAdapter } from '@/core/ports/storageAdapter';
import { completedPayments, type PavoPaymentData, toPaymentData } from '../model/paymentData';
import { usePavoStore } from '../pavoStore';
import type { PavoPendingPayment } from '../pavoTypes';
import type { PavoReporter } from '../service/PavoReporter';
import { type PavoSaleResultError, queryWithValidSequence } from './querySaleResult';

/** What is known about a sale that was sent to the terminal. */
export type SaleOutcome =
  | { status: 'taken'; data: PavoPaymentData }
  | { status: 'notTaken' }
  | { status: 'unknown'; error?: PavoSaleResultError };

/** The pending payment is cleared after "booked" and "notTaken", and kept otherwise. */
export type Settlement =
  | { status: 'booked'; ticketId: string; data: PavoPaymentData }
  | { status: 'notBooked' }
  | Exclude<SaleOutcome, { status: 'taken' }>;

const LIFETIME = 24 * 60 * 60_000;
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

  private async decide(pending: PavoPendingPayment, known?: SaleOutcome): Promise<Settlement> {
    const outcome = known ?? (await findOutcome(pending));
    const settlement = outcome.status === 'taken' ? await this.book(pending, outcome.data) : outcome;
    if (settlement.status === 'booked' || settlement.status === 'notTaken') {
      usePavoStore.getState().clearPavoPendingPayment();
    }
    return settlement;
  }

  private async book(pending: PavoPendingPayment, taken: PavoPaymentData): Promise<Settlement> {
    const { orderNo, ticketId } = pending;
    const data = { ...taken, OrderNo: orderNo };
    try {
      // A demo may have started while the terminal was working; its bookings never reach the cloud.
      const isBooked =
        !isSandboxMode() && (await this.reporter.callbacks.onPartialPaymentControl?.(data, pending));
      if (isBooked) return { status: 'booked', ticketId, data };
    } catch (error) {
      log('Pavo', 'error', 'Terminal odemesi kaydedilemedi', { orderNo, ticketId, error });
    }
    return { status: 'notBooked' };
  }
}

async function findOutcome(pending: PavoPendingPayment): Promise<SaleOutcome> {
  if (!usePavoStore.getState().pavoInfo || Date.now() - Date.parse(pending.timestamp) > LIFETIME) {
    log('Pavo', 'warn', 'Bekleyen odeme sorgulanmadan silindi', pending);
    return NOT_TAKEN;
  }
  const result = await queryWithValidSequence(pending.orderNo);
  if (result.error) return result.isUnknown ? { status: 'unknown', error: result.error } : NOT_TAKEN;
  const data = toPaymentData(result.response);
  return completedPayments(data).length ? { status: 'taken', data } : NOT_TAKEN;
}
