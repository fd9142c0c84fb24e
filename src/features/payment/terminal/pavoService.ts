/*
 * Offers screens the work of the payment terminal through one object. Most operations are
 * functions of other modules, either held as fields or called with the service's reporter. The
 * class itself owns that reporter with its callbacks, the sale object through which payments run,
 * and two getters for the ticket that a cancel works on. Charges that a sale leaves open are
 * settled later through `settleCharge`, and the store's pending payment decides what recovered
 * data is booked against.
 */
import type { PavoResponse } from '@/core/ports/pavoPlatform';
import { newGuid } from '@/core/utils/text';
import type { TicketPayment } from '@/data/tickets/ticketTypes';
import { useTicketProductSelectionStore } from '@/features/ticket/ticketProductSelectionStore';
import { clearCustomerParty, getCustomerParty, setCustomerParty } from './customerParty';
import type { PavoErrorCode } from './errors/pavoErrorCodes';
import { getBranchCounter } from './getBranchCounter';
import { capitalizeKeys, FINGERPRINT, PRESERVE_INNER_KEYS } from './model/pavoRequests';
import type { PavoPaymentData } from './model/paymentData';
import { usePavoStore } from './pavoStore';
import type { PavoPaymentOption, PavoSettings } from './pavoTypes';
import { registerPavoTerminal } from './registerPavoTerminal';
import { readOrder, type SaleOrder } from './sale/buildSale';
import { recoverSale, reportRecovered, showRetryConfirmModal } from './sale/connectionRecovery';
import { findOpenCharges } from './sale/openCharges';
import { combinePaymentTypes, toChoices } from './sale/paymentOptions';
import { type PavoSaleResultError, querySaleResult } from './sale/querySaleResult';
import { settleCharge } from './sale/settleCharge';
import { type PavoPaymentResult, TerminalSale } from './sale/TerminalSale';
import { cancelSale } from './service/cancelSale';
import { getIntegrationLog, getPavoOrderNo, setLog } from './service/deviceRequests';
import { getTurmobInfo } from './service/getTurmobInfo';
import { type PavoCallbacks, type PavoEventPayload, PavoReporter } from './service/PavoReporter';
import { printTicketToPavo } from './service/printTicketToPavo';
import { startPairing } from './service/startPairing';
import { getAuthState, getBranchState, getPavoState, getTerminalState } from './service/stateViews';
import { isElectronEnvironment, isFlutterEnvironment } from './transport/hosts';
import { checkDeviceConnectivity, networkPing } from './transport/networkPing';
import { sendPavoRequest } from './transport/sendPavoRequest';
import { canUsePavo, ensurePavoSettings, pavoPartialControl } from './usability';

export interface PavoPendingCheckResult {
  /** The terminal had taken the pending payment, and it is booked now. */
  found: boolean;
}

interface TicketCallbacks {
  getPayments(): TicketPayment[];
  getCurrentTicketId(): string | null | undefined;
}

const editedTicket = () => useTicketProductSelectionStore.getState().tktCurrentTicket;

/**
 * Everything in the result except its data is dropped, so null tells a caller only that no payment
 * data came back.
 */
const toText = ({ data }: PavoPaymentResult): string | null => (data ? JSON.stringify(data) : null);

/** The driver of the payment terminal. Screens use it through `pavoService`. */
export class PavoService {
  static readonly fingerPrint = FINGERPRINT;
  static readonly PRESERVE_INNER_KEYS = PRESERVE_INNER_KEYS;

  /**
   * Must stay above `sale`: fields are initialised in order, and the sale is constructed with this
   * reporter.
   */
  private readonly reporter = new PavoReporter();
  private readonly sale = new TerminalSale(this.reporter);
  /**
   * Evaluated at each call, so until other callbacks are set both getters follow whichever ticket
   * is being edited.
   */
  private getTicketPayments: TicketCallbacks['getPayments'] = () => editedTicket()?.payments ?? [];
  private getCurrentTicketId: TicketCallbacks['getCurrentTicketId'] = () => editedTicket()?.id;

