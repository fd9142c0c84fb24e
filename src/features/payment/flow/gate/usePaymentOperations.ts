import { useEffect } from 'react';
import { isOtherPaymentType } from '@/data/payments/paymentKinds';
import type { PaymentType } from '@/data/payments/paymentTypes';
import { isTicketBusy } from '@/features/ticket/saleVisit';
import { type OptionsSource, useOperations } from '@/features/ticket/useOperations';
import { usePaymentCartStore } from '../paymentCartStore';
import type { PaymentGateOptions } from './gateTypes';
import { filterPaymentTypes } from './offeredTypes';
import { canAddPayment, startPayment } from './startPayment';
import { checkMandatoryTags, checkTicket } from './ticketChecks';

const LOCK_DURATION = 30_000;

const cart = usePaymentCartStore.getState;

/**
 * The operations behind "ÖDEME AL" and "DİĞER ÖDEMELER". Subscribes to nothing: the flags are functions that
 * read the current value, and a component that draws one selects it from the payment cart.
 */
export function usePaymentOperations(options: OptionsSource<PaymentGateOptions>) {
  const gate = useOperations(options, createGate);
  useEffect(() => gate.resetPaymentLock, [gate]);
  return gate;
}

function createGate(latest: () => PaymentGateOptions) {
  /** The lock is held while its timer runs. */
  let lock: ReturnType<typeof setTimeout> | undefined;

  function resetPaymentLock(): void {
    clearTimeout(lock);
    lock = undefined;
  }

  async function handlePayment(isOtherPayment = false): Promise<void> {
    if (lock || isTicketBusy()) return;
    lock = setTimeout(resetPaymentLock, LOCK_DURATION);
    try {
      await startPayment(latest(), isOtherPayment);
    } finally {
      resetPaymentLock();
    }
  }

  return {
    handlePayment,
    handleOtherPayments: (): Promise<void> => handlePayment(true),
    isOtherPaymentMode: (): boolean => cart().ppIsOtherPayment,
    showOtherPayments: (): boolean => latest().paymentTypes.some(isOtherPaymentType),
    canAddPayment: (): boolean => canAddPayment(latest()),
    forceTicketTagControl: (): boolean => checkMandatoryTags(latest()),
    /** Returns false and asks for what is missing if a mandatory property or tag has no value. */
    checkTicketForPayment: (): boolean => checkTicket(latest()),
    getFilteredPaymentTypes: (types: PaymentType[], isOtherPayment: boolean): PaymentType[] =>
      filterPaymentTypes(types, { isOtherPayment, userRole: latest().userRole }),
    resetOtherPaymentMode: (): void => cart().setPpIsOtherPayment(false),
    resetPaymentLock,
    pendingPaymentAfterTags: (): boolean => cart().ppPendingPaymentAfterTags,
    clearPendingPaymentAfterTags: (): void => cart().setPpPendingPaymentAfterTags(false),
  };
}
