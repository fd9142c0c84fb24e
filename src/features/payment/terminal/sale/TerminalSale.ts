import { log } from '@/core/log/logService';
import { useBTMStore } from '@/core/session/btmStore';
import { isTakenByTerminal } from '@/data/payments/paymentKinds';
import { tellCashier } from '@/features/ticket/cashierMessages';
import { amountToPay } from '../conversion/ticketToSale';
import { ErrorCode } from '../errors/pavoErrorCodes';
import { getBranchCounter } from '../getBranchCounter';
import { capitalizeKeys, createRestaurantSaleRequest } from '../model/pavoRequests';
import { amountTaken, isAllCash, type PavoPaymentData } from '../model/paymentData';
import { usePavoStore } from '../pavoStore';
import type { PavoPaymentOption } from '../pavoTypes';
import { createHandle, getActiveDevice, getPavoOrderNo } from '../service/deviceRequests';
import type { PavoReporter } from '../service/PavoReporter';
import { getAvailablePort } from '../transport/hosts';
import { buildSale, GUEST_CHOOSES, type SaleOrder } from './buildSale';
import { closeCharge, findOpenCharges, openCharge } from './openCharges';
import { sendSale } from './sendSale';
import { onTerminal, type SaleOutcome, type Settlement, settleCharge } from './settleCharge';
import { Watchdog } from './Watchdog';

export type PavoPaymentResult =
  /** The terminal took the payments in `data`. Their booking may still be running. */
  | { status: 'paid'; data: PavoPaymentData; booking?: Promise<Settlement> }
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
  /** Called last, because all that comes before the sale may take minutes. */
  mayCharge?: () => Promise<boolean>;
}

const FAILED = { status: 'failed' } as const;

const NOT_BOOKED = 'Terminalden alınan önceki ödeme adisyonuna kaydedilemediği için yeni ödeme başlatılmadı.';
const NOT_KNOWN =
  'Önceki terminal ödemesinin sonucu öğrenilemediği için yeni ödeme başlatılmadı. Cihazı kontrol edin.';

/** Runs one payment at a time, from the type choice to the start of its booking. */
export class TerminalSale {
  readonly watchdog: Watchdog;
  private readonly reporter: PavoReporter;
  private running: Promise<PavoPaymentResult> | null = null;
  private paymentTypeSelectionResolve: ((option: PavoPaymentOption | null) => void) | null = null;

  constructor(reporter: PavoReporter) {
    this.reporter = reporter;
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

  /** Sends the sale of the pending payment, and settles that. Only the booking of a taken payment is not awaited. */
  async send(
    body: object,
    isPartial: boolean,
  ): Promise<{ outcome: SaleOutcome; booking?: Promise<Settlement> }> {
    const device = getActiveDevice();
    const charge = usePavoStore.getState().pavoPendingPayment;
    if (!device) return { outcome: { status: 'unknown' } };
    const { reporter, watchdog } = this;
    const outcome = await sendSale({ device, reporter, watchdog }, body, isPartial);
    const booking = charge ? settleCharge(reporter, charge, outcome) : undefined;
    if (outcome.status === 'taken') reporter.setLoading(false);
    else await booking;
    return { outcome, booking };
  }

  /**
   * Settles what the terminal has perhaps charged for this ticket. Returns null if it may be paid now. Otherwise nothing
   * new may be taken, and the user has seen why. A charge that the cloud has refused twice holds back only a new charge,
   * not cash or a discount (`isCharge: false`).
   */
  async settleEarlier(ticketId: string, { isCharge = true } = {}): Promise<PavoPaymentResult | null> {
    for (const charge of findOpenCharges().filter((open) => open.ticketId === ticketId)) {
      if (!charge.refusal) this.reporter.setLoading(true);
      const settlement = await settleCharge(this.reporter, charge);
      this.reporter.setLoading(false);
      const { status } = settlement;
      if (status === 'notTaken' || (status === 'refused' && charge.refusal && !isCharge)) continue;
      if (status === 'booked') {
        tellCashier(isAllCash(settlement.data) ? 'cashBefore' : 'chargedEarlier', {
          ...charge,
          amount: amountTaken(settlement.data),
        });
        return { status: 'paidEarlier', data: settlement.data };
      }
      if (status === 'unknown' && settlement.error) {
        this.reporter.error(settlement.error.errorCode, settlement.error.customMessage);
      }
      this.reporter.error(ErrorCode.InProgress, status === 'unknown' ? NOT_KNOWN : NOT_BOOKED);
      return { status: 'blocked' };
    }
    return null;
  }

  private async run(
    order: SaleOrder,
    choices: PavoPaymentOption[],
    { mustAsk = choices.length > 1, mayCharge }: PayOptions = {},
  ): Promise<PavoPaymentResult> {
    if (!getActiveDevice()) return FAILED;
    const earlier = await this.settleEarlier(order.ticket.id);
    if (earlier) return earlier;
    // Checked before the question too, so that the user does not choose a type for nothing.
    if (mustAsk && mayCharge && !(await mayCharge())) return { status: 'cancelled' };
    const chosen = mustAsk ? await this.askForType(order, choices) : choices[0];
    if (mustAsk && !chosen) return { status: 'cancelled' };
    if (chosen && !isTakenByTerminal(chosen, order.ticket.customerId)) return { status: 'notForTerminal' };
    return this.charge(order, chosen ?? null, mayCharge);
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

  private async charge(
    order: SaleOrder,
    chosen: PavoPaymentOption | null,
    mayCharge?: PayOptions['mayCharge'],
  ): Promise<PavoPaymentResult> {
    this.reporter.setLoading(true);
    await getBranchCounter();
    const device = getActiveDevice();
    if (!device) return FAILED;
    const orderNo = getPavoOrderNo(true);
    const sale = buildSale(order, chosen, device, orderNo);
    const body = getAvailablePort() ? sale : createRestaurantSaleRequest(createHandle(device), sale);
    const namedType = chosen?.isCombined ? undefined : chosen?.id;
    const paymentTypeId = order.methodId === GUEST_CHOOSES ? namedType : order.payment?.paymentTypeId;
    const charge = await openCharge({
      orderNo,
      ticketId: order.ticket.id,
      paymentTypeId,
      branchId: useBTMStore.getState().selectedBranch?.id,
      serialNumber: device.SerialNumber,
      tableName: order.ticket.tableName,
      ticketNumber: order.ticket.ticketNumber,
      amount: amountToPay(sale),
    });
    // A query about another ticket's charge may still be running.
    await onTerminal(async () => undefined);
    if (mayCharge && !(await mayCharge())) {
      closeCharge(charge);
      return { status: 'cancelled' };
    }
    const { outcome, booking } = await this.send(capitalizeKeys(body) as object, order.items.length > 0);
    if (outcome.status === 'taken') return { status: 'paid', data: outcome.data, booking };
    return { status: outcome.status === 'notTaken' ? 'refused' : 'failed' };
  }
}
