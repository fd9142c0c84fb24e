/*
 * Passes what happens during terminal work to whatever callbacks the screen has put in
 * `callbacks`. Code that holds the reporter calls `setLoading` or `error` directly, while `emit`
 * takes an event name with a loose payload and turns it into the matching callback, filling in
 * missing fields. Every callback is optional and called with `?.`, so a report made while none is
 * installed is dropped without an error and is not kept for later.
 */
import { describeError, type PavoErrorCode } from '../errors/pavoErrorCodes';
import type { PavoPaymentData } from '../model/paymentData';
import type { PavoPaymentOption, PavoPendingPayment, PavoPingStatusUI, PaymentRefusal } from '../pavoTypes';

export interface PavoCallbacks {
  onLoadingChange?(isVisible: boolean): void;
  onPaymentSuccess?(title: string, message: string): void;
  onPaymentError?(code: PavoErrorCode, message: string): void;
  onPingStatusChange?(status: PavoPingStatusUI): void;
  onShowPaymentTypeSelection?(options: PavoPaymentOption[], ticketId: string, methodId: number): void;
  onResetPaymentLock?(): void;
  onRetryConfirm?(title: string, message: string, answer: (shouldRetry: boolean) => void): void;
  /** Books the terminal's payments on `charge.ticketId`. The service calls again later if that fails. */
  onPartialPaymentControl?(
    data: PavoPaymentData,
    charge: PavoPendingPayment,
  ): Promise<BookingOutcome | undefined>;
}

/** A refusal has been reported to the cashier. */
export type BookingOutcome = 'booked' | 'unknown' | PaymentRefusal;

export interface PavoEventPayload extends Partial<PavoPingStatusUI> {
  title?: string;
  code?: PavoErrorCode;
  data?: PavoPaymentData;
  paymentTypes?: PavoPaymentOption[];
  ticketId?: string;
  methodId?: number;
}

/** Reports to the screen that has installed its callbacks, if any. */
export class PavoReporter {
  callbacks: PavoCallbacks = {};

  setLoading(isVisible: boolean): void {
    this.callbacks.onLoadingChange?.(isVisible);
  }

  /**
   * An empty message counts as missing, so the cashier then gets the description that belongs to
   * the code.
   */
  error(code: PavoErrorCode, message?: string): void {
    this.callbacks.onPaymentError?.(code, message || describeError(code));
  }

  /**
   * An event name without a case below is ignored silently.
   */
  emit(event: string, payload: PavoEventPayload = {}): void {
    const { callbacks } = this;
    switch (event) {
      case 'pavoHideLoading':
      case 'pavoShowLoading':
        this.setLoading(event === 'pavoShowLoading');
        break;
      case 'pavoPaymentSuccess':
        callbacks.onPaymentSuccess?.(payload.title ?? '', payload.message ?? '');
        break;
      case 'pavoError':
        // The fallback text is filled in here, so `error` never reaches `describeError` for an
        // event. A missing code is reported as 0.
        this.error(payload.code || 0, payload.message || 'Bilinmeyen hata');
        // Only the event path releases the payment lock; a direct call of `error` leaves it as it
        // is.
        callbacks.onResetPaymentLock?.();
        break;
      case 'pavoPingStatus':
        callbacks.onPingStatusChange?.({
          showModal: payload.showModal ?? false,
          isReachable: payload.isReachable ?? false,
          responseTime: payload.responseTime ?? 0,
          message: payload.message ?? '',
          messageType: payload.messageType ?? 'warning',
        });
        break;
      case 'pavoShowPaymentTypeSelection':
        // A missing `methodId` becomes -1, and so does 0, because `||` is used here and not `??`.
        callbacks.onShowPaymentTypeSelection?.(
          payload.paymentTypes ?? [],
          payload.ticketId ?? '',
          payload.methodId || -1,
        );
    }
  }
}
