/*
 * Guards the start of a payment, so that repeated taps or a busy ticket cannot start two at once.
 * Both hooks hand out the operations of createGate, which share one lock in its closure and read
 * the options at the moment they run. One hook adds flags from the payment cart store and
 * re-renders when they change, while the other does not subscribe to them.
 */
import { useEffect } from 'react';
import { isOtherPaymentType, type QuickPaymentMethod } from '@/data/payments/paymentKinds';
import type { PaymentType } from '@/data/payments/paymentTypes';
import { isTicketBusy } from '@/features/ticket/saleVisit';
import { type OptionsSource, readOptions, useOperations } from '@/features/ticket/useOperations';
import { usePaymentCartStore } from '../paymentCartStore';
import type { PaymentGateOptions } from './gateTypes';
import { filterPaymentTypes } from './offeredTypes';
import { canAddPayment, checkQuickPayment, startPayment } from './startPayment';
import { checkMandatoryTags } from './ticketChecks';

/**
 * In milliseconds. A start that never settles would otherwise block payments for as long as the
 * screen is mounted.
 */
const LOCK_DURATION = 30_000;

const cart = usePaymentCartStore.getState;

/** The operations behind "ÖDEME AL" and "DİĞER ÖDEMELER", with the flags that go with them. */
export function usePaymentOperations(options: OptionsSource<PaymentGateOptions>) {
  const current = readOptions(options);
  return {
    ...usePaymentGate(options),
    isOtherPaymentMode: usePaymentCartStore((state) => state.ppIsOtherPayment),
    pendingPaymentAfterTags: usePaymentCartStore((state) => state.ppPendingPaymentAfterTags),
    showOtherPayments: current.paymentTypes.some(isOtherPaymentType),
    canAddPayment: canAddPayment(current),
  };
}

/** Only the operations, for a screen that must not re-render with the flags. */
export function usePaymentGate(options: OptionsSource<PaymentGateOptions>) {
  const gate = useOperations(options, createGate);
  // The reset is returned as the effect's cleanup, so the timer does not outlive the screen or a
  // replaced gate.
  useEffect(() => gate.resetPaymentLock, [gate]);
  return gate;
}

function createGate(latest: () => PaymentGateOptions) {
  /** The lock is held while its timer runs. */
  let lock: ReturnType<typeof setTimeout> | undefined;

  function resetPaymentLock(): void {
    // Clearing an undefined timer does nothing, so this may be called when no lock is held.
    clearTimeout(lock);
    lock = undefined;
  }

  async function handlePayment(isOtherPayment = false): Promise<void> {
    // Nothing is awaited between this check and taking the lock, so two taps in a row cannot both
    // pass.
    if (lock || isTicketBusy()) return;
    lock = setTimeout(resetPaymentLock, LOCK_DURATION);
    try {
      await startPayment(latest(), isOtherPayment);
    } finally {
      // Also runs when the start throws. The error still reaches the caller, but the next tap is
      // not blocked.
      resetPaymentLock();
    }
  }

  return {
    handlePayment,
    handleOtherPayments: (): Promise<void> => handlePayment(true),
    forceTicketTagControl: (): boolean => checkMandatoryTags(latest()),
    checkQuickPayment: (method: QuickPaymentMethod): boolean => checkQuickPayment(latest(), method),
    getFilteredPaymentTypes: (types: PaymentType[], isOtherPayment: boolean): PaymentType[] =>
      filterPaymentTypes(types, { isOtherPayment, userRole: latest().userRole }),
    resetOtherPaymentMode: (): void => cart().setPpIsOtherPayment(false),
    resetPaymentLock,
    clearPendingPaymentAfterTags: (): void => cart().setPpPendingPaymentAfterTags(false),
  };
}
