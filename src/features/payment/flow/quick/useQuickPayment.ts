import { useEffect } from 'react';
import { log } from '@/core/log/logService';
import { getAlertService } from '@/core/ports/alertService';
import { hasMethod, isTerminalType, type QuickPaymentMethod } from '@/data/payments/paymentKinds';
import { toSavePaymentRequest } from '@/data/payments/paymentRequests';
import type { PaymentType } from '@/data/payments/paymentTypes';
import type { Ticket } from '@/data/tickets/ticketTypes';
import { pavoService } from '@/features/payment/terminal/pavoService';
import { getDefaultCurrencyId } from '@/features/ticket/discounts/defaultCurrency';
import { textOf } from '@/features/ticket/report';
import { withTicketLock } from '@/features/ticket/saleVisit';
import { type OptionsSource, useOperations } from '@/features/ticket/useOperations';
import { isAlreadyPaidError } from '../execution/saveOnCloud';
import { isAmountOutdated } from '../isAmountOutdated';
import { usePaymentCartStore } from '../paymentCartStore';
import { failPayment, PAID_ELSEWHERE } from '../paymentMessages';
import { storeForPayment } from '../storeForPayment';
import { ruleOutPendingCharge } from '../terminal/recoverPendingPayment';
import { quickPayOnCloud } from './quickPayOnCloud';
import { quickPayOnTerminal } from './quickPayOnTerminal';
import type { QuickPayment, QuickPaymentOptions } from './quickPayTypes';

const TYPE_NOT_FOUND: Record<QuickPaymentMethod, string> = {
  Cash: 'Nakit ödeme tipi bulunamadı.',
  CreditCard: 'Kredi kartı ödeme tipi bulunamadı.',
  FoodCard: 'Yemek kartı ödeme tipi bulunamadı.',
};

const cart = usePaymentCartStore.getState;

/** Pays the whole remaining amount with one tap. */
export const useQuickPayment = (options: OptionsSource<QuickPaymentOptions>) => ({
  ...useQuickPayOperations(options),
  isQuickPayProcessing: usePaymentCartStore((state) => state.ppIsQuickPayProcessing),
});

/** Only the operations, for a screen that must not re-render with the busy flag. */
export function useQuickPayOperations(options: OptionsSource<QuickPaymentOptions>) {
  useEffect(() => {
    if (cart().ppIsQuickPayProcessing) cart().setPpIsQuickPayProcessing(false);
  }, []);

  return useOperations(options, (latest) => ({
    quickPayCash: (): Promise<void> => quickPay(latest(), 'Cash'),
    quickPayCard: (): Promise<void> => quickPay(latest(), 'CreditCard'),
    quickPayFoodCard: async (): Promise<void> => {
      if (validateQuickPay(latest(), 'FoodCard')) latest().onOpenFoodCardSelection?.();
    },
    processQuickPayment: (method: QuickPaymentMethod, paymentType?: PaymentType): Promise<void> =>
      quickPay(latest(), method, paymentType),
  }));
}

/** Holds the ticket lock, so a second tap does nothing and no line is added while the payment runs. */
const quickPay = (options: QuickPaymentOptions, paymentMethod: QuickPaymentMethod, chosen?: PaymentType) =>
  withTicketLock(async (visit) => {
    const about = { paymentMethod, ticketId: options.ticket.id ?? 'new', hasPaymentType: Boolean(chosen) };
    log('Payment', 'info', 'processQuickPayment started', about);
    if (!validateQuickPay(options, paymentMethod))
      return log('Payment', 'warn', 'processQuickPayment aborted: validation failed');

    cart().setPpIsQuickPayProcessing(true);
    try {
      const quick = await prepare(options, paymentMethod, chosen);
      if (quick) await pay({ ...quick, visit });
    } catch (error) {
      if (isAlreadyPaidError(textOf(error))) {
        failPayment('processQuickPayment failed: ticket already paid', PAID_ELSEWHERE, about);
        return visit.isOver ? undefined : options.onPaymentError?.('TicketIsPaid');
      }
      const message = textOf(error) || 'Ödeme işlemi sırasında bir hata oluştu.';
      failPayment('processQuickPayment exception', message, {
        paymentMethod,
        error: textOf(error) || 'unknown',
      });
    } finally {
      if (!visit.isOver) cart().setPpIsQuickPayProcessing(false);
    }
  });

function validateQuickPay(
  { ticket, checkQuickPayment }: QuickPaymentOptions,
  method: QuickPaymentMethod,
): boolean {
  const refusal = findRefusal(ticket);
  if (refusal) getAlertService().warning(refusal);
  return !refusal && checkQuickPayment?.(method) !== false;
}

function findRefusal({ products, isPaid, remainingAmount }: Ticket): string | undefined {
  if (!products.length) return 'Sepette ürün bulunmuyor.';
  if (isPaid) return 'Bu adisyon zaten ödenmiş.';
  return remainingAmount > 0 ? undefined : 'Ödenecek tutar bulunmuyor.';
}

/** Other payments and debts have buttons of their own, so they are taken only if there is nothing else. */
function findType(types: PaymentType[], method: QuickPaymentMethod): PaymentType | undefined {
  const matching = types.filter((type) => hasMethod(type, method));
  return matching.find(isTerminalType) ?? matching[0];
}

async function prepare(
  options: QuickPaymentOptions,
  method: QuickPaymentMethod,
  chosen?: PaymentType,
): Promise<Omit<QuickPayment, 'visit'> | null> {
  const toLogEntry = (reason: string) => `processQuickPayment failed: ${reason}`;
  const paymentType = chosen ?? findType(options.paymentTypes, method);
  if (!paymentType) return failPayment(toLogEntry('paymentType not found'), TYPE_NOT_FOUND[method]);

  const ticket = await storeForPayment(options.ticket, options.businessDate, toLogEntry);
  if (!ticket) return null;
  options.setTicket(ticket);
  const isForTerminal = pavoService.canUsePavo() && isTerminalType(paymentType);
  // The terminal's sale makes both checks right before the charge.
  if (!isForTerminal) {
    if (!(await ruleOutPendingCharge(ticket.id))) return null;
    if (options.ticket.id && (await isAmountOutdated(ticket))) return null;
  }

  // Also needed for the terminal: without a currency its payment could not be booked.
  const currencyId = cart().ppSelectedCurrency?.id ?? getDefaultCurrencyId();
  if (!currencyId) {
    const message = 'Para birimi bulunamadı. Lütfen sayfayı yenileyip tekrar deneyin.';
    return failPayment(toLogEntry('no currency found'), message);
  }
  const amount = options.ticket.remainingAmount;
  const payment = toSavePaymentRequest(paymentType, { amount, currencyId, isOtherPayment: false });
  return { ...options, ticket, paymentType, payment, isForTerminal };
}

async function pay(quick: QuickPayment): Promise<void> {
  if (!quick.isForTerminal) await quickPayOnCloud(quick);
  // The terminal's sale is built from the ticket being edited, which is another one once the screen was left.
  else if (!quick.visit.isOver) await quickPayOnTerminal(quick);
}
