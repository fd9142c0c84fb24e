import { log } from '@/core/log/logService';
import { useBTMStore } from '@/core/session/btmStore';
import { isTakenByTerminal } from '@/data/payments/paymentKinds';
import { ErrorCode } from '../errors/pavoErrorCodes';
import { getBranchCounter } from '../getBranchCounter';
import { capitalizeKeys, createRestaurantSaleRequest } from '../model/pavoRequests';
import type { PavoPaymentData } from '../model/paymentData';
import { usePavoStore } from '../pavoStore';
import type { PavoPaymentOption } from '../pavoTypes';
import { createHandle, getActiveDevice, getPavoOrderNo } from '../service/deviceRequests';
import type { PavoReporter } from '../service/PavoReporter';
import { getAvailablePort } from '../transport/hosts';
import { buildSale, GUEST_CHOOSES, type SaleOrder } from './buildSale';
import { getPendingPayment, PendingPayment, type SaleOutcome } from './PendingPayment';
import { findRefusedCharges } from './refusedCharges';
import { sendSale } from './sendSale';
import { Watchdog } from './Watchdog';

export type PavoPaymentResult =
  /** The terminal took the payments in `data`. Their booking may still be running. */
  | { status: 'paid'; data: PavoPaymentData }
  /** Nothing new was charged: `data` is an earlier sale of this ticket, and it is booked now. */
  | { status: 'paidEarlier'; data: PavoPaymentData }
  /**
   * "cancelled": the user closed the type choice, or `mayCharge` returned false. "busy": another payment is open.
   * "blocked": an earlier sale could not be settled, and its error was reported.
   */
  | { status: 'cancelled' | 'busy' | 'blocked'; data?: undefined }
  /** The user chose a type that the terminal does not take, or that needs a customer first. */
  | { status: 'notForTerminal'; data?: undefined }
  /** Worth a retry. "refused": the terminal took nothing, and its reason was reported. "failed": no usable response. */
  | { status: 'refused' | 'failed'; data?: undefined };

interface PayOptions {
  /** Asks the user to choose even if there is only one choice. */
  mustAsk?: boolean;
  /** Called last, because settling an earlier sale or choosing the type may take minutes. */
  mayCharge?: () => Promise<boolean>;
}

const FAILED = { status: 'failed' } as const;

const NOT_BOOKED = 'Terminalden alınan önceki ödeme adisyonuna kaydedilemediği için yeni ödeme başlatılmadı.';
const BLOCKED_BY = {
  unknown:
    'Önceki terminal ödemesinin sonucu öğrenilemediği için yeni ödeme başlatılmadı. Cihazı kontrol edin.',
  notBooked: NOT_BOOKED,
  refused: NOT_BOOKED,
};

/** Runs one payment at a time, from the type choice to the start of its booking. */
export class TerminalSale {
  readonly pending: PendingPayment;
  readonly watchdog: Watchdog;
  private readonly reporter: PavoReporter;
  private running: Promise<PavoPaymentResult> | null = null;
  private paymentTypeSelectionResolve: ((option: PavoPaymentOption | null) => void) | null = null;

  constructor(reporter: PavoReporter) {
    this.reporter = reporter;
    this.pending = new PendingPayment(reporter);
    this.watchdog = new Watchdog(reporter);
  }

  get isOpen(): boolean {
    return this.running !== null;
  }

  /** With more than one entry in `choices`, the user is asked first. */
  pay(
    order: SaleOrder | null,
    choices: PavoPaymentOption[],
    options?: PayOptions,
  ): Promise<PavoPaymentResult> {
    if (this.running) return Promise.resolve({ status: 'busy' });
    if (!order) return Promise.resolve(FAILED);
    this.running = this.run(order, choices, options)
      .catch((error) => {
        log('Pavo', 'error', 'processPayment odeme islemi hatasi', error);
        return FAILED;
      })
      .then((result) => {
        this.running = null;
        if (result.status !== 'paid') this.reporter.setLoading(false);
        return result;
      });
    return this.running;
  }

  /** Continues the payment that waits for a type, or ends it when given null. */
  choose(option: PavoPaymentOption | null): Promise<PavoPaymentResult> {
    const { paymentTypeSelectionResolve: resume, running } = this;
    if (!resume || !running) return Promise.resolve(FAILED);
    this.paymentTypeSelectionResolve = null;
    usePavoStore.getState().pavoHidePaymentTypeSelection();
    resume(option);
    return running;
  }

