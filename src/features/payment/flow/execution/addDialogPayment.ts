import { log } from '@/core/log/logService';
import { DepartmentType } from '@/core/types/departmentType';
import { ceilToKurus, parseDecimal } from '@/core/utils/amounts';
import { currencyService } from '@/data/payments/currencyService';
import { hasMethod, isOtherPaymentType, isTerminalType } from '@/data/payments/paymentKinds';
import { toSavePaymentRequest } from '@/data/payments/paymentRequests';
import type { PaymentType } from '@/data/payments/paymentTypes';
import { pavoService } from '@/features/payment/terminal/pavoService';
import { textOf } from '@/features/ticket/report';
import { type SaleVisit, withTicketLock } from '@/features/ticket/saleVisit';
import { useUiStore } from '@/ui/store/uiStore';
import { isAmountOutdated } from '../isAmountOutdated';
import { usePaymentCartStore } from '../paymentCartStore';
import { failPayment, PAID_ELSEWHERE } from '../paymentMessages';
import { type SavedTicket, storeForPayment } from '../storeForPayment';
import { ruleOutPendingCharge } from '../terminal/recoverPendingPayment';
import type { PaymentCustomer, PaymentExecutionOptions, PreparedPayment } from './executionTypes';
import { isAlreadyPaidError, saveOnCloud } from './saveOnCloud';
import { sendToCashRegister } from './sendToCashRegister';
import { takeOnTerminal } from './takeOnTerminal';

/** Just under one kuruş, so that floating-point error does not decide. */
const SAME_AMOUNT = 0.009_999;

/** Takes one payment of the entered amount. Holds the ticket lock, so a second tap does nothing. */
export async function addDialogPayment(
  options: PaymentExecutionOptions,
  paymentType: PaymentType,
  customer?: PaymentCustomer,
): Promise<void> {
  const entered = parseDecimal(options.amount) || 0;
  log('Payment', 'info', 'handleAddPayment started', {
    paymentTypeName: paymentType.name,
    paymentTypeId: paymentType.id,
    amount: entered,
    ticketId: options.ticket.id ?? 'new',
  });
  const isCapped = !hasMethod(paymentType, 'Cash') && entered > options.ticketRemainingAmount;
  const amount = ceilToKurus(isCapped ? options.ticketRemainingAmount : entered);
  if (amount <= 0) return log('Payment', 'warn', 'handleAddPayment aborted: amount <= 0');

  await withTicketLock(async (visit) => {
    if (isCapped) options.setAmount(amount.toFixed(2));
    usePaymentCartStore.getState().setPpIsProcessing(true);
    try {
      const ticket = await store(options, customer);
      const prepared = ticket && prepare({ ...options, ticket, visit }, paymentType, amount);
      if (prepared) await take(prepared, { isNewTicket: !options.ticket.id });
    } catch (error) {
      reportError(options, error, visit);
    } finally {
      if (!visit.isOver) usePaymentCartStore.getState().setPpIsProcessing(false);
      useUiStore.getState().uiSetLoading(false);
    }
  });
}

async function store(
  { ticket, businessDate, onTicketCreated, onTicketUpdated }: PaymentExecutionOptions,
  customer?: PaymentCustomer,
): Promise<SavedTicket | null> {
  const stored = await storeForPayment(
    { ...ticket, ...customer, departmentType: ticket.departmentType ?? DepartmentType.AlaCarte },
    businessDate || new Date().toISOString().slice(0, 10),
    (reason) => `handleAddPayment failed: ${reason}`,
  );
  if (!stored) return null;
  if (!ticket.id) onTicketCreated?.(stored.id);
  if (!ticket.id || ticket.products.some((line) => !line.isSendDb)) onTicketUpdated?.(stored);
  return stored;
}

function prepare(
  options: PaymentExecutionOptions & Pick<PreparedPayment, 'ticket' | 'visit'>,
  paymentType: PaymentType,
  amount: number,
): PreparedPayment | null {
  const currency =
    currencyService.getDefaultCurrency(options.currencies) ??
    currencyService.getDefaultCurrency(usePaymentCartStore.getState().paymentCurrencies);
  if (!currency) return failPayment('handleAddPayment failed: no currency found', 'Para birimi bulunamadı.');
  const isOtherPayment = isOtherPaymentType(paymentType) || Boolean(options.isOtherPaymentMode);
  return {
    ...options,
    paymentType,
    payment: toSavePaymentRequest(paymentType, { amount, currencyId: currency.id, isOtherPayment }),
    paidLines: Math.abs(amount - options.selectedItemsTotal) < SAME_AMOUNT ? options.selectedItems : [],
  };
}

async function take(prepared: PreparedPayment, { isNewTicket }: { isNewTicket: boolean }): Promise<void> {
  const { ticket, payment, paymentType } = prepared;
  await pavoService.ensurePavoSettings();
  if (pavoService.canUsePavo() && !payment.isOtherPayment && isTerminalType(paymentType)) {
    return takeOnTerminal(prepared);
  }
  if (!(await ruleOutPendingCharge(ticket.id))) return;
  if (!isNewTicket && (await isAmountOutdated(ticket, payment.amount))) return;
  if (await sendToCashRegister(prepared)) await saveOnCloud(prepared);
}

function reportError(
  { onClose, onPaymentError }: PaymentExecutionOptions,
  error: unknown,
  visit: SaleVisit,
): void {
  const details = error as { errorType?: string; error?: { errors?: { type?: string }[] } } | null;
  const type = details?.errorType ?? details?.error?.errors?.[0]?.type;
  if (type !== 'TicketIsPaid' && !isAlreadyPaidError(textOf(error))) {
    const about = { error: textOf(error) || 'unknown' };
    failPayment('handleAddPayment exception', 'Ödeme sırasında bir hata oluştu.', about);
    return;
  }
  failPayment('handleAddPayment failed: ticket already paid', PAID_ELSEWHERE);
  if (visit.isOver) return;
  onClose();
  onPaymentError?.('TicketIsPaid');
}