  initialize = registerPavoTerminal;
  getPavoState = getPavoState;
  getAuthState = getAuthState;
  getBranchState = getBranchState;
  getTerminalState = getTerminalState;
  getIntegrationLog = getIntegrationLog;
  canUsePavo = canUsePavo;
  ensurePavoSettings = ensurePavoSettings;
  pavoPartialControl = pavoPartialControl;
  /**
   * The same function under a second name.
   */
  pavoPartialStatus = pavoPartialControl;
  isElectronEnvironment = isElectronEnvironment;
  isFlutterEnvironment = isFlutterEnvironment;
  setCustomerParty = setCustomerParty;
  getCustomerParty = getCustomerParty;
  clearCustomerParty = clearCustomerParty;
  getBranchCounter = getBranchCounter;
  combinePaymentTypes = combinePaymentTypes;
  checkDeviceConnectivity = checkDeviceConnectivity;
  setLog = setLog;
  networkPing = networkPing;
  sendPavoRequest = sendPavoRequest;
  generateGuid = newGuid;
  getPavoOrderNo = getPavoOrderNo;
  capitalizeKeys = capitalizeKeys;
  printTicketToPavo = printTicketToPavo;

  /** Replaces the ticket being edited as the ticket whose payments a cancel deletes. */
  setTicketCallbacks(callbacks: TicketCallbacks): void {
    // The functions are detached from `callbacks` here, so they must not use it as their `this`.
    this.getTicketPayments = callbacks.getPayments;
    this.getCurrentTicketId = callbacks.getCurrentTicketId;
  }

  setCallbacks(callbacks: PavoCallbacks): void {
    // Merged over the existing ones: callbacks not named here stay registered until
    // `clearCallbacks`.
    this.reporter.callbacks = { ...this.reporter.callbacks, ...callbacks };
  }

  /** Also ends an open type choice, which could no longer be answered. */
  clearCallbacks(): void {
    // Comes first, so that anything it reports at once can still reach the callbacks.
    this.cancelPaymentTypeSelection();
    this.reporter.callbacks = {};
  }

  emitPavoEvent(event: string, payload: PavoEventPayload = {}): void {
    // This one event is handled here instead of being passed to the reporter: its data books the
    // pending payment, and without data it does nothing.
    if (event !== 'pavoPartialPaymentControl') this.reporter.emit(event, payload);
    else if (payload.data) this.bookPending(payload.data);
  }

  errorControl(_isError: boolean, code: PavoErrorCode, message?: string): void {
    this.reporter.error(code, message);
  }

  async selectDevice(device: PavoSettings): Promise<void> {
    usePavoStore.getState().setPavoInfo(device);
  }

  startPairing(_isManual?: boolean, send = true, resetCounter = false) {
    return startPairing(this.reporter, { send, resetCounter });
  }

  /**
   * Asks for the type only if the order names none. `mayCharge` is called right before the sale is sent.
   * Never throws.
   */
  takePayment(order: SaleOrder | null, mayCharge?: () => Promise<boolean>): Promise<PavoPaymentResult> {
    // An order that names its payment, or a terminal without `IsPartial`, gets an empty list of
    // choices. A null order is passed on for the sale to deal with.
    const mustChoose = order && !order.payment && usePavoStore.getState().pavoInfo?.IsPartial;
    return this.sale.pay(order, mustChoose ? toChoices(order.options) : [], { mayCharge });
  }

  /**
   * Charges the ticket being edited, which must have this id, or the partial items in the store.
   * Returns the JSON text of the payment data, or null.
   */
  getPayment(ticketId: string, methodId: number, options: PavoPaymentOption[]): Promise<string | null> {
    return this.takePayment(readOrder(ticketId, methodId, options)).then(toText);
  }

  /**
   * `mustAsk` is set regardless of the order and of `IsPartial`, so the user is asked even where
   * `takePayment` would go straight on.
   */
  showPaymentTypeSelectionModal(options: PavoPaymentOption[], ticketId: string, methodId: number) {
    return this.sale
      .pay(readOrder(ticketId, methodId, options), combinePaymentTypes(options), { mustAsk: true })
      .then(toText);
  }

  processSelectedPaymentType(option: PavoPaymentOption): Promise<string | null> {
    return this.sale.choose(option).then(toText);
  }

  /** The waiting payment ends as "cancelled". */
  cancelPaymentTypeSelection(): void {
    void this.sale.choose(null);
  }

  processPaymentWithSelectedType(
    option: PavoPaymentOption | null,
    ticketId: string,
    methodId: number,
    options: PavoPaymentOption[],
  ): Promise<string | null> {
    // A chosen option becomes a list of one and null an empty list; `mustAsk` is not set here.
    return this.sale.pay(readOrder(ticketId, methodId, options), option ? [option] : []).then(toText);
  }