  /** Sends a sale whose pending payment is open, and settles that. The booking is not awaited. */
  async send(body: object, isPartial: boolean): Promise<PavoPaymentData | null> {
    const outcome = await this.sendAndSettle(body, isPartial);
    return outcome.status === 'taken' ? outcome.data : null;
  }

  private async sendAndSettle(body: object, isPartial: boolean): Promise<SaleOutcome> {
    const device = getActiveDevice();
    if (!device) return { status: 'unknown' };
    const outcome = await sendSale(
      { device, reporter: this.reporter, watchdog: this.watchdog },
      body,
      isPartial,
    );
    if (outcome.status === 'taken') {
      this.reporter.setLoading(false);
      void this.pending.settle(outcome);
    } else await this.pending.settle(outcome);
    return outcome;
  }

  private async run(
    order: SaleOrder,
    choices: PavoPaymentOption[],
    { mustAsk = choices.length > 1, mayCharge }: PayOptions = {},
  ): Promise<PavoPaymentResult> {
    if (!getActiveDevice()) return FAILED;
    const hasEarlier = getPendingPayment() || findRefusedCharges().length;
    const earlier = hasEarlier ? await this.settleEarlierSale(order.ticket.id) : null;
    if (earlier) return earlier;
    const chosen = mustAsk ? await this.askForType(order, choices) : choices[0];
    if (mustAsk && !chosen) return { status: 'cancelled' };
    if (chosen && !isTakenByTerminal(chosen, order.ticket.customerId)) return { status: 'notForTerminal' };
    if (mayCharge && !(await mayCharge())) return { status: 'cancelled' };
    return this.charge(order, chosen ?? null);
  }

  /** Returns null if the new sale may go ahead. It would overwrite the only record of the earlier one. */
  private async settleEarlierSale(ticketId: string): Promise<PavoPaymentResult | null> {
    if (getPendingPayment()) this.reporter.setLoading(true);
    let earlier = await this.pending.settle();
    const isSettled = earlier.status === 'notTaken' || earlier.status === 'refused';
    if (isSettled || (earlier.status === 'booked' && earlier.ticketId !== ticketId)) {
      earlier = await this.pending.settleRefused(ticketId);
    }
    if (earlier.status === 'notTaken') return null;
    if (earlier.status === 'booked') return { status: 'paidEarlier', data: earlier.data };
    if (earlier.status === 'unknown' && earlier.error) {
      this.reporter.error(earlier.error.errorCode, earlier.error.customMessage);
    }
    this.reporter.error(ErrorCode.InProgress, BLOCKED_BY[earlier.status]);
    return { status: 'blocked' };
  }

  private askForType({ ticket, methodId }: SaleOrder, choices: PavoPaymentOption[]) {
    this.reporter.setLoading(false);
    return new Promise<PavoPaymentOption | null>((resolve) => {
      const { onShowPaymentTypeSelection } = this.reporter.callbacks;
      if (!onShowPaymentTypeSelection) return resolve(null);
      this.paymentTypeSelectionResolve = resolve;
      onShowPaymentTypeSelection(choices, ticket.id, methodId);
    });
  }

  private async charge(order: SaleOrder, chosen: PavoPaymentOption | null): Promise<PavoPaymentResult> {
    this.reporter.setLoading(true);
    await getBranchCounter();
    const device = getActiveDevice();
    if (!device) return FAILED;
    const orderNo = getPavoOrderNo(true);
    const sale = buildSale(order, chosen, device, orderNo);
    const body = getAvailablePort() ? sale : createRestaurantSaleRequest(createHandle(device), sale);
    const namedType = chosen?.isCombined ? undefined : chosen?.id;
    const paymentTypeId = order.methodId === GUEST_CHOOSES ? namedType : order.payment?.paymentTypeId;
    await this.pending.open({
      orderNo,
      ticketId: order.ticket.id,
      paymentTypeId,
      branchId: useBTMStore.getState().selectedBranch?.id,
      serialNumber: device.SerialNumber,
      tableName: order.ticket.tableName,
      ticketNumber: order.ticket.ticketNumber,
    });
    const outcome = await this.sendAndSettle(capitalizeKeys(body) as object, order.items.length > 0);
    if (outcome.status === 'taken') return { status: 'paid', data: outcome.data };
    return { status: outcome.status === 'notTaken' ? 'refused' : 'failed' };
  }
}
