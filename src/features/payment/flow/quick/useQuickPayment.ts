/*
 * Pays the whole remaining amount of a ticket in one tap. Inside the ticket lock, the tap checks
 * the ticket, finds a payment type and gives an order to takePayment, whose result status decides
 * what happens on the screen. The busy flag lives in the shared payment cart store, so it outlives
 * the screen that set it.
 */
import { useEffect } from 'react';
import { log } from '@/core/log/logService';
import { getAlertService } from '@/core/ports/alertService';
import { ceilToKurus, formatLira } from '@/core/utils/amounts';
import { errorText } from '@/core/utils/errors';
import { findTypeOfMethod, type QuickPaymentMethod } from '@/data/payments/paymentKinds';
import type { PaymentType } from '@/data/payments/paymentTypes';
import type { Ticket, TicketItem } from '@/data/tickets/ticketTypes';
import { type SaleVisit, withTicketLock } from '@/features/ticket/saleVisit';
import { withTable } from '@/features/ticket/sending/ticketOperation';
import { type OptionsSource, useOperations } from '@/features/ticket/useOperations';
import { untilRest } from '@/ui/controls/strayTap';
import { usePaymentCartStore } from '../paymentCartStore';
import { failPayment, PAID_ELSEWHERE } from '../paymentMessages';
import { type PaymentOrder, type PaymentResult, takePayment } from '../takePayment';

export interface QuickPaymentOptions {
  ticket: Ticket;
  paymentTypes: PaymentType[];
  /**
   * Needed only while the ticket has no id: storeForPayment refuses to create a ticket without it.
   */
  businessDate?: string | null;
  setTicket: (ticket: Ticket | ((current: Ticket) => Ticket)) => void;
  setSelectedTicketItems: (lines: TicketItem[]) => void;
  /** Returns false, after a message, if the user lacks the right or the paid ticket could not be closed. */
  checkQuickPayment?: (method: QuickPaymentMethod) => boolean;
  onOpenFoodCardSelection?: () => void;
  onRefreshCategories?: () => void;
  onCloseTicket?: (isStatus: boolean, ticket: Ticket) => Promise<void>;
  onClearCustomerScreen?: () => void;
  onPaymentError?: (code: 'TicketIsPaid') => void;
}

/**
 * Keyed by the whole union, so a new method does not compile until it has a message.
 */
const TYPE_NOT_FOUND: Record<QuickPaymentMethod, string> = {
  Cash: 'Nakit ödeme tipi bulunamadı.',
  CreditCard: 'Kredi kartı ödeme tipi bulunamadı.',
  FoodCard: 'Yemek kartı ödeme tipi bulunamadı.',
};

/**
 * Reads the store at call time without subscribing, so using it here causes no re-render.
 */
const cart = usePaymentCartStore.getState;

/** Pays the whole remaining amount with one tap. */
export const useQuickPayment = (options: OptionsSource<QuickPaymentOptions>) => ({
  ...useQuickPayOperations(options),
  isQuickPayProcessing: usePaymentCartStore((state) => state.ppIsQuickPayProcessing),
});

/** Only the operations, for a screen that must not re-render with the busy flag. */
export function useQuickPayOperations(options: OptionsSource<QuickPaymentOptions>) {
  // A payment that outlives its visit leaves the flag set, so a newly mounted screen clears it
  // once.
  useEffect(() => {
    if (cart().ppIsQuickPayProcessing) cart().setPpIsQuickPayProcessing(false);
  }, []);

  return useOperations(options, (latest) => ({
    quickPayCash: (): Promise<void> => quickPay(latest, 'Cash'),
    quickPayCard: (): Promise<void> => quickPay(latest, 'CreditCard'),
    // Takes no money. The food card type is chosen elsewhere, and processQuickPayment accepts a
    // chosen type and validates the ticket again.
    quickPayFoodCard: async (): Promise<void> => {
      if (validateQuickPay(latest(), 'FoodCard')) latest().onOpenFoodCardSelection?.();
    },
    processQuickPayment: (method: QuickPaymentMethod, paymentType?: PaymentType): Promise<void> =>
      quickPay(latest, method, paymentType),
  }));
}