  async sendPavo(body: object, isPartial = false): Promise<PavoPaymentData | null> {
    const { outcome } = await this.sale.send(body, isPartial);
    // Null covers every status other than 'taken', so do not read it as proof that no card was
    // charged.
    return outcome.status === 'taken' ? outcome.data : null;
  }

  clearPingInterval(): void {
    this.sale.watchdog.stop();
  }

  /**
   * A failed query is returned, not thrown, so the caller has to tell the two result types apart.
   * The user hears of it only if `report` is set.
   */
  async getSaleResult(orderNo: string, report = false): Promise<PavoResponse | PavoSaleResultError> {
    const result = await querySaleResult(orderNo);
    if (!result.error) return result.response;
    if (report) this.reporter.error(result.error.errorCode, result.error.customMessage);
    return result.error;
  }

  async handleInternetRecoveryGetSaleResult(orderNo: string): Promise<PavoPaymentData | null> {
    const data = await recoverSale(this.reporter, orderNo, { onGiveUp: () => this.clearPingInterval() });
    // Booking goes to whichever payment is pending. Without this comparison, the data of one order
    // could be booked against another.
    if (data && usePavoStore.getState().pavoPendingPayment?.orderNo === orderNo)
      await this.handleSuccessfulGetSaleResult(data);
    return data;
  }

  showRetryConfirmModal(title: string, message: string): Promise<boolean> {
    return showRetryConfirmModal(this.reporter, title, message);
  }

  /**
   * Stops the watchdog and hides the overlay before the result is booked. The last event only
   * starts the booking and nothing waits for it, so it may still be running when this returns.
   */
  async handleSuccessfulGetSaleResult(data: PavoPaymentData) {
    this.clearPingInterval();
    this.emitPavoEvent('pavoHideLoading');
    reportRecovered(this.reporter);
    this.emitPavoEvent('pavoPartialPaymentControl', { data });
    return { paymentCompleted: true, response: data };
  }

  /** Settles all open charges, then hides the wait overlay. A sale that is still open does both itself. */
  async checkPendingPayment(): Promise<PavoPendingCheckResult> {
    let found = false;
    for (const charge of findOpenCharges()) {
      // A sale can open while the previous charge is being settled. The remaining charges and the
      // overlay are then left to it.
      if (this.sale.isOpen) return { found };
      const { status } = await settleCharge(this.reporter, charge);
      // Keeps an earlier success: 'booked' followed by another status still gives true.
      found ||= status === 'booked';
    }
    // Asked again because a sale may have opened during the last settlement, and its overlay must
    // stay.
    if (!this.sale.isOpen) this.reporter.setLoading(false);
    return { found };
  }

  /**
   * Call before lowering what a ticket owes, because the guest's card may have been charged for it already. Returns false
   * if it was, or if that is unknown. The user has then seen why nothing new is taken.
   */
  async ruleOutEarlierCharge(ticketId: string): Promise<boolean> {
    // Only null clears the way; any other result means that the amount owed must not be lowered.
    return (await this.sale.settleEarlier(ticketId, { isCharge: false })) === null;
  }

  /** Takes the sale's order number, which a ticket's payment holds as `orderId`. */
  cancelSaleByTicketId(orderNo: string): Promise<boolean | null> {
    // Both getters are read before any waiting starts, so the cancel keeps the ticket that was
    // current at the call.
    const ticket = { ticketId: this.getCurrentTicketId(), payments: this.getTicketPayments() };
    return cancelSale(this.reporter, orderNo, ticket);
  }

  getTurmobInfo(taxNumber: string) {
    return getTurmobInfo(this.reporter, taxNumber);
  }

  /**
   * The outcome is known here and is handed to `settleCharge`, whereas `checkPendingPayment`
   * passes none. Data that arrives with no payment pending is dropped.
   */
  private bookPending(data: PavoPaymentData): void {
    const pending = usePavoStore.getState().pavoPendingPayment;
    if (pending) void settleCharge(this.reporter, pending, { status: 'taken', data });
  }
}

/**
 * Callbacks, ticket getters and the open sale live in the instance, so screens must share this
 * one; a second would know nothing of them.
 */
export const pavoService = new PavoService();