/** Holds the ticket lock, so a second tap does nothing and no line is added while the payment runs. */
const quickPay = (read: () => QuickPaymentOptions, paymentMethod: QuickPaymentMethod, chosen?: PaymentType) =>
  withTicketLock(async (visit) => {
    // One snapshot serves the whole payment; read() is called again later only to see what the
    // screen shows by then.
    const options = read();
    const about = { paymentMethod, ticketId: options.ticket.id ?? 'new', hasPaymentType: Boolean(chosen) };
    log('Payment', 'info', 'processQuickPayment started', about);
    if (!validateQuickPay(options, paymentMethod))
      return log('Payment', 'warn', 'processQuickPayment aborted: validation failed');

    const paymentType = chosen ?? findTypeOfMethod(options.paymentTypes, paymentMethod);
    // Returns before the busy flag is set, so there is nothing to reset.
    if (!paymentType) {
      failPayment('processQuickPayment failed: paymentType not found', TYPE_NOT_FOUND[paymentMethod]);
      return;
    }
    // Set only after the checks; every later exit passes through the finally block.
    cart().setPpIsQuickPayProcessing(true);
    try {
      const order = toOrder(options, paymentType);
      const result = await takePayment(order, visit);
      if (result.status === 'booked') await showBooked(options, order, result, visit);
      // If the tap was for 250 and the screen now shows 150, a stopped payment keeps the lock
      // until untilRest resolves.
      const isChanged = read().ticket.remainingAmount !== options.ticket.remainingAmount;
      // Otherwise a second tap would pay the amount that another till has changed.
      if (result.status === 'stopped' && isChanged) await untilRest();
      // The other outcomes are finished here: the user has already seen the booked ticket, the
      // terminal's result or the reason for the stop.
      if (result.status !== 'paidElsewhere') return;
      failPayment('processQuickPayment failed: ticket already paid', PAID_ELSEWHERE, about);
      if (!visit.isOver) options.onPaymentError?.('TicketIsPaid');
    } catch (error) {
      const message = errorText(error, 'Ödeme işlemi sırasında bir hata oluştu.');
      failPayment('processQuickPayment exception', message, about);
    } finally {
      // After the visit is over the flag may belong to another payment, so it is left alone.
      if (!visit.isOver) cart().setPpIsQuickPayProcessing(false);
    }
  });

/** The whole rest. */
const toOrder = (options: QuickPaymentOptions, paymentType: PaymentType): PaymentOrder => ({
  ticket: options.ticket,
  businessDate: options.businessDate,
  paymentType,
  amount: ceilToKurus(options.ticket.remainingAmount),
  currencyId: cart().ppSelectedCurrency?.id,
  paymentTypes: options.paymentTypes,
  toLogEntry: (reason) => `processQuickPayment failed: ${reason}`,
  // Runs before any money is taken. Only false would stop takePayment, so a quick payment goes on
  // as soon as the stored ticket is shown.
  onStored: (ticket) => {
    options.setTicket(ticket);
    return true;
  },
});

/**
 * Brings the screen up to date after a booking. The cart is reset only during the same visit,
 * because a later visit may be using it.
 */
async function showBooked(
  options: QuickPaymentOptions,
  { amount, paymentType }: PaymentOrder,
  { ticket, isNew }: PaymentResult & { status: 'booked' },
  visit: SaleVisit,
): Promise<void> {
  if (!visit.isOver) {
    cart().resetPaymentData();
    options.onRefreshCategories?.();
  }
  const taken = `${paymentType?.name} ile`;
  const text = ticket.isPaid
    ? `${taken} ödeme alındı. Toplam: ${formatLira(amount)}`
    : `${taken} ${formatLira(amount)} ödeme alındı.`;
  // Without isNew an earlier payment turned out to be stored, so no new payment is announced, but
  // the ticket is still updated.
  if (isNew) getAlertService().toast(withTable(ticket, text), 'success');
  options.setTicket(ticket);
  options.setSelectedTicketItems([]);
  // The cloud's copy can still owe something, for example for lines added on another till; the
  // ticket then stays open.
  if (!ticket.isPaid) return;
  options.onClearCustomerScreen?.();
  // Awaited, so the ticket lock and the busy flag last until the ticket is closed.
  await options.onCloseTicket?.(false, ticket);
}

/**
 * The ticket is checked first, so a refused ticket gives one warning and checkQuickPayment is not
 * asked. A missing callback counts as consent, since only false refuses.
 */
function validateQuickPay(
  { ticket, checkQuickPayment }: QuickPaymentOptions,
  method: QuickPaymentMethod,
): boolean {
  const refusal = findRefusal(ticket);
  if (refusal) getAlertService().warning(refusal);
  return !refusal && checkQuickPayment?.(method) !== false;
}

/**
 * The order picks the message: a paid ticket with 0 remaining is reported as already paid, not as
 * having nothing to pay.
 */
function findRefusal({ products, isPaid, remainingAmount }: Ticket): string | undefined {
  if (!products.length) return 'Sepette ürün bulunmuyor.';
  if (isPaid) return 'Bu adisyon zaten ödenmiş.';
  return remainingAmount > 0 ? undefined : 'Ödenecek tutar bulunmuyor.';
}
